import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { ChoiceStyle } from '../message/MessageState.ts'
import type { Command } from '../records.ts'

/** Runs a list of commands, one after the other, until something waits. */
export class Game_Interpreter {
  declare _depth: number
  declare _eventId: number
  declare _index: number
  declare _waitCount: number
  declare _waitMode: string
  declare _childInterpreter: Game_Interpreter | null

  constructor(depth = 0) {
    this.initialize(depth)
  }

  initialize(depth = 0): void {
    this._depth = depth
    this.clear()
  }

  clear(): void {
    this._eventId = 0
    this._index = 0
    this._waitCount = 0
    this._waitMode = ''
    this._childInterpreter = null
  }

  setup(_list: readonly Command[], eventId = 0): void {
    this.clear()
    this._eventId = eventId
  }

  isRunning(): boolean {
    return false
  }

  update(): void {}

  terminate(): void {}

  eventId(): number {
    return this._eventId
  }

  wait(frames: number): void {
    this._waitCount = frames
  }

  waitFor(mode: string): void {
    this._waitMode = mode
  }

  /** The character that the list belongs to. */
  event(): Game_CharacterBase | undefined {
    return undefined
  }

  /** 0: the own event. */
  findEventById(_id: number): Game_CharacterBase | undefined {
    return undefined
  }

  /** False once the running list has moved the heroine to another map. */
  belongsToMap(): boolean {
    return true
  }

  startChild(_list: readonly Command[], _eventId: number): void {}

  setupStoryChild(_storyId: number): void {}

  askChoice(_texts: string[], _style: ChoiceStyle, _callback: (index: number) => void): void {}
}
