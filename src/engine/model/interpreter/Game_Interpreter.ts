import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Game_StoryInterpreter } from '../../../persist/story/Game_StoryInterpreter.ts'
import { create } from '../classes.ts'
import { listAt, placeOf, storyPlace } from '../data/commandLists.ts'
import { $commonEvents } from '../data.ts'
import { $gameMap, $gameMessage, $gameTemp } from '../game.ts'
import { type ChoiceStyle, plainChoice } from '../message/MessageState.ts'
import type { Command } from '../records.ts'
import { warnOnce } from '../warn.ts'
import { commandFunction } from './commands.ts'
import { jumpsOf } from './flow.ts'
import { waits } from './waits.ts'

/** More in one step, children included, is taken for a loop without a wait: the rest follows in the next step. */
const commandsPerStep = 100_000
const deepestChild = 100

let commandsLeft = 0

/**
 * Runs a list of commands, one after the other, until something waits. It keeps the place of its list and an index, no
 * list: see `commandLists`.
 */
export class Game_Interpreter {
  declare _depth: number
  declare _place: string
  declare _index: number
  declare _mapId: number
  declare _eventId: number
  /** The character that the last command for one meant; its routes and effects are what "wait for" asks about. */
  declare _characterId: number
  declare _waitCount: number
  declare _waitMode: string
  declare _awaitedEffect: number
  declare _childInterpreter: Game_Interpreter | null

  constructor(depth = 0) {
    this.initialize(depth)
  }

  initialize(depth = 0): void {
    this._depth = depth
    this.clear()
  }

  clear(): void {
    this._place = ''
    this._index = 0
    this._mapId = 0
    this._eventId = 0
    this._characterId = 0
    this._waitCount = 0
    this._waitMode = ''
    this._awaitedEffect = 0
    this._childInterpreter = null
  }

  setup(list: readonly object[], eventId = 0): void {
    this.clear()
    this._place = placeOf(list)
    this._mapId = $gameMap.mapId()
    this._eventId = eventId
  }

  isRunning(): boolean {
    return this._place !== ''
  }

  terminate(): void {
    this._place = ''
  }

  update(): void {
    if (this._depth === 0) commandsLeft = commandsPerStep
    while (this.isRunning()) {
      if (this.updateChild() || this.updateWait()) return
      if (commandsLeft <= 0) {
        warnOnce(`${this._place} runs on and on without a wait`)
        return
      }
      commandsLeft--
      if (!this.executeCommand()) return
    }
  }

  /** True while the child runs. */
  updateChild(): boolean {
    if (!this._childInterpreter) return false
    this._childInterpreter.update()
    if (this._childInterpreter.isRunning()) return true
    this._childInterpreter = null
    return false
  }

  updateWait(): boolean {
    if ($gameMap.isEventPaused()) return true
    if (this._waitCount > 0) {
      this._waitCount--
      return true
    }
    return this.updateWaitMode()
  }

  updateWaitMode(): boolean {
    if (!this._waitMode) return false
    if (waits.get(this._waitMode)?.(this)) return true
    this._waitMode = ''
    return false
  }

  wait(frames: number): void {
    this._waitCount = frames
  }

  waitFor(mode: string): void {
    this._waitMode = mode
    const character = this.character()
    this._awaitedEffect = character ? $gameTemp.newestEffectOn(character) : 0
  }

  /** The one that had been asked for when the wait began: others may play on the same character without an end. */
  awaitedEffect(): number {
    return this._awaitedEffect
  }

  /** Runs the command at the index. True: the next one may follow in the same step. */
  executeCommand(): boolean {
    const command = this.list()[this._index]
    if (!command) {
      this.terminate()
      return true
    }
    this._index++
    const run = commandFunction(command.code)
    if (!run) warnOnce(`${this.here()}: there is no command "${command.code}"`)
    try {
      run?.(this, ...(command.parameters as never[]))
    } catch (error) {
      throw new Error(`${this.here()} (${command.code}): ${(error as Error)?.message ?? error}`, {
        cause: error,
      })
    }
    return true
  }

  /** Empty when the game's data no longer have the list. */
  list(): readonly Command[] {
    return listAt(this._place) ?? []
  }

  /** The command that runs now, for messages: "map 12, event 3, page 1, command 5". */
  here(): string {
    return `${this._place}, command ${this._index}`
  }

  /** Goes where the branch or loop command that runs now leads. */
  jump(): void {
    this._index = jumpsOf(this.list())[this._index - 1]
  }

  mapId(): number {
    return this._mapId
  }

  eventId(): number {
    return this._eventId
  }

  /** False once the running list has moved the heroine to another map. */
  belongsToMap(): boolean {
    return this._mapId === $gameMap.mapId()
  }

  /** Its event's id, as long as that event is on the current map. */
  eventIdHere(): number {
    return this.belongsToMap() ? this._eventId : 0
  }

  /** The character that the list belongs to. */
  event(): Game_CharacterBase | undefined {
    const id = this.eventIdHere()
    return id === 0 ? undefined : $gameMap.event(id)
  }

  /** 0: the own event. */
  findEventById(id: number): Game_CharacterBase | undefined {
    return id === 0 ? this.event() : $gameMap.event(id)
  }

  /** As `findEventById`, and from now on routes, effects and balloons are waited for there. */
  takeCharacter(id: number): Game_CharacterBase | undefined {
    this._characterId = id
    const character = this.findEventById(id)
    if (!character) warnOnce(`${this.here()}: there is no character ${id}`)
    return character
  }

  character(): Game_CharacterBase | undefined {
    return this.findEventById(this._characterId)
  }

  /** This list waits until the other has ended. */
  startChild(list: readonly object[], eventId: number): void {
    const child = new Game_Interpreter(this._depth + 1)
    child.setup(list, eventId)
    this.takeChild(child)
  }

  startCommonEvent(id: number): void {
    const list = $commonEvents[id]?.list
    if (list) this.startChild(list, this.eventIdHere())
    else warnOnce(`${this.here()}: there is no common event ${id}`)
  }

  setupStoryChild(storyId: number): void {
    const child = create<Game_StoryInterpreter>('Game_StoryInterpreter', this._depth + 1)
    const list = listAt(storyPlace(storyId))
    if (list) child.setup(list, this.eventIdHere())
    else warnOnce(`${this.here()}: there is no story ${storyId}`)
    child.setupStoryId(storyId)
    this.takeChild(child)
  }

  askChoice(texts: string[], style: Partial<ChoiceStyle>, callback: (index: number) => void): void {
    $gameMessage.setChoices(texts, { ...plainChoice, ...style }, callback)
    this.waitFor('message')
  }

  private takeChild(child: Game_Interpreter): void {
    if (this._depth < deepestChild) this._childInterpreter = child
    else warnOnce(`${this.here()}: lists that call each other without an end`)
  }
}
