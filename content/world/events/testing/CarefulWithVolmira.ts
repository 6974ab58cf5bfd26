import {
  Game_BallLighting,
  Game_VolmiraShieldRecover,
  Game_VolmiraSmallBomb,
} from '../../../../src/behaviors/bosses/volmira/missiles.ts'
import type { Volmira } from '../../../../src/behaviors/bosses/volmira/Volmira.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../../src/engine/model/game.ts'
import type { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import { Stone } from '../../../../src/statem/player/stones.ts'
import { type Missile, Player, type Sight } from './Player.ts'

/** How far strokes reach: ahead, and up from her feet. */
const reach = { ahead: 120, up: 176 }
/** A jump that begins so many steps before something comes is high enough, and for so long. */
const jump = { before: 15, noStroke: 32 }
/** From herself when somebody stands on her; from a bomb, and how fast that comes down at least. */
const blast = 160
const bomb = { blast: 140, falls: 12, spare: 18 }
const walk = 6
const field = 185
/** Steps from the first sign of the line until it is gone; and so near above or below her middle it strikes. */
const line = { fires: { easy: 86, usual: 66, hard: 54 }, lasts: 8, near: 70 }
const ballRadius = 20
const roll = 'quarn_dash_down_attack'
const rollBefore = 4
const tooFar = 500
const besideWall = 260

interface Wave {
  x: number
  y: number
  vx: number
}

interface Seen extends Sight {
  ahead: number
  isUnderCurrent: boolean
  waves: Wave[]
}

/** Jumps over what runs along the floor, keeps out of corners, and sends the lightning to the walls. */
export class CarefulWithVolmira extends Player<Seen> {
  private aimedAt = 0
  private readonly wasAt = new WeakMap<Game_CharacterBase, number>()

  constructor(...fight: ConstructorParameters<typeof Player>) {
    super(...fight)
    // she has that from the Drowned Court
    $gamePlayer.actor().addItem({ type: 'stones', idx: Stone.roll }, false)
  }

  protected override lookCloser(seen: Sight): Seen {
    const waves = $gameMap.bullets().map(bullet => {
      const vx = bullet.px - (this.wasAt.get(bullet) ?? bullet.px)
      this.wasAt.set(bullet, bullet.px)
      return { x: bullet.px, y: bullet.py, vx }
    })
    const { emState } = this.boss.statemBehavior() as Volmira
    return { ...seen, ahead: this.boss.ahead(), isUnderCurrent: emState, waves }
  }

  override act(seen: Seen): void {
    this.heal()
    // a dash would end it
    if ($gamePlayer.fightState._bodyAttacking === roll || this.rollThroughBurst(seen)) return
    this.leap(seen)
    if (this.avoid(seen) || this.sendAside(seen)) return
    this.fight(seen)
  }

  fight(seen: Seen): void {
    const { x, y, skill, isUnderCurrent } = seen
    if (isUnderCurrent) return
    if (this.stepsToShot(seen) < jump.noStroke) {
      if (this.distance(x) < blast) this.away(x)
      return
    }
    // she runs from wall to wall, and is back soon
    if (/_head_/.test(skill) && this.distance(x) > tooFar) {
      this.awaitHer()
      return
    }
    const height = $gamePlayer.py - y
    if (this.distance(x) > 80 || !this.isFacing(x)) this.towards(x)
    if (this.distance(x) > reach.ahead) return
    if (height > 60) {
      this.tap('jump')
      if (height > 100) this.hold('up')
      if (height < reach.up) this.tap('attack')
    } else this.strike()
  }

  awaitHer(): void {
    const width = $gameMap.pixelWidth()
    const place = $gamePlayer.px < width / 2 ? besideWall : width - besideWall
    if (this.distance(place) > 20) this.towards(place)
  }

  /** Over her, her waves and her line. */
  leap({ x, y, ahead, skill, since, waves }: Seen): void {
    const now = since + this.reaction
    const isNear = (at: number, speed: number) => {
      const closing = speed - $gamePlayer._vx
      const steps = ($gamePlayer.px - at - speed * this.reaction) / closing
      return steps > -4 && steps < jump.before + 60 / Math.abs(speed)
    }
    const name = skill.replace(/_(easy|hard)$/, '')
    const rushes = name === 'volmira_head_attack' && now > 142 && isNear(x, 13 * ahead)
    const wave = waves.some(
      ({ x, y, vx }) => vx !== 0 && Math.abs($gamePlayer.py - 44 - y) < 130 && isNear(x, vx),
    )
    const shot = this.stepsToShot({ y, skill, since })
    if (rushes || wave || shot < jump.before) this.hold('jump')
  }

  /** Until her line runs along the floor; none: not now. */
  stepsToShot({ y, skill, since }: Pick<Seen, 'y' | 'skill' | 'since'>): number {
    const [, level = 'usual'] = /_line_attack_?(easy|hard)?$/.exec(skill) ?? []
    if (!skill.includes('_line_attack') || Math.abs(y - $gamePlayer._terrainGroundingY) >= 60) return Infinity
    const steps = line.fires[level as keyof typeof line.fires] - since - this.reaction
    return steps > -line.lasts ? steps : Infinity
  }

  /** When lightning comes down on the orb. Nothing hurts who rolls. */
  rollThroughBurst({ missiles }: Seen): boolean {
    const ball = missiles.find(({ body }) => body instanceof Game_BallLighting)
    const orb = missiles.find(({ body }) => body instanceof Game_VolmiraShieldRecover)
    if (!ball || !orb || ball.size > 1 || ball.vx !== 0) return false
    const steps = (orb.y - ballRadius - ball.y) / ball.vy - this.reaction
    if (steps > rollBefore || steps < -rollBefore) return false
    this.hold('up')
    this.tap('subattack')
    return true
  }

  /** Whether there is something to get away from. */
  avoid(seen: Seen): boolean {
    const { x, y, skill, since, missiles } = seen
    const name = skill.replace(/_(easy|hard)$/, '')
    for (const missile of missiles) {
      const { body } = missile
      if (body instanceof Game_VolmiraSmallBomb && this.isUnderBomb(missile)) {
        this.run(missile.x, x)
        // that also ends a stroke
        if ($gamePlayer.isBodyAttacking()) this.tap('bullet')
        return true
      }
      if (body instanceof Game_BallLighting && missile.size > 1 && this.distance(missile.x) < field) {
        this.run(missile.x)
        return true
      }
    }
    const isOnHer = $gamePlayer._groundHitObj === this.boss
    if (isOnHer || (name === 'volmira_lightning_boom' && since < 40 && this.distance(x) < blast + 30)) {
      this.run(x)
      this.tap('bullet')
      return true
    }
    if (name === 'volmira_prop_down_attack') {
      this.towards($gameMap.pixelWidth() / 2)
      return true
    }
    if (name === 'volmira_line_attack' && Math.abs(y - $gamePlayer.py) >= 60) return this.leaveLine(seen)
    return false
  }

  /** It goes to where she was: nearer it passes over her, and farther off it is in the ground. */
  leaveLine({ x, y, since }: Seen): boolean {
    if (since < 3) this.aimedAt = $gamePlayer.px
    const isFlat = Math.abs(this.aimedAt - x) / Math.abs($gamePlayer.py - y)
    const half = line.near * isFlat
    if (since > 78 || this.distance(this.aimedAt) > half) return false
    const isBeyond = ($gamePlayer.px - this.aimedAt) * (this.aimedAt - x) >= 0
    const beyond = this.aimedAt + Math.sign(this.aimedAt - x) * half
    const hasRoom = beyond > 60 && beyond < $gameMap.pixelWidth() - 60
    this.towards(isBeyond && hasRoom ? beyond : x)
    return true
  }

  /** Late enough to strike until then. */
  isUnderBomb({ x, y, picture }: Missile): boolean {
    const room = bomb.blast - this.distance(x)
    if (room <= 0 || picture === ';volmira_lockon') return false
    const steps = ($gamePlayer.py - y) / bomb.falls - this.reaction
    return steps < room / walk + bomb.spare
  }

  /** Away, to where there is room; not into `her`. */
  run(x: number, her = Infinity): void {
    const { px } = $gamePlayer
    const width = $gameMap.pixelWidth()
    const isBlocked = this.distance(her) < blast && her > px === px >= x
    if (x < blast) this.hold('right')
    else if (x > width - blast) this.hold('left')
    else this.hold(px >= x !== isBlocked ? 'right' : 'left')
  }

  /** To a wall, before it reaches the orb. Under current she is led to where it comes down. */
  sendAside({ x, missiles, isUnderCurrent }: Seen): boolean {
    const ball = missiles.find(({ body }) => body instanceof Game_BallLighting)
    if (!ball || ball.size > 1 || ball.vx !== 0) return false
    if (isUnderCurrent) {
      const side = ball.x + (x > ball.x ? -field : field)
      if (this.distance(side) > 12) this.towards(side)
      // past her
      if ((x - $gamePlayer.px) * (side - x) > 0 && this.distance(x) < blast) this.tap('bullet')
      return true
    }
    const height = $gamePlayer.py - ball.y
    if ($gameSystem.difficulty() === -1 || height > 330) return false
    const side = ball.x + ($gamePlayer.px > ball.x ? 80 : -80)
    if (this.distance(side) > 20) this.towards(side)
    else if (!this.isFacing(ball.x)) this.towards(ball.x)
    else if (height < 100) this.tap('attack')
    return true
  }
}
