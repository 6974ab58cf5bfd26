import {
  Game_SuvikaButterflyBullet,
  Game_SuvikaFlame,
  Game_SuvikaLaser,
  Game_SuvikaRotateBullet,
  Game_SuvikaShieldBullet,
} from '../../../../src/behaviors/bosses/suvika/missiles.ts'
import { $gamePlayer } from '../../../../src/engine/model/game.ts'
import { CarefulInHall, type Seen } from './CarefulInHall.ts'
import { around, type Danger } from './dangers.ts'
import type { Missile } from './Player.ts'

const floor = 1056
const ring = 300
const spike = 64
const hair = 30
const rises = 18
/** Steps of her answers: from when to when she flies, and her scissors take her along. */
const flies = { from: 36, until: 60 } as const
const cuts = { from: 30, until: 56 } as const
/** How far behind her middle nothing reaches. */
const behind = 50

/** Strikes once or twice, then sees to what comes of it. */
export class CarefulWithSuvika extends CarefulInHall {
  dangersOf({ missiles }: Seen): Danger[] {
    const dangers: Danger[] = []
    for (const { body, x } of missiles)
      if (body instanceof Game_SuvikaFlame && !body.isDeath()) dangers.push(around(x, spike))
    return dangers
  }

  override act(seen: Seen): void {
    const { missiles } = seen
    if (this.leapAlong(seen) || this.getBehind(seen)) return
    const lasers = missiles.filter(({ body }) => body instanceof Game_SuvikaLaser)
    // until then they go where she goes
    const areOnTheirWay = lasers.some(({ vx }) => vx !== 0)
    if (lasers.length === 2 && areOnTheirWay) this.stayBetween(lasers, seen)
    else if (!this.leaveWay(seen)) super.act(seen)
  }

  /** Over her needle, to where it takes her. */
  leapAlong({ x, ahead, skill, since }: Seen): boolean {
    const now = since + this.reaction
    if (!/attack1/.test(skill) || now > flies.until || !this.isBefore(x, ahead)) return false
    if (now > flies.from - rises) this.jumpHigh()
    if (now > flies.from) this.hold(ahead > 0 ? 'right' : 'left')
    return true
  }

  /** She doesn't turn while she winds up: after a dash right through her, her scissors meet nobody. */
  getBehind({ x, ahead, skill, since }: Seen): boolean {
    const now = since + this.reaction
    if (!/attack2/.test(skill) || now > cuts.until) return false
    const back = x - ahead * (behind + 20)
    const isBefore = this.isBefore(x, ahead)
    if (!isBefore && now < cuts.from) return false
    // she slides on as they close
    this.towards(back)
    if (isBefore && this.isFacing(back)) this.tap('bullet')
    return true
  }

  private isBefore(x: number, ahead: number): boolean {
    const before = ($gamePlayer.px - x) * ahead
    return before > -behind && before < ring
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

  fight({ x, y, missiles }: Seen, dangers: readonly Danger[]): void {
    const butterfly = missiles.find(
      ({ body, vx, vy }) => body instanceof Game_SuvikaButterflyBullet && vx === 0 && vy === 0,
    )
    if (butterfly && this.distance(butterfly.x) < 200 && butterfly.y > floor - 260)
      this.strikeAt(butterfly.x, butterfly.y + 24, dangers)
    else if (this.distance(x) > 2 * ring && dangers.length === 0) this.closeIn(x)
    else this.strikeAt(x, y, dangers)
  }
}
