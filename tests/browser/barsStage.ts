/** Runs in the game's page: a fight that shows every bar at once. */
import { Game_BodyOnHit } from '../../src/combatdata/skills/Game_BodyOnHit.ts'
import { Game_RangeRandPoint } from '../../src/core/UtilsRandom.ts'
import { $gameMap, $gamePlayer } from '../../src/engine/model/game.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import type { Game_CharacterBase } from '../../src/model/Game_CharacterBase.ts'
import type { Sprite_HPBar } from '../../src/ui/hud/bars/Sprite_HPBar.ts'
import { Scene_Map } from '../../src/view/Scene_Map.ts'
import { ground, layLawn } from './crowdStage.ts'
import { leaveOutPixels } from './pixels.ts'
import { StillMenu } from './recordingScenes.ts'

/** The events of the map, from 1 on. */
const enemies = { cat: 2, kitten: 2, boss: 58 } as const
const enemy = (name: keyof typeof enemies) => $gameMap.mapEvent(Object.keys(enemies).indexOf(name) + 1)!

const strike = (by: Game_CharacterBase, target: Game_CharacterBase, damage: number) =>
  by.onAttackHit(new Game_BodyOnHit({ damage }), target, new Game_RangeRandPoint(0, 0, 0, 0))

/** What happens, a sixth of a second after another. */
const course = [
  () => strike($gamePlayer, enemy('cat'), 8),
  () => strike($gamePlayer, enemy('boss'), 50),
  () => strike(enemy('cat'), $gamePlayer, 30),
  () => $gamePlayer.requestDamage(-20),
  () => strike($gamePlayer, enemy('kitten'), 29),
]

/** Percent of a bar that are full, and that its trail covers. */
const shown = ({ _progress, _rollProgress }: Sprite_HPBar) =>
  [_progress, _rollProgress].map(share => Math.round(share * 100)).join(' ')

function look(): Record<string, unknown> | null {
  const scene = SceneManager.currentScene()
  if (!(scene instanceof Scene_Map)) return null
  return {
    heroine: shown(scene._playerBar.hpBar),
    enemy: shown(scene._enemyBar),
    boss: shown(scene._bossBar),
    mechanism: scene._specProgress.smoothProgress(),
    cannon: scene._movingCursor.visible,
    numbers: [...scene._damageDigit['_shown'].keys()].map(({ damage }) => damage),
  }
}

export function begin(): void {
  // frames come from the test alone
  window.requestAnimationFrame = () => 0
  leaveOutPixels()
  SceneManager.run(Scene_Map)
  window.game.step(30)
  layLawn()
}

/** Answers how the bars look after each sixth of a second. `menuAt`: in which of them a menu is opened and closed. */
export function play(framesInSecond: number, menuAt = -1): ReturnType<typeof look>[] {
  const { mhp } = $gamePlayer.battleObject()
  $gamePlayer.battleObject()._hp = mhp
  for (const [name, template] of Object.entries(enemies)) {
    const event = enemy(name as keyof typeof enemies)
    event.initBattleObject(template)
    event.placeAt($gamePlayer.px + 150, ground)
  }
  $gameMap.clearHotEvent()
  $gameMap.clearDigit()
  $gameMap.setBossEvent(enemy('boss').eventId())
  $gameMap.setSyncBossEventHp()
  $gameMap.setSpecProgress(0.5)
  $gameMap.setMovingCursorProgress(300)
  for (const buff of ['atk_up', 'mov_up']) $gamePlayer.battleObject().addBuff(buff, 600, 0.25)
  window.game.step(240)
  const looks: ReturnType<typeof look>[] = []
  for (let sixth = 0; sixth < 9; sixth++) {
    course[sixth]?.()
    if (sixth === menuAt) SceneManager.push(StillMenu)
    if (sixth === menuAt + 1) SceneManager.pop()
    for (let frame = 0; frame < framesInSecond / 6; frame++) SceneManager.tick(1000 / framesInSecond)
    looks.push(look())
  }
  return looks
}
