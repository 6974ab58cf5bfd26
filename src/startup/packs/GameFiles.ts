/** Where a page gets the game's files from. All paths are plain, like "img/characters/;bomb.png". */
export interface GameFiles {
  /** Resolves when all can be read. */
  open(): Promise<void>
  /** The whole file, which nobody may change. Rejects with an error that names it. */
  read(path: string): Promise<Uint8Array>
  exists(path: string): Promise<boolean>
}
