import {
  Game_DizoDollLaser,
  Game_DizoTurningBall,
  Game_MechineNeedlesBall,
} from '../../../../src/behaviors/bosses/measuringDoll/missiles.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import { easings } from '../../../../src/engine/model/tween/easing.ts'
import { PhysicsFlag } from '../../../../src/physics/body/collisionClasses.ts'
import { type Course, lookAhead, safestWay, shortJump, stays, touches, type Way } from './footwork.ts'
import { type Missile, Player, type Sight } from './Player.ts'

const reach = 110
/** Steps from one jump of the red ball to the next, and of her wind-up before she dashes. */
const rhythms: Readonly<Record<number, number>> = { [-1]: 65, 0: 55, 0.5: 50, 1: 45 }
const dashesAfter: Readonly<Record<number, number>> = { [-1]: 58, 0: 46, 0.5: 36, 1: 36 }
const spoolsAfter: Readonly<Record<number, number>> = { [-1]: 52, 0: 42, 0.5: 36, 1: 36 }
/** Steps from the first sign of a line until it comes. */
const linesWait: Readonly<Record<number, number>> = { [-1]: 70, 0: 60, 0.5: 55, 1: 50 }
/** So far behind her the red ball comes to rest. */
const beyond = 168
/** How fast it comes, and how far above her feet. */
const spool = { speed: 7, above: 66 } as const
const strokeTakes = 16
const dashSpeed = 28
/** How near to a dive nobody should stand, and for how long. */
const crash = { reach: 210, steps: 18 } as const
/** Steps that the blue ball follows her before it is time to run. */
const runsFrom = 110
const tooNear = 84

const floor = 864
const radius = { rolling: 54, rolledUp: 34 } as const

const isRolling = ({ body }: Missile) =>
  body instanceof Game_DizoTurningBall || body instanceof Game_MechineNeedlesBall
const isWarning = ({ picture }: Missile) => picture === ';warning'

type Place = readonly [x: number, y: number]

interface Seen extends Sight {
  /** Nobody knows yet where she comes out of the air, and what for. */
  isGone: boolean
}

/** Hops over what rolls, ducks below what comes down, and runs when the blue one swells. */
export class CarefulWithDoll extends Player<Seen> {
  private flight = 0
  private linesSince = 0
  private airborne = 0
  private from: Place = [0, 0]
  private to: Place = [0, 0]
  private isMeasured = false
  private way: Way = stays

  protected override lookCloser(seen: Sight): Seen {
    return {
      ...seen,
      isGone: !seen.skill && (this.boss._physicsFlag !== PhysicsFlag.unit || this.boss._blinkFrame > 0),
    }
  }

  override act(seen: Seen): void {
    this.heal()
    if (seen.skill) this.isMeasured = seen.skill === 'dizo_doll_laser_summon'
    if (this.dodge(seen) || this.leaveWay(seen)) return
    if (!seen.isGone) this.strikeAt(seen)
  }

  /** What her skill is about, and whether that keeps her busy. */
  dodge(seen: Sight): boolean {
    const { x, skill, since, missiles } = seen
    const now = since + this.reaction
    const difficulty = $gameSystem.difficulty()
    if (this.duck(missiles, difficulty)) return true
    if (skill.startsWith('dizo_doll_ball_summon') && since < spoolsAfter[difficulty]!)
      return this.meetSpool(seen, spoolsAfter[difficulty]! - now)
    if (skill === 'dizo_doll_red_ball') {
      this.leaveWay(seen, [this.courseOfBall(x, seen.y, now, rhythms[difficulty]!)])
      return true
    }
    if (/_down_dash(_easy|_hard)?$/.test(skill)) return this.keepAway(x, crash.reach)
    if (skill === 'dizo_doll_down_dash_after' && now < crash.steps) return this.keepAway(x, crash.reach)
    if (/doll_dash/.test(skill)) {
      const from = this.boss.ahead() > 0 ? -96 : $gameMap.pixelWidth() + 96
      const passes = dashesAfter[difficulty]! + this.distance(from) / dashSpeed
      if (now > passes - 14 && now < passes + 8) this.hold('jump')
      return true
    }
    if (skill.startsWith('dizo_doll_blue') && this.leaveWay(seen)) return true
    if (skill === 'dizo_doll_blue_ball') return now < runsFrom ? this.tease(x) : this.flee(x)
    return skill === 'dizo_doll_blue_ball_summon' && now < 50 && this.flee(x)
  }

  /** There is time for a stroke or two before it comes: then she leaps over it. */
  private meetSpool(seen: Sight, comesIn: number): boolean {
    const { x, y } = seen
    if (comesIn > strokeTakes && this.distance(x) < reach) return false
    const speed = this.boss.ahead() * spool.speed
    const places = Array.from(
      { length: lookAhead },
      (_, step) => [x + speed * Math.max(0, step - comesIn), y - spool.above] as const,
    )
    return this.leaveWay(seen, [{ places, radius: radius.rolling }])
  }

  /** It keeps time: fastest at first, right through her, and back. */
  private courseOfBall(x: number, y: number, now: number, rhythm: number): Course {
    const beat = now % rhythm
    const beyondHer = ([x, y]: Place): Place => {
      const [dx, dy] = [$gamePlayer.px - x, $gamePlayer.py - 44 - y]
      const share = 1 + beyond / Math.max(1, Math.hypot(dx, dy))
      return [x + dx * share, Math.min(y + dy * share, floor - 32)]
    }
    if (beat === 0 || now <= this.reaction) {
      this.from = now <= this.reaction ? [x, y] : this.to
      this.to = beyondHer(this.from)
    }
    const next = beyondHer(this.to)
    const places = Array.from({ length: lookAhead }, (_, step) => {
      const isNext = beat + step >= rhythm
      const [from, to] = isNext ? [this.to, next] : [this.from, this.to]
      const share = easings.easeOutQuad(((beat + step) % rhythm) / rhythm)
      return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share] as const
    })
    return { places, radius: radius.rolledUp }
  }

  /** As soon as a line comes down, and no stroke before that. */
  duck(missiles: readonly Missile[], difficulty: number): boolean {
    // those that follow her dash leave room for whoever stands
    const lines = missiles.filter(({ body }) => body instanceof Game_DizoDollLaser && this.isMeasured)
    this.linesSince = lines.length > 0 ? this.linesSince + 1 : 0
    if (this.linesSince + this.reaction < linesWait[difficulty]! - 16 || lines.length === 0) return false
    if (!lines.every(isWarning)) this.hold('down')
    return true
  }

  /** It is slower than she is. */
  tease(x: number): boolean {
    if (this.distance(x) > tooNear) return false
    this.keepAway(x, reach)
    return true
  }

  flee(x: number): boolean {
    const width = $gameMap.pixelWidth()
    const goal = x > width / 2 ? 60 : width - 60
    if (this.distance(goal) < 12) return true
    this.towards(goal)
    if (this.isFacing(goal)) this.tap('bullet')
    return true
  }

  /** To the side on which there is room for it, and no other until then. */
  keepAway(x: number, far: number): boolean {
    if (this.distance(x) >= far) {
      this.flight = 0
      return true
    }
    const { left, right } = this.walls()
    const away = $gamePlayer.px > x ? 1 : -1
    const room = away > 0 ? right - x : x - left
    this.flight ||= room > far + 40 ? away : -away
    this.hold(this.flight > 0 ? 'right' : 'left')
    return true
  }

  /** Of all that rolls, and of whatever else comes. */
  leaveWay({ x: goal, missiles }: Sight, others: readonly Course[] = []): boolean {
    const rolling = missiles.filter(missile => !isWarning(missile) && isRolling(missile))
    const courses = [...rolling.map(missile => this.courseOf(missile)), ...others]
    if (courses.length === 0) return false
    const width = $gameMap.pixelWidth()
    const isDown = $gamePlayer.isGrounding()
    if (isDown && touches(courses, stays, floor, width) === 0) {
      this.way = stays
      // nor does she run into it
      const goes = { ...stays, side: goal > $gamePlayer.px ? 1 : -1 }
      return this.distance(goal) > 90 && touches(courses, goes, floor, width) > 0
    }
    this.way = safestWay(courses, { ...this.way, jumpsAfter: this.way.jumpsAfter - 1 }, floor, width, goal)
    const { side, jumpsAfter, isHigh } = this.way
    if (side) this.hold(side > 0 ? 'right' : 'left')
    this.airborne = isDown ? 0 : this.airborne + 1
    if (isDown ? jumpsAfter <= 0 && this.step % 2 : isHigh || this.airborne < shortJump.held)
      this.hold('jump')
    return true
  }

  /** A spool turns to her once it has passed. */
  private courseOf({ body, x, y, vx, vy }: Missile): Course {
    const speed = Math.hypot(vx, vy)
    const { px, py } = $gamePlayer
    const places: Place[] = []
    let wait = 0
    for (let step = -this.reaction; step < lookAhead; step++) {
      x += vx
      y += vy
      if (step >= 0) places.push([x, y])
      if (!(body instanceof Game_DizoTurningBall) || --wait >= 0) continue
      const ahead = vx ? (px - x) * Math.sign(vx) : (py - 44 - y) * Math.sign(vy)
      if (ahead >= -20) continue
      ;[vx, vy] = vx ? [0, speed * Math.sign(py - y)] : [speed * Math.sign(px - x), 0]
      wait = 10
    }
    return { places, radius: radius.rolling }
  }

  strikeAt({ x }: Sight): void {
    if (this.distance(x) > 90 || !this.isFacing(x)) this.closeIn(x)
    if (this.distance(x) < reach + 40) this.strike()
  }
}
