import type { Game_Picture } from '../../../model/Game_Picture.ts'
import { $gameScreen } from '../../model/game.ts'
import { blendModes } from '../base/blendModes.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { type Colour, Sprite } from '../base/Sprite.ts'

/** One of the screen's numbered pictures. */
export class Sprite_Picture extends Sprite {
  protected readonly number: number
  protected pictureName = ''

  constructor(number: number) {
    super()
    this.number = number
    this.visible = false
  }

  picture(): Game_Picture | undefined {
    return $gameScreen.picture(this.number)
  }

  override update(): void {
    super.update()
    const picture = this.picture()
    this.updateBitmap(picture?.name() ?? '')
    this.visible = this.pictureName !== ''
    if (!picture || !this.visible) return
    this.updateLook(picture)
    this.updateFadeEffect(picture)
  }

  private updateBitmap(name: string): void {
    if (name === this.pictureName) return
    this.pictureName = name
    this.loadBitmap()
  }

  loadBitmap(): void {
    this.bitmap = ImageManager.screenPicture(this.pictureName)
  }

  private updateLook(picture: Game_Picture): void {
    const look = picture.look()
    this.anchor.set(picture.origin() === 1 ? 0.5 : 0)
    this.position.set(Math.round(look.x), Math.round(look.y))
    this.scale.set(look.scale / 100)
    this.opacity = look.opacity
    this.angle = look.angle
    this.blendMode = blendModes[picture.blendMode()] ?? 'normal'
    this.colorTone = look.tone as unknown as Colour
  }

  /** Wipes that uncover the picture. */
  updateFadeEffect(_picture: Game_Picture): void {}
}
