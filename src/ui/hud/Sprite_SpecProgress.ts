/*
 * Shows a value of the map in a bar near the lower edge, and fades the bar in and out as it is
 * wanted or not. The base class's update moves the filling and steps the tweens, among them the
 * fades; only then does `updateVisible` look for a change, so a new fade takes its first step in
 * the next update.
 */
import { $gameMap } from '../../engine/model/game.ts'
import type { Colour } from '../../engine/view/base/Sprite.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import type { Area } from './areas.ts'
import type { BarOptions } from './bars/Sprite_Bar.ts'
import { Sprite_SPBar } from './bars/Sprite_SPBar.ts'

const mapProgress: BarOptions = {
  backName: 'spec_progress_back',
  progressName: 'spec_progress',
  progressOffset: { x: 9, y: 8 },
}
const fromLowerEdge = 70
const fadeDuration = 20
const plain: Colour = [0, 0, 0, 0]
const purple: Colour = [128, 0, 128, 255]
const tinted = 1

/** How far a mechanism of the map has come. */
export class Sprite_SpecProgress extends Sprite_SPBar {
  private _isFadeOutAnimating = false
  private _isWanted: boolean
  readonly visibleData: () => boolean

  constructor(
    options = mapProgress,
    live = () => $gameMap.specProgress(),
    visibleData = () => $gameMap.specProgressVisible(),
  ) {
    super(options, live)
    this.visibleData = visibleData
    // The filling was added after the frame and would cover it; now the frame lies in front.
    this.swapChildren(this._back, this._fill)
    // The first state is taken over as it is, without a fade.
    this._isWanted = this.visibleData()
    this.visible = this._isWanted
    this.position.set((Graphics.width - this.allWidth()) / 2, Graphics.height - fromLowerEdge)
  }

  override rollDuration(): number {
    return 10
  }

  override update(): void {
    super.update()
    this.updateVisible()
    this.updateProgressType()
  }

  override updateProgress(): void {
    // Once the bar isn't wanted, the filling gets no new target while it fades out.
    if (this.visibleData()) super.updateProgress()
  }

  updateVisible(): void {
    const isWanted = this.visibleData()
    // A fade out runs to its end even if the bar is wanted again meanwhile. `_isWanted` stays
    // false until then, so the next update sees the difference and fades it in.
    if (isWanted === this._isWanted || this._isFadeOutAnimating) return
    this._isWanted = isWanted
    if (isWanted) this.requestFadeIn()
    else this.requestFadeOut()
  }

  requestFadeIn(): void {
    this.visible = true
    this.alpha = 0
    this._animation.run(this, 'alpha', 1, fadeDuration)
  }

  requestFadeOut(): void {
    this._isFadeOutAnimating = true
    this._animation.run(this, 'alpha', 0, fadeDuration, 'linear', () => this.onFadeOutComplete())
  }

  onFadeOutComplete(): void {
    this._isFadeOutAnimating = false
    this.visible = false
  }

  isShown(): boolean {
    // Still true during a fade out, up to its last step.
    return this.visible
  }

  area(): Area {
    return { left: this.x, top: this.y, right: this.x + this.allWidth(), bottom: this.y + this.allHeight() }
  }

  updateProgressType(): void {
    this._fill.blendColor = $gameMap.specProgressType() === tinted ? purple : plain
  }
}
