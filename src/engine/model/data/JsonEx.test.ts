/*
 * Sends object graphs through JsonEx.stringify and JsonEx.parse and checks what survives, what is
 * filled in from the class and what is refused. Walker stands for any game class: its defaults,
 * getter and method show whether a revived object is a real instance. Some tests parse handwritten
 * text to play saves that stringify would not produce here.
 */
import { describe, expect, it, vi } from 'vitest'
import { registerClass } from '../classes.ts'
import { JsonEx } from './JsonEx.ts'

class Walker {
  steps = 0
  friend: Walker | null = null
  pace: number | undefined = 3
  /** Newer than some saves. */
  shoes = ['left', 'right']
  get stride(): number {
    return 7
  }
  walk(): number {
    return ++this.steps
  }
}
// Must run before the tests: parse finds the class through this name under "@".
registerClass('Walker', Walker)

/**
 * An explicit undefined is copied too, so `pace: undefined` replaces the 3.
 */
function walker(members: Partial<Walker>): Walker {
  return Object.assign(new Walker(), members)
}

describe('JsonEx', () => {
  it('brings objects back as their classes and leaves the live ones alone', () => {
    const live = {
      list: [walker({ steps: 2, friend: walker({ steps: 9 }), pace: undefined }), null],
      filter: { constructor: 'a text of its own' },
      // Functions are dropped, hence only two keys after loading.
      act: () => 1,
    }
    const text = JsonEx.stringify(live)
    const loaded = JsonEx.parse(text) as typeof live

    expect(JsonEx.stringify(loaded)).toBe(text)
    expect(loaded.list[0]).toBeInstanceOf(Walker)
    expect(loaded.filter).toEqual({ constructor: 'a text of its own' })
    expect(Object.keys(loaded)).toEqual(['list', 'filter'])
    // Strict, because toEqual would take a missing pace for an undefined one; a plain revival
    // would leave the class's 3.
    expect(loaded.list, 'with what holds nothing on purpose').toStrictEqual(live.list)
    expect(loaded.list[0]!.friend!.walk()).toBe(10)
  })

  it('gives each object what its class has by now, and keeps what it has no more', () => {
    // The saved stride of 9 meets a getter without setter: Reflect.set then returns false instead
    // of throwing, and 7 stays.
    const [one, other] = JsonEx.parse(
      '[{"@":"Walker","steps":4,"hat":"red","stride":9},{"@":"Walker"}]',
    ) as Walker[]
    expect(one).toMatchObject({ steps: 4, pace: 3, shoes: ['left', 'right'], stride: 7, hat: 'red' })
    expect(one!.shoes).not.toBe(other!.shoes)
  })

  it('makes nothing but registered classes, whatever the text says', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
    // JSON.parse makes "__proto__" an own member, which _decode deletes before it copies anything.
    const text = '{"@":"Process","a":{"@":"constructor"},"__proto__":{"admin":true},"b":{"@":["Walker"]}}'
    const loaded = JsonEx.parse(text) as Record<string, unknown>

    expect(Object.getPrototypeOf(loaded)).toBe(Object.prototype)
    expect(loaded.admin).toBeUndefined()
    expect(loaded).toEqual({ '@': 'Process', a: { '@': 'constructor' }, b: { '@': ['Walker'] } })
    expect(warn).toHaveBeenCalledWith(expect.stringContaining('Process'))
  })

  it('keeps the places in a list that was filled here and there', () => {
    const list: unknown[] = []
    list[3] = [true, 'text', -0.5]
    expect(JsonEx.parse(JsonEx.stringify(list))).toEqual([null, null, null, [true, 'text', -0.5]])
  })

  it('names the way into a circle, innermost first', () => {
    const first = { friend: {} as object }
    first.friend = { back: first }
    // Even places hold 'back', so the last of the 48, the outermost, is 'friend'.
    const innermost = JSON.stringify(Array.from({ length: 48 }, (_, i) => (i % 2 ? 'friend' : 'back')))
    expect(() => JsonEx.stringify(first)).toThrow('Circular references detected : ' + innermost)
  })

  it('refuses what could not be read again, and names it', () => {
    class Stranger {}
    expect(() => JsonEx.stringify({ table: new Map([[1, 2]]) })).toThrow(/"table".* Map /)
    expect(() => JsonEx.stringify({ map: { guests: [new Stranger()] } })).toThrow(
      /"map.guests.0".* Stranger /,
    )
  })
})
