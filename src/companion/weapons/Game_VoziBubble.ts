import { isHard } from '../../combatdata/byDifficulty.ts'
import { outline } from '../../combatdata/shapes.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { nameOf } from '../../engine/model/classes.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { ACHIEVES } from '../../persist/guideCounts.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { State } from '../../statem/machine/states.ts'
import { VoziWeapon } from './VoziWeapon.ts'

const shape = outline([
  14, -71, 40, -60, 60, -40, 71, -14, 71, 14, 60, 40, 40, 60, 14, 71, -14, 71, -40, 60, -60, 40, -71, 14, -71,
  -14, -60, -40, -40, -60, -14, -71,
])
const seaZozuz = 87
const growth = 0.02
const holds = 150
/** How it bobs with somebody in it. */
const bob = { steps: 20, height: 10 }
const shelter = { hard: { steps: 150, effect: 153 }, usual: { steps: 240, effect: 313 } }
const slap = 'Game_VoziProp'

/** Grows, catches whoever touches it, and bursts after a while. */
export class Game_VoziBubble extends VoziWeapon {
  declare _isStarting: boolean
  declare destroyTime: number
  declare hasBuffEventIds: number[]
  /** The height at which it rests. */
  declare _restY: number

  override battleObjectId(): number {
    return 88
  }

  override initialize(): void {
    super.initialize()
    this._physicsFlag = this.battleObject().physicsFlag
    this.setVertices(shape)
    this.setScale(0)
    this.lockInvincible()
    this.requestStateChange()
  }

  override initMembers(): void {
    super.initMembers()
    this._isStarting = true
    this.destroyTime = holds
    this.hasBuffEventIds = []
    this._restY = 0
  }

  initPosition(x: number, y: number): void {
    this.placeAt(x, y)
    this._restY = y
  }

  override doPStateChange(old: number, state: number): void {
    this.baseDoPStateChange(old, state)
  }

  override detectState(): void {
    super.detectState()
    if (!this.isDeath()) this.setPstate(this.destroyTime < holds ? State.moving : State.standing)
  }

  override doPState(): void {
    this.suspendGravity()
    this._vx = this._vy = 0
    if (this.isDeath()) this.requestRemove()
    else if (this._isStarting) this.grow()
    else this.hold()
    this.showGuide(ACHIEVES.GUIDE_VOZI_BUBBLE, 3, 'STATIC_TEXT_GUIDE_VOZI_BUBBLE', 'down', seaZozuz)
  }

  grow(): void {
    this.setScale(Math.min(1, this.scale() + growth))
    this._isStarting = this.scale() < 1
    if (!this._isStarting) this.unlockInvincible()
    const missing = (this.patternHeight() / 2) * (1 - this.scale())
    this.placeAt(this.px, this._restY - round(missing))
  }

  hold(): void {
    const caught = this.caught()
    if (caught.length > 0 && this.destroyTime === holds) {
      this.playPlayerRoundSe('bubble_in')
      this.clearFloatingGuide()
    }
    if (caught.length > 0) {
      const time = this.destroyTime % bob.steps
      this.placeAt(this.px, this._restY + round(Math.abs(time - bob.height)))
    }
    for (const body of caught) this.carry(body)
    if (caught.length > 0 || this.destroyTime < holds) this.destroyTime -= this.deltaTime()
    if (this.destroyTime <= 0) this.battleObject().hp = 0
  }

  caught(): Game_CharacterBase[] {
    this._physicsFlag = PhysicsFlag.unit
    const found = this.hitPreview(0, 0) ?? []
    this._physicsFlag = this.battleObject().physicsFlag
    return found.filter(body => body.battleObject()?.unlimitHp === false)
  }

  /** In it nobody else can harm her. */
  carry(body: Game_CharacterBase): void {
    body.requestStagger(2)
    body.placeAt(this.px, this.py + round((body.hitOffsetB() + body.hitOffsetT()) / 2))
    if (this.hasBuffEventIds.includes(body.eventId())) return
    this.hasBuffEventIds.push(body.eventId())
    const { steps, effect } = isHard() ? shelter.hard : shelter.usual
    body.battleObject()!.addBuff('unvisible_invincible', steps, 1, true)
    body.requestAnimation(effect, { physicsPosition: true })
  }

  /** Her own waves leave it whole. */
  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    const source = how[2]
    if (!source || nameOf(source) !== slap) return
    this.battleObject()._hp = 1
    this.clearStagger()
  }
}
