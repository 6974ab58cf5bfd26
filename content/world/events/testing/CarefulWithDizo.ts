/*
 * Steers the player through the fight with Dizo. `lookCloser` adds the pillars, the mood and the
 * landing place to what is seen. `act` then deals with what cannot wait: getting off raised
 * ground, jumping the shadows, closing in among the waves, striking at a missile. Unless one of
 * these uses up the step, the inherited `act` heals, asks `dangersOf` where not to stand, and
 * calls `fight` if the place is good. `landsAt` carries a leap's target from one step to later
 * ones.
 */
import type { Dizo } from '../../../../src/behaviors/bosses/dizo/Dizo.ts'
import {
  Game_DizoFollowBullet,
  Game_DizoHeadBulletGenerator,
  Game_DizoPositiveShieldBullet,
  Game_DizoProp,
} from '../../../../src/behaviors/bosses/dizo/missiles.ts'
import { Game_LabMaidSummonBullet } from '../../../../src/behaviors/enemies/missiles/labMaids.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import { CarefulInHall, type Seen } from './CarefulInHall.ts'
import { around, type Danger } from './dangers.ts'
import type { Sight } from './Player.ts'

const floor = 864
/** How far her news reaches, by difficulty, and how long she holds it in. */
const news: Readonly<Record<number, number>> = { [-1]: 400, 0: 490, 0.5: 535, 1: 580 }
/**
 * In steps, and shorter as it gets harder: 210 at -1, 180 at 0, 165 at 0.5, 150 at 1.
 */
const holds = (difficulty: number) => 180 - 30 * difficulty
const betweenHands = 84
const leap = { lands: 100, blast: 186 } as const
const lash = 165
/**
 * Inside `waits` the player stands still for it, inside `strikes` she hits upwards; `fills` is the
 * half width to keep out of during the wind-up.
 */
const sigh = { waits: 330, strikes: 212, fills: 250 } as const
const shadows = { speed: 14, rises: 14 } as const

/** By difficulty: steps of her wind-ups. */
const windUps = {
  easy: { leap: 46, lash: 44, sigh: 70, shadows: 62 },
  usual: { leap: 36, lash: 34, sigh: 58, shadows: 50 },
  hard: { leap: 29, lash: 27, sigh: 48, shadows: 40 },
}

interface SeenDizo extends Seen {
  pillars: { x: number; hp: number; isOpen: boolean }[]
  mode: number
  isSafe: boolean
  leapsTo: number
}

/** Uses up one mood after the other, and whatever pillar stands open. */
export class CarefulWithDizo extends CarefulInHall {
  protected override lookCloser(seen: Sight): SeenDizo {
    const { boss } = this
    const behavior = boss.statemBehavior() as Dizo
    const pillars = boss.battleObject()!.factorB.map(id => {
      const pillar = $gameMap.event(id)!
      return { x: pillar.px, hp: pillar.battleObject()!.hp, isOpen: !pillar.isInvincible() }
    })
    return {
      ...super.lookCloser(seen),
      pillars,
      mode: behavior.mode,
      isSafe: boss.isInvincible(),
      leapsTo: boss.px + boss.fightState._bodyAttackParameterA * leap.lands,
    }
  }

  /**
   * Difficulty 0.5 has no row of its own and shares the hard one with 1.
   */
  private get windUp(): (typeof windUps)['usual'] {
    const difficulty = $gameSystem.difficulty()
    return windUps[difficulty < 0 ? 'easy' : difficulty > 0 ? 'hard' : 'usual']
  }

  private landsAt = 0

  dangersOf(seen: SeenDizo): Danger[] {
    const { x, ahead, skill, since, missiles } = seen
    const now = since + this.reaction
    const difficulty = $gameSystem.difficulty()
    const dangers: Danger[] = []
    // The zone opens 85 steps before the end of the hold, to leave time for walking out: at
    // difficulty 0 from step 95, 520 pixels to both sides. `news` needs an entry for the
    // difficulty, or the bounds become NaN.
    if (skill === 'dizo_huge_boom_summon' && now > holds(difficulty) - 85)
      dangers.push(around(x, news[difficulty]! + 30))
    if (skill === 'dizo_huge_boom_summon_after' && now < 24) dangers.push(around(x, news[difficulty]! + 30))
    if (/jump_attack/.test(skill) && !/boom/.test(skill)) {
      // Taken on one step only, 38 at usual difficulty, and kept from then on: `leapsTo` is
      // reckoned from where the boss is now, so it would wander along with her in the air.
      if (since === this.windUp.leap + 2) this.landsAt = seen.leapsTo
      if (since > this.windUp.leap + 2 && now > this.windUp.leap + 40)
        dangers.push(around(this.landsAt, leap.blast + 34))
    }
    if (skill === 'dizo_positive_jump_attack_boom' && now < 14) dangers.push(around(x, leap.blast + 34))
    // Lopsided, as the lash goes forward: at x 500 and facing right it covers 460 to 665.
    if (/reback/.test(skill) && now < this.windUp.lash + 6)
      dangers.push(ahead > 0 ? [x - 40, x + lash] : [x - lash, x + 40])
    if (/prop_attack/.test(skill) && now < this.windUp.sigh + 4) dangers.push(around(x, sigh.fills))
    if (/dash_up/.test(skill) && now < 66) dangers.push(ahead > 0 ? [x - 60, x + 170] : [x - 170, x + 60])
    if (/down_attack/.test(skill)) dangers.push(around(x, 84))
    // From here `x` and `skill` are the missile's, not the boss's; a generator counts only while
    // it has a skill of its own.
    for (const { body, x, skill } of missiles) {
      if (body instanceof Game_DizoHeadBulletGenerator && skill) dangers.push(around(x, 52))
      if (body instanceof Game_DizoPositiveShieldBullet && body._age > 60)
        dangers.push(around(x, news[difficulty]!))
    }
    return dangers
  }

  override act(seen: Seen): void {
    const dizo = seen as SeenDizo
    // Standing more than 60 above the floor means being on top of something, so she walks off
    // towards the middle of the hall and does nothing else this step.
    if ($gamePlayer.isGrounding() && $gamePlayer.py < floor - 60) {
      this.hold($gamePlayer.px < $gameMap.pixelWidth() / 2 ? 'right' : 'left')
      return
    }
    // A jump does not use up the step, so she can still walk, strike or dodge in the air. The two
    // checks below do: when one returns true, there is no healing and no dodging.
    if (this.mustJump(dizo)) this.jumpHigh()
    if (this.betweenHer(dizo) || this.parry(dizo)) return
    super.act(seen)
  }

  /** Her waves leave room for whoever stands close to her. */
  betweenHer({ x, missiles }: SeenDizo): boolean {
    const waves = missiles.filter(({ body }) => body instanceof Game_LabMaidSummonBullet)
    // Only waves that still hang motionless near the boss count; once they move, it is too late to
    // slip in.
    if (!waves.some(wave => Math.abs(wave.x - x) < 200 && wave.vx === 0)) return false
    if (this.distance(x) > betweenHands) {
      this.towards(x)
      if (this.distance(x) > 200 && this.isFacing(x)) this.tap('bullet')
    } else {
      if (!this.isFacing(x)) this.towards(x)
      this.tap('attack')
    }
    return true
  }

  /** What follows her, with a stroke; a sigh, upwards. */
  parry({ missiles }: SeenDizo): boolean {
    for (const { body, x, y, vx } of missiles) {
      if (body instanceof Game_DizoProp && body._triggerUpDown === 0) {
        // The distance left once the reaction time is over: 300 away at 5 a step, with a reaction
        // of 10, gives 250, so she waits; below 212 she strikes. One that flies away from her is
        // passed over.
        const gap = this.distance(x) - Math.abs(vx) * this.reaction
        if (($gamePlayer.px - x) * vx < 0 || gap > sigh.waits) continue
        // no other stroke may be on its way by then
        if (gap < sigh.strikes) {
          this.hold('up')
          this.tap('attack')
        }
        return true
      }
      const isNear = this.distance(x) < 150 && Math.abs($gamePlayer.py - 44 - y) < 110
      if (!(body instanceof Game_DizoFollowBullet) || !isNear) continue
      if (!this.isFacing(x)) this.towards(x)
      if (y < $gamePlayer.py - 96) this.hold('up')
      this.tap('attack')
      return true
    }
    return false
  }

  /** Her shadows go along the floor. */
  mustJump({ x, skill, since }: SeenDizo): boolean {
    if (!/shadow_summon/.test(skill)) return false
    // Wind-up plus travel, less the time gone. At usual difficulty and 280 pixels off they need 50
    // + 20 steps; with a reaction of 6 she jumps from step 51, when 13 are left.
    const arrives = this.windUp.shadows + this.distance(x) / shadows.speed - since - this.reaction
    return arrives < shadows.rises && arrives > -6
  }

  fight(seen: SeenDizo, dangers: readonly Danger[]): void {
    const { x, y, pillars, mode, isSafe } = seen
    const [own, other] = [pillars[mode]!, pillars[1 - mode]!]
    // A pillar at 1 hp counts as used up. An open one comes first, the current mood's before the
    // other.
    const open = [own, other].find(pillar => pillar.isOpen && pillar.hp > 1)
    // With none open, the other pillar is worth a walk only if the current one is used up or the
    // boss cannot be hurt; if that one is used up too, the strokes go to the boss.
    const target = open ?? (own.hp <= 1 || isSafe ? (other.hp > 1 ? other : undefined) : undefined)
    if (target) this.strikeAt(target.x, floor, dangers)
    else this.strikeAt(x, y, dangers)
  }
}
