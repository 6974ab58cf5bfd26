import { type Chance, chanceOf } from './kit/chance.ts'
import { wood } from './kit/drums.ts'
import {
  echoing,
  finished,
  jingle,
  layers,
  louder,
  noise,
  type Recipe,
  throughMouth,
  tone,
} from './kit/effect.ts'
import { bass, bell, flute, organ, pluck, reed, strings } from './kit/voices.ts'

/** The call of all tunes, and the note that it never reaches. */
const CALL = '5 6 3 5'

// ---- steps ----

const step =
  (band: number, quality = 0.9): Recipe =>
  ({ chance, pitch }) =>
    layers(
      noise({ chance, from: band * pitch, quality, seconds: 0.06 + 0.02 * chance(), attack: 0.004 }),
      tone({ from: 110 * pitch, to: 70, seconds: 0.04, level: 0.25 }),
    )

const hardStep: Recipe = make =>
  layers(
    step(1200)(make),
    tone({ from: 1500 * make.pitch, to: 900, seconds: 0.012, level: 0.5, attack: 0.001 }),
  )

const snowStep: Recipe = ({ chance, pitch }) => {
  const crunch = (level: number) =>
    noise({ chance, from: 1500 * pitch, to: 900, seconds: 0.07, attack: 0.015, level, fade: 1.5 })
  return layers(crunch(1), [0.065, crunch(0.7)])
}

// ---- movement ----

const jump =
  (height: number): Recipe =>
  ({ pitch }) =>
    layers(
      tone({
        wave: 'triangle',
        from: 300 * height * pitch,
        to: 620 * height * pitch,
        seconds: 0.13,
        fade: 1.2,
      }),
    )

const whoosh =
  (from: number, to: number, seconds: number): Recipe =>
  ({ chance, pitch }) =>
    noise({
      chance,
      from: from * pitch,
      to: to * pitch,
      seconds,
      attack: seconds * 0.25,
      fade: 1.4,
      quality: 1.3,
    })

const dash = whoosh(4000, 1000, 0.22)

const flap: Recipe = ({ chance, pitch }) => {
  const beat = () => noise({ chance, from: 900 * pitch, to: 350, seconds: 0.09, attack: 0.03, fade: 1.2 })
  return layers(beat(), [0.11, beat()], [0.22, louder(beat(), 0.7)])
}

const boing: Recipe = ({ pitch }) =>
  layers(
    tone({ from: 190 * pitch, to: 420 * pitch, seconds: 0.34, waver: [2.2, 17], fade: 1.6 }),
    tone({ wave: 'triangle', from: 95 * pitch, to: 140, seconds: 0.1, level: 0.6 }),
  )

// ---- hits ----

const slap: Recipe = ({ chance, pitch }) =>
  layers(
    noise({ chance, kind: 'low', from: 3200 * pitch, to: 900, seconds: 0.07 }),
    tone({ from: 180 * pitch, to: 70, seconds: 0.12, level: 0.9 }),
  )

const heavySlap: Recipe = make =>
  layers(slap(make), tone({ from: 120 * make.pitch, to: 42, seconds: 0.3, level: 1.1 }))

const knock: Recipe = ({ chance, pitch }) =>
  layers(
    jingle(chance, wood, '1', { tonic: 330 * pitch }),
    tone({ from: 170 * pitch, to: 90, seconds: 0.08, level: 0.6 }),
  )

const ring =
  (low: number, high: number, seconds: number): Recipe =>
  ({ chance, pitch }) =>
    layers(
      tone({ from: low * pitch, seconds, level: 0.5, fade: 3 }),
      tone({ from: high * pitch, seconds: seconds * 0.7, level: 0.25, fade: 3 }),
      tone({ from: low * 0.502 * pitch, seconds: seconds * 0.5, level: 0.35, fade: 3 }),
      noise({ chance, from: 1800, seconds: 0.03, level: 0.8 }),
    )

const glass = ring(2100, 3300, 0.3)

const pan: Recipe = make => layers(ring(620, 1510, 0.55)(make), louder(slap(make), 0.5))

const shatter: Recipe = ({ chance, pitch }) =>
  layers(
    noise({ chance, from: 3000, to: 1500, seconds: 0.12 }),
    ...Array.from({ length: 9 }, (): [number, Float32Array] => [
      0.02 + 0.25 * chance(),
      tone({ from: (1500 + 1900 * chance()) * pitch, seconds: 0.12, level: 0.35, fade: 3 }),
    ]),
  )

const splinter: Recipe = make =>
  layers(knock(make), [0.03, knock({ ...make, pitch: make.pitch * 1.3 })], [0.09, louder(slap(make), 0.5)])

// ---- blasts, fire, thunder ----

const blast =
  (seconds: number, depth = 1): Recipe =>
  ({ chance, pitch }) =>
    layers(
      noise({ chance, kind: 'low', from: 3000 * pitch, to: 200, seconds, fade: 1.8 }),
      tone({ from: 90 * pitch * depth, to: 35, seconds: seconds * 0.9, level: 1.1, fade: 1.5 }),
    )

const rumble =
  (seconds: number): Recipe =>
  ({ chance, pitch }) =>
    layers(
      noise({ chance, kind: 'low', from: 260 * pitch, to: 120, seconds, attack: 0.06, fade: 1, level: 2.4 }),
      tone({ from: 55 * pitch, to: 48, seconds, waver: [1.5, 9], attack: 0.05, fade: 1, level: 0.6 }),
    )

const fire: Recipe = ({ chance, pitch }) =>
  layers(
    noise({ chance, from: 500 * pitch, to: 1400, seconds: 0.45, attack: 0.12, fade: 1.3 }),
    noise({ chance, kind: 'low', from: 350, seconds: 0.5, attack: 0.08, level: 1.2, fade: 1.3 }),
  )

/** Noise that is cut at random into pieces of 5 to 30 ms. */
const torn = (chance: Chance, samples: Float32Array): Float32Array => {
  let left = 0
  let open = 1
  let level = 0
  return samples.map(value => {
    if (left-- <= 0) {
      left = Math.round((0.005 + 0.025 * chance()) * 22050)
      open = chance() < 0.62 ? 0.4 + 0.6 * chance() : 0.04
    }
    level += (open - level) * 0.02
    return value * level
  })
}

const thunder =
  (seconds: number): Recipe =>
  make => {
    const { chance, pitch } = make
    return layers(
      torn(
        chance,
        noise({ chance, from: 2600 * pitch, to: 700, quality: 0.6, seconds, level: 1.2, fade: 1.3 }),
      ),
      louder(blast(seconds * 1.3)(make), 0.45),
    )
  }

const spark: Recipe = ({ chance, pitch }) =>
  layers(
    torn(chance, noise({ chance, from: 3000 * pitch, to: 1600, seconds: 0.22, fade: 1 })),
    tone({ wave: 'saw', from: 240 * pitch, to: 110, seconds: 0.16, dull: 1800, level: 0.4 }),
  )

/** Sounds again every 20 steps, so it neither starts nor ends hard. */
const current: Recipe = ({ chance, pitch }) =>
  layers(
    tone({ wave: 'saw', from: 100 * pitch, seconds: 0.36, dull: 1500, attack: 0.03, fade: 0.6, level: 0.7 }),
    torn(chance, noise({ chance, from: 2200, seconds: 0.34, attack: 0.03, fade: 0.6, level: 0.5 })),
  )

const laser: Recipe = ({ chance, pitch }) =>
  layers(
    tone({
      wave: 'saw',
      from: 1250 * pitch,
      to: 240,
      seconds: 0.34,
      dull: 2300,
      fade: 1.2,
      waver: [0.4, 30],
    }),
    noise({ chance, from: 2400, to: 900, seconds: 0.25, level: 0.3 }),
  )

const shot: Recipe = ({ chance, pitch }) =>
  layers(
    tone({ wave: 'triangle', from: 760 * pitch, to: 210, seconds: 0.12 }),
    noise({ chance, from: 2200 * pitch, to: 900, seconds: 0.08, level: 0.6 }),
  )

// ---- ice, magic, healing: bells that climb ----

const chime =
  (degrees: string, tonic: number, gap: number, force = 0.6): Recipe =>
  ({ chance, pitch }) =>
    jingle(chance, bell, degrees, { tonic: tonic * pitch, gap, force })

const short =
  (recipe: Recipe, seconds: number): Recipe =>
  make => {
    const samples = recipe(make).slice(0, Math.round(seconds * 22050))
    return samples.map((value, index) => value * (1 - index / samples.length) ** 1.5)
  }

const ice: Recipe = make =>
  layers(
    short(chime(['1 3 5', "1 5 2'", "3 5 1' 3'"][make.member % 3]!, 1046, 0.035), 0.4)(make),
    noise({ chance: make.chance, from: 2800, seconds: 0.07, level: 0.35 }),
  )

const magic: Recipe = make =>
  short(chime(["5 1' 3' 5'", "3 5 6 1' 3'", "2 5 6 2'"][make.member % 3]!, 523, 0.055), 0.8)(make)

const healing = chime('1 3 5', 523, 0.09)

const harm: Recipe = make =>
  layers(
    short(chime('6 b3', 262, 0.13, 0.9), 0.9)(make),
    tone({ from: 98 * make.pitch, to: 82, seconds: 0.6, attack: 0.06, waver: [0.5, 6], level: 0.45 }),
  )

const wind: Recipe = ({ chance, pitch }) =>
  layers(
    noise({ chance, from: 500 * pitch, to: 1300 * pitch, seconds: 0.6, attack: 0.25, quality: 2.5, fade: 1 }),
    noise({ chance, from: 900 * pitch, to: 420, seconds: 0.7, attack: 0.3, fade: 1, level: 0.5 }),
  )

const shield: Recipe = ({ chance, pitch }) =>
  layers(
    jingle(chance, organ, '1 5', { tonic: 131 * pitch, gap: 0.07, hold: 0.25 }),
    tone({ from: 820 * pitch, to: 840, seconds: 0.35, level: 0.25, fade: 2.5 }),
  )

// ---- water and slime ----

const blub =
  (low: number): Recipe =>
  ({ chance, pitch }) =>
    layers(
      ...Array.from({ length: 3 }, (_, index): [number, Float32Array] => [
        index * 0.055 + 0.02 * chance(),
        tone({
          from: low * pitch * (1 + index * 0.25),
          to: low * pitch * (2 + index * 0.4),
          seconds: 0.07,
          fade: 1,
        }),
      ]),
    )

const splash: Recipe = make =>
  layers(noise({ chance: make.chance, from: 1800, to: 700, seconds: 0.35, attack: 0.02, level: 0.8 }), [
    0.08,
    louder(blub(330)(make), 0.7),
  ])

const slime: Recipe = make =>
  layers(
    louder(blub(130)(make), 0.9),
    noise({ chance: make.chance, from: 700, to: 250, seconds: 0.14, level: 0.9 }),
  )

// ---- beings ----

/** A saw through two formants that open and close again. `size` 2: a big cat, at half the speed. */
const cat =
  (size: number): Recipe =>
  ({ pitch }) => {
    const throat = tone({
      wave: 'saw',
      from: (430 * pitch) / size,
      to: (330 * pitch) / size,
      seconds: 0.3 * size,
      attack: 0.03,
      fade: 0.7,
    })
    return layers(
      throughMouth(throat, 700 / Math.sqrt(size), 1100 / Math.sqrt(size)),
      louder(throughMouth(throat, 1500, 2300), 0.4),
    )
  }

/** A yawn that gives up half way, and a soft fall. `size` 2: half the town hears it. */
const yawn =
  (size: number): Recipe =>
  ({ chance, pitch }) => {
    const throat = tone({
      wave: 'saw',
      from: (470 * pitch) / size,
      to: (150 * pitch) / size,
      seconds: 0.42 * size,
      attack: 0.05,
      fade: 0.8,
      waver: [0.4, 6],
    })
    return layers(
      throughMouth(throat, 420, 980 / Math.sqrt(size)),
      noise({ chance, from: 900, to: 400, seconds: 0.4 * size, attack: 0.1, level: 0.25 }),
      [0.34 * size, tone({ from: 130 / size, to: 60 / size, seconds: 0.16 * size, level: 0.9 })],
    )
  }

const heartbeat: Recipe = ({ pitch }) => {
  const beat = (level: number) => tone({ from: 85 * pitch, to: 45, seconds: 0.16, level, attack: 0.01 })
  return layers(beat(1), [0.19, beat(0.75)])
}

/** The same for every enemy: whoever hears it knows that something comes. */
const warning: Recipe = ({ chance }) =>
  layers(jingle(chance, reed, '1', { tonic: 587, hold: 0.07 }), [
    0.1,
    jingle(chance, reed, '1', { tonic: 830, hold: 0.1 }),
  ])

// ---- things ----

const latch: Recipe = ({ chance, pitch }) =>
  layers(
    noise({ chance, from: 2300 * pitch, seconds: 0.015, attack: 0.001 }),
    [0.035, tone({ from: 200 * pitch, to: 120, seconds: 0.1 })],
    [0.035, noise({ chance, from: 900, seconds: 0.03, level: 0.6 })],
  )

const grinding: Recipe = ({ chance, pitch }) => {
  const stone = noise({
    chance,
    kind: 'low',
    from: 420 * pitch,
    seconds: 0.8,
    attack: 0.08,
    fade: 0.7,
    level: 2,
  })
  return layers(torn(chance, stone), louder(stone, 0.5))
}

const chain: Recipe = ({ chance, pitch }) =>
  layers(
    ...Array.from({ length: 6 }, (_, index): [number, Float32Array] => [
      index * 0.05 + 0.02 * chance(),
      ring((1250 + 500 * chance()) * pitch, 2700, 0.12)({ chance, pitch, member: 1 }),
    ]),
  )

const page: Recipe = ({ chance, pitch }) =>
  layers(noise({ chance, from: 1700 * pitch, to: 2600, seconds: 0.2, attack: 0.08, fade: 1, quality: 0.8 }), [
    0.17,
    noise({ chance, from: 1200, seconds: 0.06, level: 0.6 }),
  ])

const steam: Recipe = ({ chance, pitch }) =>
  noise({ chance, from: 1400 * pitch, to: 2400, quality: 0.7, seconds: 0.7, attack: 0.1, fade: 0.9 })

const falling: Recipe = make =>
  layers(
    tone({
      wave: 'triangle',
      from: 700 * make.pitch,
      to: 160,
      seconds: 0.5,
      attack: 0.04,
      fade: 0.5,
      level: 0.6,
    }),
    [0.48, heavySlap(make)],
  )

const rising =
  (from: number): Recipe =>
  ({ chance, pitch }) =>
    layers(
      tone({
        wave: 'triangle',
        from: from * pitch,
        to: from * 2 * pitch,
        seconds: 0.4,
        attack: 0.12,
        fade: 0.7,
      }),
      noise({ chance, from: from * 2, to: from * 5, seconds: 0.4, attack: 0.2, fade: 0.7, level: 0.35 }),
    )

const bigBell: Recipe = ({ chance, pitch }) =>
  echoing(jingle(chance, bell, '1', { tonic: 262 * pitch, force: 1 }), 2, 0.12)

// ---- coins and menus ----

const coin =
  (up: number): Recipe =>
  () =>
    layers(tone({ wave: 'pulse', from: 988 * up, seconds: 0.07, fade: 0.4, dull: 3200 }), [
      0.065,
      tone({ wave: 'pulse', from: 1319 * up, seconds: 0.28, fade: 2, dull: 3200 }),
    ])

const plucked =
  (degrees: string, tonic = 349.2, gap = 0.08): Recipe =>
  ({ chance, pitch }) =>
    jingle(chance, pluck, degrees, { tonic: tonic * pitch, gap, hold: 0.3 })

const blown =
  (degrees: string, tonic = 349.2, gap = 0.09): Recipe =>
  ({ chance, pitch }) =>
    jingle(chance, reed, degrees, { tonic: tonic * pitch, gap, hold: gap * 0.9 })

const syllable =
  (voice: typeof flute, tonic: number): Recipe =>
  ({ chance }) =>
    jingle(chance, voice, '1', { tonic, hold: 0.02, force: 0.7 })

const superMove: Recipe = make =>
  layers(blown(CALL, 523, 0.06)(make), louder(rising(260)(make), 0.5), [0.28, louder(blast(0.6)(make), 0.8)])

const slowedTime: Recipe = ({ chance, pitch }) =>
  layers(
    tone({ from: 520 * pitch, to: 90, seconds: 0.9, attack: 0.03, fade: 0.9, waver: [0.3, 7] }),
    noise({ chance, from: 2200, to: 250, seconds: 0.9, attack: 0.2, fade: 1, level: 0.5 }),
  )

/** What a name sounds like. First the whole name counts, then the name without its number. */
const RECIPES: Record<string, Recipe> = {
  fs_grass: step(2500),
  fs_lower_grass: step(1900, 0.7),
  fs_stone: hardStep,
  fs_broad: step(350, 1.4),
  fs_school: make => layers(step(620, 1.2)(make), louder(hardStep(make), 0.35)),
  fs_cavestone: make => echoing(hardStep(make), 0.5, 0.3),
  fs_church: make => echoing(hardStep(make), 1.5, 0.3),
  fs_snow: snowStep,

  mtv_jump1: jump(1),
  mtv_jump2: jump(4 / 3),
  enemy_jump: jump(0.7),
  Jump1: jump(0.9),
  Jump2: jump(1.2),
  cat3jump: make => layers(jump(0.9)(make), louder(cat(1)(make), 0.6)),
  black_board_jump: make => layers(jump(0.5)(make), louder(knock(make), 0.8)),
  dizo_jump_attack: make => layers(jump(0.8)(make), [0.12, heavySlap(make)]),
  cloud_elastic: boing,
  mushroom: boing,
  swing: whoosh(1500, 3200, 0.11),
  swing_heavy: whoosh(700, 2100, 0.2),
  dash,
  up_dash: whoosh(700, 3400, 0.2),
  smash: make => layers(heavySlap(make), louder(blast(0.3)(make), 0.5)),
  roll: whoosh(500, 1300, 0.34),
  spit: make => layers(jump(0.6)(make), louder(whoosh(1800, 900, 0.08)(make), 0.6)),
  heart_dash: dash,
  suvika_dash: whoosh(3600, 1400, 0.16),
  dracula_dash: make => layers(whoosh(420, 1500, 0.5)(make), louder(flap(make), 0.7)),
  quarn_down_dash: whoosh(3200, 500, 0.26),
  quarn_dash_bullet: make => layers(dash(make), louder(shot(make), 0.5)),
  dode_rotate: whoosh(900, 2200, 0.3),
  throw_pie: whoosh(900, 1900, 0.18),
  fish_bone: whoosh(1500, 2600, 0.14),
  dizo_doll_move: whoosh(700, 1500, 0.25),
  crow_flap: flap,

  // deeper than what she deals out, and it stings
  player_hit: make =>
    layers(
      heavySlap(make),
      [
        0.015,
        tone({ wave: 'triangle', from: 620 * make.pitch, to: 280, seconds: 0.2, level: 0.8, fade: 1.3 }),
      ],
      [
        0.015,
        tone({ wave: 'triangle', from: 877 * make.pitch, to: 396, seconds: 0.16, level: 0.4, fade: 1.3 }),
      ],
    ),
  attack_impact: slap,
  hard_hit: ({ chance, pitch }) =>
    layers(
      tone({ wave: 'triangle', from: 230 * pitch, to: 52, seconds: 0.3, fade: 1.6 }),
      noise({ chance, kind: 'low', from: 1500 * pitch, to: 240, seconds: 0.26, level: 1.6, fade: 1.6 }),
    ),
  // a whole fish, flat
  fish_slap: make =>
    layers(
      heavySlap(make),
      noise({
        chance: make.chance,
        from: 2600 * make.pitch,
        to: 1300,
        seconds: 0.2,
        quality: 0.8,
        level: 1.3,
      }),
      [0.1, louder(blub(210)(make), 0.7)],
    ),
  rat_bite: make => layers(slap(make), [0.05, louder(knock(make), 0.5)]),
  squash: heavySlap,
  heavy_impact: make => layers(heavySlap(make), louder(blast(0.4)(make), 0.5)),
  prop_hit: slap,
  spike_hit: make => layers(slap(make), louder(ring(1700, 2500, 0.15)(make), 0.6)),
  dizo_n_prop_attack: heavySlap,
  dracula_impact: heavySlap,
  cont_attack: make => layers(whoosh(2600, 1200, 0.1)(make), [0.05, slap(make)]),
  dode_z_attack: make => layers(whoosh(3000, 900, 0.14)(make), [0.07, heavySlap(make)]),
  woodenonhit: knock,
  nod_off: yawn(1),
  boss_nods_off: make => layers(yawn(2.4)(make), [0.2, louder(bigBell(make), 0.5)]),
  broad_hit_floor: knock,
  durod_wood: splinter,
  black_board_break: splinter,
  nailboard_impact: splinter,
  tumblox_down: knock,
  glass_mon_onhit: glass,
  shield_hit: ring(1300, 2100, 0.3),
  spar: ring(1500, 2450, 0.4),
  durod_gold: ring(1180, 1990, 0.6),
  dracula_cup_break: shatter,
  stone_mass_onhit: make => layers(hardStep(make), heavySlap(make)),
  stone_fall: make => layers(hardStep(make), louder(blast(0.5)(make), 0.8)),
  durod_stone: make => layers(hardStep(make), louder(rumble(0.5)(make), 0.8)),
  pan_hit: pan,
  vozi_pan_attack: whoosh(1800, 700, 0.2),
  vozi_pan_attack_in: pan,

  Explosion: blast(0.6),
  terrain_boom: blast(0.6),
  artillery_fire: blast(0.4, 1.4),
  vozi_bomb: make => layers(whoosh(800, 1600, 0.2)(make), louder(torn(make.chance, steam(make)), 0.5)),
  vozi_bomb_boom: blast(0.7),
  vozi_zxc_shake: blast(0.9, 0.9),
  tobrel_boom: blast(0.6),
  globefish_attack: blast(0.35),
  dizo_blue_ball_boom: make => layers(blast(0.5)(make), louder(spark(make), 0.6)),
  cat1_ball_end: blast(0.3, 1.6),
  mucus_boom: make => layers(slime(make), louder(blast(0.4)(make), 0.7)),
  Earthquake: rumble(1.4),
  wall_bullet_division: make => layers(rumble(0.4)(make), shot(make)),
  Fire: fire,
  durod_fire: fire,

  Thunder3: thunder(0.5),
  Thunder4: thunder(0.7),
  Thunder9: thunder(0.9),
  Thunder11: thunder(0.6),
  Thunder12: thunder(1.1),
  Paralyze: current,
  electron_bullet: spark,
  spark_pierce: spark,
  volmira_prop: spark,
  volmira_lightning_off: make => layers(spark(make), louder(slowedTime(make), 0.4)),
  durod_fairy_laser: laser,
  nightmare_laser: laser,
  wall_laser: laser,
  shoot: shot,
  dode_circle_bullet: shot,
  plague_eye_attack: make => layers(shot(make), louder(harm(make), 0.5)),
  pathogens_bullet_copy: make => layers(blub(260)(make), louder(shot(make), 0.4)),

  Ice: ice,
  Ice_Buff: ice,
  ice_hit: make => layers(ice(make), louder(slap(make), 0.6)),
  snow_lion_ice: ice,
  gorilla_ice: make => layers(ice(make), heavySlap(make)),
  durod_ice: ice,
  frozen: chime("1 3 5 1' 3'", 1046, 0.05),
  snow_ball: make => layers(snowStep(make), louder(slap(make), 0.7)),
  snow_ball_gen: snowStep,

  Magic: magic,
  Cast: magic,
  Raise: make => layers(magic(make), louder(rising(200)(make), 0.5)),
  buff_add: chime('3 5 6', 523, 0.06),
  fortify: shield,
  bulwark: shield,
  shield_close: make => layers(shield(make), latch(make)),
  tobrel_summon: magic,
  heart_summon: magic,
  lab_maid3_attack: make => layers(whoosh(2400, 1100, 0.14)(make), louder(glass(make), 0.5)),
  lab_maid4_attack: laser,
  dracula_doll_field_start: make => layers(harm(make), louder(rising(130)(make), 0.6)),
  dracula_doll_field_end: make => layers(harm(make), louder(slowedTime(make), 0.5)),
  dracula_magic_field: harm,
  dracula_prop: magic,
  black_flower_prop: harm,
  zadoz_power_respawn: make => layers(rising(160)(make), louder(current(make), 0.5)),
  suvika_illust: magic,
  Recovery: healing,
  Heal: healing,
  resume_add: healing,
  Darkness: harm,
  Negative_Aura: harm,
  Shadow_Buff: harm,
  Shadow_Spell: harm,
  medusa_attack: make => layers(harm(make), [0.1, grinding(make)]),
  Wind: wind,
  Wind_Buff: wind,
  Wind_Spell: wind,

  bubble: blub(420),
  bubble_in: blub(300),
  Water: splash,
  durod_fairy_water_flower: splash,
  durod_fairy_water_flower_setup: blub(240),
  mucus_rebirth: slime,
  mucus_bomb: slime,

  orange_cat_eyes: cat(2),
  meow: cat(1),
  heart: heartbeat,
  warning,
  switch_on: latch,
  aclose: latch,
  aopen: make => layers(latch(make), [0.06, louder(grinding(make), 0.3)]),
  stone_move: grinding,
  chain_break: chain,
  chandeliers_fall: make => layers(chain(make), [0.3, shatter(make)], [0.3, heavySlap(make)]),
  jet_port: steam,
  book: page,
  player_fall: falling,

  charge_start1: rising(220),
  charge_start2: rising(277),
  charge_start3: rising(330),
  charge_ok: plucked("5 1'", 523, 0.05),
  cfish: make => layers(louder(slap(make), 0.6), plucked('5 6', 523, 0.05)(make)),
  rouse: blown("3 5 1'", 349.2, 0.07),
  delta_time: slowedTime,
  zxc: superMove,
  zxc_max: chime("5 6 3' 5'", 523, 0.07),
  vozi_ai: blown('3 5', 440, 0.08),

  coin: coin(1),
  coin_pick: coin(1.06),
  coin_get: coin(1.12),
  item_obtain: plucked(CALL, 698.5, 0.1),
  skill_st: chime('5 6 3 5', 523, 0.07),
  add_task: plucked('3 5', 523),
  del_task: plucked('3 5 6', 523),
  new_achievement: chime('5 6 3 5 7', 523, 0.08),
  guide: plucked('5 6', 698),
  text1: syllable(flute, 523),
  text2: syllable(reed, 392),
  speech_tobrel: syllable(flute, 587),
  speech_zozuz: syllable(reed, 440),
  speech_dode: syllable(bass, 147),

  cursor: ({ chance }) => jingle(chance, wood, '1', { tonic: 700, force: 0.6 }),
  ok: plucked("5 1'", 349.2, 0.06),
  cancel: plucked("1' 5", 349.2, 0.06),
  buzzer: ({ chance }) => jingle(chance, reed, '1 1', { tonic: 131, gap: 0.1, hold: 0.08 }),
  load: chime('5', 698, 0.1),
  newgame: make => layers(chime(CALL, 349.2, 0.16)(make), louder(page(make), 0.3)),
  gameover: make => jingle(make.chance, reed, '5 3 2 b7', { tonic: 220, gap: 0.28, hold: 0.26 }),
  winner: blown('5 6 3 5 6 7', 523, 0.1),
  new_day: make => jingle(make.chance, flute, "5 6 3 5 2'", { tonic: 523, gap: 0.17, hold: 0.2 }),
  Noise: make =>
    torn(make.chance, noise({ chance: make.chance, from: 1300, quality: 0.5, seconds: 0.5, fade: 0.5 })),
  full: chime("1 5 3'", 523, 0.06),
  bell: bigBell,
}

/** Decibels beside an ordinary blow that lands. */
const ROLES: Record<string, [level: number, sounds: string]> = {
  blast: [
    6,
    'Explosion terrain_boom vozi_bomb_boom vozi_zxc_shake tobrel_boom dizo_blue_ball_boom mucus_boom Thunder3 Thunder4 Thunder9 Thunder11 Thunder12 Earthquake chandeliers_fall boss_nods_off zxc artillery_fire globefish_attack cat1_ball_end',
  ],
  sting: [5, 'player_hit player_fall'],
  warning: [4, 'warning'],
  crash: [
    3,
    'hard_hit fish_slap smash heavy_impact squash dracula_impact dizo_n_prop_attack dizo_jump_attack dode_z_attack gorilla_ice stone_fall stone_mass_onhit durod_stone black_board_break dracula_cup_break nailboard_impact durod_wood chain_break pan_hit vozi_pan_attack_in spar',
  ],
  find: [1, 'item_obtain new_achievement skill_st winner newgame new_day bell'],
  bounce: [
    -2,
    'woodenonhit spike_hit shield_hit glass_mon_onhit prop_hit ice_hit broad_hit_floor tumblox_down',
  ],
  gift: [
    -3,
    'Heal Heal1 Heal6 Recovery resume_add buff_add charge_ok full zxc_max rouse add_task del_task gameover',
  ],
  thing: [
    -4,
    'switch_on aclose aopen stone_move book jet_port mushroom cloud_elastic bubble bubble_in Water meow vozi_ai guide cfish',
  ],
  theirs: [-7, 'enemy_jump Jump cat3jump black_board_jump crow_flap dizo_doll_move swing_heavy'],
  ours: [-8, 'mtv_jump dash up_dash roll spit quarn_down_dash suvika_dash heart_dash'],
  swing: [-11, 'swing'],
  coin: [-8, 'coin coin_pick coin_get'],
  menu: [-8, 'ok cancel buzzer load'],
  step: [-4, 'fs_grass fs_lower_grass fs_stone fs_broad fs_school fs_cavestone fs_church fs_snow'],
  hum: [-7, 'Paralyze orange_cat_eyes heart'],
  cursor: [-13, 'cursor'],
  letter: [-16, 'text speech_tobrel speech_zozuz speech_dode'],
}
const LEVELS = new Map(
  Object.values(ROLES).flatMap(([level, sounds]) => sounds.split(' ').map(name => [name, level] as const)),
)

export function makeEffect(name: string): Float32Array {
  const stem = name.replace(/_?\d+$/, '')
  const recipe = RECIPES[name] ?? RECIPES[stem]
  if (!recipe) throw new Error(`No recipe for the sound "${name}"`)
  const chance = chanceOf(name)
  const member = Number(/\d+$/.exec(name)?.[0] ?? 0)
  const pitch = member && !RECIPES[name] ? 0.94 + 0.12 * chance() : 1
  return finished(recipe({ chance, pitch, member }), LEVELS.get(name) ?? LEVELS.get(stem) ?? 0)
}

const JINGLES: Record<string, Recipe> = {
  /** The only place before the end where the 1 is heard. */
  bell_found: ({ chance }) =>
    layers(
      jingle(chance, bell, `${CALL} 1'`, { tonic: 349.2, gap: 0.34, force: 0.9 }),
      [0.34 * 4, jingle(chance, strings, '1 3 5', { tonic: 349.2, gap: 0.02, hold: 1.4, force: 0.5 })],
      [0.34 * 4, jingle(chance, bell, "3' 5' 3' 5'", { tonic: 349.2, gap: 0.17, force: 0.35 })],
    ),
  good_night: ({ chance }) =>
    layers(
      jingle(chance, bell, '5 6 3 5 4 2', { tonic: 349.2, gap: 0.42, force: 0.6 }),
      jingle(chance, strings, '1 6', { tonic: 174.6, gap: 1.2, hold: 1.1, force: 0.5 }),
    ),
}

/** Jingles that music waits for. */
export function makeMusicEffect(name: string): Float32Array {
  const recipe = JINGLES[name]
  if (!recipe) throw new Error(`No recipe for the jingle "${name}"`)
  return finished(echoing(recipe({ chance: chanceOf(name), pitch: 1, member: 0 }), 1.8, 0.12), 1)
}
