import { beforeEach, describe, expect, test, vi } from 'vitest'
import type { Game_Event } from '../../../src/model/Game_Event.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameSystem } from '../../../src/model/globals.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'
import { CarefulWithZozuz } from './testing/CarefulWithZozuz.ts'
import { CarelessPlayer } from './testing/Player.ts'
import { CarefulSwimmer, CarelessSwimmer } from './testing/underWater.ts'

const bossId = 2
const smallHeals = 6
/** Steps after which a fight counts as one without an end. */
const patience = 20_000

const enterRing = (difficulty: number, seed: number) => enter(401, difficulty, seed)

async function enter(map: number, difficulty: number, seed: number) {
  const play = await HeadlessGame.begin(parsePlayScript(JSON.stringify({ map, x: 3 + seed, y: 8, seed })))
  $gameSystem.setDifficulty(difficulty)
  $gamePlayer.actor().addItem({ type: 'consumables', idx: 0 }, false, false, smallHeals)
  play.step(2)
  return { play, boss: $gameMap.event(bossId) as Game_Event }
}

const fights = [1, 2, 3, 4, 5]

describe.each([-1, 0, 0.5, 1])('at difficulty %d', difficulty => {
  test.each([
    ['whoever watches Zozuz beats her most times', CarefulWithZozuz, true],
    ['whoever only strikes seldom does', CarelessPlayer, false],
  ])(
    '%s',
    async (_, Player, wins) => {
      let won = 0
      for (const seed of fights) {
        const { play, boss } = await enterRing(difficulty, seed)
        $gameSwitches.set(switches.zozuzFights, true)
        const player = new Player(play, boss, 11 + seed)
        while (!boss.isDeath() && !$gamePlayer.isDeath()) {
          if (player.step > patience) throw new Error(`Fight ${seed} has no end`)
          player.move()
        }
        if (boss.isDeath()) won++
      }
      expect(won > fights.length / 2).toBe(wins)
    },
    60_000,
  )
})

test.each([
  [-1, CarefulSwimmer, true],
  [0, CarefulSwimmer, true],
  [0.5, CarefulSwimmer, true],
  [0, CarelessSwimmer, false],
  [0.5, CarelessSwimmer, false],
  [1, CarelessSwimmer, false],
])(
  'in the drowned court at difficulty %d, a %o wins most times: %j',
  async (difficulty, Player, wins) => {
    let won = 0
    for (const seed of [1, 2, 3]) {
      const { play, boss } = await enter(10, difficulty, seed)
      $gameSwitches.set(switches.bossRoom, true)
      play.step(10)
      const player = new Player(play, boss, 11 + seed)
      while (!boss.isDeath() && !$gamePlayer.isDeath()) {
        if (player.step > patience) throw new Error(`Fight ${seed} has no end`)
        player.move()
      }
      if (boss.isDeath()) won++
    }
    expect(won > 1).toBe(wins)
  },
  60_000,
)

describe('in the boss room', () => {
  const stars = vi.fn()
  let play: HeadlessGame
  let boss: Game_Event

  beforeEach(async () => {
    ;({ play, boss } = await enterRing(0, 1))
    stars.mockReset()
    vi.spyOn(play.game.ports.settings, 'recordBossScore').mockImplementation(stars)
    $gameSwitches.set(switches.bossRoom, true)
    play.step(30)
  })

  test('she fights at once, shows her bar, and is worth stars', () => {
    expect($gameMap.bossEvent()).toBe(boss)
    boss.placeAt(boss.px, 500)
    boss.requestDamage(9999)
    play.step(10)
    expect(stars).toHaveBeenCalledExactlyOnceWith(35, 2)
  })

  test('who falls together with her has lost', () => {
    boss.requestDamage(9999)
    $gamePlayer.requestDamage(9999)
    play.step(60)
    expect(stars).not.toHaveBeenCalled()
  })
})
