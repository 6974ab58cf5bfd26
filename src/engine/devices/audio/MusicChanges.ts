import { type MusicRecord, ports } from '../../model/ports.ts'
import { AudioManager } from './AudioManager.ts'
import type { WebAudio } from './WebAudio.ts'

const fadeOutSeconds = 0.75
const fadeInSeconds = 1

/** What play does with the music: it glides from track to track, sounds dull in slow motion, and leads other sounds. */
export class MusicChanges extends AudioManager {
  /** The track that follows when the present one has faded out. */
  private pending: { bgm: MusicRecord; pos: number } | null = null
  private isMuffled = false

  /** Within one fade the last track asked for wins. One whose file couldn't be read is asked for once more. */
  playBgmSoftChange(bgm: MusicRecord, pos = 0): void {
    if (this.isSameBgm(bgm) && !this.music()?.hasFailed()) {
      this.updateBgmParameters(bgm)
      this.updateCurrentBgm(bgm, pos)
      return
    }
    if (this.pending) {
      Object.assign(this.pending, { bgm, pos })
      return
    }
    this.fadeOutBgm(fadeOutSeconds)
    const change = { bgm, pos }
    this.pending = change
    ports.clock.after(fadeOutSeconds * 1000, () => {
      if (this.pending !== change) return
      this.playBgm(change.bgm, change.pos)
      this.fadeInBgm(fadeInSeconds)
    })
  }

  protected override pendingBgm(): MusicRecord | null {
    return this.pending?.bgm ?? null
  }

  protected override onCurrentBgmChange(): void {
    this.pending = null
  }

  /** Also for all music that is still to come. */
  setBgmMuffle(on: boolean): void {
    this.isMuffled = on
    const music = this.music()
    if (music) music.muffle = on
  }

  protected override onBgmParametersUpdate(buffer: WebAudio): void {
    buffer.muffle = this.isMuffled
  }

  /** Lays a background sound over the music, from the place where that is. */
  playBgsSyncBgmSeek(bgs: MusicRecord, fadeInTime = 3): void {
    this.bgsVolume = this.bgmVolume
    const isNew = this.saveBgs().name !== bgs.name
    this.startBgs(bgs, () => this.music()?.position() ?? 0)
    if (isNew && fadeInTime > 0) this.fadeInBgs(fadeInTime)
  }
}
