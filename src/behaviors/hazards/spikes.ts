import { endless } from '../../combatdata/BuffedObject.ts'
import { points } from '../../combatdata/shapes.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import type { HitRect } from '../../physics/body/HitRect.ts'
import { hang } from '../hang.ts'
import { linkedEvent } from '../linkedEvent.ts'
import type { PressureSwitch } from '../mechanisms/PressureSwitch.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import { Hazard } from './Hazard.ts'

const thrust = { waits: 12, step: 48, short: 14, longerPerStep: 20, longest: 6, steps: 13 }

interface Side {
  skill: string
  body: HitRect
  grow(user: Game_Event, pixels: number): void
}

const up: Side = {
  skill: 'spike_attack',
  body: { l: 11, t: 7, r: 11, b: 0 },
  grow: (user, pixels) => user.setHitOffsetT(pixels),
}
/** By the number that pages give. */
const sides: Readonly<Record<number, Side>> = {
  1: {
    skill: 'spike_attack_r',
    body: { l: 0, t: 11, r: 7, b: 11 },
    grow: (user, pixels) => user.setHitOffsetR(pixels),
  },
  2: {
    skill: 'spike_attack_b',
    body: { l: 11, t: 0, r: 11, b: 7 },
    grow: (user, pixels) => user.setHitOffsetB(pixels),
  },
  3: {
    skill: 'spike_attack_l',
    body: { l: 7, t: 11, r: 0, b: 11 },
    grow: (user, pixels) => user.setHitOffsetL(pixels),
  },
}

/**
 * Thrusts, steps on, thrusts, and after `factorA` steps begins again where it was. `factorB`: 1 points right, 2 down, 3
 * left, another number up; then 1 or -1, which way it steps.
 */
export class ThrustingSpike extends Hazard {
  declare readyMove: boolean
  declare moveCounter: number
  declare attackWait: number
  declare initX: number
  declare initY: number

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.readyMove = false
    this.moveCounter = 0
    this.attackWait = 0
    this.initX = user.px
    this.initY = user.py
    user.battleObject()!.addBuff('anti_stagger', endless, 1)
    user.setHitRect(this.side(user).body)
  }

  side(user: Game_Event): Side {
    return sides[user.battleObject()!.factorB[0] ?? 0] ?? up
  }

  override doPState(user: Game_Event): void {
    hang(user)
    if (this.readyMove && !user.isBodyAttacking()) this.stepOn(user)
    else if (this.readyMove) this.thrust(user)
    else if (this.attackWait < thrust.waits) this.attackWait += user.deltaTime()
    else if (user.requestBodyAttack(this.side(user).skill)) {
      this.readyMove = true
      user.unlockSkillInvincible()
    }
  }

  stepOn(user: Game_Event): void {
    const { factorA: steps, factorB } = user.battleObject()!
    const [direction = 0, way = 1] = factorB
    const isUpright = direction === 1 || direction === 3
    if (this.moveCounter < steps) {
      user.shift(isUpright ? 0 : way * thrust.step, isUpright ? way * thrust.step : 0)
      this.moveCounter++
    } else {
      user.placeAt(this.initX, this.initY)
      this.moveCounter = 0
    }
    this.readyMove = false
    this.attackWait = 0
    user.lockSkillInvincible()
  }

  /** Out and back again. */
  thrust(user: Game_Event): void {
    const skill = AttackFrame.info(user.fightState._bodyAttacking)
    if (!skill) return
    const half = Math.trunc(user.attackLaunchFrame(skill) / 2)
    const out = Math.max(0, half > thrust.longest ? thrust.steps - half : half)
    this.side(user).grow(user, thrust.short + thrust.longerPerStep * out)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChange(old, state)
  }
}

/** Slides out while something weighs on its switch, event `factorA`. `factorB`: dx, dy, distance, speed, another switch. */
export class SwitchedSpike extends ShownBehavior {
  declare initX: number
  declare initY: number

  override initStatemMembers(user: Game_Event): void {
    this.initX = user.px
    this.initY = user.py
    user.setVertices(points([0, -360], [22, -218], [22, 0], [-22, 0], [-22, -218]))
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    const { factorA, factorB } = user.battleObject()!
    const [dx = 0, dy = 0, distance = 0, speed = 0, second = 0] = factorB
    const isOut = isOn(user, factorA) || (second !== 0 && isOn(user, second))
    const towards = (from: number, way: number, now: number) => {
      const side = Math.sign(way)
      const gone = (now - from) * side
      if (isOut) return gone < Math.abs(way) ? side * speed : 0
      return gone > 0 ? -side * speed : 0
    }
    hang(user, towards(this.initX, distance * dx, user.px), towards(this.initY, distance * dy, user.py))
  }
}

const isOn = (user: Game_Event, id: number) =>
  (linkedEvent(user, id, 'switch')?.statemBehavior() as PressureSwitch | undefined)?.on === true
