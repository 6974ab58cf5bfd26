import { AlphaFilter } from 'pixi.js'
import { $gameSwitches } from '../../engine/model/game.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { layeredModels } from '../../engine/view/layered/LayeredModel.ts'
import { Sprite_Live2D } from '../../engine/view/layered/Sprite_Live2D.ts'

const heroine = 1
const wearsRabbit = 213
const rabbitHasEyes = 243

/** Figures that are drawn in another size than all others. */
const transformFixes: Record<string, { scale: number; rise: number } | undefined> = {
  Morvent: { scale: 0.225, rise: 160 },
}

/** One place for a portrait. It slides and fades as a whole; who stands there may change meanwhile. */
export class Sprite_ArtworkItem extends Sprite {
  /** 0 gone, 1 there. Not `alpha`, which would show the layers of a figure through each other. */
  presence = 0
  /** Sent away: whoever comes next has to walk in. */
  isAway = false
  private portrait: Sprite | null = null
  /** Folder of whoever stands here. */
  alias = ''
  private _rabbitSprite: Sprite | null = null
  private readonly fade = new AlphaFilter({ alpha: 0 })

  /** The figure of that folder with this look, or else a picture. A figure that is there already only changes its look. */
  show(speakerId: number, alias: string, look: string, isFigure: boolean): void {
    if (isFigure && Sprite_Live2D.exists(alias)) this.showFigure(alias, look)
    else this.showPicture(speakerId, alias, look)
  }

  private showFigure(alias: string, motion: string): void {
    if (!(this.portrait instanceof Sprite_Live2D) || this.alias !== alias) {
      this.clear()
      const figure = new Sprite_Live2D(alias)
      const { width, height } = layeredModels.get(alias)!
      const { scale, rise } = transformFixes[alias] ?? { scale: 1, rise: 0 }
      figure.pivot.set(width / 2, height)
      figure.scale.set(scale)
      figure.y = -rise
      this.portrait = this.addChild(figure)
      this.alias = alias
    }
    ;(this.portrait as Sprite_Live2D).playMotion(motion)
  }

  private showPicture(speakerId: number, alias: string, name: string): void {
    this.clear()
    const picture = new Sprite(ImageManager.loadArtwork(`${alias}/${name}`))
    picture.anchor.set(0.5, 1)
    this.portrait = this.addChild(picture)
    this.checkRabbit(speakerId, name)
  }

  /** The knitted rabbit that the heroine wears from the refuge on. */
  checkRabbit(speakerId: number, artwork: string): void {
    if (speakerId !== heroine || !$gameSwitches.value(wearsRabbit)) return
    this._rabbitSprite = this.addChild(new Sprite())
    this._rabbitSprite.position.set(6, -380)
    const look = $gameSwitches.value(rabbitHasEyes) ? 'extra' : artwork
    this._rabbitSprite.bitmap = ImageManager.loadArtwork(`rabbit/${look}`)
  }

  /** Nobody stands here any more. */
  clear(): void {
    this.portrait?.destroy()
    this._rabbitSprite?.destroy()
    this.portrait = this._rabbitSprite = null
    this.alias = ''
  }

  override update(): void {
    super.update()
    this.updatePresence()
  }

  /** Lips move with the letters. */
  set talks(talks: boolean) {
    if (this.portrait instanceof Sprite_Live2D) this.portrait.talks = talks
  }

  private updatePresence(): void {
    this.visible = this.presence > 0
    if (this.presence === this.fade.alpha) return
    this.fade.alpha = this.presence
    this.filters = this.presence < 1 ? [this.fade] : []
  }

  override destroy(): void {
    super.destroy()
    this.fade.destroy()
  }
}
