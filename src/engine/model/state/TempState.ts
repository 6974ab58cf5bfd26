import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { type Balloon, BalloonClocks } from './BalloonClocks.ts'
import { DisplayRequests } from './DisplayRequest.ts'
import { type EffectBatch, type EffectOptions, EffectQueue } from './EffectQueue.ts'

const noOptions: EffectOptions = Object.freeze({})

/** What lives only while the game runs: made anew by a new game and by a load, never saved. */
export class TempState {
  declare _commonEvents: number[]
  declare _effects: EffectQueue
  declare _balloons: BalloonClocks
  declare _displayRequests: DisplayRequests
  declare _mapVisit: object
  declare _needMapFadeIn: boolean

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this._commonEvents = []
    this._effects = new EffectQueue()
    this._balloons = new BalloonClocks()
    this._displayRequests = new DisplayRequests()
    this._mapVisit = {}
    this._needMapFadeIn = false
  }

  /** Runs as soon as the map's own interpreter is free. */
  queueCommonEvent(id: number): void {
    this._commonEvents.push(id)
  }

  takeCommonEvent(): number | undefined {
    return this._commonEvents.shift()
  }

  requestAdvanceAnimation(
    targets: readonly Game_CharacterBase[],
    animationId: number,
    ext: EffectOptions = noOptions,
    mirror = false,
  ): void {
    this._effects.request(targets, animationId, ext, mirror)
  }

  requestRemoveAnimation(targets: readonly Game_CharacterBase[], animationId: number): void {
    this._effects.remove(targets, animationId)
  }

  /** For the display: the oldest step whose requests haven't been shown. */
  takeEffectBatch(): EffectBatch | undefined {
    return this._effects.takeBatch()
  }

  dropEffectRequests(): void {
    this._effects.drop()
  }

  playsEffect(character: Game_CharacterBase): boolean {
    return this._effects.isPlaying(character)
  }

  /** For whoever waits: which effect the character was given last, and whether that one still plays. */
  newestEffectOn(character: Game_CharacterBase): number {
    return this._effects.newestOn(character)
  }

  isEffectUnderWay(id: number): boolean {
    return this._effects.isUnderWay(id)
  }

  requestBalloon(character: Game_CharacterBase, iconId: number): void {
    this._balloons.request(character, iconId)
  }

  balloonOf(character: Game_CharacterBase): Readonly<Balloon> | undefined {
    return this._balloons.of(character)
  }

  stopBalloon(character: Game_CharacterBase): void {
    this._balloons.stop(character)
  }

  displayRequests(): DisplayRequests {
    return this._displayRequests
  }

  /** At the end of every step on a map: what was asked for goes to the display, what plays grows older. */
  endStep(): void {
    this._effects.closeBatch()
    this._effects.updateClocks()
    this._balloons.update()
    this._displayRequests.endStep()
  }

  /** Nothing that played on the old map plays on. Requests that wait are for the new one. */
  leaveMap(): void {
    this._effects.stopClocks()
    this._balloons.stopAll()
    this._displayRequests.drop()
    this._mapVisit = {}
  }

  /** Another object after every set-up of a map, new game and load. What the display keeps over a menu goes by it. */
  mapVisit(): object {
    return this._mapVisit
  }

  /** After a load: the map comes out of the dark. */
  requestMapFadeIn(): void {
    this._needMapFadeIn = true
  }

  pollMapFadeInRequest(): boolean {
    const answer = this._needMapFadeIn
    this._needMapFadeIn = false
    return answer
  }

  /** A higher layer knows when the game is to save itself. */
  pollAutoSaveRequest(): boolean {
    return false
  }

  triggerAutoSave(): boolean {
    return false
  }
}
