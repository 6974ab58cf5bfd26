import type { Choice } from '../partnerSkills.ts'

export interface DuelBlow extends Choice {
  needsGround?: boolean
  /** One stands on the other. */
  needsHead?: boolean
}

const panStrike: DuelBlow = {
  skill: 'vozi_pan_attack',
  fits: ({ distance, apart }) => distance < 120 && apart < 60,
  needsGround: true,
}
const fanStrike: DuelBlow = {
  skill: 'vozi_fan_normal',
  fits: ({ beside, apart }) => beside < 180 && apart < 40,
}

/** What she defends the top of the blocks with, and what she goes after the heroine with. The first that fits counts. */
export const duelBlows: Readonly<Record<'onTop' | 'hunting', readonly DuelBlow[]>> = {
  onTop: [
    panStrike,
    fanStrike,
    { skill: 'vozi_nightmare_rotate_attack', fits: () => true, needsHead: true, keepsFacing: true },
  ],
  hunting: [
    panStrike,
    fanStrike,
    {
      skill: 'vozi_pan_jump_attack',
      fits: ({ distance, apart }) => distance < 240 && apart < 100,
      needsGround: true,
    },
    {
      skill: 'vozi_fan_down',
      fits: ({ beside, apart, isBelow }) => isBelow && beside < 120 && apart < 140,
      keepsFacing: true,
    },
    { skill: 'vozi_fan', fits: ({ beside, apart }) => beside > 680 && apart < 200, needsGround: true },
    { skill: 'vozi_zxc_tumblox', fits: () => true, keepsFacing: true },
  ],
}
