import { nameOf } from '../classes.ts'

const maxDepth = 256
const shownNames = 48
/** Member that holds the class of an object. */
export const tag = '@'

/** Objects of one class look alike: their class and the names of their members are noted once. */
interface Shape {
  className: string
  keys: string[]
}

const isList = -1

/**
 * A copy of game objects as they are now. It is quick to take, also when a thousand characters are on the map, and goes
 * to another thread as it is: that one can do the slow part, making a text of it.
 */
export interface Snapshot {
  shapes: Shape[]
  /** Objects and lists are lists of their values here; the last element is the number of the shape, or `isList`. */
  value: unknown
}

export function takeSnapshot(value: unknown): Snapshot {
  const camera = new Camera()
  return { value: camera.copy(value, 0), shapes: camera.shapes }
}

class Camera {
  readonly shapes: Shape[] = []
  /** By prototype, the shape that it had last. */
  private readonly latest = new Map<object | null, number>()
  /** Names of the members that lead to the present one. */
  private readonly path: string[] = []

  copy(value: unknown, depth: number): unknown {
    if (typeof value === 'function') return undefined
    if (typeof value !== 'object' || value === null) return value
    if (depth >= maxDepth) throw this.circle(depth)
    const list = Array.isArray(value)
    const values: unknown[] = list ? value.slice() : Object.values(value)
    const shape = list ? isList : this.shapeOf(value, depth)
    for (let i = 0; i < values.length; i++) {
      const member = values[i]
      if (typeof member !== 'object' && typeof member !== 'function') continue
      this.path[depth] = list ? String(i) : this.shapes[shape]!.keys[i]!
      values[i] = this.copy(member, depth + 1)
    }
    values.push(shape)
    return values
  }

  private shapeOf(value: object, depth: number): number {
    const keys = Object.keys(value)
    const prototype = Object.getPrototypeOf(value)
    const latest = this.latest.get(prototype)
    if (latest !== undefined && haveSameElements(this.shapes[latest]!.keys, keys)) return latest
    const className = nameOf(value)
    if (!className && prototype !== Object.prototype && prototype !== null)
      throw new Error(`Can't save "${this.path[depth - 1]}": its class has no registered name`)
    this.latest.set(prototype, this.shapes.length)
    return this.shapes.push({ className, keys }) - 1
  }

  private circle(depth: number): Error {
    const innermostFirst = this.path.slice(0, depth).slice(-shownNames).reverse()
    return new Error('Circular references detected : ' + JSON.stringify(innermostFirst))
  }
}

function haveSameElements(a: string[], b: string[]): boolean {
  if (a.length !== b.length) return false
  for (let i = 0; i < a.length; i++) if (a[i] !== b[i]) return false
  return true
}

/** The text of a save: every object of a registered class carries its name under "@". */
export function textOf({ shapes, value }: Snapshot): string {
  return JSON.stringify(develop(value, shapes))
}

function develop(value: unknown, shapes: Shape[]): unknown {
  if (!Array.isArray(value)) return value
  const shape = value[value.length - 1] as number
  if (shape === isList) return value.slice(0, -1).map(element => develop(element, shapes))
  const { className, keys } = shapes[shape]!
  const record: Record<string, unknown> = className ? { [tag]: className } : {}
  keys.forEach((key, index) => {
    if (key !== '__proto__' && !(className && key === tag)) record[key] = develop(value[index], shapes)
  })
  return record
}
