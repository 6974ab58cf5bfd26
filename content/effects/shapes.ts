import type { EmitterDescription } from '../../src/engine/view/effects/description.ts'

/** Rim and lit middle. */
export type Colour = readonly [rim: string, core: string]

/** Whatever hurts has a yellow rim, so that nobody has to learn it. */
export const OURS: Colour = ['#FF9BB7', '#FFF4D6']
export const THEIRS: Colour = ['#FFE36E', '#C10000']
export const SLEEP: Colour = ['#B79BE0', '#FFF4D6']
export const HEAL: Colour = ['#8DB255', '#FFE9A8']
export const GOLD: Colour = ['#F5B942', '#FFF4D6']
export const WATER: Colour = ['#5BB8C9', '#E2F7F4']
export const DUST: Colour = ['#8C8AA3', '#FFF4D6']
export const ICE: Colour = ['#8FB0E4', '#F7FBFF']
export const SHARP_ICE: Colour = ['#FFE36E', '#8FB0E4']
export const FIRE: Colour = ['#FFE36E', '#E8542F']
export const SHADOW: Colour = ['#2A2350', '#8A6E92']
export const CURSE: Colour = ['#FFE36E', '#4A3B66']
export const YAWN: Colour = ['#4E7A3A', '#B9E06A']
export const PLAGUE: Colour = ['#FFE36E', '#4E7A3A']
export const SPARKING: Colour = ['#FFE36E', '#FFFFFF']
export const ROSE: Colour = ['#D34F7A', '#FFD6E4']
export const VIOLET: Colour = ['#FFE36E', '#8A5CC8']
export const BLUE: Colour = ['#FFE36E', '#2F5D8C']
export const WHITE: Colour = ['#C3D3EF', '#FFFFFF']

/** One emitter, made to the length of its effect. */
export type Part = (length: number, loop: boolean) => EmitterDescription

type More = Partial<EmitterDescription>

const round = (value: number) => Math.round(value * 100) / 100

/** Stands at the effect's place and changes its size. In a loop, a shape with a `steady` age keeps its look. */
function standing(shape: EmitterDescription['shape'], from: number, to: number, steady?: number) {
  return (size: number, [rim, core]: Colour, more: More = {}): Part =>
    (length, loop) => ({
      shape,
      life: length,
      size: [round(size * from), round(size * to)],
      colour: [rim, rim],
      core,
      ...(loop && steady !== undefined && { age: [steady, steady] }),
      ...more,
    })
}

/** Many at once, as far as `reach`, or inwards from there if it is negative; in a loop one after the other. */
function flying(shape: EmitterDescription['shape'], size: number, share: number, rest: More) {
  return (reach: number, [rim, core]: Colour, number = 8, more: More = {}): Part =>
    (length, loop) => {
      const life = Math.max(4, Math.round(length * share))
      const brake = more.brake ?? rest.brake ?? 0
      return {
        shape,
        life,
        number,
        interval: loop ? round(length / number) : 0,
        size: [size, round(size * 0.4)],
        colour: [rim, rim],
        core,
        ...(reach < 0 && { radius: -reach }),
        speed: round(reach / life / (1 - brake / 2)),
        spread: 360,
        ...rest,
        ...more,
      }
    }
}

export const ring = standing('ring', 0.25, 1)
/** A ring that closes in. */
export const closing = standing('ring', 1, 0.15)
/** A ring that stays. */
export const halo = standing('ring', 1, 1, 0.42)
export const burst = standing('burst', 0.7, 1)
export const slash = standing('slash', 0.9, 1.1, 0.35)
export const bolt = standing('bolt', 1, 1)
export const bubble = standing('bubble', 0.9, 1)
export const cloud = standing('puff', 0.9, 1.1, 0.2)

/** Two eyes, so far from the middle, and from 0 (shut) to 1 (wide) open. */
export const eyes = (size: number, colour: Colour, open: number, aside: number): Part[] =>
  [-aside, aside].map(x => standing('eye', 1, 1)(size, colour, { age: [open, open], place: [x, 0] }))

/** Begins at the effect's place and goes to the right; requests turn it. */
export function beam(length: number, width: number, colour: Colour, more: More = {}): Part {
  return standing(
    'beam',
    1,
    1,
    0.4,
  )(width, colour, { stretch: length / width, place: [length / 2, 0], ...more })
}

export const sparks = flying('spark', 46, 0.8, { along: true, brake: 0.8 })
export const puffs = flying('puff', 50, 1, { brake: 1 })
export const petals = flying('petal', 30, 1, { along: true, spin: 5, brake: 0.6, gravity: 0.05 })
export const bolts = flying('bolt', 30, 0.5, { along: true, stretch: 2.4 })
export const stars = flying('burst', 38, 0.8, { brake: 0.8, spin: 4 })
export const bubbles = flying('bubble', 32, 1, { direction: -90, spread: 50, area: [60, 20], brake: 0.4 })
export const zs = flying('z', 36, 1, { direction: -70, spread: 40, brake: 0.4 })

/** Rises from the floor, over a width. */
export function rising(width: number): More {
  return { direction: -90, spread: 20, area: [width, 10] }
}

/** Goes on to the right as fast as it came, over a height. */
export function blowing(height: number): More {
  return { direction: 0, spread: 2, area: [10, height], brake: 0 }
}

/** Falls back to the floor. */
export const FALLING: More = { gravity: 0.3, direction: -90, spread: 200 }

/** Goes round the effect's place. */
export function circling(radius: number, orbit = 6): More {
  return { radius, orbit, speed: 0 }
}

/**
 * Shows how far something strikes, and hides nobody who stands in it: a ring that is so large at these steps, and grows
 * evenly in between. Its line becomes so broad.
 */
export function rim([outer, core]: Colour, sizes: Readonly<Record<number, number>>, line?: number): Part[] {
  const steps = Object.keys(sizes).map(Number)
  return steps.slice(1).map((to, i) => {
    const from = steps[i]!
    const [start, end] = [sizes[from]!, sizes[to]!]
    const broad = line ?? 12 + end * 0.015
    const age = round((0.24 - broad / end) / 0.22)
    return () => ({
      shape: 'ring',
      from,
      life: to - from,
      size: [start, end],
      age: [age, age],
      colour: [outer, outer],
      core,
    })
  })
}

export function later(from: number, part: Part): Part {
  return (length, loop) => ({ ...part(length - from, loop), from })
}
