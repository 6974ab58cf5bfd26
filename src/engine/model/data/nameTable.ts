/**
 * A table keyed by names that come from data. It has no prototype, so "constructor" and "__proto__" are names like all
 * others.
 */
export type NameTable<T> = Record<string, T>

export function emptyTable<T>(): NameTable<T> {
  return Object.create(null)
}

export function copyOf<T>(table: NameTable<T>): NameTable<T> {
  return Object.assign(emptyTable<T>(), table)
}
