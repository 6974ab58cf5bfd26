import { randomElement } from '../../core/UtilsRandom.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { hang } from '../hang.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const Phase = { up: 0, slams: 1, down: 2, rises: 3 } as const
const slamsFaster = 3
const impacts = ['nailboard_impact1', 'nailboard_impact2', 'nailboard_impact3']

/** Slams down and rises again. `factorB`: how long it rests; `factorA`: how much of its first rest is over already. */
export class NailBoard extends ShownBehavior {
  declare state: number
  declare stateCounter: number
  declare initY: number

  override initStatemMembers(user: Game_Event): void {
    this.state = Phase.up
    this.stateCounter = user.battleObject()!.factorA
    this.initY = user.py
    user.m = 999
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    const speed = user.battleObject()!.maxMoveSpeed
    user.lockSkillInvincible()
    hang(user)
    if (this.state === Phase.slams) this.slam(user, speed * slamsFaster)
    else if (this.state === Phase.rises && user.py > this.initY) user._vy = -speed
    else if (this.state === Phase.rises) this.state = Phase.up
    else this.rest(user)
    user.requestBodyAttack('nailboard_attack')
  }

  slam(user: Game_Event, speed: number): void {
    user._vy = speed
    if (!user.impactAlong(Axis.vertical)?.terrain) return
    this.state = Phase.down
    user.playPlayerRoundSe(randomElement(impacts)!)
  }

  rest(user: Game_Event): void {
    const [restTime = 0] = user.battleObject()!.factorB
    this.stateCounter += user.deltaTime()
    if (this.stateCounter <= restTime) return
    this.state++
    this.stateCounter = 0
  }
}
