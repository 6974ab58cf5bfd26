/*
 * Steers the player through the fight with Dode, mostly by working out where things will burst,
 * land or pass. `act` goes by urgency: ducking takes the whole step, then getting off raised
 * ground, then a jump that may go along with the rest. Leaving a mark or a flying shot comes
 * before the inherited `act`, which heals, dodges what `dangersOf` reports, or calls `fight`.
 * `begins` is shared between steps, as a leap is measured from where it started.
 */
import {
  Game_DodeCircleBullet,
  Game_DodeCrossBullet,
  Game_DodeDashBullet,
  Game_DodeFollowBullet,
  Game_DodeLaser,
  Game_DodeLockon,
  Game_DodeProp,
  Game_DodeShield,
} from '../../../../src/behaviors/bosses/dode/missiles.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import { CarefulInHall, type Seen } from './CarefulInHall.ts'
import { around, type Danger } from './dangers.ts'
import type { Missile, Sight } from './Player.ts'

const floor = 1152
/** By difficulty: steps until she spins, and until she lashes out. */
const windUps = { easy: { spin: 57, lash: 44 }, usual: { spin: 44, lash: 34 } }
const blast = 500
const smallBlast = 340
const leap = { from: 110, to: 545, over: 92 } as const
const spins = 205
const hem = 130
const lash = { reach: 185, jumps: 12, over: 41 } as const
/** Steps until she dashes, at the difficulties. */
const dashes: Readonly<Record<number, number>> = { [-1]: 47, 0: 36, 0.5: 29, 1: 29 }
const aura = 200
const column = { half: 72, next: 72, over: 28 } as const
const rays = { half: 44, from: 77, over: 112, jumps: 66 } as const
const rises = 20
const high = 130

/** At the wall behind her, or on the floor. */
function burstsAt({ x, y, vx, vy }: Missile): number {
  const wall = vx < 0 ? 0 : $gameMap.pixelWidth()
  // Whichever comes first, wall or floor. From x 600, 200 above the floor, at 10 across and 5
  // down, the floor is 40 steps off, so it bursts at 1000 if the wall is further. Without sideways
  // speed the divisor 1 avoids a division by zero, and the place stays x.
  const steps = Math.min((wall - x) / (vx || 1), vy > 0 ? (floor - y) / vy : Infinity)
  return x + vx * Math.max(0, steps)
}

interface SeenDode extends Seen {
  vx: number
  vy: number
}

/** Out of the way of all that bursts, into where a column has stood, and over what comes along the floor. */
export class CarefulWithDode extends CarefulInHall {
  private begins = 0

  protected override lookCloser(seen: Sight): SeenDode {
    return { ...super.lookCloser(seen), vx: this.boss._vx, vy: this.boss._vy }
  }

  private get windUp(): (typeof windUps)['usual'] {
    // The usual row also serves the harder difficulties.
    return $gameSystem.difficulty() < 0 ? windUps.easy : windUps.usual
  }

  dangersOf(seen: SeenDode): Danger[] {
    const { x, y, vx, vy, ahead, skill, since, missiles } = seen
    const now = since + this.reaction
    const dangers: Danger[] = []
    // Kept from the first step of a skill, because x moves on during the leap while the struck
    // stretch stays put: from 400 facing right it is 510 to 945.
    if (since === 0) this.begins = x
    if (/_jumpattack/.test(skill) && now < leap.over) {
      const [near, far] = [this.begins + ahead * leap.from, this.begins + ahead * leap.to]
      dangers.push([Math.min(near, far), Math.max(near, far)])
    }
    if (skill === 'dode_laser' && now > 22) dangers.push(around(x, column.half))
    if (skill === 'dode_circle_bullet' && now > 20 && now < 90) dangers.push(around(x, 260))
    if (/_laser_h$/.test(skill) && now < rays.over) dangers.push(around(x, 170))
    // The spin in the air is left out here; the next two cases follow it up and down.
    if (/_rotate_attack(_easy)?$/.test(skill) && !/jump/.test(skill) && now < this.windUp.spin + 9)
      dangers.push(around(x, spins))
    if (/_jump_rotate/.test(skill) && now > 30 && vy < 0) dangers.push(around(x, aura))
    if (/_jump_rotate/.test(skill) && since > 30 && vy >= 0) {
      // Solves the fall with 0.4 more speed a step: from rest, 320 above the floor, it takes 40
      // steps, so at 5 sideways she lands 200 further on. The `Math.max` keeps the root real when
      // she is already below the floor.
      const falls = (-vy + Math.sqrt(vy * vy + 0.8 * Math.max(0, floor - y))) / 0.4
      dangers.push(around(x + vx * falls, aura))
    }
    for (const missile of missiles) {
      const { body, x, vx, vy } = missile
      if (body instanceof Game_DodeLaser) dangers.push(...this.columns(body, x))
      // A ball at rest has no course yet, so no place to burst can be told.
      if (body instanceof Game_DodeDashBullet && Math.hypot(vx, vy) > 1)
        dangers.push(around(burstsAt(missile), body._fastStartMove ? smallBlast : blast))
    }
    return [...dangers, ...this.lines(seen)]
  }

  columns(body: Game_DodeLaser, x: number): Danger[] {
    const age = body._age
    // A young column is dangerous itself. Later its place is free and the neighbours are not: for
    // one at 500 these are 360 to 496 and 504 to 640, and the 4 taken off each half leave that
    // narrow gap to stand in. With no copies left there are no neighbours.
    if (age < column.over) return [around(x, column.half)]
    if (body._copyCount === 0) return []
    const sides = body._isSingleDir ? [body.ahead()] : [-1, 1]
    return sides.map(side => around(x + side * column.next, column.half - 4))
  }

  /** Where a ray will go through her, standing. */
  lines({ skill, since }: SeenDode): Danger[] {
    const now = since + this.reaction
    if (!/_laser_/.test(skill) || since < 10 || now > rays.over) return []
    const aim = this.boss.fightState._bodyAttackParameterA
    const muzzle = this.muzzle(skill)
    const angles = $gameSystem.difficulty() === -1 ? [aim] : [aim, aim + Math.PI / 2]
    return angles.flatMap((angle): Danger[] => {
      // The angle is at right angles to the ray, so angle 0 means an upright one.
      const [nx, ny] = [Math.cos(angle), Math.sin(angle)]
      // An almost level ray would cover nearly the whole floor and bring the divisor close to
      // zero; stepping aside is no help there.
      if (Math.abs(nx) < 0.35) return []
      // The ray's own half width plus the player's, 24 across and 44 up, slanted to the floor: 68
      // for an upright ray, about 130 at 45 degrees.
      const half = (rays.half + 24 * Math.abs(nx) + 44 * Math.abs(ny)) / Math.abs(nx)
      return [around(muzzle.x - (ny * (floor - 44 - muzzle.y)) / nx, half)]
    })
  }

  private muzzle(skill: string): { x: number; y: number } {
    const [x, y] = /_v$/.test(skill) ? [0, 40] : /_hv$/.test(skill) ? [24, 24] : [30, 4]
    // The offset is given as if facing right, so it is mirrored by `ahead()`; y grows downwards,
    // hence the minus.
    return { x: this.boss.physicsCenterX() + x * this.boss.ahead(), y: this.boss.physicsCenterY() - y }
  }

  override act(seen: Seen): void {
    const dode = seen as SeenDode
    if (this.ducks(dode)) {
      this.duck(dode)
      return
    }
    // nobody stands on her head for long
    if ($gamePlayer.isGrounding() && $gamePlayer.py < floor - 100) {
      // Close to a wall there is only one way down; elsewhere she leaves by the side she is
      // already on.
      const side =
        seen.x < 160 ? 1 : seen.x > $gameMap.pixelWidth() - 160 ? -1 : Math.sign($gamePlayer.px - seen.x)
      this.hold(side < 0 ? 'left' : 'right')
      return
    }
    if (this.mustJump(dode)) this.jumpHigh()
    // The order matters: the mark is left first, and a shot is looked at only if no mark is near.
    // Either one skips healing and fighting for this step.
    if (!this.leaveMark(dode) && !this.leaveWay(dode)) super.act(seen)
  }

  /** Out of a stroke it takes a dash. */
  duck({ x }: SeenDode): void {
    if ($gamePlayer.fightState._bodyAttacking.includes('normal')) {
      this.away(x)
      this.tap('bullet')
    } else this.hold('down')
  }

  ducks({ x, skill, since, missiles }: SeenDode): boolean {
    const now = since + this.reaction
    // waves leave her on the higher difficulties
    const passes = $gameSystem.difficulty() > 0 ? 30 : 7
    if (/_jump_normal/.test(skill) && now < this.windUp.lash + passes && this.distance(x) < 400) return true
    const spun = now - this.windUp.spin
    // Only from outside the spin itself; nearer than that `dangersOf` sends her away instead.
    if (/e_rotate_attack/.test(skill) && spun > -4 && spun < passes && this.distance(x) > spins) return true
    return missiles.some(({ body, x, vx, vy }) => {
      if (!(body instanceof Game_DodeProp) || Math.abs(vy) > 1) return false
      const way = ($gamePlayer.px - x) * Math.sign(vx)
      return way > -160 && way < 330
    })
  }

  /** Over her dash, over a ray along the floor, and over the last of her sweeps. */
  mustJump(seen: SeenDode): boolean {
    const { x, y, vx, skill, since } = seen
    const now = since + this.reaction
    const way = ($gamePlayer.px - x) * Math.sign(vx) - Math.abs(vx) * this.reaction
    // Already dashing: at 14 a step she jumps when the boss is less than 340 short of her, or up
    // to 80 past.
    if (/_dash/.test(skill) && Math.abs(vx) > 8) return way > -80 && way < 60 + Math.abs(vx) * rises
    if (/_dash/.test(skill)) {
      const ahead = ($gamePlayer.px - x) * seen.ahead
      // Still winding up: what is left of that plus the way to her. At difficulty 0 and 200 ahead
      // that is 36 - now + 10, so she jumps from step 27.
      return ahead > -60 && dashes[$gameSystem.difficulty()]! - now + (ahead - 60) / 14 < rises
    }
    const left = this.windUp.lash - now
    if (/_normal_attack/.test(skill) && !/jump/.test(skill))
      return left < rises && left > -6 && this.distance(x) < lash.reach
    if (/_laser_h$/.test(skill)) return now > rays.jumps && now < rays.over - 10
    if (!/_z_attack$/.test(skill) || Math.abs(vx) < 8) return false
    // The sweep sinks 4 pixels for every 32 across. From y 1000 and 320 away it meets her at 1040,
    // low enough to need a jump; from 900 it passes overhead at 940.
    const crosses = y + 4 * (Math.abs($gamePlayer.px - x) / 32)
    return way > -100 && crosses > floor - high && crosses < floor + 60
  }

  /** As far as that, whoever stands in the way. */
  leaveMark({ x, missiles }: SeenDode): boolean {
    // The latest mark counts, not the first.
    const mark = missiles.findLast(({ body }) => body instanceof Game_DodeLockon)
    if (!mark || this.distance(mark.x) > blast) return false
    const width = $gameMap.pixelWidth()
    // She keeps to her side of the mark if the blast leaves 40 pixels before that wall, otherwise
    // she crosses over: left of a mark at 450 she has to run right.
    const isLeft = $gamePlayer.px < mark.x ? mark.x > blast + 40 : mark.x > width - blast - 40
    this.towards(isLeft ? 0 : width)
    const way = (x - $gamePlayer.px) * (isLeft ? -1 : 1)
    // With the boss less than 150 ahead on that way she goes over her, otherwise she dashes.
    if (way > 0 && way < 150) this.jumpHigh()
    else this.tap('bullet')
    return true
  }

  /** Of what flies by itself. */
  leaveWay({ missiles }: SeenDode): boolean {
    const shots = missiles.filter(
      ({ body }) =>
        body instanceof Game_DodeFollowBullet ||
        body instanceof Game_DodeCircleBullet ||
        body instanceof Game_DodeCrossBullet ||
        body instanceof Game_DodeDashBullet,
    )
    // False when nothing would come within 76 pixels in the next 50 steps, and then the ordinary
    // step goes on.
    return this.avoid(shots, 76, 50)
  }

  fight({ x, y, missiles }: Seen, dangers: readonly Danger[]): void {
    const waiting = missiles.find(
      ({ body, vx, vy }) =>
        body instanceof Game_DodeDashBullet && vx === 0 && vy === 0 && this.distance(body.px) < 500,
    )
    // A resting ball is struck only if it is nearer than the boss, and this goes before the
    // blanket.
    if (waiting && !waiting.body.isDeath() && this.distance(waiting.x) < this.distance(x))
      this.strikeAt(waiting.x, floor, dangers)
    // under her blanket blows do her good: only the hem is struck
    else if (missiles.some(({ body }) => body instanceof Game_DodeShield))
      this.strikeAt(x + Math.sign($gamePlayer.px - x) * hem, floor, dangers)
    else if (y > floor - 260) this.strikeAt(x, y, dangers)
  }
}
