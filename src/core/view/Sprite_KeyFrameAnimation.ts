import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

/** Plays numbered pictures again and again: "cat1", "cat2" ... of one folder. */
export class Sprite_KeyFrameAnimation extends Sprite {
  _frameIdx = 0
  /** Each picture stays for one step more. */
  private readonly _frameSpeed: number
  private readonly frames: Sprite[]
  private _frameCounter = 0
  private _started = true
  private _reverseAfterCycle = false

  constructor(prefix: string, frameCount: number, folder = 'img/keyframe_animation/', frameSpeed = 8) {
    super()
    this._frameSpeed = frameSpeed
    this.frames = Array.from({ length: frameCount }, (_, i) =>
      this.addChild(new Sprite(ImageManager.loadBitmap(folder, `${prefix}${i + 1}`))),
    )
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
    for (const frame of this.frames) frame.anchor.copyFrom(this.anchor)
  }

  override update(): void {
    super.update()
    if (!this._started || ++this._frameCounter <= this._frameSpeed) return
    this._frameCounter = 0
    this._frameIdx++
    this.onFrameIdxChange()
    if (this._frameIdx >= this.frames.length) this.beginCycle()
    this.showPicture()
  }

  /** The picture has changed; past the last one, the index has not turned back yet. */
  protected onFrameIdxChange(): void {}

  private beginCycle(): void {
    this._frameIdx = 0
    if (!this._reverseAfterCycle) return
    this.frames.reverse()
    // the picture at the turn has just been shown
    if (this.frames.length > 1) this._frameIdx = 1
  }

  private showPicture(): void {
    for (const [i, frame] of this.frames.entries()) frame.visible = i === this._frameIdx
  }
}
