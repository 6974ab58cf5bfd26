import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { isLine } from '../../persist/story/storyRecords.ts'
import { $dataStory } from '../../persist/story/tables.ts'

const none = 0
/** Steps for each letter, and those that a line stays when it is written. */
export const writing = { letter: 4, stay: 150 } as const

/** Says something beside all that goes on: line after line of a story. */
export class Speaking {
  /** The story; 0 for none. */
  declare _floatMessageStoryID: number
  /** Where in it. */
  declare _floatMessageExecuteIndex: number
  /** Steps since the line began. */
  declare _floatMessageTime: number
  /** The story that comes as soon as this line has been read; 0 for none. */
  declare _nextFloatMessageStoryID: number

  clearFloatMessage(): void {
    this.beginFloatMessage(none)
  }

  private beginFloatMessage(storyId: number): void {
    this._floatMessageStoryID = storyId
    this._floatMessageExecuteIndex = 0
    this._floatMessageTime = 0
    this._nextFloatMessageStoryID = none
  }

  /** Whether it has a bubble. */
  enableFloatMessage(this: Game_CharacterBase): boolean {
    return false
  }

  /** Nobody is cut short: what is being said is said to the end of its line. */
  requestFloatMessage(storyId: number): void {
    if (this.floatMessage()) this._nextFloatMessageStoryID = storyId
    else this.beginFloatMessage(storyId)
  }

  /** The present line; "" for none. */
  floatMessage(): string {
    return this._floatMessageStoryID === none ? '' : this.lineFrom(this._floatMessageExecuteIndex).text
  }

  nextFloatMessage(): string {
    if (this._nextFloatMessageStoryID !== none) {
      this.beginFloatMessage(this._nextFloatMessageStoryID)
      return this.floatMessage()
    }
    const { text, index } = this.lineFrom(this._floatMessageExecuteIndex + 1)
    if (!text) {
      this.clearFloatMessage()
      return ''
    }
    this._floatMessageExecuteIndex = index
    this._floatMessageTime = 0
    return text
  }

  private lineFrom(start: number): { text: string; index: number } {
    const records = $dataStory?.get(String(this._floatMessageStoryID)) ?? []
    const index = records.findIndex((record, i) => i >= start && isLine(record))
    const line = records[index]
    return { text: isLine(line) ? line.contents : '', index }
  }

  /** Letters that one can read by now. */
  floatMessageLetters(): number {
    return Math.trunc(this._floatMessageTime / writing.letter) + 1
  }

  updateFloatMessage(this: Game_CharacterBase): void {
    if (this._floatMessageStoryID === none) return
    const text = this.isDeath() ? '' : this.floatMessage()
    if (!text) this.clearFloatMessage()
    else if (++this._floatMessageTime > text.length * writing.letter + writing.stay) this.nextFloatMessage()
  }
}
