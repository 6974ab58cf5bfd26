import type { WallsEye } from '../../../../src/behaviors/bosses/theWall/WallsEye.ts'
import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import type { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { Player, type Sight } from './Player.ts'

const lamp = 26
const pile = 28
/** How near the light may flare up. */
const besideLight = 60
const flare = { from: 24, until: 86 } as const
/** From here on the lamp leaves no room at the wall. */
const corner = 1375
const besidePile = 84
/** How high she strikes from where she stands. */
const reach = 172
/** Steps until the eye has sent out all that it has. */
const fired = 70
const laser = 'evil_wall_laser'
const thick = 'evil_wall_thick_bullet'
const purple = 'evil_wall_purple_bullet'

interface Ball {
  x: number
  y: number
  vx: number
}

interface Seen extends Sight {
  isShut: boolean
  balls: Ball[]
  /** Where the pillar of light is, and for how many steps its lamp has been at it. */
  light: { x: number; skill: string; since: number }
  flower: { x: number; skill: string; since: number }
}

/** Stands below the eye, ducks under what flies low, and keeps away from the light when it flares up. */
export class CarefulWithTheWall extends Player<Seen> {
  private readonly wasAt = new WeakMap<Game_CharacterBase, number>()
  private readonly began = new Map<number, { skill: string; since: number }>()

  private skillOf(id: number): { x: number; skill: string; since: number } {
    const event = $gameMap.event(id) as Game_Event
    const skill = event.fightState._bodyAttacking
    const last = this.began.get(id)
    const since = last?.skill === skill ? last.since + 1 : 0
    this.began.set(id, { skill, since })
    return { x: event.px, skill, since }
  }

  protected override lookCloser(seen: Sight): Seen {
    const balls = $gameMap.bullets().map(bullet => {
      const vx = bullet.px - (this.wasAt.get(bullet) ?? bullet.px)
      this.wasAt.set(bullet, bullet.px)
      return { x: bullet.px, y: bullet.py, vx }
    })
    const isShut = (this.boss.statemBehavior() as WallsEye).state === 1
    return { ...seen, isShut, balls, light: this.skillOf(lamp), flower: this.skillOf(pile) }
  }

  override act(seen: Seen): void {
    this.heal()
    if (this.duck(seen) || this.leaveLight(seen) || this.leapOverBullet(seen)) return
    if (this.leaveFragments(seen)) return
    this.fight(seen)
  }

  /** Below a low ball, or the laser when it comes down. */
  duck({ balls, x, y, skill, since }: Seen): boolean {
    const low = balls.some(ball => {
      const apart = ball.x + ball.vx * this.reaction - $gamePlayer.px
      return ball.y > 1030 && apart > -70 && apart < 130
    })
    const now = since + this.reaction
    // a stroke would last too long
    const comes = skill === thick && now > (y > 990 ? 16 : 28) && now < fired && this.distance(x) < 220
    const comesDown = skill === laser && now > 60 && y > 880
    if (!low && !comes && !comesDown) return false
    this.hold('down')
    return true
  }

  /** At the wall there is no room beside it: she gets past while it burns low. */
  leaveLight({ light }: Seen): boolean {
    const now = light.since + this.reaction
    const flares = light.skill !== '' && now > flare.from && now < flare.until
    const isCornered = light.x > corner && $gamePlayer.px > light.x - besideLight
    if (isCornered && !flares) {
      this.hold('left')
      return true
    }
    if (!flares || this.distance(light.x) > besideLight) return isCornered
    this.away(light.x)
    return true
  }

  /** Halves come down on her, or rise below her. */
  leaveFragments({ missiles }: Seen): boolean {
    const bullet = missiles.find(
      ({ x, y, skill }) =>
        /_division_fragment/.test(skill) && this.distance(x) < 44 && Math.abs(y - $gamePlayer.py + 44) < 260,
    )
    if (bullet) {
      if (bullet.x > 1440) this.hold('left')
      else this.away(bullet.x)
      return true
    }
    return false
  }

  /** Over what comes along the floor: for that one needs room. */
  leapOverBullet({ missiles, x, y, skill, since }: Seen): boolean {
    const isAbout = skill === purple && since > 4 && since + this.reaction < 60 && y > 990
    if (isAbout && this.distance(x) < 330) {
      this.hold('left')
      if (this.distance(x) < 200) this.tap('bullet')
      return true
    }
    const low = missiles.find(
      ({ x, y, skill }) => /_division$/.test(skill) && y > 990 && x > $gamePlayer.px - 60,
    )
    if (!low) return false
    const apart = low.x + low.vx * this.reaction - $gamePlayer.px
    if (apart > 260) return false
    this.hold('right')
    if (apart < 170) this.hold('jump')
    return true
  }

  fight(seen: Seen): void {
    const { x, y, flower } = seen
    const side = seen.light.x > corner ? seen.light.x - 90 : x - 82
    // past the flower only when it has just snapped
    const flowerAhead = flower.x - $gamePlayer.px
    if (flowerAhead > 0 && flowerAhead < besidePile + 50 && flower.skill !== '' && flower.since < 50) {
      if (flowerAhead < besidePile) this.away(flower.x)
      return
    }
    if (this.distance(side) > 12) {
      this.towards(side)
      return
    }
    if (!this.isFacing(x)) {
      this.towards(x)
      return
    }
    // nobody hangs in the air before it when it fires
    const fires =
      seen.skill === laser || (seen.skill !== '' && seen.since > 4 && seen.since + this.reaction < fired)
    if (!seen.isShut) this.strikeEye(y, !fires)
  }

  /** From the ground as far as that goes, else from a jump. */
  strikeEye(y: number, mayJump: boolean): void {
    const top = y + 45
    const height = $gamePlayer.py - top
    if ($gamePlayer.isGrounding() && height > reach) {
      if (mayJump) this.hold('jump')
    } else if (!$gamePlayer.isGrounding() && $gamePlayer.vy < 0) this.hold('jump')
    if (height > 78) this.hold('up')
    // who strikes in the air stays there
    if (height < reach + 2 && (mayJump || $gamePlayer.isGrounding())) this.tap('attack')
  }
}
