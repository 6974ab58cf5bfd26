/*
 * Keeps two tracks, music and background sound, each as a record and the moment at which it would
 * have begun. Positions are worked out from the clock function passed in, so nothing has to be
 * advanced step by step. Single effects leave no trace.
 */
import type { MusicRecord, SoundPort, SoundRecord } from '../ports.ts'

interface Track {
  record: MusicRecord | null
  startedAt: number
}

/** Plays nothing, but knows what would play and where the music would be. */
export class SilentSound implements SoundPort {
  private readonly music: Track = { record: null, startedAt: 0 }
  private readonly background: Track = { record: null, startedAt: 0 }
  private readonly seconds: () => number

  constructor(seconds: () => number) {
    this.seconds = seconds
  }

  playSe(_se: SoundRecord): void {}
  stopSe(): void {}
  stopSpecifySe(): void {}

  playBgm(bgm: MusicRecord, pos = 0): void {
    this.start(this.music, bgm, pos)
  }

  playBgmSoftChange(bgm: MusicRecord, pos = 0): void {
    this.playBgm(bgm, pos)
  }

  setBgmMuffle(_on: boolean): void {}

  stopBgm(): void {
    this.music.record = null
  }

  fadeOutBgm(_seconds: number): void {
    this.stopBgm()
  }

  fadeInBgm(_seconds: number): void {}

  saveBgm(): MusicRecord {
    return this.save(this.music)
  }

  isSameBgm(bgm: MusicRecord): boolean {
    return this.music.record?.name === bgm.name
  }

  playBgs(bgs: MusicRecord, pos = 0): void {
    this.start(this.background, bgs, pos)
  }

  /**
   * Without music the saved record has no position, and the default of 0 applies.
   */
  playBgsSyncBgmSeek(bgs: MusicRecord): void {
    this.playBgs(bgs, this.saveBgm().pos)
  }

  stopBgs(): void {
    this.background.record = null
  }

  fadeOutBgs(_seconds: number): void {
    this.stopBgs()
  }

  saveBgs(): MusicRecord {
    return this.save(this.background)
  }

  playMusicEffect(_me: SoundRecord): void {}

  isMusicEffectPlaying(): boolean {
    return false
  }

  /** What plays already plays on. */
  private start(track: Track, record: MusicRecord, pos: number): void {
    // The beginning is dated back by the position: started at second 100 from position 30 it is
    // 70, and a save at second 110 gives position 40.
    if (track.record?.name !== record.name) track.startedAt = this.seconds() - pos
    // Replaced even if the name is the same, so a new volume counts while the position runs on. A
    // record without a name silences the track.
    track.record = record.name ? record : null
  }

  private save({ record, startedAt }: Track): MusicRecord {
    if (!record) return { name: '', volume: 0, pitch: 0, pan: 0 }
    return { ...record, pos: this.seconds() - startedAt }
  }
}
