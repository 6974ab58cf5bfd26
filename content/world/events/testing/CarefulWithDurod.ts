/*
 * Steers the heroine through the fight with Durod, one decision per step. What lookCloser gathers
 * goes to act, which tries the urgent moves in a fixed order; the first that returns true ends the
 * step. After them she leaves the spans that dangersOf marks along the floor, then waits for a gap
 * in the shield, and last picks a target and strikes it. One value outlives a step: dodgeStroke
 * stores where the leap will land and useGap reads it later, so the dodge has to run first.
 * Heights grow downwards, so a smaller y is higher up.
 */
import type { Durod } from '../../../../src/behaviors/bosses/durod/Durod.ts'
import { Game_DurodFairy } from '../../../../src/behaviors/bosses/durod/fairies.ts'
import {
  Game_DurodFairyFireRegion,
  Game_DurodFairyWaterFlower,
  Game_DurodFairyWoodSpike,
  Game_DurodFairyWoodTrunk,
} from '../../../../src/behaviors/bosses/durod/fairyShots.ts'
import {
  Game_DurodFireFlame,
  Game_DurodRecoverProp,
  Game_DurodStone,
} from '../../../../src/behaviors/bosses/durod/missiles.ts'
import { Game_VolmiraStone } from '../../../../src/behaviors/bosses/volmira/missiles.ts'
import { isHardest } from '../../../../src/combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { Axis } from '../../../../src/physics/body/collisionClasses.ts'
import type { Game_Bullet } from '../../../../src/statem/bullets/Game_Bullet.ts'
import { around, type Danger, isIn, nearestSafe } from './dangers.ts'
import { type Missile, Player, type Sight } from './Player.ts'

/** How far strokes reach: ahead, above her feet, and straight up. */
const reach = { ahead: 110, high: 100, up: 180, beside: 56 }
const floor = 816
const shelf = { height: 600, left: 336, right: 1584 }
/** What is higher is easier to reach from a shelf. */
const beyond = 440
/** How far she leaps, and how near one may be when she lands. */
const leap = { turns: 4, long: 270, reach: 148 }
const iceRow = 740
/** A stroke that begins between these steps of her blow meets her: then her shield is open for a moment. */
const gap = { from: 61, to: 66 }
/**
 * Added to 60 in strikeAt: a point 60 ahead of the heroine that is less than 156 from the boss
 * counts as too close to the shield.
 */
const shieldReach = 96
/** From then on no stroke ends in time. */
const dizzyUntil = 150

interface Place {
  x: number
  y: number
}

interface Beam extends Place {
  angle: number
}

interface Seen extends Sight {
  /**
   * Undefined once the gem is dead, so that chooseTarget passes on to the fairies.
   */
  gem?: Place
  isOpen: boolean
  /** Who strikes her now strikes her shield, and it strikes back. */
  isShielded: boolean
  ahead: number
  ice: number[]
  beams: Beam[]
  isDizzy: boolean
}

/** Deals with the fairies first, then with the gem, and with her while she is dizzy. */
export class CarefulWithDurod extends Player<Seen> {
  /**
   * Written by dodgeStroke at one exact step of the leap and kept until the next leap, because the
   * boss's own x is no guide to the landing while she is in the air.
   */
  private leapsTo = 0

  protected override lookCloser(seen: Sight): Seen {
    const behavior = this.boss.statemBehavior() as Durod
    // The event has to stay on the map even when the gem is dead: its buffs are still read below.
    const gem = $gameMap.event(this.boss.battleObject()!.factorB[0]!) as Game_Event
    // Only laser bullets whose creation order divides by 21 are kept. The line starts at the
    // bullet's owner, 24 above its feet, and takes just the angle from the bullet, so such a
    // bullet must have an owner.
    const beams = ($gameMap.bullets() as Game_Bullet[])
      .filter(({ _name, _creationOrder }) => /laser(_ready)?$/.test(_name) && _creationOrder % 21 === 0)
      .map(bullet => ({ x: bullet.owner()!.px, y: bullet.owner()!.py - 24, angle: bullet.rotation() }))
    // Ice is told by its exact height alone, 76 above the floor.
    const ice = $gameMap.bullets().filter(({ py }) => py === iceRow)
    const isDizzy = seen.skill === 'durod_dizzy' && seen.since + this.reaction < dizzyUntil
    return {
      ...seen,
      isShielded: isHardest() && !behavior.isP2() && !isDizzy,
      ahead: this.boss.ahead(),
      ice: ice.map(({ px }) => px),
      gem: gem.isDeath() ? undefined : { x: gem.px, y: gem.py },
      isOpen: gem.battleObject()!.getBuffVal('def_up') === 0,
      isDizzy: isDizzy || (!isHardest() && behavior.isP2()),
      beams,
    }
  }

  override act(seen: Seen): void {
    this.heal()
    const isBusy =
      this.dodgeStroke(seen) ||
      this.climb(seen) ||
      this.jumpSoil(seen) ||
      this.duck(seen) ||
      this.catchOrb(seen) ||
      this.makeRoom(seen)
    // A move that returns false may already have pressed a key, as jumpSoil does when it walks
    // away early; the rest of the step still runs then.
    if (isBusy) return
    const dangers = this.dangersOf(seen)
    const { px } = $gamePlayer
    if (isIn(px, dangers)) {
      const safe = nearestSafe(px, dangers)
      if (this.distance(safe) > 6) this.towards(safe)
      return
    }
    if (this.useGap(seen)) return
    const target = this.chooseTarget(seen)
    // A target above 440 is struck from a shelf only: as long as her feet are below 600 she climbs
    // and doesn't strike.
    if (target && target.y < beyond && $gamePlayer.py > shelf.height) this.toShelf()
    else if (target) this.strikeAt(target, dangers, seen)
  }

  /** The only moment for a blow, if she is behind her shield. */
  useGap({ x, skill, since, isShielded }: Seen): boolean {
    // The reaction is added because keys take effect late. She closes in from 44 on, but taps only
    // from 61 to 66; with a reaction of 5 that is from step 56 to step 61 of the skill.
    const now = since + this.reaction
    if (!isShielded || !/_(normal|jump)_attack/.test(skill) || now < 44 || now > gap.to) return false
    const place = skill === 'durod_jump_attack' ? this.leapsTo : x
    if (this.distance(place) > 100 || !this.isFacing(place)) this.towards(place)
    if (now >= gap.from && this.distance(place) < 160) this.tap('attack')
    return true
  }

  /**
   * A dizzy boss comes first, then the gem if its defence isn't raised, then the nearest fairy,
   * then the boss without a shield. If nothing is left this walks to the middle itself and returns
   * undefined, so act strikes at nothing.
   */
  chooseTarget({ x, y, gem, isOpen, isDizzy, isShielded, missiles }: Seen): Place | undefined {
    if (isDizzy) return { x, y: y - 50 }
    if (gem && isOpen) return { x: gem.x, y: gem.y + 60 }
    const [fairy] = missiles
      .filter(({ body }) => body instanceof Game_DurodFairy && !body.isDeath() && !body.isInvincible())
      .sort((a, b) => this.distance(a.x) - this.distance(b.x))
    if (fairy) return { x: fairy.x, y: fairy.y - 38 }
    if (!isShielded) return { x, y: y - 50 }
    // she comes to whoever waits under the gem
    const middle = $gameMap.pixelWidth() / 2
    if (this.distance(middle) > 30) this.towards(middle)
    return undefined
  }

  strikeAt({ x, y }: Place, dangers: readonly Danger[], seen: Seen): void {
    const height = $gamePlayer.py - y
    const side = $gamePlayer.px + 60 * $gamePlayer.ahead()
    // Measured from a point ahead of her, not from her feet, so turning round can be enough to
    // bring her out of this case.
    if (seen.isShielded && Math.abs(side - seen.x) < shieldReach + 60) {
      this.strikePast(x, seen)
      return
    }
    // somebody or something stands in the way
    if ($gamePlayer.impactAlong(Axis.horizontal)) this.jumpHigh()
    const isHigh = height > reach.high
    // An upward stroke needs her almost below the target, within 36, while a level one does from
    // 90.
    const near = isHigh ? reach.beside - 20 : reach.ahead - 20
    if (this.distance(x) > near || (!isHigh && !this.isFacing(x))) {
      // Looks 24 ahead, so that she stops at the edge of a danger instead of stepping in and being
      // sent back by act.
      const next = $gamePlayer.px + Math.sign(x - $gamePlayer.px) * 24
      if (!isIn(next, dangers)) this.towards(x)
    }
    if (this.distance(x) > reach.ahead) return
    // With her feet at 816 and a target at 560 the height is 256, so she jumps; the upward stroke
    // follows once her feet are above 740, where less than 180 is left.
    if (height > reach.up - 20) this.jumpHigh()
    if (isHigh && height < reach.up && this.distance(x) < reach.beside) {
      this.hold('up')
      this.tap('attack')
    } else if (!isHigh) this.tap('attack')
  }

  /** With her shield beside one. */
  strikePast(x: number, boss: Seen): void {
    const isOverHer = Math.abs(x - boss.x) <= 100
    if (!isOverHer || this.distance(x) > 40) this.towards(x)
    if (isOverHer) {
      this.jumpHigh()
      // from so high a stroke upwards doesn't meet it
      if ($gamePlayer.py > boss.y - 80) return
      this.hold('up')
      this.tap('attack')
      return
    }
    // Positive only if the boss is between the two: from 400, with her at 600 and the target at
    // 800, it is 200 times 200.
    const isBetween = (boss.x - $gamePlayer.px) * (x - boss.x) > 0
    if (isBetween && this.isFacing(x)) this.tap('bullet')
  }

  /** Out of reach of pointer and feet. */
  dodgeStroke({ x, ahead, skill, since }: Seen): boolean {
    const isOnFloor = $gamePlayer.py > shelf.height
    if (skill === 'durod_normal_attack' && since < 44 && this.distance(x) < 180 && isOnFloor) {
      this.away(x)
      if (this.distance(x) < 80) this.tap('bullet')
      return true
    }
    if (skill !== 'durod_jump_attack' || since + this.reaction >= gap.from || !isOnFloor) return false
    if (since < leap.turns) return false
    // If she is at 900 and ahead is 1, she is expected at 1170. The test is for one step only,
    // since her x moves on during the leap.
    if (since === leap.turns) this.leapsTo = x + ahead * leap.long
    if (this.distance(this.leapsTo) > leap.reach) return false
    const width = $gameMap.pixelWidth()
    // Within 208 of either end there is no room to back off, so she runs for the middle instead.
    const isCornered = this.leapsTo < leap.reach + 60 || this.leapsTo > width - leap.reach - 60
    this[isCornered ? 'towards' : 'away'](isCornered ? width / 2 : this.leapsTo)
    return true
  }

  /** Stones fly off her to all sides. */
  makeRoom({ x, skill, since }: Seen): boolean {
    if (skill !== 'durod_attack_stone' || since + this.reaction >= 70 || this.distance(x) >= 150) return false
    this.away(x)
    return true
  }

  /** Ice flies over who lies down. */
  duck({ ice }: Seen): boolean {
    const { px } = $gamePlayer
    // Ice is taken to move left by 8 a step, so the window reaches 200 to the right but only 70 to
    // the left.
    const isNear = ice.some(x => x - 8 * this.reaction > px - 70 && x - 8 * this.reaction < px + 200)
    if (isNear && $gamePlayer.isGrounding()) this.hold('down')
    // Also true in the air, where she can't duck: nothing else is begun then.
    return isNear
  }

  /** No spike reaches the shelves. */
  climb({ skill, missiles }: Seen): boolean {
    const isFlooded =
      /durod_attack_wood/.test(skill) || missiles.some(({ picture }) => /durod_wood/.test(picture))
    if (!isFlooded) return false
    this.toShelf()
    return true
  }

  toShelf(): void {
    const side = $gamePlayer.px < $gameMap.pixelWidth() / 2 ? shelf.left : shelf.right
    if (this.distance(side) > 30) this.towards(side)
    const isThere = $gamePlayer.py <= shelf.height && $gamePlayer.isGrounding()
    // Jumps begin 260 before the shelf's middle and end as soon as she stands on it.
    if (!isThere && this.distance(side) <= 260) this.jumpHigh()
  }

  /** Who is in the air keeps her footing. */
  jumpSoil({ missiles }: Seen): boolean {
    const soil = missiles.find(({ skill }) => skill.startsWith('durod_fairy_soil'))
    if (!soil || soil.vy <= 0) return false
    // Soil at 416 that falls by 20 needs 20 steps to the floor; with a reaction of 8 that leaves
    // 12, and she jumps. The check above keeps the divisor positive.
    const steps = (floor - soil.y) / soil.vy - this.reaction
    if (steps < 14) this.hold('jump')
    if (this.distance(soil.x) < 90) this.away(soil.x)
    return steps < 14
  }

  /** Whatever reaches her heals her. The one from below comes by whoever strikes at her. */
  catchOrb({ x, y, missiles }: Seen): boolean {
    const orbs = missiles.filter(
      ({ body, picture }) => body instanceof Game_DurodRecoverProp && !/boom/.test(picture),
    )
    const [aside] = orbs
      .filter(orb => Math.abs(orb.x - x) > 30)
      .sort((a, b) => this.distance(a.x) - this.distance(b.x))
    if (!aside) return this.catchAbove({ x, y }, orbs)
    // Aims at where the orb will be, counting 8 a step for her run: 160 away, with a reaction of 5
    // and an orb moving by 3, makes 25 steps and a lead of 75.
    const at = aside.x + aside.vx * (this.reaction + this.distance(aside.x) / 8)
    if (this.distance(at) > 16) this.towards(at)
    if (this.distance(at) > 260 && this.isFacing(at)) this.tap('bullet')
    if (this.distance(at) <= 70 && $gamePlayer.py - 44 >= aside.y) this.jumpHigh()
    return true
  }

  /** Up beside her, and over her head. */
  private catchAbove({ x, y }: Place, orbs: readonly Missile[]): boolean {
    // No check of x is needed, as catchOrb comes here only when all orbs are within 30 of the
    // boss.
    const orb = orbs.find(orb => orb.y < y - 110 && orb.y > y - 260)
    if (!orb) return false
    const isOver = $gamePlayer.py < y - 100
    // Rises 70 beside her first and moves over her only when more than 100 above her feet.
    const place = isOver ? x : x + ($gamePlayer.px < x ? -70 : 70)
    if (this.distance(place) > 12) this.towards(place)
    if (this.distance(x) < 130) this.jumpHigh()
    return true
  }

  dangersOf({ missiles, beams }: Seen): Danger[] {
    const { py } = $gamePlayer
    const ofMissile = (missile: Missile): Danger[] => {
      const { body, y, vy } = missile
      if (body instanceof Game_DurodFairyWoodSpike || body instanceof Game_VolmiraStone)
        return y < py + 100 ? [around(missile.x, 62)] : []
      if (body instanceof Game_DurodFairyWoodTrunk) return y < py - 60 ? [around(missile.x, 100)] : []
      if (body instanceof Game_DurodFairyFireRegion) return [around(missile.x, 186)]
      if (body instanceof Game_DurodFairyWaterFlower) return vy === 0 ? [around(missile.x, 80)] : []
      if (body instanceof Game_DurodFireFlame)
        return body._age < 66 ? [0, ...nextFlames(body)].map(shift => around(missile.x + shift, 68)) : []
      // Follows the stone down to 44 above the heroine's feet: 400 higher, moving by 3 and falling
      // by 10, it gets there 120 further on. The check for falling also avoids a division by zero.
      if (body instanceof Game_DurodStone && vy > 0)
        return [around(missile.x + ((py - 44 - y) * missile.vx) / vy, 90)]
      return []
    }
    const ofBeam = ({ x, y, angle }: Beam): Danger[] => {
      const sin = Math.sin(angle)
      // A nearly level beam has no single place where it crosses her height, and the division
      // would run off towards infinity.
      if (Math.abs(sin) < 0.1) return []
      const at = x + ((py - 44 - y) * Math.cos(angle)) / sin
      // The flatter the beam, the wider its span: 80 to each side if upright, 140 at 30 degrees.
      const half = 60 / Math.abs(sin) + 20
      return [[at - half, at + half]]
    }
    return [...missiles.flatMap(ofMissile), ...beams.flatMap(ofBeam)]
  }
}

/**
 * Flames count 68 to each side, so 250 apart leaves 114 free between two of them, and 170 only 34.
 * Each difficulty needs an entry, or the places become NaN.
 */
const flamesApart: Readonly<Record<number, number>> = { [-1]: 250, 0: 210, 0.5: 190, 1: 170 }

/** Where the fire goes from here: away from where it began. */
function nextFlames({ _hasGenNext, _copyDir, _doubleDir }: Game_DurodFireFlame): number[] {
  // At difficulty 0 a flame at 700 that spreads both ways also marks 490 and 910, before anything
  // burns there. One that has already passed the fire on marks only its own place.
  const apart = flamesApart[$gameSystem.difficulty()]!
  if (_hasGenNext) return []
  return _doubleDir ? [-apart, apart] : [_copyDir ? apart : -apart]
}
