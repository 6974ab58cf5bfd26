import { describe, expect, test, vi } from 'vitest'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import {
  $gameMap,
  $gamePlayer,
  $gameSwitches,
  $gameSystem,
  $gameVozi,
} from '../../../../src/model/globals.ts'
import { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../../tools/play/PlayScript.ts'
import { switches } from '../../switches.ts'
import type { Player } from './Player.ts'

type PlayerClass = new (play: HeadlessGame, boss: Game_Event, reaction: number) => Player

interface Room {
  map: number
  /** The boss's event. */
  boss?: number
  careful: PlayerClass
  careless: PlayerClass
  /** The difficulties at which watching her is enough. On the easiest, even who doesn't may win. */
  fair?: readonly number[]
  /** Zozuz has something to do in this fight. */
  withZozuz?: true
}

const hard = [0, 0.5, 1] as const
const fights = [1, 2, 3, 4, 5]
const elsewhere = 5
const smallHeals = 6
/** Steps after which a fight counts as one without an end. */
const patience = 20_000

interface Fight {
  play: HeadlessGame
  boss: Game_Event
}

/** In her own room, as in the rematch hall: whatever the story needs, she begins at once. */
async function begin(
  { map, boss: id = 2, withZozuz }: Room,
  difficulty: number,
  seed: number,
): Promise<Fight> {
  const play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map, x: 3 + seed, y: 7, seed })))
  $gameSystem.setDifficulty(difficulty)
  $gamePlayer.actor().addItem({ type: 'consumables', idx: 0 }, false, false, smallHeals)
  $gameSwitches.set(switches.bossRoom, true)
  if (withZozuz) {
    $gameVozi.setRemove(false)
    $gameVozi.placeAt($gamePlayer.px, $gamePlayer.py)
  }
  play.step(4)
  return { play, boss: $gameMap.event(id) as Game_Event }
}

async function countWins(room: Room, Player: PlayerClass, difficulty: number): Promise<number> {
  let won = 0
  for (const seed of fights) {
    const { play, boss } = await begin(room, difficulty, seed)
    const player = new Player(play, boss, 11 + seed)
    while (!boss.isDeath() && !$gamePlayer.isDeath()) {
      if (player.step > patience) throw new Error(`Fight ${seed} has no end`)
      player.move()
    }
    if (boss.isDeath()) won++
  }
  return won
}

/** Who has a second phase comes to it; one more blow is the last. */
function reachLastPhase({ play, boss }: Fight): void {
  const isSafe = () => boss.battleObject()!.immueDeath || boss.battleObject()!.getBuffVal('hp_lock') > 0
  for (let i = 0; i < 100 && isSafe(); i++) {
    boss.requestDamage(9999)
    $gamePlayer.battleObject().hp = $gamePlayer.battleObject().mhp
    play.step(20)
  }
}

/** What a fight is made of, after so many steps in which nobody presses a key. */
function courseOf({ play, boss }: Fight, steps: number): string {
  const { random } = play.game.ports
  random.state = play.seed
  const course: unknown[] = []
  for (let i = 0; i < steps; i += 20) {
    play.step(20)
    // a load lists Zozuz last
    const others = $gameMap.dynamicCharacters().filter(body => body !== $gameVozi)
    const bodies = [boss, $gamePlayer, $gameVozi, ...others]
    course.push(
      bodies.map(body => [body.px, body.py, body.battleObject()?._hp, body.fightState._bodyAttacking]),
    )
  }
  return JSON.stringify(course)
}

/** What holds for every boss. A new one needs a room, and somebody who knows how to deal with her. */
export function testFights(name: string, room: Room): void {
  const { boss: id = 2, careful, careless, fair = [-1, ...hard] } = room

  describe(name, () => {
    test.each(fair)('at difficulty %d, who watches her wins most fights', async difficulty => {
      expect(await countWins(room, careful, difficulty)).toBeGreaterThan(fights.length / 2)
    })

    test.each(hard)('at difficulty %d, who only strikes loses most fights', async difficulty => {
      expect(await countWins(room, careless, difficulty)).toBeLessThan(fights.length / 2)
    })

    test('a save, a load and a look into the menu change nothing', async () => {
      const fight = await begin(room, 1, 1)
      for (let round = 0; round < 8; round++) {
        fight.play.step(163)
        $gamePlayer.battleObject().hp = $gamePlayer.battleObject().mhp
        const save = await fight.play.save()
        const course = courseOf(fight, 200)
        await fight.play.load(save)
        fight.boss = $gameMap.event(id) as Game_Event
        fight.play.game.ports.scenes.push('Scene_Menu')
        expect(courseOf(fight, 200)).toBe(course)
      }
    })

    test('she shows her bar, is worth stars, and nobody wins who falls together with her', async () => {
      const stars = vi.fn()
      const fight = await begin(room, 0, 1)
      const { play, boss } = fight
      vi.spyOn(play.game.ports.settings, 'recordBossScore').mockImplementation(stars)
      play.step(30)
      expect($gameMap.bossEvent()).toBe(boss)
      reachLastPhase(fight)
      const save = await play.save()
      boss.placeAt(boss.px, boss.py - 200)
      boss.requestDamage(9999)
      play.step(30)
      expect(stars).toHaveBeenCalledExactlyOnceWith(boss.battleObject()!.templateId(), 2)
      await play.load(save)
      $gameMap.event(id)!.requestDamage(9999)
      $gamePlayer.requestDamage(9999)
      play.step(60)
      expect(stars).toHaveBeenCalledOnce()
    })

    test('she is back as often as anybody wants to fight her again', async () => {
      const fight = await begin(room, 0, 1)
      const { play, boss } = fight
      reachLastPhase(fight)
      boss.requestDamage(9999)
      for (const map of [elsewhere, room.map]) {
        play.step(30)
        $gamePlayer.reserveTransfer(map, 10, 7)
      }
      play.step(30)
      expect([$gameMap.mapId(), $gameMap.event(id)!.isDeath()]).toEqual([room.map, false])
    })
  })
}
