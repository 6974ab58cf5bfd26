import { loops, once } from './effect.ts'
import {
  BLUE,
  beam,
  bolt,
  bolts,
  burst,
  type Colour,
  CURSE,
  circling,
  closing,
  cloud,
  DUST,
  eyes,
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
  ROSE,
  rim,
  ring,
  rising,
  SHADOW,
  SHARP_ICE,
  SLEEP,
  SPARKING,
  slash,
  sparks,
  stars,
  THEIRS,
  VIOLET,
  WATER,
  WHITE,
  YAWN,
  zs,
} from './shapes.ts'

const RAY = 4096
const EMBERS: Colour = ['#FFE36E', '#F08A3C']
const NEWS: Colour = ['#FFE36E', '#D34F7A']

/** Whoever comes down with a crash strikes along the floor, over this width. */
const floorShakes = (id: number, name: string, width: number) =>
  once(
    id,
    name,
    26,
    [
      beam(width, 44, THEIRS, { place: [0, -20], alpha: [0.9, 0.5], life: 8 }),
      puffs(40, DUST, 12, { ...rising(width), size: [40, 16] }),
    ],
    { alignBottom: true },
  )

/** Bosses, their helpers and what they throw. */
export const bosses = [
  // up to sixteen times as large: whoever fights in it has to be seen
  once(402, 'kitchen-bomb', 32, [
    ...rim(EMBERS, { 0: 230, 4: 250, 17: 256 }, 6),
    burst(110, SPARKING, { life: 7, alpha: [0.8, 0] }),
    sparks(124, SPARKING, 14, { size: [22, 8], life: 16 }),
    later(8, puffs(24, EMBERS, 14, { radius: 100, size: [18, 8], life: 22, alpha: [0.8, 0.2] })),
  ]),
  // a pillar of light, as high as the room
  once(404, 'pillar-flares', 76, [
    beam(1160, 10, THEIRS, { turn: -90, place: [0, -590], alpha: [0.3, 0.7], life: 34 }),
    later(34, beam(1160, 66, SPARKING, { turn: -90, place: [0, -590], alpha: [0.9, 0.7], life: 42 })),
  ]),
  once(406, 'light-comes-back', 60, [closing(150, GOLD), stars(-110, GOLD, 8)]),
  // they call for it at their top, and sink into the ground
  once(405, 'dust-of-ruins', 50, [
    puffs(90, DUST, 12, { place: [220, 456], area: [520, 20], size: [60, 26] }),
  ]),
  loops(26, 'eyes-open', 30, [ring(170, THEIRS, { alpha: [0.7, 0] }), ...eyes(84, THEIRS, 0.95, 52)]),
  loops(27, 'eyes-closed', 60, [...eyes(56, SLEEP, 0, 72), zs(50, SLEEP, 2, { place: [84, -24] })]),
  once(28, 'gazed-at', 20, [burst(130, THEIRS, { life: 8 }), closing(160, THEIRS)]),
  loops(29, 'black-hole', 40, [
    cloud(84, CURSE),
    closing(100, CURSE),
    puffs(-70, SHADOW, 10, { orbit: 3, size: [20, 34] }),
  ]),
  once(30, 'black-hole-ends', 24, [ring(130, CURSE), sparks(110, SLEEP, 12)]),
  once(31, 'clone-gives', 30, [closing(140, SLEEP), petals(120, ROSE, 10, rising(60))]),
  loops([32, 68], 'healing-orb', 36, [cloud(44, HEAL), stars(40, GOLD, 4, circling(34))]),
  once([33, 69], 'boss-healed', 34, [closing(220, HEAL), stars(140, GOLD, 10, rising(130))]),
  once(59, 'electric-summons', 34, [bolt(200, SPARKING), ring(220, SPARKING), bolts(130, SPARKING, 8)]),
  once([60, 296], 'blinks-away', 18, [
    closing(170, SLEEP),
    sparks(110, SLEEP, 8, { direction: -90, spread: 60 }),
  ]),
  once(222, 'blinks-away-golden', 18, [
    closing(170, GOLD),
    sparks(110, GOLD, 8, { direction: -90, spread: 60 }),
  ]),
  once(223, 'blinks-away-purple', 18, [
    closing(170, VIOLET),
    sparks(110, VIOLET, 8, { direction: -90, spread: 60 }),
  ]),
  // upwards, as angles are counted
  // as long as the slowest aims: it also ends when a blow keeps her from shooting
  once(61, 'lock-on', 84, [beam(1440, 8, THEIRS, { turn: -90, place: [0, -720], alpha: [0.9, 0.7] })]),
  once(63, 'second-phase', 40, [
    ring(420, SPARKING),
    later(8, ring(320, SPARKING)),
    bolts(240, SPARKING, 12),
  ]),
  once(64, 'electrified', 24, [bolt(150, SPARKING), bolts(90, SPARKING, 6)]),
  once(67, 'current-broken', 30, [
    burst(200, SPARKING, { life: 8 }),
    bolts(160, SPARKING, 10),
    puffs(90, DUST, 6),
  ]),
  once(86, 'pillar-ends', 34, [
    beam(420, 90, GOLD, { turn: -90, place: [0, -160] }),
    stars(160, GOLD, 10, rising(80)),
  ]),
  once(88, 'flower-struck', 26, [burst(120, ROSE, { life: 7 }), petals(130, VIOLET, 12)]),
  once(90, 'eye-dizzy', 40, [stars(60, GOLD, 5, circling(70, 7))]),
  once(91, 'eye-at-half', 30, [burst(200, THEIRS, { life: 9 }), ring(240, THEIRS)]),
  once(95, 'floor-fire', 24, [puffs(60, FIRE, 3, { ...rising(130), size: [36, 12] })], { alignBottom: true }),
  once(103, 'plague-eye-appears', 28, [closing(150, YAWN), puffs(80, YAWN, 6)]),
  loops(104, 'eye-bullet', 20, [puffs(30, PLAGUE, 5), halo(84, PLAGUE)]),
  once(105, 'subconscious-arrives', 40, [closing(380, SLEEP), petals(-260, SLEEP, 14)]),
  loops(107, 'energy-wave-front', 24, [
    slash(220, VIOLET, { turn: 90 }),
    sparks(90, VIOLET, 8, { area: [40, 180] }),
  ]),
  loops(108, 'energy-wave-back', 24, [cloud(200, SHADOW, { alpha: [0.6, 0] })]),
  loops(109, 'summoned-bullet', 20, [stars(26, VIOLET, 4), ring(60, VIOLET)]),
  // up to six times as large
  once(110, 'cat-ball-blast', 26, [
    ...rim(VIOLET, { 4: 116, 11: 214, 17: 286, 26: 310 }, 6),
    burst(100, VIOLET, { life: 7, alpha: [0.8, 0] }),
    sparks(150, VIOLET, 14, { size: [24, 8] }),
    puffs(140, SLEEP, 10, { size: [16, 6], alpha: [0.8, 0.2] }),
  ]),
  once(111, 'dolls-end-all', 40, [
    ring(1400, SLEEP),
    later(6, ring(1000, OURS)),
    stars(700, GOLD, 14, { size: [60, 30] }),
  ]),
  once(113, 'dolls-end-boss', 40, [burst(360, OURS, { life: 12 }), ring(420, SLEEP), petals(280, OURS, 14)]),
  // whoever it reaches is healed
  once(115, 'healing-blast', 120, [
    ...rim(HEAL, { 4: 20, 121: 1086 }),
    petals(150, HEAL, 12, { life: 30 }),
    later(6, petals(520, HEAL, 18, { brake: 0 })),
  ]),
  once(430, 'fairy-comes', 44, [
    closing(170, GOLD),
    later(13, burst(150, WHITE, { life: 8 })),
    later(13, stars(110, GOLD, 6)),
    later(13, petals(130, SLEEP, 8)),
  ]),
  once(118, 'shield-strikes-back', 28, [
    ...rim(THEIRS, { 4: 36, 10: 338, 16: 512, 21: 556, 29: 470 }),
    burst(170, THEIRS, { life: 8, alpha: [0.9, 0] }),
    stars(250, GOLD, 10),
  ]),
  // one of many, as long as the floor burns
  once(120, 'burning-floor', 34, [
    puffs(46, EMBERS, 2, { ...rising(268), size: [44, 10], place: [0, 26] }),
    puffs(74, FIRE, 1, { ...rising(240), size: [30, 8], place: [0, 26] }),
  ]),
  once(122, 'electric-cat-blinks', 18, [bolt(130, SPARKING), bolts(90, SPARKING, 6)]),
  once(123, 'field-begins', 40, [ring(520, CURSE), sparks(300, CURSE, 12)]),
  once(124, 'field-ends', 40, [closing(520, CURSE), sparks(-300, CURSE, 12)]),
  once(125, 'small-bat-expires', 20, [puffs(50, SHADOW, 6)]),
  once(126, 'count-arrives', 40, [closing(260, THEIRS), puffs(150, SHADOW, 12), petals(170, THEIRS, 8)]),
  loops(128, 'full-moon', 60, [
    halo(230, GOLD, { alpha: [0.45, 0.45] }),
    stars(40, GOLD, 8, circling(110, 2)),
  ]),
  loops(129, 'magic-field', 40, [halo(220, VIOLET), sparks(0, VIOLET, 8, circling(90, 4))]),
  once(130, 'magic-field-struck', 20, [burst(170, VIOLET, { life: 8 }), sparks(130, VIOLET, 8)]),
  loops(154, 'flower-ball', 24, [petals(20, VIOLET, 6, circling(26, 8)), cloud(36, CURSE)]),
  once(164, 'laser-fires', 92, [
    ...rim(VIOLET, { 0: 40, 5: 124, 93: 124 }),
    burst(110, VIOLET, { life: 8 }),
    sparks(0, VIOLET, 8, { ...circling(40, 8), life: 90 }),
  ]),
  once(166, 'orange-blast', 26, [
    ...rim(FIRE, { 4: 20, 26: 294 }),
    burst(120, FIRE, { life: 8 }),
    stars(140, GOLD, 8),
  ]),
  loops(167, 'orange-bullet', 16, [cloud(40, FIRE), sparks(40, GOLD, 4, { direction: 180, spread: 40 })]),
  loops(168, 'bomb-guarded', 30, [halo(130, SLEEP), zs(50, SLEEP, 2)]),
  loops(172, 'laser-row-warns', 20, [beam(1960, 8, THEIRS, { place: [0, 0] })]),
  // a plate on the floor and the cold above it, placed from the middle of that column
  loops(176, 'ice-field', 40, [
    halo(84, SHARP_ICE, { stretch: 3, place: [0, 210] }),
    beam(420, 240, ICE, { turn: -90, place: [0, 0], alpha: [0.16, 0.16], age: [0.5, 0.5] }),
    stars(90, SHARP_ICE, 6, { ...rising(220), place: [0, 210] }),
  ]),
  loops(177, 'ice-field-sleeps', 60, [
    halo(84, ICE, { stretch: 3, alpha: [0.6, 0.6], place: [0, 210] }),
    beam(420, 240, WHITE, { turn: -90, place: [0, 0], alpha: [0.1, 0.1], age: [0.5, 0.5] }),
  ]),
  loops(178, 'held-in-ice', 50, [stars(30, ICE, 5, { area: [70, 100] })]),
  once(180, 'ice-blast', 26, [
    ...rim(SHARP_ICE, { 4: 252, 17: 604, 24: 626 }),
    burst(330, SHARP_ICE, { life: 8, alpha: [0.7, 0] }),
    sparks(300, SHARP_ICE, 14),
    later(3, puffs(250, ICE, 10)),
  ]),
  loops(181, 'spike-generator', 36, [closing(130, SHARP_ICE), sparks(-80, ICE, 6)]),
  once(182, 'spike-generator-struck', 16, [burst(110, ICE, { life: 7 }), sparks(90, ICE, 7)]),
  // as high as the column in which it strikes
  once(185, 'lightning-strikes', 40, [
    bolt(760, SPARKING, { stretch: 0.11, place: [0, 20] }),
    bolts(30, SPARKING, 16, { area: [50, 640] }),
    later(4, bolt(760, SPARKING, { stretch: 0.11, place: [0, 20] })),
  ]),
  loops(186, 'whirlwind', 24, [
    slash(130, WHITE, { place: [0, -60], spin: 30 }),
    slash(100, WHITE, { place: [0, 10], spin: 30 }),
    puffs(40, DUST, 6, { ...circling(50, 14), place: [0, 50] }),
  ]),
  loops(198, 'burning', 24, [puffs(80, FIRE, 8, { ...rising(56), size: [40, 10], place: [0, 24] })]),
  loops(199, 'light-bullet', 20, [stars(20, GOLD, 4), ring(60, SPARKING)]),
  once(200, 'light-blast', 26, [
    ...rim(SPARKING, { 4: 20, 26: 588 }),
    burst(170, SPARKING, { life: 8, alpha: [0.9, 0] }),
    sparks(290, GOLD, 12),
  ]),
  // what a plumb line leaves behind
  once(460, 'plumb-line-lands', 26, [
    ...rim(THEIRS, { 0: 290, 4: 326, 22: 332 }),
    burst(190, THEIRS, { life: 7 }),
    puffs(165, DUST, 10, { direction: -90, spread: 170, size: [64, 30] }),
  ]),
  once(226, 'blue-blast', 30, [
    burst(520, BLUE, { life: 8, alpha: [0.8, 0] }),
    ...rim(BLUE, { 4: 216, 24: 1776 }),
    later(2, sparks(880, SPARKING, 26, { size: [150, 60], brake: 0.2 })),
  ]),
  once(251, 'good-news', 30, [
    burst(520, SPARKING, { life: 8, alpha: [0.8, 0] }),
    ...rim(NEWS, { 4: 216, 24: 1776 }),
    later(2, petals(880, GOLD, 26, { size: [150, 60], brake: 0.2 })),
  ]),
  loops(227, 'shield', 40, [halo(200, WATER), stars(0, WHITE, 4, circling(94, 5))]),
  loops(284, 'veil', 40, [stars(0, WHITE, 6, circling(114, 4))]),
  loops(239, 'head-positive', 40, [
    halo(38, GOLD, { place: [0, -116] }),
    sparks(0, GOLD, 8, { ...circling(30, 3), place: [0, -116], size: [16, 16] }),
  ]),
  loops(240, 'head-negative', 40, [
    cloud(54, VIOLET, { place: [0, -116] }),
    sparks(44, WATER, 4, { direction: 90, spread: 4, area: [30, 4], place: [0, -102], size: [16, 12] }),
  ]),
  once(241, 'becomes-positive', 34, [ring(300, GOLD), stars(200, GOLD, 12)]),
  once(242, 'becomes-negative', 34, [closing(300, VIOLET), stars(-200, VIOLET, 12)]),
  once(243, 'about-to-change', 30, [puffs(-120, SHADOW, 10), closing(200, CURSE)]),
  loops(244, 'golden-shield', 40, [
    halo(288, GOLD, { alpha: [0.5, 0.5] }),
    stars(0, GOLD, 8, circling(138, 4)),
  ]),
  once(245, 'golden-shield-out', 20, [ring(400, GOLD), stars(190, GOLD, 10)]),
  loops(246, 'purple-shield', 40, [
    halo(288, VIOLET, { alpha: [0.5, 0.5] }),
    puffs(0, VIOLET, 8, circling(138, -4)),
  ]),
  once(247, 'purple-shield-out', 20, [ring(400, VIOLET), puffs(190, VIOLET, 10)]),
  once(248, 'golden-blast', 30, [
    burst(520, SPARKING, { life: 8, alpha: [0.8, 0] }),
    ...rim(GOLD, { 4: 216, 24: 1776 }),
    later(2, sparks(880, GOLD, 26, { size: [150, 60], brake: 0.2 })),
  ]),
  loops(249, 'golden-bullet', 16, [ring(50, SPARKING), sparks(40, GOLD, 4, { direction: 180, spread: 40 })]),
  once(250, 'landing-blast', 24, [
    ...rim(THEIRS, { 4: 76, 16: 372 }),
    puffs(186, DUST, 10, { direction: -90, spread: 170 }),
  ]),
  floorShakes(420, 'landing', 300),
  floorShakes(421, 'heavy-landing', 380),
  // blows to all sides
  once(416, 'thunder-round', 12, [
    ...rim(SPARKING, { 0: 190, 4: 260, 11: 264 }),
    bolts(130, SPARKING, 10, { life: 10 }),
  ]),
  once(417, 'hammer-round', 12, rim(THEIRS, { 0: 250, 4: 320, 11: 324 })),
  once(418, 'fan-round', 12, [ring(150, THEIRS, { size: [130, 150], stretch: 1.46 })]),
  once(419, 'pan-round', 12, rim(THEIRS, { 0: 90, 4: 124, 11: 126 })),
  loops(252, 'bullet-head', 24, [sparks(0, GOLD, 3, circling(44, 9))]),
  loops(253, 'long-sigh', 20, [
    slash(180, SLEEP, { turn: 90, alpha: [0.6, 0.6] }),
    puffs(-60, SLEEP, 5, { area: [20, 150] }),
  ]),
  loops(276, 'night-wave', 20, [
    slash(180, VIOLET, { turn: 90 }),
    sparks(60, VIOLET, 6, { area: [20, 150] }),
  ]),
  // right across the place, wherever it stands: the ray, and what goes on at each end of it
  loops(255, 'fog-ray', 40, [
    beam(RAY, 46, CURSE, { place: [0, 0] }),
    puffs(30, SHADOW, 30, { area: [1900, 10] }),
  ]),
  loops(259, 'fog-ray-goes-on', 40, [beam(RAY, 46, CURSE, { place: [0, 0] })]),
  once(256, 'fog-ray-warns', 80, [beam(3 * RAY, 8, THEIRS, { place: [0, 0] })]),
  loops(258, 'fog-charging', 24, [puffs(-130, SHADOW, 10), closing(170, CURSE)]),
  loops(262, 'spike-copies', 30, [ring(90, PLAGUE), puffs(40, PLAGUE, 5)]),
  loops(263, 'last-spike', 40, [puffs(30, PLAGUE, 3)]),
  loops([268, 292], 'tracking-bullet', 20, [ring(56, VIOLET), stars(20, VIOLET, 3)]),
  loops(271, 'dash-bullet', 14, [ring(60, THEIRS), sparks(60, THEIRS, 4, { direction: 180, spread: 30 })]),
  // as far as the blast will reach
  once(269, 'lock-on-mark', 90, [
    closing(900, SPARKING, { life: 88, alpha: [0.12, 0.5] }),
    halo(96, THEIRS, { life: 88 }),
    sparks(0, THEIRS, 4, circling(60, 3)),
  ]),
  once(270, 'lock-on-blast', 30, [
    ...rim(THEIRS, { 4: 120, 14: 900 }),
    burst(420, THEIRS, { life: 8, alpha: [0.8, 0] }),
    sparks(430, FIRE, 18, { size: [70, 30] }),
    puffs(400, DUST, 12, { size: [60, 20], alpha: [0.7, 0.2] }),
  ]),
  once(272, 'night-laser', 34, [
    beam(1300, 8, THEIRS, { turn: -90, place: [0, 0], life: 8 }),
    later(6, beam(1300, 72, VIOLET, { turn: -90, place: [0, 0], life: 26 })),
  ]),
  loops([273, 277], 'ray-aims', 20, [beam(RAY, 8, THEIRS, { place: [0, 0] })]),
  once([274, 278], 'ray', 40, [
    beam(RAY, 10, THEIRS, { place: [0, 0], life: 6 }),
    later(5, beam(RAY, 72, VIOLET, { place: [0, 0], life: 36 })),
  ]),
  loops(279, 'under-a-blanket', 60, [zs(60, SLEEP, 2, { place: [40, -120] })]),
  loops(275, 'turning-aura', 40, [
    halo(288, VIOLET, { alpha: [0.8, 0.8] }),
    sparks(0, VIOLET, 10, circling(124, 14)),
    sparks(0, SLEEP, 6, circling(90, 14)),
  ]),
  loops(287, 'ring-bullet', 24, [halo(70, ROSE)]),
  loops(288, 'butterfly', 20, [petals(0, ROSE, 4, { ...circling(14, 3), gravity: 0 })]),
  // thread by thread, out of all that is there
  once(450, 'unpicks', 130, [
    sparks(-460, ROSE, 40, { size: [60, 20] }),
    later(30, closing(700, WHITE, { life: 60 })),
    later(60, sparks(-560, WHITE, 40, { size: [70, 20] })),
    later(90, halo(240, ROSE, { life: 40 })),
  ]),
  loops(289, 'rose-laser', 40, [sparks(40, ROSE, 16, { area: [30, 1100] })]),
  loops(291, 'shield-bullet', 20, [ring(56, WATER), stars(20, WATER, 3)]),
  loops(295, 'falling-curse', 16, [sparks(60, PLAGUE, 5, { direction: -90, spread: 30 }), cloud(36, PLAGUE)]),
  // as high as the column in which it strikes, and into the floor
  once(297, 'curse-lightning', 31, [
    bolt(120, PLAGUE, { turn: 90, stretch: 8 }),
    bolts(40, PLAGUE, 14, { area: [30, 860] }),
    burst(110, PLAGUE, { place: [0, 440], life: 9, alpha: [0.8, 0] }),
    sparks(90, PLAGUE, 8, { place: [0, 440], direction: -90, spread: 150 }),
  ]),
  loops(298, 'back-flip-bullet', 16, [slash(60, PLAGUE, { spin: 22 })]),
  loops(299, 'black-bullet', 20, [cloud(40, CURSE), puffs(26, SHADOW, 4)]),
  loops(302, 'great-eye-region', 50, [halo(420, PLAGUE), puffs(0, SHADOW, 12, circling(190, 2))]),
]
