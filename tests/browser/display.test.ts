/*
 * Checks in a browser page how text, windows, choices, buttons, filters and animated sprites look
 * and answer. One page is opened and prepared before the tests and shared by them all, so whatever
 * a test replaces in a module there stays replaced until it is put back. Each test hands a
 * function to the page, which builds what it needs, drives or draws it, and returns plain values.
 * The expectations run on those values here: columns of ink, colours as text, counts of steps, or
 * lists of what was called.
 */
import type { Page } from 'playwright-core'
import { beforeAll, describe, expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import type * as Stage from './windowStage.ts'

const inPage = inModule<typeof Stage>('/tests/browser/windowStage.ts')

let page: Page

beforeAll(async () => {
  page = await openPage('tests/browser/empty.html')
  // The places used below count on this width: 576 is its middle, 864 is three quarters of it, and
  // the middle 720 pixels run from (1152 - 720) / 2 = 216 to 936.
  await inPage(page, stage => stage.prepare(1152))
})
describe('text', () => {
  test('is as wide as it measures, squeezed into its room, and stays at its side', async () => {
    const ends = await inPage(page, ({ Bitmap }) => {
      // Finds the drawn text by its pixels: a column counts as inked when at least one of its 40
      // pixels is not wholly transparent. The room for the text starts at 50, so ink further left
      // would show up too.
      const inkOf = (text: string, align: 'left' | 'center' | 'right', maxWidth: number) => {
        const bitmap = new Bitmap(400, 40)
        // An outline would add ink around the letters, and the ink could no longer be compared
        // with the measured width.
        bitmap.outlineWidth = 0
        bitmap.drawText(text, 50, 0, maxWidth, 40, align)
        const { data } = bitmap.context.getImageData(0, 0, 400, 40)
        // Four bytes make a pixel and the last is its alpha: for x = 50, y = 1 that is (400 + 50)
        // * 4 + 3 = 1803.
        const columns = Array.from({ length: 400 }, (_, x) => x).filter(x =>
          Array.from({ length: 40 }, (_, y) => data[(y * 400 + x) * 4 + 3]!).some(alpha => alpha > 0),
        )
        // The end is exclusive, one past the last inked column, so that `to - from` is a width.
        // With no ink at all, `columns.at(-1)!` is undefined and the end becomes NaN, which fails
        // every comparison.
        return { from: columns[0]!, to: columns.at(-1)! + 1, width: bitmap.textWidth(text) }
      }
      return {
        left: inkOf('HHH 猫猫H', 'left', 300),
        right: inkOf('HHH 猫猫H', 'right', 300),
        squeezed: inkOf('HHHHHHHHHHHHHHHHHHHHHH', 'left', 100),
      }
    })
    const { left, right: atRight, squeezed } = ends
    expect(Math.abs(left.to - left.from - left.width)).toBeLessThan(6) // letters have a little air at both sides
    expect(left.from).toBeGreaterThanOrEqual(50)
    // The room ends at 50 + 300 = 350, and text aligned to the right has to end within the last
    // few pixels before it.
    expect(atRight.to).toBeLessThanOrEqual(350)
    expect(atRight.to).toBeGreaterThan(344)
    // The measured width ignores the room: the text would need more than 200 pixels, yet its ink
    // has to end by 50 + 100 = 150.
    expect(squeezed.width).toBeGreaterThan(200)
    expect(squeezed.to).toBeLessThanOrEqual(150)
  })

  test('looks the same typed letter by letter, typed fast, and shown at once', async () => {
    const pages = await inPage(page, ({ WindowStage, longText }) => {
      // The index is the speed itself: 0 types letter by letter, 1 types fast, 2 shows the text at
      // once. Each speed gets its own stage, so that no text state is carried over.
      return [0, 1, 2].map(textSpeed => {
        const w = new WindowStage()
        w.ports.settings.textSpeed = textSpeed
        w.game.add(longText)
        const steps = w.stepUntil(() => w.message.pause)
        return { steps, written: w.written }
      })
    })
    const [normal, fast, atOnce] = pages.map(({ steps }) => steps) as [number, number, number]
    // Three equal results leave one entry in the set. The number of steps may differ with the
    // speed, the written text may not.
    expect(new Set(pages.map(({ written }) => written)).size).toBe(1)
    expect(fast).toBeLessThan(normal * 0.6)
    expect(atOnce).toBeLessThan(15)
  })

  test('keeps to the middle 720 pixels; a line that was broken begins with its blank', async () => {
    const lines = await inPage(page, ({ WindowStage, longText }) => {
      const w = new WindowStage()
      w.game.add(longText)
      w.stepUntil(() => w.message.pause)
      const { width } = w.message
      const { data } = w.message.contents.context.getImageData(0, 0, width, 150)
      // These are the upper edges of three lines, each 34 pixels high. The last one ends at 108 +
      // 34 = 142, inside the 150 rows that were read.
      return [40, 74, 108].map(top => {
        const inked = Array.from({ length: width }, (_, x) => x).filter(x =>
          Array.from({ length: 34 }, (_, y) => data[((top + y) * width + x) * 4 + 3]!).some(
            alpha => alpha > 0,
          ),
        )
        return [inked[0]!, inked.at(-1)!]
      })
    })
    const starts = lines.map(([from]) => from!)
    // The first line starts with a letter, the second with the blank at which the text was broken,
    // so its ink starts a little further right. If the blank were dropped, both would start at
    // about the same place.
    expect(starts[1]! - starts[0]!).toBeGreaterThan(4)
    for (const [from, to] of lines) {
      expect(from).toBeGreaterThanOrEqual(216)
      expect(from).toBeLessThan(230)
      expect(to).toBeGreaterThan(800)
      // the word that reaches the limit is still written out
      expect(to).toBeLessThan(936 + 150)
    }
  })
})

describe('a message', () => {
  test('waits at the end of a page and where the text says so, at every speed; then it ends and the banner goes', async () => {
    const course = await inPage(page, ({ WindowStage, keys, longText }) => {
      const w = new WindowStage()
      w.ports.settings.textSpeed = 2
      // The doubled backslash is a single one in the text. "One." has 4 characters, the code after
      // it 2 and " Two. " 6, which makes the 12 that are added to the length below.
      w.game.add(`One.\\! Two. ${longText}`)
      const waits: number[] = []
      // Each round runs to the next pause, notes how far the text has been read, and goes on with
      // Enter. The loop ends when the game no longer waits for the message.
      while (w.game.isBusy()) {
        w.stepUntil(() => w.message.pause)
        waits.push(w.message._textState!.index)
        w.press(keys.enter)
      }
      // The game is free before the banner is gone, so its closing has to be waited for
      // separately.
      w.stepUntil(() => w.message.isClosed())
      return { waits, length: longText.length + 12 }
    })
    expect(course.waits).toHaveLength(3)
    // The first wait comes right after the code, at 4 + 2 = 6, and the last at the very end of the
    // text. The one between them depends on how much fits on a page, so only its existence is
    // checked.
    expect([course.waits[0], course.waits[2]]).toEqual([6, course.length])
  })

  test('stays open for the next line, and shows the rest of a page when the player is in a hurry', async () => {
    const seen = await inPage(page, ({ WindowStage, keys, longText }) => {
      const w = new WindowStage()
      w.game.add(longText)
      w.step(30)
      // Read before Enter is pressed, because that press writes out the rest of the page and moves
      // the index on.
      const typed = w.message._textState!.index
      w.press(keys.enter)
      const hurried = w.message.pause
      // The game lets go of the first message and gets the next one before any step is taken, so
      // the window has no step in between in which to close.
      w.game.finish()
      w.game.add('And?')
      w.step(5)
      const next = w.message._textState!.text
      const open = w.message.isOpen()
      w.stepUntil(() => w.message.pause)
      w.press(keys.enter)
      return { typed, hurried, open, next, over: !w.game.isBusy() }
    })
    expect(seen.typed).toBeLessThan(30)
    expect(seen).toMatchObject({ hurried: true, next: 'And?', open: true, over: true })
  })
})

describe('a choice', () => {
  test('is answered by keys; the first press that would answer only selects, and a buzzer says so', async () => {
    const course = await inPage(page, ({ WindowStage, SoundManager, keys }) => {
      const w = new WindowStage()
      const selected: number[] = []
      const { playBuzzer } = SoundManager
      // The buzzer notes the selection at the moment it sounds, in the same list as the selection
      // after each press. That shows both that it sounded and what was selected just then.
      SoundManager.playBuzzer = () => selected.push(w.choices.index())
      w.ask()
      for (const key of [keys.escape, keys.enter, keys.down, keys.up, keys.up]) {
        w.press(key)
        selected.push(w.choices.index())
      }
      const early = w.answers.length
      w.press(keys.enter)
      // The page is shared, so the real buzzer has to be back before the next test.
      SoundManager.playBuzzer = playBuzzer
      return { selected, early, answers: w.answers, busy: w.game.isBusy(), shown: w.choices.visible }
    })
    expect(course).toEqual({
      selected: [-1, -1, 0, 1, 0, 2],
      early: 0,
      answers: [2],
      busy: false,
      shown: false,
    })
  })

  test('is answered by a click on a row, and by cancel where that means something', async () => {
    const answers = await inPage(page, ({ WindowStage, keys }) => {
      const clicked = new WindowStage()
      clicked.ask()
      // This is at the left of the rows and must not answer. The count is taken at once, before
      // the next click, 64 pixels lower and in the middle, answers with 1.
      clicked.click(200, 296)
      const beside = clicked.answers.length
      clicked.click(576, 296 + 64)
      const cancelled = new WindowStage()
      // The argument is what cancelling answers. The question in the test before was asked without
      // it, and Escape gave no answer there.
      cancelled.ask(2)
      cancelled.press(keys.escape)
      return [beside, clicked.answers, cancelled.answers]
    })
    expect(answers).toEqual([0, [1], [2]])
  })
})

test('a question takes no key in its first step, and one answer only', async () => {
  const answers = await inPage(page, ({ WindowStage, Window_Confirm, keys }) => {
    const w = new WindowStage()
    const said: string[] = []
    const window = new Window_Confirm({ x: 0, y: 0, width: 500, height: 240 }, '', {
      defaultSelected: 'yes',
      canEscape: true,
    })
    window.pressOk = () => said.push('yes')
    window.pressCancel = () => said.push('no')
    w.stage.addChild(window)
    // The window has to start closed, so that the first Enter falls into the step in which it
    // begins to open.
    window.openness = 0
    window.open()
    w.press(keys.enter)
    // A mark between the presses: an answer to the first Enter would stand before it. The right
    // key then moves from yes to no, and of the two Enters that follow only the first may be
    // heard.
    said.push('-')
    w.press(keys.right)
    w.press(keys.enter)
    w.press(keys.enter)
    return said
  })
  expect(answers).toEqual(['-', 'no'])
})

test('a window can be seen again when the one over it has closed', async () => {
  const drawn = await inPage(page, ({ WindowStage, Window_Confirm, readPixels }) => {
    const w = new WindowStage()
    const rect = { x: 0, y: 480, width: 500, height: 240 }
    // Both windows cover the same rectangle, and the second lies on top. Once it has closed, the
    // pixel must have the colour it had before, now from the window below.
    const windows = [0, 1].map(() =>
      w.layer.addChild(new Window_Confirm(rect, '', { defaultSelected: 'no', canEscape: true })),
    )
    const look = () => readPixels(w.stage, 250)[0]
    w.step()
    const both = look()
    windows[1]!.close()
    w.stepUntil(() => windows[1]!.isClosed())
    w.step()
    return [both, look()]
  })
  expect(drawn[1]).toBe(drawn[0])
})

test('a finger chooses a button where it comes down and answers where it leaves', async () => {
  const seen = await inPage(page, ({ WindowStage, Window_Confirm }) => {
    const w = new WindowStage()
    const said: string[] = []
    const rect = { x: 300, y: 200, width: 500, height: 240 }
    const window = new Window_Confirm(rect, '', { defaultSelected: 'no', canEscape: true })
    window.pressOk = () => said.push('yes')
    w.stage.addChild(window)
    window.open()
    w.stepUntil(() => window.isOpen())
    const { x, y } = window._yesButton.getGlobalPosition()
    // 70 pixels below the button's upper edge is outside it, so nothing may be said before
    // "beside"; 20 pixels below is inside.
    w.click(x + 60, y + 70)
    said.push('beside')
    w.hold(x + 60, y + 20)
    // No is selected by default, so yes can only be chosen here because the finger came down on
    // it.
    said.push(window._yesButton.selected() ? 'chosen' : 'not chosen')
    w.release(x + 60, y + 20)
    // The release has already answered, so this click on the same button must not add a second
    // yes.
    w.click(x + 60, y + 20)
    return said
  })
  expect(seen).toEqual(['beside', 'chosen', 'yes'])
})

test('commands in a row are chosen by keys, round and round, and by a finger', async () => {
  const seen = await inPage(page, ({ Input, WindowStage, Sprite_SelectGroup, keys }) => {
    const w = new WindowStage()
    const done: string[] = []
    const command = (name: string) => ({ y: 72, pressed: () => done.push(name) })
    // without texts: at a quarter, the middle and three quarters of the screen
    const row = new Sprite_SelectGroup([], [], { a: command('a'), b: command('b'), c: command('c') })
    w.stage.addChild(row)
    w.press(keys.right)
    // Before `active()` the row ignores keys, and the selection stays empty.
    const asleep = row.selected()
    row.active()
    // Enter does nothing while nothing is selected. Left then enters the row at its end, c, right
    // goes round from there to a, and right again to b.
    const chosen = [keys.enter, keys.left, keys.right, keys.right].map(key => {
      w.press(key)
      return row.selected()
    })
    w.press(keys.enter)
    w.hold(864, 72)
    // The finger is still down: c is selected, but only b, from the Enter before, has been done.
    // The copy keeps that moment, as `done` grows later.
    const held = [row.selected(), ...done]
    w.release(864, 72)
    // a key and a finger in one step: one answer
    w.hold(576, 72)
    // The finger rests on b while a is selected, so the result tells which of the two answered:
    // only a is added.
    row.select('a')
    Input._triggerCurrentState(keys.enter, true)
    w.release(576, 72)
    return { asleep, chosen, held, done }
  })
  expect(seen).toEqual({ asleep: '', chosen: ['', 'c', 'a', 'b'], held: ['c', 'b'], done: ['b', 'c', 'a'] })
})

test('a bar is uncovered from the left', async () => {
  const seen = await inPage(page, ({ Sprite, Sprite_Progress, readPixels }) => {
    const stage = new Sprite()
    const names = { upperNames: [], progressName: 'preload_bar_content' }
    const bar = stage.addChild(new Sprite_Progress({ lowerNames: ['preload_bar_lower'], ...names }))
    // so that its middle is where the pixels are read
    bar.y = -14
    const colours = [0, 0.5, 1].map(progress => {
      bar.progress = progress
      bar.update()
      return readPixels(stage, 140, 420)
    })
    // The bar's own colours at 0 and 1 serve as the measure, so none is written down here. A
    // colour that is neither drops out of the joined text, and the comparison fails.
    const [empty, full] = [colours[0]![0], colours[2]![0]]
    return colours.map(places => places.map(colour => ({ [empty!]: '-', [full!]: '#' })[colour]).join(''))
  })
  expect(seen).toEqual(['--', '#-', '##'])
})

test('sprites show parts of a picture and take colours over their opaque pixels', async () => {
  const colours = await inPage(page, ({ Bitmap, Sprite, readPixels }) => {
    const bitmap = new Bitmap(20, 10)
    // Only the left half is painted. The right half stays transparent, for the sprite that shows a
    // part without opaque pixels.
    bitmap.fillBox(0, 0, 10, 10, '#ff0000')
    const stage = new Sprite()
    const add = (x: number, look: Partial<Stage.Sprite>) => {
      const sprite = new Sprite(bitmap)
      stage.addChild(sprite).x = x
      sprite.showPart(0, 0, 10, 10)
      return Object.assign(sprite, look)
    }
    const late = add(0, {})
    add(10, { blendColor: [0, 0, 255, 255] })
    add(20, { colorTone: [0, 255, 0, 0] })
    add(30, { colorTone: [0, 0, 0, 255] })
    add(40, { blendColor: [0, 0, 255, 255] }).showPart(10, 0, 10, 10)
    const before = readPixels(stage, 5, 15, 25, 35, 45)
    // Both changes come after the first drawing: the sprite has to take a new colour, and the one
    // at 40 has to notice that its part of the bitmap is now opaque.
    late.blendColor = [0, 255, 0, 255]
    bitmap.fillBox(10, 0, 10, 10, '#ffffff')
    return { before, after: readPixels(stage, 5, 45), size: [late.width, late.height] }
  })
  // Blending at full strength replaces red by blue, a tone adds green to it, and a full fourth
  // number takes the colour out, which leaves 0.299 * 255 = 76 in each channel. The transparent
  // part takes no colour.
  expect(colours.before).toEqual(['255 0 0', '0 0 255', '255 255 0', '76 76 76', '0 0 0'])
  expect(colours.after).toEqual(['0 255 0', '0 0 255'])
  expect(colours.size).toEqual([10, 10])
})

test('filters know the place in their area, take parameters by name, mask by alpha, and shade', async () => {
  const colours = await inPage(page, stageModule => {
    const { Bitmap, ColorMultiplyFilter, Sprite, readPixels, shaderFilter, colorMaskShader } = stageModule
    const stage = new Sprite()
    const white = new Bitmap(100, 10)
    white.fill('#ffffff')
    const half = new Bitmap(10, 10)
    half.fill('rgba(255, 255, 255, 0.5)')
    const curtain = shaderFilter('return u.x < edge ? c : vec4(0.0);', { edge: 0 })
    // Set by name after the filter was made. With the 0 it started with, nothing would be seen;
    // with 0.4 the picture is seen at 35 of its 100 pixels and gone at 45.
    curtain.edge = 0.4
    stage.addChild(new Sprite(white)).filters = [curtain]
    const masked = stage.addChild(new Sprite(half))
    masked.x = 100
    masked.filters = [colorMaskShader(255, 0, 0)]
    const shaded = stage.addChild(new Sprite(white))
    shaded.x = 110
    const shade = new ColorMultiplyFilter()
    shade.setBlendColor(172, 255, 0)
    shaded.filters = [shade]
    return readPixels(stage, 35, 45, 105, 150)
  })
  // The mask keeps its colour but takes the alpha of the picture: 255 * 0.5 gives 128 over black.
  expect(colours).toEqual(['255 255 255', '0 0 0', '128 0 0', '172 255 0'])
})

test('masks lie over the whole picture, also where it reaches beyond the screen', async () => {
  const seen = await inPage(page, ({ Bitmap, maskFilters, readPixels, Sprite }) => {
    const white = new Bitmap(100, 10)
    white.fill('#ffffff')
    /** How bright the picture is at 15, 35, 50, 65 and 85 hundredths of its width, in the middle. */
    const look = (filter: ReturnType<typeof maskFilters.createCurtainFilter>, values: object, x = 0) => {
      const stage = new Sprite()
      const picture = stage.addChild(new Sprite(white))
      picture.x = x
      picture.filters = [Object.assign(filter, values)]
      // The picture is 100 pixels wide, so hundredths are pixels. Moved by -40, it still shows 50,
      // 65 and 85, at the pixels 10, 25 and 45.
      const places = [15, 35, 50, 65, 85].filter(place => place + x >= 0)
      const colours = readPixels(stage, ...places.map(place => place + x))
      return colours.map(colour => Math.round((Number.parseInt(colour, 10) / 255) * 10) / 10).join(' ')
    }
    // The pixel at 50 has its middle at 50.5, so an edge centred on 0.505 leaves it exactly half
    // bright.
    const curtain = { progress: 0.505, width: 0.1 }
    return [
      look(maskFilters.createCurtainFilter(), curtain),
      look(maskFilters.createCurtainFilter(), curtain, -40),
      look(maskFilters.createCurtainFilter(), { progress: 0.5, width: 0 }),
      look(maskFilters.createCircleMaskFilter() as never, { radius: 0.2, width: 0.1 }),
      look(maskFilters.createReverseCircleMaskFilter() as never, { radius: 0.2, width: 0.1, maxAlpha: 0.6 }),
      look(maskFilters.createOffsetCircleMaskFilterEx() as never, {
        centerX: 0.15,
        centerY: 0.5,
        radius: 0.3,
      }),
      look(maskFilters.CloseEyeFilter() as never, {}),
      look(maskFilters.CloseEyeFilter() as never, { progress: 0.65 }),
    ]
  })
  // The moved picture must repeat the last three values of the first row. Measured over its
  // visible 60 pixels only, pixel 10 would lie at about 0.17 and be fully bright. The reversed
  // circle hides at most 0.6, so 0.4 remains outside.
  expect(seen).toEqual([
    '1 1 0.5 0 0',
    '0.5 0 0',
    '1 1 0 0 0',
    '1 0 0 0 1',
    '0.4 1 1 1 0.4',
    '0 0 1 1 1',
    '0 0 0 0 0',
    '1 1 1 1 1',
  ])
})

test('a picture can be drawn anew in another hue, saturation and brightness', async () => {
  const colours = await inPage(page, ({ Bitmap, colorMatrixHSL, readPixels, snapBaseTexture, Sprite }) => {
    const red = new Bitmap(10, 10)
    red.fill('#ff0000')
    const stage = new Sprite()
    const changes = [
      [0, 0, 0],
      [0, 0, -50],
      [0, -100, 0],
      [120, 0, -50],
    ] as const
    changes.forEach(([h, s, l], index) => {
      const shown = stage.addChild(new Sprite())
      // The colours are changed while the texture is made, so the sprites need no filters of their
      // own.
      shown.texture = snapBaseTexture(red, [colorMatrixHSL(h, s, l)])
      shown.x = index * 10
    })
    return readPixels(stage, 2, 12, 22, 32)
  })
  // Half the brightness turns 255 into 128, no saturation spreads red evenly as 255 / 3 = 85, and
  // a third of the way round the hues red becomes green.
  expect(colours).toEqual(['255 0 0', '128 0 0', '85 85 85', '0 128 0'])
})

test('numbered pictures play in a circle or to and fro, stop and go on', async () => {
  const shown = await inPage(page, ({ Sprite_KeyFrameAnimation }) => {
    const cat = new Sprite_KeyFrameAnimation('preload_cat', 4, 'img/ui/', 1)
    const pictures = [...cat._baseSprite.children]
    /** The number of the picture after each step. */
    const play = (steps: number) =>
      Array.from({ length: steps }, () => {
        cat.update()
        return pictures.findIndex(picture => picture.visible) + 1
      }).join('')
    const round = play(9)
    cat.setReverseAfterCycle(true)
    // Stopping takes an index from 0, so 3 holds the fourth picture.
    cat.stop(3)
    const still = play(3)
    cat.start()
    return [round, still, play(14)]
  })
  // A picture stays for two steps. In a circle 4 is followed by 1; to and fro, the row turns at 4
  // and at 1 without showing either of them longer.
  expect(shown).toEqual(['122334411', '444', '33221122334433'])
})
