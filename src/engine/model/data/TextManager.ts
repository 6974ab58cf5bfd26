const texts = new Map<string, string>()

/** Every text that the game shows, by its key. */
export class TextManager {
  constructor() {
    throw new Error('This is a static class')
  }

  /** Nothing for a key that no workbook has: callers then draw nothing. */
  static get(key: string): string | undefined {
    return texts.get(key)
  }

  static set(key: string, text: string): void {
    texts.set(key, text)
  }

  /** Puts the values in place of %1, %2 ... */
  static format(text: string, ...values: unknown[]): string {
    return text.replace(/%(\d+)/g, (placeholder, number) => {
      const value = values[Number(number) - 1]
      return value === undefined ? placeholder : String(value)
    })
  }
}
