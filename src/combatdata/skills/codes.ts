/** How keys and other skills may cut a skill short. */
export const SoftBreak = {
  none: 0,
  dash: 1,
  downSmash: 2,
  upDash: 3,
  smashLanding: 4,
  free: 5,
  hyperDash: 6,
  roll: 7,
} as const

/** What a skill waits for when its time is over. */
export const EndFlag = {
  onGround: 1,
  notFalling: 2,
  notRising: 3,
  touching: 4,
  never: 5,
  touchingInside: 6,
  withGravity: 7,
  touchingOrLeaving: 8,
} as const
