/*
 * Plain data that ties image keys to move names, one entry for each role. The key tables are put
 * together from spreads and hand-written pairs: same turns a list of names into pairs of equal key
 * and value, nodOff adds the numbered gameover keys, and walker is the small set that many roles
 * share. Within one table a later pair wins over an earlier one with the same key, so an exception
 * belongs after the spread that it corrects. The role names are then read back from the table as a
 * type.
 */
import type { MoveName } from './poses.ts'

/** Who is drawn, and under which image keys: `prefix` + name of the key -> the move that it shows. */
export interface Role {
  /**
   * Nothing is put between prefix and key, so a separator has to be part of one of them. The
   * author's ';' with the key author_nod gives ';author_nod', while ';granny_' brings its own
   * underscore for nod.
   */
  prefix: string
  /**
   * Only the move on the right is checked by the compiler; a misspelt key on the left still
   * compiles. Several keys may show one move, as sitdown and sitdown2 of zozuz both show 'sit'.
   */
  keys: Record<string, MoveName>
  /** More pixels above the usual frame, for hats. */
  headroom?: number
}

/** Keys that are called like their moves. */
const same = (...names: MoveName[]) => Object.fromEntries(names.map(name => [name, name]))

/** Nobody dies here: five pictures of falling asleep. */
const nodOff = {
  gameover1: 'yawn',
  gameover2: 'sink',
  gameover3: 'topple',
  gameover4: 'settle',
  gameover5: 'sleep',
} as const

/**
 * Comes out as standing, move and nod, each mapped to itself. Granny, the six residents and yuro
 * hold this very object, so changing it in place would change all eight; volmira, durod and heart
 * spread it into tables of their own and can add keys freely.
 */
const walker: Record<string, MoveName> = same('standing', 'move', 'nod')

/**
 * satisfies checks each entry as a Role without widening the whole to Record<string, Role>, which
 * would turn RoleName into plain string. The price is that entries without headroom have no such
 * property in their type, so code that goes over mixed roles should treat them as Role first. Keys
 * often differ from the move's name: the butler's stand shows hover, and his stagger shows reels,
 * both entries of butlersMoves.
 */
export const cast = {
  tobrel: {
    prefix: ';quarn_',
    keys: {
      ...same('standing', 'move', 'jump_up', 'jump_middle', 'double_jump_up', 'jump_down', 'jump_ground'),
      ...same('stagger', 'walldown', 'get_down', 'get_down_move', 'cold', 'win', 'lose'),
      floating: 'jump_middle',
      slow_down: 'glide',
      ...same('attack1', 'attack2', 'attack3', 'up_attack1', 'down_attack1', 'get_down_attack'),
      ...same('dash', 'reverse_dash', 'get_down_dash', 'dash_attack', 'reverse_dash_attack'),
      ...same('down_dash_attack', 'smash', 'dash_down_attack', 'head_impact'),
      ...same(
        'charge_attack',
        'get_down_charge_attack',
        'zxc_attack1',
        'zxc_attack2',
        'zxc_attack3',
        'eat',
        'eat_move',
      ),
      normal_attack1: 'attack1',
      dash_jump_sample: 'jump_up',
      gameover: 'sleep',
      ...nodOff,
    },
  },
  otherSelf: {
    prefix: ';quarnc_',
    headroom: 8,
    keys: {
      ...same('standing', 'move', 'jump_up', 'jump_down', 'stagger', 'leap_back', 'ball', 'call'),
      claw: 'attack3',
      plunge: 'down_dash_attack',
      crouch: 'smash',
      rush: 'dash_attack',
      landed: 'smash',
      asleep: 'sleep',
    },
  },
  zozuz: {
    prefix: ';vozi_',
    headroom: 12,
    keys: {
      ...same('standing', 'move', 'jump_up', 'jump_down', 'stagger', 'cold', 'get_down', 'win', 'lose'),
      floating: 'glide',
      ...same('pan_attack', 'pan_jump_attack', 'fan_normal', 'fan_down', 'fan_dash', 'fan', 'throw_bomb'),
      zxc: 'leap',
      zxc_next: 'belly_flop',
      dash: 'fan_dash_away',
      breathless: 'cold',
      moveless: 'trudge',
      catch_mouse_hidden: 'get_down',
      sitdown: 'sit',
      sitdown2: 'sit',
      in_meditation: 'meditate',
      gameover: 'sleep',
      ...nodOff,
    },
  },
  nightmare: {
    prefix: ';nightmare_vozi_',
    keys: {
      stand: 'dream_hover',
      move: 'dream_hover',
      stagger: 'dream_reel',
      dash: 'dream_dash',
      fan: 'dream_fan',
      throw_bomb: 'dream_bomb',
      throw_pan: 'dream_throw',
      wait: 'dream_wait',
      spin: 'dream_spin',
      spin_easy: 'dream_spin_easy',
      spin_hard: 'dream_spin_hard',
    },
  },
  granny: { prefix: ';granny_', headroom: 4, keys: walker },
  resident1: { prefix: ';resident1_', keys: walker },
  resident2: { prefix: ';resident2_', headroom: 4, keys: walker },
  resident3: { prefix: ';resident3_', keys: walker },
  resident4: { prefix: ';resident4_', headroom: 4, keys: walker },
  resident5: { prefix: ';resident5_', keys: walker },
  resident6: { prefix: ';resident6_', keys: walker },
  author: { prefix: ';', keys: { author: 'standing', author_move: 'move', author_nod: 'nod' } },
  yuro: { prefix: ';yuro_', headroom: 4, keys: walker },
  yuroWithRabbit: {
    prefix: ';yuro_with_rabbit_doll',
    headroom: 4,
    keys: { '': 'move', _standing: 'standing' },
  },
  yuroOnDunmoth: { prefix: ';yuro_and_dunmoth', keys: { '': 'ride' } },
  volmira: {
    prefix: ';volmira_',
    headroom: 16,
    keys: {
      ...walker,
      ...same('stagger', 'air_standing', 'magnet', 'stage2', 'stone_attack', 'line_attack'),
      ...same('lightning_boom', 'wall_attack', 'prop_down_attack', 'head_attack', 'head_end'),
      jumpup: 'jump_up',
      jumpdown: 'jump_down',
      wall_down: 'walldown',
    },
  },
  durod: {
    prefix: ';durod_',
    headroom: 12,
    keys: {
      ...walker,
      ...same('jump_up', 'jump_down', 'dizzy', 'teach', 'levitate'),
      stagger: 'dazed',
      asleep: 'sink',
      normal_attack: 'lecture',
      jump_attack: 'pounce',
      stun: 'dazed',
      summon: 'roll_call',
    },
  },
  dode: {
    prefix: ';dode_',
    keys: {
      stand: 'sways',
      move: 'shuffles',
      jumpup: 'is_lifted',
      jumpdown: 'sinks_down',
      stagger: 'is_woken',
      doze: 'dozes',
      sit: 'rests',
      get_up: 'gets_up',
      jump_attack: 'drops_chair',
      ring: 'combs_out',
      mark: 'beckons',
      dash: 'sleepwalks',
      call: 'puts_down_chair',
      aim_up: 'aims_up',
      aim_aslant: 'aims_aslant',
      aim: 'aims_ahead',
      spin: 'whirls',
      lash: 'swings',
      lash_up: 'swings_up',
      rotate: 'tumbles',
      sweep: 'swoops',
      landed: 'sits_down_hard',
    },
  },
  suvika: {
    prefix: ';suvika_',
    headroom: 14,
    keys: {
      ...same('move', 'stagger'),
      stand: 'standing',
      jumpup: 'jump_up',
      jumpdown: 'jump_down',
      standing_ex2: 'cold',
      move_ex2: 'trudge',
      nod: 'sink',
      stitch: 'dash_attack',
      cut: 'lecture',
      pins: 'teach',
      call: 'roll_call',
      thread: 'roll_call',
      unpick: 'levitate',
    },
  },
  butler: {
    prefix: ';dracula_doll_',
    headroom: 4,
    keys: {
      ...same('bow_up', 'bow_down', 'ring', 'nod'),
      stand: 'hover',
      move: 'glide_by',
      stagger: 'reels',
    },
  },
  heart: {
    prefix: ';heart_',
    headroom: 14,
    keys: {
      ...walker,
      ...same('jump_up', 'jump_down', 'stagger'),
      asleep: 'sink',
      frozen: 'in_ice',
      spatula_attack: 'serve',
      up_dash: 'whisk',
      ice_down: 'tumble',
      summon: 'order_all',
      laser: 'hand_over',
      roll_snow: 'bowl',
    },
  },
} satisfies Record<string, Role>

/**
 * Follows the table by itself: a new role widens this union, and a Record<RoleName, ...> elsewhere
 * then fails to compile until it has an entry for that role.
 */
export type RoleName = keyof typeof cast
