/** How far a body reaches from its anchor. */
export interface HitRect {
  l: number
  t: number
  r: number
  b: number
}
