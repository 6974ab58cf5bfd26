/** Runs in the page: the devices of a player, and a scene that notes what each step hears of them. */
import { Input } from '../../src/engine/devices/input/Input.ts'
import { TouchInput } from '../../src/engine/devices/input/TouchInput.ts'
import { installPorts } from '../../src/engine/model/ports.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { SceneManager } from '../../src/engine/view/SceneManager.ts'
import { makeHeadlessPorts } from '../../src/model/headlessPorts.ts'
import { Scene_Base } from '../../src/view/Scene_Base.ts'
import { finger } from './fingers.ts'

const questions: Record<string, () => boolean> = {
  'left held': () => Input.isPressed('left'),
  'left in a menu': () => Input.isUITriggered('left'),
  'jump by key': () => Input.isStrictTriggered('jump'),
  'bullet by pad': () => Input.isStrictTriggered('bullet'),
  'stick to the right': () => TouchInput.isScreenButtonTriggered('right'),
  'stick upwards': () => TouchInput.isScreenButtonTriggered('up'),
  'finger on attack': () => TouchInput.isScreenButtonTriggered('attack'),
  'attack held': () => TouchInput.isScreenButtonPressed('attack'),
}

class Listener extends Scene_Base {
  static rows: Record<string, string> = {}

  override update(): void {
    super.update()
    for (const [question, ask] of Object.entries(questions))
      Listener.rows[question] = (Listener.rows[question] ?? '') + (ask() ? 'x' : '.')
  }
}

const padButtons = Array.from({ length: 17 }, () => ({ pressed: false }))

const key = (type: string, keyCode: number) => document.dispatchEvent(new KeyboardEvent(type, { keyCode }))

const [stickX, stickY] = [212, 557]
const [attackX, attackY] = [1110, 624]

/** What the player does, a thirtieth of a second after another. */
const course: (() => void)[] = [
  () => key('keydown', 37),
  () => key('keydown', 90),
  () => key('keyup', 90),
  () => finger('touchstart', 1, stickX + 60, stickY),
  () => finger('touchstart', 2, attackX, attackY),
  () => finger('touchmove', 1, stickX + 60, stickY - 60),
  () => {
    padButtons[2]!.pressed = true
  },
  () => finger('touchend', 2, attackX, attackY),
  () => {
    // over before any step has seen it
    finger('touchstart', 3, attackX, attackY)
    finger('touchend', 3, attackX, attackY)
  },
  () => finger('touchend', 1, stickX, stickY),
  () => key('keyup', 37),
]

export async function begin(): Promise<void> {
  installPorts(makeHeadlessPorts())
  navigator.getGamepads = () => [
    { index: 0, connected: true, buttons: padButtons, axes: [0, 0, 0, 0] } as unknown as Gamepad,
  ]
  // frames come from the test alone
  window.requestAnimationFrame = () => 0
  await Graphics.initialize(1280)
  Input.initialize()
  TouchInput.initialize(Graphics.canvas)
  SceneManager.devices = [Input, TouchInput]
  // a pad that is new lets go of every action
  Input.update()
}

/** Half a second at this frame rate. Answers a row for each question with a character for each step. */
export function play(framesInSecond: number): Record<string, string> {
  Listener.rows = {}
  SceneManager.run(Listener)
  const waiting = [...course]
  for (let frame = 1; frame <= framesInSecond / 2; frame++) {
    while (waiting.length > 0 && (course.length - waiting.length + 0.3) / 30 <= frame / framesInSecond)
      waiting.shift()!()
    SceneManager.tick(1000 / framesInSecond)
  }
  padButtons[2]!.pressed = false
  return Listener.rows
}
