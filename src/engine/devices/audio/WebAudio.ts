import { warnOnce } from '../../model/warn.ts'
import type { AudioOutput } from './AudioOutput.ts'
import { Ramp } from './Ramp.ts'
import type { Loop, SoundFiles } from './SoundFiles.ts'
import { seamOf } from './seamOf.ts'

export interface WebAudioOptions {
  /** Only asks whether the file is there. */
  probe?: boolean
  /** Music and background sound: knows where its loop turns back, and can be dulled. */
  music?: boolean
}

/** Seconds, or a question that is asked at the moment when the sound really starts. */
export type Offset = number | (() => number)

/** What one playback runs through; made anew for each. */
interface Stages {
  source: AudioBufferSourceNode
  muffle: { filter: BiquadFilterNode; gain: GainNode } | null
  gain: GainNode
  pan: StereoPannerNode
}

const open = { cutOff: 22050, gain: 1 }
const muffled = { cutOff: 800, gain: 0.6 }
const muffleSeconds = 1

/** A sound that is cut off still gets these seconds, or it would click. */
const release = 0.01

/** One sound file and its playback: one at a time, the next one takes its place. */
export class WebAudio {
  readonly name: string
  /** Resolves also for a sound that can't be played. */
  readonly whenLoaded: Promise<void>
  /** The playback came to its end by itself, or there is nothing to play. */
  onEnd: (() => void) | null = null
  private readonly output: AudioOutput
  private readonly music: boolean
  private sound: AudioBuffer | null = null
  private loop: Loop | undefined
  private loaded = false
  private failed = false
  private stages: Stages | null = null
  /** Asked to play before the file had arrived. */
  private waiting: { loop: boolean; offset: Offset } | null = null
  private isDiscarded = false
  private looping = false
  private startTime = 0
  private startOffset = 0
  private fade = new Ramp(1)
  private cutOff = new Ramp(open.cutOff)
  private muffleGain = new Ramp(open.gain)
  private fadeInSeconds = 0
  private _volume = 1
  private _pitch = 1
  private _pan = 0
  private _muffle = false

  /** `folder` and `name` as below "audio/": "se/" and "coin". */
  constructor(
    output: AudioOutput,
    files: SoundFiles,
    folder: string,
    name: string,
    options: WebAudioOptions = {},
  ) {
    this.output = output
    this.name = name
    this.music = options.music ?? false
    const path = `audio/${folder}${name}.ogg`
    const loading = options.probe ? this.probe(files, path) : this.load(files, path, folder + name)
    this.whenLoaded = loading
      .catch(error => {
        this.failed = true
        warnOnce(`The sound ${path} stays silent: ${error}`)
      })
      .then(() => this.arrive())
  }

  private async probe(files: SoundFiles, path: string): Promise<void> {
    if (!(await files.exists(path))) throw new Error('there is no such file')
  }

  private async load(files: SoundFiles, path: string, key: string): Promise<void> {
    const { context } = this.output
    if (!context) {
      this.failed = true
      return
    }
    const bytes = await files.read(path)
    const loop = this.music ? await files.loopOf(key) : undefined
    this.sound = await context.decodeAudioData(bytes)
    // A table that doesn't fit the file would turn back into nothing.
    if (loop && loop.length > 0 && loop.start + loop.length <= this.sound.duration)
      this.loop = seamOf(this.sound, loop)
  }

  private arrive(): void {
    this.loaded = true
    if (this.isDiscarded) this.free()
    const { waiting } = this
    this.waiting = null
    if (waiting) this.play(waiting.loop, waiting.offset)
  }

  /** Loaded, or known to stay silent: nothing to wait for. */
  isReady(): boolean {
    return this.loaded
  }

  hasFailed(): boolean {
    return this.failed
  }

  /** From the call of `play` on, also while the file is still on its way. */
  isPlaying(): boolean {
    return this.stages !== null || this.waiting !== null
  }

  get volume(): number {
    return this._volume
  }

  set volume(value: number) {
    if (value === this._volume) return
    this._volume = value
    this.applyGain()
  }

  get pitch(): number {
    return this._pitch
  }

  set pitch(value: number) {
    if (value === this._pitch || !(value > 0)) return
    if (this.stages) {
      this.startOffset = this.position()
      this.startTime = this.now()
      this.stages.source.playbackRate.setValueAtTime(value, this.now())
    }
    this._pitch = value
  }

  get pan(): number {
    return this._pan
  }

  set pan(value: number) {
    this._pan = value
    this.stages?.pan.pan.setValueAtTime(value, this.now())
  }

  /** As heard through a pillow. Slides there within a second while it plays. */
  get muffle(): boolean {
    return this._muffle
  }

  set muffle(on: boolean) {
    if (on === this._muffle) return
    this._muffle = on
    const stage = this.stages?.muffle
    if (!stage) return
    const now = this.now()
    const goal = on ? muffled : open
    this.cutOff = this.cutOff.towards(goal.cutOff, now, muffleSeconds)
    this.muffleGain = this.muffleGain.towards(goal.gain, now, muffleSeconds)
    this.cutOff.drive(stage.filter.frequency, now)
    this.muffleGain.drive(stage.gain.gain, now)
  }

  play(loop: boolean, offset: Offset = 0): void {
    this.stop()
    if (!this.loaded) {
      this.waiting = { loop, offset }
      return
    }
    if (!this.sound) {
      this.onEnd?.()
      return
    }
    this.looping = loop
    this.startOffset = this.insideLoop(typeof offset === 'number' ? offset : offset())
    this.startTime = this.now()
    this.fade = this.fadeInSeconds ? new Ramp(0, 1, this.startTime, this.fadeInSeconds) : this.lastFade()
    this.fadeInSeconds = 0
    this.cutOff = new Ramp(this._muffle ? muffled.cutOff : open.cutOff)
    this.muffleGain = new Ramp(open.gain)
    this.stages = this.connect(this.sound)
    this.applyGain()
  }

  stop(): void {
    this.waiting = null
    if (this.stages) {
      const { gain, source } = this.stages
      const now = this.now()
      this.fade.towards(0, now, release).drive(gain.gain, now, this._volume)
      source.stop(now + release)
    }
    this.stages = null
  }

  /** It will not play again. */
  discard(): void {
    const isHeard = this.stages !== null
    this.stop()
    this.isDiscarded = true
    if (!isHeard) this.free()
  }

  /**
   * A minute of music takes 20 MB, which a browser would keep until it tidies up some day. What is handed over to nobody
   * goes at once. Safari refuses that for a sound that was heard, and tidies up itself.
   */
  private free(): void {
    const { sound } = this
    this.sound = null
    const channels = Array.from({ length: sound?.numberOfChannels ?? 0 }, (_, i) => sound!.getChannelData(i))
    try {
      structuredClone(null, { transfer: channels.map(({ buffer }) => buffer) })
    } catch {}
  }

  /** Seconds from the start of the file, within the loop. */
  position(): number {
    if (this.waiting) return typeof this.waiting.offset === 'number' ? this.waiting.offset : 0
    if (!this.stages) return 0
    return this.insideLoop(this.startOffset + (this.now() - this.startTime) * this._pitch)
  }

  /** Before `play` it counts from the first sound that is heard. */
  fadeIn(seconds: number): void {
    if (!this.stages) {
      this.fadeInSeconds = seconds
      return
    }
    this.fade = new Ramp(0, 1, this.now(), seconds)
    this.applyGain()
  }

  /** Ends the playback. */
  fadeOut(seconds: number): void {
    if (!this.stages || !(seconds > 0)) {
      this.stop()
      return
    }
    const now = this.now()
    this.fade = this.fade.towards(0, now, seconds)
    this.applyGain()
    this.stages.source.stop(now + seconds)
  }

  private now(): number {
    return this.output.context?.currentTime ?? 0
  }

  private insideLoop(offset: number): number {
    const { start, length } = this.loop ?? { start: 0, length: this.sound?.duration ?? 0 }
    if (!this.looping || length <= 0 || offset < start + length) return Math.max(0, offset)
    return start + ((offset - start) % length)
  }

  /** A tune that is made to go round has no end of its own: played only once, it goes with its last second. */
  private lastFade(): Ramp {
    if (this.looping || !this.loop) return new Ramp(1)
    const seconds = (this.loop.length - this.startOffset) / this._pitch
    return new Ramp(1, 0, this.startTime + Math.max(0, seconds - 1), Math.min(1, seconds))
  }

  private connect(sound: AudioBuffer): Stages {
    const context = this.output.context!
    const source = context.createBufferSource()
    const gain = context.createGain()
    const pan = context.createStereoPanner()
    const muffle = this.music ? { filter: context.createBiquadFilter(), gain: context.createGain() } : null
    const stages = { source, muffle, gain, pan }
    if (muffle) {
      muffle.filter.type = 'lowpass'
      muffle.filter.Q.value = 10
      muffle.filter.frequency.value = this.cutOff.to
      source.connect(muffle.filter).connect(muffle.gain).connect(gain)
    } else {
      source.connect(gain)
    }
    gain.connect(pan).connect(this.output.master!)
    pan.pan.value = this._pan
    source.buffer = sound
    source.playbackRate.value = this._pitch
    source.onended = () => {
      pan.disconnect()
      // or it would keep the sound in memory
      source.buffer = null
      if (this.isDiscarded) this.free()
      if (this.stages !== stages) return
      this.stages = null
      this.onEnd?.()
    }
    if (this.looping) {
      source.loop = true
      if (this.loop) {
        source.loopStart = this.loop.start
        source.loopEnd = this.loop.start + this.loop.length
      }
      source.start(0, this.startOffset)
    } else if (this.loop) {
      // What follows the loop in the file is its beginning once more.
      source.start(0, this.startOffset, Math.max(0, this.loop.length - this.startOffset))
    } else {
      source.start(0, this.startOffset)
    }
    return stages
  }

  /** Also in the middle of a fade: the rest of it runs at the new volume. */
  private applyGain(): void {
    if (this.stages) this.fade.drive(this.stages.gain.gain, this.now(), this._volume)
  }
}
