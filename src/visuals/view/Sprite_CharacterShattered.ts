import { Rectangle } from 'pixi.js'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import type { Dissolve } from '../MapFilters.ts'

const behindEverybody = 1
const afterImages = 1

/** Of opacity, in a step. */
const fading = { dust: 0.02, image: 0.04 } as const
const images = { number: 40, speed: 8, firstAt: 60, each: 4 } as const
const rows = { firstAt: 30, each: 4 } as const
const halfWhite = [255, 255, 255, 128] as const

const between = (from: number, to: number) => from + Math.random() * (to - from)

interface Speed {
  x: number
  y: number
}

/** Part of the picture: it waits for its time, then rises and fades. */
class Piece extends Sprite {
  private readonly speed: Speed
  private readonly fading: number
  private wait: number

  constructor(bitmap: Bitmap, part: Rectangle, speed: Speed, fading: number, wait: number) {
    super(bitmap)
    this.showPart(part.x, part.y, part.width, part.height)
    this.speed = speed
    this.fading = fading
    this.wait = wait
  }

  override update(): void {
    if (this.wait-- > 0) return
    if (this.wait === -1) this.begin()
    this.x += this.speed.x
    this.y += this.speed.y
    this.alpha = Math.max(this.alpha - this.fading, 0)
    this.visible = this.alpha > 0
  }

  begin(): void {
    this.blendColor = halfWhite
  }
}

/** Turns to dust as it goes. */
class Square extends Piece {
  override begin(): void {
    this.bitmap = ImageManager.screenPicture('shattered_partical')
  }
}

/** A character comes apart and is gone. */
export class Sprite_CharacterShattered extends Sprite {
  private readonly px: number
  private readonly py: number

  constructor({ characterName, x, y, type, cellWidth }: Dissolve) {
    super()
    const info = ImageFrame.info(characterName)
    const bitmap = ImageManager.characterPicture(info.res || characterName)
    const [width, height] = [bitmap.width / info.width, bitmap.height / info.height]
    const left = (info.startOffset % info.width) * width
    const top = Math.trunc(info.startOffset / info.width) * height
    const frame = new Rectangle(left, top, width, height)
    if (type === afterImages) this.createImages(bitmap, frame)
    else this.createSquares(Math.max(Math.trunc(cellWidth), 1), bitmap, frame)
    this.scale.set(Graphics.scaleX, Graphics.scaleY)
    this.px = x - Math.round(info.anchorX * width * this.scale.x)
    this.py = y - Math.round(info.anchorY * height * this.scale.y)
    this.z = behindEverybody
    this.updatePosition()
  }

  private createImages(bitmap: Bitmap, frame: Rectangle): void {
    for (let i = 0; i < images.number; i++) {
      const speed = { x: between(-4, 4), y: -images.speed }
      this.addChild(new Piece(bitmap, frame, speed, fading.image, images.firstAt + i * images.each))
    }
  }

  /** Whole ones, also where the figure ends. The first pixel of each tells whether there is anything. */
  private createSquares(side: number, bitmap: Bitmap, { x: left, y: top, width, height }: Rectangle): void {
    for (let y = 0; y < height; y += side)
      for (let x = 0; x < width; x += side) {
        if (bitmap.alphaAt(left + x, top + y) === 0) continue
        const cell = new Rectangle(left + x, top + y, side, side)
        const speed = { x: between(-2, 2), y: -between(0.5, 1) }
        const wait = rows.firstAt + (y / side) * rows.each
        const square = this.addChild(new Square(bitmap, cell, speed, fading.dust, wait))
        square.position.set(x, y)
      }
  }

  override update(): void {
    super.update()
    this.updatePosition()
  }

  updatePosition(): void {
    this.position.set(this.px - $gameMap.displayLeft(), this.py - $gameMap.displayTop())
  }

  shouldRemove(): boolean {
    return this.children.every(piece => !piece.visible)
  }
}
