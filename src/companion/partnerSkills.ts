export const panStrike = 'vozi_pan_attack_partner'
export const panJump = 'vozi_pan_jump_attack_partner'
const bomb = 'vozi_throw_bomb_partner'
const wetBomb = 'vozi_throw_sea_bomb_partner'

/** Where her target is, in pixels from her. */
export interface Sight {
  distance: number
  beside: number
  /** Up or down. */
  apart: number
  isBelow: boolean
  isInWater: boolean
}

export interface Choice {
  skill: string
  fits(sight: Sight): boolean
  /** She doesn't turn to her target. */
  keepsFacing?: boolean
}

/** Of those that fit and are ready, the first. */
export const choices: Readonly<Record<'onGround' | 'inAir', readonly Choice[]>> = {
  onGround: [
    { skill: panStrike, fits: ({ distance, apart }) => distance < 120 && apart < 60 },
    { skill: 'vozi_zxc_partner', fits: ({ distance }) => distance < 120, keepsFacing: true },
    { skill: panJump, fits: ({ distance, apart }) => distance < 240 && apart < 140 },
    { skill: 'vozi_fan_partner', fits: ({ distance }) => distance > 660 },
    { skill: bomb, fits: ({ isInWater }) => !isInWater },
  ],
  inAir: [
    { skill: 'vozi_fan_normal_partner', fits: ({ beside, apart }) => beside < 180 && apart < 40 },
    {
      skill: 'vozi_fan_down_partner',
      fits: ({ beside, apart, isBelow }) => isBelow && beside < 120 && apart < 140,
    },
    { skill: 'vozi_fan_dash_partner', fits: ({ beside, apart }) => beside > 500 && apart < 120 },
    { skill: wetBomb, fits: ({ isInWater }) => isInWater },
  ],
}
