import { randomElement } from '../../core/UtilsRandom.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'
import { State } from '../../statem/machine/states.ts'

const plan: MissilePlan = { template: 332, flag: PhysicsFlag.ghost }
const farOff = 1000
/** Frames of its picture. */
const frames = { takesOff: 2, loops: [5, 8] } as const

/** Shoots up when it is struck, and takes along whoever is at it. */
export class Game_FlyingRadish extends Missile {
  declare _isFlying: boolean
  /** Whose it is: that one makes another when it is gone. */
  declare parentId: number

  constructor(parentId = 0) {
    super(parentId)
  }

  override get plan(): MissilePlan {
    return plan
  }

  override initialize(parentId = 0): void {
    super.initialize()
    this.parentId = parentId
  }

  override initMembers(): void {
    super.initMembers()
    this._isFlying = false
    this.parentId = 0
  }

  /** Its picture goes on, whatever it does. */
  override detectState(): void {
    this.setPstate(State.standing)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    if (this._isFlying) return
    this._isFlying = true
    this._physicsFlag = PhysicsFlag.target
    this.resetImage(';lab_radish')
    this.playPlayerRoundSe(randomElement(['Heal_02', 'Heal_03'])!)
  }

  override live(): void {
    this.hold()
    if (!this._isFlying) return
    if (!this.isVisibleInScreen(farOff)) this.requestRemove()
    if (this.framePos() < frames.takesOff) return
    if (this.framePos() >= frames.loops[0] - 1) this.setFrameSection(...frames.loops)
    this._vy = this.battleObject().jumpStrength
    for (const body of this.overlapped())
      if (body === $gamePlayer || (!body.fix && !body.terrain && (body.battleObject()?.mhp ?? 0) > 1))
        body._vy = Math.round(this._vy)
  }
}
