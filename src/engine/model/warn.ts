declare const console: { warn(...values: unknown[]): void }

const told = new Set<string>()

/** Data that is wrong but can be passed over: said once on the console. */
export function warnOnce(text: string): void {
  if (told.has(text)) return
  told.add(text)
  console.warn(text)
}
