/** How a transfer looks, if not like the plain fade. Maps and saves know these numbers. */
export const fadeTypes = {
  /** The place closes around the middle of the screen, and the next one opens from there. */
  circle: 1,
  /** Towards this side, and from there. */
  left: 2,
  top: 3,
  right: 4,
  bottom: 5,
  /** A cat's head. */
  cat: 6,
  /** The next place opens in the picture of the last one, from where the heroine was seen. */
  aroundHer: 7,
  /** The last place breaks. */
  shatter: 8,
  aroundBoss: 9,
  threeHoles: 10,
  /** Wherever the script wants it. */
  holes: 11,
} as const
