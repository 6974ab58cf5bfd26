import { $gameMap, $gamePlayer } from '../../../../src/engine/model/game.ts'
import type { Game_CharacterBase } from '../../../../src/model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../../src/model/Game_Event.ts'

const second = 60
/** Between a balloon and the pose that follows it. */
const breath = 10
/** What an enemy sends out counts as its warning if it is so near. */
const near = 400

const bodies = (): Game_CharacterBase[] => [...$gameMap.dynamicCharacters(), ...$gameMap.bullets()]

/** Stands before an enemy, sees what the screen shows, and takes down what happens. */
export class EnemyWatch {
  /** For each blow that hurt: the steps since its first sign was on the screen. */
  readonly warnings: number[] = []
  /** The most turns within a second. */
  wavers = 0
  /** The longest time that it stood on her head. */
  sat = 0
  /** How deep it has come below where it began. */
  fell = 0
  private readonly guest: Game_Event
  private readonly ground: number
  private step = 0
  private hp = 0
  private signs = { since: 0, last: Number.NEGATIVE_INFINITY }
  /** What flies about -> steps for which one knows of it. */
  private readonly known = new Map<Game_CharacterBase, number>()
  private turns: number[] = []
  private facing: number
  private sits = 0

  constructor(guest: Game_Event) {
    this.guest = guest
    this.ground = guest.py
    this.facing = guest.direction()
  }

  /** After each step. */
  look(): void {
    this.step++
    this.lookAtMissiles()
    if (!this.guest.isDeath()) this.lookAtGuest()
    const body = $gamePlayer.battleObject()
    if (body.hp < this.hp) this.warnings.push(this.warnedFor())
    this.hp = body.hp = body.mhp
  }

  private lookAtMissiles(): void {
    for (const [body, steps] of this.known) this.known.set(body, steps + 1)
    for (const body of bodies())
      if (!this.known.has(body) && body.isVisibleInScreen(0)) this.known.set(body, this.sinceSign())
  }

  private lookAtGuest(): void {
    const { guest, step } = this
    if (givesSign(guest) && guest.isVisibleInScreen(0)) {
      if (step - this.signs.last > breath) this.signs.since = step
      this.signs.last = step
    }
    if (guest.direction() !== this.facing) this.turns.push(step)
    this.facing = guest.direction()
    this.turns = this.turns.filter(turn => turn > step - second)
    this.wavers = Math.max(this.wavers, this.turns.length)
    this.sits = guest.isGrounding() && guest._groundHitObj === $gamePlayer ? this.sits + 1 : 0
    this.sat = Math.max(this.sat, this.sits)
    this.fell = Math.max(this.fell, guest.py - this.ground)
  }

  private sinceSign(): number {
    return this.step - this.signs.last <= breath ? this.step - this.signs.since : 0
  }

  private warnedFor(): number {
    const missiles = [...this.known].filter(
      ([{ px, py }]) => Math.hypot(px - $gamePlayer.px, py - $gamePlayer.py) < near,
    )
    return Math.max(this.sinceSign(), ...missiles.map(([, steps]) => steps))
  }
}

/** A balloon, a pose, a bar that fills, or another shape than usual. */
function givesSign(guest: Game_Event): boolean {
  const body = guest.battleObject()
  const isSwollen = !!body && body.standingImage !== body.templateData()?.standingImage
  return guest.showsBalloon() || guest.isBodyAttacking() || guest.specProgressVisible() || isSwollen
}
