import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './mapStage.ts'

const inPage = inModule<typeof Stage>('/tests/browser/mapStage.ts')
let page: Page

beforeEach(async () => {
  await page?.close()
  page = await openPage('tests/browser/empty.html')
  await inPage(page, stage => stage.begin())
})
test('who joins the map is drawn, effects and all, and who leaves is gone', async () => {
  const seen = await inPage(page, stage => {
    const { $gameMap, step } = stage
    const look = () => [
      stage.spriteset.spriteOf(guest) !== null,
      stage.spriteset._effects.list().length,
      stage.spriteset._tilemap.children.length,
    ]
    const guest = new stage.Game_CharacterDynamicCreate()
    step()
    const before = look()
    $gameMap.createCharacter(guest)
    guest.requestAnimation(1)
    step()
    const there = look()
    guest.requestRemove()
    step()
    step()
    return [before, there, look()]
  })
  const [before, there, after] = seen as [boolean, number, number][]
  expect(before!.slice(0, 2)).toEqual([false, 0])
  expect(there!.slice(0, 2)).toEqual([true, 1])
  expect(after).toEqual(before)
})

test('an effect goes on after a menu, but not on another visit to the map', async () => {
  const counts = await inPage(page, stage => {
    const { $gameMap, reopen, step } = stage
    const live = () => stage.spriteset._effects.list().length
    $gameMap.event(1)!.requestAnimation(1, { unique: true })
    step()
    const seen = [live()]
    reopen()
    $gameMap.event(1)!.requestAnimation(1, { unique: true })
    step()
    seen.push(live())
    reopen(() => $gameMap.setup(1))
    step()
    seen.push(live())
    return seen
  })
  expect(counts).toEqual([1, 1, 0])
})

test('layers of a map cover it in their colours, go with the day, and survive a menu', async () => {
  await page.close()
  page = await openPage('tests/browser/empty.html')
  const seen = await inPage(page, async stage => {
    const { drawOverlay, middle, reopen, step } = stage
    drawOverlay('fog')
    drawOverlay('fog0')
    await stage.begin(
      '<layer name:glow,res:1,type:effect><layer name:fog,type:tiling,z:9,scrollX:0.5,day:1>' +
        '<layer name:evening,res:fog,type:tiling,maxFrame:1,z:9,h:120,l:-50,night:1>',
    )
    const { $gameMap } = stage
    const look = () => {
      step()
      return `${middle()}, ${stage.spriteset._effects.list().length} effects`
    }
    const looks = [look()]
    $gameMap.setScale(0.5)
    looks.push(look())
    reopen()
    looks.push(look())
    $gameMap.setNightEnabled(true)
    $gameMap.refreshDayNightLayers()
    looks.push(look())
    for (const name of ['glow', 'evening']) delete ($gameMap.layerInfo() as Record<string, unknown>)[name]
    looks.push(look())
    return looks
  })
  const [red, green, black] = ['255 0 0', '0 128 0', '0 0 0']
  expect(seen).toEqual([
    ...[red, red, red, green].map(colour => `${colour}, 1 effects`),
    `${black}, 0 effects`,
  ])
})

test('records of the rush stand with the events that the note names, if these are there', async () => {
  await page.close()
  page = await openPage('tests/browser/empty.html')
  const [labels, atEvent] = await inPage(page, async stage => {
    await stage.begin('<bossRushRecordStar:2><bossRushRecordTime:77>')
    stage.step()
    const event = stage.$gameMap.mapEvent(2)!
    const labels = stage.spriteset._tilemap.children.filter(child => 'gradientCounter' in child)
    return [labels.length, labels[0]?.x === event.screenX() && labels[0].y === event.screenY()] as const
  })
  expect([labels, atEvent]).toEqual([1, true])
})

test('a character blends with the map in its new way at once', async () => {
  const seen = await inPage(page, ({ $gameMap, spriteset, step }) => {
    const ghost = $gameMap.event(1)!
    return [0, 1, 0].map(mode => {
      ghost.setBlendMode(mode)
      step()
      return spriteset.spriteOf(ghost)!._contentSprite.blendMode
    })
  })
  expect(seen).toEqual(['normal', 'add', 'normal'])
})

test('a speech bubble is never cut off, wherever the speaker is', async () => {
  const seen = await inPage(page, ({ bubbleOf }) => [
    bubbleOf(600, 400),
    bubbleOf(30, 400),
    bubbleOf(1130, 400),
    bubbleOf(-70, 400),
    bubbleOf(1220, 400),
    bubbleOf(600, 100),
    bubbleOf(-200, 400),
  ])
  expect(seen).toEqual([
    ['all', 'below'],
    ['all', 'below'],
    ['all', 'below'],
    ['all', 'below'],
    ['all', 'below'],
    ['all', 'above'],
    ['none', 'below'],
  ])
})

test('whoever speaks from above her does not hide her', async () => {
  expect(await inPage(page, ({ isHiddenByWords }) => [100, 140, 180].map(isHiddenByWords))).toEqual([
    false,
    false,
    false,
  ])
})

test('the face of a boss worries about its own HP, not about those of the heroine', async () => {
  const pairs: [number, number][] = [
    [0.1, 1],
    [1, 0.1],
    [1, 1],
  ]
  expect(await inPage(page, (stage, pairs) => stage.bossWorries(pairs), pairs)).toEqual([false, true, false])
})

test('a blow by more than an enemy has shows no more than a full bar', async () => {
  const [fill, trail] = await inPage(page, stage => stage.enemyBarAfter(3))
  expect([fill, trail]).toEqual([100, 100])
})

test('a character shows the cell of its sheet, also when only the way to cut it has changed', async () => {
  const cuts = await inPage(page, stage =>
    stage.cutCells([
      ['sheet', 0],
      ['sheet', 5],
      ['sheet', 5],
      ['sheet', 1],
      ['large', 1],
      ['sheet', 1, 2.5],
      ['sheet', 1, 2],
    ]),
  )
  expect(cuts).toEqual([
    [60, 0, 20, 20],
    [40, 20, 20, 20],
    [40, 0, 20, 20],
    [40, 0, 40, 40],
    [120, 0, 60, 60],
    [40, 0, 20, 20],
  ])
})

test('filters of scripts stay over the map, with their last values, until a script removes them', async () => {
  const seen = await inPage(page, stage => {
    const { $gameMap, reopen, step } = stage
    const look = () => {
      step()
      const filters = (stage.spriteset.filters ?? []) as unknown as { noise?: number; height?: number }[]
      return filters.map(({ noise, height }) => noise ?? height)
    }
    $gameMap.addFilter('NoiseFilter', 'renderer')
    $gameMap.addFilter('CloseEyeFilter', '')
    $gameMap.addFilter('NoiseFilter', 'renderer')
    $gameMap.addFilter('toString', '')
    $gameMap.modifyFilter('NoiseFilter', 'renderer', false, 'noise', 0.2)
    const first = look()
    $gameMap.modifyFilter('CloseEyeFilter', '', true, 'height', 0.5)
    const changed = look()
    reopen(() => $gameMap.modifyFilter('NoiseFilter', 'renderer', false, 'noise', 0.1))
    const afterMenu = look()
    $gameMap.removeFilter('NoiseFilter', 'renderer')
    $gameMap.removeFilter('CloseEyeFilter', '')
    return [first, changed, afterMenu, look()]
  })
  expect(seen).toEqual([[0.2, 0.15], [0.2, 0.5], [0.1, 0.5], []])
})

test('a figure comes apart into squares or images, one figure at a time, and then is gone', async () => {
  const pieces = await inPage(page, stage => {
    stage.drawHalfFigure('ghost')
    const dissolve = (type: number, steps: number) => {
      stage.$gameMap.setCharacterShattered(8, 'ghost', 200, 200, type)
      for (let i = 0; i < steps; i++) stage.step()
      return stage.spriteset._dissolve?.children.length ?? 0
    }
    // the last row of squares begins after 34 steps and fades in 50
    return [dissolve(0, 1), dissolve(1, 80), dissolve(1, 10), dissolve(1, 1)]
  })
  expect(pieces).toEqual([2, 2, 0, 40])
})
