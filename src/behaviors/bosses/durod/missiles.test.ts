/*
 * Plays the shots and the fairies in a small arena and checks where they are, whom they hurt and
 * when they end. A test sets the difficulty with `begin`, puts bodies on the map with `join` or
 * lets a skill action make them through `act`, and then advances the run step by step. Many step
 * counts lie just before or just after a change of state, so they depend on the durations in the
 * tested classes. Whoever alters such a duration has to work out these counts again.
 */
import { describe, expect, it, test } from 'vitest'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { GameRun } from '../../../model/GameRun.ts'
import { skillActions } from '../../../statem/skills/skillActions.ts'
import { beginArena, fighter, ground, join, learn } from '../../../statem/testing/arena.ts'
import {
  type Game_DurodFairy1,
  Game_DurodFairyFire,
  Game_DurodFairyGold,
  Game_DurodFairyWood,
} from './fairies.ts'
import {
  Game_DurodFairyFireProp,
  Game_DurodFairyFireRegion,
  Game_DurodFairyWaterFlower,
  Game_DurodFairyWoodSpike,
  Game_DurodFairyWoodTrunk,
} from './fairyShots.ts'
import { Game_DurodFireFlame, Game_DurodRecoverProp, Game_DurodStone, Game_DurodWood } from './missiles.ts'
import '../../skillActions.ts'

function begin(difficulty: number, map = {}): GameRun {
  const run = beginArena({}, map)
  // The arena is set up first, and the difficulty is then written straight into the system it
  // uses.
  $gameSystem._difficulty = difficulty
  return run
}

/** In the name of somebody at x 1000, in the air. */
function act(action: string, ...parameters: number[]): Game_CharacterBase {
  const user = fighter(1000, 1)
  // The fighter is lifted off the floor before the action runs, since the shots start from where
  // the user is.
  user.placeAt(1000, 500)
  skillActions.get(action)!.run(user, parameters, 0)
  // The new shots wait in a reserve. The tests look for them with `madeOf` right after this call.
  $gameMap.clearReserveCharacter()
  return user
}

describe('healing orbs', () => {
  it.each([
    [-1, 2, 35],
    [0, 3, 60],
    [0.5, 3, 90],
    [1, 4, 90],
  ])('at difficulty %d, %d of them bring %d HP each', (difficulty, count, hp) => {
    const run = begin(difficulty)
    const user = act('durod_attack_gold')
    expect($gameMap.madeOf(Game_DurodRecoverProp)).toHaveLength(count)
    const battleObject = user.battleObject()!
    // Leaves room for the healing: the most is 4 orbs of 90, which ends at 460 of 1000, so the
    // upper limit cannot hide an error.
    Object.assign(battleObject, { mhp: 1000, _hp: 100 })
    user.lockInvincible()
    run.until(() => $gameMap.madeOf(Game_DurodRecoverProp).length === 0)
    expect(battleObject.hp).toBe(100 + count * hp)
    // Four orbs at difficulty 1 each give the guard, yet its value stays 0.5 and does not add up.
    expect(battleObject.getBuffVal('def_up2')).toBe(difficulty === 1 ? 0.5 : 0)
  })

  it('whoever steps in between takes them', () => {
    const run = begin(0)
    const user = fighter(1000, 1)
    Object.assign(user.battleObject()!, { mhp: 1000, _hp: 100 })
    join(new Game_DurodRecoverProp(user.eventId()), 1400, ground - 40)
    // She stands halfway between the orb at 1400 and its target at 1000, so the orb meets her
    // first and the target's HP stays at 100.
    $gamePlayer.placeAt(1200, ground)
    run.until(() => $gameMap.madeOf(Game_DurodRecoverProp).length === 0)
    expect(user.battleObject()!.hp).toBe(100)
  })
})

test('a stone glides to its place, waits, and shoots at the heroine; whose place is its start only waits', () => {
  const run = begin(0)
  $gamePlayer.placeAt(1000, ground)
  const stones = [join(new Game_DurodStone(), 0, 0), join(new Game_DurodStone(), 0, 0)] as const
  // The first stone has about 141 pixels to go and slows down from 8, which takes it some 20
  // steps. The second has no way at all, so its direction is (0, 0) and it must not move.
  stones[0].setupPos(600, 500, 700, 400)
  stones[1].setupPos(600, 500, 600, 500)
  run.steps(60)
  // A stone stops gliding once it is less than 8 pixels away, so it need not be exactly on the
  // spot.
  expect([Math.hypot(stones[0].px - 700, stones[0].py - 400) < 9, stones[1].px, stones[1].py]).toEqual([
    true,
    600,
    500,
  ])
  // That makes 185 steps. The waiting lasts 155 and the slower stone began it after about 20, so
  // both are shooting by now.
  run.steps(125)
  expect(stones.map(({ state }) => state)).toEqual([2, 2])
  run.until(() => stones.every(stone => stone.isRemove()))
})

test.each([
  [-1, 40, 250],
  [0, 35, 210],
  [0.5, 30, 190],
  [1, 25, 170],
])(
  'at difficulty %d fire spreads to both sides, every %d steps and %d pixels',
  (difficulty, after, distance) => {
    // The wider map leaves room for two flames on either side, up to 500 pixels from the middle at
    // the easiest.
    const run = begin(difficulty, { width: 20 })
    join(new Game_DurodFireFlame(true, true), 960, ground)
    run.steps(after)
    // After exactly this many steps the next flames are still not lit.
    expect($gameMap.madeOf(Game_DurodFireFlame)).toHaveLength(1)
    // The 4 extra steps cover the start of each generation. A third one would need `after` steps
    // more, and the first flame still burns, since even 84 steps are less than its 120.
    run.steps(after + 4)
    const places = $gameMap.madeOf(Game_DurodFireFlame).map(({ px }) => (px - 960) / distance)
    // Places are counted in distances from the first flame. `sort` compares as text here, which
    // does no harm because both lists are sorted the same way.
    expect(places.sort()).toEqual([-1, -2, 0, 1, 2].sort())
    run.until(() => $gameMap.madeOf(Game_DurodFireFlame).length === 0)
  },
)

test.each([
  [-1, 75],
  [0, 60],
  [0.5, 45],
])(
  'at difficulty %d wood marks its places for %d steps, shoots up, stands and sinks back',
  (difficulty, marked) => {
    const run = begin(difficulty)
    const spike = join(new Game_DurodWood(), 500, ground)
    run.steps(marked)
    expect(spike.py).toBe(ground)
    // The first of the 11 steps only starts the spike, the other 10 raise it by 22 each, which
    // gives 220. It stands through the next 200. The last 21 finish the standing, sink it by 220
    // in ten steps and end with its removal.
    const heights = [11, 200, 21].map(more => {
      run.steps(more)
      return ground - spike.py
    })
    expect([...heights, spike.isRemove()]).toEqual([220, 220, 0, true])
  },
)

describe('a crescent of fire', () => {
  it.each([
    [-1, 2],
    [0, 3],
    [0.5, 4],
    [1, 4],
  ])('at difficulty %d goes back after %d blows, on her side and stronger', (difficulty, blows) => {
    begin(difficulty)
    const crescent = new Game_DurodFairyFireProp()
    crescent.setupPos(1000, 500, 0)
    const { dx } = crescent
    // One blow fewer than needed must change nothing.
    for (let i = 1; i < blows; i++) crescent.beHit()
    expect([crescent.dx, crescent.battleTeam()]).toEqual([dx, 1])
    crescent.beHit()
    // This blow is one too many. If it turned the crescent again, `dx` would have its first sign.
    crescent.beHit()
    expect([crescent.dx, crescent.battleTeam(), crescent.battleObject().getBuffVal('atk_up')]).toEqual([
      -dx,
      0,
      3,
    ])
  })

  it('is one of a fan whose middle is aimed at the heroine', () => {
    begin(0)
    act('durod_fairy_fire_prop', 3)
    const angles = $gameMap.madeOf(Game_DurodFairyFireProp).map(({ dx, dy }) => Math.atan2(dy, dx))
    const aim = Math.atan2(
      $gamePlayer.physicsCenterY() - $gameMap.dynamicCharacters()[0]!.physicsCenterY(),
      $gamePlayer.physicsCenterX() - 1000,
    )
    // One digit of precision allows a difference of 0.05, enough for the small distance between
    // the user's middle and that of the shot.
    expect(angles[1]).toBeCloseTo(aim, 1)
    expect(angles[2]! - angles[1]!).toBeCloseTo(0.7)
    expect(angles[1]! - angles[0]!).toBeCloseTo(0.7)
  })
})

test('a thorn hangs over the heroine, then falls through the floor as fast as the difficulty says', () => {
  const run = begin(1)
  $gamePlayer.placeAt(1000, ground)
  const thorn = new Game_DurodFairyWoodSpike()
  // The thorn has placed itself over the heroine while being constructed, so it joins at its own
  // place.
  join(thorn, thorn.px, thorn.py)
  // 70 steps are still within the 75 of hanging, and 12 more take it safely into the fall. The
  // speed is then measured over 8 steps of pure falling.
  run.steps(70)
  expect([thorn.px, thorn.py, thorn.isInvincible()]).toEqual([1000, ground - 320, true])
  run.steps(12)
  const { py } = thorn
  run.steps(8)
  expect(thorn.py - py).toBe(16 * 8)
  run.steps(15)
  // In 30 steps of falling it covers 480 pixels and so passes right through her, but she is struck
  // only once.
  expect($gamePlayer.beHitNum()).toBe(1)
})

test('a trunk squashes whom it lands on, and sweeps away what flies, not what stands or burns', () => {
  const run = begin(0)
  const victim = fighter(500, 0)
  join(new Game_DurodFairyWoodTrunk(), 500, ground - 300)
  run.until(() => victim.isSquash())

  join(new Game_DurodFairyWoodTrunk(), 1500, ground)
  const [needle, flower] = [new Game_DurodFairyWaterFlower(), new Game_DurodFairyWaterFlower()]
  const [ball, fire] = [new Game_DurodFairyFireRegion(), new Game_DurodFairyFireRegion()]
  const crescent = new Game_DurodFairyFireProp()
  for (const body of [needle, flower, ball, fire]) join(body, 1500, ground - 60)
  // The crescent gets a trunk of its own, away from the other shots.
  join(new Game_DurodFairyWoodTrunk(), 2500, ground)
  join(crescent, 2500, ground - 60)
  // They were not aimed with `setupPos`. With a direction of (0, 0) their speed would be divided
  // by zero.
  for (const flying of [needle, crescent]) flying.dx = 1
  flower._isFlowerState = true
  fire._hasFire = true
  run.steps(2)
  expect([needle, flower, ball, fire].map(body => body.isDeath())).toEqual([true, false, true, false])
  expect(crescent._isBack).toBe(true)
})

test('a needle flowers where it gets stuck, for a while', () => {
  const run = begin(0)
  $gamePlayer.placeAt(1000, ground)
  const needle = new Game_DurodFairyWaterFlower()
  needle.setupPos(700, 500)
  join(needle, 700, 500)
  run.until(() => needle._isFlowerState)
  // The flower stands for 720, and the check that ends it comes in the step after that.
  run.steps(722)
  expect(needle.isDeath()).toBe(true)
})

test('a fireball keeps the floor burning, at first without harm', () => {
  const run = begin(0)
  const ball = join(new Game_DurodFairyFireRegion(), 2000, ground - 100)
  run.until(() => ball._hasFire)
  // 100 pixels to the side is outside the ball but inside the strip of 144.
  $gamePlayer.placeAt(2100, ground)
  // 19 steps are still in the harmless time of 20, and 29 are past it.
  run.steps(19)
  expect($gamePlayer.battleObject().hp).toBe($gamePlayer.battleObject().mhp)
  run.steps(10)
  expect($gamePlayer.battleObject().hp).toBeLessThan($gamePlayer.battleObject().mhp)
  expect(run.until(() => ball.isRemove())).toBeGreaterThan(170)
})

describe('fairies', () => {
  const skills = ['gold_laser', 'gold_laser_aim', 'wood_spike', 'wood_trunk', 'fire_region', 'fire_prop']

  function call<T extends Game_DurodFairy1>(type: new () => T): { run: GameRun; fairy: T; cast: string[] } {
    const run = begin(0, { width: 20, height: 12 })
    learn(
      skills.map(name => `durod_fairy_${name}`),
      { time: 10, cd: 0 },
    )
    const boss = fighter(1200, 1)
    $gamePlayer.placeAt(700, ground)
    const fairy = new type()
    fairy.setBossEventId(boss.eventId())
    join(fairy, 1200, 500)
    // Lasts longer than the whole run, so the heroine cannot be lost while the lessons are
    // counted.
    $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
    const cast: string[] = []
    let last = ''
    for (let i = 0; i < 4000 && cast.length < 6; i++) {
      run.step()
      const { _bodyAttacking } = fairy.fightState
      // An attack goes on for several steps. Only the change from none to some is counted, so it
      // enters the list once.
      if (_bodyAttacking && !last) cast.push(_bodyAttacking.replace('durod_fairy_', ''))
      last = _bodyAttacking
    }
    return { run, fairy, cast }
  }

  it.each([
    [Game_DurodFairyGold, ['gold_laser', 'gold_laser_aim', 'gold_laser', 'gold_laser_aim']],
    [
      Game_DurodFairyWood,
      ['wood_spike', 'wood_trunk', 'wood_spike', 'wood_spike', 'wood_spike', 'wood_spike'],
    ],
    [Game_DurodFairyFire, ['fire_region', 'fire_region', 'fire_prop', 'fire_region']],
  ] as const)('%o gives its lessons in turn', (type, lessons) => {
    expect(call(type).cast.slice(0, lessons.length)).toEqual(lessons)
  })

  it('wait where they are as long as an attack may not begin, and end with her', () => {
    const { run, fairy } = call(Game_DurodFairyGold)
    const aim = 'durod_fairy_gold_laser'
    AttackFrame.info(aim)!.cd = 400
    // Waits for the moment when the fairy is ready, the laser is next in turn and still cooling
    // down. Then 40 steps, far fewer than the cooldown of 400, must not bring her to another
    // lesson.
    run.until(() => fairy.isAttackCD(aim) && fairy._readyToAttack && fairy._skillIndex === 0)
    const { _skillIndex, px } = fairy
    run.steps(40)
    expect([fairy._skillIndex, Math.abs(fairy.px - px) < 30]).toEqual([_skillIndex, true])
    fairy.owner()!.battleObject()!.hp = 0
    run.steps(3)
    expect(fairy.isDeath()).toBe(true)
  })
})
