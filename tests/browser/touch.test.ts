/*
 * Touches the map's buttons and the options with simulated fingers and checks which buttons are
 * held, where they lie and how loud the music is. The stage in the page sends the events and steps
 * the game, since nothing moves by itself. Fingers are told apart by their number and stay down
 * until they are lifted or taken away, even from one evaluation to the next.
 */
import { expect, test } from 'vitest'
import { inModule, openPage } from '../../tools/lib/page.ts'
import { smallWorld } from './smallWorld.ts'
import type * as Stage from './touchStage.ts'

const onStage = inModule<typeof Stage>('/tests/browser/touchStage.ts')

test('buttons on the map show what each finger holds, until a key is used', async () => {
  const page = await openPage('?manual&touch&map=2&width=1152', {
    files: smallWorld(),
    size: { width: 1152, height: 720 },
  })
  const seen = await onStage(page, async ({ finger, pressedButtons }) => {
    await window.game.ready
    window.game.step(30)
    const after = (act: () => void) => {
      act()
      return pressedButtons()
    }
    // The second finger slides from attack to jump without being lifted. It still holds jump when
    // the key hides the buttons, so a touch beside them brings them back with jump pressed.
    return [
      after(() => finger('touchstart', 1, 212, 557)),
      after(() => finger('touchstart', 2, 1152 - 170, 624)),
      after(() => finger('touchmove', 2, 1152 - 334, 624)),
      // the system takes it away, for a call say
      after(() => finger('touchcancel', 1, 212, 557)),
      after(() => document.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 37 }))),
      after(() => finger('touchstart', 1, 600, 20)),
    ]
  })
  expect(seen).toEqual(['joystick', 'joystick attack', 'joystick jump', 'jump', 'hidden', 'jump'])
  const opened = await onStage(page, ({ finger }) => {
    // Both are lifted first, as the steps above have left them down.
    for (const id of [1, 2]) finger('touchend', id, 600, 20)
    finger('touchstart', 1, 212, 557)
    finger('touchmove', 1, 300, 557)
    window.game.step(2)
    finger('touchstart', 2, 540, 40)
    window.game.step(4)
    finger('touchend', 2, 540, 40)
    window.game.step(4)
    return window.game.look('SceneManager.currentName()')
  })
  expect(opened, 'with a thumb on the stick').toBe('Scene_Menu')
  await page.close()
})

test('in the options buttons are moved, but never onto each other or off the screen, and sliders are set', async () => {
  const page = await openPage('?manual&touch', { files: smallWorld() })
  const [kept, moved] = await onStage(page, async ({ arrange }) => {
    await window.game.ready
    window.game.step(60)
    return [arrange('cancel'), arrange('apply')]
  })
  // Jump was dragged to 719 but stops at 680, and attack was dragged onto jump but stays where it
  // was. Two fingers that come 20 nearer, from 60 to 40 apart, take its radius from 80 to 60.
  expect(kept).toMatchObject({ zzz: [904, 292, 52], jump: [946, 624, 80], attack: [1110, 624, 80] })
  expect(moved).toMatchObject({ zzz: [700, 180, 52], jump: [946, 680, 80], attack: [1110, 624, 60] })

  const ways: [x: number, y: number][] = [
    [0, -25],
    [0, 0],
    [60, 20],
    [-20, 25],
  ]
  // Each way starts with the loudness the last one left. Going up leaves 10, a tap in the middle
  // gives 5, 60 to the side gives 6, and the last goes further down than aside and changes
  // nothing.
  const loudness = await onStage(page, ({ slide }, ways) => ways.map(slide), ways)
  expect(loudness, 'a slider follows a tap and the way to the side, not who scrolls the list').toEqual([
    10, 5, 6, 6,
  ])
  await page.close()
})
