/** A number from 0 to 1 that belongs to a place: the same seed always gives the same map. */
export function chance(seed: number, x: number, y: number): number {
  let mix = Math.imul(x + 17, 73856093) ^ Math.imul(y + 31, 19349663) ^ Math.imul(seed + 7, 83492791)
  mix = Math.imul(mix ^ (mix >>> 15), 0x2c1b3c6d)
  mix = Math.imul(mix ^ (mix >>> 12), 0x297a2d39)
  return ((mix ^ (mix >>> 15)) >>> 0) / 2 ** 32
}

/** Changes slowly from tile to tile: where it is high things crowd, where it is low there is room. */
export function drift(seed: number, x: number, length = 4): number {
  const at = x / length
  const left = Math.floor(at)
  const share = (1 - Math.cos((at - left) * Math.PI)) / 2
  return chance(seed, left, -1) * (1 - share) + chance(seed, left + 1, -1) * share
}
