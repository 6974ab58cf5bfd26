/** What touching a body or a piece of terrain does. */
export interface DamageRecord {
  damage: number
  staggerTime: number
  fx: number
  fy: number
  alive: boolean
  mirror: boolean
  real: boolean
  moveBack: boolean
}

/** Tiled maps and pages of events say the same under the same names, each in its own form. */
export function readDamage(
  numberOf: (name: string) => number,
  isOn: (name: string) => boolean,
): DamageRecord {
  return {
    damage: numberOf('damage'),
    staggerTime: numberOf('staggerTime'),
    fx: numberOf('fx'),
    fy: numberOf('fy'),
    alive: isOn('alive'),
    mirror: isOn('mirror'),
    real: isOn('real'),
    moveBack: isOn('moveBack'),
  }
}
