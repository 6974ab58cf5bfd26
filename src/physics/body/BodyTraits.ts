/** How far a body reaches from its anchor. */
export interface HitRect {
  l: number
  t: number
  r: number
  b: number
}

/** What the physics wants to know of a character's battle object. */
export interface BodyTraits {
  readonly hp: number
  readonly team: number
  /** Pixels a step that each step of walking adds, and where that ends. */
  readonly moveStrength: number
  readonly maxMoveSpeed: number
  /** The speed of a jump as it begins; below 0 upwards. */
  readonly jumpStrength: number
  /** All 0: the size of the picture. */
  readonly hitRect: HitRect
  /** How far outside the screen the character still acts; 0 leaves it to whoever asks. */
  readonly hibernateDistanceExpand: number
  readonly hibernateDistanceExpandB: number
  /** A tile that stands for the character when the game asks whether it is near. */
  readonly hibernateX: number
  readonly hibernateY: number
}
