import type { MusicRecord, SoundRecord } from './ports.ts'

/** The records of the game's database, as they lie in "data/". Tables are lists by id; entry 0 is empty. */
export type Table<T> = (T | null)[]

export interface Noted {
  note: string
  /** Simple tags: `<name>` gives true, `<name:value>` its text. */
  meta: Record<string, string | true>
  /** Rich tags: `<name key:value,key>`, one entry a tag. */
  richMeta: Record<string, Record<string, string | true>[]>
}

export interface SystemRecord {
  id: string
  start: { map: number; x: number; y: number }
  party: number[]
  titleMusic: MusicRecord
  sounds: {
    cursor: SoundRecord
    ok: SoundRecord
    cancel: SoundRecord
    buzzer: SoundRecord
    load: SoundRecord
  }
  advanced: { mainFont: string; numberFont: string; fontSize: number }
}

export interface MapInfoRecord {
  name: string
}

export interface Command {
  code: number | string
  parameters: readonly unknown[]
}

export interface Conditions {
  switch1Valid?: boolean
  switch1Id?: number
  switch2Valid?: boolean
  switch2Id?: number
  variableValid?: boolean
  variableId?: number
  /** The variable must be at least this. */
  variableValue?: number
  selfSwitchValid?: boolean
  selfSwitchCh?: string
  itemValid?: boolean
  itemId?: number
  actorValid?: boolean
  actorId?: number
}

/** Commands with a number for a code; all others go by a name. */
export const Code = {
  forceRoute: 205,
  showPicture: 231,
  playMusic: 241,
  playBackground: 245,
  playSound: 250,
  changeParallax: 284,
  changeActorPicture: 322,
  openSaveScreen: 352,
  /** Plugin, what it shall do, a text for the editor, arguments. */
  plugin: 357,
} as const

/** Their commands are settings of the page on which they stand: read when it is set up, passed over when it runs. */
export const SettingsPlugin = {
  behavior: 'KOV.EVENT.AI_Adapter',
  trigger: 'KOV.EVENT.TRIGGER_Adapter',
} as const

export const Trigger = { ActionButton: 0, PlayerTouch: 1, EventTouch: 2, AutoStart: 3, Parallel: 4 } as const

export interface PageRecord {
  conditions: Conditions
  image: { characterName: string; characterIndex: number; tileId: number; direction: number }
  trigger: number
  list: Command[]
}

export interface EventRecord extends Noted {
  id: number
  name: string
  x: number
  y: number
  pages: PageRecord[]
  /** Noted while the maps are read: cover that breaks. */
  isDestoryedHiddenTerrain?: boolean
  /** What it gives: 0 few coins, 1 a bell, 2 any other item, 3 many coins, 4 a strengthener, 5 a joy coin. */
  hiddenType?: number
}

export interface MapRecord extends Noted {
  /** In tiles of 96 pixels. */
  width: number
  height: number
  autoplayBgm: boolean
  bgm: MusicRecord
  /** Instead of it by night. */
  nightBgm?: MusicRecord
  autoplayBgs: boolean
  bgs: MusicRecord
  /** (layer x height + y) x width + x; layer 5 holds region ids. */
  data: number[]
  events: (EventRecord | null)[]
  /** Noted while the maps are read: tiles of save points and travel points, ids of events that give something. */
  savepoint?: [x: number, y: number][]
  transport?: [x: number, y: number][]
  itempoint?: number[]
}

export interface ActorRecord extends Noted {
  name: string
  characterName: string
}

export interface CommonEventRecord {
  name: string
  /** 0 none, 4 parallel while its switch is on. */
  trigger: number
  switchId: number
  list: Command[]
}

export interface AnimationRecord {
  /** Its name in "effects/effects.json". */
  effectName: string
  /** Percent. */
  scale: number
  speed: number
  alignBottom?: boolean
  soundTimings: { frame: number; se: SoundRecord }[]
  /** Degrees. */
  rotation: [number, number, number]
  offset: [number, number]
  flashes: { frame: number; colour: [number, number, number, number]; steps: number }[]
  /** Nominal length in steps: what scripts wait for. */
  frames: number
  loop?: boolean
}
