import type { Eyes } from '../../figures/poses.ts'

/**
 * How a creature carries itself in one frame; each kit shows it in its own way. Lengths are pixels of a creature that
 * is 26 wide: larger ones go farther.
 */
export interface CreaturePose {
  /** Its height, 1 at rest; what it loses there it gains in width. */
  squash?: number
  /** 1 as usual; smaller when it makes itself small. */
  size?: number
  /** Degrees that it leans forward, its feet on the ground. */
  tilt?: number
  /** Curled up to a ball, and turned by so many degrees. */
  turn?: number
  lift?: number
  /** How much of it is in the ground: 0 to 1. */
  sunk?: number
  reach?: number
  /** How far legs, wings or petals have come on their round: 0 to 1. */
  phase?: number
  /** How far its feet swing on that round: 0 standing, 1 walking. */
  stride?: number
  /** Wings, fins or arms: 0 folded, 1 spread. */
  spread?: number
  /** Mouth, beak, petals, hatch: 0 shut, 1 as wide as it goes. */
  open?: number
  eyes?: Eyes
  /** Strength that it gathers before it lets go: 0 to 1. */
  glow?: number
  /** What it carries is in its hand. */
  holds?: boolean
  /** The trace of its blow, from and to: 0 before it, 90 above, -90 below. */
  slash?: readonly [from: number, to: number]
}

export interface CreatureMove {
  frames: readonly CreaturePose[]
  /** Steps that each frame lasts. */
  speed: readonly number[]
  /** Stays on its last frame. */
  once?: boolean
  /** Of a blow: frames before it, in it and after it. The skill that shows it gives them their steps. */
  phases?: readonly number[]
}
