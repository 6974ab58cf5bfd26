import type { Game_VoziBomb } from '../../../../src/companion/weapons/Game_VoziBomb.ts'
import { Direction } from '../../../../src/engine/model/character/PlacedCharacter.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import { $gameMap, $gamePlayer } from '../../../../src/model/globals.ts'
import type { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'

interface Thing {
  kind: string
  x: number
  y: number
  vx: number
  vy: number
  /** How many strokes it still needs. */
  size: number
  hasBurst: boolean
}

/** What a player sees of a fight. */
interface Seen {
  x: number
  y: number
  skill: string
  /** Steps since her skill began. */
  since: number
  missiles: Thing[]
}

const fingerSteps = 8

/** Of a jump, until it is at its top. */
const jumpSteps = 30
const bombLeaves = 60
const strokeSteps = 25
/** Above her feet, of a stroke upwards. */
const reachUp = 160
const waveReach = 190
const thirsty = 0.45
const bombGravity = 0.2
const blastPerSize = 125
const bombSide = 110

/** Plays with the keys, and by what could be seen a moment ago. */
export abstract class Player {
  readonly play: HeadlessGame
  readonly boss: Game_Event
  readonly reaction: number
  private readonly sights: Seen[] = []
  private readonly held = new Set<string>()
  private wanted = new Set<string>()
  /** Key -> the step in which it was last tapped. */
  private readonly taps = new Map<string, number>()
  step = 0

  /** `reaction`: steps until she has seen something and pressed a key. */
  constructor(play: HeadlessGame, boss: Game_Event, reaction: number) {
    this.play = play
    this.boss = boss
    this.reaction = reaction
  }

  /** What to do in this step, by `hold` and `tap`. */
  abstract act(seen: Seen): void

  move(): void {
    this.step++
    this.sights.push(this.look())
    const seen = this.sights.length > this.reaction ? this.sights.shift()! : this.sights[0]!
    this.wanted = new Set()
    this.act(seen)
    for (const key of new Set([...this.held, ...this.wanted])) {
      const isHeld = this.wanted.has(key)
      if (isHeld !== this.held.has(key)) this.play.press(key, isHeld)
      if (isHeld) this.held.add(key)
      else this.held.delete(key)
    }
  }

  hold(...keys: string[]): void {
    for (const key of keys) this.wanted.add(key)
  }

  /** At once, and again as fast as a finger can. */
  tap(key: string): void {
    const since = this.step - (this.taps.get(key) ?? -fingerSteps)
    if (since >= fingerSteps) this.taps.set(key, this.step)
    if (since >= fingerSteps || since < fingerSteps / 2) this.hold(key)
  }

  towards(x: number): void {
    this.hold(x > $gamePlayer.px ? 'right' : 'left')
  }

  away(x: number): void {
    this.hold(x > $gamePlayer.px ? 'left' : 'right')
  }

  isFacing(x: number): boolean {
    return ($gamePlayer.direction() === Direction.right) === x > $gamePlayer.px
  }

  private look(): Seen {
    const { px: x, py: y, fightState } = this.boss
    const skill = fightState._bodyAttacking
    const last = this.sights.at(-1)
    const missiles = $gameMap.dynamicCharacters().map(missile => ({
      ...{ kind: missile.constructor.name, x: missile.px, y: missile.py, vx: missile._vx, vy: missile._vy },
      size: (missile as Game_VoziBomb)._bombLevel ?? 0,
      hasBurst: (missile as Game_VoziBomb)._hasBoom ?? false,
    }))
    return { x, y, skill, since: last?.skill === skill ? last.since + 1 : 0, missiles }
  }
}

/** Runs at her and strikes without a pause, whatever she does. */
export class CarelessPlayer extends Player {
  override act({ x }: Seen): void {
    if (Math.abs(x - $gamePlayer.px) > 60) this.towards(x)
    this.tap('attack')
  }
}

/** Gets out of the way of every blow, and strikes when it is over. */
export class CarefulPlayer extends Player {
  private leapt = 0
  private struckWave = 0
  /** The size of the bomb that she runs from. */
  private fledBomb = 0

  override act(seen: Seen): void {
    const { hp, mhp } = $gamePlayer.battleObject()
    if (hp < mhp * thirsty) this.tap('item')
    if (this.dodge(seen)) return
    const { x, y } = seen
    const distance = Math.abs(x - $gamePlayer.px)
    if (distance > 90 || !this.isFacing(x)) this.towards(x)
    const height = $gamePlayer.py - y
    if (height > 100) this.strikeUp(height, distance)
    else if (distance < 130) this.tap('attack')
  }

  /** At somebody or something so far above her feet. */
  strikeUp(height: number, distance: number): void {
    if (distance > 100) return
    if (height < reachUp) {
      this.hold('up')
      this.tap('attack')
    } else this.jumpTwice()
  }

  dodge({ x, skill, since, missiles }: Seen): boolean {
    const distance = Math.abs(x - $gamePlayer.px)
    const bomb = missiles.find(({ kind, hasBurst }) => kind === 'Game_VoziBomb' && !hasBurst)
    if (!bomb) this.fledBomb = 0
    else if (this.dodgeBomb(bomb)) return true
    const wave = missiles.find(({ kind, x, vx }) => kind === 'Game_VoziProp' && (x - $gamePlayer.px) * vx < 0)
    if (wave && this.dodgeWave(wave)) return true
    if (skill === 'vozi_throw_bomb' && since < bombLeaves - this.reaction) {
      // it flies to her side: to the one from which there is more room to run
      const side = x > $gameMap.pixelWidth() / 2 ? 50 : -50
      if (Math.sign($gamePlayer.px - x) !== Math.sign(side)) {
        this.towards(x + side)
        this.tap('bullet')
      } else if (distance > 90 || !this.isFacing(x)) this.towards(x)
      else if (since < bombLeaves - this.reaction - strokeSteps) this.tap('attack')
      return true
    }
    if (skill.startsWith('vozi_pan_attack') && since < 45) return this.keepOff(x, 200)
    if (skill.startsWith('vozi_pan_jump_attack') && since < 60) return this.keepOff(x, 400)
    return skill.startsWith('vozi_zxc') && this.keepOff(x, 220)
  }

  /** Runs, and dashes when she is close: that also ends a stroke. */
  keepOff(x: number, distance: number): boolean {
    const now = Math.abs(x - $gamePlayer.px)
    if (now > distance) return false
    this.away(x)
    if (now < distance / 2) this.tap('bullet')
    return true
  }

  /** Out of its reach, or else under it, to strike it small. */
  dodgeBomb(bomb: Thing): boolean {
    const { px, py } = $gamePlayer
    const x = bomb.x + bomb.vx * this.reaction
    const fall = Math.min(12, bomb.vy + bombGravity * this.reaction)
    const height = py - (bomb.y + ((bomb.vy + fall) / 2) * this.reaction)
    const aboveGround = height + $gamePlayer._terrainGroundingY - py
    const steps = (Math.sqrt(Math.max(0, fall * fall + 2 * bombGravity * aboveGround)) - fall) / bombGravity
    const lands = this.betweenWalls(x + bomb.vx * steps)
    const reach = bomb.size * blastPerSize + 40
    const run = steps * ($gamePlayer.isFastMoveEffect() || this.mayDash() ? 8 : 6)
    const ends = [Math.max(30, px - run), Math.min($gameMap.pixelWidth() - 30, px + run)]
    const [best] = ends.sort((a, b) => Math.abs(b - lands) - Math.abs(a - lands))
    if (Math.abs(best! - lands) > reach + 40 || this.fledBomb === bomb.size) {
      this.fledBomb = bomb.size
      if (Math.abs(px - lands) > reach) return Math.abs(px - lands) < reach + 100
      this.rush(best!)
      return true
    }
    if (Math.abs(x - px) > 70) this.towards(x)
    if (height < reachUp) {
      this.hold('up')
      if (fall > 0) this.tap('attack')
    } else if (height < 480 && fall > -7) this.jumpTwice()
    return true
  }

  /** Bombs bounce. */
  betweenWalls(x: number): number {
    const [left, right] = [bombSide, $gameMap.pixelWidth() - bombSide]
    if (x < left) return 2 * left - x
    return x > right ? 2 * right - x : x
  }

  /** Whoever jumps out of a dash flies as fast. */
  rush(x: number): void {
    this.towards(x)
    if ($gamePlayer.isInDashSkill() || !$gamePlayer.isGrounding()) this.hold('jump')
    else if (this.mayDash()) this.tap('bullet')
  }

  mayDash(): boolean {
    return $gamePlayer.battleObject().sp >= 45
  }

  /** As high as she can: the second jump at the top of the first. */
  jumpTwice(): void {
    if ($gamePlayer.isGrounding() && this.step > this.leapt + 3) this.leapt = this.step
    if ((this.step - this.leapt) % jumpSteps < jumpSteps - 2) this.hold('jump')
  }

  /** Every stroke slows it; after each she gets back out of its way. */
  dodgeWave({ x, vx }: Thing): boolean {
    const speed = Math.abs(vx)
    const now = x + vx * this.reaction
    const distance = Math.abs(now - $gamePlayer.px)
    const since = this.step - this.struckWave
    if (since > 8 && since < 8 + speed * 1.5) {
      this.away(now)
      if (speed > 9) this.tap('bullet')
      return true
    }
    if (distance > waveReach + speed * 5) return false
    if (!this.isFacing(now)) this.towards(now)
    else {
      if (since > 26) this.struckWave = this.step
      this.tap('attack')
    }
    return true
  }
}
