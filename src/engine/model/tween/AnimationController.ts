import { type EasingName, easings } from './easing.ts'

/** One stretch of a motion: a property runs to a value. */
export interface TweenStep {
  property: string
  /** Without it, from where the property is when the step begins. */
  from?: number
  to: number
  /** In updates; may have a fraction. */
  duration: number
  easingType: EasingName
  delay?: number
  start?: number
  t?: number
  d?: number
}

/** Steps that run one after another. */
export interface TweenOptions {
  data: TweenStep[]
  loop?: boolean
  complete?: (target: TweenTarget) => void
  /** For `removeById`. */
  id?: string
  /** The running step; -1 after the end. */
  current?: number
}

/** Sprites, their scales, filters, cameras: anything with numbers in it. What moves it is kept on it. */
export type TweenTarget = object & {
  _animationControllerOptions?: TweenOptions[]
  _animationControllerPause?: boolean
}

/** Moves properties along timing curves, one update a step. */
export class AnimationController {
  private readonly _sprite: TweenTarget[] = []
  /** Added since the last update began. */
  private readonly newborn: TweenOptions[] = []

  /** Begins at once: the start value is read now. */
  add(target: TweenTarget, options: TweenOptions): void {
    this.resumeRuntime(target, options)
    options.current = 0
    this.initOption(target, options.data[0]!)
  }

  /** Runs one property to a value, in place of an earlier such run of it. */
  run(
    target: TweenTarget,
    property: string,
    to: number,
    duration: number,
    easingType: EasingName = 'linear',
    complete?: () => void,
  ): void {
    this.removeById(target, property)
    this.add(target, { id: property, data: [{ property, to, duration, easingType }], complete })
  }

  /** Takes over a sequence that has already begun. */
  resumeRuntime(target: TweenTarget, options: TweenOptions): void {
    target._animationControllerOptions ??= []
    if (!this._sprite.includes(target)) this._sprite.push(target)
    target._animationControllerOptions.push(options)
    this.newborn.push(options)
  }

  clear(target: TweenTarget): void {
    target._animationControllerOptions = []
  }

  removeById(target: TweenTarget, id: string): void {
    const all = target._animationControllerOptions
    if (all) target._animationControllerOptions = all.filter(options => options.id !== id)
  }

  pause(target: TweenTarget): void {
    this.setPause(target, true)
  }

  resume(target: TweenTarget): void {
    this.setPause(target, false)
  }

  setPause(target: TweenTarget, paused: boolean): void {
    target._animationControllerPause = paused
  }

  /** What is added while this runs moves from the next update on. */
  update(): void {
    this.newborn.length = 0
    for (const target of this._sprite) {
      const all = target._animationControllerOptions
      if (target._animationControllerPause || !all) continue
      for (const options of all) if (!this.newborn.includes(options)) this.updateSprite(target, options)
    }
  }

  updateSprite(target: TweenTarget, options: TweenOptions): void {
    const current = options.current ?? 0
    if (current === -1 || !this.updateOption(target, options.data[current]!)) return
    const next = current + 1
    options.current = next < options.data.length ? next : options.loop ? 0 : -1
    if (options.current === -1) options.complete?.(target)
    else this.initOption(target, options.data[options.current]!)
  }

  isCompleted(target: TweenTarget): boolean {
    return (target._animationControllerOptions ?? []).every(options => options.current === -1)
  }

  initOption(target: TweenTarget, step: TweenStep): void {
    step.start = step.from ?? (target as Record<string, number>)[step.property]!
    step.t = 0
    step.d = 0
  }

  /** Answers whether the step has reached its end. */
  updateOption(target: TweenTarget, step: TweenStep): boolean {
    if (step.d! < (step.delay ?? 0)) {
      step.d!++
      return false
    }
    step.t!++
    ;(target as Record<string, number>)[step.property] = this.calcAnimationValue(step)
    return step.t! >= step.duration
  }

  calcAnimationValue(step: TweenStep): number {
    return step.start! + (step.to - step.start!) * this.calcEasing(step.easingType, step.t! / step.duration)
  }

  calcEasing(name: EasingName, x: number): number {
    return easings[name](x)
  }
}
