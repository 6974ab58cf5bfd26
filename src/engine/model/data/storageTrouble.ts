/** Keys of the text table: what the player is told when something lasting went wrong. */
export const storageTexts = {
  notSaved: 'STATIC_TEXT_SAVE_FAILURE',
  notLoaded: 'STATIC_TEXT_LOAD_FAILURE',
  /** The save was damaged, and the one before it was loaded. */
  olderLoaded: 'STATIC_TEXT_OLDER_SAVE_LOADED',
} as const

export type StorageText = (typeof storageTexts)[keyof typeof storageTexts]

/** Why a save or a load that somebody waits for has failed, and how to say so. */
export class StorageFailure extends Error {
  readonly textKey: StorageText

  constructor(textKey: StorageText, cause: unknown) {
    super(cause instanceof Error ? cause.message : String(cause), { cause })
    this.textKey = textKey
  }
}

let untold: StorageText | '' = ''

/** For what happens while nobody waits: the running scene tells it. */
export function noteStorageTrouble(textKey: StorageText): void {
  untold = textKey
}

/** Once, then "". */
export function takeStorageTrouble(): StorageText | '' {
  const textKey = untold
  untold = ''
  return textKey
}
