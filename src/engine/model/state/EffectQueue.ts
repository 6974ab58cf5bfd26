import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { $dataAnimations } from '../data.ts'

/** Where and how an effect shows. All members may be absent. */
export interface EffectOptions {
  /** Depth among the characters. */
  z?: number
  /** Stands at the map point `x`, `y` and follows nobody. */
  staticPosition?: boolean
  /** Follows the middle of the target's body instead of its picture; `x`, `y` are added. */
  physicsPosition?: boolean
  align?: 'top' | 'bottom' | ''
  x?: number
  y?: number
  scale?: number
  /** One of its kind on its one target: asked for again, it only takes the new options. */
  unique?: boolean
  /** Radians. */
  rotation?: number
  syncMirror?: boolean
  /** 0 to 1. */
  alpha?: number
  /** Steps that a removal takes. */
  fadeOut?: number
}

export interface EffectRequest {
  targets: readonly Game_CharacterBase[]
  animationId: number
  ext: EffectOptions
  mirror: boolean
}

export interface EffectRemoval {
  targets: readonly Game_CharacterBase[]
  animationId: number
}

/** What one step asked for. The removals come after the requests. */
export interface EffectBatch {
  requests: EffectRequest[]
  removals: EffectRemoval[]
}

interface Clock {
  id: number
  target: Game_CharacterBase
  animationId: number
  /** Of the first round: an endless effect begins another. */
  stepsLeft: number
  endless: boolean
}

/**
 * Effects on their way to the display, a batch for each step: run together, "remove" in one step and "show" in the next
 * would cancel out. Beside it, clocks tell who still plays one; they go by the nominal length and need no display.
 */
export class EffectQueue {
  private open: EffectBatch = { requests: [], removals: [] }
  private closed: EffectBatch[] = []
  private clocks: Clock[] = []
  private lastId = 0

  request(
    targets: readonly Game_CharacterBase[],
    animationId: number,
    ext: EffectOptions,
    mirror: boolean,
  ): void {
    const animation = $dataAnimations[animationId]
    if (!animation) return
    this.open.requests.push({ targets, animationId, ext, mirror })
    const { frames: stepsLeft, loop: endless = false } = animation
    for (const target of targets) {
      const running =
        ext.unique && this.clocks.some(c => c.target === target && c.animationId === animationId)
      if (!running) this.clocks.push({ id: ++this.lastId, target, animationId, stepsLeft, endless })
    }
  }

  remove(targets: readonly Game_CharacterBase[], animationId: number): void {
    this.open.removals.push({ targets, animationId })
    this.clocks = this.clocks.filter(c => c.animationId !== animationId || !targets.includes(c.target))
  }

  closeBatch(): void {
    if (this.open.requests.length === 0 && this.open.removals.length === 0) return
    this.closed.push(this.open)
    this.open = { requests: [], removals: [] }
  }

  /** The oldest batch that nobody has taken yet. */
  takeBatch(): EffectBatch | undefined {
    return this.closed.shift()
  }

  drop(): void {
    this.closed.length = 0
    this.open.requests.length = 0
    this.open.removals.length = 0
  }

  updateClocks(): void {
    let kept = 0
    for (const clock of this.clocks) {
      clock.stepsLeft--
      if ((clock.stepsLeft > 0 || clock.endless) && !clock.target.isRemove()) this.clocks[kept++] = clock
    }
    this.clocks.length = kept
  }

  stopClocks(): void {
    this.clocks.length = 0
  }

  isPlaying(target: Game_CharacterBase): boolean {
    for (const clock of this.clocks) if (clock.target === target) return true
    return false
  }

  /** For `isUnderWay`: the effect that the target was given last. */
  newestOn(target: Game_CharacterBase): number {
    return this.clocks.findLast(clock => clock.target === target)?.id ?? 0
  }

  /** Of an endless effect only the first round is waited for. */
  isUnderWay(id: number): boolean {
    return this.clocks.some(clock => clock.id === id && clock.stepsLeft > 0)
  }
}
