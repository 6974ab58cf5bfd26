/*
 * Tests charms by what they do in a headless arena with the heroine and one enemy. For each row of
 * the table the same measurement runs in two fresh arenas, first without the charm and then with
 * it, so the charm is the only difference. The measurements find their arena in the shared
 * variable present, which has to be set before they are called. Charms that need a longer course
 * of events have tests of their own.
 */
import { expect, test } from 'vitest'
import { Ornament } from '../../combatdata/items/ornaments.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { HeadlessRun } from '../../engine/model/headless/HeadlessRun.ts'
import type { Game_CharacterDynamicCreate } from '../../model/Game_CharacterDynamicCreate.ts'
import { beginArena, fighter, ground, hitBox } from '../testing/arena.ts'

const strike = {
  image: ';strikes',
  time: 10,
  hit: [hitBox(60, { time: 4 }, { fx: 5, staggerTime: 0, noHitF: false })],
}

/** The heroine and an enemy, `distance` pixels to her right; she wears the charm. */
function meet(charm: number | null, distance = 60): { run: HeadlessRun; enemy: Game_CharacterDynamicCreate } {
  // Her 'normal' has no hit box, so HP that the enemy loses in measureBurst can't come from the
  // stroke itself.
  const harmless = { ...strike, hit: [] }
  const wave = { ...harmless, specialAction: 'trigger_shockwave' }
  const run = beginArena({ strike, normal: harmless, wave })
  const enemy = fighter(1000 + distance, 1)
  $gamePlayer.placeAt(1000, ground)
  run.steps(3)
  if (charm !== null) {
    const { _ornaments } = $gamePlayer.actor()
    _ornaments.unlock(charm)
    _ornaments.equip(charm)
  }
  return { run, enemy }
}

/**
 * Lifts her 30 pixels off the ground so that there is a landing to measure.
 */
const land = (run: HeadlessRun) => {
  $gamePlayer.placeAt(1000, ground - 30)
  run.steps(12)
}

/** What somebody sees of each: without the charm and with it. */
const cases: [name: string, charm: number, measure: () => unknown, without: unknown, worn: unknown][] = [
  ['bow', Ornament.bow, measurePush(land), false, true],
  [
    'shockwave',
    Ornament.shockwave,
    measurePush(run => {
      $gamePlayer.requestBodyAttack('wave')
      run.steps(2)
    }),
    false,
    true,
  ],
  ['thick soles', Ornament.thickSoles, () => $gamePlayer.terrainDamageRate(), 1, 0.5],
  ['strong push', Ornament.strongPush, () => $gamePlayer.attackNoControlTimeAdd(), 0, 2],
  ['long stagger', Ornament.longStagger, () => $gamePlayer.staggerTimeAdd(), 0, 30],
  ['a burst behind her', Ornament.backBlast, measureBurst, ['unhurt', 'unhurt'], ['hurt', 'unhurt']],
  ['strokes at walls', Ornament.terrainStrokes, () => $gamePlayer.strikesTerrain(), false, true],
]

let present: ReturnType<typeof meet>

/**
 * Gives back a function instead of a result, because the table is built before any arena exists.
 */
function measurePush(act: (run: HeadlessRun) => void): () => boolean {
  return () => {
    const from = present.enemy.px
    act(present.run)
    present.run.steps(3)
    // A shift of one pixel or less doesn't count as a push.
    return present.enemy.px > from + 1
  }
}

/** How the enemy behind her and she herself fare when she strikes ahead. */
function measureBurst(): string[] {
  const { run, enemy } = present
  // 1000 - 856 = 144, the distance at which burstBehind places its blast.
  enemy.placeAt(856, ground)
  $gamePlayer.setDirection(6)
  const bodies = [enemy, $gamePlayer].map(body => body.battleObject())
  // The numbers are copied, since the battle objects themselves change during the run.
  const before = bodies.map(({ hp }) => hp)
  $gamePlayer.requestBodyAttack('normal')
  run.steps(30)
  return bodies.map(({ hp }, i) => (hp < before[i]! ? 'hurt' : 'unhurt'))
}

test.each(cases)('%s: its charm makes the difference', (_, charm, measure, without, worn) => {
  present = meet(null)
  expect(measure()).toEqual(without)
  present = meet(charm)
  expect(measure()).toEqual(worn)
})

test('the night light keeps her awake at her last HP, for three seconds and once', () => {
  // The enemy stands 2000 pixels away so that it plays no part.
  const { run } = meet(Ornament.nightLight, 2000)
  const body = $gamePlayer.battleObject()
  run.steps(1)
  body.hp = 0
  expect(body.hp).toBe(1)
  // Still within the three seconds, so the next 0 becomes 1 as well.
  run.steps(2)
  body.hp = 0
  expect(body.hp).toBe(1)
  // Longer than the protection lasts; the charm doesn't help a second time.
  run.steps(200)
  body.hp = 0
  expect($gamePlayer.isDeath()).toBe(true)
})

test('others fall half as fast in the band around her; she floats after a hit', () => {
  const fallOf = (charm: number | null) => {
    const { run, enemy } = meet(charm)
    enemy.placeAt(1000, 300)
    run.steps(20)
    // py grows downwards, so this is the distance fallen in 20 steps.
    return enemy.py - 300
  }
  // Leaves some slack: half the fall is expected, and anything under 0.7 of it passes.
  expect(fallOf(Ornament.lightBand)).toBeLessThan(fallOf(null) * 0.7)

  const { run } = meet(Ornament.floating)
  $gamePlayer.setMirrorLR(false)
  $gamePlayer.requestBodyAttack('strike')
  run.steps(4)
  expect($gamePlayer._floatingOrnamentTime).toBeGreaterThan(20)
})

test.each([
  ['lifts who stands near', ['down'], true],
  ['doesn’t come about while she walks', ['down', 'left'], false],
])('a crouch %s', (_, keys, lifts) => {
  const { run, enemy } = meet(Ornament.crouchLift, 100)
  for (const key of keys) run.ports.input.hold(key)
  run.steps(3)
  expect(enemy.py < ground).toBe(lifts)
})
