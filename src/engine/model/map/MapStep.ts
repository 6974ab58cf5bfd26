import type { Game_Map } from '../../../model/Game_Map.ts'
import { $gamePlayer, $gameSwitches } from '../game.ts'

/** Steps without an end. */
const untilResumed = 2147483647

/** One step of the map: the order that all subsystems share. What is empty here is filled by theirs. */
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

  updatePhysics(): void {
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

  /** The lists of all bodies, of the movable and of the fixed ones, and the grids to find them by. */
  makePhysicsObject(_useHibernation: boolean): void {}
  updatePhysicsOther(): void {}
  /** Bounce, gravity and friction of the movable bodies. */
  applyForces(): void {}
  updateStatems(): void {}
  /** Where each body would like to be after this step. */
  makeMomentums(): void {}
  prepareSweep(): void {}
  sweepBodies(): void {}
  probeGround(): void {}
  flushBodies(): void {}
  flushStates(): void {}
  updateBullets(): void {}
  processCamera(): void {}

  updateTilemapLayers(): void {}
  updateSwitchLayers(): void {}
  checkEventHitPlayer(): void {}
  updateEventSync(): void {}
  updatePlayRandLoopSe(): void {}
  updateDigit(): void {}

  /** At the end of each step: what everybody says, tips and cut-ins move on. */
  updateSpeech(): void {}

  /** When the map scene is left: enemy bar, sounds that repeat themselves, and with the map the boss. */
  clearHotEvent(): void {}
  stopAllRandLoopSe(): void {}
  clearBossEvent(): void {}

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

  /** Whether a camera move of a script is still on its way. */
  cameraMoves(): boolean {
    return false
  }

  /** Whether every scripted command of an event has come to its end. */
  allEventCommandComplete(): boolean {
    return true
  }
}
