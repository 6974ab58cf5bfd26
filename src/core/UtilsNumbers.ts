/** To the nearest whole number, halves upwards: 2.5 gives 3, -2.5 gives -2. */
export function round(value: number): number {
  return Math.floor(value + 0.5)
}

/** Such a share of the way from one to the other, as a whole number. */
export function between(from: number, to: number, share: number): number {
  return round(from + (to - from) * share)
}

/** As much of the way as one step can be, either way. */
export function limit(way: number, most: number): number {
  return Math.min(Math.max(way, -most), most)
}

/** 1 above 0 and for true, else -1. */
export function sign(value: number | boolean): 1 | -1 {
  return Number(value) > 0 ? 1 : -1
}

/** 1 for everything that counts as true, else -1. */
export function boolSign(value: unknown): 1 | -1 {
  return value ? 1 : -1
}

export function safeDivide(a: number, b: number): number {
  return b === 0 ? 0 : a / b
}

/** To steps of 1/n. */
export function roundWith(n: number, value: number): number {
  return round(value * n) / n
}

/** To a multiple of the step. */
export function roundWith2(value: number, step: number): number {
  return round(value / step) * step
}

/** Strictly between the two, whichever is larger. */
export function isInRange(value: number, a: number, b: number): boolean {
  return value > Math.min(a, b) && value < Math.max(a, b)
}
