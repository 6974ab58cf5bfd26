/*
 * Drives the controller update by update on plain objects and checks where their numbers stand.
 * One helper builds a step for x, the other runs updates and notes x after each, so an expected
 * list reads as a timeline. The last test pins points on the timing curves.
 */
import { describe, expect, it } from 'vitest'
import { AnimationController, type TweenOptions, type TweenTarget } from './AnimationController.ts'
import { easings } from './easing.ts'

type Ball = TweenTarget & { x: number; y: number }

const ball = (): Ball => ({ x: 0, y: 0 })
const slide = (to: number, duration: number, more = {}) => ({
  property: 'x',
  to,
  duration,
  easingType: 'linear' as const,
  ...more,
})

/**
 * Updates the whole controller, so other targets on it move too while x is read from this one.
 */
function track(target: Ball, controller: AnimationController, updates: number): number[] {
  return Array.from({ length: updates }, () => {
    controller.update()
    return target.x
  })
}

describe('a tween', () => {
  it('waits, runs its steps one after another and ends once', () => {
    const controller = new AnimationController()
    const target = ball()
    let ends = 0
    const data = [slide(100, 4, { delay: 2 }), slide(0, 2)]
    controller.add(target, { data, complete: () => ends++ })
    // Two updates go to the delay, then each adds 25. The second step has no `from`, so it starts
    // at the 100 just reached.
    expect(track(target, controller, 8)).toEqual([0, 0, 25, 50, 75, 100, 50, 0])
    expect([ends, controller.isCompleted(target)]).toEqual([1, true])
    expect(track(target, controller, 3)).toEqual([0, 0, 0])
    expect(ends).toBe(1)
  })

  it('loops from where the last round has left the property, or from a given start', () => {
    const controller = new AnimationController()
    const [free, fixed] = [ball(), ball()]
    free.x = fixed.x = 8
    controller.add(free, { loop: true, data: [slide(4, 2)] })
    controller.add(fixed, { loop: true, data: [slide(4, 2, { from: 8 })] })
    // Without `from`, the second round runs from 4 to 4.
    expect(track(free, controller, 4)).toEqual([6, 4, 4, 4])
    // The four updates above took this target through two full rounds, so a fresh one begins here.
    expect(track(fixed, controller, 4)).toEqual([6, 4, 6, 4])
    expect(controller.isCompleted(fixed)).toBe(false)
  })

  it('stands still while paused, alone', () => {
    const controller = new AnimationController()
    const [held, free] = [ball(), ball()]
    for (const target of [held, free]) controller.add(target, { data: [slide(4, 4)] })
    controller.update()
    controller.pause(held)
    controller.update()
    controller.resume(held)
    controller.update()
    expect([held.x, free.x]).toEqual([2, 3])
  })

  it('lets its end clear the target and start the next motion, which moves from the next update on', () => {
    const controller = new AnimationController()
    const target = ball()
    const rise: TweenOptions = { id: 'rise', data: [{ ...slide(9, 3), property: 'y' }] }
    controller.add(target, {
      data: [slide(1, 1)],
      complete: () => {
        // This puts a new list on the target while the running update still walks the old one, so
        // `rise` gets its step.
        controller.clear(target)
        controller.add(target, { data: [slide(3, 2)] })
      },
    })
    controller.add(target, rise)
    expect(track(target, controller, 3)).toEqual([1, 2, 3])
    expect(target.y).toBe(3) // moved once more in the update that cleared it
  })
})

it('eases along the curves that the motions are tuned to', () => {
  const middles = { easeOutQuart: 0.9146, easeOutQuad: 0.7713, easeInQuad: -0.0636, easeInBack: 0.256 }
  for (const [name, value] of Object.entries(middles))
    expect(easings[name as keyof typeof middles](0.5), name).toBeCloseTo(value, 3)
  // Above 1 means past the target: a run from 0 to 100 stands near 110.66 at half time.
  expect(easings.easeOutBackCat(0.5)).toBeCloseTo(1.1066, 3)
  expect([easings.easeOutBack(0), easings.easeOutBack(1)]).toEqual([0, 1])
})
