/** What a character is doing. Behaviours may count in numbers of their own. */
export const State = {
  unknown: -1,
  standing: 0,
  moving: 1,
  rising: 2,
  falling: 3,
  /** Near the top of a jump. */
  floating: 4,
  doubleJumping: 5,
  staggered: 6,
  attackStanding: 7,
  attackMoving: 8,
  attackJumping: 9,
  dead: 10,
  wallSliding: 11,
  crouching: 12,
  crawling: 13,
  gliding: 14,
  shivering: 15,
} as const

const jumping: readonly number[] = [
  State.rising,
  State.falling,
  State.floating,
  State.doubleJumping,
  State.wallSliding,
  State.gliding,
]

export const isJumpingState = (state: number) => jumping.includes(state)
export const isMovingState = (state: number) => state === State.moving || state === State.crawling
export const isAttackingState = (state: number) =>
  state === State.attackStanding || state === State.attackMoving || state === State.attackJumping
