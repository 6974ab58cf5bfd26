/*
 * Plays the records of a story one at a time on top of the event interpreter. Lines and choices go
 * to $gameMessage, which the interpreter then waits for; other records start a wait, another story
 * or a common event. _index points at the record to run next, while _messageIndex remembers the
 * one whose message is open, so that it can be shown again after loading. Skipping is a state of
 * $gameMessage and so carries over between stories, until a choice or a story that may not be
 * skipped ends it.
 */
import { listAt } from '../../engine/model/data/commandLists.ts'
import { $gameMessage } from '../../engine/model/game.ts'
import { Game_Interpreter } from '../../engine/model/interpreter/Game_Interpreter.ts'
import { ports } from '../../engine/model/ports.ts'
import { choiceTexts, forbidsSkipping, speakerName } from './StoryMessage.ts'
import {
  isChoice,
  isLine,
  type StoryChoice,
  type StoryCommand,
  type StoryLine,
  type StoryRecord,
} from './storyRecords.ts'

const pageTurn = { name: 'book1', volume: 100, pitch: 100, pan: 0 }

/** Plays a story: its lines, choices and commands, record by record. */
export class Game_StoryInterpreter extends Game_Interpreter {
  declare _storyId: number
  /** The record that asked for the message which is waited for. */
  declare _messageIndex: number

  override initialize(depth = 0): void {
    super.initialize(depth)
    this._storyId = 0
    this._messageIndex = 0
  }

  /**
   * Only ever turns skipping off: a story that was read and allows it leaves the mode as it was.
   */
  setupStoryId(storyId: number): void {
    this._storyId = storyId
    if (!ports.settings.isStoryRead(storyId) || this.isSkipModeDisabled()) $gameMessage.resetSkipMode()
  }

  isSkipModeDisabled(): boolean {
    return forbidsSkipping(this._storyId)
  }

  records(): readonly StoryRecord[] {
    return listAt<StoryRecord>(this._place) ?? []
  }

  nextCommand(): StoryRecord | undefined {
    return this.records()[this._index + 1]
  }

  /** A message that was open in the save is shown once more. */
  override updateWaitMode(): boolean {
    // Going back to the record makes it run again and fill the message anew; _index has already
    // moved past it.
    if (this._waitMode === 'message' && $gameMessage.wasInterrupted()) this._index = this._messageIndex
    return super.updateWaitMode()
  }

  override executeCommand(): boolean {
    const record = this.records()[this._index]
    if (!record) {
      this.terminate()
      // Reached only past the last record, so a story that is broken off does not count as read.
      ports.settings.recordStoryRead(this._storyId)
      return true
    }
    if (isLine(record) || isChoice(record)) return this.showMessage(record)
    // Moves on before the command runs, so that the interpreter continues with the record after it
    // once a wait or a called story is over.
    this._index++
    this.runCommand(record)
    return true
  }

  /** A line and the choice right after it stand on the screen together. */
  private showMessage(record: StoryLine | StoryChoice): boolean {
    this._messageIndex = this._index
    // _index stays put here, so the same record is tried again once the open message is gone.
    if ($gameMessage.isBusy()) {
      this.waitFor('message')
      return true
    }
    const next = this.nextCommand()
    const choice = isChoice(record) ? record : isChoice(next) ? next : undefined
    if (isLine(record)) this.fillMessage(record)
    // With a line at 3 and its choice at 4, _index becomes 5. This has to come after fillMessage,
    // which stores 3 as the place of the line, and before offerChoice, which takes 5 - 1 = 4 as
    // that of the choice.
    this._index += isLine(record) && choice ? 2 : 1
    if (choice) this.offerChoice(choice)
    else if ($gameMessage.isSkipMode()) $gameMessage.clear()
    else {
      for (const { name } of $gameMessage.extraOpt()) if (name === 'book') ports.sound.playSe(pageTurn)
      this.waitFor('message')
    }
    return true
  }

  private fillMessage(line: StoryLine): void {
    const isDialogue = line.align === 0
    $gameMessage.setBackground(isDialogue ? 0 : 1)
    $gameMessage.setPosition(isDialogue ? 2 : 1)
    if (line.speaker !== 0) {
      $gameMessage.setSpeakerId(line.speaker)
      $gameMessage.setSpeaker(speakerName(line.speaker))
    }
    $gameMessage.setArtwork(line.artwork, line.artworkPos, line.live2d)
    $gameMessage.setCenter(line.center)
    $gameMessage.add(line.contents)
    // A copy, because the portraits remove options as they carry them out; the story table would
    // lose them for the next time the story plays.
    $gameMessage.setExtraOpt([...line.extra])
    $gameMessage.setStoryId(this._storyId)
    $gameMessage.setLinePlace(this._storyId, this._index)
  }

  private offerChoice(choice: StoryChoice): void {
    // The player has to answer, so the line beside the choice is shown even while skipping.
    $gameMessage.resetSkipMode()
    this.askChoice(choiceTexts(choice), {}, index => this.setupStoryChild(choice.choiceItem[index].id))
    $gameMessage.setChoicePlace(this._storyId, this._index - 1)
  }

  private runCommand({ name, para }: StoryCommand): void {
    if (name === 'wait') this.wait(para)
    else if (name === 'call') this.setupStoryChild(para)
    else if (name === 'common') this.startCommonEvent(para)
  }
}
