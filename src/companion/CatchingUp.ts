import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { view } from '../engine/model/ports.ts'
import { AiState } from './aiStates.ts'
import type { Game_Vozi } from './Game_Vozi.ts'
import { LifeMode } from './Posing.ts'

/** Who has come no nearer to the heroine for so many steps won't come by herself. */
const patience = 300
/** Pixels. Nearer than `together` she is with the heroine; less than `gain` is no progress. */
const lagging = { together: 160, gain: 24 } as const
/** Pixels from the edge of the picture to her middle, and from one try of a way into it to the next. */
const outside = 120
const stride = 48
/** Pixels from one stride up to the next; as far down she goes, too. */
const highestLeap = 144
const leaps = [0, 48, 96, highestLeap]
const hop = 6
const cloud = 401

/** Since when she has come no nearer, and how near she was then; and where the heroine stood. */
interface Lag {
  steps: number
  nearest: number
  x: number
  y: number
}

/** Not saved: she gets another chance. */
const lags = new WeakMap<object, Lag>()

/** Where she was when she last had to be fetched, until she is with the heroine. Not saved either. */
const strandings = new WeakMap<object, { x: number; y: number }>()

/** Comes along after all where there is no way, or where she doesn't find it. Whoever sees her go sees a little cloud. */
export class CatchingUp {
  /** One step in which she may go where she wants to. */
  catchUp(this: Game_Vozi): void {
    if (!this.isLeftBehind() || !($gamePlayer.isGrounding() || this.floats())) return
    lags.delete(this)
    const isBack = this.isStrandedAgain()
    if (this.isInPicture()) {
      const [x, y] = [this.physicsCenterX(), this.physicsCenterY()]
      this.requestAnimation(cloud, { staticPosition: true, x, y })
    }
    this.adjustPlayerTransfer(0)
    if (!isBack && this.comeFromOutside()) return
    // in plain sight: with a hop, out of a little cloud
    this._vy = this.up * hop
    this.requestAnimation(cloud, { physicsPosition: true })
  }

  /** Whether the way from outside has only led her back to where she was. */
  isStrandedAgain(this: Game_Vozi): boolean {
    const { px: x, py: y } = this
    const last = strandings.get(this)
    strandings.set(this, { x, y })
    return last !== undefined && Math.hypot(x - last.x, y - last.y) < lagging.together
  }

  /** Who waits, plays or is led isn't left behind: how far away she is counts from when she follows again. */
  forgetLagUnlessFollowing(this: Game_Vozi): void {
    const isFree = this._aiState === AiState.usual && this._lifeMode === LifeMode.usual
    if (!isFree || this._isStopAI || this._specMoveCommand) lags.delete(this)
  }

  /**
   * While she is in the picture, only a heroine who waits for her counts: who runs beside somebody comes no nearer
   * either.
   */
  isLeftBehind(this: Game_Vozi): boolean {
    const { px: x, py: y } = $gamePlayer
    const distance = this.pixelDistanceToPlayer()
    if (distance < lagging.together) strandings.delete(this)
    const lag = lags.get(this) ?? { steps: 0, nearest: distance, x, y }
    const isRunningAlong = this.isInPicture() && Math.hypot(x - lag.x, y - lag.y) > lagging.together
    const isNearer = distance < lagging.together || distance < lag.nearest - lagging.gain
    if (isNearer || isRunningAlong) {
      lags.set(this, { steps: 0, nearest: distance, x, y })
      return false
    }
    lags.set(this, lag)
    const fights = this._currentFollowTarget > 0 && !this.shouldFollowPlayer()
    if (!fights) lag.steps++
    return lag.steps > patience
  }

  isInPicture(this: Game_Vozi): boolean {
    const top = $gameMap.displayTop()
    return !this.isXOutOfScreen() && this.py > top && this.py - this.hitOffsetT() < top + view.height
  }

  /** From beside the heroine to where nobody sees her, if she can come back from there step by step; else she stays. */
  comeFromOutside(this: Game_Vozi): boolean {
    const [x, y] = [this.px, this.py]
    const left = $gameMap.displayLeft() - outside
    for (const from of [left, left + view.width + 2 * outside]) {
      const way = Math.sign(from - x)
      while ((from - this.px) * way > 0 && this.stepAway(way * stride));
      if ((from - this.px) * way <= 0) return true
      this.placeAt(x, y)
    }
    return false
  }

  /** Over the ground, up and down what she can leap. Answers whether there is room. */
  stepAway(this: Game_Vozi, dx: number): boolean {
    const { px, py } = this
    return leaps.some(up => {
      if (!this.adjustPlayerTransferPosition(px + dx, py - up)) return false
      if (this.floats() || this.dropToFloor(up + highestLeap)) return true
      this.placeAt(px, py)
      return false
    })
  }
}
