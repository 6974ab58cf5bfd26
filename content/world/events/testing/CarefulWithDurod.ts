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
import type { Game_Bullet } from '../../../../src/statem/bullets/Game_Bullet.ts'
import { around, type Danger, isIn, nearestSafe } from './dangers.ts'
import { type Missile, Player, type Sight } from './Player.ts'

/** How far strokes reach: ahead, above her feet, and straight up. */
const reach = { ahead: 110, high: 100, up: 180, beside: 56 }
const floor = 816
const shelf = { height: 600, left: 336, right: 1584 }
/** What is higher is easier to reach from a shelf. */
const beyond = 440
/** How far she leaps, and from where one isn't there any more. */
const leap = { long: 256, reach: 170 }
const iceRow = 740
/** After so many steps of a stroke her shield is open for a moment. */
const gap = { from: 65, to: 74 }
const shieldReach = 96

interface Place {
  x: number
  y: number
}

interface Beam extends Place {
  angle: number
}

interface Seen extends Sight {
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
  private leapsTo = 0

  protected override lookCloser(seen: Sight): Seen {
    const behavior = this.boss.statemBehavior() as Durod
    const gem = $gameMap.event(this.boss.battleObject()!.factorB[0]!) as Game_Event
    const beams = ($gameMap.bullets() as Game_Bullet[])
      .filter(({ _name, _creationOrder }) => /laser(_ready)?$/.test(_name) && _creationOrder % 21 === 0)
      .map(bullet => ({ x: bullet.owner()!.px, y: bullet.owner()!.py - 24, angle: bullet.rotation() }))
    const ice = $gameMap.bullets().filter(({ py }) => py === iceRow)
    return {
      ...seen,
      isShielded: isHardest() && !behavior.isP2() && seen.skill !== 'durod_dizzy',
      ahead: this.boss.ahead(),
      ice: ice.map(({ px }) => px),
      gem: gem.isDeath() ? undefined : { x: gem.px, y: gem.py },
      isOpen: gem.battleObject()!.getBuffVal('def_up') === 0,
      isDizzy: seen.skill === 'durod_dizzy' || (!isHardest() && behavior.isP2()),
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
    if (target && target.y < beyond && $gamePlayer.py > shelf.height) this.toShelf()
    else if (target) this.strikeAt(target, dangers, seen)
  }

  /** The only moment for a blow, if she is behind her shield. */
  useGap({ x, skill, since, isShielded }: Seen): boolean {
    const now = since + this.reaction
    if (!isShielded || !/_(normal|jump)_attack/.test(skill) || now < 44 || now > gap.to) return false
    if (this.distance(x) > 100 || !this.isFacing(x)) this.towards(x)
    if (now >= gap.from - 3 && now < gap.from + 3 && this.distance(x) < 150) this.tap('attack')
    return true
  }

  chooseTarget({ x, y, gem, isOpen, isDizzy, isShielded, missiles }: Seen): Place | undefined {
    if (isDizzy) return { x, y: y - 50 }
    const [fairy] = missiles
      .filter(({ body }) => body instanceof Game_DurodFairy && !body.isDeath() && !body.isInvincible())
      .sort((a, b) => this.distance(a.x) - this.distance(b.x))
    if (fairy) return { x: fairy.x, y: fairy.y - 38 }
    if (gem && isOpen) return { x: gem.x, y: gem.y + 60 }
    if (!isShielded) return { x, y: y - 50 }
    // she comes to whoever waits under the gem
    const middle = $gameMap.pixelWidth() / 2
    if (this.distance(middle) > 30) this.towards(middle)
    return undefined
  }

  strikeAt({ x, y }: Place, dangers: readonly Danger[], { x: bossX, isShielded }: Seen): void {
    const height = $gamePlayer.py - y
    const side = $gamePlayer.px + 60 * $gamePlayer.ahead()
    if (isShielded && Math.abs(side - bossX) < shieldReach + 60) {
      if (Math.abs(x - bossX) > 100) this.towards(x)
      return
    }
    const isHigh = height > reach.high
    const near = isHigh ? reach.beside - 20 : reach.ahead - 20
    if (this.distance(x) > near || (!isHigh && !this.isFacing(x))) {
      const next = $gamePlayer.px + Math.sign(x - $gamePlayer.px) * 24
      if (!isIn(next, dangers)) this.towards(x)
    }
    if (this.distance(x) > reach.ahead) return
    if (height > reach.up - 20) this.jumpHigh()
    if (isHigh && height < reach.up && this.distance(x) < reach.beside) {
      this.hold('up')
      this.tap('attack')
    } else if (!isHigh) this.tap('attack')
  }

  /** Out of reach of pointer and feet. */
  dodgeStroke({ x, ahead, skill, since }: Seen): boolean {
    const isOnFloor = $gamePlayer.py > shelf.height
    if (skill === 'durod_normal_attack' && since < 44 && this.distance(x) < 180 && isOnFloor) {
      this.away(x)
      if (this.distance(x) < 80) this.tap('bullet')
      return true
    }
    if (skill !== 'durod_jump_attack' || since > 56 || !isOnFloor) return false
    if (since === 0) this.leapsTo = x + ahead * leap.long
    if (this.distance(this.leapsTo) > leap.reach) return false
    const width = $gameMap.pixelWidth()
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
    const isNear = ice.some(x => x - 8 * this.reaction > px - 70 && x - 8 * this.reaction < px + 200)
    if (isNear && $gamePlayer.isGrounding()) this.hold('down')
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
    if (!isThere && this.distance(side) <= 260) this.jumpHigh()
  }

  /** Who is in the air keeps her footing. */
  jumpSoil({ missiles }: Seen): boolean {
    const soil = missiles.find(({ skill }) => skill.startsWith('durod_fairy_soil'))
    if (!soil || soil.vy <= 0) return false
    const steps = (floor - soil.y) / soil.vy - this.reaction
    if (steps < 14) this.hold('jump')
    if (this.distance(soil.x) < 90) this.away(soil.x)
    return steps < 14
  }

  /** Whatever reaches her heals her. */
  catchOrb({ x, missiles }: Seen): boolean {
    const orbs = missiles.filter(
      ({ body, picture }) => body instanceof Game_DurodRecoverProp && !/boom/.test(picture),
    )
    const [orb] = orbs.sort((a, b) => this.distance(a.x) - this.distance(b.x))
    if (!orb || Math.abs(orb.x - x) < 30) return false
    const at = orb.x + orb.vx * (this.reaction + this.distance(orb.x) / 8)
    if (this.distance(at) > 16) this.towards(at)
    if (this.distance(at) <= 70 && $gamePlayer.py - 44 >= orb.y) this.jumpHigh()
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
      if (body instanceof Game_DurodStone && vy > 0)
        return [around(missile.x + ((py - 44 - y) * missile.vx) / vy, 90)]
      return []
    }
    const ofBeam = ({ x, y, angle }: Beam): Danger[] => {
      const sin = Math.sin(angle)
      if (Math.abs(sin) < 0.1) return []
      const at = x + ((py - 44 - y) * Math.cos(angle)) / sin
      const half = 60 / Math.abs(sin) + 20
      return [[at - half, at + half]]
    }
    return [...missiles.flatMap(ofMissile), ...beams.flatMap(ofBeam)]
  }
}

const flamesApart: Readonly<Record<number, number>> = { [-1]: 250, 0: 210, 0.5: 190, 1: 170 }

/** Where the fire goes from here: away from where it began. */
function nextFlames({ _hasGenNext, _copyDir, _doubleDir }: Game_DurodFireFlame): number[] {
  const apart = flamesApart[$gameSystem.difficulty()]!
  if (_hasGenNext) return []
  return _doubleDir ? [-apart, apart] : [_copyDir ? apart : -apart]
}
