import { Sprite_KeyFrameAnimation } from '../../../core/view/Sprite_KeyFrameAnimation.ts'
import { $gamePlayer } from '../../../engine/model/game.ts'
import { view } from '../../../engine/model/ports.ts'
import { Squash } from '../../../physics/body/ShapedBody.ts'

const frameSpeed = 12
const ground = [410, 540] as const
const speed = [12, 18] as const
const hopEvery = [10, 20] as const
const hopStrength = [6, 8] as const
const gravity = 0.4
/** Steps that the heroine stays out of the picture. */
const rest = 50
const halfWidth = 104

const between = ([from, to]: readonly [number, number]) => from + Math.random() * (to - from)

/** The heroine runs for joy: from one side of the screen to the other and back, with a hop now and then. */
export class RunningArtwork extends Sprite_KeyFrameAnimation {
  private readonly size = {
    x: $gamePlayer.isSquashedTo(Squash.narrow) ? 0.5 : 1,
    y: $gamePlayer.isSquashedTo(Squash.flat) ? 0.5 : 1,
  }
  private direction = -1
  private groundY = 0
  private speedX = 0
  private speedY = 0
  private untilHop = 0
  private away = 0

  constructor() {
    super('obtain_item_artwork', 2, 'img/ui/', frameSpeed)
    this.anchor.set(0.5, 1)
    this.adjustAnchor()
    this.begin()
  }

  /** From the side where she was last seen. */
  private begin(): void {
    this.direction = -this.direction
    this.scale.set(-this.direction * this.size.x, this.size.y)
    this.x = this.direction > 0 ? -halfWidth : view.width + halfWidth
    this.y = this.groundY = between(ground)
    this.speedX = between(speed) * this.size.x
    this.speedY = 0
    this.untilHop = between(hopEvery)
    this.away = 0
  }

  override update(): void {
    super.update()
    if (this.y < this.groundY) this.speedY += gravity
    else {
      this.y = this.groundY
      this.speedY = 0
      if (--this.untilHop <= 0) {
        this.speedY = -between(hopStrength)
        this.untilHop = between(hopEvery)
      }
    }
    this.x += this.speedX * this.direction
    this.y += this.speedY
    const hasLeft = this.direction > 0 ? this.x > view.width + halfWidth : this.x < -halfWidth
    if (hasLeft && ++this.away > rest) this.begin()
  }
}
