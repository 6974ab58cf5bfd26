import type { AttackFrameData } from '../../combatdata/skills/AttackFrameData.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Player } from '../../model/Game_Player.ts'

/** Skills that carry the heroine along; what she meets on the way may end them. */
const dashes: readonly string[] = [
  'dash',
  'reverse_dash',
  'zxc_fish3',
  'get_down_dash',
  'hyper_dash',
  'reverse_hyper_dash',
  'get_down_hyper_dash',
  'vozi_reverse_dash_player',
]

/** What the heroine's skills ask of her, and how long a chain of them may go on. */
export class SkillTerms {
  isInDashSkill(this: Game_Player): boolean {
    return dashes.includes(this._bodyAttacking)
  }

  checkAttackSpEnough(
    this: Game_Player,
    name: string,
    info: AttackFrameData,
    sp = this.battleObject().sp,
  ): boolean {
    return this.isAirAttackFreeSp(info) || sp >= this.numericalSpStep(name, info.sp)
  }

  /** Skills with the mark share one free use between two landings. */
  isAirAttackFreeSp(this: Game_Player, { airFreeSp }: AttackFrameData): boolean {
    return airFreeSp && !this._airAttack.includes(airFreeSp)
  }

  checkSpecialActionCanBodyAttack(this: Game_Player, { specialAction }: AttackFrameData): boolean {
    if (specialAction === 'condition_jump') return this.isFlexibleGrounding()
    if (specialAction === 'condition_double_jump') return !this.useDoubleJump || $gameMap.hasNoGravity()
    return true
  }

  /** What her growth makes of a cost. */
  numericalSpStep(_name: string, sp: number): number {
    return sp
  }

  numericalZpStep(_name: string, zp: number): number {
    return zp
  }

  executeSpecialActionCanBodyAttack(this: Game_Player, { specialAction }: AttackFrameData): void {
    if (specialAction === 'condition_double_jump') this.useDoubleJump = true
  }

  /** So long the chain may still go on. */
  updateNextAttack(this: Game_Player): void {
    const fight = this.fightState
    if (fight._nextAttackDelay <= 0 || this.isBodyAttacking()) return
    fight._nextAttackDelay--
    if (fight._nextAttackDelay <= 0) this.clearNextAttack()
  }
}
