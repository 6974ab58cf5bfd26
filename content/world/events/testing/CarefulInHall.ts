import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import type { Game_Bullet } from '../../../../src/statem/bullets/Game_Bullet.ts'
import { type Danger, isIn, nearestSafe } from './dangers.ts'
import { type Missile, Player, type Sight } from './Player.ts'

/** How far strokes reach: ahead, above her feet, and straight up. */
const reach = { ahead: 110, beside: 50, high: 90, up: 170 } as const
/** As high as both her jumps take her. */
const jumps = 320
const tall = 88

interface Shot {
  x: number
  y: number
  kind: string
}

export interface Seen extends Sight {
  ahead: number
  shots: Shot[]
}

/** In the count's hall: keeps out of the way of what comes down, and strikes at what is left. */
export abstract class CarefulInHall extends Player<Seen> {
  protected override lookCloser(seen: Sight): Seen {
    const shots = ($gameMap.bullets() as Game_Bullet[]).map(({ px, py, _name }) => ({
      x: px,
      y: py,
      kind: _name,
    }))
    return { ...seen, ahead: this.boss.ahead(), shots }
  }

  abstract dangersOf(seen: Seen): Danger[]
  abstract fight(seen: Seen, dangers: readonly Danger[]): void

  /** Where she would rather be after that, if it is all the same. */
  dodgesTo(_seen: Seen): number | undefined {
    return undefined
  }

  override act(seen: Seen): void {
    this.heal()
    const dangers = this.dangersOf(seen)
    const { px } = $gamePlayer
    if (isIn(px, dangers)) {
      const blocked = seen.y > $gamePlayer.py - tall ? seen.x : undefined
      const safe = nearestSafe(px, dangers, blocked, this.dodgesTo(seen))
      if (this.distance(safe) > 6) this.towards(safe)
      // that also ends a stroke
      if (this.distance(safe) > 60) this.tap('bullet')
    } else this.fight(seen, dangers)
  }

  /** Of what flies by itself, if in the next `steps` it would come nearer to her middle than `near`. */
  avoid(shots: readonly Missile[], near: number, steps: number): boolean {
    if (this.room(shots, steps, 0, false) > near) return false
    const [best] = [-6, 0, 6]
      .flatMap(way =>
        [true, false].map(isJump => ({ way, isJump, room: this.room(shots, steps, way, isJump) })),
      )
      .sort((a, b) => b.room - a.room)
    if (best!.isJump) this.jumpHigh()
    if (best!.way !== 0) this.hold(best!.way < 0 ? 'left' : 'right')
    return true
  }

  /** The nearest that any of them comes, if she goes so many pixels a step, or jumps. */
  private room(shots: readonly Missile[], steps: number, way: number, isJump: boolean): number {
    const { px, py } = $gamePlayer
    let nearest = Infinity
    for (let step = 0; step < steps; step += 2) {
      const dy = isJump ? -Math.max(0, 14.5 * step - 0.25 * step * step) : 0
      const hx = Math.min(Math.max(px + way * step, 40), $gameMap.pixelWidth() - 40)
      for (const { x, y, vx, vy } of shots) {
        const later = step + this.reaction
        nearest = Math.min(nearest, Math.hypot(x + vx * later - hx, (y + vy * later - py + 44 - dy) * 0.7))
      }
    }
    return nearest
  }

  /** A body whose feet are at that place. */
  strikeAt(x: number, y: number, dangers: readonly Danger[] = []): void {
    const height = $gamePlayer.py - y
    const isHigh = height > reach.high
    const near = isHigh ? reach.beside - 20 : reach.ahead - 30
    const next = $gamePlayer.px + Math.sign(x - $gamePlayer.px) * 30
    if ((this.distance(x) > near || (!isHigh && !this.isFacing(x))) && !isIn(next, dangers)) this.towards(x)
    if (this.distance(x) > reach.ahead) return
    if (height > reach.up - 20 && height < jumps + reach.up) this.jumpHigh()
    if (!isHigh) this.tap('attack')
    else if (height < reach.up && this.distance(x) < reach.beside) {
      this.hold('up')
      this.tap('attack')
    }
  }
}
