import { $gameMap } from '../../../engine/model/game.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { Sprite_BossScoreStar } from './Sprite_BossScoreStar.ts'

const starBottomPadding = 10
const slideDuration = 25
const showDuration = 140

/** Comes in from the left when a boss is beaten, with the stars that the fight has earned. */
export class Sprite_BossScore extends Sprite {
  private readonly _animation = new AnimationController()
  private readonly _stars = this.addChild(new Sprite_BossScoreStar())

  constructor() {
    super(ImageManager.loadUI('boss_score_back'))
    this._stars.position.set(Math.trunc(this.width / 2), this.height - starBottomPadding)
    this.x = -this.width
    this.visible = false
  }

  override update(): void {
    super.update()
    this._animation.update()
    if ($gameMap.pollBossScorePopUp()) this.requestPopUp()
  }

  requestPopUp(): void {
    const slide = { property: 'x', duration: slideDuration, easingType: 'easeOutQuart' } as const
    this._stars.refreshStar()
    this.visible = true
    this._animation.clear(this)
    this._animation.add(this, {
      data: [
        { ...slide, to: 0 },
        { ...slide, to: -this.width, delay: showDuration },
      ],
      complete: () => this.onPopUpComplete(),
    })
  }

  onPopUpComplete(): void {
    this.visible = false
  }
}
