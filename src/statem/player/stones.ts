/** The heroine's abilities, by the stones that hold them. */
export const Stone = {
  dashAttack: 0,
  downSmash: 1,
  roll: 2,
  wall: 3,
  crawl: 4,
  glide: 5,
  upDash: 6,
  charge: 7,
} as const
