import { $gameMap, $gameVozi } from '../../engine/model/game.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { type BodyShape, type BodyState, reach } from '../body/BodyState.ts'
import { flagRows, physicsFlagOf, TerrainType } from '../body/collisionClasses.ts'
import { HitList } from './HitList.ts'
import { CellWindow } from './HullGrid.ts'
import { NearTerrain } from './NearTerrain.ts'
import { Outline } from './Outline.ts'

/** Pixels a step. Whatever is beyond that, or no number at all, comes from a mistake: the body would never be seen again. */
const fastest = 10_000

/**
 * A character as collisions see it. Characters are of many classes, hulls of one: so the inner loops, which ask hulls
 * alone, run several times as fast. A hull is only as fresh as its last `read`.
 */
export class Hull extends Outline {
  readonly character: Game_CharacterBase
  readonly state: BodyState
  /** The heroine or her companion: nobody else is helped along. */
  readonly isHelped: boolean
  /** Whatever it overlaps as the step begins can't stop it. */
  readonly passesOverlaps: boolean
  px = 0
  py = 0
  vx = 0
  vy = 0
  dotX = 0
  dotY = 0
  /** Its place in the order of filing. */
  rank = 0
  /** Who may come near in this step, in no order, and how far it goes itself. */
  readonly neighbours = new HitList()
  reachX1 = 0
  reachY1 = 0
  reachX2 = 0
  reachY2 = 0
  /** False: the others don't find it now. */
  isThere = true
  readonly near = new NearTerrain()
  readonly window = new CellWindow()
  flag = 0
  /** Collision classes that stop it, as bits. */
  meets = 0
  type = 0
  /** Fixed, but no terrain. */
  isFixture = false
  ignoresFixtures = false
  ignoresPlanks = false
  meetsPlanks = false
  ignored: readonly Game_CharacterBase[] | null = null
  /** Of the slope it stands on, height by width. */
  gradient = 0

  /** The speed that the step has given the body, before anything was in its way. */
  fullX = 0
  fullY = 0
  /** Where its step began, before any slope took it up or down. */
  startY = 0
  /** The speed that a sweep tries next. */
  nextX = 0
  nextY = 0
  /** The speed that the sweep has left it, while its ground is looked for. */
  foundX = 0
  foundY = 0
  isSuspended = false
  /** Its shape in the last step; none before the first. */
  lastShape: BodyShape | null = null
  /** Where that step left it. */
  lastY = 0
  /** A platform on its way, or somebody whom it takes along; and the pixels that this step takes them down. */
  carries = false
  sinks = 0
  /** More than one slope is under its feet. That counts as flat, but the ground falls away as soon as it walks on. */
  isOnCrest = false
  slope: Game_CharacterBase | null = null
  ground: Hull | null = null
  /** What it ran into, along which axis, and how fast both were. */
  impact: Hull | null = null
  impactAxis = 0
  impactX = 0
  impactY = 0
  othersX = 0
  othersY = 0

  constructor(character: Game_CharacterBase) {
    super()
    this.character = character
    this.state = character.bodyState
    this.isHelped = character.isHelpedAlong()
    this.passesOverlaps = character.shouldUseImmuePhysicsObject()
  }

  read(): this {
    this.readTraits()
    this.place(this.state._rx, this.state._ry)
    return this
  }

  readTraits(): void {
    const { state } = this
    this.readShape(state)
    this.px = state._px
    this.py = state._py
    this.vx = state._vx
    this.vy = state._vy
    this.dotX = state.dotX
    this.dotY = state.dotY
    this.gradient = state._groundGradient
    this.type = state.type
    this.flag = physicsFlagOf(state._physicsFlag, state._fix || state.terrain)
    this.meets = flagRows[this.flag]!
    this.isFixture = state._fix && !state.terrain
    this.ignoresFixtures = state._immueFixObject
    this.ignoresPlanks = state._immueVground
    this.meetsPlanks = state._antiVground
    this.ignored = state._immuePhysicsObject
  }

  /** Enough to find out whether the body is near. */
  readPlace(): void {
    this.readShape(this.state)
    this.place(this.state._rx, this.state._ry)
  }

  /** All that the step has decided so far, where it begins. From here on the hull moves in the character's place. */
  readMotion(): void {
    const { state } = this
    if (!(Math.abs(state._vx) <= fastest && Math.abs(state._vy) <= fastest)) this.refuseSpeed()
    this.readTraits()
    this.startY = this.py
    this.fullX = this.vx
    this.fullY = this.vy
    this.go(0, 0)
    this.isSuspended = state._suspendPhysicsHitTest
    this.carries = false
    this.slope = state._groundGradientObj
    const ground = state._groundHitObj
    if (!ground) this.ground = null
    else if (this.ground?.character !== ground) this.ground = hullOf(ground)
  }

  refuseSpeed(): void {
    this.state._vx = this.state._vy = 0
    const who = `Map ${$gameMap.mapId()}, character ${this.character.eventId()}`
    warnOnce(`${who}: nothing can be as fast as it was made; it stands still`)
  }

  isMoving(): boolean {
    return this.fullX !== 0 || this.fullY !== 0
  }

  /** Where the step leads; `flush` takes the character there. */
  writeMotion(): void {
    const { state } = this
    if (this.isSuspended) {
      // Nobody has held it up: its own speed still stands.
      state.makeMomentum()
    } else {
      state._rx = this.rx
      state._ry = this.ry
      state._vx = this.vx
      state._vy = this.vy
    }
    this.lastY = state._ry
  }

  writeImpact(): void {
    const to = this.state
    if (!this.impact) {
      to._impact = null
      return
    }
    to._impact = this.impact.character
    to._impactDirection = this.impactAxis
    to._impactvx = this.impactX
    to._impactvy = this.impactY
    to.__impactvx = this.othersX
    to.__impactvy = this.othersY
  }

  /** Tries a speed: the body is then where this would take it. */
  go(vx: number, vy: number): void {
    this.vx = vx
    this.vy = vy
    this.follow()
  }

  /**
   * The same for a speed that is set already; it does what `reach` does. A fraction handed to a function, or kept beside a
   * call, may cost an object, and loops ask often: so the hull itself keeps them all.
   */
  follow(): void {
    const x = Math.floor(this.vx + 0.5)
    const y = Math.floor(this.vy + 0.5)
    this.rx = this.px + x + Math.trunc(this.dotX + this.vx - x)
    this.ry = this.py + y + Math.trunc(this.dotY + this.vy - y)
    this.cacheEdges()
  }

  makeImpact(other: Hull, axis: number): void {
    this.impact = other
    this.impactAxis = axis
    this.impactX = this.fullX
    this.impactY = this.fullY
    this.othersX = other.vx
    this.othersY = other.vy
  }

  /** Moves where the body comes from, and with it where it is going. */
  shift(dx: number, dy: number): void {
    this.px += dx
    this.py += dy
    this.place(this.rx + dx, this.ry + dy)
  }

  /**
   * Whether the other one stops this body, which is about to overlap it. The heroine and her companion stop each other only
   * when they play against each other: else one stands on the other's head, and neither can turn back.
   */
  isStoppedBy(other: Hull): boolean {
    if ((this.meets & (1 << other.flag)) === 0) return false
    if (this.isHelped && other.isHelped && !$gameVozi.isMiniGameState()) return false
    if (this.ignored?.includes(other.character)) return false
    if (other.isFixture && this.ignoresFixtures) return false
    if (this.isFixture && other.ignoresFixtures) return false
    if (!this.overlapsFrom(this.rx, this.ry, other)) return false
    if (other.type === TerrainType.plank && this.passesPlank(other)) return false
    return this.type !== TerrainType.plank || !other.passesPlank(this)
  }

  /** Whether a plank that the body overlaps is air to it: planks hold only who comes down on them. */
  passesPlank(plank: Hull): boolean {
    if (this.ignoresPlanks) return true
    if (this.meetsPlanks || this.gradient !== 0) return false
    const fall = this.vy - plank.vy
    if (fall * this.up > 0) return true
    // The whole pixels that the plank moves, not its speed: parts of a pixel add up at other times here and there.
    const y = this.py + plank.ry - plank.py
    return (
      this.overlapsFrom(reach(this.px, this.vx - plank.vx, this.dotX), y, plank) ||
      this.overlapsFrom(this.px + plank.rx - plank.px, y, plank)
    )
  }
}

/** Beside the characters, not in them: a save has no use for hulls. */
const hulls = new WeakMap<Game_CharacterBase, Hull>()

export function hullOf(character: Game_CharacterBase): Hull {
  let hull = hulls.get(character)
  if (!hull) hulls.set(character, (hull = new Hull(character)))
  return hull
}
