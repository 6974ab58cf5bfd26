import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { hang } from '../hang.ts'
import { linkedEvent } from '../linkedEvent.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

/** Pushes whoever is in it the way that it faces, while its lion's head, event `factorA`, blows. `factorB`: speed and effect. */
export class JetZone extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user._physicsFlag = PhysicsFlag.target
  }

  isOn(user: Game_Event): boolean {
    const head = linkedEvent(user, user.battleObject()!.factorA, 'head')
    return (head?.statemBehavior() as JetHead | undefined)?.isOn === true
  }

  override doPState(user: Game_Event): void {
    hang(user)
    const effect = user.battleObject()!.factorB[1] ?? 0
    if (!effect) return
    const isLeft = user.direction() === Direction.left
    if (this.isOn(user))
      user.requestAnimation(effect, {
        physicsPosition: true,
        unique: true,
        z: 5,
        syncMirror: true,
        x: isLeft ? user.hitOffsetR() : -user.hitOffsetL(),
      })
    else $gameTemp.requestRemoveAnimation([user], effect)
  }

  override rangeDragFx(user: Game_Event, target: Game_CharacterBase): number {
    if (!this.isOn(user) || !user.baseHitTest(target)) return 0
    const speed = user.battleObject()!.factorB[0] ?? 0
    return user.ahead() * speed
  }
}

const breathless = 680

/** A blow silences it for a while; then it looks the other way. */
export class JetHead extends ShownBehavior {
  declare isOn: boolean
  declare beHitNum: number
  declare responseTime: number

  override initStatemMembers(user: Game_Event): void {
    this.isOn = true
    this.beHitNum = user.beHitNum()
    this.responseTime = 0
    user._physicsFlag = PhysicsFlag.target
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    const isStruck = user.beHitNum() !== this.beHitNum
    this.beHitNum = user.beHitNum()
    if (isStruck && this.isOn) this.turn(user, false)
    if (this.isOn) return
    this.responseTime++
    if (this.responseTime <= breathless) {
      user.setSpecProgress(this.responseTime / breathless)
      return
    }
    this.turn(user, true)
    user.clearSpecProgress()
  }

  turn(user: Game_Event, isOn: boolean): void {
    this.isOn = isOn
    this.responseTime = 0
    user.setDirection(user.direction() === Direction.left ? Direction.right : Direction.left)
  }
}
