/*
 * Checks how map notes, the time of day and the lamps of events become ambient colours, a screen
 * tone and the table of lights, and which tune the map names by day and by night. Ambient light is
 * worked out only in setupLight, so a change of night or of lamps shows there after another call.
 */
import { expect, test } from 'vitest'
import { $gameMap, $gameScreen, $gameSystem } from '../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap, page } from '../model/testing/madeUpGame.ts'
import { lightPerElement, maxLight } from './MapLight.ts'

const lamp = { r: 1, g: 1, b: 1, max: 1, radius: 100, night: false }
const steady = { animationCycle: 0, animationRadius: 0, animationCycleOffset: 0 }

/**
 * The lamp on event 1 matters: with no light at all, setupLight would turn the upper darkness into
 * a screen tone and set that colour back to white.
 */
function enter(note: string, night = false): void {
  const run = beginMadeUpGame([
    madeUpMap(
      Array.from({ length: 12 }, () => ({ pages: [page()] })),
      { note },
    ),
  ])
  run.steps(1)
  $gameMap.setNightEnabled(night)
  $gameMap.mapEvent(1)!.setLowerLightingMultiply({ ...lamp, ...steady })
  $gameMap.setupLight()
}

test('notes darken a map, by day, by night, in red, green and blue or in grey', () => {
  const night = '<ambient_light type:lower,r:0.5,b:1,night><ambient_light type:upper,value:0.5,day>'
  enter(night)
  // By day the lower tag is passed over; 0.5 * 255 rounds to 128, which is 0x80 in each channel.
  expect([$gameMap.ambientLight(false), $gameMap.ambientLight(true)]).toEqual([0xffffff, 0x808080])
  enter(night, true)
  // Once r or b is given, the channel left out counts as 0: 0x80, 0x00, 0xff.
  expect([$gameMap.ambientLight(false), $gameMap.ambientLight(true)]).toEqual([0x8000ff, 0xffffff])

  // without a lamp the upper darkness is a tone of the whole picture
  $gameMap.mapEvent(1)!.clearLight()
  $gameMap.setNightEnabled(false)
  $gameMap.setupLight()
  // The tone is the channel less 255: 128 - 255 = -127.
  expect([$gameMap.ambientLight(true), $gameScreen.tone()]).toEqual([0xffffff, [-127, -127, -127, 0]])
})

test('ten lights on the screen shine, in the order of their events; by day no night light', () => {
  enter('')
  for (const event of $gameMap.events()) {
    event.placeAt($gameMap.displayLeft() + event.eventId() * 50, $gameMap.displayTop() + 100)
    event.setLowerLightingMultiply({ ...lamp, ...steady, radius: event.eventId() * 10 })
  }
  $gameMap.mapEvent(1)!.setLowerLightingMultiply({ ...lamp, ...steady, night: true })
  // Event 1 has a night light by day and event 2 is far left of the screen, so events 3 to 12 fill
  // the ten places exactly.
  $gameMap.mapEvent(2)!.placeAt($gameMap.displayLeft() - 500, 0)
  const table = new Float32Array(maxLight * lightPerElement)
  const radii = () => {
    $gameMap.getEventLightShaderUniform(false, false, table)
    return Array.from({ length: maxLight }, (_, i) => table[i * lightPerElement + 5])
  }
  expect(radii()).toEqual([30, 40, 50, 60, 70, 80, 90, 100, 110, 120])
  $gameMap.mapEvent(12)!.clearLight()
  // Nine lights remain; the tenth place must be zeroed, or the radius from the call before would
  // linger.
  expect(radii().at(-1)).toBe(0)

  const pulse = { ...lamp, animationCycle: 40, animationRadius: 20 }
  const at = (offset: number) =>
    $gameMap.lightingAnimationRadius({
      ...pulse,
      animationCycleOffset: 40 + offset - $gameSystem.frameCount(),
    })
  // The frame count cancels out, so the step in the cycle is the offset itself. At 10 of 40: 100 +
  // 20 * (1 - 10 / 20) = 110.
  expect([at(0), at(10), at(20), at(30)]).toEqual([100, 110, 120, 110])
})

test('another tune by night, if the map has one', () => {
  const record = (name: string) => ({ name, volume: 90, pitch: 100, pan: 0 })
  const music = { autoplayBgm: true, bgm: record('town') }
  for (const [more, byNight] of [
    [{ nightBgm: record('town asleep') }, 'town asleep'],
    [{}, 'town'],
  ] as const) {
    beginMadeUpGame([{ ...madeUpMap([]), ...music, ...more }])
    expect($gameMap.ownMusic().name).toBe('town')
    $gameMap.setNightEnabled(true)
    expect($gameMap.ownMusic().name).toBe(byNight)
  }
})
