import type { DamageDigit } from '../../../combatdata/damageDigits.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { digitsOnSheet, Sprite_Digit } from './Sprite_Digit.ts'

/** Times the usual size, as it pops out. */
const firstSize = 4

function sheetOf({ damage, type }: DamageDigit): string {
  if (damage < 0) return 'map_digit_recover'
  return type === 'player' ? 'map_digit_player_damage' : 'map_digit_enemy_damage'
}

/** What a blow took or a cure gave, as it flies off. */
export class Sprite_DamageDigit extends Sprite {
  readonly digit: DamageDigit

  constructor(digit: DamageDigit) {
    super()
    this.digit = digit
    this.createDigit()
    this.update()
  }

  /** The 1 is narrow. A cure leaves room for a sign. */
  createDigit(): void {
    const sheetName = sheetOf(this.digit)
    const { width, height } = ImageManager.loadUI(sheetName)
    const cell = width / digitsOnSheet
    const narrower = Math.trunc(cell / 6)
    const text = String(this.digit.damage)
    let x = (-cell * text.length) / 2
    for (const sign of text) {
      if (sign === '1') x -= narrower
      if (sign !== '-') this.addChild(new Sprite_Digit(sheetName, Number(sign))).position.set(x, -height / 2)
      if (sign === '1') x -= narrower
      x += cell
    }
  }

  override update(): void {
    super.update()
    this.updateAlpha()
    this.updatePosition()
    this.updateScale()
  }

  alphaStartTime(): number {
    return 0.66
  }

  updateAlpha(): void {
    const start = this.alphaStartTime()
    const age = this.digit.time / $gameMap.maxDigitTime()
    this.alpha = Math.min(1, 1 - (age - start) / (1 - start))
  }

  /** Stays where it is on the map. */
  updatePosition(): void {
    const { x, y, dx, dy } = this.digit
    const scale = $gameMap.scale()
    this.position.set(
      Math.round((x + $gameMap.tileWidth() * (dx - $gameMap.displayX())) * scale),
      Math.round((y + $gameMap.tileHeight() * (dy - $gameMap.displayY())) * scale),
    )
  }

  updateScale(): void {
    const { damage, type, time } = this.digit
    if (type === 'player' && damage >= 0) return
    const popTime = $gameMap.digitFloatTime()
    this.scale.set(Math.max(1, 1 + ((popTime - time) * (firstSize - 1)) / popTime))
  }
}
