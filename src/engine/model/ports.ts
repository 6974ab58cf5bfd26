import type { Snapshot } from './data/snapshot.ts'

/**
 * The model's only way to the world outside. Each port has a silent stand-in here, so that the model runs without a
 * page; the browser's devices and the tools put their own in place before the first game object is made.
 */

/** A sound as the data names it: volume and pan in percent, pitch 100 for the sound's own. */
export interface SoundRecord {
  name: string
  volume: number
  pitch: number
  pan: number
}

/** Music and background sound also know where they are, in seconds. */
export interface MusicRecord extends SoundRecord {
  pos?: number
}

export interface SoundPort {
  playSe(se: SoundRecord): void
  stopSe(): void
  /** Every sound of that name. */
  stopSpecifySe(name: string): void
  playBgm(bgm: MusicRecord, pos?: number, loop?: boolean): void
  /** The present music fades out first. */
  playBgmSoftChange(bgm: MusicRecord, pos?: number): void
  stopBgm(): void
  fadeOutBgm(seconds: number): void
  fadeInBgm(seconds: number): void
  /** What plays now and where; an empty name when nothing does. */
  saveBgm(): MusicRecord
  isSameBgm(bgm: MusicRecord): boolean
  /** Dull, as under water: in slow motion. */
  setBgmMuffle(on: boolean): void
  playBgs(bgs: MusicRecord, pos?: number): void
  /** In step with the music that plays. */
  playBgsSyncBgmSeek(bgs: MusicRecord, fadeInTime?: number): void
  stopBgs(): void
  fadeOutBgs(seconds: number): void
  saveBgs(): MusicRecord
  /** A jingle: music waits until it has ended. */
  playMusicEffect(me: SoundRecord): void
  isMusicEffectPlaying(): boolean
}

export interface RumblePort {
  play(milliseconds: number, strength: number): void
}

/** Actions are named: "left", "jump", "ok" ... All answers hold for the current step. */
export interface InputPort {
  isPressed(action: string): boolean
  isTriggered(action: string): boolean
  isStrictTriggered(action: string): boolean
  isRepeated(action: string): boolean
  isLongPressed(action: string): boolean
  isScreenButtonPressed(button: string): boolean
  isScreenButtonTriggered(button: string): boolean
  /** A press on the picture, and on no button, that ended in this step where it had begun; in game pixels. */
  touchClick(): { x: number; y: number } | null
  /** The press on the picture that began in this step, in game pixels. */
  touchTrigger(): { x: number; y: number } | null
}

export interface RandomPort {
  /** From 0 up to, but not including, 1. */
  next(): number
}

/** Scenes by the name under which they are registered. */
export interface ScenePort {
  goTo(scene: string): void
  push(scene: string): void
  pop(): void
  isChangePending(): boolean
  currentName(): string
  previousName(): string
  nextName(): string
}

export interface AchievementPort {
  /** The answer may come later, from a client of the store. */
  has(id: string, callback: (has: boolean) => void): void
  activate(id: string): void
}

/** Named saves, as the bytes that lie in the file. `read` rejects when there is none. */
export interface StoragePort {
  /**
   * Finds out which saves there are; `exists` answers only after that. The database is loaded by then. Rejects when it
   * can't be found out.
   */
  readKeys(): Promise<void>
  exists(name: string): boolean
  read(name: string): Promise<Uint8Array>
  /** Resolves when the bytes are down. */
  write(name: string, bytes: Uint8Array): Promise<void>
  /** Makes the bytes somewhere else than here, where there is such a place, and keeps the save before it as a copy. */
  writeInBackground?(name: string, snapshot: Snapshot): Promise<void>
  remove(name: string): Promise<void>
}

/** What the model reads of the player's settings, and the records that outlast every single game. */
export interface SettingsPort {
  readonly damageVisible: boolean
  /** Effects that belong to the scenery. */
  readonly sceneEffect: boolean
  readonly isHintEnabled: boolean
  readonly zxcCutsceneEnabled: boolean
  readonly invertControl: boolean
  /** How messages are typed: 0 normal, 1 fast, 2 at once. */
  readonly textSpeed: number
  /** Steps of the plain fade between two maps. */
  getTransferFadeDuration(): number
  isStoryRead(storyId: number): boolean
  /** Also asks for the settings to be written when the map scene ends next. */
  recordStoryRead(storyId: number): void
  /** Best stars for a boss, by the id of its battle object; 0 for none. */
  bossScore(battleObjectId: number): number
  recordBossScore(battleObjectId: number, score: number): void
  /** Which of a boss's hints comes next. */
  addHintUsage(battleObjectId: number, hints: number): number
  /** The map scene ends: writes what has waited for it. */
  onMapChange(): void
}

/** Ends messages and answers choices when no message window does. */
export interface MessagePort {
  /** Runs at the end of every step. */
  update(): void
}

export interface ClockPort {
  /** Since 1970. */
  milliseconds(): number
  /** 0 to 23. */
  hour(): number
  /** Calls back once, between two steps. */
  after(milliseconds: number, callback: () => void): void
}

export interface Ports {
  sound: SoundPort
  rumble: RumblePort
  input: InputPort
  random: RandomPort
  scenes: ScenePort
  achievements: AchievementPort
  storage: StoragePort
  settings: SettingsPort
  message: MessagePort
  clock: ClockPort
}

/** Filled by `installPorts` before the first game object is made. */
export const ports = {} as Ports

export function installPorts(some: Partial<Ports>): void {
  Object.assign(ports, some)
}

export const SCREEN_WIDTH_MIN = 1152
export const SCREEN_WIDTH_MAX = 1760

/** The part of the map that fits on the screen, in pixels. */
export const view = { width: 1280, height: 720 }

/** Picture name below "img/", without ending -> size of the file. Written by the content build. */
export const pictureSizes: Map<string, { width: number; height: number }> = new Map()

/** Phone or tablet: bodies then pass through what they already overlap. */
export const device = { phone: false }
