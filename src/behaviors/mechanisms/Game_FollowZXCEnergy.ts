import { round } from '../../core/UtilsNumbers.ts'
import { randomInt } from '../../core/UtilsRandom.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { easings } from '../../engine/model/tween/easing.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'

const spark: MissilePlan = { template: 330, isUntouchable: true }
const scatters = { steps: 75, reach: 332 }
const zp = 10

/** Scatters, then flies to the heroine and gives her strength for her specials. */
export class Game_FollowZXCEnergy extends Missile {
  declare _startX: number
  declare _startY: number
  declare _endX: number
  declare _endY: number

  override get plan(): MissilePlan {
    return spark
  }

  override initMembers(): void {
    super.initMembers()
    this._startX = 0
    this._startY = 0
    this._endX = 0
    this._endY = 0
  }

  setupPos(x: number, y: number): void {
    const anywhere = () => randomInt(-scatters.reach, scatters.reach)
    this.placeAt(x, y)
    this._startX = x
    this._startY = y
    this._endX = x + anywhere()
    this._endY = y + anywhere()
  }

  override live(): void {
    this.hold()
    if (this._age < scatters.steps) {
      const way = easings.easeOutQuad(this._age / scatters.steps)
      const { _startX: x, _startY: y } = this
      this.placeAt(round(x + (this._endX - x) * way), round(y + (this._endY - y) * way))
      return
    }
    // there it hangs for one step
    if (this._age < scatters.steps + this.deltaTime()) return
    if (!this.isDeath() && this.baseHitTest($gamePlayer)) {
      this.battleObject().hp = 0
      $gamePlayer.battleObject().addZp(zp)
      this.playPlayerRoundSe('Heal6')
    }
    const dx = $gamePlayer.physicsCenterX() - this.physicsCenterX()
    const dy = $gamePlayer.physicsCenterY() - this.physicsCenterY()
    const speed = this.battleObject().maxMoveSpeed / (Math.hypot(dx, dy) || 1)
    this.flyStraight(dx * speed, dy * speed)
  }
}
