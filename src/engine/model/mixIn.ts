import type { AnyClass } from './classes.ts'

/**
 * Gives a class the operations of others, as if they stood in it: each concern has a file of its own, and a character or
 * the map still has one layer for a whole subsystem. They replace what the class inherits, and its subclasses replace and
 * extend them, like any others; but of the class and its parts only one can have an operation.
 */
export function mixIn(target: AnyClass, ...sources: AnyClass[]): void {
  for (const source of sources)
    for (const [name, operation] of Object.entries(Object.getOwnPropertyDescriptors(source.prototype))) {
      if (name === 'constructor') continue
      if (Object.hasOwn(target.prototype, name))
        throw new Error(`${source.name} would replace "${name}", which ${target.name} has already`)
      Object.defineProperty(target.prototype, name, operation)
    }
}

/**
 * Lets the members of a record that belongs to an object be members of the object itself, to everybody who doesn't know
 * of the record. What the class has already stays as it is.
 *
 * Each gets code of its own: one function for a hundred names would have to look for the name whenever it is called, and
 * on a crowded map that was an eighth of the whole step.
 */
export function lendMembers<T extends object>(
  target: AnyClass,
  record: keyof T & string,
  sample: object,
): void {
  const names = Object.keys(sample).filter(name => !(name in target.prototype))
  const members = names.map(
    name =>
      `get ${name}() { return this.${record}.${name} }, set ${name}(to) { this.${record}.${name} = to }`,
  )
  const lent = new Function(`return { ${members.join()} }`)() as object
  for (const [name, { get, set }] of Object.entries(Object.getOwnPropertyDescriptors(lent)))
    Object.defineProperty(target.prototype, name, { get, set })
}
