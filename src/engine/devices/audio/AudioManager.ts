import type { MusicRecord, SoundPort, SoundRecord } from '../../model/ports.ts'
import { AudioOutput } from './AudioOutput.ts'
import type { SoundFiles } from './SoundFiles.ts'
import { type Offset, WebAudio } from './WebAudio.ts'

/** A sound and the record that it plays by. */
interface Playing<T extends SoundRecord = SoundRecord> {
  record: T
  buffer: WebAudio
}

type Channel = 'bgm' | 'bgs' | 'se' | 'me'

/** So many sound effects stay unpacked. */
const effectsKept = 64

const noMusic: Readonly<MusicRecord> = { name: '', volume: 0, pitch: 100, pan: 0, pos: 0 }

/**
 * All that sounds: music, background sound, jingles ("music effects") and sound effects. With the music's changes it is
 * the browser's `ports.sound`.
 */
export abstract class AudioManager implements SoundPort {
  readonly output: AudioOutput
  /** All sounds play so many times as fast, whatever their records say; `null`: as these say. */
  fixedPitch: number | null = null
  private readonly files: SoundFiles
  /** In percent, as the player set them. */
  private readonly volumes: Record<Channel, number> = { bgm: 100, bgs: 100, se: 100, me: 100 }
  /** What is current: it may be silent, while a jingle plays or when its file is missing. */
  private bgm: MusicRecord | null = null
  private bgs: MusicRecord | null = null
  /** What is heard; a track that fades out is still here, but no longer current. */
  private bgmPlaying: Playing | null = null
  private bgsPlaying: Playing | null = null
  private me: Playing | null = null
  /** How the music goes on when the jingle has ended. */
  private afterMusicEffect: { position: number; loop: boolean } | null = null
  private bgmLoops = true
  private effects: Playing[] = []
  /** Sound effects by name; the one that was heard last stands last. */
  private readonly cache = new Map<string, WebAudio>()

  constructor(files: SoundFiles, output = new AudioOutput()) {
    this.files = files
    this.output = output
  }

  // ---- volumes ----

  get bgmVolume(): number {
    return this.volumes.bgm
  }

  set bgmVolume(percent: number) {
    this.volumes.bgm = percent
    this.applyVolume('bgm', this.bgmPlaying)
  }

  get bgsVolume(): number {
    return this.volumes.bgs
  }

  set bgsVolume(percent: number) {
    this.volumes.bgs = percent
    this.applyVolume('bgs', this.bgsPlaying)
  }

  get seVolume(): number {
    return this.volumes.se
  }

  set seVolume(percent: number) {
    this.volumes.se = percent
    for (const effect of this.effects) this.applyVolume('se', effect)
  }

  get meVolume(): number {
    return this.volumes.me
  }

  set meVolume(percent: number) {
    this.volumes.me = percent
    this.applyVolume('me', this.me)
  }

  private applyVolume(channel: Channel, playing: Playing | null): void {
    if (playing) playing.buffer.volume = (this.volumes[channel] * playing.record.volume) / 10000
  }

  private applyRecord(channel: Channel, playing: Playing): void {
    const { buffer, record } = playing
    this.applyVolume(channel, playing)
    buffer.pitch = this.fixedPitch ?? record.pitch / 100
    buffer.pan = Math.min(1, Math.max(-1, record.pan / 100))
  }

  // ---- music ----

  playBgm(bgm: MusicRecord, pos = 0, loop = true): void {
    if (this.isSameBgm(bgm)) {
      this.updateBgmParameters(bgm)
    } else {
      this.stopBgm()
      if (bgm.name) {
        this.onMusicStart(bgm.name)
        this.bgmPlaying = { record: bgm, buffer: this.createBuffer('bgm/', bgm.name) }
        this.updateBgmParameters(bgm)
        this.startBgm(pos, loop)
      }
    }
    this.updateCurrentBgm(bgm, pos)
  }

  /** Waits for a jingle that plays. */
  private startBgm(position: number, loop: boolean): void {
    this.bgmLoops = loop
    if (this.isMusicEffectPlaying()) this.afterMusicEffect = { position, loop }
    else this.bgmPlaying?.buffer.play(loop, position)
  }

  updateBgmParameters(bgm: MusicRecord): void {
    if (!this.bgmPlaying) return
    this.bgmPlaying.record = bgm
    this.applyRecord('bgm', this.bgmPlaying)
    this.onBgmParametersUpdate(this.bgmPlaying.buffer)
  }

  updateCurrentBgm(bgm: MusicRecord, pos = 0): void {
    this.bgm = bgm.name ? { ...bgm, pos } : null
    this.onCurrentBgmChange()
  }

  stopBgm(): void {
    this.bgmPlaying?.buffer.discard()
    this.bgmPlaying = null
    this.bgm = null
    this.afterMusicEffect = null
  }

  fadeOutBgm(seconds: number): void {
    this.bgmPlaying?.buffer.fadeOut(seconds)
    this.bgm = null
    this.afterMusicEffect = null
    this.onCurrentBgmChange()
  }

  fadeInBgm(seconds: number): void {
    if (this.bgm) this.bgmPlaying?.buffer.fadeIn(seconds)
  }

  saveBgm(): MusicRecord {
    const pending = this.pendingBgm()
    if (pending) return { ...pending, pos: 0 }
    if (!this.bgm) return { ...noMusic }
    return { ...this.bgm, pos: this.afterMusicEffect?.position ?? this.bgmPlaying?.buffer.position() ?? 0 }
  }

  /** Music that fades out is no longer the current one: asked for again, it starts again. */
  isSameBgm(bgm: MusicRecord): boolean {
    return this.bgm !== null && this.bgm.name === bgm.name
  }

  // ---- what play does with the music ----

  abstract playBgmSoftChange(bgm: MusicRecord, pos?: number): void
  abstract setBgmMuffle(on: boolean): void
  abstract playBgsSyncBgmSeek(bgs: MusicRecord, fadeInTime?: number): void

  protected music(): WebAudio | null {
    return this.bgmPlaying?.buffer ?? null
  }

  /** A track begins that did not play before. */
  protected onMusicStart(_name: string): void {}

  protected abstract onBgmParametersUpdate(buffer: WebAudio): void

  /** The current music was set or has begun to fade out. */
  protected abstract onCurrentBgmChange(): void

  /** Music that is about to take the current one's place. */
  protected abstract pendingBgm(): MusicRecord | null

  // ---- background sound ----

  playBgs(bgs: MusicRecord, pos = 0): void {
    this.startBgs(bgs, pos)
  }

  protected startBgs(bgs: MusicRecord, offset: Offset): void {
    if (this.bgs?.name === bgs.name && this.bgsPlaying && !this.bgsPlaying.buffer.hasFailed()) {
      this.bgsPlaying.record = bgs
      this.applyRecord('bgs', this.bgsPlaying)
    } else {
      this.stopBgs()
      if (bgs.name) {
        this.bgsPlaying = { record: bgs, buffer: this.createBuffer('bgs/', bgs.name) }
        this.applyRecord('bgs', this.bgsPlaying)
        this.bgsPlaying.buffer.play(true, offset)
      }
    }
    this.bgs = bgs.name ? { ...bgs, pos: 0 } : null
  }

  protected fadeInBgs(seconds: number): void {
    this.bgsPlaying?.buffer.fadeIn(seconds)
  }

  stopBgs(): void {
    this.bgsPlaying?.buffer.discard()
    this.bgsPlaying = null
    this.bgs = null
  }

  fadeOutBgs(seconds: number): void {
    this.bgsPlaying?.buffer.fadeOut(seconds)
    this.bgs = null
  }

  saveBgs(): MusicRecord {
    return this.bgs ? { ...this.bgs, pos: this.bgsPlaying?.buffer.position() ?? 0 } : { ...noMusic }
  }

  // ---- jingles ----

  playMusicEffect(me: SoundRecord): void {
    if (!me.name) return
    if (this.bgm && this.bgmPlaying?.buffer.isPlaying()) {
      this.afterMusicEffect = { position: this.bgmPlaying.buffer.position(), loop: this.bgmLoops }
      this.bgmPlaying.buffer.stop()
    }
    this.me?.buffer.discard()
    const playing = { record: me, buffer: this.createBuffer('me/', me.name) }
    this.me = playing
    this.applyRecord('me', playing)
    playing.buffer.onEnd = () => this.endMusicEffect()
    playing.buffer.play(false)
  }

  isMusicEffectPlaying(): boolean {
    return this.me !== null
  }

  private endMusicEffect(): void {
    this.me?.buffer.discard()
    this.me = null
    const next = this.afterMusicEffect
    this.afterMusicEffect = null
    if (!next || !this.bgmPlaying) return
    if (next.position > 0) this.bgmPlaying.buffer.fadeIn(0.5)
    this.bgmPlaying.buffer.play(next.loop, next.position)
  }

  // ---- sound effects ----

  /** A name that plays already starts again; different names never cut each other off. */
  playSe(se: SoundRecord): void {
    // Effects that nobody could hear would all sound at once when the page is first touched.
    if (!se.name || !this.output.isRunning()) return
    this.cleanupSe()
    const buffer = this.createBuffer('se/', se.name)
    const effect = this.effects.find(playing => playing.buffer === buffer) ?? { record: se, buffer }
    effect.record = se
    if (!this.effects.includes(effect)) this.effects.push(effect)
    this.applyRecord('se', effect)
    buffer.play(false)
  }

  stopSe(): void {
    for (const { buffer } of this.effects) buffer.stop()
    this.effects = []
  }

  stopSpecifySe(name: string): void {
    for (const { buffer, record } of this.effects) if (record.name === name) buffer.stop()
    this.effects = this.effects.filter(({ record }) => record.name !== name)
  }

  /** Effects that have ended leave the list; their sounds stay in memory. */
  cleanupSe(): void {
    this.effects = this.effects.filter(({ buffer }) => buffer.isPlaying())
  }

  // ---- files ----

  /** `folder`: "se/", "bgm/" ... Effects stay for the next time, all others are loaded anew. */
  createBuffer(folder: string, name: string): WebAudio {
    if (folder === 'se/') return this.effect(name)
    const music = folder === 'bgm/' || folder === 'bgs/'
    return new WebAudio(this.output, this.files, folder, name, { music })
  }

  /** Unpacking one takes two milliseconds beside the page; unpacked, all of them would take 60 MB. */
  private effect(name: string): WebAudio {
    const buffer = this.cache.get(name) ?? new WebAudio(this.output, this.files, 'se/', name)
    this.cache.delete(name)
    this.cache.set(name, buffer)
    for (const [other, old] of this.cache) {
      if (this.cache.size <= effectsKept) break
      if (old === buffer || old.isPlaying()) continue
      old.discard()
      this.cache.delete(other)
    }
    return buffer
  }

  /** Only asks whether the file is there. */
  checkBuffer(folder: string, name: string): WebAudio {
    return new WebAudio(this.output, this.files, folder, name, { probe: true })
  }

  pauseAll(): void {
    this.output.pause()
  }

  resumeAll(): void {
    this.output.resume()
  }
}
