/** What the companion says only once in a game, by what has happened to her. */
export const Exclamation = { bigCat: 138, squashed: 143, bubble: 235, rat: 277 } as const
