import {
  Game_TobrelMagicBullet,
  Game_TobrelProp,
} from '../../../../src/behaviors/bosses/otherSelf/missiles.ts'
import { isHardest } from '../../../../src/combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { Game_PlagueEyeBullet } from '../../../../src/spawned/Game_PlagueEyeBullet.ts'
import { Blink } from '../../../../src/visuals/SeenCharacter.ts'
import { Player, type Sight } from './Player.ts'

/** Steps of her claws before they strike, and of her crouch before she rushes. */
const windUps: Readonly<Record<number, number>> = { [-1]: 38, 0: 30, 0.5: 24, 1: 24 }
const crouches: Readonly<Record<number, number>> = { [-1]: 60, 0: 45, 0.5: 30, 1: 30 }
/** Steps after them until she rests. */
const strikesFor: Readonly<Record<number, number>> = { [-1]: 45, 0: 28, 0.5: 0, 1: 0 }
const reach = { ahead: 110, up: 170, beside: 60 }
/** So far from an orb on either side its blast doesn't reach the floor. */
const blastReach = 390
/** How far the waves reach ahead of their place. */
const waveFront = 298

interface Seen extends Sight {
  isGone: boolean
  /** Her eyes are about to shoot. */
  isWatched: boolean
  /** How ripe the orbs are, 0 to 1. */
  ripe: number
}

/** Meets her claws with a stroke of her own, keeps away from what falls, and lets no orb ripen over her head. */
export class CarefulWithOtherSelf extends Player<Seen> {
  private flight = 0
  private lastSkill = ''

  private get eyes(): Game_Event[] {
    return this.boss.battleObject()!.factorB.map(id => $gameMap.event(id) as Game_Event)
  }

  protected override lookCloser(seen: Sight): Seen {
    const orb = seen.missiles.find(({ body }) => body instanceof Game_TobrelMagicBullet)
    return {
      ...seen,
      isGone: this.boss.blinkEffectType() === Blink.vanishing,
      isWatched: this.eyes.some(eye => eye.characterName() !== '' && !eye.isDeath()),
      ripe: orb?.body.specProgress() ?? 0,
    }
  }

  override act(seen: Seen): void {
    this.heal()
    if (seen.skill) this.lastSkill = seen.skill
    if (this.dodge(seen) || this.breakWave(seen) || this.leaveWay(seen) || this.breakOrb(seen)) return
    // an arm that has rested can meet the next claws
    const rests =
      !seen.skill &&
      this.lastSkill.startsWith('tobrel_grab_attack') &&
      seen.since + this.reaction > strikesFor[$gameSystem.difficulty()]!
    if (!seen.isGone && !seen.isWatched && !rests) this.strikeAt(seen)
  }

  /** What her skill is about, and whether that keeps her busy. */
  dodge({ x, skill, since }: Sight): boolean {
    const now = since + this.reaction
    if (skill.startsWith('tobrel_grab_attack')) return this.meetClaws(x, now)
    if (skill.startsWith('tobrel_down_attack_p1')) return this.keepAway(x, 220)
    if (skill === 'tobrel_down_attack_next') return this.leaveCrouch(x, now)
    if (skill.startsWith('tobrel_dash_attack') && now < 32) {
      this.hold('jump')
      return true
    }
    return skill === 'tobrel_rolling' && this.runBelow(x, now)
  }

  meetClaws(x: number, now: number): boolean {
    const windUp = windUps[$gameSystem.difficulty()]!
    if (now > windUp + 5) {
      // who has met them is safe for a moment
      if (now < windUp + 50 || $gameSystem.difficulty() <= 0) this.strikeAt({ x, y: $gamePlayer.py })
      return true
    }
    if ($gamePlayer._currentSparSkillActive) return this.keepAway(x, 230)
    if (!this.isFacing(x)) this.towards(x)
    else if (now >= windUp - 5) this.tap('attack')
    return true
  }

  leaveCrouch(x: number, now: number): boolean {
    if (now < 8) return this.keepAway(x, 220)
    const left = crouches[$gameSystem.difficulty()]! - now
    if (left < 10) this.hold('jump')
    return left < 32
  }

  keepAway(x: number, far: number): boolean {
    if (this.distance(x) >= far) return false
    const width = $gameMap.pixelWidth()
    const isCornered = $gamePlayer.px < 60 || $gamePlayer.px > width - 60
    this[isCornered ? 'towards' : 'away'](isCornered ? width / 2 : x)
    return true
  }

  /** She comes down where one was: the other side is the safe one. */
  runBelow(x: number, now: number): boolean {
    if (now < 32) {
      if (this.distance(x) > 60) this.towards(x)
      this.flight = 0
      return true
    }
    this.flight ||= (x > $gamePlayer.px ? 1 : -1) * (this.distance(x) < 400 ? 1 : -1)
    this.hold(this.flight > 0 ? 'right' : 'left')
    return true
  }

  /** Nearer than so she lands on one's toes; then a stroke in time breaks what she sends. */
  breakWave({ x, skill, missiles }: Sight): boolean {
    if (skill === 'tobrel_jump_attack' && this.keepAway(x, 640)) return true
    const waves = missiles.filter(({ body }) => body instanceof Game_TobrelProp && !body.isDeath())
    const [gap] = waves
      .map(({ x, vx }) => ($gamePlayer.px - x - vx * this.reaction) * Math.sign(vx) - waveFront)
      .filter(gap => gap > -300 && gap < 500)
    if (gap === undefined) return false
    // one stroke isn't enough on the hardest difficulty
    if (isHardest()) {
      if (gap < 330) this.jumpHigh()
    } else if (!this.isFacing(x)) this.towards(x)
    else if (gap < 200) this.tap('attack')
    return true
  }

  /** Eyes aim at where one was. */
  leaveWay({ missiles }: Sight): boolean {
    const shots = missiles.filter(({ body }) => body instanceof Game_PlagueEyeBullet)
    const { px, py } = $gamePlayer
    const room = (way: number) => {
      let nearest = Infinity
      for (let step = 0; step < 34; step += 2)
        for (const { x, y, vx, vy } of shots) {
          const [dx, dy] = [
            x + vx * (step + this.reaction) - px - way * step,
            y + vy * (step + this.reaction) - py + 44,
          ]
          nearest = Math.min(nearest, Math.hypot(dx, dy))
        }
      return nearest
    }
    if (room(0) > 100) return false
    const isLeft = room(-8) > room(8)
    this.hold(isLeft ? 'left' : 'right')
    return true
  }

  /** Between two that are gone one is safe. */
  breakOrb({ missiles, ripe }: Seen): boolean {
    const orbs = missiles.filter(({ body }) => body instanceof Game_TobrelMagicBullet && !body.isDeath())
    if (orbs.length === 0 || ripe === 0) return false
    const isSafe = (x: number) => orbs.every(orb => Math.abs(orb.x - x) > blastReach)
    const safe = nearest(isSafe)
    if (safe !== undefined) {
      if (ripe < 0.75 && this.distance(safe) < 300) return false
      if (this.distance(safe) > 10) this.towards(safe)
      return ripe >= 0.75
    }
    const inside = orbs.filter(({ x }) => x > 60 && x < $gameMap.pixelWidth() - 60)
    // beside a gap that is there already
    const gain = (x: number) =>
      this.distance(x) -
      500 *
        gapBeside(
          x,
          orbs.map(orb => orb.x),
        )
    const [orb] = inside.sort((a, b) => gain(a.x) - gain(b.x))
    if (!orb) return false
    const beside = orb.x + (orb.x > $gamePlayer.px ? -50 : 50)
    if (this.distance(beside) > 16) this.towards(beside)
    else if (!this.isFacing(orb.x)) this.towards(orb.x)
    if (this.distance(orb.x) > 130) return true
    if ($gamePlayer.py > orb.y + 100) this.jumpHigh()
    else this.tap('attack')
    return true
  }

  strikeAt({ x, y }: Pick<Sight, 'x' | 'y'>): void {
    if (this.distance(x) > 80 || !this.isFacing(x)) this.towards(x)
    if (this.distance(x) < reach.ahead && Math.abs(y - $gamePlayer.py) < 90) this.tap('attack')
  }
}

function nearest(isSafe: (x: number) => boolean): number | undefined {
  const { px } = $gamePlayer
  for (let way = 0; way < 2000; way += 10)
    for (const x of [px - way, px + way]) if (x > 40 && x < $gameMap.pixelWidth() - 40 && isSafe(x)) return x
  return undefined
}

/** Whether its neighbour on one side is gone: 0 or 1. */
function gapBeside(x: number, all: readonly number[]): number {
  const apart = isHardest() ? 600 : 300
  return [-apart, apart].some(way => !all.some(other => Math.abs(other - x - way) < 60)) ? 1 : 0
}
