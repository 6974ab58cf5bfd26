/**
 * One piece of the workshop's work. Each area (`content/<area>/tasks.ts`) exports a list `tasks`; the build runs
 * them side by side, each in a process of its own, and only when one of its sources has changed.
 */
export interface Task {
  name: string
  /**
   * What decides whether the task runs again: programs below `content/`, each with all that it imports, and other
   * files and folders.
   */
  sources: string[]
  /** Writes files below `out`, the root of the game's content ("img/", "audio/", "data/" ...), and answers their names. */
  run(out: string): Promise<string[]>
}

/** Below `out`: whole sheets of tiles, which the Tiled editor shows. The game never reads them. */
export const editorFolder = 'tiled/'
