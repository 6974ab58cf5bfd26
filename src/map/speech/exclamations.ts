/** What the companion says only once in a game, by what has happened to her or to what she throws. */
export const Exclamation = { bigCat: 138, squashed: 143, bubble: 235, rat: 277, flower: 281 } as const
