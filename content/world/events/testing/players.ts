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

/** Steps that anybody needs to see something and to press a key. */
const reaction = 15
const fingerSteps = 8

/** Of a jump, until it is at its top. */
const jumpSteps = 30
const bombLeaves = 60
const thirsty = 0.45
const bombGravity = 0.2
const blastPerSize = 125

/** Plays with the keys, and by what could be seen a moment ago. */
export abstract class Player {
  readonly play: HeadlessGame
  readonly boss: Game_Event
  private readonly sights: Seen[] = []
  private readonly held = new Set<string>()
  private wanted = new Set<string>()
  /** Key -> the step in which it was last tapped. */
  private readonly taps = new Map<string, number>()
  step = 0

  constructor(play: HeadlessGame, boss: Game_Event) {
    this.play = play
    this.boss = boss
  }

  /** What to do in this step, by `hold` and `tap`. */
  abstract act(seen: Seen): void

  move(): void {
    this.step++
    this.sights.push(this.look())
    const seen = this.sights.length > reaction ? this.sights.shift()! : this.sights[0]!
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

/** Runs at her and strikes, whatever she does. */
export class CarelessPlayer extends Player {
  override act({ x }: Seen): void {
    const distance = Math.abs(x - $gamePlayer.px)
    if (distance > 60) this.towards(x)
    if (distance < 160) this.tap('attack')
  }
}

/** Gets out of the way of every blow, and strikes when it is over. */
export class CarefulPlayer extends Player {
  private leapt = 0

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
    if (height < 190) {
      this.hold('up')
      this.tap('attack')
    } else this.jumpTwice()
  }

  dodge({ x, skill, since, missiles }: Seen): boolean {
    const distance = Math.abs(x - $gamePlayer.px)
    const bomb = missiles.find(({ kind, hasBurst }) => kind === 'Game_VoziBomb' && !hasBurst)
    if (bomb && this.dodgeBomb(bomb)) return true
    for (const { kind, x, vx } of missiles) {
      const way = x + vx * reaction - $gamePlayer.px
      if (kind !== 'Game_VoziProp' || way * vx >= 0 || Math.abs(way) > 170 + Math.abs(vx) * 7) continue
      this.strikeAt($gamePlayer.px + way)
      return true
    }
    if (skill === 'vozi_throw_bomb' && since < bombLeaves - reaction) {
      // it flies to her side: to the one from which there is more room to run
      const side = x > $gameMap.pixelWidth() / 2 ? 50 : -50
      if (Math.sign($gamePlayer.px - x) !== Math.sign(side)) {
        this.towards(x + side)
        this.tap('bullet')
      } else if (distance > 90 || !this.isFacing(x)) this.towards(x)
      else this.tap('attack')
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
    const x = bomb.x + bomb.vx * reaction
    const fall = Math.min(12, bomb.vy + bombGravity * reaction)
    const height = py - (bomb.y + ((bomb.vy + fall) / 2) * reaction)
    const aboveGround = height + $gamePlayer._terrainGroundingY - py
    const steps = (Math.sqrt(Math.max(0, fall * fall + 2 * bombGravity * aboveGround)) - fall) / bombGravity
    const lands = x + bomb.vx * steps
    const reach = bomb.size * blastPerSize + 40
    const run = steps * ($gamePlayer.isFastMoveEffect() || this.mayDash() ? 9 : 6)
    const ends = [Math.max(30, px - run), Math.min($gameMap.pixelWidth() - 30, px + run)]
    const [best] = ends.sort((a, b) => Math.abs(b - lands) - Math.abs(a - lands))
    if (Math.abs(best! - lands) > reach) {
      const isSafe = Math.abs(px - lands) > reach
      if (isSafe) return Math.abs(px - lands) < reach + 100
      this.rush(best!)
      return true
    }
    if (Math.abs(x - px) > 70) this.towards(x)
    if (height < 190) {
      // the last stroke throws it up again
      if (height > 80 || aboveGround < 200) this.hold('up')
      this.tap('attack')
    } else if (height < 480 && fall > -7) this.jumpTwice()
    return true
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

  strikeAt(x: number): void {
    if (!this.isFacing(x)) this.towards(x)
    this.tap('attack')
  }
}
