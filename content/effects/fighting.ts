import { heard, loops, once } from './effect.ts'
import {
  bolt,
  bubble,
  bubbles,
  burst,
  circling,
  closing,
  DUST,
  FALLING,
  FIRE,
  GOLD,
  HEAL,
  halo,
  ICE,
  later,
  OURS,
  PLAGUE,
  petals,
  puffs,
  ring,
  rising,
  SLEEP,
  slash,
  sparks,
  stars,
  VIOLET,
  WATER,
  WHITE,
  zs,
} from './shapes.ts'

const FLASH = [{ frame: 0, colour: [255, 244, 214, 170] as [number, number, number, number], steps: 4 }]

const UPWARD = { direction: -90, spread: 190 }

/** Of a blast: thin enough to see through it who is there. */
const rim = { age: [0.5, 0.95] as [number, number] }

/** Ends are as large as who ends: a cat's is a third of what is written here, before it grows. */
const ending = (sound: string, pitch = 100) => ({ ...heard(sound, pitch), scale: 250 })

/** Blows, deaths and what the heroine does. */
export const fighting = [
  once(1, 'hit', 14, [burst(110, OURS, { life: 6 }), sparks(100, OURS, 7)], { flashes: FLASH }),
  // its thud comes on top of the sound of what is struck
  once(407, 'hard-hit', 18, [burst(120, OURS, { life: 6 }), ring(220, OURS), sparks(200, OURS, 10)], {
    flashes: FLASH,
    ...heard('hard_hit'),
  }),
  once(
    3,
    'enemy-ends',
    34,
    [
      burst(120, OURS, { life: 8 }),
      puffs(90, SLEEP, 7, UPWARD),
      later(5, zs(130, SLEEP, 3, { size: [54, 34] })),
    ],
    ending('nod_off'),
  ),
  once(6, 'super-move', 26, [burst(200, GOLD, { life: 10 }), ring(260, OURS), sparks(170, GOLD, 12)]),
  once(7, 'super-move-back', 26, [
    burst(200, GOLD, { life: 10, turn: 22 }),
    ring(260, OURS),
    sparks(170, GOLD, 12),
  ]),
  once(
    [8, 12],
    'wood-breaks',
    26,
    [puffs(60, DUST, 5, UPWARD), sparks(90, GOLD, 8, FALLING)],
    ending('black_board_break'),
  ),
  once(
    [21, 24],
    'pot-breaks',
    26,
    [burst(80, WHITE, { life: 6 }), sparks(80, DUST, 9, FALLING)],
    ending('dracula_cup_break', 80),
  ),
  once(
    [47, 48],
    'lantern-breaks',
    28,
    [ring(130, GOLD), stars(90, FIRE, 7, FALLING)],
    ending('dracula_cup_break', 120),
  ),
  once(
    [74, 75],
    'bush-breaks',
    30,
    [puffs(50, HEAL, 4, UPWARD), petals(110, HEAL, 12)],
    ending('fs_lower_grass3'),
  ),
  once(9, 'float-landing', 18, [ring(240, OURS), ring(160, WHITE)], {
    alignBottom: true,
    rotation: [68, 0, 0],
  }),
  once(18, 'glances-off', 14, [burst(70, WHITE, { life: 6 }), sparks(90, GOLD, 6, FALLING)]),
  once(
    34,
    'boss-ends',
    40,
    [
      burst(320, GOLD, { life: 12 }),
      ring(460, OURS),
      later(8, ring(340, SLEEP)),
      stars(300, GOLD, 12, { size: [44, 20] }),
      later(10, zs(200, SLEEP, 6, { size: [46, 20] })),
    ],
    { ...heard('boss_nods_off'), scale: 140 },
  ),
  once(41, 'swift', 14, [sparks(70, GOLD, 5, { area: [20, 70], direction: 180, spread: 10 })]),
  once(42, 'wall-dust', 16, [puffs(30, DUST, 2, { direction: -90, spread: 50, size: [22, 10] })]),
  once(51, 'floating', 24, [ring(130, WHITE), bubbles(70, WHITE, 6)]),
  loops(96, 'charging', 24, [closing(150, OURS), sparks(-90, OURS, 8)]),
  loops(97, 'charged', 20, [ring(150, GOLD), stars(80, GOLD, 6, rising(70))]),
  once(121, 'blades-clash', 20, [burst(170, WHITE, { life: 8 }), ring(200, GOLD), sparks(150, GOLD, 12)]),
  once(141, 'softened', 18, [bubble(110, OURS), petals(70, OURS, 6)]),
  once(146, 'push', 14, [ring(120, DUST), puffs(80, DUST, 5, { spread: 60 })]),
  once(148, 'pull', 16, [closing(170, OURS), sparks(-110, OURS, 8)]),
  once(149, 'shock-wave', 20, [ring(300, OURS), later(4, ring(220, WHITE)), sparks(140, OURS, 10)]),
  once(
    150,
    'enemy-bursts',
    34,
    [burst(150, FIRE, { life: 9 }), puffs(110, DUST, 8), sparks(120, FIRE, 8)],
    ending('Explosion1', 130),
  ),
  once(151, 'burst-blast', 20, [ring(220, OURS), burst(180, OURS, { life: 9 })]),
  once(155, 'hyper-trail', 16, [ring(90, WATER), sparks(40, WATER, 3)]),
  once(156, 'hyper-jump', 26, [ring(200, WATER), puffs(110, WHITE, 8, { direction: 90, spread: 120 })]),
  loops([159, 160], 'hyper-pending', 20, [closing(130, WATER), stars(60, WATER, 4, rising(60))]),
  once(201, 'struck-in-vain', 14, [ring(90, DUST), sparks(60, DUST, 5)]),
  once(217, 'heavy-spark', 18, [burst(180, OURS, { life: 8 }), sparks(160, GOLD, 10)]),
  // as wide as they strike, and hollow: one sees who stands there
  once(412, 'smash-lands', 20, [
    halo(316, OURS, rim),
    puffs(150, DUST, 8, { area: [60, 10], direction: -90, spread: 170, place: [0, 16], size: [34, 14] }),
    sparks(150, OURS, 10),
  ]),
  once(413, 'head-lands', 12, [halo(184, OURS, rim), sparks(80, OURS, 7)]),
  once(218, 'blow-behind', 18, [
    slash(150, GOLD, { turn: 180 }),
    sparks(80, GOLD, 6, { direction: 180, spread: 90 }),
  ]),
  once(230, 'magnetised', 20, [bolt(110, WATER), ring(130, WATER)]),
  loops(264, 'crystal-guard', 30, [halo(150, ICE), stars(60, ICE, 6, circling(70))]),
  once(261, 'poisoned', 30, [bubbles(70, PLAGUE, 5)]),
  once(410, 'pollen', 34, [
    ring(300, PLAGUE),
    puffs(150, PLAGUE, 16, { size: [64, 20] }),
    sparks(140, PLAGUE, 10),
  ]),
  once(
    411,
    'earth-moves',
    64,
    [0, 20, 40].map(step => later(step, puffs(44, DUST, 4, { ...UPWARD, life: 24, size: [30, 12] }))),
    { alignBottom: true, ...heard('stone_move', 130) },
  ),
  once(300, 'witch-resists', 16, [burst(130, SLEEP, { life: 7 }), sparks(100, SLEEP, 8)]),
  once(301, 'great-blow', 30, [
    burst(340, OURS, { life: 12 }),
    slash(380, WHITE, { turn: -25 }),
    ring(420, GOLD),
    sparks(280, OURS, 14, { size: [50, 20] }),
  ]),
  once(303, 'drained', 30, [closing(170, VIOLET), sparks(-140, VIOLET, 12)]),
  once([306, 309], 'story-blow', 28, [
    slash(260, OURS, { turn: -25 }),
    burst(220, WHITE, { life: 9 }),
    petals(200, OURS, 12),
  ]),
  loops(307, 'dragged-along', 20, [puffs(60, DUST, 5, { direction: 180, spread: 40, place: [0, 40] })]),
]
