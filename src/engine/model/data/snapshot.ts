import { nameOf } from '../classes.ts'

const maxDepth = 256
const shownNames = 48
/** Member that holds the class of an object. */
export const tag = '@'
/** Names those members of an object that hold nothing on purpose: a new object may have something there. */
export const unset = '@unset'

/** What an object answers under this key are parts of it: their members are saved as its own. */
export const parts = Symbol('parts')

/** Objects of one class look alike: their class and the names of their members are noted once. */
interface Shape {
  className: string
  keys: string[]
}

/** What a value is. From `number` on, a number tells the rest. */
const Kind = {
  absent: 0,
  unset: 1,
  null: 2,
  false: 3,
  true: 4,
  /** Most numbers are. */
  zero: 5,
  number: 6,
  /** Its place among the texts. */
  text: 7,
  /** Its length; the elements follow. */
  list: 8,
  /** Its shape; the members follow. */
  object: 9,
} as const

/**
 * A copy of game objects as they are now, in long rows of numbers: quick to take, also when a thousand characters are on
 * the map, and quick to hand to another thread, which can do the slow part and make a text of it.
 */
export interface Snapshot {
  kinds: Uint8Array
  numbers: Float64Array
  texts: string[]
  shapes: Shape[]
}

export function takeSnapshot(value: unknown): Snapshot {
  return camera.take(value)
}

class Camera {
  private length = 0
  private numbersLength = 0
  private kinds = new Uint8Array(1 << 17)
  private numbers = new Float64Array(1 << 17)
  private texts = new Map<string, number>()
  private shapes: Shape[] = []
  /** By prototype, the shape that it had last. */
  private latest = new Map<object | null, number>()
  /** The objects, one within the other, that lead to the present value. */
  private way: object[] = []

  take(value: unknown): Snapshot {
    this.length = 0
    this.numbersLength = 0
    this.texts = new Map()
    this.shapes = []
    this.latest = new Map()
    try {
      this.write(value, 0)
    } finally {
      this.way = []
    }
    return {
      kinds: this.kinds.slice(0, this.length),
      numbers: this.numbers.slice(0, this.numbersLength),
      texts: [...this.texts.keys()],
      shapes: this.shapes,
    }
  }

  private write(value: unknown, depth: number): void {
    if (value === 0) this.put(Kind.zero)
    else if (typeof value === 'number') this.putNumber(Kind.number, value)
    else if (typeof value === 'string') this.putNumber(Kind.text, this.placeOf(value))
    else if (typeof value === 'boolean') this.put(value ? Kind.true : Kind.false)
    else if (value === null) this.put(Kind.null)
    else if (typeof value === 'object') this.writeObject(value, depth)
    else this.put(value === undefined ? Kind.unset : Kind.absent)
  }

  private writeObject(value: object, depth: number): void {
    this.way[depth] = value
    if (depth >= maxDepth) throw this.circle()
    const isList = Array.isArray(value)
    const values: unknown[] = isList ? value : Object.values(value)
    if (isList) this.putNumber(Kind.list, values.length)
    else this.putNumber(Kind.object, this.shapeOf(value, depth))
    for (let i = 0; i < values.length; i++) this.write(values[i], depth + 1)
    const inner = partsOf(value)
    if (inner)
      for (const part of inner) for (const member of Object.values(part)) this.write(member, depth + 1)
  }

  private put(kind: number): void {
    if (this.length === this.kinds.length) this.makeRoom()
    this.kinds[this.length++] = kind
  }

  private putNumber(kind: number, number: number): void {
    this.put(kind)
    this.numbers[this.numbersLength++] = number
  }

  private makeRoom(): void {
    const { kinds, numbers } = this
    this.kinds = new Uint8Array(kinds.length * 2)
    this.numbers = new Float64Array(kinds.length * 2)
    this.kinds.set(kinds)
    this.numbers.set(numbers)
  }

  private placeOf(text: string): number {
    const known = this.texts.get(text)
    if (known !== undefined) return known
    this.texts.set(text, this.texts.size)
    return this.texts.size - 1
  }

  private shapeOf(value: object, depth: number): number {
    const keys = Object.keys(value)
    for (const part of partsOf(value) ?? []) keys.push(...Object.keys(part))
    const prototype = Object.getPrototypeOf(value)
    const latest = this.latest.get(prototype)
    if (latest !== undefined && haveSameElements(this.shapes[latest]!.keys, keys)) return latest
    const className = nameOf(value)
    if (!className && prototype !== Object.prototype && prototype !== null)
      throw new Error(
        `Can't save "${this.names(depth).reverse().join('.')}": its class ${prototype.constructor?.name} is not registered`,
      )
    this.latest.set(prototype, this.shapes.length)
    return this.shapes.push({ className, keys }) - 1
  }

  private circle(): Error {
    return new Error(
      'Circular references detected : ' + JSON.stringify(this.names(maxDepth).slice(0, shownNames)),
    )
  }

  /** Of the members that lead to an object so deep, innermost first. */
  private names(depth: number): string[] {
    const nameIn = (parent: object, member: object) =>
      Object.entries(Object.assign({}, parent, ...(partsOf(parent) ?? []))).find(
        ([, value]) => value === member,
      )![0]
    return Array.from({ length: depth }, (_, i) => nameIn(this.way[depth - i - 1]!, this.way[depth - i]!))
  }
}

/** One for all, and for good: browsers forget how to run code fast when the last object that it works on is gone. */
const camera = new Camera()

function partsOf(value: object): readonly object[] | undefined {
  return (value as { [parts]?: readonly object[] })[parts]
}

function haveSameElements(a: string[], b: string[]): boolean {
  if (a.length !== b.length) return false
  for (let i = 0; i < a.length; i++) if (a[i] !== b[i]) return false
  return true
}

/** The text of a save: every object of a registered class carries its name under "@". */
export function textOf(snapshot: Snapshot): string {
  return JSON.stringify(develop(snapshot))
}

/** The same before it becomes text. */
export function develop({ kinds, numbers, texts, shapes }: Snapshot): unknown {
  let next = 0
  let nextNumber = 0
  const simple: Record<number, unknown> = {
    [Kind.null]: null,
    [Kind.false]: false,
    [Kind.true]: true,
    [Kind.zero]: 0,
  }

  const read = (): unknown => {
    const kind = kinds[next++]!
    if (kind < Kind.number) return simple[kind]
    const number = numbers[nextNumber++]!
    if (kind === Kind.number) return number
    if (kind === Kind.text) return texts[number]
    if (kind === Kind.list) return Array.from({ length: number }, read)
    return readObject(shapes[number]!)
  }

  const readObject = ({ className, keys }: Shape): unknown => {
    const record: Record<string, unknown> = className ? { [tag]: className } : {}
    const without: string[] = []
    for (const key of keys) {
      if (className && kinds[next] === Kind.unset) without.push(key)
      const value = read()
      if (key !== '__proto__' && !(className && key === tag)) record[key] = value
    }
    if (without.length > 0) record[unset] = without
    return record
  }
  return read()
}
