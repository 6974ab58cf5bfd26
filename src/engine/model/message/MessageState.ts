/** How a list of choices stands on the screen. */
export interface ChoiceStyle {
  /** Answer of the cancel key; -1 when there is none. */
  cancel: number
  /** The row that is selected at first; -1 for none. */
  initial: number
  /** 0 left, 1 centre, 2 right. */
  position: number
  /** 0 window, 1 dimmed, 2 transparent. */
  background: number
}

export const plainChoice: ChoiceStyle = { cancel: -1, initial: -1, position: 1, background: 2 }

/**
 * The text and the choice that wait for the player. The interpreter fills it; a driver (the message window, or
 * `ports.message` without one) ends texts with `finish` and answers choices with `choose`. It isn't saved.
 */
export class MessageState {
  declare _texts: string[]
  declare _speaker: string
  declare _faceName: string
  declare _background: number
  declare _position: number
  declare _choices: string[]
  declare _choiceStyle: ChoiceStyle
  declare _choiceCallback: ((index: number) => void) | null
  declare _interrupted: boolean

  constructor() {
    this.initialize()
  }

  initialize(): void {
    this._interrupted = false
    this.clear()
  }

  clear(): void {
    this._texts = []
    this._speaker = ''
    this._faceName = ''
    this._background = 0
    this._position = 2
    this._choices = []
    this._choiceStyle = plainChoice
    this._choiceCallback = null
  }

  add(text: string): void {
    this._interrupted = false
    this._texts.push(text)
  }

  fullText(): string {
    return this._texts.join('\n')
  }

  hasText(): boolean {
    return this._texts.length > 0
  }

  setSpeaker(name: string): void {
    this._speaker = name
  }

  speaker(): string {
    return this._speaker
  }

  setFaceName(name: string): void {
    this._faceName = name
  }

  faceName(): string {
    return this._faceName
  }

  /** 0 dialogue, 1 narration. */
  background(): number {
    return this._background
  }

  setBackground(background: number): void {
    this._background = background
  }

  /** 2 dialogue, 1 narration. */
  position(): number {
    return this._position
  }

  setPosition(position: number): void {
    this._position = position
  }

  setChoices(texts: string[], style: ChoiceStyle, callback: (index: number) => void): void {
    this._interrupted = false
    this._choices = texts
    this._choiceStyle = style
    this._choiceCallback = callback
  }

  choices(): readonly string[] {
    return this._choices
  }

  isChoice(): boolean {
    return this._choices.length > 0
  }

  choiceStyle(): ChoiceStyle {
    return this._choiceStyle
  }

  /** Answers the choice, and with it ends the text above it. */
  choose(index: number): void {
    const callback = this._choiceCallback
    this.finish()
    callback?.(index)
  }

  finish(): void {
    this.clear()
  }

  isBusy(): boolean {
    return this.hasText() || this.isChoice()
  }

  /**
   * A text or choice that waits when the game is saved is gone after the load. Whoever waits for it then shows it again.
   */
  wasInterrupted(): boolean {
    return this._interrupted
  }

  setInterrupted(interrupted: boolean): void {
    this._interrupted = interrupted
  }
}
