import { $gameMap, $gamePlayer } from '../../../../src/model/globals.ts'
import type { Game_Bullet } from '../../../../src/statem/bullets/Game_Bullet.ts'
import { type Danger, isIn, nearestSafe } from './dangers.ts'
import { Player, type Sight } from './Player.ts'

/** Of her HP, below which she takes something from her bag. */
const thirsty = 0.5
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

  override act(seen: Seen): void {
    const { hp, mhp } = $gamePlayer.battleObject()
    if (hp < mhp * thirsty) this.tap('item')
    const dangers = this.dangersOf(seen)
    const { px } = $gamePlayer
    if (isIn(px, dangers)) {
      const safe = nearestSafe(px, dangers, seen.y > $gamePlayer.py - tall ? seen.x : undefined)
      if (this.distance(safe) > 6) this.towards(safe)
      // that also ends a stroke
      if (this.distance(safe) > 60) this.tap('bullet')
    } else this.fight(seen, dangers)
  }

  /** A body whose feet are at that place. */
  strikeAt(x: number, y: number, dangers: readonly Danger[] = []): void {
    const height = $gamePlayer.py - y
    const isHigh = height > reach.high
    const near = isHigh ? reach.beside - 20 : reach.ahead - 30
    const next = $gamePlayer.px + Math.sign(x - $gamePlayer.px) * 30
    if ((this.distance(x) > near || (!isHigh && !this.isFacing(x))) && !isIn(next, dangers)) this.towards(x)
    if (this.distance(x) > reach.ahead) return
    if (height > reach.up - 20 && height < jumps + reach.up) {
      if ($gamePlayer.isGrounding() || $gamePlayer.vy > -2) this.tap('jump')
      else this.hold('jump')
    }
    if (!isHigh) this.tap('attack')
    else if (height < reach.up && this.distance(x) < reach.beside) {
      this.hold('up')
      this.tap('attack')
    }
  }
}
