import type { Boss } from '../../../../src/behaviors/bosses/Boss.ts'
import { Direction } from '../../../../src/engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import type { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'
import type { HeadlessGame } from '../../../../tools/play/HeadlessGame.ts'

/** Something that flies about. */
export interface Missile {
  body: Game_CharacterBase
  x: number
  y: number
  vx: number
  vy: number
  /** How it looks, and how much larger than it is drawn. */
  picture: string
  size: number
  /** What it is about to do, if it strikes by itself. */
  skill: string
}

/** What a player sees of a fight: the boss, and all that is loose. */
export interface Sight {
  x: number
  y: number
  skill: string
  /** Steps since her skill began. */
  since: number
  missiles: Missile[]
}

/** Steps from one tap of a key to the next. */
const fingerSteps = 8
const specialCost = 100
/** For a dash at her, and one out of danger. */
const enoughSp = 95
const far = 260

/** Plays against a boss with the keys alone, and by what could be seen a moment ago. */
export abstract class Player<Seen extends Sight = Sight> {
  readonly play: HeadlessGame
  readonly boss: Game_Event
  /** Steps until she has seen something and pressed a key. */
  readonly reaction: number
  step = 0
  private readonly sights: Seen[] = []
  private held = new Set<string>()
  private wanted = new Set<string>()
  /** Key -> the step in which it was last tapped. */
  private readonly taps = new Map<string, number>()
  /** Steps that were left of her skill when she was last looked at. */
  private left = 0

  constructor(play: HeadlessGame, boss: Game_Event, reaction: number) {
    this.play = play
    this.boss = boss
    this.reaction = reaction
  }

  /** What to do in this step, by `hold` and `tap`. */
  abstract act(seen: Seen): void

  /** One step of play. */
  move(): void {
    this.step++
    this.sights.push(this.lookCloser(this.look()))
    const seen = this.sights.length > this.reaction ? this.sights.shift()! : this.sights[0]!
    this.wanted = new Set()
    this.act(seen)
    for (const key of this.held) if (!this.wanted.has(key)) this.play.press(key, false)
    for (const key of this.wanted) if (!this.held.has(key)) this.play.press(key, true)
    this.held = this.wanted
    this.play.step(1)
  }

  /** Hands off the keys. */
  letGo(): void {
    for (const key of this.held) this.play.press(key, false)
    this.held = new Set()
  }

  hold(key: string): void {
    this.wanted.add(key)
  }

  /** At once, and again as fast as a finger can. */
  tap(key: string): void {
    const since = this.step - (this.taps.get(key) ?? -fingerSteps)
    if (since >= fingerSteps) this.taps.set(key, this.step)
    if (since >= fingerSteps || since < fingerSteps / 2) this.hold(key)
  }

  /** As high as both jumps take her. */
  jumpHigh(): void {
    if ($gamePlayer.isGrounding() || $gamePlayer.vy > -2) this.tap('jump')
    else this.hold('jump')
  }

  towards(x: number): void {
    this.hold(x > $gamePlayer.px ? 'right' : 'left')
  }

  away(x: number): void {
    this.hold(x > $gamePlayer.px ? 'left' : 'right')
  }

  /** Takes something from her bag when less than this share of her HP is left. */
  heal(below = 0.5): void {
    const { hp, mhp } = $gamePlayer.battleObject()
    if (hp < mhp * below) this.tap('item')
  }

  /** Her strokes; and once, when it will tell, all that she has saved up. */
  strike(): void {
    const hasSaved = $gamePlayer.battleObject().zp >= specialCost
    this.tap(hasSaved && !this.boss.isInvincible() && $gamePlayer.isGrounding() ? 'zxc' : 'attack')
  }

  /** Dashes if it is far, and leaves her enough for a dash out of danger. */
  closeIn(x: number): void {
    this.towards(x)
    const { sp } = $gamePlayer.battleObject()
    if (this.distance(x) > far && this.isFacing(x) && sp > enoughSp) this.tap('bullet')
  }

  isFacing(x: number): boolean {
    return ($gamePlayer.direction() === Direction.right) === x > $gamePlayer.px
  }

  distance(x: number): number {
    return Math.abs(x - $gamePlayer.px)
  }

  /** Between which walls she fights. */
  walls(): { left: number; right: number } {
    return (this.boss.statemBehavior() as Boss).arena(this.boss)
  }

  /** What only this boss has to show. */
  protected lookCloser(seen: Sight): Seen {
    return seen as Seen
  }

  private look(): Sight {
    const { px: x, py: y, fightState } = this.boss
    const skill = fightState._bodyAttacking
    const last = this.sights.at(-1)
    // the same skill again begins anew
    const goesOn = last?.skill === skill && fightState._attackingCounter <= this.left
    this.left = fightState._attackingCounter
    const missiles = $gameMap.dynamicCharacters().map(body => ({
      body,
      x: body.px,
      y: body.py,
      vx: body._vx,
      vy: body._vy,
      size: body.scale(),
      picture: body.characterName(),
      skill: body._bodyAttacking,
    }))
    return { x, y, skill, since: goesOn ? last.since + 1 : 0, missiles }
  }
}

/** Runs at her and strikes without a pause, whatever she does. */
export class CarelessPlayer extends Player {
  override act({ x }: Sight): void {
    if (this.distance(x) > 60) this.towards(x)
    this.tap('attack')
  }
}

/** Leaves as much room between them as there is. */
export class TimidPlayer extends Player {
  override act({ x }: Sight): void {
    const width = $gameMap.pixelWidth()
    this.towards(x < width / 2 ? width : 0)
  }
}

/** Gets on top of her, and stays there. */
export class ClimbingPlayer extends Player {
  override act({ x }: Sight): void {
    if ($gamePlayer._groundHitObj === this.boss) return
    if (this.distance(x) > 20) this.towards(x)
    this.jumpHigh()
  }
}
