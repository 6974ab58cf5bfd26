import { Game_Dovo2EyesBall } from '../../../../src/behaviors/bosses/dovo/eye.ts'
import {
  Game_Dovo2BackFlipBullet,
  Game_Dovo2BlackBullet,
  Game_Dovo2DownDashWarning,
  Game_Dovo2Lightning,
  Game_Dovo2MagicBullet,
} from '../../../../src/behaviors/bosses/dovo/missiles.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import { Game_PlagueEyeBullet } from '../../../../src/spawned/Game_PlagueEyeBullet.ts'
import { CarefulInHall, type Seen } from './CarefulInHall.ts'
import { around, type Danger } from './dangers.ts'
import type { Missile } from './Player.ts'

const floor = 1056
const apart = 192
const column = 62
/** Her strokes take her a step forward. */
const flash = 50
const thought = 882
const burst = 110
const blade = { head: 130, floor: 24 } as const
/** Steps of her skills in which blows tell; on the higher difficulties she answers all others. */
const openings: readonly (readonly [skill: RegExp, from: number, until: number])[] = [
  // until then it follows whoever stands still
  [/_lightning/, 110, 250],
  [/_landing/, 0, 130],
  [/_vertical/, 0, 120],
  [/_magic/, 0, 100],
  [/_dode_awake/, 0, 120],
  [/_dash_attack/, 0, 195],
]
/** Steps until she dashes, at the difficulties. */
const windUps: Readonly<Record<number, number>> = { [-1]: 57, 0: 44, 0.5: 35, 1: 35 }
const aims = 8
const dash = { lasts: 34, half: 130, low: 130, slides: 200 } as const
const rises = 16
const far = 200

/** Stands between the columns, is somewhere else when she comes down, and strikes her orbs before they burst. */
export class CarefulWithDovo extends CarefulInHall {
  /** Where the heroine was when the witch took aim. */
  private aimedAt = 0

  dangersOf({ x, y, skill, since, missiles }: Seen): Danger[] {
    const now = since + this.reaction
    // nobody can stand where she stands
    const dangers: Danger[] = y > floor - 120 ? [around(x, 47)] : []
    if (skill === 'dovo2_vertical_bullet')
      for (let i = -5; i <= 5; i++) dangers.push(around(x + apart * i, column))
    if (/_normal_attack/.test(skill) && now < 34) dangers.push(around(x, 190))
    if (/_down_dash/.test(skill)) dangers.push(around(x, 110))
    if (this.comesFromAbove({ y, skill, since })) {
      if (windUps[$gameSystem.difficulty()]! - now > aims) this.aimedAt = $gamePlayer.px
      else dangers.push(this.wayOfDash(x))
    }
    for (const { body, x, y, vx, vy } of missiles) {
      // it is about to shoot, and too near to see that coming
      if (body instanceof Game_Dovo2EyesBall && !body.isEyeClosed() && body.specProgress() > 0.05)
        dangers.push(around(x, 260))
      if (body instanceof Game_Dovo2Lightning && body._age > body._readyTime - 48)
        dangers.push(around(x, flash))
      if (body instanceof Game_Dovo2BackFlipBullet) dangers.push(this.wayOfBlade({ x, y, vx, vy }))
    }
    return dangers
  }

  /** Lightning follows her: when it is over, she is beside the witch. */
  override dodgesTo({ x, skill }: Seen): number | undefined {
    return /_lightning/.test(skill) ? x : undefined
  }

  /** From where it flies lower than her head to where it bursts. */
  private wayOfBlade({ x, y, vx, vy }: Pick<Missile, 'x' | 'y' | 'vx' | 'vy'>): Danger {
    if (vy <= 0) return around(x, burst)
    const at = (height: number) => x + (vx * Math.max(0, floor - height - y)) / vy
    const [low, lands] = [at(blade.head), at(blade.floor)]
    return [Math.min(low, lands - burst), Math.max(low, lands + burst)]
  }

  /** She is about to dash down, or does. */
  private comesFromAbove({ y, skill, since }: Pick<Seen, 'y' | 'skill' | 'since'>): boolean {
    const left = windUps[$gameSystem.difficulty()]! - since - this.reaction
    return /_dash_attack/.test(skill) && left > -dash.lasts && y < floor - dash.low
  }

  /** She comes down where she has aimed at, and slides on. */
  private wayOfDash(from: number): Danger {
    const [left, right] = around(this.aimedAt, dash.half)
    return from < this.aimedAt ? [left, right + dash.slides] : [left - dash.slides, right]
  }

  override act(seen: Seen): void {
    // nobody stands on her head for long
    if ($gamePlayer.isGrounding() && $gamePlayer.py < floor - 60) {
      this.hold(seen.x < 200 ? 'right' : 'left')
      return
    }
    if (this.mustJump(seen)) {
      this.jumpHigh()
    }
    if (!this.hug(seen) && !this.lure(seen) && !this.flee(seen) && !this.sendBack(seen)) super.act(seen)
  }

  /** Where she has come down, no lightning reaches whoever is right beside her. */
  hug({ x, skill, since }: Seen): boolean {
    const now = since + this.reaction
    if (!/_landing/.test(skill) || now > 130 || this.distance(x) > (now < 40 ? 260 : 90)) return false
    if (this.distance(x) > 51 || !this.isFacing(x)) this.towards(x)
    if (this.distance(x) < 54) this.strike()
    return true
  }

  /** What she leaves where she comes down is best left in a corner. */
  lure({ missiles }: Seen): boolean {
    if (!missiles.some(({ body }) => body instanceof Game_Dovo2DownDashWarning)) return false
    const corner = $gamePlayer.px < $gameMap.pixelWidth() / 2 ? 260 : $gameMap.pixelWidth() - 260
    if (this.distance(corner) > 40) this.towards(corner)
    if (this.distance(corner) > 200 && this.isFacing(corner)) this.tap('bullet')
    return true
  }

  /** To the other end of the room: from a thought that is about to burst, and from where her blades are going to be. */
  flee({ x, skill, missiles }: Seen): boolean {
    const width = $gameMap.pixelWidth()
    const reach = thought + 78 * Math.max(0, $gameSystem.difficulty())
    const heavy = missiles.find(
      ({ body }) => body instanceof Game_Dovo2BlackBullet && body.specProgress() > 0.2,
    )
    const from = heavy && this.distance(heavy.x) < reach ? heavy.x : /_backflip/.test(skill) ? x : undefined
    if (from === undefined || /_vertical/.test(skill)) return false
    const end = from < width / 2 ? width - 60 : 60
    if (this.distance(end) < 40) return false
    this.towards(end)
    const way = (x - $gamePlayer.px) * Math.sign(end - $gamePlayer.px)
    if (way > 0 && way < 170) {
      this.jumpHigh()
    } else if (heavy && this.isFacing(end)) this.tap('bullet')
    return true
  }

  /** What her eye sends flies home after one stroke. */
  sendBack({ missiles }: Seen): boolean {
    const shot = missiles.find(({ body, x, vx }) => {
      const way = Math.abs($gamePlayer.px - x) - Math.abs(vx) * this.reaction
      return body instanceof Game_PlagueEyeBullet && !body._hasTurned && way < 230
    })
    if (!shot) return false
    if (!this.isFacing(shot.x)) this.towards(shot.x)
    if (shot.y < floor - 200 && this.distance(shot.x) < 130) this.hold('up')
    this.tap('attack')
    return true
  }

  /** Over her dash along the floor. */
  mustJump({ x, y, skill, since }: Seen): boolean {
    const left = windUps[$gameSystem.difficulty()]! - since - this.reaction
    const isLow = /_dash_attack/.test(skill) && y > floor - dash.low
    return isLow && left + (this.distance(x) - 70) / 19 < rises && left > -dash.lasts
  }

  /** The orb that is nearest. */
  private orb(missiles: readonly Missile[]): Missile | undefined {
    return missiles
      .filter(({ body }) => body instanceof Game_Dovo2MagicBullet && !body.isDeath())
      .sort((a, b) => this.distance(a.x) - this.distance(b.x))[0]
  }

  fight({ x, y, skill, since, missiles }: Seen, dangers: readonly Danger[]): void {
    // no jump at her now
    if (this.comesFromAbove({ y, skill, since })) return
    const orb = this.orb(missiles)
    const eye = missiles.find(({ body }) => body instanceof Game_Dovo2EyesBall && !body.isInvincible())
    const now = since + this.reaction
    const isStormy =
      !/_lightning/.test(skill) && missiles.some(({ body }) => body instanceof Game_Dovo2Lightning)
    const isOpen = openings.some(([name, from, until]) => name.test(skill) && now >= from && now < until)
    if (orb) this.strikeAt(orb.x, orb.y + 20, dangers)
    else if (this.boss.isInvincible() || (!isOpen && $gameSystem.difficulty() > 0)) {
      if (eye && this.distance(eye.x) < 300) this.strikeAt(eye.x, eye.y + 90, dangers)
      else if (this.distance(x) < 230 && !/_lightning/.test(skill)) this.away(x)
    } else if (isStormy && this.distance(x) > 110 && $gameSystem.difficulty() > 0) return
    else if (this.distance(x) > far && dangers.length === 0) this.closeIn(x)
    else this.strikeAt(x, y, dangers)
  }
}
