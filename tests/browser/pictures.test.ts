/*
 * Checks in a real browser that pictures look right whenever they are unpacked, packed again,
 * handed to the graphics card or lost with it. Most tests open a page without the game, call the
 * stage's begin(), and bring back flags or pixel values to be compared here. The last ones start
 * the game itself on a small made-up world, to see how scenes wait for figures and what missing or
 * broken pictures do. Nothing is shared between tests but the helpers, as each opens its own page.
 */
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { behaves } from '../../content/world/events/commands.ts'
import { page as eventPage, madeUpMap } from '../../src/model/testing/madeUpGame.ts'
import { contentFolder } from '../../tools/lib/build.ts'
import { closePages, inModule, openPage } from '../../tools/lib/page.ts'
import { toWebP } from '../../tools/lib/webP.ts'
import type * as Stage from './pictureStage.ts'
import { smallWorld } from './smallWorld.ts'

// A test that fails doesn't reach its own `page.close()`, so pages may be left at the end.
afterAll(closePages)

/**
 * The functions given to it work inside the page. What they need from a test, such as a picture's
 * name, is passed as an argument.
 */
const inStage = inModule<typeof Stage>('/tests/browser/pictureStage.ts')

test.each([
  ['of many colours', 'img/system/balloons'],
  ['of few colours', 'img/ui/boss_score_back'],
  ['without a gap', 'img/ui/preload'],
])(
  'a picture %s looks the same whether it was unpacked in time, as it is drawn, or once more',
  async (_, name) => {
    const page = await openPage('tests/browser/empty.html')
    const seen = await inStage(
      page,
      async (stage, name) => {
        await stage.begin()
        const unready = await stage.open(name)
        // Drawn before anybody has unpacked it, so this is the picture as it comes when drawing
        // itself has to ask for it.
        const first = stage.draw(unready)
        const inTime = await stage.open(name)
        await inTime.stored!.unpack()
        const second = stage.draw(inTime)
        // Packed after its first drawing, so the second one below has to unpack it once more.
        unready.stored!.pack()
        return {
          colours: new Set(first).size,
          same: [second, stage.draw(unready)].map(other => stage.equal(first, other)),
        }
      },
      name,
    )
    // An empty drawing would equal any other empty one. More than five different byte values show
    // that there was something to compare.
    expect(seen.colours).toBeGreaterThan(5)
    expect(seen.same).toEqual([true, true])
    await page.close()
  },
)

test('a large picture of a release looks the same as in the workshop, at the latest when it is unpacked', async () => {
  const name = 'img/pictures/story10_moon'
  const webP = await toWebP(await readFile(join(contentFolder, `${name}.png`)))
  // WebP bytes under a name ending in .png, since the stage adds that ending to whatever it opens.
  const page = await openPage('tests/browser/empty.html', { files: { 'webp.png': Buffer.from(webP) } })
  const seen = await inStage(
    page,
    async (stage, name) => {
      await stage.begin()
      const wanted = stage.draw(await stage.open(name))
      const released = await stage.open('webp')
      // Too early on purpose: colours must still be 0 here. Every fourth byte is left out of that
      // check, as bytes 3, 7, 11 and so on hold the opacity.
      const early = stage.draw(released)
      await released.stored!.unpack()
      const late = stage.draw(released)
      released.stored!.pack()
      await released.stored!.unpack()
      return {
        isEarlyClear: early.every((value, i) => value === 0 || i % 4 === 3),
        same: [late, stage.draw(released)].map(seen => stage.equal(wanted, seen)),
      }
    },
    name,
  )
  expect(seen).toEqual({ isEarlyClear: true, same: [true, true] })
  await page.close()
})

test('a damaged picture is not seen, whether it was unpacked in time or not, and nothing else happens', async () => {
  const whole = await readFile(join(contentFolder, 'img/system/balloons.png'))
  // The first half of the file's bytes: it begins like a proper picture and breaks off.
  const files = { 'half.png': whole.subarray(0, whole.length / 2) }
  const page = await openPage('tests/browser/empty.html', { files })
  const areClear = await inStage(page, async stage => {
    await stage.begin()
    const [early, late] = [await stage.open('half'), await stage.open('half')]
    await early.stored!.unpack()
    return [early, late].map(bitmap => stage.draw(bitmap).every((value, i) => value === 0 || i % 4 === 3))
  })
  expect(areClear).toEqual([true, true])
  await page.close()
})

test('a large picture is whole on the graphics card, which gets it in pieces, each time anew', async () => {
  const page = await openPage('tests/browser/empty.html')
  const seen = await inStage(page, async stage => {
    await stage.begin()
    const picture = await stage.open('img/tilesets/mirror')
    // Takes the promise of a handover, and compares with the file only if the picture did arrive
    // on the card.
    const isWhole = async (isOnCard: Promise<boolean>) => (await isOnCard) && stage.isAsInFile(picture)
    const first = await isWhole(stage.handOver(picture))
    // Without packing, the next handover would find the picture still unpacked and prove nothing
    // new.
    picture.stored!.pack()
    const again = await isWhole(stage.handOver(picture))
    picture.stored!.pack()
    return [first, again, await isWhole(stage.handOverTwice(picture))]
  })
  expect(seen).toEqual([true, true, true])
  await page.close()
})

test('a picture has hard edges, too, when it is said only after it went to the graphics card', async () => {
  const page = await openPage('tests/browser/empty.html')
  const isSame = await inStage(page, async stage => {
    await stage.begin()
    const [early, late] = [await stage.open('img/system/balloons'), await stage.open('img/system/balloons')]
    // Said before the first drawing, which makes this one the model for the other.
    early.smooth = false
    const hard = stage.draw(early, 3)
    await stage.handOver(late)
    // Three times as large, because hard and smoothed edges differ only when pixels are stretched.
    // That this differs from the model shows the later change has an effect.
    const soft = stage.draw(late, 3)
    late.smooth = false
    return [stage.equal(hard, soft), stage.equal(hard, stage.draw(late, 3))]
  })
  expect(isSame).toEqual([false, true])
  await page.close()
})

test('what scenes were drawn into is there again when the graphics card was taken away', async () => {
  const page = await openPage('tests/browser/empty.html')
  const areThere = await inStage(page, async stage => {
    await stage.begin()
    return stage.stillsAfterLoss()
  })
  // Two stills made before the loss, and one picture painted while the card was away.
  expect(areThere).toEqual([true, true, true])
  await page.close()
})

test('all pictures of a crowded scene are seen, however often the graphics card was taken away', async () => {
  const page = await openPage('tests/browser/empty.html')
  const areSeen = await inStage(page, async stage => {
    await stage.begin()
    return stage.manyAfterLosses()
  })
  expect(areSeen).toBe(true)
  await page.close()
})

test('a save has its small picture, too, when the graphics card was away as the first was due', async () => {
  const page = await openPage('tests/browser/empty.html')
  const seen = await inStage(page, async stage => {
    await stage.begin()
    return stage.shrinkWithoutCard()
  })
  expect(seen).toEqual([254, 0, 0, 255])
  await page.close()
})

/**
 * A map with a single figure, whose template decides which picture the place needs.
 */
const place = (template: number) => madeUpMap([{ pages: [eventPage([behaves(19, template)])] }])

test('another place begins when its figures are unpacked, those of the old one are packed again, and soon all are on the graphics card', async () => {
  const [orangeCat, heavyCat] = [61, 41]
  const page = await openPage('?manual&map=2', { files: smallWorld([place(orangeCat), place(heavyCat)]) })
  const seen = await inStage(page, async stage => {
    await window.game.ready
    const { game } = window
    // Must be said before waiting, or scenes would count as ready without their pictures.
    stage.wait()
    // Map number and those of the two figures that are unpacked. If the old one were kept after
    // the change, it would read "3: orange,cat6".
    const state = () => `${game.look('$gameMap.mapId()')}: ${stage.unpackedOf('orange', 'cat6')}`
    await stage.untilReady()
    const before = state()
    game.run('$gamePlayer.reserveTransfer(3, 7, 5, 2, 2)')
    // Enough steps to start the change of place, yet the scene must not be ready while its figure
    // is still packed.
    game.step(20)
    const hasBegun = stage.isSceneReady()
    await stage.untilReady()
    // Evaluated from left to right, so the state is noted before lateInPlay() draws further
    // frames.
    return [before, hasBegun, state(), stage.lateInPlay()]
  })
  expect(seen).toEqual(['2: orange', false, '3: cat6', []])
  await page.close()
})

test('who has lost her picture, by a slip or by a save of another version, is not seen, and the game goes on', async () => {
  const page = await openPage('?manual&map=2', { files: smallWorld([place(2)]) })
  const placeOf = await page.evaluate(async () => {
    await window.game.ready
    // Gives the figure a name for which there is no file, then steps and draws. An error on the
    // way would fail the evaluation.
    window.game.run("$gameMap.event(1).setImage(';lost', 0)")
    window.game.step(5)
    window.game.draw()
    return window.game.look('$gameMap.mapId()')
  })
  expect(placeOf).toBe(2)
  await page.close()
})

test.each([
  ['is missing', null, /img\/pictures\/cg1\.png/],
  ['is none', 'a cake', /The picture "img\/pictures\/cg1\.png" can't be read/],
])('a picture that %s stops the start, and is named', async (_, body, message) => {
  const index = JSON.stringify(['img/pictures/cg1.png'])
  // Later entries replace those of the small world, so the index names just this one picture,
  // whose body is missing or isn't an image.
  const files = { ...smallWorld(), 'data/resources.json': index, 'img/pictures/cg1.png': body }
  const page = await openPage('?manual', { files })
  // A start that succeeds is turned into text as well, so it fails the match below instead of
  // passing unnoticed.
  const failure = await page.evaluate(() => window.game.ready.then(String, (error: Error) => error.message))
  expect(failure).toMatch(message)
  await page.close()
})
