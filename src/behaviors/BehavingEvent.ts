/*
 * Ties a map event to one behaviour object and hands its steps, state changes, hits and drag on to
 * it. Setting up a page needs an order: clearBattleObject drops the old behaviour,
 * readBehaviorSettings applies the page's commands, and initStatemBehavior then builds the
 * behaviour for the number they left. Until that succeeds a plain behaviour stands in, so the
 * forwarding methods always have an object to call.
 */
import { classOf, create } from '../engine/model/classes.ts'
import type { Command } from '../engine/model/records.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { FightingEvent } from '../statem/FightingEvent.ts'
import type { Game_EventBehavior } from './Game_EventBehavior.ts'
import { pageSettings } from './pageSettings.ts'

const plainBehavior = 'Game_EventBehavior'

/** An event whose page makes a body of it, and gives it something to do. */
export class BehavingEvent extends FightingEvent {
  /** The number of its behaviour; 0 for none. */
  declare _statemType: number
  declare _statemBehavior: Game_EventBehavior

  override initMembers(this: Game_Event): void {
    super.initMembers()
    this._statemType = 0
    this._statemBehavior = create(plainBehavior)
  }

  statemBehavior(): Game_EventBehavior {
    return this._statemBehavior
  }

  statemType(): number {
    return this._statemType
  }

  /** Bodies turn at the end of a step; whoever has none turns at once. */
  override setDirection(this: Game_Event, direction: number): void {
    super.setDirection(direction)
    if (!this.physics) this.dir2Mirror()
  }

  /** The battle object stays: a page that names none goes on with that of the page before. */
  override clearBattleObject(this: Game_Event): void {
    // The old behaviour leaves first, while the body's flags and its own fields are still as it
    // knew them.
    this._statemBehavior.leave(this)
    this.physics = false
    this.fix = false
    this._physicsFlag = 0
    this._enableHibernate = false
    this._statemType = 0
    this._statemBehavior = create(plainBehavior)
    this.dir2Mirror()
  }

  override endVisit(this: Game_Event): void {
    this._statemBehavior.endVisit(this)
  }

  override readBehaviorSettings(this: Game_Event, commands: readonly Command[]): void {
    for (const { parameters } of commands) {
      const name = parameters[1] as string
      const set = pageSettings.get(name)
      // An unknown name costs only a warning, and the commands after it are still read. A command
      // without values gets an empty record.
      if (set) set(this, (parameters[3] ?? {}) as Record<string, string>)
      else this.warn(`its page asks for "${name}", which nobody knows`)
    }
  }

  /** The behaviour sees all that the page has set. */
  override initStatemBehavior(this: Game_Event): void {
    if (this._statemType === 0) return
    const name = `${plainBehavior}${this._statemType}`
    // Type 103 looks up "Game_EventBehavior103", which is Crate. A number without a class keeps
    // the plain behaviour, though _statemType still holds that number.
    if (!classOf(name)) {
      this.warn(`there is no behaviour ${this._statemType}`)
      return
    }
    const behavior = create<Game_EventBehavior>(name)
    const template = behavior.ownTemplate()
    // A template of the behaviour's own is set up after the page's settings were read, so it comes
    // on top of the one the page named.
    if (template !== 0) this.initBattleObject(template)
    // One kept from an earlier page will do here.
    if (!this.battleObject()) {
      this.warn(`behaviour ${this._statemType} needs a battle object`)
      return
    }
    // Put in place before it is initialised, so that whatever the event calls back meanwhile
    // reaches the new behaviour and not the plain one.
    this._statemBehavior = behavior
    behavior.initStatemMembers(this)
  }

  override doPState(this: Game_Event, state: number): void {
    // Only this step is taken from the behaviour during a pause; detectState and doPStateChange
    // still reach it.
    if (this._statemPause) this.commonCommandDoPState(state)
    else this._statemBehavior.doPState(this, state)
  }

  override doPStateChange(this: Game_Event, old: number, state: number): void {
    super.doPStateChange(old, state)
    this._statemBehavior.doPStateChange(this, old, state)
  }

  override detectState(this: Game_Event): void {
    super.detectState()
    this._statemBehavior.detectState(this)
  }

  override isFirmGround(): boolean {
    return this._statemBehavior.isFirmGround()
  }

  override slightBeHit(this: Game_Event, playSe: boolean): void {
    super.slightBeHit(playSe)
    this._statemBehavior.slightBeHit(this)
  }

  override overrideBeAttackDamage(this: Game_Event, damage: number): number {
    return this._statemBehavior.overrideBeAttackDamage(this, damage)
  }

  override mayDrag(this: Game_Event): boolean {
    // A behaviour that overrides rangeDragFx counts as pulling, even in steps where its speed is
    // 0.
    return this._statemBehavior.pulls() || super.mayDrag()
  }

  override groundDragFx(this: Game_Event): number {
    return this._statemBehavior.groundDragFx(this)
  }

  override rangeDragFx(this: Game_Event, target: Game_CharacterBase): number {
    return this._statemBehavior.rangeDragFx(this, target)
  }

  /** Pictures for each state, as far as its battle object has them. */
  commonDoPStateChange(this: Game_Event, old: number, state: number): void {
    // Needs a battle object. Both jump pictures must be there: with just one of them the event is
    // shown as if it had none.
    const { jumpUpImage, jumpDownImage } = this.battleObject()!
    if (jumpUpImage && jumpDownImage) this.commonDoPStateChangeWithJump(old, state)
    else this.baseDoPStateChange(old, state)
  }
}
