import { harder, isHardest, wholeDifficulty } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon, rotationDXDY } from '../../../core/UtilsGeometry.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { easings } from '../../../engine/model/tween/easing.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { CarriedShield } from '../../../spawned/CarriedShield.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'

/** All that she sends out holds on the spot whom it meets. */
const pin = (damage: number) => ({ damage, staggerTime: 35, fix: true, noHitOnce: true, hitCDTime: 20 })

const markSize = 2
const warning = ';warning'

/** The picture of its template, as it is drawn. */
function showItself(body: Missile): void {
  body.resetCommonImage()
  body.requestStateChange()
}

const veil: MissilePlan = { template: 396, shape: makeRegularPolygon(120, 16), effect: 284 }

/** Covers Suvika: nothing reaches her through it. */
export class Game_SuvikaShield extends CarriedShield {
  override get plan(): MissilePlan {
    return veil
  }

  override show(): void {
    this.glow({ fadeOut: 10 })
  }

  /** Torn, on the hardest difficulty, it throws off two more threads. */
  override leave(): void {
    if (isHardest()) sendThreads(this.px, this.py, [0, 1], [0, -1])
  }
}

const thread: MissilePlan = { template: 404, shape: makeRegularPolygon(16, 8), hit: pin(13), effect: 291 }

/** Flies straight on until it has left the room. */
export class Game_SuvikaShieldBullet extends Missile {
  declare _dirX: number
  declare _dirY: number

  constructor(x: number, y: number) {
    super(x, y)
  }

  override get plan(): MissilePlan {
    return thread
  }

  override initialize(x = 0, y = 0): void {
    super.initialize()
    this._dirX = x
    this._dirY = y
  }

  override initMembers(): void {
    super.initMembers()
    this._dirX = this._dirY = 0
  }

  override live(): void {
    if (this.isOutMapBound()) {
      this.requestRemove()
      return
    }
    this.strike()
    this.glow()
    const { maxMoveSpeed } = this.battleObject()
    this.fly(this._dirX * maxMoveSpeed, this._dirY * maxMoveSpeed)
  }
}

export function sendThreads(x: number, y: number, ...ways: (readonly [x: number, y: number])[]): void {
  const threads = ways.map(way => new Game_SuvikaShieldBullet(...way))
  for (const one of threads) one.placeAt(x, y)
  $gameMap.createCharacters(...threads)
}

const needle: MissilePlan = {
  template: 397,
  shape: makeRegularPolygon(18, 8),
  hit: pin(15),
  effect: 287,
  layer: 5,
}
const threaded = 90

/** One of a ring round Suvika. It shows, and strikes, while her shield stands. */
export class Game_SuvikaRotateBullet extends Missile {
  declare _order: number
  declare _maxNum: number
  /** Steps since it has been seen. */
  declare _startCounter: number
  declare _rotateRad: number

  constructor(order: number, maxNum: number, ownerId: number) {
    super(order, maxNum, ownerId)
  }

  override get plan(): MissilePlan {
    return needle
  }

  override initialize(order = 0, maxNum = 1, ownerId = 0): void {
    super.initialize()
    this._order = order
    this._maxNum = maxNum
    this.setOwner(ownerId)
    this.warnAgain()
  }

  override initMembers(): void {
    super.initMembers()
    this._order = this._startCounter = this._rotateRad = 0
    this._maxNum = 1
  }

  radSpeed(): number {
    return harder(0.02, 0.005)
  }

  rotateRadius(): number {
    return 300
  }

  private warnAgain(): void {
    this._startCounter = 0
    this.setCommonImage(warning)
    this.setScale(markSize)
  }

  override live(): void {
    this.hold()
    if (this.hasLostOwner()) {
      this.requestRemove()
      return
    }
    if ($gameMap.isAnyConstructorExist(Game_SuvikaShield)) this.show()
    else this.hide()
    this._rotateRad += this.radSpeed() * this.deltaTime()
  }

  private hide(): void {
    this.lockSkillInvincible()
    this.setOpacity(0)
    if (this._startCounter === 0) return
    this.stopGlow()
    this.warnAgain()
  }

  private show(): void {
    this.unlockSkillInvincible()
    if (!this.isDeath()) this.setOpacity(255)
    if (this._startCounter >= threaded) {
      this.glow()
      this.strike()
      return
    }
    this._startCounter += this.deltaTime()
    if (this._startCounter < threaded) return
    showItself(this)
    this.setScale(1)
  }

  override detectState(): void {
    super.detectState()
    const owner = this.owner()
    if (!owner) return
    const angle = this._rotateRad + (this._order / this._maxNum) * 2 * Math.PI
    const radius = this.rotateRadius()
    this.placeAt(owner.px + round(radius * Math.sin(angle)), owner.py + round(radius * Math.cos(angle)))
  }
}

const butterfly: MissilePlan = {
  template: 398,
  shape: makeRegularPolygon(24, 8),
  hit: pin(13),
  effect: 288,
  layer: 6,
  effectLayer: 5.5,
}
const flutter = { waits: 90, gains: 0.2, keepsHerBusy: 520 } as const

/** Dashes at where the heroine is, flies past, and waits there for the next dash. */
export class Game_SuvikaButterflyBullet extends Missile {
  declare _currentSpeed: number
  /** On which side of its target it was as it set off. */
  declare _xHalfState: boolean
  declare _yHalfState: boolean
  declare _dir: number
  declare _currentTargetX: number
  declare _currentTargetY: number
  declare _startWaiting: number
  declare _isStart: boolean
  /** Dashes that are over. */
  declare _cycle: number

  override get plan(): MissilePlan {
    return butterfly
  }

  override initMembers(): void {
    super.initMembers()
    this._currentSpeed = this._dir = this._cycle = this._startWaiting = 0
    this._currentTargetX = this._currentTargetY = 0
    this._xHalfState = this._yHalfState = this._isStart = false
  }

  setupOwner(id: number): void {
    this.setOwner(id)
  }

  /** In its last dash it flies on until it has left the map. */
  private isLastDash(): boolean {
    return this._cycle > 5 + wholeDifficulty()
  }

  override live(): void {
    this.hold()
    if (this.isLastDash() && this.isOutMapBound()) {
      this.requestRemove()
      return
    }
    if (this._isStart) this.dash()
    else if (this._startWaiting < flutter.waits) this._startWaiting += this.deltaTime()
    else if (this.initFollowState()) {
      this._startWaiting = 0
      this._isStart = true
    }
    this.strike()
    this.glow()
    const skill = $gameMap.isInBossRoom() ? 'suvika_butterfly' : 'suvika_butterfly_ex'
    this.owner()?.setCD(skill, flutter.keepsHerBusy)
  }

  initFollowState(): boolean {
    const [x, y] = [$gamePlayer.physicsCenterX(), $gamePlayer.physicsCenterY()]
    if (x === this.px && y === this.py) return false
    this._currentTargetX = x
    this._currentTargetY = y
    this._xHalfState = this.px > x
    this._yHalfState = this.py > y
    this._dir = rotationDXDY(x - this.px, y - this.py)
    this.setDirection(this._xHalfState ? Direction.right : Direction.left)
    return true
  }

  private dash(): void {
    const isPast =
      !this.isLastDash() &&
      (this.px > this._currentTargetX !== this._xHalfState ||
        this.py > this._currentTargetY !== this._yHalfState)
    const speed = this._currentSpeed + (isPast ? -flutter.gains : flutter.gains)
    this._currentSpeed = Math.min(Math.max(speed, 0), harder(11, 2))
    this.updateMove()
    if (!isPast || this._currentSpeed > 0) return
    this._isStart = false
    this._cycle++
  }

  updateMove(): void {
    this.flyTowards(this._dir, this._currentSpeed)
  }
}

const spike: MissilePlan = { template: 399, hit: pin(11), isUntouchable: true }
const spikes = { rises: 30, stands: 120, markLayer: 5 } as const
const callsThem = ['suvika_flame', 'suvika_flame_ex']

/** A spike that comes up from under the floor. It ends if Suvika's skill is interrupted. */
export class Game_SuvikaFlame extends Missile {
  constructor(owner: Game_CharacterBase) {
    super(owner)
  }

  override get plan(): MissilePlan {
    return spike
  }

  override initialize(owner?: Game_CharacterBase): void {
    super.initialize()
    if (owner) {
      this.setOwner(owner.eventId())
      this.placeAt(owner.px, owner._terrainGroundingY)
    }
    this.setCommonImage(';volmira_lockon')
    this.setTemporaryScreenZ(spikes.markLayer)
  }

  private warnsFor(): number {
    return 70 - 20 * wholeDifficulty()
  }

  override live(): void {
    this.hold()
    const owner = this.owner()
    const since = this._age - this.warnsFor()
    if (!owner || owner.isDeath() || since >= spikes.stands) this.battleObject().hp = 0
    else if (since >= 0) {
      if (since < spikes.rises) this.rise(Math.min(since + this.deltaTime(), spikes.rises))
      this.strike()
    } else if (since + this.deltaTime() >= 0) this.breakThrough(owner)
  }

  private breakThrough(owner: Game_CharacterBase): void {
    if (!callsThem.some(skill => owner.difficultySkillName(skill) === owner.fightState._bodyAttacking)) {
      this.requestRemove()
      return
    }
    this.rise(0)
    showItself(this)
    this.clearTemporaryScreenZ()
  }

  /** Out of the lowest row of the map. */
  private rise(since: number): void {
    const floor = ($gameMap.height() - 1) * $gameMap.tileHeight()
    const below = easings.easeOutQuad(1 - since / spikes.rises)
    this.placeAt(this.px, round(floor + this.hitOffsetT() * below))
  }
}

const beam: MissilePlan = { template: 400, hit: pin(15), effect: 289 }
const sweep = { warns: 60, gains: 0.15 } as const

/** What the two do after their warning. */
export const Sweep = { ahead: 0, back: 1, apart: 2 } as const

/** One of two with the heroine between them: both sweep to one wall, then to the other, and then part. */
export class Game_SuvikaLaser extends Missile {
  declare _moveState: number
  declare _isLeftMode: boolean
  declare _currentVX: number

  constructor(isLeft: boolean, user: Game_CharacterBase) {
    super(isLeft, user)
  }

  override get plan(): MissilePlan {
    return beam
  }

  override initialize(isLeft = false, user?: Game_CharacterBase): void {
    super.initialize()
    this._isLeftMode = isLeft
    this.setCommonImage(warning)
    this.setScale(markSize)
    if (!user) return
    this.setDirection(user.direction())
    this.syncPosition()
  }

  override initMembers(): void {
    super.initMembers()
    this._moveState = this._currentVX = 0
    this._isLeftMode = false
  }

  moveState(): number {
    return this._moveState
  }

  distanceBetween(): number {
    return harder(360, -40)
  }

  syncPosition(): void {
    const aside = this.distanceBetween() / 2
    this.placeAt($gamePlayer.physicsCenterX() + (this._isLeftMode ? -aside : aside), $gameMap.centerY())
  }

  override live(): void {
    this.hold()
    if (this._age < sweep.warns) {
      if (this._age + this.deltaTime() >= sweep.warns) showItself(this)
      this.syncPosition()
      return
    }
    this.strike()
    this.glow()
    if (this._moveState === Sweep.apart) this.leaveRoom()
    else this.sweep()
  }

  private leaveRoom(): void {
    this.accelerate(true)
    this.fly(this._isLeftMode ? -this._currentVX : this._currentVX, 0)
    this.removeOutside()
  }

  private sweep(): void {
    const side = this._moveState === Sweep.ahead ? this.ahead() : -this.ahead()
    const brakes = harder(8, 1) ** 2 / sweep.gains / 2
    const between = this.distanceBetween()
    const isFree =
      side > 0
        ? this.px < $gameMap.pixelWidth() - brakes - (this._isLeftMode ? between : 0)
        : this.px > brakes + (this._isLeftMode ? 0 : between)
    this.accelerate(isFree)
    this.fly(side * this._currentVX, 0)
    if (this._currentVX === 0 && !isFree) this._moveState++
  }

  private accelerate(isFaster: boolean): void {
    const speed = this._currentVX + (isFaster ? sweep.gains : -sweep.gains)
    this._currentVX = Math.min(Math.max(speed, 0), harder(8, 1))
  }
}
