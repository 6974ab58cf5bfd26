import { expect, it, vi } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches, $gameVozi } from '../../../src/engine/model/game.ts'
import { SeededRandom } from '../../../src/engine/model/headless/SeededRandom.ts'
import { isAstray } from '../../../src/physics/testing/isAstray.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'
import { switches } from '../switches.ts'

const steps = Number(process.env.STEPS ?? 4000)
const seed = Number(process.env.SEED ?? 4)
/** Pixels that count as left behind, and steps that nobody stands about while there is a way. */
const behind = 250
const patience = 300
/** Where there is none, she is put down beside the heroine, once that one stands. */
const longestLeave = 900
/** So many turns in so few steps are a twitch. */
const twitch = { turns: 6, steps: 70 }

it.each([9, 5, 6, 7, 3, 4, 11, 13, 14, 16, 182, 296])(
  'through map %i the companion keeps up, and never twitches',
  async map => {
    const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${map}}`))
    for (const id of [switches.eveningBegan, switches.wellLid, switches.zozuzJoined])
      $gameSwitches.set(id, true)
    vi.spyOn($gamePlayer, 'autoTransfer').mockReturnValue(false)
    $gameVozi.setRemove(false)
    play.step(1)

    const random = new SeededRandom(seed)
    const faults: string[] = []
    let turns: number[] = []
    let { px, py } = $gameVozi
    let lost = { withWay: 0, inAll: 0 }
    for (let step = 0; step < steps; step++) {
      if (step % 90 === 0) {
        const way = random.next()
        play.press('left', way < 0.35)
        play.press('right', way > 0.65)
      }
      if (step % 12 === 0) play.press('jump', random.next() < 0.4)
      const hasLeft = $gamePlayer.py < 0 || $gamePlayer.py > $gameMap.pixelHeight()
      if (step % 1500 === 0 || hasLeft) {
        arriveSomewhere(random)
        turns = []
      }
      $gamePlayer.battleObject().addHp(1000)
      const facing = $gameVozi.direction()
      play.step(1)
      const isFighting = $gameVozi._currentFollowTarget > 0
      // whoever fights turns as the enemy does
      if ($gameVozi.direction() !== facing && !isFighting) turns = [...turns, step].slice(-twitch.turns)
      const isTwitching = turns.length === twitch.turns && step - turns[0]! < twitch.steps
      const isAtEase = $gameVozi.pixelDistanceToPlayer() < behind || isFighting
      if (isAtEase || Math.hypot($gameVozi.px - px, $gameVozi.py - py) > 96) {
        ;({ px, py } = $gameVozi)
        lost = { withWay: 0, inAll: 0 }
      }
      lost.inAll++
      if ($gameVozi.hasFoundWay()) lost.withWay++
      const isStuck = lost.withWay > patience || lost.inAll > longestLeave
      if (isTwitching || isStuck || isAstray($gameVozi))
        faults.push(
          `step ${step}: ${isTwitching ? 'twitches' : 'is lost'} at ${$gameVozi.px}, ${$gameVozi.py}`,
        )
      if (faults.length > 0) break
    }
    expect(faults).toEqual([])
    expect(play.game.isOnMap()).toBe(true)
  },
)

/** Both of them, on any tile where there is room for the heroine. */
function arriveSomewhere(random: SeededRandom): void {
  for (let tries = 0; tries < 50; tries++) {
    const [x, y] = [random.next() * ($gameMap.width() - 2), random.next() * ($gameMap.height() - 4)]
    $gamePlayer.locate(1 + Math.floor(x), 2 + Math.floor(y))
    if (isAstray($gamePlayer)) continue
    $gameVozi.adjustPlayerTransfer(0)
    return
  }
}

it.each([
  ['in a closed classroom out of a cloud', 182, [560, 2880], [500, 2496], true],
  ['over the roofs from beyond the picture', 6, [145, 820], [172, 376], false],
] as const)('who is called from another storey comes along, %s', async (_, map, below, above, isSeen) => {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${map}}`))
  for (const id of [switches.eveningBegan, switches.zozuzJoined]) $gameSwitches.set(id, true)
  $gameVozi.setRemove(false)
  $gamePlayer.placeAt(below[0], below[1])
  $gameVozi.adjustPlayerTransfer(0)
  play.step(60)
  play.tap('cfish2')
  play.step(60)
  $gamePlayer.placeAt(above[0], above[1])
  const isBeside = () => $gameVozi.pixelDistanceToPlayer() < behind
  play.step(2 * patience)
  expect(isBeside()).toBe(false)
  play.tap('cfish2')
  let was = [$gameVozi.px, $gameVozi.py] as const
  const isPutDown = () => {
    const [x, y] = was
    was = [$gameVozi.px, $gameVozi.py]
    return Math.hypot(was[0] - x, was[1] - y) > behind
  }
  play.until(isPutDown, { within: 2 * patience })
  expect($gameVozi.isInPicture()).toBe(isSeen)
  play.until(isBeside, { within: 2 * patience })
})

it('from below a ledge with a way past either end she takes one of them', async () => {
  const play = await HeadlessGame.begin(parsePlayScript('{"map": 4}'))
  const bucket = 9
  $gameVozi.setRemove(false)
  play.step(3)
  $gamePlayer.placeAt(837, 366)
  $gameVozi.placeAt(1200, 830)
  $gameVozi._currentFollowTarget = $gameVozi._currentFollowFindId = bucket
  $gameVozi.forgetWay()
  play.step(140)
  expect($gameVozi.py).toBeLessThan(700)
})
