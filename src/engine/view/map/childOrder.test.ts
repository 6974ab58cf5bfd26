/*
 * Checks the order in which sortChildren leaves map children, by sorting plain objects and
 * comparing their names joined from back to front. Layers, ages, the sloping depth lines of layer
 * 3 and the returned flag are covered.
 */
import { describe, expect, test } from 'vitest'
import { type Sorted, sortChildren } from './childOrder.ts'

let made = 0
const child = (name: string, values: Partial<Sorted>) => ({
  name,
  z: 0,
  zx: 0,
  zy: 0,
  zk: 0,
  spriteId: ++made,
  ...values,
})

const sorted = (...children: ReturnType<typeof child>[]) => {
  sortChildren(children)
  return children.map(each => each.name).join(' ')
}

describe('children of the map', () => {
  test('lie by layer, then by age', () => {
    const old = child('old', { z: 2 })
    const young = child('young', { z: 2 })
    const effect = child('effect', { z: 5 })
    expect(sorted(effect, young, old, child('light', { z: 3.99 }))).toBe('old young light effect')
  })

  // The fence's line is met at the sum of both zx, 400: 400 * 0.5 + 100 = 300, so a cat at 250
  // lies behind it and one at 350 in front. The last row gives 'first' the smaller spriteId to
  // show that age doesn't count on this layer.
  test.each([
    [
      'the lower character in front',
      'far near',
      child('near', { z: 3, zy: 500 }),
      child('far', { z: 3, zy: 400 }),
    ],
    [
      'a sloped fence in front of one who stands above its line',
      'cat fence',
      child('fence', { z: 3, zy: 100, zk: 0.5 }),
      child('cat', { z: 3, zx: 400, zy: 250 }),
    ],
    [
      'a sloped fence behind one who stands below it',
      'fence cat',
      child('cat', { z: 3, zx: 400, zy: 350 }),
      child('fence', { z: 3, zy: 100, zk: 0.5 }),
    ],
    ['equals as they were', 'second first', child('second', { z: 3 }), child('first', { z: 3, spriteId: 1 })],
  ])('on the characters’ layer: %s', (_case, order, ...children) => {
    expect(sorted(...children)).toBe(order)
  })

  test('tell whether anything moved', () => {
    const children = [child('a', { z: 1 }), child('b', { z: 0 })]
    expect(sortChildren(children)).toBe(true)
    expect(sortChildren(children)).toBe(false)
  })
})
