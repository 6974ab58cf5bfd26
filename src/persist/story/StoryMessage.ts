import { $dataActors, $systemData } from '../../engine/model/data.ts'
import { MessageState } from '../../engine/model/message/MessageState.ts'
import { ports } from '../../engine/model/ports.ts'
import { type ExtraOption, isChoice, isLine, type StoryChoice } from './storyRecords.ts'
import { $dataStory } from './tables.ts'

/** A record of a story. */
interface Place {
  storyId: number
  index: number
}

/** Somebody's look at one of the four places for portraits. */
export interface Appearance {
  speakerId: number
  artwork: string
  pos: number
  live2d: boolean
}

/** Adds what a line of a story shows beside its text, and the skipping of stories that were read before. */
export class StoryMessage extends MessageState {
  declare _speakerId: number
  declare _artwork: string
  declare _artworkPos: number
  declare _live2d: boolean
  /** A listener whom the line has brought along. */
  declare _listener: Appearance | null
  declare _center: boolean
  declare _extraOpt: ExtraOption[]
  declare _storyId: number
  /** Where line and choice stand in the story table, to be found again in another language. */
  declare _linePlace: Place | null
  declare _choicePlace: Place | null
  /** Outlives `clear`: it goes on from one story to the next. */
  declare _skipMode: boolean

  override initialize(): void {
    super.initialize()
    this._skipMode = false
  }

  override clear(): void {
    super.clear()
    this._speakerId = 0
    this._artwork = ''
    this._artworkPos = 0
    this._live2d = false
    this._listener = null
    this._center = false
    this._extraOpt = []
    this._storyId = 0
    this._linePlace = null
    this._choicePlace = null
  }

  /** Actor id; 0 for nobody. */
  speakerId(): number {
    return this._speakerId
  }

  setSpeakerId(actorId: number): void {
    this._speakerId = actorId
  }

  artwork(): string {
    return this._artwork
  }

  artworkPos(): number {
    return this._artworkPos
  }

  live2d(): boolean {
    return this._live2d
  }

  setArtwork(name: string, position: number, live2d: boolean): void {
    this._artwork = name
    this._artworkPos = position
    this._live2d = live2d
  }

  /** Who stands before all others: whoever says the line, until it brings a listener along. */
  inFront(): Appearance {
    return (
      this._listener ?? {
        speakerId: this.speakerId(),
        artwork: this.artwork(),
        pos: this.artworkPos(),
        live2d: this.live2d(),
      }
    )
  }

  bringListener(listener: Appearance): void {
    this._listener = listener
  }

  center(): boolean {
    return this._center
  }

  setCenter(center: boolean): void {
    this._center = center
  }

  /** The portraits take the options out of this list as they carry them out. */
  extraOpt(): ExtraOption[] {
    return this._extraOpt
  }

  setExtraOpt(options: ExtraOption[]): void {
    this._extraOpt = options
  }

  setStoryId(storyId: number): void {
    this._storyId = storyId
  }

  setLinePlace(storyId: number, index: number): void {
    this._linePlace = { storyId, index }
  }

  setChoicePlace(storyId: number, index: number): void {
    this._choicePlace = { storyId, index }
  }

  /** Says the same in the language of today. */
  translate(): void {
    const line = recordAt(this._linePlace)
    if (isLine(line)) {
      this._texts = [line.contents]
      this._speaker = speakerName(line.speaker)
    }
    const choice = recordAt(this._choicePlace)
    if (isChoice(choice) && choice.choiceItem.length === this._choices.length)
      this._choices = choiceTexts(choice)
  }

  isSkipMode(): boolean {
    return this._skipMode
  }

  /** Asked whenever the player could go on: turns skipping on when they ask for it and may. */
  updateSkipMode(touched = false): void {
    if (this._skipMode || !(touched || ports.input.isTriggered('menu')) || !this.isStorySkippable()) return
    this._skipMode = true
    ports.sound.playSe($systemData.sounds.cancel)
  }

  canUseSkipMode(): boolean {
    return !this._skipMode && this.isBusy() && this.isStorySkippable()
  }

  resetSkipMode(): void {
    this._skipMode = false
  }

  isSkipModeDisabled(): boolean {
    return forbidsSkipping(this._storyId)
  }

  private isStorySkippable(): boolean {
    return ports.settings.isStoryRead(this._storyId) && !this.isSkipModeDisabled()
  }
}

function recordAt(place: Place | null) {
  return place ? $dataStory?.get(String(place.storyId))?.[place.index] : undefined
}

/** "" for nobody. */
export function speakerName(actorId: number): string {
  return $dataActors[actorId]?.name ?? ''
}

export function choiceTexts({ choiceItem }: StoryChoice): string[] {
  return choiceItem.map(({ contents }) => contents)
}

/** A story's first line speaks for the whole. */
export function forbidsSkipping(storyId: number): boolean {
  const first = $dataStory?.get(String(storyId))?.[0]
  return isLine(first) && first.skipModeDisabled
}
