/** Runs in the page: everything that a player can hold, as the browser reports it. */
import { finger } from './fingers.ts'

const padButtons = 17

/**
 * The page is handed this very object, so a change to its buttons or axes is there at the next
 * poll without another event.
 */
const pad = {
  id: 'pad',
  index: 0,
  connected: true,
  mapping: 'standard',
  buttons: Array.from({ length: padButtons }, () => ({ pressed: false })),
  axes: [0, 0, 0, 0],
}

export function plugPadIn(): void {
  // Being configurable, the property can be defined again; plugging in a second time would
  // otherwise throw.
  Object.defineProperty(navigator, 'getGamepads', { value: () => [pad], configurable: true })
  // A real GamepadEvent accepts nothing but a browser's own Gamepad, so a plain event carries the
  // pad.
  window.dispatchEvent(Object.assign(new Event('gamepadconnected'), { gamepad: pad }))
}

export function unplugPad(): void {
  // Whatever was held is let go first, so that listeners find no button pressed.
  for (const button of pad.buttons) button.pressed = false
  window.dispatchEvent(Object.assign(new Event('gamepaddisconnected'), { gamepad: pad }))
}

export function padButton(index: number, pressed: boolean): void {
  pad.buttons[index]!.pressed = pressed
}

export function padStick(axis: number, lean: number): void {
  pad.axes[axis] = lean
}

export function key(keyCode: number, down: boolean): void {
  document.dispatchEvent(
    new KeyboardEvent(down ? 'keydown' : 'keyup', { keyCode, bubbles: true, cancelable: true }),
  )
}

export function mouse(type: 'mousedown' | 'mousemove' | 'mouseup', x: number, y: number, button = 0): void {
  document.dispatchEvent(new MouseEvent(type, { clientX: x, clientY: y, button }))
}

export { finger }
