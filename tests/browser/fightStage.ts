/** Runs in the game's page: the yard, at night and in fog, full of cats that fight each other. */
import { overlays } from '../../content/world/events/overlays.ts'
import { Game_BattleObject } from '../../src/combatdata/Game_BattleObject.ts'
import { extractMetadata } from '../../src/engine/model/data/notes.ts'
import { $gameMap, $gamePlayer } from '../../src/engine/model/game.ts'
import { view } from '../../src/engine/model/ports.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { Game_CharacterDynamicCreate } from '../../src/model/Game_CharacterDynamicCreate.ts'
import type { Scene_Map } from '../../src/view/Scene_Map.ts'
import type { Tag } from '../../src/visuals/MapLayer.ts'
import { ground, layLawn } from './crowdStage.ts'

export { timeOfFrame } from './crowdStage.ts'

export const size = { fighters: 60, bullets: 100, lights: 10, effects: 40 } as const

const template = 2
const skill = 'cat1_normal'
const bullet = 'mushroom_bullet'
/**
 * With so much health nobody falls, and the number of fighters stays the same however long the
 * fight lasts.
 */
const tireless = { mhp: 1e9, _hp: 1e9 }
const glow = 23
const lamp = { r: 1, g: 1, b: 1, max: 1, radius: 200, night: false }
const warm = { r: 0.35, g: 0.25, b: 0.13 } as const
const pulse = { animationCycle: 60, animationRadius: 20, animationCycleOffset: 0 }

/** Runs to and fro among the others, strikes whenever it can, and never tires. */
class Brawler extends Game_CharacterDynamicCreate {
  isLeft = false

  override doPState(): void {
    // Turns round 40 pixels before either side of the screen. Between these borders the direction
    // is kept.
    if (this.screenX() < 40) this.isLeft = false
    if (this.screenX() > view.width - 40) this.isLeft = true
    this.updateMoveSimple(this.isLeft)
    this.requestBodyAttack(skill)
  }
}

/** Keeps the air full: whatever has hit somebody is thrown again. */
class Thrower extends Brawler {
  override doPState(): void {
    super.doPState()
    // Throws only as many as are missing: with 97 in the air, three. Steps of 131 pixels, wrapped
    // at the width of the screen, spread them out.
    for (let i = $gameMap.bullets().length; i < size.bullets; i++)
      this.createBulletDirectly($gameMap.displayLeft() + ((i * 131) % view.width), ground - 500, bullet)
  }
}

export function beginFight(): void {
  layLawn()
  Object.assign($gamePlayer.battleObject(), tireless)
  const left = $gameMap.displayLeft()
  for (let i = 0; i < size.fighters; i++) {
    const fighter = i === 0 ? new Thrower() : new Brawler()
    fighter._battleObject = new Game_BattleObject(template)
    // Even fighters are in one team and odd ones in the other, so neighbours are opponents.
    Object.assign(fighter._battleObject, { team: i % 2, ...tireless })
    fighter.resetHitOffset()
    fighter.isLeft = i % 3 === 0
    // Each stands in the middle of an equal share of the screen: at a width of 1152 a share is
    // 19.2 pixels, and the first stands at 9.6.
    fighter.placeAt(left + ((i + 0.5) * view.width) / size.fighters, ground - 10)
    $gameMap.createCharacter(fighter)
    if (i < size.effects) fighter.requestAnimation(glow, { unique: true, physicsPosition: true })
  }
  lightUp()
  layFog()
}

/** Only events of the map carry lights. */
function lightUp(): void {
  $gameMap._lowerAmbientLight = 0x8c8cd9
  // A map with fewer events gets fewer lights, which `count` then shows.
  for (const [i, event] of $gameMap.events().slice(0, size.lights).entries()) {
    event._enableHibernate = false
    event.placeAt($gameMap.displayLeft() + (i * view.width) / size.lights, ground - 200)
    event.setLowerLightingMultiply({ ...lamp, ...pulse })
    // The later spread wins, so the added light has the warm colour, while the multiplied one
    // stays white.
    event.setLowerLightingAdd({ ...lamp, ...pulse, ...warm })
  }
}

function layFog(): void {
  // The fog comes as the text of a note. Its layer tags have to be extracted first, and each of
  // them becomes a layer of the map; without such a tag the loop throws.
  const record = { note: overlays.fog(10), meta: {}, richMeta: {} as Record<string, Tag[]> }
  extractMetadata(record as Parameters<typeof extractMetadata>[0])
  for (const tag of record.richMeta.layer!) $gameMap.createTilemapLayer(tag)
}

/** What is really there, so that the measure means what it says. */
export function count(): Record<string, number> {
  const { _spriteset: spriteset } = SceneManager._scene as Scene_Map
  // Room for ten lights of six numbers each. A light is counted when the last of its six, at 5,
  // 11, 17 and so on, is above 0.
  const table = new Float32Array(60)
  $gameMap.getEventLightShaderUniform(false, false, table)
  return {
    fighters: $gameMap.madeOf(Brawler).length,
    bullets: $gameMap.bullets().length,
    lights: table.filter((value, i) => i % 6 === 5 && value > 0).length,
    effects: spriteset._effects.list().length,
  }
}
