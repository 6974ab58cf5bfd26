import { Game_VoziProp } from '../../../../src/companion/weapons/Game_VoziProp.ts'
import { $gamePlayer } from '../../../../src/engine/model/game.ts'
import { type Missile, Player, type Sight } from './Player.ts'

/** Of her HP, below which she takes something from her bag. */
const thirsty = 0.45
/** How far strokes reach: ahead, and up from her feet. The steps of one, and of a jump until its top. */
const reach = { ahead: 130, up: 160 }
const strokeSteps = 25
const jumpSteps = 30
/** What it takes to dash, and how fast she gets along with and without. */
const dash = { sp: 45, speed: 8, walk: 6 }
/** From which distance her skills are no danger, and from which step on. */
const dangers: Readonly<Record<string, { distance: number; over: number }>> = {
  vozi_pan_attack: { distance: 200, over: 45 },
  vozi_pan_jump_attack: { distance: 400, over: 60 },
  vozi_fan_normal: { distance: 210, over: 31 },
  vozi_fan_down: { distance: 130, over: 38 },
  vozi_nightmare_rotate_attack: { distance: 190, over: 42 },
  vozi_zxc: { distance: 220, over: Infinity },
  vozi_zxc_next: { distance: 220, over: Infinity },
}
/** `leaves`: steps of the throw until it flies. `blast`: pixels for each stroke that it still needs. */
const bombs = { leaves: 60, gravity: 0.2, fastest: 12, blast: 125, side: 110 }
const waves = { reach: 190, stroke: 26 }

/** Gets out of the way of all that Zozuz does, and strikes when it is over. */
export class CarefulWithZozuz extends Player {
  private leapt = 0
  private struckWave = 0
  /** The size of the bomb that she runs from. */
  private fledBomb = 0

  override act(seen: Sight): void {
    this.heal(thirsty)
    if (!this.dodge(seen)) this.fight(seen)
  }

  fight({ x, y }: Sight): void {
    const height = $gamePlayer.py - y
    if (this.distance(x) > 90 || !this.isFacing(x)) this.closeIn(x)
    if (height > 100) {
      if (this.distance(x) < 100) this.strikeUp(height)
    } else if (this.distance(x) < reach.ahead) this.strike()
  }

  strikeUp(height: number): void {
    if (height < reach.up) {
      this.hold('up')
      this.tap('attack')
    } else this.jumpTwice()
  }

  /** Whether there is anything to dodge. */
  dodge(seen: Sight): boolean {
    const { x, skill, since, missiles } = seen
    const bomb = missiles.find(({ picture }) => picture === ';vozi_bomb')
    if (!bomb) this.fledBomb = 0
    else if (this.dodgeBomb(bomb)) return true
    const wave = missiles.find(
      ({ body, x, vx }) => body instanceof Game_VoziProp && (x - $gamePlayer.px) * vx < 0,
    )
    if (wave && this.dodgeWave(wave)) return true
    if (skill === 'vozi_throw_bomb' && since < bombs.leaves - this.reaction) {
      this.awaitBomb(seen)
      return true
    }
    const danger = dangers[skill.replace(/_(easy|hard)$/, '')]
    if (!danger || since >= danger.over || this.distance(x) > danger.distance) return false
    this.away(x)
    // that also ends a stroke
    if (this.distance(x) < danger.distance / 2) this.tap('bullet')
    return true
  }

  /** It flies to her side: to the one from which there is more room to run. */
  awaitBomb({ x, since }: Sight): void {
    const { left, right } = this.walls()
    const side = x > (left + right) / 2 ? 50 : -50
    if (Math.sign($gamePlayer.px - x) !== Math.sign(side)) {
      this.towards(x + side)
      this.tap('bullet')
    } else if (this.distance(x) > 90 || !this.isFacing(x)) this.towards(x)
    else if (since < bombs.leaves - this.reaction - strokeSteps) this.tap('attack')
  }

  /** Out of its reach, or else under it, to strike it small and up again. */
  dodgeBomb({ size, ...seen }: Missile): boolean {
    const { px, py, _terrainGroundingY: ground } = $gamePlayer
    const x = seen.x + seen.vx * this.reaction
    const fall = Math.min(bombs.fastest, seen.vy + bombs.gravity * this.reaction)
    const y = seen.y + ((seen.vy + fall) / 2) * this.reaction
    const steps =
      (Math.sqrt(Math.max(0, fall * fall + 2 * bombs.gravity * (ground - y))) - fall) / bombs.gravity
    const lands = this.betweenWalls(x + seen.vx * steps)
    const blast = size * bombs.blast + 40
    const run = steps * ($gamePlayer.isFastMoveEffect() || this.mayDash() ? dash.speed : dash.walk)
    const { left, right } = this.walls()
    const ends = [Math.max(left + 30, px - run), Math.min(right - 30, px + run)]
    const farthest = ends.reduce((a, b) => (Math.abs(b - lands) > Math.abs(a - lands) ? b : a))
    if (Math.abs(farthest - lands) > blast + 40 || this.fledBomb === size) {
      this.fledBomb = size
      const isSafe = this.distance(lands) > blast
      if (!isSafe) this.rush(farthest)
      return !isSafe || this.distance(lands) < blast + 100
    }
    if (this.distance(x) > 70) this.towards(x)
    if (py - y < reach.up) {
      this.hold('up')
      if (fall > 0) this.tap('attack')
    } else if (py - y < 480 && fall > -7) this.jumpTwice()
    return true
  }

  /** Bombs bounce. */
  betweenWalls(x: number): number {
    const { left, right } = this.walls()
    const [first, last] = [left + bombs.side, right - bombs.side]
    if (x < first) return 2 * first - x
    return x > last ? 2 * last - x : x
  }

  /** Whoever jumps out of a dash flies as fast. */
  rush(x: number): void {
    this.towards(x)
    if ($gamePlayer.isInDashSkill() || !$gamePlayer.isGrounding()) this.hold('jump')
    else if (this.mayDash()) this.tap('bullet')
  }

  mayDash(): boolean {
    return $gamePlayer.battleObject().sp >= dash.sp
  }

  /** As high as she can: the second jump at the top of the first. */
  jumpTwice(): void {
    if ($gamePlayer.isGrounding() && this.step > this.leapt + 3) this.leapt = this.step
    if ((this.step - this.leapt) % jumpSteps < jumpSteps - 2) this.hold('jump')
  }

  /** Every stroke slows it; after each she gets back out of its way. */
  dodgeWave({ x, vx }: Missile): boolean {
    const speed = Math.abs(vx)
    const now = x + vx * this.reaction
    const since = this.step - this.struckWave
    if (since > 8 && since < 8 + speed * 1.5) {
      this.away(now)
      if (speed > 9) this.tap('bullet')
      return true
    }
    if (this.distance(now) > waves.reach + speed * 5) return false
    if (!this.isFacing(now)) this.towards(now)
    else {
      if (since > waves.stroke) this.struckWave = this.step
      this.tap('attack')
    }
    return true
  }
}
