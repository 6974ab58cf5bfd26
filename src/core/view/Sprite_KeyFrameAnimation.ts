import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

/** Plays numbered pictures again and again: "cat1", "cat2" ... of one folder. */
export class Sprite_KeyFrameAnimation extends Sprite {
  /** Holds the pictures in the order in which they play. */
  readonly _baseSprite = this.addChild(new Sprite())
  _frameIdx = 0
  private readonly _prefix: string
  private readonly _frameCount: number
  private readonly _folder: string
  /** Each picture stays for one step more. */
  private readonly _frameSpeed: number
  private _frameCounter = 0
  private _started = true
  private _reverseAfterCycle = false

  constructor(prefix: string, frameCount: number, folder = 'img/keyframe_animation/', frameSpeed = 8) {
    super()
    this._prefix = prefix
    this._frameCount = frameCount
    this._folder = folder
    this._frameSpeed = frameSpeed
    this.build()
  }

  build(): void {
    for (const old of [...this._baseSprite.children]) old.destroy()
    for (let number = 1; number <= this._frameCount; number++)
      this._baseSprite.addChild(new Sprite(ImageManager.loadBitmap(this._folder, `${this._prefix}${number}`)))
    this.showPicture()
  }

  start(frameIdx = this._frameIdx): void {
    this._started = true
    this._frameIdx = frameIdx
    this.showPicture()
  }

  /** The picture stays. */
  stop(frameIdx = this._frameIdx): void {
    this._started = false
    this._frameIdx = frameIdx
    this.showPicture()
  }

  /** To and fro instead of round and round. */
  setReverseAfterCycle(on: boolean): void {
    this._reverseAfterCycle = on
  }

  /** Gives all pictures the anchor of the whole. */
  adjustAnchor(): void {
    for (const frame of this._baseSprite.children as Sprite[]) frame.anchor.copyFrom(this.anchor)
  }

  override update(): void {
    super.update()
    if (!this._started || ++this._frameCounter <= this._frameSpeed) return
    this._frameCounter = 0
    this._frameIdx++
    this.onFrameIdxChange()
    if (this._frameIdx >= this._baseSprite.children.length) this.beginCycle()
    this.showPicture()
  }

  /** The picture has changed; past the last one, the index has not turned back yet. */
  protected onFrameIdxChange(): void {}

  private beginCycle(): void {
    this._frameIdx = 0
    const frames = this._baseSprite.children
    if (!this._reverseAfterCycle || frames.length < 2) return
    this._baseSprite.addChild(...frames.toReversed())
    // the picture at the turn has just been shown
    this._frameIdx = 1
  }

  private showPicture(): void {
    for (const [i, frame] of this._baseSprite.children.entries()) frame.visible = i === this._frameIdx
  }
}
