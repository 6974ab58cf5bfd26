import { expect, test } from 'vitest'
import type * as Module from '../../src/engine/devices/input/Input.ts'
import type * as FullScreen from '../../src/engine/view/fullScreen.ts'
import { inModule, openPage } from '../../tools/lib/page.ts'

const inInput = inModule<typeof Module>('/src/engine/devices/input/Input.ts')
const inFullScreen = inModule<typeof FullScreen>('/src/engine/view/fullScreen.ts')

test('the page takes its keys and no others, and none stays down that nobody holds', async () => {
  const page = await openPage('tests/browser/empty.html')
  const seen = await inInput(page, ({ Input }) => {
    Input.initialize()
    /** Whether the page keeps the key from the browser. */
    const press = (keyCode: number, held: KeyboardEventInit = {}) =>
      !document.dispatchEvent(new KeyboardEvent('keydown', { keyCode, cancelable: true, ...held }))
    const [control, r, x, left] = [17, 82, 88, 37]
    const kept = {
      arrow: press(left),
      attack: press(x),
      unbound: press(r),
      copy: press(x, { ctrlKey: true }),
      copyOnMac: press(x, { metaKey: true }),
    }
    const held = () => {
      Input.update()
      return [Input.isPressed('attack'), Input.isPressed('left')]
    }
    const before = held()
    document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Meta', keyCode: 91 }))
    const afterCommand = held()
    press(x)
    press(left)
    held()
    window.dispatchEvent(new Event('blur'))
    const afterBlur = held()
    Input.keyMapper[control] = 'jump'
    return { kept, before, afterCommand, afterBlur, withControlToPlay: press(x, { ctrlKey: true }) }
  })
  expect(seen).toEqual({
    kept: { arrow: true, attack: true, unbound: false, copy: false, copyOnMac: false },
    before: [true, true],
    afterCommand: [false, false],
    afterBlur: [false, false],
    withControlToPlay: true,
  })
})

test('each step tells of a pad that holds something', async () => {
  const page = await openPage('tests/browser/empty.html')
  const told = await inInput(page, ({ Input }) => {
    const button = { pressed: false }
    const pad = { index: 0, connected: true, mapping: 'standard', buttons: [button], axes: [] }
    Object.defineProperty(navigator, 'getGamepads', { value: () => [pad] })
    let steps = 0
    Input.onPadHeld = () => steps++
    return [false, true, false].map(pressed => {
      button.pressed = pressed
      Input.update()
      return steps
    })
  })
  expect(told).toEqual([0, 1, 1])
})

test('a page fills the screen again with the first press, and Escape stays a key of the game', async () => {
  const page = await openPage('tests/browser/empty.html')
  const keptKeys = () => page.evaluate(() => window.name)
  const isFull = () => inFullScreen(page, ({ fullScreenElement }) => fullScreenElement() !== null)
  await inFullScreen(page, ({ enterFullScreen, nextPress }) => {
    const keyboard = { lock: async (codes: string[]) => void (window.name = codes.join()) }
    Object.defineProperty(navigator, 'keyboard', { value: keyboard })
    nextPress().then(enterFullScreen)
  })
  expect([await isFull(), await keptKeys()]).toEqual([false, ''])
  await page.keyboard.press('z')
  await page.waitForFunction(() => window.name)
  expect([await isFull(), await keptKeys()]).toEqual([true, 'Escape'])
})
