/** The one table of class names: saves, behaviours and spawned objects are made and recognised by it. */
// biome-ignore lint/suspicious/noExplicitAny: constructors of every shape stand side by side here
export type AnyClass = new (...args: any[]) => object

const byName = new Map<string, AnyClass>()
const byPrototype = new Map<object, string>()

/** The name is part of the save format. Never the function's own name, which a bundler changes. */
export function registerClass(name: string, type: AnyClass): void {
  byName.set(name, type)
  byPrototype.set(type.prototype, name)
}

export function registerClasses(types: Record<string, AnyClass>): void {
  for (const [name, type] of Object.entries(types)) registerClass(name, type)
}

export function classOf(name: string): AnyClass | undefined {
  return byName.get(name)
}

/** The registered name of an object's class; "" for plain records, lists and unregistered classes. */
export function nameOf(object: object): string {
  return byPrototype.get(Object.getPrototypeOf(object)) ?? ''
}

let makesBlank = false

/** An object as a load needs it: its fields have their usual values, and nothing else has been done. */
export function createBlank(type: AnyClass): object {
  makesBlank = true
  try {
    return new type()
  } finally {
    makesBlank = false
  }
}

/** Asked by constructors that do more than set fields: whether they should leave that now. */
export function isMakingBlank(): boolean {
  return makesBlank
}

/** Makes an object of a class that stands above the caller. */
export function create<T extends object>(name: string, ...args: unknown[]): T {
  const type = byName.get(name)
  if (!type) throw new Error(`No class is registered as "${name}"`)
  return new type(...args) as T
}
