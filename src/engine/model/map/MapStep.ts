import type { Game_Map } from '../../../model/Game_Map.ts'
import { $gamePlayer, $gameSwitches } from '../game.ts'

/** Steps without an end. */
const untilResumed = 2147483647

/** One step of the map: the order that all subsystems share. */
export class MapStep {
  /** Steps that the physics still stands still. */
  declare _pausePhysics: number
  declare _pauseEventWhilePausePhysics: boolean
  declare _deltaTime: number

  initStep(): void {
    this._pausePhysics = 0
    this._pauseEventWhilePausePhysics = false
    this._deltaTime = 1
  }

  /** `active`: no change of scene is under way; else the running script stands still. */
  update(this: Game_Map, active: boolean): void {
    this.calcHibernate()
    this.refreshPages()
    if (active) this.updateInterpreter()
    this.updateEvents()
    $gamePlayer.updateAnimationFT()
    if (this._pausePhysics > 0) this._pausePhysics--
    else this.updatePhysics()
    this.updateTilemapLayers()
    this.updateSwitchLayers()
    this.checkEventHitPlayer()
    $gameSwitches.update()
    this.updateEventSync()
    this.updatePlayRandLoopSe()
    this.updateDigit()
  }

  updatePhysics(this: Game_Map): void {
    this.makePhysicsObject(true)
    this.updatePhysicsOther()
    this.applyForces()
    this.updateStatems()
    this.makeMomentums()
    this.prepareSweep()
    this.sweepBodies()
    this.probeGround()
    this.flushBodies()
    this.flushStates()
    this.updateBullets()
    this.processCamera()
  }

  /** For whoever has something to do before the bodies move. */
  updatePhysicsOther(): void {}

  /** At the end of each step: what everybody says, tips and cut-ins move on. */
  updateSpeech(): void {}

  /**
   * Holds the physics for so many steps, and with it, unless told otherwise, every running script. A script that means to
   * resume it has to say so.
   */
  pausePhysics(steps = untilResumed, pauseEvents = true): void {
    this._pausePhysics = steps
    this._pauseEventWhilePausePhysics = pauseEvents
  }

  resumePhysics(): void {
    this._pausePhysics = 0
  }

  isPhysicPause(): boolean {
    return this._pausePhysics > 0
  }

  isEventPaused(): boolean {
    return this._pausePhysics > 0 && this._pauseEventWhilePausePhysics
  }

  /** 1, or less while time runs slowly. */
  deltaTime(): number {
    return this._deltaTime
  }

  setDeltaTime(deltaTime: number): void {
    this._deltaTime = deltaTime
  }
}
