/*
 * Runs a walking lamp and the pillar of light above it as two linked events. The lamp does the
 * thinking: in each step it picks its next state from the eye, the pillar and its own timers, puts
 * the pillar in place, and then either enters the new state or goes on with the old one. The
 * pillar merely hangs there without gravity and can be destroyed, which puts the lamp out until it
 * has kindled again.
 */
import { endless } from '../../../combatdata/BuffedObject.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Axis } from '../../../physics/body/collisionClasses.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { ShownBehavior } from '../../ShownBehavior.ts'
import { Eye, stateOfEye } from './eyeStates.ts'

const light = 'evil_wall_moving_light'
const looks = { whole: ';evil_light_bottom', broken: ';evil_light_bottom_break' } as const
const stepsToTurn = 60
/**
 * Factor on the walking speed once the eye is down to half its HP.
 */
const hurry = 1.5

/** What a lamp's pillar of light is up to. */
const Lamp = { asleep: -1, out: 0, outForGood: 1, shines: 2, kindles: 3, dazed: 4 } as const

/**
 * Walks to and fro, and carries a pillar of light, the event `factorA`. `factorB`: the eye, after how many steps a broken
 * pillar comes back, the effect of that, and how long it takes.
 */
export class WalkingLamp extends ShownBehavior {
  state: number = Lamp.asleep
  respawnTime = 0
  readyTime = 0
  isStarted = false
  directionChangeCD = 0

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.lockInvincible()
  }

  override doPState(user: Game_Event): void {
    // Until something sets isStarted the lamp neither moves nor places its pillar.
    if (!this.isStarted) return
    const { factorA, factorB } = user.battleObject()!
    const eye = linkedEvent(user, factorB[0]!, 'eye')
    const pillar = linkedEvent(user, factorA, 'pillar')
    if (!eye || !pillar) return
    const old = this.state
    this.state = this.nextState(user, eye, pillar)
    pillar.placeAt(user.px, user.py - user.hitOffsetT() - user.hitOffsetB())
    // A step that changes the state does nothing but enter the new one; walking and waiting begin
    // with the next.
    if (this.state !== old) this.enter(user, pillar)
    else if (this.state === Lamp.shines) this.walk(user, eye, pillar)
    else this.wait(user)
  }

  /**
   * The order of the tests is their rank: the eye's death beats its daze, and its daze beats the
   * lamp's timers. After a daze the lamp kindles before it shines, just as after a broken pillar.
   */
  private nextState(user: Game_Event, eye: Game_Event, pillar: Game_Event): number {
    const [, respawnsAfter = 0, , kindlesFor = 0] = user.battleObject()!.factorB
    const isDazed = stateOfEye(eye.eventId()) === Eye.dazed
    if (eye.isDeath()) return Lamp.outForGood
    if (isDazed) return Lamp.dazed
    if (this.state === Lamp.dazed) return Lamp.kindles
    if (this.state === Lamp.shines && pillar.isDeath()) return Lamp.out
    if (this.state === Lamp.out && this.respawnTime >= respawnsAfter) return Lamp.kindles
    if (this.state === Lamp.kindles && this.readyTime >= kindlesFor) return Lamp.shines
    return this.state === Lamp.asleep ? Lamp.shines : this.state
  }

  private enter(user: Game_Event, pillar: Game_Event): void {
    user.clearSpecProgress()
    if (this.state === Lamp.shines) {
      pillar.respawn()
      user.setCommonImage(looks.whole)
    } else if (this.state === Lamp.kindles) {
      this.readyTime = 0
      user.requestAnimation(user.battleObject()!.factorB[2]!, { physicsPosition: true })
    } else {
      this.respawnTime = 0
      // Out, out for good and dazed all end here, so the light goes even if nobody has struck it.
      pillar.battleObject()!.hp = 0
      if (this.state !== Lamp.outForGood) user.setCommonImage(looks.broken)
    }
  }

  private wait(user: Game_Event): void {
    const [, respawnsAfter = 0] = user.battleObject()!.factorB
    if (this.state === Lamp.kindles) this.readyTime += user.deltaTime()
    if (this.state !== Lamp.out) return
    this.respawnTime = Math.min(respawnsAfter, this.respawnTime + user.deltaTime())
    // No division by zero: with a wait of 0, nextState moves on to kindling before this is
    // reached.
    user.setSpecProgress(this.respawnTime / respawnsAfter)
  }

  private walk(user: Game_Event, eye: Game_Event, pillar: Game_Event): void {
    if (pillar.isStagger()) user._vx = 0
    else {
      const hasMet = user.impactAlong(Axis.horizontal) !== null
      // For 60 units of time after a turn contact is ignored, or the wall it is still touching
      // would turn it straight back.
      if (hasMet && this.directionChangeCD <= 0) {
        this.isTriggerLeft = !this.isTriggerLeft
        this.directionChangeCD = stepsToTurn
      } else if (this.directionChangeCD > 0) this.directionChangeCD -= user.deltaTime()
      const { hp, mhp } = eye.battleObject()!
      // With 1000 HP at most, the eye speeds the lamp up from 500 downwards.
      user.updateMoveSimple(this.isTriggerLeft, hp <= mhp / 2 ? hurry : 1)
    }
    // Copied after the lamp's own speed is settled, so that both move alike in this step, or both
    // stop for a staggered pillar.
    pillar._vx = user._vx
    pillar._vy = user._vy
    user.requestBodyAttack(light)
  }

  override leave(user: Game_Event): void {
    user.unlockInvincible()
    user.clearSpecProgress()
  }
}

/** Stands on its lamp, which moves it. */
export class LightPillar extends ShownBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.battleObject()!.addBuff('anti_stagger', endless)
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
  }
}
