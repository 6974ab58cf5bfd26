import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer } from '../../../src/engine/model/game.ts'
import { block, box, layGround } from '../../../src/physics/testing/yard.ts'
import { HeadlessGame } from '../../../tools/play/HeadlessGame.ts'
import { parsePlayScript } from '../../../tools/play/PlayScript.ts'

const ring = 401
const [x, floor, ceiling] = [960, 960, 260]
const mhp = 10_000

/** The way of each skill and of all that it sends out, and what it takes: as seen by whoever does it. */
async function course(skill: string, side: 1 | -1 = 1, isUpsideDown = false, time = 1): Promise<string[]> {
  const play = await HeadlessGame.begin(parsePlayScript(`{"map": ${ring}}`))
  layGround(block(-500, floor, 5000, floor + 200), block(-500, ceiling - 200, 5000, ceiling))
  const y = isUpsideDown ? ceiling : floor
  const enemy = box(x, y)
  Object.assign(enemy.battleObject()!, { player: false, team: 1, mhp, _hp: mhp })
  for (const body of [$gamePlayer, enemy]) body.setInvertMode(isUpsideDown)
  $gamePlayer.placeAt(x, y)
  enemy.placeAt(x + 90 * side, y)
  $gamePlayer.setDirection(side > 0 ? 6 : 4)
  if (skill.startsWith('vozi')) $gamePlayer.setAngoraCat(6)
  play.step(4)
  $gamePlayer.battleObject().zp = 200
  expect($gamePlayer.requestBodyAttack(skill)).toBe(true)
  $gameMap.setDeltaTime(time)
  const seen: string[] = []
  for (let step = 0; step < 120; step++) {
    play.step(1)
    const bodies = [$gamePlayer, enemy, ...$gameMap.bullets()]
    const places = bodies.map(({ px, py }) => [(px - x) * side, (py - y) * (isUpsideDown ? -1 : 1)])
    seen.push(`${places.map(place => place.map(Math.round)).join(' ')}: ${enemy.battleObject()!.hp}`)
  }
  return seen
}

test.each([
  'normal',
  'up_normal',
  'quarn_dash_attack',
  'quarn_reverse_dash_attack',
  'quarn_dash_down_attack',
  'charge_attack',
  'zxc_fish1',
  'zxc_fish3',
  'vozi_pan_attack_player',
  'vozi_fan_dash_player',
])('"%s" is the same to the left and upside down', async skill => {
  const plain = await course(skill)
  expect(plain.at(-1)).not.toBe(plain[0])
  expect(await course(skill, -1)).toEqual(plain)
  expect(await course(skill, 1, true)).toEqual(plain)
})

test('while time is slow, what she sends out takes half, as her blows do', async () => {
  const lost = async (time: number) => {
    const seen = await course('quarn_reverse_dash_attack', 1, false, time)
    return mhp - Number(seen.at(-1)!.split(': ')[1])
  }
  expect([await lost(1), await lost(0.5)]).toEqual([19, 10])
})
