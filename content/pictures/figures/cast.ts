import type { MoveName } from './poses.ts'

/** Who is drawn, and under which image keys: `prefix` + name of the key -> the move that it shows. */
export interface Role {
  prefix: string
  keys: Record<string, MoveName>
  /** More pixels above the usual frame, for hats. */
  headroom?: number
}

/** Keys that are called like their moves. */
const same = (...names: MoveName[]) => Object.fromEntries(names.map(name => [name, name]))

const walker: Record<string, MoveName> = same('standing', 'move')

export const cast = {
  tobrel: {
    prefix: ';quarn_',
    keys: {
      ...same('standing', 'move', 'jump_up', 'jump_middle', 'double_jump_up', 'jump_down', 'jump_ground'),
      ...same('floating', 'stagger', 'walldown', 'get_down', 'get_down_move', 'slow_down', 'cold'),
      ...same('attack1', 'attack2', 'attack3', 'up_attack1', 'down_attack1', 'dash', 'win', 'lose'),
      normal_attack1: 'attack1',
    },
  },
  zozuz: {
    prefix: ';vozi_',
    headroom: 12,
    keys: same(
      'standing',
      'move',
      'jump_up',
      'jump_down',
      'stagger',
      'cold',
      'floating',
      'get_down',
      'win',
      'lose',
    ),
  },
  granny: { prefix: ';granny_', headroom: 4, keys: walker },
  resident1: { prefix: ';resident1_', keys: walker },
  resident2: { prefix: ';resident2_', keys: walker },
  resident3: { prefix: ';resident3_', keys: walker },
} satisfies Record<string, Role>

export type RoleName = keyof typeof cast
