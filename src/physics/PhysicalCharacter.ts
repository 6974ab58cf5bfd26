import { AnimatedCharacter } from '../core/AnimatedCharacter.ts'
import { parts } from '../engine/model/data/snapshot.ts'
import { $gameMap } from '../engine/model/game.ts'
import { lendMembers, mixIn } from '../engine/model/mixIn.ts'
import { view } from '../engine/model/ports.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { BodyState } from './body/BodyState.ts'
import { CollidingBody } from './body/CollidingBody.ts'
import { DrivenBody } from './body/DrivenBody.ts'
import type { HitRect } from './body/HitRect.ts'
import { MovingBody } from './body/MovingBody.ts'
import { ShapedBody } from './body/ShapedBody.ts'
import { TouchingBody } from './body/TouchingBody.ts'
import { isRectOutBound } from './geometry/physicsASM.ts'
import { PathFollower } from './paths/PathFollower.ts'

/** Pixels around the screen in which characters still act, unless they know better. */
const usualMargin = 400

/** The members of the body are the character's own to everybody. */
export interface PhysicalCharacter
  extends Omit<BodyState, keyof MovingBody>,
    MovingBody,
    ShapedBody,
    CollidingBody,
    TouchingBody,
    DrivenBody,
    PathFollower {}

/** Everybody with a body: when it takes part in the physics. What the body can do has a file for each concern. */
export class PhysicalCharacter extends AnimatedCharacter {
  /** Made by the first who asks, also in a character that comes from a save and was never constructed. */
  get bodyState(): BodyState {
    const state = new BodyState()
    Object.defineProperty(this, 'bodyState', { value: state })
    return state
  }

  get [parts](): readonly object[] {
    return [this.bodyState]
  }

  /** Puts the anchor at a point of the map, in pixels, whatever lies between. */
  placeAt(x: number, y: number): void {
    this.px = this.rx = x
    this.py = this.ry = y
  }

  /** Controls, skills and what else the character does in a step. */
  updateStatem(): void {}

  /** Finds out what state the step has left the character in. */
  flushPState(): void {}

  override calcHibernate(this: Game_CharacterBase): void {
    this._shouldHibernate = this._enableHibernate && !this.isVisibleInScreen()
  }

  override shouldHibernate(): boolean {
    return this.bodyState._shouldHibernate
  }

  /** Whether the character is on the screen, or so many pixels beside it; below 0 well inside. */
  isVisibleInScreen(this: Game_CharacterBase, margin = usualMargin): boolean {
    const traits = this.battleObject()
    const around = traits?.hibernateDistanceExpand || margin
    const below = traits?.hibernateDistanceExpandB || around
    if (!traits) return isNearScreen(this.px, this.py, this.pictureRect(), around, below)
    const { hibernateX, hibernateY } = traits
    if (!hibernateX && !hibernateY) return isNearScreen(this.px, this.py, this.hitOffsets(), around, below)
    const x = hibernateX * $gameMap.tileWidth()
    const y = hibernateY * $gameMap.tileHeight()
    return isNearScreen(x, y, { l: 1, t: 1, r: 1, b: 1 }, around, below)
  }

  /** The speed of this step, in the time that passes for the character. */
  cacheDeltaTimeSpeed(): void {
    const time = this.deltaTime()
    if (time === 1) return
    this.bodyState._vx *= time
    this.bodyState._vy *= time
  }

  revertDeltaTimeSpeed(): void {
    const time = this.deltaTime()
    if (time === 1) return
    this.bodyState._vx /= time
    this.bodyState._vy /= time
  }
}

mixIn(PhysicalCharacter, MovingBody, ShapedBody, CollidingBody, TouchingBody, DrivenBody, PathFollower)
lendMembers(PhysicalCharacter, 'bodyState', new BodyState())

function isNearScreen(x: number, y: number, { l, t, r, b }: HitRect, around: number, below: number): boolean {
  const left = $gameMap.displayLeft()
  const top = $gameMap.displayTop()
  const width = view.width / $gameMap.scale()
  const height = view.height / $gameMap.scale()
  return !isRectOutBound(left, top, around, around, width + around, height + below, x, y, l, t, r, b)
}
