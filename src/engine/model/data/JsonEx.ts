import { classOf } from '../classes.ts'
import { warnOnce } from '../warn.ts'
import { develop, tag, takeSnapshot } from './snapshot.ts'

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
    return JSON.stringify(JsonEx._encode(value))
  }

  /** Objects of unknown classes come back as plain records, unless whoever asks wants none. */
  static parse(text: string, onUnknownClass = warnOfClass): unknown {
    return JsonEx._decode(JSON.parse(text), onUnknownClass)
  }

  /** New records and lists; what is encoded stays as it is. */
  static _encode(value: unknown): unknown {
    return develop(takeSnapshot(value))
  }

  static _decode(value: unknown, onUnknownClass = warnOfClass): unknown {
    if (typeof value !== 'object' || value === null) return value
    if (Array.isArray(value)) {
      for (let i = 0; i < value.length; i++) value[i] = JsonEx._decode(value[i], onUnknownClass)
      return value
    }
    const encoded = value as Members
    const className = Object.hasOwn(encoded, tag) ? encoded[tag] : undefined
    const type = typeof className === 'string' ? classOf(className) : undefined
    if (className !== undefined && !type) onUnknownClass(String(className))
    const decoded: Members = type ? Object.create(type.prototype) : {}
    for (const [key, member] of Object.entries(encoded))
      if (key !== '__proto__' && !(type && key === tag)) decoded[key] = JsonEx._decode(member, onUnknownClass)
    return decoded
  }
}

function warnOfClass(name: string): void {
  warnOnce(`A save holds a "${name}", which this version doesn't know`)
}
