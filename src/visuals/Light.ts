/** A light that a character carries. Colours are shares of 1, lengths in pixels, times in steps. */
export interface Light {
  r: number
  g: number
  b: number
  max: number
  radius: number
  /** It shines only at night. */
  night: boolean
  /** The radius swings out by `animationRadius` and back; 0 keeps it still. */
  animationCycle: number
  animationRadius: number
  animationCycleOffset: number
}
