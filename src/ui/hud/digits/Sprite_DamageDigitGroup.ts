import type { DamageDigit } from '../../../combatdata/damageDigits.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { betweenSides } from '../onScreen.ts'
import { signHalf } from '../overhead/placeOverhead.ts'
import { Sprite_DamageDigit } from './Sprite_DamageDigit.ts'
import { Sprite_InteractSign } from './Sprite_InteractSign.ts'

const pulse = { least: 0.5, most: 1 } as const

/** Numbers that fly off whom a blow has hit, and signs over the heroine where a key would start something. */
export class Sprite_DamageDigitGroup extends Sprite {
  private readonly _interactSign = this.addChild(new Sprite_InteractSign('interact'))
  private readonly _interactDownSign = this.addChild(new Sprite_InteractSign('interact_down'))
  private readonly _digits = this.addChild(new Sprite())
  private readonly _shown = new Map<DamageDigit, Sprite_DamageDigit>()
  private _interactAlphaDir = false

  override update(): void {
    this.updateDigits()
    super.update()
    this.updateInteractSign()
  }

  updateDigits(): void {
    const digits = $gameMap.damageDigit()
    for (const [digit, sprite] of this._shown)
      if (!digits.includes(digit)) {
        sprite.destroy()
        this._shown.delete(digit)
      }
    for (const digit of digits)
      if (!this._shown.has(digit))
        this._shown.set(digit, this._digits.addChild(new Sprite_DamageDigit(digit)))
  }

  updateInteractSign(): void {
    this._interactSign.show($gamePlayer.interactSign())
    this._interactDownSign.show($gamePlayer.interactSignDown())
    if (!this._interactSign.visible && !this._interactDownSign.visible) return
    this.updateInteractSignAlpha()
    this.updateInteractSignPos()
  }

  interactSignFadeSpeed(): number {
    return 0.012
  }

  updateInteractSignAlpha(): void {
    const change = this._interactAlphaDir ? this.interactSignFadeSpeed() : -this.interactSignFadeSpeed()
    const alpha = Math.min(Math.max(this._interactSign.alpha + change, pulse.least), pulse.most)
    if (alpha === pulse.least) this._interactAlphaDir = true
    else if (alpha === pulse.most) this._interactAlphaDir = false
    this._interactSign.alpha = alpha
    this._interactDownSign.alpha = alpha
  }

  /** One sign alone stands where the lower one does. */
  updateInteractSignPos(): void {
    const lower = [$gamePlayer.interactSignDownX(), $gamePlayer.interactSignDownY()] as const
    const areBoth = this._interactSign.visible && this._interactDownSign.visible
    this._interactDownSign.position.set(...lower)
    if (areBoth) this._interactSign.position.set($gamePlayer.interactSignX(), $gamePlayer.interactSignY())
    else this._interactSign.position.set(...lower)
    // at the sides of the screen they stay whole
    for (const sign of [this._interactSign, this._interactDownSign]) sign.x = betweenSides(sign.x, signHalf)
  }
}
