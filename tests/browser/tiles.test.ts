/*
 * Checks how tiles and layers look by drawing them in a page and comparing letters, positions,
 * opacities and tints. One page serves all tests: the tile tests draw their cells from scratch,
 * and the layer tests begin their stage anew before each one. What is passed to the page runs
 * there, so it answers with plain values that are compared here.
 */
import type { Page } from 'playwright-core'
import { beforeAll, beforeEach, describe, expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Layers from './layerStage.ts'
import type * as Stage from './tileStage.ts'

const onTiles = inModule<typeof Stage>('/tests/browser/tileStage.ts')
const onLayers = inModule<typeof Layers>('/tests/browser/layerStage.ts')
let page: Page

beforeAll(async () => {
  page = await openPage('tests/browser/empty.html')
})
test('tiles are turned and mirrored as Tiled has stored it', async () => {
  // The diagonal flip comes first, the others after it. With dh, rgbw becomes rbgw across the
  // diagonal and then brwg from side to side; the other way round it would be gwrb.
  const seen = await onTiles(page, stage =>
    stage.drawTiles(['', 'h', 'v', 'hv', 'd', 'dh', 'dv', 'dhv'].map(flips => ({ gid: 1, flips }))),
  )
  // The last four: across the falling diagonal, a quarter turn right, a quarter turn left, across the rising diagonal.
  expect(seen).toEqual(['rgbw', 'grwb', 'bwrg', 'wbgr', 'rbgw', 'brwg', 'gwrb', 'wgbr'])
})

test('animated tiles find their frame by the clock, and go round', async () => {
  const frames = await onTiles(page, async stage => {
    const seen: string[] = []
    // Three frames of six steps make a round of 18. Steps 0 and 5 fall in the first frame, 6 in
    // the second, 12 and 17 in the third, and 18 is the first again.
    for (const clock of [0, 5, 6, 12, 17, 18]) seen.push(...(await stage.drawTiles([{ gid: 2 }], clock)))
    return seen
  })
  expect(frames).toEqual(['rgbw', 'rgbw', 'brwg', 'wbgr', 'wbgr', 'rgbw'])
})

describe('layers', () => {
  beforeEach(() => onLayers(page, stage => stage.begin()))

  test('move as their properties say, on whole pixels', async () => {
    const seen = await onLayers(page, ({ $gameMap, layerWith, watch }) => {
      const x = (layer: Layers.TileLayer) => layer.x
      // With t 3 the way of 60 is cut into steps of 20, there and back, so a round takes six
      // steps. With t 0 the layer jumps from one end to the other at each step.
      const swing = watch(layerWith({ linearMoveAnimation: true, t: 3, x: 60 }), 8, x)
      const hop = watch(layerWith({ linearMoveAnimation: true, t: 0, x: 60 }), 3, x)
      const far = layerWith({ parallaxX: 0.7, parallaxCenterX: 1 })
      // The middle lies at one tile, 96 pixels. At pixel 101 the camera is 5 past it, so the layer
      // is moved back by 3.5 from -101 and comes to lie on a whole pixel, -97.
      const behindCamera = [101, 105, 106].map(pixel => {
        $gameMap.placeDisplay(pixel / 96, 0)
        far.updateLayer(-pixel, 0)
        return far.x
      })
      const leader = $gameMap.event(1)!
      leader.px = 300
      const follower = watch(layerWith({ posOffsetEventId: 1 }, { offsetx: 7 }), 1, x)
      return { swing, hop, behindCamera, follower }
    })
    expect(seen).toEqual({
      swing: [20, 40, 60, 40, 20, 0, 20, 40],
      hop: [60, 0, 60],
      // 0.7 of the way from the middle on: 3.5, 6.3 and 7 pixels
      behindCamera: [-97, -99, -99],
      follower: [314],
    })
  })

  test('fade by shares of their own opacity', async () => {
    const seen = await onLayers(page, ({ $gameMap, $gamePlayer, layerWith, watch }) => {
      const alpha = (layer: Layers.TileLayer) => Math.round(layer.alpha * 1000) / 1000
      // With t 2 the opacity goes down to nothing in two steps and back in two, a half of 0.5 each
      // time.
      const pulse = watch(layerWith({ alphaAnimation: true, t: 2 }, { opacity: 0.5 }), 5, alpha)
      $gamePlayer.locate(4, 5)
      // The least opacity is a share as well: 0.9 of 0.5 is 0.45, reached in steps of 0.025 while
      // the player is inside.
      const wall = layerWith({ fake: 'cave', fakeMinAlpha: 0.9 }, { opacity: 0.5 })
      const outside = watch(wall, 1, alpha)
      $gamePlayer.locate(10, 5)
      const inside = watch(wall, 4, alpha)
      // A layer made while the player is already inside starts faded out and does not fade first.
      const entered = layerWith({ fake: 'cave' }).alpha
      $gamePlayer.locate(4, 5)
      const left = watch(wall, 3, alpha)
      // From here on a switch gives 0.8 to the layer, and all shares are multiplied. At the first
      // step that is 0.8 by the pulse's 0.5 by the cave's 0.5, which makes 0.2.
      $gameMap.switchLayers().of = () => ({ visible: true, alpha: 0.8 }) as never
      $gamePlayer.locate(10, 5)
      const all = { collisionSwitchId: 1, alphaAnimation: true, t: 2, fake: 'cave', fakeMinAlpha: 0.5 }
      return { pulse, outside, inside, entered, left, together: watch(layerWith(all), 4, alpha) }
    })
    expect(seen).toEqual({
      pulse: [0.25, 0, 0.25, 0.5, 0.25],
      outside: [0.5],
      inside: [0.475, 0.45, 0.45, 0.45],
      entered: 0,
      left: [0.475, 0.5, 0.5],
      together: [0.2, 0, 0.2, 0.4],
    })
  })

  test('by night something else shows, and less bright', async () => {
    const seen = await onLayers(page, ({ $gameMap, layerWith, watch }) => {
      // Level 1 darkens by day and by night, level 4 with its extra property by night alone, and
      // level 7 leaves the colours as they are.
      const layers = [
        layerWith({ day: true }),
        layerWith({ night: true }),
        layerWith({ darker: 1 }),
        layerWith({ darker: 4, nightHSLOrDarker: true }),
        layerWith({ darker: 7 }),
      ]
      return [false, true].map(isNight => {
        // The layers stay the same for both rounds, so each must be refreshed after the answer has
        // changed.
        $gameMap.isNight = () => isNight
        return layers.map(layer => {
          layer.refreshDayNight()
          return watch(layer, 1, ({ visible, tint }) => (visible ? tint.toString(16) : '-'))[0]
        })
      })
    })
    expect(seen).toEqual([
      ['ffffff', '-', 'acacac', 'ffffff', 'ffffff'],
      ['-', 'ffffff', 'acacac', 'c4c4c4', 'ffffff'],
    ])
  })
})
