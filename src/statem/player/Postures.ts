/*
 * Decides in each step whether the heroine glides or crouches, and keeps this in _isSlowDown and
 * _isGetDown. controlGetDown takes her down from the keys, and updateGetDown later in the same
 * step may bring her up again. The gravity and hit box methods of the player read both flags, so a
 * flag has to change before they are asked.
 */
import type { Game_Player } from '../../model/Game_Player.ts'
import { Stone } from './stones.ts'

/** Skills that the heroine carries out crouching. */
const crouchSkills: readonly string[] = [
  'quarn_get_down_normal',
  'get_down_dash',
  'get_down_charge_attack',
  'get_down_dash_attack',
  'get_down_hyper_dash',
]

/** How the heroine glides, crouches and crawls. */
export class Postures {
  updateSlowJumpDown(this: Game_Player): void {
    const glides = this.isTriggerSlowJumpDown()
    const begins = glides && !this._isSlowDown
    this._isSlowDown = glides
    // Only as a glide begins, and after the flag is set, since mg() reads it.
    if (begins) this.adjustCurrentMG()
  }

  isTriggerSlowJumpDown(this: Game_Player): boolean {
    if (this.isGrounding() || this.isWallDown() || this.isStagger() || !this.isRepeatJump()) return false
    const rise = this.vy * this.up
    if (this._isImapctSuspendGravity) return false
    // In this mode she glides from the very top of a jump, where rise is 0, and needs no stone.
    if (this.isVoziMode()) return rise <= 0
    if (rise >= 0 || this.isAngoraCat()) return false
    return this.actor().isStoneEquip(Stone.glide)
  }

  controlGetDown(this: Game_Player): void {
    this._isTriggeredGetDown = !this._isGetDown && this.isPressDown() && this.requestGetDown()
  }

  requestGetDown(this: Game_Player): boolean {
    if (this.isSquash() || !this.isGrounding()) return false
    // Set before the box is renewed, because setHitRect halves the height by this flag.
    this._isGetDown = true
    this.resetHitOffset()
    return true
  }

  /** Below a low ceiling she stays down. */
  updateGetDown(this: Game_Player): void {
    if (!this._isGetDown || !this.wantsToStand() || this.isGetDownAttack()) return
    this._isGetDown = false
    // The flag is off while the upright shape is tried; if reshape refuses, she is crouching
    // again.
    this._isGetDown = !this.reshape(() => this.resetHitOffset())
  }

  wantsToStand(this: Game_Player): boolean {
    const crawls = this.actor().isStoneEquip(Stone.crawl) && !this.isVoziMode()
    const walks = this.isTriggerLeft() || this.isTriggerRight()
    // These bring her up whatever keys are held.
    if (this.isStagger() || !this.isGrounding() || this.isSquash() || this.isBodyAttacking()) return true
    return this.isPressUp() || !this.isPressDown() || (walks && !crawls)
  }

  isGetDownAttack(this: Game_Player): boolean {
    return crouchSkills.includes(this._bodyAttacking)
  }

  /** Whether a key means the skills for crouching now. */
  isInGetDownSkillMode(this: Game_Player, isDown = this.isPressDown()): boolean {
    if (this.isSquash() || !this.actor().isStoneEquip(Stone.crawl)) return false
    return this._isGetDown || (this.isGrounding() && isDown)
  }
}
