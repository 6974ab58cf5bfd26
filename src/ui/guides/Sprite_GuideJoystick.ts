import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Sprite_GuideButtonBase } from './Sprite_GuideButtonBase.ts'

const size = 0.3
/** How far the knob leans out, in pixels of the stick on the screen. */
const lean = 103

const directions = { up: [0, -1], down: [0, 1], left: [-1, 0], right: [1, 0] } as const
export type Direction = keyof typeof directions

export const isDirection = (name: string): name is Direction => Object.hasOwn(directions, name)

/** The stick on the touch screen, leaning where the finger has to push it. */
export class Sprite_GuideJoystick extends Sprite_GuideButtonBase {
  private readonly direction: Direction
  private readonly stick = this.addChild(new Sprite(ImageManager.loadUI('joystick_pressed')))
  private readonly knob = this.stick.addChild(new Sprite(ImageManager.loadUI('joystick')))

  constructor(direction: Direction) {
    super()
    this.direction = direction
    this.stick.anchor.y = 0.5
    this.stick.scale.set(size)
    this.knob.anchor.set(0.5)
    const [x, y] = directions[direction]
    this.leanTo(x, y)
  }

  private leanTo(x: number, y: number): void {
    const length = lean / Math.hypot(x, y)
    this.knob.position.set(this.stick.width / 2 + Math.round(x * length), Math.round(y * length))
  }

  /** Up after right is one stick that leans between them. Answers whether it now shows both. */
  setupSecondDirection(last: Sprite_GuideButtonBase): boolean {
    if (!(last instanceof Sprite_GuideJoystick)) return false
    const [x, y] = directions[this.direction]
    const [lastX, lastY] = directions[last.direction]
    if ((x === 0) === (lastX === 0)) return false
    this.leanTo(x + lastX, y + lastY)
    return true
  }

  override allWidth(): number {
    return this.stick.width * size
  }

  override allHeight(): number {
    return this.stick.height * size
  }

  override checkButtonPressed(): boolean {
    return TouchInput.isScreenButtonPressed(this.direction)
  }
}
