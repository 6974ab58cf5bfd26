import type { AnyClass } from '../engine/model/classes.ts'

/**
 * Gives a class the operations of others, as if they stood in it: each concern has a file of its own, and a character
 * still has one layer for a whole subsystem. Subclasses replace and extend them like any others.
 */
export function mixIn(target: AnyClass, ...sources: AnyClass[]): void {
  for (const { prototype } of sources)
    for (const [name, operation] of Object.entries(Object.getOwnPropertyDescriptors(prototype)))
      if (name !== 'constructor') Object.defineProperty(target.prototype, name, operation)
}

/**
 * Lets the members of a record that belongs to an object be members of the object itself, to everybody who doesn't know
 * of the record. What the class has already stays as it is.
 */
export function lendMembers<T extends object>(
  target: AnyClass,
  record: keyof T & string,
  sample: object,
): void {
  for (const name of Object.keys(sample))
    if (!(name in target.prototype))
      Object.defineProperty(target.prototype, name, {
        get(this: Record<string, Record<string, unknown>>) {
          return this[record]![name]
        },
        set(this: Record<string, Record<string, unknown>>, value: unknown) {
          this[record]![name] = value
        },
      })
}
