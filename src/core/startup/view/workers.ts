/** Threads beside the page, by name. They start before the game's program is even asked for. */
export const workers: Readonly<Record<string, () => Worker>> = {}
