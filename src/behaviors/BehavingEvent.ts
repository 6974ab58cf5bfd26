import { Game_BattleObject } from '../combatdata/Game_BattleObject.ts'
import { classOf, create } from '../engine/model/classes.ts'
import type { Command } from '../engine/model/records.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { PhysicalEvent } from '../physics/PhysicalEvent.ts'
import type { Game_EventBehavior } from './Game_EventBehavior.ts'
import { pageSettings } from './pageSettings.ts'

const plainBehavior = 'Game_EventBehavior'

/** An event whose page makes a body of it, and gives it something to do. */
export class BehavingEvent extends PhysicalEvent {
  declare _battleObject: Game_BattleObject | null
  /** The number of its behaviour; 0 for none. */
  declare _statemType: number
  declare _statemBehavior: Game_EventBehavior
  /** What it is doing, as its behaviour counts: in the last step, and now. */
  declare _pRealState: number
  declare _pBufferState: number

  override initMembers(this: Game_Event): void {
    super.initMembers()
    this._battleObject = null
    this._statemType = 0
    this._statemBehavior = create(plainBehavior, this)
    this._pRealState = 0
    this._pBufferState = -1
  }

  override battleObject(): Game_BattleObject | null {
    return this._battleObject
  }

  initBattleObject(templateId: number): void {
    this._battleObject = new Game_BattleObject(templateId)
    this._physicsFlag = this._battleObject.physicsFlag
    this._enableHibernate = this._battleObject.longDistanceHibernate
    this.resetHitOffset()
  }

  statemBehavior(): Game_EventBehavior {
    return this._statemBehavior
  }

  statemType(): number {
    return this._statemType
  }

  override isFirmGround(): boolean {
    return this._statemBehavior.isFirmGround()
  }

  pstate(): number {
    return this._pBufferState
  }

  setPstate(state: number): void {
    this._pBufferState = state
  }

  /** The battle object stays: a page that names none goes on with that of the page before. */
  override clearBattleObject(this: Game_Event): void {
    this.physics = false
    this.fix = false
    this._physicsFlag = 0
    this._enableHibernate = false
    this._statemType = 0
    this._statemBehavior = create(plainBehavior, this)
  }

  override readBehaviorSettings(this: Game_Event, commands: readonly Command[]): void {
    for (const { parameters } of commands)
      pageSettings.get(parameters[1] as string)?.(this, (parameters[3] ?? {}) as Record<string, string>)
  }

  override initStatemBehavior(this: Game_Event): void {
    if (this._statemType === 0) return
    const name = `${plainBehavior}${this._statemType}`
    if (classOf(name)) this._statemBehavior = create(name, this)
    else this.warn(`there is no behaviour ${this._statemType}`)
  }

  override updateStatem(this: Game_Event): void {
    this._statemBehavior.doPState(this, this._pBufferState)
  }

  override flushPState(this: Game_Event): void {
    this._statemBehavior.detectState(this)
    const old = this._pRealState
    this._pRealState = this._pBufferState
    if (old !== this._pRealState) this._statemBehavior.doPStateChange(this, old, this._pRealState)
    this.dir2Mirror()
  }
}
