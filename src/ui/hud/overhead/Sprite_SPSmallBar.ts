import { Sprite_HPSmallBar } from './Sprite_HPSmallBar.ts'

const lackEffectTime = 24

/** Its letters blink when a skill was refused for want of SP. */
export class Sprite_SPSmallBar extends Sprite_HPSmallBar {
  private _lackEffectTime = 0

  override data(): number {
    const { sp, msp } = this._character.battleObject()!
    return sp / msp
  }

  override isLackEffect(): boolean {
    if (this._character.pollSpLackEffect()) this._lackEffectTime = lackEffectTime
    if (this._lackEffectTime === 0) return false
    this._lackEffectTime--
    return true
  }
}
