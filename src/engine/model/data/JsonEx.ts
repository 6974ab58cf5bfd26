import { classOf } from '../classes.ts'
import { warnOnce } from '../warn.ts'
import { tag, takeSnapshot, textOf } from './snapshot.ts'

type Members = Record<string, unknown>

/**
 * Game objects as text. Every object carries the registered name of its class under "@", and comes back as an object of
 * that class, made without its constructor. References aren't kept: what is reached twice comes back as two copies.
 */
export class JsonEx {
  constructor() {
    throw new Error('This is a static class')
  }

  static stringify(value: unknown): string {
    return textOf(takeSnapshot(value))
  }

  static parse(text: string): unknown {
    return JsonEx._decode(JSON.parse(text))
  }

  static _decode(value: unknown): unknown {
    if (typeof value !== 'object' || value === null) return value
    if (Array.isArray(value)) {
      for (let i = 0; i < value.length; i++) value[i] = JsonEx._decode(value[i])
      return value
    }
    const encoded = value as Members
    const className = Object.hasOwn(encoded, tag) ? encoded[tag] : undefined
    const type = typeof className === 'string' ? classOf(className) : undefined
    if (className !== undefined && !type)
      warnOnce(`A save holds a "${className}", which this version doesn't know`)
    const decoded: Members = type ? Object.create(type.prototype) : {}
    for (const [key, member] of Object.entries(encoded))
      if (key !== '__proto__' && !(type && key === tag)) decoded[key] = JsonEx._decode(member)
    return decoded
  }
}
