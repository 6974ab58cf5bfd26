import { type AnyClass, classOf, createBlank, nameOf } from '../classes.ts'
import { warnOnce } from '../warn.ts'
import { develop, tag, takeSnapshot, unset } from './snapshot.ts'

type Members = Record<string, unknown>

/**
 * Game objects as text. Every object carries the registered name of its class under "@", and comes back as a new object
 * of that class with the saved members written over it. References aren't kept: what is reached twice comes back as two
 * copies.
 */
export class JsonEx {
  constructor() {
    throw new Error('This is a static class')
  }

  static stringify(value: unknown): string {
    return JSON.stringify(JsonEx._encode(value))
  }

  /**
   * Objects of unknown classes come back as plain records. `onMisfit` hears of members that hold a text where their class
   * has a number, and the like.
   */
  static parse(text: string, onMisfit?: (member: string) => void): unknown {
    return JsonEx._decode(JSON.parse(text), onMisfit)
  }

  /** New records and lists; what is encoded stays as it is. */
  static _encode(value: unknown): unknown {
    return develop(takeSnapshot(value))
  }

  /** Changes the value: what holds no object of a class stays the same record or list. */
  static _decode(value: unknown, onMisfit?: (member: string) => void): unknown {
    if (typeof value !== 'object' || value === null) return value
    const members = value as Members
    // a member like any other so far, but written anywhere else it would change what an object is
    if (Object.hasOwn(members, '__proto__')) Reflect.deleteProperty(members, '__proto__')
    for (const key of Object.keys(members)) members[key] = JsonEx._decode(members[key], onMisfit)
    const className = Object.hasOwn(members, tag) ? members[tag] : undefined
    if (className === undefined) return members
    const type = typeof className === 'string' ? classOf(className) : undefined
    if (type) return revive(type, members, onMisfit)
    warnOnce(`A save holds a "${className}", which this version doesn't know`)
    return members
  }
}

/** Over a new object, so that it has all that its class has by now, and is as quick as any other of its class. */
function revive(type: AnyClass, members: Members, onMisfit?: (member: string) => void): object {
  const object = createBlank(type) as Members
  for (const key of Object.keys(members)) {
    if (key === tag || key === unset) continue
    // an object that nobody knows can't do the work of one that belongs there
    if (isUnknown(members[key]) && isOfClass(object[key])) continue
    if (onMisfit && !isAlike(object[key], members[key])) onMisfit(`${members[tag]}.${key}`)
    // a member that can only be read by now stays as it is
    Reflect.set(object, key, members[key])
  }
  const without = members[unset]
  if (Array.isArray(without)) for (const key of without) Reflect.set(object, key, undefined)
  return object
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null
const isUnknown = (value: unknown) => isObject(value) && Object.hasOwn(value, tag)
const isOfClass = (value: unknown) => isObject(value) && nameOf(value) !== ''

/** Nothing may stand in place of anything. */
const isAlike = (usual: unknown, saved: unknown) =>
  (usual ?? null) === null ||
  saved === null ||
  (typeof usual === typeof saved && Array.isArray(usual) === Array.isArray(saved))
