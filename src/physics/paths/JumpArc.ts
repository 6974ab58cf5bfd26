import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** What a single jump reaches: a parabola and, from where the fall is at full speed, a straight line. */
export class JumpArc {
  /** y = a x² + b x, then y = c x + d. */
  private readonly a: number
  private readonly b: number
  private readonly c: number
  private readonly d: number
  /** Below 0: y grows downwards. */
  private readonly maxJumpHeight: number
  private readonly halfMaxX: number
  private readonly toLineMaxX: number
  private readonly gravity: number
  private readonly speed: number

  constructor(jumper: Game_CharacterBase, speed: number, jumpStrength: number) {
    const gravity = $gameMap.g() + jumper.g()
    const stepsToTop = Math.abs(jumpStrength / gravity)
    const height = (jumpStrength * stepsToTop) / 2
    const half = stepsToTop * speed
    const line = (stepsToTop + ($gameMap.mg() + jumper.mg()) / gravity) * speed
    this.a = -height / half ** 2
    this.b = (2 * height) / half
    this.c = $gameMap.mg() / speed
    this.d = this.a * line ** 2 + this.b * line - this.c * line
    this.maxJumpHeight = height
    this.halfMaxX = half
    this.toLineMaxX = line
    this.gravity = gravity
    this.speed = speed
  }

  /** Pixels between the arc and a point below it (`x`, `y`), seen from where the jump begins; above it, less than 0. */
  roomAt(x: number, y: number): number {
    const far = Math.abs(x)
    if (far > this.toLineMaxX) return y - this.c * far - this.d
    if (far < this.halfMaxX) return y - this.maxJumpHeight
    return y - this.a * far * far - this.b * far
  }

  /** So near, a jumper may still be on the way up. */
  isRise(x: number): boolean {
    return Math.abs(x) < this.halfMaxX
  }

  /** How far somebody gets who runs off an edge and falls so deep. */
  fallReach(depth: number): number {
    return depth > 0 ? this.speed * Math.sqrt((2 * depth) / this.gravity) : 0
  }
}
