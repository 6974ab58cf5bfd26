import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { isMakingBlank } from '../classes.ts'
import { $gameTemp } from '../game.ts'
import type { Balloon } from '../state/BalloonClocks.ts'
import type { EffectOptions } from '../state/EffectQueue.ts'
import type { Route } from './RouteWalker.ts'

export const Direction = { down: 2, left: 4, right: 6, up: 8 } as const

/** A character as the engine knows it: who it is on its map, where it was put, how it looks, and what a step is made of. */
export class PlacedCharacter {
  declare _linkId: number
  declare _remove: boolean
  declare _x: number
  declare _y: number
  declare _direction: number
  declare _directionFix: boolean
  declare _characterName: string
  declare _characterIndex: number
  declare _tileId: number
  declare _opacity: number
  declare _blendMode: number

  /** Runs `initialize`, and so operations of subclasses: no class gives its fields a value in place. */
  constructor(...args: unknown[]) {
    if (isMakingBlank()) this.initMembers()
    else this.initialize(...args)
  }

  initialize(..._args: unknown[]): void {
    this.initMembers()
  }

  initMembers(): void {
    this._linkId = 0
    this._remove = false
    this._x = 0
    this._y = 0
    this._direction = Direction.down
    this._directionFix = false
    this._characterName = ''
    this._characterIndex = 0
    this._tileId = 0
    this._opacity = 255
    this._blendMode = 0
  }

  /** -1 heroine, -2 companion, 1 to 999 events of the map's data, from 1000 made while it runs, 0 not on it yet. */
  eventId(): number {
    return this._linkId
  }

  setLinkId(id: number): void {
    this._linkId = id
  }

  isRemove(): boolean {
    return this._remove
  }

  setRemove(flag: boolean): void {
    this._remove = flag
  }

  /** The character leaves the map with the next update. */
  requestRemove(): void {
    this._remove = true
    this.clearFloatingGuide()
  }

  clearFloatingGuide(): void {}

  // ---- place and looks ----

  /** The tile of the last placement, not of where the character has run to since. May have fractions. */
  tileX(): number {
    return this._x
  }

  tileY(): number {
    return this._y
  }

  locate(x: number, y: number): void {
    this._x = x
    this._y = y
    this.unflush()
  }

  /** Takes the exact place in pixels from the tile. */
  unflush(): void {}

  direction(): number {
    return this._direction
  }

  /** Along x: 1 to the right, -1 to the left. */
  ahead(): 1 | -1 {
    return this._direction === Direction.left ? -1 : 1
  }

  setDirection(direction: number): void {
    if (!this._directionFix && direction) this._direction = direction
  }

  directionFixed(): boolean {
    return this._directionFix
  }

  fixDirection(on: boolean): void {
    this._directionFix = on
  }

  /** 0 to 255; logic reads it back, so nothing clamps it here. */
  opacity(): number {
    return this._opacity
  }

  setOpacity(opacity: number): void {
    this._opacity = opacity
  }

  blendMode(): number {
    return this._blendMode
  }

  setBlendMode(blendMode: number): void {
    this._blendMode = blendMode
  }

  characterName(): string {
    return this._characterName
  }

  characterIndex(): number {
    return this._characterIndex
  }

  tileId(): number {
    return this._tileId
  }

  setImage(name: string, index = 0): void {
    this._characterName = name
    this._characterIndex = index
    this.cacheOneFrameSize()
    this.enterFrameRange()
    this.placePhysicsAnchor()
  }

  cacheOneFrameSize(): void {}
  enterFrameRange(): void {}
  placePhysicsAnchor(): void {}

  /** Depth among the characters: the usual one, unless something lifts it for a while. */
  screenZ(): number {
    return this.usualScreenZ()
  }

  /** -4 to 99, with fractions. */
  usualScreenZ(): number {
    return 3
  }

  shiftY(): number {
    return 0
  }

  isBigCharacter(): boolean {
    return false
  }

  // ---- a step, and what plays meanwhile ----

  /** Runs also while the physics pauses. */
  update(_active = false): void {
    this.updateStop()
    this.updateAnimation()
    this.updateDeathAnimation()
    this.updateFallDown()
    this.updateShake()
    this.updateBlinkEffect()
  }

  updateStop(): void {}
  updateAnimation(): void {}
  updateDeathAnimation(): void {}
  updateFallDown(): void {}
  updateShake(): void {}
  updateBlinkEffect(): void {}

  /** Decides for this step whether the character is too far away to matter. */
  calcHibernate(): void {}

  shouldHibernate(): boolean {
    return false
  }

  isDeath(): boolean {
    return false
  }

  /** Dead and gone since long ago: it leaves nothing behind. */
  initToDeath(): void {}

  /** Only events follow routes: what else moves has a will of its own. */
  forceRoute(_route: Route): void {}

  isRouteForced(): boolean {
    return false
  }

  requestAnimation(this: Game_CharacterBase, id: number, ext?: EffectOptions, mirror = false): void {
    $gameTemp.requestAdvanceAnimation([this], id, ext, mirror)
  }

  playsEffect(this: Game_CharacterBase): boolean {
    return $gameTemp.playsEffect(this)
  }

  /** The icon over the head, for the display. */
  balloon(this: Game_CharacterBase): Readonly<Balloon> | undefined {
    return $gameTemp.balloonOf(this)
  }

  showsBalloon(this: Game_CharacterBase): boolean {
    return $gameTemp.balloonOf(this) !== undefined
  }

  stopBalloon(this: Game_CharacterBase): void {
    $gameTemp.stopBalloon(this)
  }

  checkEventTriggerTouchFront(): void {}

  /** Sets the character down on the floor below it. */
  executeFloorSearch(): void {}

  /** Finds what the character stands on, right after it was placed. */
  initTerrainGrounding(): void {}

  /** An event that starts when the heroine touches it does so. */
  physicsTriggerTouch(): void {}
}
