import { isHardest } from '../../../combatdata/byDifficulty.ts'
import { outline } from '../../../combatdata/shapes.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { randomInt } from '../../../core/UtilsRandom.ts'
import type { BezierContext } from '../../../core/UtilsWander.ts'
import { createBezierContext, updateBezierContext } from '../../../core/UtilsWander.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { send } from '../../../spawned/sending.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { DurodsThing } from './gems.ts'
import { Game_DurodShieldBoom } from './missiles.ts'

const corners = [
  [16, -82],
  [47, -70],
  [70, -47],
  [82, -16],
] as const
const around = outline(
  [
    ...corners,
    ...corners.map(([x, y]) => [x, -y] as const).reverse(),
    ...corners.map(([x, y]) => [-x, -y] as const),
    ...corners.map(([x, y]) => [-x, y] as const).reverse(),
  ].flat(),
)

/** During these skills it folds up for a moment. */
const distracting: readonly string[] = ['durod_normal_attack', 'durod_jump_attack']
const gap = { at: 60, steps: 15 } as const
const fades = 50

/** Covers her on the hardest difficulty, and strikes back. */
export class DurodsShield extends DurodsThing {
  /** As an umbrella: then it covers her. */
  isOpen = true
  beHitNum = 0
  closeTime = 0

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.setVertices(around)
    user.setOpacity(0)
    this.beHitNum = user.beHitNum()
    if (!isHardest()) user.initToDeath()
  }

  override live(user: Game_Event, boss: Game_Event): void {
    this.detectOpenState(boss)
    this.syncOpenState(user)
    if (this.beHitNum === user.beHitNum()) return
    this.beHitNum = user.beHitNum()
    const { _latestBeHitPositionX: x, _latestBeHitPositionY: y } = user.fightState
    send(new Game_DurodShieldBoom(), x, y)
  }

  detectOpenState(boss: Game_Event): void {
    const skill = boss.fightState._bodyAttacking
    const info = AttackFrame.info(skill)
    if (info && distracting.includes(skill) && boss.passesInAttack(info, gap.at)) this.closeTime = gap.steps
    this.isOpen = this.closeTime <= 0 && skill !== 'durod_dizzy'
    if (this.closeTime > 0) this.closeTime -= boss.deltaTime()
  }

  syncOpenState(user: Game_Event): void {
    const change = fades * user.deltaTime() * (this.isOpen ? 1 : -1)
    user.setOpacity(Math.min(255, Math.max(0, user.opacity() + change)))
  }

  override detectState(user: Game_Event): void {
    const boss = this.boss(user)
    if (boss) user.placeAt(boss.physicsCenterX(), boss.physicsCenterY())
  }
}

const glimmer = { usual: 64 / 256, struck: 168 / 256 } as const

/** A glimmer before her, as long as her shield is open. `factorB`: her shield. */
export class DurodsShieldGlimmer extends DurodsThing {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.requestStateChange()
    user.setOpacity(0)
    user.lockSkillInvincible()
  }

  override detectState(user: Game_Event): void {
    const boss = this.boss(user)
    const shield = linkedEvent(user, user.battleObject()!.factorB[0] ?? 0, 'shield')
    if (!boss || !shield || boss.isDeath()) return
    user.placeAt(boss.physicsCenterX(), boss.physicsCenterY())
    user.setOpacity(round(shield.opacity() * (shield.isShake() ? glimmer.struck : glimmer.usual)))
  }
}

const reach = 85
/** Round the middle of whoever has it. */
const boxRound = (owner: Game_Event) => {
  const [x, y] = [owner.physicsCenterX(), owner.physicsCenterY()]
  return [x - reach, y - reach, x + reach, y + reach] as const
}
const layers = { front: 2, behind: 0.5 } as const
const ballFades = 15

/**
 * One of five round her, one for each fairy that is still to come. It drifts on to where she was when its curve began.
 * `factorB`: which share of a curve it covers in a step.
 */
export class DurodsBall extends DurodsThing {
  /** How it drifts round her. */
  declare bezierContext: BezierContext
  isInFront = false

  override initStatemMembers(user: Game_Event): void {
    const { factorB, standingImage } = user.battleObject()!
    user.resetImage(standingImage)
    user.setOpacity(0)
    user.lockInvincible()
    const box = boxRound(this.boss(user) ?? user)
    const [left, top, right, bottom] = box
    this.bezierContext = createBezierContext(randomInt(left, right), randomInt(top, bottom), ...box)
    this.bezierContext._bezierd = factorB[0] ?? 0
  }

  override live(user: Game_Event, boss: Game_Event): void {
    user.setOpacity(Math.min(255, user.opacity() + ballFades))
    if (this.bezierContext.bezierInterpolation === 0) {
      this.isInFront = !this.isInFront
      user.setTemporaryScreenZ(this.isInFront ? layers.front : layers.behind)
    }
    const place = { px: 0, py: 0, deltaTime: () => user.deltaTime() }
    updateBezierContext(this.bezierContext, ...boxRound(boss), place, false, 0.5, 0.5)
    user.placeAt(place.px, place.py)
  }

  override leave(user: Game_Event): void {
    super.leave(user)
    user.clearTemporaryScreenZ()
  }
}
