/** "#wait 60", "#common 3", "#call 12". */
export interface StoryCommand {
  name: string
  para: number
}

export interface StoryChoice {
  name: 'choice'
  choiceItem: { id: number; contents: string }[]
}

/** "#book", "#add 1 face 0 0", "#del 2": what happens together with a line. */
export interface ExtraOption {
  name: string
  para: string[]
}

export interface StoryLine {
  name: 'story'
  contents: string
  /** Actor id; 0 for nobody. */
  speaker: number
  artwork: string
  /** Slot 0 to 3: two on the left, two on the right. */
  artworkPos: number
  live2d: boolean
  /** 0 dialogue, else narration. */
  align: number
  center: boolean
  extra: ExtraOption[]
  skipModeDisabled: boolean
}

export type StoryRecord = StoryLine | StoryChoice | StoryCommand

export function isLine(record: StoryRecord | undefined): record is StoryLine {
  return record !== undefined && 'contents' in record
}

/** A command may be called "choice" too; it has no items and does nothing. */
export function isChoice(record: StoryRecord | undefined): record is StoryChoice {
  return record !== undefined && 'choiceItem' in record
}
