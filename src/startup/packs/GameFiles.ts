/** Where a page gets the game's files from. All paths are plain, like "img/characters/;bomb.png". */
export interface GameFiles {
  /** Whether most of them lie in packs, and so in memory once it is open. */
  readonly arePacked: boolean
  /** Resolves when all can be read. */
  open(): Promise<void>
  /** The whole file, which nobody may change: at once when it lies in memory. Fails with an error that names it. */
  read(path: string): Uint8Array | Promise<Uint8Array>
  exists(path: string): Promise<boolean>
}
