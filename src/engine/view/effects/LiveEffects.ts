/*
 * Holds the live effects twice: in one list in the order of their arrival, and by target so that
 * requests and removals find them quickly. A batch from the queue goes through `replay`, which
 * creates or refreshes effects and then fades or ends others. Both collections must change
 * together, so effects come in through `add` and leave one by one through `end`. Effects that
 * finish by themselves stay listed until the owner calls `dropEnded`.
 */
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type {
  EffectBatch,
  EffectOptions,
  EffectRemoval,
  EffectRequest,
} from '../../model/state/EffectQueue.ts'

/**
 * `targetObjects` must stay the same from `add` to `end`, because `forget` reads it to find the
 * lists that hold the effect.
 */
export interface LiveEffect {
  readonly animationId: number
  readonly targetObjects: readonly Game_CharacterBase[]
  isPlaying(): boolean
  setExtData(ext: EffectOptions): void
  extData(): EffectOptions
  startExtFadeOut(): void
  destroy(): void
}

/** The effects that a spriteset shows, brought up to date by what the model asked for. */
export class LiveEffects<T extends LiveEffect> {
  private readonly create: (request: EffectRequest) => T | null
  private all: T[] = []
  /** Unique effects are asked for in every step: they are found by whom they stand on. */
  private byTarget = new Map<Game_CharacterBase, T[]>()

  /** `create` answers nothing when there is nobody to show the effect on. */
  constructor(create: (request: EffectRequest) => T | null) {
    this.create = create
  }

  /**
   * This is the live array and no copy: it changes with later calls of `add` and `end`, so don't
   * end effects while walking through it.
   */
  list(): readonly T[] {
    return this.all
  }

  replay(batch: EffectBatch): void {
    for (const request of batch.requests) this.request(request)
    for (const removal of batch.removals) this.remove(removal)
  }

  private request(request: EffectRequest): void {
    const { animationId, ext, targets } = request
    // Only a unique request with exactly one target can reuse an effect. Others create a new one,
    // even when the same animation already plays on the same target.
    const live = ext.unique && targets.length === 1 ? this.find(targets[0]!, animationId) : undefined
    if (live) {
      // The options are replaced as a whole, while the effect plays on from where it is.
      live.setExtData(ext)
      return
    }
    const effect = this.create(request)
    if (effect) this.add(effect)
  }

  on(target: Game_CharacterBase): readonly T[] {
    return this.byTarget.get(target) ?? []
  }

  private find(target: Game_CharacterBase, animationId: number): T | undefined {
    return this.on(target).find(effect => effect.animationId === animationId)
  }

  private remove({ animationId, targets }: EffectRemoval): void {
    for (const target of targets) {
      // `filter` also makes a copy, which the loop needs: `end` takes effects out of the very list
      // that `on` returns, and walking through that one would skip neighbours.
      const effects = this.on(target).filter(effect => effect.animationId === animationId)
      for (const effect of effects) {
        // A fading effect stays listed until it stops playing; without `fadeOut`, or with 0, it
        // goes at once. Ending takes an effect from all its targets, so a removal that names two
        // of them doesn't meet it again at the second.
        if (effect.extData().fadeOut) effect.startExtFadeOut()
        else this.end(effect)
      }
    }
  }

  /**
   * An effect without targets gets into the list only: no removal can reach it, and it goes when
   * it ends or is ended directly.
   */
  add(effect: T): void {
    this.all.push(effect)
    for (const target of effect.targetObjects) {
      const effects = this.byTarget.get(target)
      if (effects) effects.push(effect)
      else this.byTarget.set(target, [effect])
    }
  }

  /**
   * Forgotten first, so that the lists are in order again and `targetObjects` has been read before
   * the effect is destroyed.
   */
  end(effect: T): void {
    this.forget(effect)
    effect.destroy()
  }

  /**
   * The effect must be one that is held: for a stranger `indexOf` gives -1, and `splice` would
   * then take out the last entry.
   */
  private forget(effect: T): void {
    this.all.splice(this.all.indexOf(effect), 1)
    for (const target of effect.targetObjects) {
      const effects = this.byTarget.get(target)!
      effects.splice(effects.indexOf(effect), 1)
      // Empty lists go too, or the map would keep hold of characters that have no effects any
      // more.
      if (effects.length === 0) this.byTarget.delete(target)
    }
  }

  dropEnded(): void {
    // Backwards, because `end` closes the gap in the list: only entries that were already looked
    // at move.
    for (let i = this.all.length - 1; i >= 0; i--) if (!this.all[i]!.isPlaying()) this.end(this.all[i]!)
  }

  /** Hands all effects over to the caller. */
  release(): T[] {
    // Nothing is destroyed here; that is now up to the caller. New collections take the place of
    // the old, so later additions don't show up in the array that was handed over.
    const all = this.all
    this.all = []
    this.byTarget = new Map()
    return all
  }
}
