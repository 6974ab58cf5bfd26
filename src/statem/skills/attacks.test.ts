/*
 * Checks how skills run, by playing them step by step in a small arena. `beginArena` takes the
 * skills by name, `fighter` or the heroine asks for one with `requestBodyAttack`, and `run.step()`
 * moves the world on, so results are counted in steps after the request. The cases cover when
 * actions, bullets and hits come, when a skill ends, what may break into it, and what holds for
 * the heroine alone: keys, costs, pauses and chains. The arena runs a first step or more before
 * the request, and those steps are not counted.
 */
import { describe, expect, it, vi } from 'vitest'
import { AttackFrameActionData, AttackFrameBulletData } from '../../combatdata/skills/AttackFrameData.ts'
import { EndFlag, SoftBreak } from '../../combatdata/skills/codes.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { State } from '../machine/states.ts'
import { beginArena, fighter, ground, hitBox } from '../testing/arena.ts'
import { skillActions } from './skillActions.ts'

const stroke = { image: ';strikes', time: 10 }

/** Notes in which step of its skill an action runs. */
function listen(): { steps: number[]; count(): void } {
  // Stays 0 until `count` is called, so whatever runs within the request itself is noted as 0.
  let step = 0
  const steps: number[] = []
  // The map is shared by the whole module. Each call to `listen` replaces the entry of the one
  // before, so actions are noted in the newest list only.
  skillActions.set('listen', { needs: 0, run: () => void steps.push(step) })
  return { steps, count: () => void step++ }
}

const action = (delay: number) => Object.assign(new AttackFrameActionData(), { type: 'listen', delay })

describe('the steps of a skill', () => {
  // An action runs once its delay and one step more have passed: delay 5 gives step 6. At half
  // time each step counts 0.5, so delays 0 and 5 need 2 and 12 steps. In the last row delay 8
  // comes in step 9 and then in every later one, since `EndFlag.never` doesn't let the skill go.
  it.each([
    ['an action at once, in the first', { ...stroke, action: [action(0)] }, 1, [1]],
    ['an action after 5, in the sixth', { ...stroke, action: [action(5)] }, 1, [6]],
    [
      'in slow time, each once and twice as late',
      { ...stroke, action: [action(0), action(5)] },
      0.5,
      [2, 12],
    ],
    [
      'held on its last, what comes there again and again',
      { ...stroke, action: [action(8)], endFlags: [EndFlag.never] },
      1,
      [9, 10, 11, 12, 13, 14],
    ],
  ])('%s', (_, skill, time, expected) => {
    const run = beginArena({ skill })
    const striker = fighter(500, 1)
    run.step()
    const { steps, count } = listen()
    // Set only after the arena's first step, so slow time covers just the steps that are counted.
    $gameMap.setDeltaTime(time)
    expect(striker.requestBodyAttack('skill')).toBe(true)
    for (let i = 0; i < 14; i++) {
      // Counted before the step runs, so the first step after the request is number 1.
      count()
      run.step()
    }
    expect(steps).toEqual(expected)
  })

  it('send a bullet out after its delay', () => {
    const bullet = Object.assign(new AttackFrameBulletData(), { name: 'lightning2', delay: 5 })
    const run = beginArena({ skill: { ...stroke, bullet: [bullet] } })
    const striker = fighter(500, 1)
    run.step()
    striker.requestBodyAttack('skill')
    const bullets: number[] = []
    for (let i = 0; i < 8; i++) {
      run.step()
      bullets.push($gameMap.bullets().length)
    }
    // Index 5 is the sixth step, the same as for an action with delay 5.
    expect(bullets.indexOf(1)).toBe(5)
  })

  it('end with its time, strike once in their window, and wait for the next use', () => {
    const run = beginArena({ skill: { ...stroke, cd: 5, hit: [hitBox(40, { delay: 3, time: 2 })] } })
    const striker = fighter(500, 1)
    const target = fighter(540, 0)
    run.step()
    striker.setDirection(6)
    striker.requestBodyAttack('skill')
    const hp: number[] = []
    const states: number[] = []
    for (let i = 0; i < 10; i++) {
      run.step()
      hp.push(target.battleObject().hp)
      states.push(striker.pstate())
    }
    // Delay 3 lets the blow land in the fourth step. The window is still open in the fifth, yet
    // the target loses 10 only once.
    expect(hp).toEqual([100, 100, 100, 90, 90, 90, 90, 90, 90, 90])
    expect(states).toEqual([...Array(9).fill(State.attackStanding), State.standing])
    // The cooldown of 5 still runs when the skill is over: a request is refused at once and
    // granted five steps later.
    expect(striker.requestBodyAttack('skill')).toBe(false)
    run.steps(5)
    expect(striker.requestBodyAttack('skill')).toBe(true)
  })
})

it('a skill without a length is over at once, and told of once', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const run = beginArena({ nothing: { image: ';strikes' } })
  const striker = fighter(500, 1)
  run.step()
  for (let i = 0; i < 2; i++) {
    expect(striker.requestBodyAttack('nothing')).toBe(true)
    run.step()
    expect(striker.isBodyAttacking()).toBe(false)
  }
  // Two uses, one warning: the second use of the same skill adds no further call.
  expect(warn.mock.calls).toEqual([['Map 1, character 1000: the skill "nothing" has no length']])
  warn.mockRestore()
})

it.each([
  ['the end of the map', EndFlag.touching, false],
  ['the end of the map, which is no wall', EndFlag.touchingInside, true],
  ['the end of the map, unless she leaves there', EndFlag.touchingOrLeaving, false],
])('a skill that lasts until it meets something meets %s', (_, flag, lasts) => {
  const run = beginArena({ dash: { ...stroke, endFlags: [flag] } })
  const striker = fighter(100, 1)
  run.step()
  striker.requestBodyAttack('dash')
  // Sets the speed anew whenever the state is handled, so that nothing slows her down for good
  // before she reaches the left end.
  striker.doPState = () => {
    striker._vx = -8
  }
  // Longer than the skill's time of 10, since end flags matter only after that. At 8 a step it is
  // also far enough for the 100 to the edge.
  run.steps(30)
  expect(striker.isBodyAttacking()).toBe(lasts)
})

describe('while a skill runs, another', () => {
  // The kinds come before the ranks: rows that give only a `softBreak` have equal ranks, so there
  // the kind alone decides.
  const kinds = { ...SoftBreak }
  it.each([
    ['of a higher rank begins', { breakPriority: 1 }, { breakPriority: 2 }, true],
    ['of the same rank does not', { breakPriority: 2 }, { breakPriority: 2 }, false],
    ['breaks into a dash', { softBreak: kinds.dash }, {}, true],
    [
      'that goes up does not break into one that does',
      { softBreak: kinds.upDash },
      { softBreak: kinds.upDash },
      false,
    ],
    [
      'that dashes does not break into a long dash',
      { softBreak: kinds.hyperDash },
      { softBreak: kinds.dash },
      false,
    ],
    ['that dashes far breaks into a dash', { softBreak: kinds.dash }, { softBreak: kinds.hyperDash }, true],
  ])('%s', (_, running, next, begins) => {
    const run = beginArena({ running: { ...stroke, ...running }, next: { ...stroke, ...next } })
    const striker = fighter(500, 1)
    run.step()
    striker.requestBodyAttack('running')
    run.steps(2)
    expect(striker.requestBodyAttack('next')).toBe(begins)
    // A refused request must leave the running skill as it was, not just return false.
    expect(striker._bodyAttacking).toBe(begins ? 'next' : 'running')
  })

  it.each([
    ['a smash', kinds.downSmash],
    ['a way up', kinds.upDash],
  ])('of somebody else, the player’s keys don’t end %s', (_, softBreak) => {
    const run = beginArena({ running: { ...stroke, softBreak } })
    const striker = fighter(500, 1)
    run.step()
    striker.requestBodyAttack('running')
    // Attack would cut both kinds for a user with buttons. This fighter isn't the player's, so the
    // key must not reach its skill.
    run.ports.input.hold('attack')
    run.steps(3)
    expect(striker._bodyAttacking).toBe('running')
  })

  it('without pictures happens beside it, at once', () => {
    const run = beginArena({ running: stroke, shout: { action: [action(7)] } })
    const striker = fighter(500, 1)
    run.step()
    const { steps } = listen()
    striker.requestBodyAttack('running')
    // The elements are worked out from left to right, so the request is made before
    // `_bodyAttacking` is read. The 0 shows that the delay of 7 was passed over: no step ran in
    // between.
    expect([striker.requestBodyAttack('shout'), steps, striker._bodyAttacking]).toEqual([
      true,
      [0],
      'running',
    ])
  })
})

describe('her skill', () => {
  const inAir = { ...stroke, jumpimage: ';strikes' }
  const begin = (skills: Parameters<typeof beginArena>[0]) => {
    const run = beginArena(skills)
    $gamePlayer.placeAt(500, ground)
    $gamePlayer.setDirection(6)
    run.steps(3)
    return run
  }

  it.each([
    [SoftBreak.none, ''],
    [SoftBreak.dash, 'left attack jump'],
    [SoftBreak.downSmash, 'up attack jump'],
    [SoftBreak.upDash, 'down attack'],
    [SoftBreak.smashLanding, 'left right jump'],
    [SoftBreak.hyperDash, 'attack jump'],
    [SoftBreak.roll, ''],
  ])('of kind %i is cut by "%s"', (softBreak, expected) => {
    // Every key gets an arena of its own, so no press carries over. The filter keeps this order,
    // and the expected strings follow it.
    const keys = ['left', 'right', 'up', 'down', 'attack', 'jump', 'bullet'].filter(key => {
      const run = begin({ skill: { ...stroke, time: 40, softBreak, breakPriority: 9 } })
      $gamePlayer.requestBodyAttack('skill')
      // Six steps get past the first four, in which a dash can't be turned back.
      run.steps(6)
      // Moving to the right makes `left` the key that turns back, which is why the dash row has no
      // `right`.
      $gamePlayer._vx = 8
      run.ports.input.hold(key)
      run.step()
      return !$gamePlayer.isBodyAttacking()
    })
    expect(keys.join(' ')).toBe(expected)
  })

  it('is free on the ground and once in the air, if it says so', () => {
    const free = { ...inAir, time: 5, sp: 40, airFreeSp: true }
    const run = begin({ one: free, other: free })
    const body = $gamePlayer.battleObject()
    const costs = () =>
      ['one', 'other', 'one'].map(name => {
        body.sp = 100
        $gamePlayer.requestBodyAttack(name)
        // Read before the steps run, so it is the price of the request alone. The six steps then
        // outlast the skill's 5, and the next request finds nothing running.
        const cost = 100 - body.sp
        run.steps(6)
        return cost
      })
    expect(costs()).toEqual([0, 0, 0])
    // High enough that she is still falling through all three uses.
    $gamePlayer.placeAt(500, -3000)
    run.steps(2)
    // The free use in the air is shared between skills: `one` takes it, so `other` pays 40, and so
    // does `one` the second time.
    expect(costs()).toEqual([0, 40, 40])
  })

  it('lasts longer by the pause in its blow', () => {
    const run = begin({ blow: { ...stroke, time: 20, hit: [hitBox(40, {}, { pauseTime: 5 })] } })
    fighter(540, 1)
    $gamePlayer.requestBodyAttack('blow')
    // The 20 of the skill and the 5 of the pause make 25, so it still runs after 24 steps and is
    // over after one more.
    run.steps(24)
    expect($gamePlayer.isBodyAttacking()).toBe(true)
    run.step()
    expect($gamePlayer.isBodyAttacking()).toBe(false)
  })

  it('stops the world while its picture slides in, once on each map; then it is heard', () => {
    const run = begin({ special: { ...stroke, time: 20, zxc: 'artwork', se: 'swing' } })
    const playSe = vi.spyOn(run.ports.sound, 'playSe')
    // `splice(0)` empties the record, so each call gives only the sounds since the last one.
    const heard = () => playSe.mock.calls.splice(0).map(([{ name }]) => name)
    const use = () => {
      const sounds: string[][] = []
      $gamePlayer.requestBodyAttack('special')
      sounds.push(heard())
      const steps = run.until(() => !$gamePlayer.isBodyAttacking())
      return [steps, ...sounds, heard()]
    }
    // Of the 100 steps 20 are the skill's own; the other 80 pass while the world stands still. The
    // skill's sound waits for them, whereas in the second use it comes with the request.
    expect(use()).toEqual([100, ['zxc'], ['swing']])
    expect(use()).toEqual([20, ['swing'], []])
  })
})

it('a chain goes on from a key that was pressed too early, or in time, and else begins anew', () => {
  const first = { ...stroke, next: 'second', nextDelay: 3 }
  const run = beginArena({ first, second: stroke })
  $gamePlayer.placeAt(500, 900)
  run.step()
  $gamePlayer.requestBodyAttack('first')
  run.steps(5)
  // Refused, but remembered: when `first` ends after its 10 steps, `second` follows without
  // another press.
  expect($gamePlayer.requestBodyAttack('first')).toBe(false)
  run.steps(5)
  expect($gamePlayer._bodyAttacking).toBe('second')
  run.steps(30)

  const afterwards = (steps: number) => {
    $gamePlayer.requestBodyAttack('first')
    // Counts from the end of `first`: 3 steps later is still within `nextDelay`, 5 is too late.
    run.steps(10 + steps)
    $gamePlayer.requestBodyAttack('first')
    const name = $gamePlayer._bodyAttacking
    // Outlasts both the skill and its time for a follow-up, so that the next call starts afresh.
    run.steps(30)
    return name
  }
  expect([afterwards(3), afterwards(5)]).toEqual(['second', 'first'])
})
