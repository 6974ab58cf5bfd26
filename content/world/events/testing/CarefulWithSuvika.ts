import {
  Game_SuvikaButterflyBullet,
  Game_SuvikaFlame,
  Game_SuvikaLaser,
  Game_SuvikaRotateBullet,
  Game_SuvikaShield,
  Game_SuvikaShieldBullet,
} from '../../../../src/behaviors/bosses/suvika/missiles.ts'
import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import { CarefulInHall, type Seen } from './CarefulInHall.ts'
import { around, type Danger } from './dangers.ts'
import type { Missile } from './Player.ts'

const floor = 1056
const ring = 300
const spike = 64
const rises = 18
const hair = 30
/** Steps until either of her answers is over, and she stands open. */
const over = 62

/** Strikes once or twice, then sees to what comes of it. */
export class CarefulWithSuvika extends CarefulInHall {
  dangersOf({ x, ahead, skill, since, missiles }: Seen): Danger[] {
    const now = since + this.reaction
    const dangers: Danger[] = []
    if (/attack2/.test(skill) && now < 60) dangers.push(ahead > 0 ? [x - 90, x + 370] : [x - 370, x + 90])
    for (const { body, x } of missiles)
      if (body instanceof Game_SuvikaFlame && !body.isDeath()) dangers.push(around(x, spike))
    return dangers
  }

  override act(seen: Seen): void {
    const { missiles } = seen
    if (this.mustJump(seen)) this.jumpHigh()
    const lasers = missiles.filter(({ body }) => body instanceof Game_SuvikaLaser)
    if (lasers.length === 2) this.stayBetween(lasers, seen)
    else if (!this.leaveWay(seen)) super.act(seen)
  }

  /** Over her needle, and over a thread along the floor. */
  mustJump({ x, ahead, skill, since }: Seen): boolean {
    const now = since + this.reaction
    if (!/attack1/.test(skill) || now > 64) return false
    const way = ($gamePlayer.px - x) * ahead
    if (now < 36) return way > -60 && 36 - now + (way - 60) / 16 < rises
    return way > -80 && way < 60 + 16 * rises
  }

  stayBetween(lasers: Missile[], seen: Seen): void {
    // they are faster than she is
    const later = this.reaction + 16
    const [left, right] = lasers.map(({ x, vx }) => x + vx * later).sort((a, b) => a - b)
    const middle = (left! + right!) / 2
    const off = middle - $gamePlayer.px
    if (Math.abs(off) > 24) this.towards(middle)
    if (Math.abs(off) > 80 && this.isFacing(middle)) this.tap('bullet')
    else if (Math.abs(off) < 60 && this.distance(seen.x) < 110 && this.isFacing(seen.x)) this.tap('attack')
  }

  /** Of what flies by itself. */
  leaveWay({ missiles }: Seen): boolean {
    const shots = missiles.filter(
      ({ body }) =>
        body instanceof Game_SuvikaButterflyBullet ||
        body instanceof Game_SuvikaShieldBullet ||
        (body instanceof Game_SuvikaRotateBullet && body.opacity() > 0),
    )
    return this.avoid(shots, hair + 40, 40)
  }

  fight({ x, y, skill, since, missiles }: Seen, dangers: readonly Danger[]): void {
    const hasShield = missiles.some(({ body }) => body instanceof Game_SuvikaShield)
    const butterfly = missiles.find(
      ({ body, vx, vy }) => body instanceof Game_SuvikaButterflyBullet && vx === 0 && vy === 0,
    )
    if (butterfly && this.distance(butterfly.x) < 200 && butterfly.y > floor - 260)
      this.strikeAt(butterfly.x, butterfly.y + 24, dangers)
    // she winds up for something: it is too late for a stroke
    else if (/attack/.test(skill) && since + this.reaction < over && !hasShield && this.distance(x) < ring)
      this.keepAway(x)
    else if (y > floor - 200) this.strikeAt(x, y, dangers)
  }

  private keepAway(x: number): void {
    const width = $gameMap.pixelWidth()
    if ($gamePlayer.px > 160 && $gamePlayer.px < width - 160) this.away(x)
  }
}
