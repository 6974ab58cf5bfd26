/*
 * Counts in _chargeTime how long the attack key is held, and asks for a charge attack when it is
 * let go after a full charge. updateCharge remembers the old count, changes it, and has showCharge
 * compare the two, so that effects and sounds start as a mark is passed.
 */
import { randomElement } from '../../core/UtilsRandom.ts'
import { $gameMap, $gameTemp } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { isHeld } from './buttons.ts'
import { Stone } from './stones.ts'

/** Steps from which one sees that the heroine gathers strength, and from which it is enough. */
const threshold = 24
const full = 120

const effects = { charging: 96, charged: 97 } as const
const startSounds = ['charge_start1', 'charge_start2', 'charge_start3'] as const

/** The heroine gathers strength while the attack key is held. Only a full charge makes her blow stronger. */
export class Charging {
  chargeThreshold(): number {
    return threshold
  }

  maxChargeTime(): number {
    return full
  }

  updateCharge(this: Game_Player): void {
    const before = this._chargeTime
    const holds = isHeld('attack') && !this.isAngoraCat()
    // Staggering or lacking the stone empties the charge even while the key is held. If the key is
    // let go during an event, the count waits unchanged until the event is over.
    if (this.isStagger() || !this.actor().isStoneEquip(Stone.charge)) this._chargeTime = 0
    else if (holds) this._chargeTime++
    else if (!$gameMap.isEventCurrentRunning()) this.releaseCharge()
    this.showCharge(before)
  }

  releaseCharge(this: Game_Player): void {
    const skill = this.isInGetDownSkillMode() ? 'get_down_charge_attack' : 'charge_attack'
    // The attack is requested only with a full charge. If it is refused, the charge is kept and
    // asked for again at the next update.
    if (this._chargeTime < full || this.isAngoraCat() || this.requestBodyAttack(skill)) this._chargeTime = 0
  }

  showCharge(this: Game_Player, before: number): void {
    const now = this._chargeTime
    // True only in the step from 24 to 25, so the sound starts once for each charge.
    if (before === threshold && now > threshold) {
      this.showChargeEffect(effects.charging)
      playNormalSe(randomElement(startSounds)!)
    }
    if (before < full && now >= full) {
      this.showChargeEffect(effects.charged)
      playNormalSe('charge_ok')
    }
    // Goes on only when a charge has just dropped to zero, to take away whatever it had started.
    if (before === 0 || now !== 0) return
    for (const id of Object.values(effects)) $gameTemp.requestRemoveAnimation([this], id)
    for (const name of startSounds) ports.sound.stopSpecifySe(name)
  }

  showChargeEffect(this: Game_Player, id: number): void {
    this.requestAnimation(id, { physicsPosition: true, unique: true, z: this.screenZ() })
  }

  /**
   * Brings back the effects that fit the present count, without their sounds; a full charge shows
   * both.
   */
  restartChargeAnimation(this: Game_Player): void {
    if (!isHeld('attack')) return
    if (this._chargeTime >= threshold) this.showChargeEffect(effects.charging)
    if (this._chargeTime >= full) this.showChargeEffect(effects.charged)
  }
}
