import type { TweenOptions, TweenStep } from '../../engine/model/tween/AnimationController.ts'
import type { EasingName } from '../../engine/model/tween/easing.ts'

/** One stretch of a way; without `from` it begins where the picture is. */
export const step = (
  property: string,
  to: number,
  duration: number,
  easingType: EasingName = 'linear',
  { from, delay }: { from?: number; delay?: number } = {},
): TweenStep => ({
  property,
  to,
  duration,
  easingType,
  ...(from !== undefined && { from }),
  ...(delay && { delay }),
})

export const once = (...data: TweenStep[]): TweenOptions => ({ data })
export const again = (...data: TweenStep[]): TweenOptions => ({ data, loop: true })

/** From one side to the other and back. */
export const swing = (property: string, reach: number, duration: number): TweenOptions =>
  again(
    step(property, reach, duration, 'linear', { from: -reach }),
    step(property, -reach, duration, 'linear', { from: reach }),
  )

/** Jumps from one value to the other and back, with nothing in between. */
export const tilt = (property: string, one: number, other: number, every: number): TweenOptions =>
  again(
    step(property, one, 1, 'linear', { delay: every }),
    step(property, other, 1, 'linear', { delay: every }),
  )

export const fadeTo = (alpha: number, duration: number, easing?: EasingName): TweenOptions =>
  once(step('alpha', alpha, duration, easing))
