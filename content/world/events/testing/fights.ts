import { afterEach, beforeAll, describe, expect, type MockInstance, test, vi } from 'vitest'
import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import type { Skills } from '../../../skills/skill.ts'
import { type Fight, fight, meet, meetAgain, type PlayerClass, type Result, type Room } from './fight.ts'
import { ClimbingPlayer, TimidPlayer } from './Player.ts'

export interface BossRoom extends Room {
  /** What she can do, and whoever fights for her. */
  skills: Skills
  /** Those of them that belong elsewhere, or that nobody here gives her a reason for. */
  notHere?: readonly string[]
}

const elsewhere = 5
const aWhile = 2400

/** `FIGHTS=3` tries all difficulties, as often as that, and tells how it went. */
const asked = Number(process.env.FIGHTS)
const fights = asked || 3
/** One fight at both ends finds most of what all would. */
const careful = asked ? [-1, 0, 0.5, 1] : [0, 1]
const careless = asked ? [0, 0.5, 1] : [0]

/** How many are won. Unless all are asked for, the last is the one that decides whether `enough` are. */
async function countWins(room: Room, Player: PlayerClass, difficulty: number, enough: number) {
  const results: Result[] = []
  const count = (isWon: boolean) => results.filter(result => result.isWon === isWon).length
  const isDecided = () => !asked && (count(true) >= enough || count(false) > fights - enough)
  for (let seed = 1; seed <= fights && !isDecided(); seed++)
    results.push(await fight(room, Player, difficulty, seed))
  const seconds = results.map(result => Math.round(result.seconds)).sort((a, b) => a - b)
  if (asked)
    console.log(
      `${Player.name}, difficulty ${difficulty}: ${count(true)} of ${fights} won; ` +
        `${seconds[0]} to ${seconds.at(-1)} s, half of them in ${seconds[fights >> 1]} s`,
    )
  return count(true)
}

/** Who has a second phase comes to it; one more blow is the last. */
function reachLastPhase({ nearsEnd }: Room, { play, boss }: Fight): void {
  if (nearsEnd) {
    nearsEnd()
    play.step(20)
    return
  }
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
    const bodies = [boss, $gamePlayer, ...$gameMap.dynamicCharacters()]
    course.push(
      bodies.map(body => [body.px, body.py, body.battleObject()?._hp, body.fightState._bodyAttacking]),
    )
  }
  return JSON.stringify(course)
}

/** Who does something else than to win, for a while; nothing befalls her. */
function stay({ play, boss }: Fight, Player: PlayerClass): void {
  const player = new Player(play, boss, 12)
  for (let i = 0; i < aWhile && !boss.isDeath(); i++) {
    player.move()
    $gamePlayer.battleObject().hp = $gamePlayer.battleObject().mhp
  }
}

const withoutDifficulty = (skill: string) => skill.replace(/_(easy|hard)$/, '')

/** What holds for every boss. A new one needs a room, and somebody who knows how to deal with her. */
export function testFights(name: string, room: BossRoom): void {
  const { boss: id = 2, notHere = [] } = room

  describe(name, () => {
    /** Skills that nobody has begun in any fight so far. */
    const unseen = new Set(Object.keys(room.skills).map(withoutDifficulty))
    for (const skill of notHere) unseen.delete(skill)
    let begun: MockInstance<Game_CharacterBase['onBodyAttack']>
    const note = () => {
      for (const [skill] of begun.mock.calls) unseen.delete(withoutDifficulty(skill))
      begun.mockClear()
    }
    beforeAll(() => {
      begun = vi.spyOn(Game_CharacterBase.prototype, 'onBodyAttack')
    })
    afterEach(note)

    test.each(careful)('at difficulty %d, who watches her can win', async difficulty => {
      expect(await countWins(room, room.careful, difficulty, 1)).toBeGreaterThan(0)
    })

    test.each(careless)('at difficulty %d, who only strikes loses most fights', async difficulty => {
      expect(await countWins(room, room.careless, difficulty, fights / 2)).toBeLessThan(fights / 2)
    })

    test('a save, a load and a look into the menu change nothing', async () => {
      const fight = await meetAgain(room, 1, 1)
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
      const fight = await meetAgain(room, 0, 1)
      const { play, boss } = fight
      vi.spyOn(play.game.ports.settings, 'recordBossScore').mockImplementation(stars)
      play.step(30)
      expect($gameMap.bossEvent()).toBe(boss)
      reachLastPhase(room, fight)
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
      const fight = await meetAgain(room, 0, 1)
      const { play, boss } = fight
      reachLastPhase(room, fight)
      boss.requestDamage(9999)
      for (const map of [elsewhere, room.map]) {
        play.step(30)
        $gamePlayer.reserveTransfer(map, 10, 7)
      }
      play.step(30)
      expect([$gameMap.mapId(), $gameMap.event(id)!.isDeath()]).toEqual([room.map, false])
    })

    test('all that she can do is seen in one fight or another', async () => {
      const others = [
        async () => stay(await meetAgain(room, 1, 1), room.careful),
        ...[TimidPlayer, ClimbingPlayer].map(Player => async () => {
          const fight = await meet(room, 0.5, 1)
          reachLastPhase(room, fight)
          stay(fight, Player)
        }),
        ...[2, 1, 3, 4].map(seed => () => fight(room, room.careful, 1, seed)),
        () => fight(room, room.careful, 0.5, 1),
        // has been by now, unless this test runs alone
        () => fight(room, room.careless, 0, 1),
      ]
      for (const goOn of others)
        if (unseen.size > 0) {
          await goOn()
          note()
        }
      expect([...unseen]).toEqual([])
    })
  })
}
