import { Game_IceMagicBall, Game_IceMagicField } from '../../../../src/behaviors/bosses/heart/iceBlock.ts'
import { Game_HeartSnowBall, Game_IceSpike } from '../../../../src/behaviors/bosses/heart/snow.ts'
import { isHardest } from '../../../../src/combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer, $gameSystem, $gameVozi } from '../../../../src/engine/model/game.ts'
import type { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import { type Missile, Player, type Sight } from './Player.ts'

const floor = 1056
/** On top of the block, from where the ball can be struck. */
const perch = { x: 950, high: 800 }
const onField = 120

/** Steps of her order: when to go to the middle, when it is served, and when it is too late. */
const order = { go: 200, steps: 270, over: 372 }
/** Steps until she lands; how fast one runs, and how far two dashes take one besides. */
const dive = { steps: 194, speed: 6, dashes: 200 }
const spikeReach = 80

interface Seen extends Sight {
  field?: Missile
  ball?: Missile
  isBallWeak: boolean
  snow?: Missile
  spikes: Missile[]
}

const kindOf = (missiles: readonly Missile[], kind: new (...args: never[]) => Game_CharacterBase) =>
  missiles.filter(({ body }) => body instanceof kind && !body.isDeath())

/** Lets Zozuz ride the field while she strikes the ball, and the other way round. Later she gets frozen in time. */
export class CarefulWithHeart extends Player<Seen> {
  /** The wall that she runs for. */
  private refuge = 0

  protected override lookCloser(seen: Sight): Seen {
    const { missiles } = seen
    const ball = kindOf(missiles, Game_IceMagicBall)[0]
    return {
      ...seen,
      field: kindOf(missiles, Game_IceMagicField)[0],
      ball,
      isBallWeak: ball?.picture === ';heart_ice_ball_weak',
      snow: kindOf(missiles, Game_HeartSnowBall)[0],
      spikes: kindOf(missiles, Game_IceSpike),
    }
  }

  override act(seen: Seen): void {
    this.heal()
    if (seen.field && seen.ball) this.thaw(seen, seen.field)
    else if (!this.breakSnow(seen) && !this.flee(seen) && !this.keepFresh(seen) && !this.dodge(seen))
      this.fightHer(seen)
  }

  // ---- while she sits in her ice ----

  private thaw({ isBallWeak, ball }: Seen, field: Missile): void {
    const isUnderBall = Math.abs(field.x - ball!.x) < onField
    const zozuzRides = !$gameVozi.isRemove() && field.x < ball!.x
    if (isBallWeak || isUnderBall || zozuzRides || $gameVozi.isRemove()) this.strikeBall(isBallWeak)
    else if (this.distance(field.x) > 20) this.towards(field.x)
  }

  private strikeBall(isWeak: boolean): void {
    const isUp = $gamePlayer.py < perch.high
    if (this.distance(perch.x) > 30) this.towards(perch.x)
    if (!isUp && this.distance(perch.x) < 200) this.jumpHigh()
    if (isUp && isWeak && $gamePlayer.isGrounding()) this.tap('attack')
  }

  // ---- when she is out of it ----

  /** A few strokes, and it is some time until the next one. */
  private breakSnow({ x, snow, skill }: Seen): boolean {
    if (!snow || (/spatula/.test(skill) && this.distance(x) < 170)) return false
    const way = $gamePlayer.px - snow.x - snow.vx * this.reaction
    const comes = way * snow.vx > 0
    if (Math.abs(way) > (comes ? 280 : 150)) return false
    if (/up_dash|ice_down/.test(skill)) {
      if (Math.abs(way) < 170 && (comes || this.isFacing($gamePlayer.px - way))) this.hold('jump')
      return false
    }
    if (!this.isFacing($gamePlayer.px - way)) this.towards($gamePlayer.px - way)
    else if (Math.abs(way) < 200) this.tap('attack')
    return true
  }

  /** She comes along, but slowly: who waits below her, and then runs for the far wall, is out of reach. */
  private flee(seen: Seen): boolean {
    const { x, skill, since } = seen
    if (!/heart_(up_dash|ice_down)/.test(skill)) {
      this.refuge = 0
      return false
    }
    const { px } = $gamePlayer
    const width = $gameMap.pixelWidth()
    const left = dive.steps - since - this.reaction
    const goal = this.refuge || (x < width / 2 ? width - 60 : 60)
    const room = this.distance(goal)
    const isTime = skill === 'heart_ice_down' && left < (room - dive.dashes) / dive.speed
    if (isTime) this.refuge = goal
    if (!this.refuge) {
      if (!this.sidestep(seen) && this.distance(x) > 60 && Math.sign(goal - px) === Math.sign(x - px))
        this.towards(x)
      return true
    }
    if (room > 10) this.towards(goal)
    if (room > 200 && this.isFacing(goal)) this.tap('bullet')
    return true
  }

  /** A splinter of ice, and the light does nothing to her. */
  private keepFresh(seen: Seen): boolean {
    const { x, skill, since } = seen
    const ordered = skill === 'heart_laser' ? order.steps : 0
    const now = ordered + since + this.reaction
    if (!skill.startsWith('heart_laser') || now < order.go || now > order.over) return false
    // whoever is frozen has nothing more to do
    if ($gamePlayer.isFrozen()) return true
    const middle = $gameMap.pixelWidth() / 2
    if (now < order.steps - 30 && this.sidestep(seen)) return true
    const isBlocked = this.distance(x) < 90 && x > $gamePlayer.px === middle > $gamePlayer.px
    if (this.distance(middle) > 30) this.towards(middle)
    const spikeComes = $gameSystem.difficulty() > 0 ? 300 : 260
    if (isBlocked) this.tap('bullet')
    else if (now > spikeComes - 8 && this.distance(middle) < 90) this.jumpHigh()
    if (now > spikeComes + 4 && $gamePlayer.py < 760) {
      this.hold('up')
      this.tap('attack')
    }
    return true
  }

  private dodge(seen: Seen): boolean {
    const { x, skill, since } = seen
    const now = since + this.reaction
    if (/spatula/.test(skill) && now < 74) {
      // out of its reach, and then over what it throws
      if (now > 32 && now < 66) this.hold('jump')
      this.leave(x, 200)
      if (this.distance(x) < 130 && now < 40) this.tap('bullet')
      return now < 66
    }
    return this.sidestep(seen)
  }

  /** Not where a spike comes down. */
  private sidestep({ x, spikes }: Seen): boolean {
    const landing = spikes.map(landingOf).find(place => this.distance(place) < spikeReach)
    if (landing === undefined) return false
    const { px } = $gamePlayer
    // she stands in the way on one side
    const isBlocked = this.distance(x) < 130 && x > px === px >= landing
    this.hold(px >= landing !== isBlocked ? 'right' : 'left')
    // in the middle of a stroke nobody walks
    if ($gamePlayer.isBodyAttacking()) this.tap('bullet')
    return true
  }

  /** Away from her, or past her out of a corner. */
  private leave(x: number, far: number): void {
    const { px } = $gamePlayer
    const isCornered = px < 90 || px > $gameMap.pixelWidth() - 90
    if (isCornered) this.jumpHigh()
    if (this.distance(x) < far) this[isCornered ? 'towards' : 'away'](x)
  }

  private fightHer({ x, y, spikes }: Seen): void {
    if (y < floor - 150) return
    const next = $gamePlayer.px + Math.sign(x - $gamePlayer.px) * 20
    const isWatched = spikes.some(spike => Math.abs(landingOf(spike) - next) < spikeReach)
    if (!isWatched && (this.distance(x) > 100 || !this.isFacing(x))) this.closeIn(x)
    if (this.distance(x) >= 130) return
    // the ground keeps her cold: first she has to lose it
    if (isHardest() && y > floor - 10) {
      this.hold('up')
      this.tap('attack')
    } else this.strike()
  }
}

/** Where a spike comes down, if it flies and isn't there yet. */
function landingOf({ x, y, vx, vy }: Missile): number {
  const { py } = $gamePlayer
  return vy > 0 && y < py ? x + ((py - 44 - y) * vx) / vy : Infinity
}
