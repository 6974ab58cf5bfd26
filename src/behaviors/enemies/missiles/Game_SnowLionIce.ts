import { harder } from '../../../combatdata/byDifficulty.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { iceSteps, outlines } from '../../../spawned/outlines.ts'

const column: MissilePlan = {
  template: 263,
  shape: outlines.iceColumn,
  hit: { staggerTime: 35, damage: 15, noHitF: true, ...strikesAgain },
}
const stands = 90

/** Grows out of the ground, and others grow beside it. */
export class Game_SnowLionIce extends Missile {
  /** -1 to the left, 1 to the right, 0 to both sides. */
  declare _copyDirection: number
  /** So many more on each side. */
  declare _limitNum: number
  declare _hasSpread: boolean
  /** Where it stands when it has grown. */
  declare _initY: number

  constructor(direction: number, limitNum = 0) {
    super(direction, limitNum)
  }

  override get plan(): MissilePlan {
    return column
  }

  override initialize(direction: number, limitNum = 0): void {
    super.initialize()
    this._copyDirection = direction
    this._limitNum = limitNum
  }

  override initMembers(): void {
    super.initMembers()
    this._copyDirection = 0
    this._limitNum = 0
    this._hasSpread = false
    this._initY = 0
  }

  fullHeight(): number {
    return this.hitOffsetT() + this.hitOffsetB()
  }

  initPosition(): void {
    this.playPlayerRoundSe(randomElement(['snow_lion_ice1', 'snow_lion_ice2', 'snow_lion_ice3'])!)
    this._initY = this.py
    this.placeAt(this.px, this.py + this.fullHeight())
  }

  override live(): void {
    this.hold()
    const grows = harder(30, -5)
    const shown = Math.min(iceSteps - 1, Math.trunc((this._age / grows) * iceSteps))
    this.setFrameSection(shown, shown)
    if (this._age < grows) this._vy = -this.fullHeight() / grows
    else if (!this._hasSpread) this.spread()
    if (this._age >= stands) this.battleObject().hp = 0
    this.strike()
  }

  spread(): void {
    this._hasSpread = true
    if (this._limitNum <= 0 || this.isOutMapBound()) return
    for (const side of [-1, 1]) if (this._copyDirection !== -side) this.createChild(side)
  }

  createChild(side: number): void {
    const child = new Game_SnowLionIce(side, this._limitNum - 1)
    child.placeAt(this.px + side * (this.hitOffsetL() + this.hitOffsetR()), this._initY)
    child.initPosition()
    $gameMap.createCharacter(child)
  }
}
