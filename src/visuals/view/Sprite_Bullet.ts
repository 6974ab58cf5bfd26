import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { blendModes } from '../../engine/view/base/blendModes.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import type { Game_Bullet } from '../../statem/bullets/Game_Bullet.ts'

/** Follows one bullet and plays its pictures. */
export class Sprite_Bullet extends Sprite {
  readonly bullet: Game_Bullet
  private imageName = ''
  private cell = 0
  private cellSteps = 0

  constructor(bullet: Game_Bullet) {
    super()
    this.bullet = bullet
    this.anchor.set(0.5)
  }

  override update(): void {
    super.update()
    this.updateImage()
    const { bullet } = this
    this.position.set(bullet.screenX(), bullet.screenY())
    this.rotation = bullet.rotation()
    this.alpha = bullet.fadeAlpha()
    this.scale.set(bullet.direction() * Graphics.scaleX, Graphics.scaleY)
    if (this.imageName) this.updateKeyFrame()
  }

  private updateImage(): void {
    const name = this.bullet.image()
    if (name === this.imageName) return
    this.imageName = name
    const { res, blendMode, anchorX, anchorY } = ImageFrame.info(name)
    this.bitmap = name ? ImageManager.characterPicture(res || name) : null
    this.blendMode = blendModes[blendMode] ?? 'normal'
    this.anchor.set(anchorX, anchorY)
    this.cell = 0
    this.cellSteps = 0
  }

  private updateKeyFrame(): void {
    const { bitmap } = this
    if (!bitmap) return
    const { width: columns, height: rows, endOffset, frameSpeed } = ImageFrame.info(this.imageName)
    const [width, height] = [bitmap.width / columns, bitmap.height / rows]
    this.showPart((this.cell % columns) * width, Math.trunc(this.cell / columns) * height, width, height)
    if (++this.cellSteps < frameSpeed) return
    this.cellSteps = 0
    this.cell = (this.cell + 1) % Math.max(1, columns * rows - endOffset)
  }
}
