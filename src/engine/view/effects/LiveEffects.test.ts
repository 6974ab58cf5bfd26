/*
 * Runs a real EffectQueue against LiveEffects, with fakes that write down what is done to them
 * instead of drawing. A test fills the queue with requests and removals, closes the batch as the
 * model does at the end of a step, and lets `show` hand the waiting batches to `replay`. What
 * counts afterwards is which effects are still listed, which options they hold and what their logs
 * say. Queue and effects are made anew before each test, so nothing carries over.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { setData } from '../../model/data.ts'
import type { AnimationRecord } from '../../model/records.ts'
import { type EffectOptions, EffectQueue, type EffectRequest } from '../../model/state/EffectQueue.ts'
import { type LiveEffect, LiveEffects } from './LiveEffects.ts'

/**
 * LiveEffects compares characters by identity and uses them as map keys, so a bare object behind a
 * cast is enough.
 */
const character = (name: string) => ({ name }) as unknown as Game_CharacterBase
const tobrel = character('tobrel')
const cat = character('cat')

/**
 * Nothing here ends by itself: `playing` stays true until a test clears it, which lets a test look
 * at an effect between the start of its fade and its end.
 */
class FakeEffect implements LiveEffect {
  playing = true
  log: string[] = []
  readonly animationId: number
  readonly targetObjects: readonly Game_CharacterBase[]
  private ext: EffectOptions

  constructor({ animationId, targets, ext }: EffectRequest) {
    this.animationId = animationId
    this.targetObjects = targets
    this.ext = ext
  }
  isPlaying = () => this.playing
  extData = () => this.ext
  setExtData(ext: EffectOptions) {
    this.ext = ext
  }
  startExtFadeOut = () => this.log.push('fades')
  destroy = () => this.log.push('gone')
}

let queue: EffectQueue
let effects: LiveEffects<FakeEffect>

beforeEach(() => {
  // Animation ids are places in this list, so null fills place 0; 1 is an effect that ends and 2
  // one that loops.
  setData({
    animations: [null, { frames: 10 } as AnimationRecord, { frames: 10, loop: true } as AnimationRecord],
  })
  queue = new EffectQueue()
  // The cat plays the character without a sprite: for it the factory answers null.
  effects = new LiveEffects(request => (request.targets[0] === cat ? null : new FakeEffect(request)))
})

/**
 * Drains the queue before looking, so several closed batches can pile up and be replayed in one
 * go. The ids come in the order in which the effects were added.
 */
const show = () => {
  for (let batch = queue.takeBatch(); batch; batch = queue.takeBatch()) effects.replay(batch)
  return effects.list().map(effect => effect.animationId)
}

// Request, removal and request in three batches leave one effect. In the last batch the removal is
// queued first but still applied last, so it takes both the effect that was live and the one just
// made.
test('steps that were not drawn are replayed in order, in each the requests before the removals', () => {
  queue.request([tobrel], 2, {}, false)
  queue.closeBatch()
  queue.remove([tobrel], 2)
  queue.closeBatch()
  queue.request([tobrel], 2, {}, false)
  queue.closeBatch()
  expect(show()).toEqual([2])

  queue.remove([tobrel], 2)
  queue.request([tobrel], 2, {}, false)
  queue.closeBatch()
  expect(show()).toEqual([])
})

// Only the first round creates an effect; the rounds with 0.5 and 0.8 find it live and swap its
// options.
test('a unique effect that is asked for again takes the new options', () => {
  for (const alpha of [0.2, 0.5, 0.8]) {
    queue.request([tobrel], 2, { unique: true, alpha }, false)
    queue.closeBatch()
    show()
  }
  expect(effects.list()).toHaveLength(1)
  expect(effects.list()[0]!.extData().alpha).toBe(0.8)
})

test('removals reach their own target, and fade what has a fade', () => {
  queue.request([tobrel], 1, { fadeOut: 8 }, false)
  queue.request([tobrel], 2, {}, false)
  queue.closeBatch()
  show()
  const [fading, plain] = effects.list() as FakeEffect[]
  // The cat has no effects, so this must leave the one with the same id on tobrel alone.
  queue.remove([cat], 1)
  queue.remove([tobrel], 1)
  queue.remove([tobrel], 2)
  queue.closeBatch()
  expect(show()).toEqual([1])
  expect([fading!.log, plain!.log]).toEqual([['fades'], ['gone']])
  // Stands for the end of the fade. Until then the effect remains listed, which is why the list
  // above still held 1.
  fading!.playing = false
  effects.dropEnded()
  expect(effects.list()).toEqual([])
})

test('nobody to stand on: no effect', () => {
  queue.request([cat], 1, {}, false)
  queue.closeBatch()
  expect(show()).toEqual([])
})
