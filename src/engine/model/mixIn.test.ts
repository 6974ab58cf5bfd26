import { expect, test } from 'vitest'
import { mixIn } from './mixIn.ts'

class Walking {
  speed(): number {
    return 1
  }
}
class Swimming {
  speed(): number {
    return 2
  }
}
class Body {
  speed(): number {
    return 0
  }
}
class Fish extends Body {}

test('a part replaces what is inherited, but never the class or another part', () => {
  mixIn(Fish, Swimming)
  expect(new Fish().speed()).toBe(2)
  expect(() => mixIn(Fish, Walking)).toThrow('Walking would replace "speed", which Fish has already')
  expect(new Fish().speed()).toBe(2)
})
