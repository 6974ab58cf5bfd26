import { Container, Graphics as Shape, type Texture } from 'pixi.js'
import { updateChildren } from '../../engine/view/base/updateChildren.ts'
import { breakPoints, shatter } from './cracks.ts'
import type { Point } from './openings.ts'

const lifetime = 210
const borderPoints = 17
/** Where all cracks meet: nowhere near the border. */
const centreBand = { from: 0.35, to: 0.65 } as const

const fall = { faster: 0.2, most: 18 } as const
const drift = 1
const spin = 0.02

const between = (from: number, to: number) => from + Math.random() * (to - from)

/** The last place breaks into pieces that fall off the next one. */
export class Sprite_Shattered extends Container {
  private readonly picture: Texture
  private age = 0

  constructor(picture: Texture) {
    super()
    this.picture = picture
    const { width, height } = picture
    const centre = {
      x: Math.round(width * between(centreBand.from, centreBand.to)),
      y: Math.round(height * between(centreBand.from, centreBand.to)),
    }
    for (const corners of shatter(breakPoints(width, height, borderPoints), centre))
      this.addChild(new Sprite_ShatteredFragment(picture, corners))
  }

  /** One step. */
  update(): void {
    updateChildren(this)
    if (++this.age >= lifetime) this.destroy()
  }

  /** With the picture, which nobody else shows. */
  override destroy(): void {
    if (this.destroyed) return
    super.destroy({ children: true, context: true })
    this.picture.destroy()
  }
}

const middle = (numbers: number[]) => (Math.min(...numbers) + Math.max(...numbers)) / 2

/** Turns about its own middle as it falls. */
class Sprite_ShatteredFragment extends Shape {
  private readonly _rotationSpeed = between(-spin, spin)
  private readonly _xSpeed = between(-drift, drift)
  private _ySpeed = 0

  constructor(picture: Texture, corners: Point[]) {
    super()
    this.poly(corners).fill({ texture: picture, textureSpace: 'global' })
    this.pivot.set(middle(corners.map(({ x }) => x)), middle(corners.map(({ y }) => y)))
    this.position.copyFrom(this.pivot)
  }

  update(): void {
    this.rotation += this._rotationSpeed
    this._ySpeed = Math.min(this._ySpeed + fall.faster, fall.most)
    this.x += this._xSpeed
    this.y += this._ySpeed
  }
}
