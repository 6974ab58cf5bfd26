import { randomFloat } from '../core/UtilsRandom.ts'

/** A number that shows what a blow has taken, or, below 0, what has healed somebody. */
export interface DamageDigit {
  /** Pixels from the corner of the screen, as the view was then. */
  x: number
  y: number
  vx: number
  vy: number
  /** The tile in that corner: numbers stay on their place when the view moves. */
  dx: number
  dy: number
  damage: number
  /** "player" for numbers that jump off the heroine and her companion. */
  type: 'player' | 'enemy'
  time: number
}

export const maxDigitTime = 105
/** Steps before a number that doesn't jump rises. */
export const digitFloatTime = 14

const fall = { strength: 0.1, fastest: 10 }
const rise = -3

export function jumpingOff(): Pick<DamageDigit, 'vx' | 'vy' | 'type'> {
  return { vx: randomFloat(-3, 3), vy: -randomFloat(2, 6), type: 'player' }
}

/** One step; answers the numbers that still show. */
export function moveDigits(digits: readonly DamageDigit[]): DamageDigit[] {
  for (const digit of digits) {
    digit.time++
    digit.x += digit.vx
    digit.y += digit.vy
    if (digit.type === 'player') digit.vy = Math.min(digit.vy + fall.strength, fall.fastest)
    else if (digit.time > digitFloatTime) digit.vy = rise
  }
  return digits.filter(({ time }) => time <= maxDigitTime)
}
