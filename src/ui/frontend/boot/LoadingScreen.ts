import { Sprite_KeyFrameAnimation } from '../../../core/view/Sprite_KeyFrameAnimation.ts'
import { Sprite_Progress } from '../../../core/view/Sprite_Progress.ts'
import { textPicture } from '../../../core/view/textPicture.ts'
import { isVantorRelease } from '../../../engine/model/platform.ts'
import { view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { baseHalfWidth } from '../../../engine/view/screenSize.ts'

const pictures = 4
const barY = 524
const runner = { x: 440, y: 314, gain: 0.5, fastest: 15 }
const sleeper = { fromRight: 166, y: 610, first: 2 }
const mark = { fromRight: 560, y: 614 }
const distributor = { y: 644, width: 400, height: 36 }
/** Neither texts nor fonts are there yet, so it has letters that every device can write. */
const distributedBy = 'Exclusively from Vantor'

/** What there is to see while the game comes into memory. Its pictures arrive before all others. */
export class LoadingScreen extends Sprite {
  private readonly _brel = new Sprite_KeyFrameAnimation('preload_brel', pictures, 'img/ui/')
  private readonly _cat = new Sprite_KeyFrameAnimation('preload_cat', pictures, 'img/ui/')
  private readonly _progressSprite = new Sprite_Progress({
    lowerNames: ['preload_bar_lower'],
    upperNames: [],
    progressName: 'preload_bar_content',
    tilingName: 'preload_bar_tiling',
    tilingSpeed: -1,
  })
  private _brelSpeed = 0

  constructor() {
    super()
    const back = this.addChild(new Sprite(ImageManager.loadUI('preload')))
    back.anchor.set(0.5)
    back.position.set(view.width / 2, view.height / 2)
    this.addChild(this._brel, this._cat, this._progressSprite)
    this._brel.position.set(runner.x + baseHalfWidth(), runner.y)
    this._cat.position.set(view.width - sleeper.fromRight, sleeper.y)
    this._cat.start(sleeper.first)
    this._progressSprite.position.set((view.width - this._progressSprite.progressWidth()) / 2, barY)
    this.createEngineIcon()
  }

  /** What the game is made with; the publisher's release tells who brings it instead. */
  private createEngineIcon(): void {
    if (isVantorRelease()) {
      const { width, height, y } = distributor
      const notice = textPicture(distributedBy, width, height, { fontSize: 24, textColor: '#551717' })
      this.addChild(new DrawnSprite(notice)).position.set(view.width - mark.fromRight, y)
    } else {
      const icon = new Sprite(ImageManager.loadUI('kov_engine_icon'))
      this.addChild(icon).position.set(view.width - mark.fromRight, mark.y)
    }
  }

  /** 0 to 1. It never goes back. */
  showProgress(progress: number): void {
    this._progressSprite.progress = Math.max(this._progressSprite.progress, progress)
  }

  /** Everything is loaded: the runner dashes off the screen, one step with each call. */
  dash(): void {
    this._brelSpeed = Math.min(this._brelSpeed + runner.gain, runner.fastest)
    this._brel.x += Math.ceil(this._brelSpeed)
  }
}
