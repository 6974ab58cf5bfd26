import { classOf, nameOf } from '../classes.ts'
import { warnOnce } from '../warn.ts'

const maxDepth = 256
const shownNames = 48
const tag = '@'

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
    return JSON.stringify(JsonEx._encode(value, 0, '', []))
  }

  static parse(text: string): unknown {
    return JsonEx._decode(JSON.parse(text))
  }

  /** A plain copy with class names; the live object stays as it is. `path` holds the names from the root to here. */
  static _encode(value: unknown, depth: number, name: string, path: string[]): unknown {
    if (depth >= maxDepth) {
      const innermostFirst = path.slice(-shownNames).reverse()
      throw new Error('Circular references detected : ' + JSON.stringify(innermostFirst))
    }
    if (typeof value !== 'object' || value === null) return value
    if (Array.isArray(value))
      return value.map((element, index) => encodeMember(element, depth, String(index), path))

    const encoded: Members = {}
    const className = nameOf(value)
    if (className) encoded[tag] = className
    else if (!isPlain(value)) throw new Error(`Can't save "${name}": its class has no registered name`)
    for (const [key, member] of Object.entries(value)) {
      if (member === undefined || typeof member === 'function' || key === '__proto__') continue
      if (className && key === tag) continue
      encoded[key] = encodeMember(member, depth, key, path)
    }
    return encoded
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

function encodeMember(member: unknown, depth: number, name: string, path: string[]): unknown {
  path.push(name)
  const encoded = JsonEx._encode(member, depth + 1, name, path)
  path.pop()
  return encoded
}

function isPlain(value: object): boolean {
  const prototype = Object.getPrototypeOf(value)
  return prototype === null || prototype === Object.prototype
}
