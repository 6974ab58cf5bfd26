/*
 * Keeps one sprite for each picture number and looks the picture up again at every update, so the
 * model may replace or drop it at will. A changed name loads a new bitmap, an empty one hides the
 * sprite; look and wipes follow only while it is shown.
 */
import type { Filter } from 'pixi.js'
import type { Game_Picture } from '../../../model/Game_Picture.ts'
import { $gameScreen } from '../../model/game.ts'
import { blendModes } from '../base/blendModes.ts'
import { createCircleMaskFilter, createCurtainFilter } from '../base/filters/maskFilters.ts'
import { ImageManager } from '../base/ImageManager.ts'
import { type Colour, Sprite } from '../base/Sprite.ts'

/** One of the screen's numbered pictures. */
export class Sprite_Picture extends Sprite {
  protected readonly number: number
  protected pictureName = ''
  private curtain: ReturnType<typeof createCurtainFilter> | null = null
  private circle: ReturnType<typeof createCircleMaskFilter> | null = null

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
    // Set before loading, because loadBitmap takes the name from this field.
    this.pictureName = name
    this.loadBitmap()
  }

  loadBitmap(): void {
    this.bitmap = ImageManager.screenPicture(this.pictureName)
  }

  private updateLook(picture: Game_Picture): void {
    const look = picture.look()
    // Origin 1 places the picture by its middle, all others by the left top corner.
    this.anchor.set(picture.origin() === 1 ? 0.5 : 0)
    this.position.set(Math.round(look.x), Math.round(look.y))
    // The model counts in percent: 100 is natural size.
    this.scale.set(look.scale / 100)
    this.opacity = look.opacity
    this.angle = look.angle
    this.blendMode = blendModes[picture.blendMode()] ?? 'normal'
    this.colorTone = look.tone as unknown as Colour
  }

  /** Wipes that uncover the picture. */
  updateFadeEffect(picture: Game_Picture): void {
    const curtain = picture.curtainEffect()
    // The same filter is kept from step to step and only gets new values, so a wipe doesn't build
    // one each frame.
    this.curtain = this.keepFilter(this.curtain, curtain.width > 0, createCurtainFilter)
    if (this.curtain) Object.assign(this.curtain, { progress: curtain.progress, width: curtain.width / 2 })
    const circle = picture.circleEffect()
    this.circle = this.keepFilter(this.circle, circle.width > 0, createCircleMaskFilter)
    // The radius shrinks as the effect proceeds: progress 0.25 gives 0.75.
    if (this.circle) Object.assign(this.circle, { radius: 1 - circle.progress, width: circle.width / 2 })
  }

  /** Makes the filter when it is first wanted, and takes it off when it no longer is. */
  private keepFilter<T extends Filter>(filter: T | null, isWanted: boolean, make: () => T): T | null {
    // Nothing to do if it is wanted and there, or neither.
    if (isWanted === (filter !== null)) return filter
    // Curtain and circle may run together, so the other filter has to survive the change.
    const others = (this.filters ?? []).filter(other => other !== filter)
    const next = isWanted ? make() : null
    this.filters = next ? [...others, next] : others
    // Only after it has left the list, or the sprite would still draw with a destroyed filter.
    filter?.destroy()
    return next
  }
}
