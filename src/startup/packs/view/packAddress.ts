/**
 * Packs have the same names in each version of the game, and browsers keep files for months where a server doesn't say for how
 * long. So the page of a release tells a mark of its packs, which becomes a part of their addresses: old ones are never taken
 * for new ones. Answers the address from which packs are counted.
 */
export function packBase(): string {
  const mark = document.querySelector<HTMLMetaElement>('meta[name=packs]')?.content ?? ''
  return new URL(`?${mark}`, document.baseURI).href
}

export function packAddress(name: string, base: string): string {
  const address = new URL(name, base)
  address.search = new URL(base).search
  return address.href
}
