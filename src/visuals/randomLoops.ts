/** A sound that goes on and on: every `interval` steps one of `sounds`, by chance. Of each type one is heard at a time. */
export interface RandomLoop {
  interval: number
  volume: number
  sounds: readonly string[]
  type: string
}

export const RL_PLAYER_FOOTSTEP = 'footstep'
export const RL_ORANGE_CAT_EYES = 'orange_cat_eyes'
export const RL_PARALYZE1 = 'Paralyze1'
export const RL_PARALYZE3 = 'Paralyze3'

const numbered = (name: string, count: number) =>
  Array.from({ length: count }, (_, index) => `${name}${index + 1}`)

const steps = (name: string, count: number): RandomLoop => ({
  interval: 20,
  volume: 50,
  sounds: numbered(name, count),
  type: RL_PLAYER_FOOTSTEP,
})

const hum = (type: string, interval: number): RandomLoop => ({ interval, volume: 90, sounds: [type], type })

/** Footsteps go by the number that the ground has in its map's "footstep". */
export const RL_DATA: Readonly<Record<number, RandomLoop>> = {
  1: steps('fs_grass', 6),
  2: steps('fs_stone', 6),
  3: steps('fs_broad', 7),
  4: steps('fs_lower_grass', 5),
  5: steps('fs_school', 7),
  6: steps('fs_cavestone', 5),
  7: hum(RL_ORANGE_CAT_EYES, 70),
  8: hum(RL_PARALYZE1, 20),
  9: steps('fs_church', 8),
  10: steps('fs_snow', 8),
  11: hum(RL_PARALYZE3, 20),
}
