/*
 * Builds maps from layer notes and checks which layers exist, where they stand, how they change
 * from step to step, and how zoom and camera work together. Layers are made when the map is set
 * up; later steps only move and animate them, while a change of day or switch needs a refresh or
 * another setup.
 */
import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer, $gameSwitches } from '../engine/model/game.ts'
import { view } from '../engine/model/ports.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'

/** A map of 40 x 20 tiles with these layers. */
function enter(...layers: string[]) {
  const note = layers.map(layer => `<layer ${layer}>`).join('')
  const run = beginMadeUpGame([madeUpMap([], { note })])
  run.steps(1)
  return run
}
const pictures = () => Object.values($gameMap.layerInfo()).map(({ name, res }) => `${name}: ${res}`)
const layer = (name: string) => $gameMap.layerInfo()[name]!

test('layers come by day, by night and by switches; two of them may share a name', () => {
  // The fog's "night" has no number and so sets no condition: it is there by day, too. The sign
  // waits for switch 301.
  enter('name:sky,res:blue,day:1', 'name:sky,res:violet,night:1', 'res:fog,night', 'name:sign,switchId:301')
  expect(pictures()).toEqual(['sky: blue', 'fog: fog'])
  $gameMap.setNightEnabled(true)
  expect(pictures()).toContain('sky: blue')
  $gameMap.refreshDayNightLayers()
  // The sky is deleted and added again, which puts its key behind the fog's and so changes the
  // drawing order.
  expect(pictures()).toEqual(['fog: fog', 'sky: violet'])
  expect([$gameMap.pollRefreshDayNight(), $gameMap.pollRefreshDayNight()]).toEqual([true, false])
  $gameMap.setNightEnabled(false)
  $gameMap.refreshDayNightLayers()
  expect(pictures()).toEqual(['fog: fog', 'sky: blue'])

  $gameSwitches.set(301, true)
  // A refresh rebuilds only layers tagged with day or night; one that hangs on a switch alone
  // needs the whole setup.
  $gameMap.setupTilemapLayers()
  expect(pictures()).toContain('sign: sign')
})

test('a layer follows the camera at its own pace, from where it is aligned', () => {
  const run = enter(
    'name:far,scrollX:0.5,offsetX:10~10,offsetY:7',
    'name:corner,scrollX:0,scrollY:0,align:right',
    'name:bubbles,res:400,type:effect,offsetX:-5',
  )
  run.step()
  const [left, top] = [$gameMap.displayLeft(), $gameMap.displayTop()]
  const places = ['far', 'corner', 'bubbles'].map(name => [layer(name).x, layer(name).y])
  // Alignment to the right also moves a layer down by the whole height of the view. An effect
  // starts from the middle of the map, 20 by 10 tiles of 96 pixels.
  expect(places).toEqual([
    [10 - left / 2, 7 - top],
    [view.width, view.height],
    [20 * 96 - 5 - left, 10 * 96 - top],
  ])
})

test('pictures take turns, patterns drift, and a breathing layer turns at both ends', () => {
  const run = enter(
    'name:wave,maxFrame:3,frameSpeed:4',
    'name:fog,type:tiling,originX:0.5',
    'name:haze,alphaAnimation:10',
  )
  const seen = { frames: new Set<number>(), alphas: [] as number[] }
  // Read after enter, which has already run a step, so that only the drift of the loop counts: 24
  // * 0.5 = 12.
  const start = layer('fog').origin.x
  for (let step = 0; step < 24; step++) {
    run.step()
    seen.frames.add(layer('wave').currentFrame)
    seen.alphas.push(Math.round(layer('haze').alpha * 10) / 10)
  }
  expect([...seen.frames].sort()).toEqual([0, 1, 2])
  expect(layer('fog').origin.x).toBe(start - 12)
  expect([Math.min(...seen.alphas), Math.max(...seen.alphas)]).toEqual([0, 1])
  // Alpha falls by a tenth a step and is held at 0 before it rises; a layer that failed to turn
  // there would end at 0.
  expect(seen.alphas.at(-1)).toBeGreaterThan(0.4)
})

test('the zoom shows fewer tiles, lasts until the next map, and can never be nothing', () => {
  enter()
  const tiles = $gameMap.screenTileX()
  $gameMap.setScale(2)
  for (const nonsense of [0, -1, Number.NaN]) $gameMap.setScale(nonsense)
  // Still half the tiles: the zoom of 2 has outlasted all three values.
  expect($gameMap.screenTileX()).toBe(tiles / 2)
  // in the corner of the map, the heroine is still on the screen
  $gamePlayer.placeAt(39 * 96, 19 * 96)
  for (let step = 0; step < 120; step++) $gameMap.processCamera()
  // At zoom 2 the screen spans half as many map pixels, hence half the view as the limit.
  expect($gamePlayer.px - $gameMap.displayLeft()).toBeLessThan(view.width / 2)
  expect($gamePlayer.py - $gameMap.displayTop()).toBeLessThan(view.height / 2)
  $gameMap.setup(1)
  expect($gameMap.scale()).toBe(1)
})
