/*
 * Each test sets up a small arena with one or more skills, places a striker and usually a target
 * 40 pixels to the right, requests the skill and runs steps until its hit box has met somebody.
 * What is then read, HP, speeds, pauses or damage digits, shows how the choice of targets, the
 * damage formula and the effects on both sides work together. The arena is begun anew for each
 * case, while `$gameMap` and `$gamePlayer` are shared globals, so `beginArena` has to come before
 * anything is placed or changed.
 */
import { describe, expect, it } from 'vitest'
import { Ornament } from '../../combatdata/items/ornaments.ts'
import type { AttackFrameOnHitData } from '../../combatdata/skills/AttackFrameHitData.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../engine/model/game.ts'
import { beginArena, fighter, ground, hitBox } from '../testing/arena.ts'

const stroke = (onHit: Partial<AttackFrameOnHitData> = {}, time = 20) => ({
  image: ';strikes',
  time,
  hit: [hitBox(40, { time: 10 }, onHit)],
})

/**
 * The common case: a striker of team 1 facing a target of team 0. `target` holds fields of the
 * battle object, such as `unlimitHp`, not of the character. With the default of one step the blow
 * has just landed when this returns.
 */
function strike(onHit: Partial<AttackFrameOnHitData>, target: object = {}, steps = 1) {
  const run = beginArena({ stroke: stroke(onHit) })
  const striker = fighter(500, 1)
  const struck = fighter(540, 0, target)
  run.step()
  striker.setDirection(6)
  striker.requestBodyAttack('stroke')
  run.steps(steps)
  return { run, striker, struck }
}

// Worked through `damageOfHit` with a base of 10: 10 * 1.5 * 0.8 * 0.5 * 2 = 12 leaves 88, and 10
// * 0.6 * 1.5 = 9 leaves 91. The two switches of the last case raise the blow to 11 by way of
// `numericalAttackUp`.
it.each([
  ['strength, armour and the launch', { atk_up: 0.5 }, { def_up: 0.2, def_up2: 0.5 }, 1, [], 88],
  ['weakness and a soft skin', { atk_down: 0.4 }, { def_down: 0.5 }, 0, [], 91],
  ['the story', {}, {}, 0, [40, 87], 89],
])('a blow takes its damage by %s', (_, own, others, atkUp, story, hp) => {
  const run = beginArena({ stroke: stroke({ damage: 10 }) })
  for (const id of story) $gameSwitches.set(id, true)
  const striker = fighter(500, 1)
  const struck = fighter(540, 0)
  for (const [name, value] of Object.entries(own)) striker.battleObject().addBuff(name, 99, value)
  for (const [name, value] of Object.entries(others)) struck.battleObject().addBuff(name, 99, value)
  run.step()
  striker.setDirection(6)
  striker.requestBodyAttack('stroke', extensions => {
    extensions.atkUp = atkUp
  })
  run.step()
  expect(struck.battleObject().hp).toBe(hp)
})

it('her blow grows with practice, and weakens when it follows too fast, or while time is slow', () => {
  // The delay matters: `updateBodyAttackHit` calls `setAttackHitInterval` only in the step in
  // which a delay runs out, so a box without one would never take its interval into account.
  const skill = {
    image: ';strikes',
    time: 20,
    hit: [hitBox(40, { delay: 1, maxIntervalControl: 10 }, { nid: 1 })],
  }
  const run = beginArena({ skill })
  $gamePlayer.placeAt(500, ground)
  $gamePlayer.setDirection(6)
  const struck = fighter(540, 1)
  run.steps(20)
  const blow = () => {
    const { hp } = struck.battleObject()
    // The skill lasts 20 steps but a blow is watched for 4, so the former one has to be ended
    // before the next can begin.
    $gamePlayer.endBodyAttack(false)
    $gamePlayer.requestBodyAttack('skill')
    run.steps(4)
    return hp - struck.battleObject().hp
  }
  const damages = [blow()]
  run.steps(20)
  $gamePlayer.skillStep()[1] = 4
  // The second of these follows at once, within the 10 steps of `maxIntervalControl`, and drops
  // from 12 to 5. The 20 steps run before and after keep the other blows clear of that limit.
  damages.push(blow(), blow())
  run.steps(20)
  $gameMap.setDeltaTime(0.5)
  damages.push(blow())
  expect(damages).toEqual([10, 12, 5, 6])
})

it.each([
  [true, 5],
  [false, 10],
])('thick soles halve what comes from the ground: %j', (terrain, damage) => {
  const run = beginArena({ stroke: stroke({ damage: 10, terrain }) })
  $gamePlayer.actor().unlockOrnaments(Ornament.thickSoles)
  $gamePlayer.actor().changeOrnament(Ornament.thickSoles)
  $gamePlayer.placeAt(540, ground)
  const striker = fighter(500, 1)
  const { hp } = $gamePlayer.battleObject()
  run.step()
  striker.setDirection(6)
  striker.requestBodyAttack('stroke')
  run.step()
  expect($gamePlayer.battleObject().hp).toBe(hp - damage)
})

describe('who is struck', () => {
  // The striker is of team 1. Team 0 differs and is hit, an equal team is spared, -2 on either
  // side makes friends, and -1 equals nobody, not even another -1. Ten steps use up the whole box,
  // yet a target loses only 10 HP, since it is struck once.
  it.each([
    ['an enemy', 0, {}, 90],
    ['no ally', 1, {}, 100],
    ['nobody who is everybody’s friend', -2, {}, 100],
    ['everybody’s enemy', -1, {}, 90],
    ['nobody whom nothing can hurt', 0, { _invincibleTime: 99 }, 100],
    ['nothing fixed', 0, { fix: true }, 100],
  ])('is %s', (_, team, members, hp) => {
    const run = beginArena({ stroke: stroke() })
    const striker = fighter(500, 1)
    const struck = Object.assign(fighter(540, team), members)
    run.step()
    striker.setDirection(6)
    striker.requestBodyAttack('stroke')
    run.steps(10)
    expect(struck.battleObject().hp).toBe(hp)
  })

  it('is struck again only when the box says so', () => {
    // With a cooldown of 3 the blows land in the first, fifth and ninth step, so three steps
    // without a hit lie between them.
    const { run, struck } = strike({ noHitOnce: true, hitCDTime: 3 })
    const hits = [struck.beHitNum()]
    for (let i = 0; i < 9; i++) {
      run.step()
      hits.push(struck.beHitNum())
    }
    expect(hits).toEqual([1, 1, 1, 1, 2, 2, 2, 2, 3, 3])
  })
})

describe('a blow', () => {
  // The push is multiplied by the target's mass, 6 * 5 = 30 for the heavy one, and must be divided
  // by it again when it is applied. The falling speed of 3 is replaced, not added to.
  it('throws whatever it strikes alike, however heavy', () => {
    const speeds = [1, 5].map(m => {
      const run = beginArena({ stroke: stroke({ fx: 6, fy: -7 }) })
      const striker = fighter(500, 1)
      const struck = fighter(540, 0)
      struck.m = m
      run.step()
      striker.setDirection(6)
      struck._vy = 3
      striker.requestBodyAttack('stroke')
      // Only the striker is updated, so the speeds are read before a step of the target's own can
      // change them.
      striker.updateStatem()
      return [struck._vx, struck._vy]
    })
    expect(speeds).toEqual([
      [6, -7],
      [6, -7],
    ])
  })

  // The first step already counts the stagger down from 10 to 9. The push is kept until the count
  // runs out and only then becomes speed.
  it('may hold its target in the air, and throw it afterwards', () => {
    const { run, struck } = strike({ staggerTime: 10, fix: true, fx: 5, fy: -8 })
    expect([struck._staggerTime, struck._vx]).toEqual([9, 0])
    run.steps(8)
    expect([struck.px, struck.isStagger()]).toEqual([540, true])
    run.step()
    expect([struck.isStagger(), struck.vx, struck.vy < -6]).toEqual([false, 5, true])
  })

  it('changes the skill of its striker in the next step, or ends it', () => {
    const change = { name: 'second', pauseTime: 4, noSyncDirection: true }
    const run = beginArena({
      stroke: stroke({ attackChange: change }),
      second: { image: ';strikes', time: 30, breakPriority: 1 },
    })
    const striker = fighter(500, 1)
    fighter(540, 0)
    run.step()
    striker.setDirection(6)
    striker.requestBodyAttack('stroke')
    run.step()
    // The blow only stores the change in `_changeAttackInfo`; `updateAttackChange` carries it out
    // one step later.
    expect(striker._bodyAttacking).toBe('stroke')
    run.step()
    expect([striker._bodyAttacking, striker.isAttackPause()]).toEqual(['second', true])
  })

  it('never heals by armour, and cannot kill what a lock keeps alive', () => {
    const run = beginArena()
    const struck = fighter(500, 0)
    const battleObject = struck.battleObject()
    battleObject.addBuff('def_up', 9, 2)
    struck.requestDamage(50)
    expect(battleObject.hp).toBe(100)
    // Without this the armour would still swallow the damage, and the lock would not be tested.
    battleObject.clearBuff()
    battleObject.addBuff('hp_lock', 9)
    struck.requestDamage(500)
    expect(battleObject.hp).toBe(1)
    struck.requestDamage(500, true, true)
    expect([battleObject.hp, struck.isDeath()]).toEqual([0, true])
    run.step()
  })
})

// A digit depends on the damage in the skill's data, not on the HP lost: the last case shows 0
// because its data says 7. A target with a special flag loses HP but shows no digit.
it.each<[string, object, object, hp: number, digits: number[]]>([
  ['an ordinary body', {}, {}, 93, [7]],
  ['a friend with a blow that heals', { damage: -10 }, { _hp: 50 }, 60, [-10]],
  ['what can’t be worn down', {}, { unlimitHp: true }, 100, []],
  ['what can’t, but tells of it', {}, { unlimitHp: true, alwaysShowDamageDigit: true }, 100, [7]],
  ['what nobody should look at', {}, { noHotEvent: true }, 93, []],
  ['a special thing, with an ordinary blow', {}, { specailHitFlag: 3 }, 100, []],
  ['a special thing, with its own', { specailHitFlag: 3 }, { specailHitFlag: 3 }, 93, []],
  [
    'an ordinary body, with a blow for special things',
    { attackForSpecialFlag: true, specailHitFlag: 3 },
    {},
    100,
    [],
  ],
  [
    'what only yields to blows that don’t hold it',
    { staggerTime: 9 },
    { immueStaggerAttack: true },
    100,
    [0],
  ],
])('strikes %s: HP and numbers', (_, onHit, target, hp, digits) => {
  const { struck } = strike({ damage: 7, ...onHit }, target)
  expect(struck.battleObject().hp).toBe(hp)
  expect($gameMap.damageDigit().map(({ damage }) => damage)).toEqual(digits)
})

// `recoil` overwrites the striker's speed of (3, 2), so even a blow without `sfx` and `sfy` stops
// him. Without gravity an upward throw of -6 gives him 6 downwards and returns early, which leaves
// his 3 sideways and ignores `sfx`.
it.each<[string, note: string, onHit: object, target: object, speed: [number, number]]>([
  ['stops its striker', '', {}, {}, [0, 0]],
  ['throws him back', '', { sfx: -4, sfy: -6 }, {}, [-4, -6]],
  ['throws him back twice as far off a cloud', '', { sfx: -4, sfy: -6 }, { sfadd: 2 }, [-8, -12]],
  ['lets him go on, if it says so', '', { sfx: -4, sfy: -6, noHitF: true }, {}, [3, 2]],
  ['throws him as it throws the other, where nothing falls', '<noGravity>', { sfx: -4, fy: -6 }, {}, [3, 6]],
])('a blow that lands %s', (_, note, onHit, target, speed) => {
  const run = beginArena({ stroke: stroke({ noHitF: false, ...onHit }) }, { note })
  const striker = fighter(500, 1)
  fighter(540, 0, target)
  run.step()
  striker.setDirection(6)
  striker.requestBodyAttack('stroke')
  Object.assign(striker, { _vx: 3, _vy: 2 })
  striker.updateStatem()
  expect([striker._vx, striker._vy]).toEqual(speed)
})

it('her blow pauses at the first who lives; a kill pauses longer and gives her strength', () => {
  const run = beginArena({ stroke: stroke({ pauseTime: 5 }) })
  $gamePlayer.placeAt(500, ground)
  const other = fighter(540, 1)
  $gamePlayer.setDirection(6)
  run.step()
  const pause = () => {
    $gamePlayer.clearCd()
    $gamePlayer.endBodyAttack(false)
    $gamePlayer.requestBodyAttack('stroke')
    run.step()
    return $gamePlayer._attackPauseTime
  }
  expect(pause()).toBe(5)
  other.battleObject().hp = 5
  const { zp } = $gamePlayer.battleObject()
  // The array is evaluated from left to right, so the killing blow lands before `zp` is read
  // again. `zp` was saved after the first blow, so only the gain from the kill counts.
  expect([pause(), $gamePlayer.battleObject().zp - zp]).toEqual([12, 8])
})

// All three are of team 1, so this pull doesn't spare allies.
it('what pulls moves others towards it, but nobody who is near enough', () => {
  const pull = { ...stroke({ fx: 6 }), specialAction: 'drag_fx' }
  const run = beginArena({ pull })
  const source = fighter(500, 1)
  const [far, near] = [fighter(700, 1), fighter(505, 1)]
  run.step()
  source.requestBodyAttack('pull')
  run.steps(2)
  expect([far._vx, near.vx]).toEqual([-6, 0])
})

it('a special thing strikes its surroundings seven steps after its end', () => {
  const run = beginArena({ fake_terrain: stroke({ specailHitFlag: 0 }) })
  const thing = fighter(500, 1)
  const near = fighter(540, 0)
  run.step()
  thing.setDirection(6)
  // `placeShape` mirrors the points of a box by this flag, and the neighbour stands to the right.
  thing.setMirrorLR(false)
  $gameMap.addSpecialCircleHit(thing.eventId(), 1)
  run.steps(6)
  expect(near.battleObject().hp).toBe(100)
  run.step()
  expect(near.battleObject().hp).toBe(90)
})
