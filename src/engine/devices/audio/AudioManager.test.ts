import { beforeEach, expect, test, vi } from 'vitest'
import { StepClock } from '../../model/headless/headlessPorts.ts'
import { installPorts, type MusicRecord } from '../../model/ports.ts'
import { AudioOutput } from './AudioOutput.ts'
import { MusicChanges } from './MusicChanges.ts'
import { pauseWhileHidden, wakeOnInput } from './page.ts'
import { type Loop, SoundFiles } from './SoundFiles.ts'

/** A parameter that runs through what was planned for it. */
class FakeParameter {
  plan: { time: number; value: number; ramp: boolean }[] = []
  private readonly context: FakeContext

  constructor(context: FakeContext, value: number) {
    this.context = context
    this.plan.push({ time: 0, value, ramp: false })
  }

  get value(): number {
    const now = this.context.currentTime
    let last = this.plan[0]!
    for (const step of this.plan.slice(1)) {
      if (step.time > now) {
        if (!step.ramp) break
        return last.value + ((step.value - last.value) * (now - last.time)) / (step.time - last.time)
      }
      last = step
    }
    return last.value
  }

  set value(value: number) {
    this.plan = [{ time: this.context.currentTime, value, ramp: false }]
  }

  cancelScheduledValues(time: number): void {
    this.plan = this.plan.filter((step, index) => index === 0 || step.time < time)
  }

  setValueAtTime(value: number, time: number): void {
    this.plan.push({ time, value, ramp: false })
  }

  linearRampToValueAtTime(value: number, time: number): void {
    this.plan.push({ time, value, ramp: true })
  }
}

class FakeNode {
  next: FakeNode | null = null
  onended: (() => void) | null = null
  buffer: { path: string; duration: number } | null = null
  loop = false
  loopStart = 0
  loopEnd = 0
  offset = 0
  end = Number.POSITIVE_INFINITY
  readonly gain: FakeParameter
  readonly pan: FakeParameter
  readonly frequency: FakeParameter
  readonly playbackRate: FakeParameter
  readonly Q = { value: 0 }
  private readonly context: FakeContext

  constructor(context: FakeContext) {
    this.context = context
    this.gain = new FakeParameter(context, 1)
    this.pan = new FakeParameter(context, 0)
    this.frequency = new FakeParameter(context, 350)
    this.playbackRate = new FakeParameter(context, 1)
  }

  connect(next: FakeNode): FakeNode {
    this.next = next
    return next
  }

  disconnect(): void {
    this.next = null
  }

  start(_when: number, offset: number, duration = this.buffer!.duration - offset): void {
    this.offset = offset
    if (!this.loop) this.end = this.context.currentTime + duration / this.playbackRate.value
    this.context.sources.push(this)
  }

  stop(time: number): void {
    this.end = Math.min(this.end, time)
  }

  /** What of it arrives at the loudspeaker. */
  loudness(): number {
    let level = 1
    for (let node = this.next; node; node = node.next) level *= node.gain.value
    return level
  }
}

class FakeContext {
  currentTime = 0
  state = 'running'
  sources: FakeNode[] = []
  decoded: { path: string; samples: Float32Array }[] = []
  destination = new FakeNode(this)
  createGain = () => new FakeNode(this)
  createStereoPanner = this.createGain
  createBiquadFilter = this.createGain
  createBufferSource = this.createGain

  async decodeAudioData(bytes: ArrayBuffer): Promise<object> {
    const path = new TextDecoder().decode(bytes)
    if (path.includes('broken')) throw new Error('no sound')
    // shared memory can't be handed over
    const samples = new Float32Array(new (path.includes('safari') ? SharedArrayBuffer : ArrayBuffer)(16))
    this.decoded.push({ path, samples })
    const duration = path.includes('/bgm/') ? 60.5 : 2
    return { path, duration, sampleRate: 8, length: 4, numberOfChannels: 1, getChannelData: () => samples }
  }

  /** What takes memory. */
  held(): string[] {
    return this.decoded
      .filter(({ samples }) => samples.length > 0)
      .map(({ path }) => path.replace(/^audio\/|\.ogg$/g, ''))
  }

  /** Takes effect later, as in browsers. */
  async suspend(): Promise<void> {
    await Promise.resolve()
    this.state = 'suspended'
  }

  async resume(): Promise<void> {
    await Promise.resolve()
    this.state = 'running'
  }

  pass(seconds: number): void {
    const until = this.currentTime + seconds
    for (;;) {
      const next = this.sources.filter(source => source.end <= until).sort((a, b) => a.end - b.end)[0]
      if (!next) break
      this.currentTime = Math.max(this.currentTime, next.end)
      this.sources.splice(this.sources.indexOf(next), 1)
      next.onended?.()
    }
    this.currentTime = until
  }

  /** Names of what can be heard, with their loudness in percent. */
  heard(): Record<string, number> {
    const audible = this.sources.filter(source => source.loudness() > 0)
    return Object.fromEntries(
      audible.map(source => [
        source.buffer!.path.replace(/^audio\/\w+\/|\.ogg$/g, ''),
        Math.round(source.loudness() * 100),
      ]),
    )
  }
}

/** Every file exists and holds its own name. */
class FakeFiles extends SoundFiles {
  readonly reads: string[] = []
  isLineBroken = false

  constructor() {
    super({
      read: async path => {
        this.reads.push(path)
        if (path.includes('missing') || this.isLineBroken) throw new Error('status 404')
        return new TextEncoder().encode(path)
      },
      exists: async path => !path.includes('missing'),
    })
  }

  override async loopOf(key: string): Promise<Loop | undefined> {
    return key.startsWith('bgm/') ? { start: 0.25, length: 60 } : undefined
  }
}

const record = (name: string, volume = 100): MusicRecord => ({ name, volume, pitch: 100, pan: 0 })
const loaded = () => new Promise(resolve => setTimeout(resolve))

let context: FakeContext
let files: FakeFiles
let clock: StepClock
let audio: MusicChanges

beforeEach(() => {
  context = new FakeContext()
  files = new FakeFiles()
  clock = new StepClock()
  installPorts({ clock })
  audio = new MusicChanges(files, new AudioOutput(() => context as unknown as AudioContext))
})

async function playBgm(name: string, volume = 100, pos = 0): Promise<void> {
  audio.playBgm(record(name, volume), pos)
  await loaded()
}

test('the same music goes on with its new volume, other music takes its place', async () => {
  await playBgm('lake', 80)
  context.pass(5)
  audio.playBgm(record('lake', 40))
  expect(context.heard()).toEqual({ lake: 40 })
  expect(audio.saveBgm()).toMatchObject({ name: 'lake', volume: 40, pos: 5 })

  await playBgm('cave')
  context.pass(0.1)
  expect(context.heard()).toEqual({ cave: 100 })
})

test('music that fades out is no longer current: asked for again, it starts again at full strength', async () => {
  await playBgm('lake')
  context.pass(5)
  audio.fadeOutBgm(0.75)
  context.pass(0.375)
  expect(context.heard()).toEqual({ lake: 50 })
  expect(audio.isSameBgm(record('lake'))).toBe(false)
  expect(audio.saveBgm().name).toBe('')

  await playBgm('lake')
  context.pass(1)
  expect(context.heard()).toEqual({ lake: 100 })
  expect(audio.saveBgm().pos).toBe(1)
})

test('a fade that begins within another one goes on from there, at the volume of the moment', async () => {
  audio.playBgm(record('lake'))
  audio.fadeInBgm(2)
  await loaded()
  context.pass(1)
  expect(context.heard()).toEqual({ lake: 50 })
  audio.bgmVolume = 50
  expect(context.heard()).toEqual({ lake: 25 })
  audio.fadeOutBgm(1)
  expect(context.heard()).toEqual({ lake: 25 })
  context.pass(0.5)
  audio.bgmVolume = 100
  expect(context.heard()).toEqual({ lake: 25 })
  context.pass(0.5)
  expect(context.sources).toEqual([])
})

test('music that is stopped or replaced before its file has arrived is never heard', async () => {
  audio.playBgm(record('lake'))
  audio.playBgm(record('cave'))
  await loaded()
  expect(context.heard()).toEqual({ cave: 100 })
  audio.playBgm(record('skytop'))
  audio.fadeOutBgm(1)
  await loaded()
  context.pass(0.1)
  expect(context.heard()).toEqual({})
})

test('music is let go as soon as nobody hears it any more; effects, and what a jingle interrupts, stay', async () => {
  await playBgm('lake')
  audio.playSe(record('coin'))
  audio.playMusicEffect(record('fanfare'))
  await loaded()
  context.pass(1)
  expect(context.held()).toEqual(['bgm/lake', 'se/coin', 'me/fanfare'])
  context.pass(2)
  audio.playBgm(record('cave'))
  audio.playBgm(record('skytop'))
  await loaded()
  expect(context.held()).toContain('bgm/lake')
  context.pass(0.1)
  expect(context.held()).toEqual(['se/coin', 'bgm/skytop'])
})

test('the next tune plays also where a browser keeps what was heard', async () => {
  await playBgm('safari')
  context.pass(1)
  audio.playBgm(record('cave'))
  await loaded()
  context.pass(0.1)
  expect(context.heard()).toEqual({ cave: 100 })
})

/** Sound and game go on together. */
async function pass(seconds: number): Promise<void> {
  for (let step = 0; step < seconds * 60; step++) {
    clock.tick()
    context.pass(1 / 60)
    await loaded()
  }
}

test('tracks change softly, and the last one asked for within a fade follows', async () => {
  await playBgm('lake')
  audio.playBgmSoftChange(record('cave'), 4)
  expect(audio.saveBgm()).toMatchObject({ name: 'cave', pos: 0 })
  await pass(0.3)
  expect(context.heard()).toEqual({ lake: 60 })
  audio.playBgmSoftChange(record('lake'))
  await pass(0.95)
  expect(context.heard().lake).toBeCloseTo(50, -1)
  expect(audio.saveBgm().pos).toBeCloseTo(0.5, 1)
  await pass(0.5)
  expect(context.heard()).toEqual({ lake: 100 })
})

test('whatever else becomes of the music meanwhile cancels a soft change', async () => {
  await playBgm('lake')
  audio.playBgmSoftChange(record('cave'))
  await pass(0.25)
  audio.fadeOutBgm(0.25)
  await pass(0.25)
  audio.playBgmSoftChange(record('skytop'))
  await pass(0.5)
  expect(context.heard()).toEqual({})
  await pass(1.5)
  expect(context.heard()).toEqual({ skytop: 100 })
})

test('in slow motion the music is dull, what follows it too, and another sound joins it in step', async () => {
  await playBgm('lake')
  context.pass(5)
  audio.setBgmMuffle(true)
  context.pass(0.5)
  expect(context.heard()).toEqual({ lake: 80 })
  context.pass(0.5)
  expect(context.heard()).toEqual({ lake: 60 })
  await playBgm('cave')
  context.pass(7)
  const cutOff = () => context.sources[0]!.next!.frequency.value
  expect(cutOff()).toBe(800)
  audio.setBgmMuffle(false)
  context.pass(1)
  expect(cutOff()).toBe(22050)

  audio.playBgsSyncBgmSeek(record('drums'), 1)
  context.pass(0.5)
  await loaded()
  // 8.5 seconds into the music, for drums that go round every two
  expect(context.sources.map(source => source.offset)).toEqual([0, 0.5])
})

test('positions stay within the loop, also those that an older save brings', async () => {
  await playBgm('lake', 100, 130)
  const source = context.sources[0]!
  expect([source.offset, source.loopStart, source.loopEnd]).toEqual([10, 0.25, 60.25])
  context.pass(55)
  expect(audio.saveBgm().pos).toBeCloseTo(5)

  audio.playBgm(record('cave'), 0, false)
  await loaded()
  context.pass(59)
  expect(context.heard()).toEqual({ cave: 100 })
  context.pass(0.5)
  expect(context.heard()).toEqual({ cave: 50 })
  context.pass(0.5)
  expect(context.heard()).toEqual({})
})

test.each([
  { name: 'goes on where it was', meanwhile: () => {}, heard: { lake: 100 }, pos: 8 },
  {
    name: 'gives way to music asked for meanwhile',
    meanwhile: () => playBgm('cave'),
    heard: { cave: 100 },
    pos: 1,
  },
  { name: 'stays silent when it was stopped', meanwhile: () => audio.stopBgm(), heard: {}, pos: 0 },
  { name: 'stays silent when it was faded out', meanwhile: () => audio.fadeOutBgm(1), heard: {}, pos: 0 },
])('after a jingle the music $name', async ({ meanwhile, heard, pos }) => {
  await playBgm('lake')
  context.pass(7)
  audio.playMusicEffect(record('bell_found'))
  await loaded()
  context.pass(0.5)
  expect(context.heard()).toEqual({ bell_found: 100 })
  expect(audio.isMusicEffectPlaying()).toBe(true)
  await meanwhile()
  expect(context.heard()).toEqual({ bell_found: 100 })

  context.pass(1.5)
  expect(audio.isMusicEffectPlaying()).toBe(false)
  context.pass(1)
  expect(context.heard()).toEqual(heard)
  expect(audio.saveBgm().pos).toBe(pos)
})

test('a tune that was played once and has ended stays away after a jingle', async () => {
  audio.playBgm(record('lake'), 0, false)
  await loaded()
  context.pass(61)
  audio.playMusicEffect(record('bell_found'))
  await loaded()
  context.pass(3)
  expect(context.heard()).toEqual({})
})

test('what is missing or broken warns once, stays silent and holds up nothing', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  await playBgm('lake')
  audio.playMusicEffect(record('missing'))
  await loaded()
  context.pass(1)
  expect(audio.isMusicEffectPlaying()).toBe(false)
  expect(context.heard()).toEqual({ lake: 100 })

  await playBgm('broken')
  audio.stopBgm()
  await playBgm('broken')
  context.pass(0.1)
  expect(context.heard()).toEqual({})
  expect(audio.isSameBgm(record('broken'))).toBe(true)
  expect(warn).toHaveBeenCalledTimes(2)
  warn.mockRestore()
})

test('a tune or a background that the line kept back is asked for once more on the next map that has it', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const enterMap = async () => {
    audio.playBgmSoftChange(record('lake'))
    audio.playBgs(record('rain'))
    await pass(2)
  }
  files.isLineBroken = true
  await enterMap()
  await enterMap()
  expect(files.reads).toHaveLength(4)
  files.isLineBroken = false
  await enterMap()
  await enterMap()
  expect(context.heard()).toEqual({ lake: 100, rain: 100 })
  expect(files.reads).toHaveLength(6)
  warn.mockRestore()
})

test('an effect is read once; played again it starts anew and cuts off no other', async () => {
  audio.playSe(record('coin'))
  audio.playSe(record('bubble', 50))
  await loaded()
  context.pass(1)
  audio.playSe(record('coin', 80))
  context.pass(0.5)
  expect(context.heard()).toEqual({ coin: 80, bubble: 50 })
  expect(files.reads).toEqual(['audio/se/coin.ogg', 'audio/se/bubble.ogg'])
  audio.stopSe()
  context.pass(0.1)
  expect(context.heard()).toEqual({})
})

test('of many effects, those that were heard last stay in memory', async () => {
  const effects = Array.from({ length: 70 }, (_, i) => `effect${i}`)
  for (const name of effects) {
    audio.playSe(record('coin'))
    audio.playSe(record(name))
    await loaded()
    context.pass(3)
  }
  expect(context.held()).toEqual(['coin', ...effects.slice(-63)].map(name => `se/${name}`))
  audio.playSe(record('effect0'))
  await loaded()
  expect(context.heard()).toEqual({ effect0: 100 })
})

test('effects of a page that may not sound yet are not kept for later', () => {
  context.state = 'suspended'
  audio.playSe(record('coin'))
  expect(files.reads).toEqual([])
})

test('a page sounds from the first touch on, and on a phone only while it is in sight', async () => {
  const page = Object.assign(new EventTarget(), { hidden: false }) as Document & { hidden: boolean }
  const pads = { onPadHeld() {} }
  wakeOnInput(audio, page, pads)
  pauseWhileHidden(audio, page)
  const show = (visible: boolean) => {
    page.hidden = !visible
    page.dispatchEvent(new Event('visibilitychange'))
  }
  const state = async (change: () => void) => {
    change()
    await loaded()
    return context.state
  }
  const touch = () => page.dispatchEvent(new Event('pointerdown'))
  context.state = 'suspended'
  expect(await state(touch)).toBe('running')
  expect(await state(() => show(false))).toBe('suspended')
  expect(await state(touch)).toBe('suspended')
  expect(await state(() => show(true))).toBe('running')
  const lookAway = () => {
    show(false)
    show(true)
  }
  expect(await state(lookAway)).toBe('running')
  context.state = 'suspended'
  expect(await state(() => pads.onPadHeld())).toBe('running')
})
