/*
 * Checks a bullet from its making to its end through real steps of an arena: how a wall stops it,
 * when and whom it strikes, and how the skill before it scales its damage. The expected numbers
 * follow from the bullets' own data, so a change there moves them too.
 */
import { expect, it, vi } from 'vitest'
import { AttackFrameBulletData } from '../../combatdata/skills/AttackFrameData.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { beginArena, fighter, ground } from '../testing/arena.ts'

/** At the height of a body. */
const height = ground - 40

it('a wall ends its flight: it is heard, shows its end, and is gone', () => {
  const run = beginArena()
  layGround(block(-500, ground, 5000, ground + 200), block(720, 0, 800, ground))
  $gamePlayer.placeAt(600, ground)
  const owner = fighter(500, 1)
  run.step()
  const playSe = vi.spyOn(run.ports.sound, 'playSe')
  const bullet = owner.createBulletDirectly(600, 500, 'cat1_bullet', 0, 0, true)
  const images: string[] = []
  const look = () => {
    run.step()
    images.push(bullet.image())
  }
  // After 28 steps it is at 712 and its front at 719, just short of the wall at 720. The 29th step
  // brings the front to 723, and the flight ends there.
  run.until(() => !bullet.physics, { move: look })
  // 7 pixels wide to each side, 4 a step
  expect([bullet.px, images.length]).toEqual([716, 29 + 12])
  // The wall sets the time to the end of its life, which still shows the flying picture; the end
  // picture comes one step later.
  expect([images[28], images[29]]).toEqual([';cat1_bullet_run', ';cat1_bullet_end'])
  expect(playSe.mock.calls.map(([{ name }]) => name)).toEqual(['cat1_ball_end'])
})

it('strikes in its time, and the same body again after a while', () => {
  const run = beginArena()
  const owner = fighter(500, 1)
  const struck = fighter(560, 0, { _hp: 1000 })
  run.step()
  const wave = owner.createBulletDirectly(500, height, 'zxc1_bullet', 0, 0, true)
  const times: number[] = []
  const stay = () => {
    // Put back before each step, or the blows could push the body out of reach and the later times
    // would be missing.
    struck.placeAt(560, ground)
    run.step()
    if (struck.beHitNum() > times.length) times.push(wave._time)
  }
  run.until(() => !wave.physics, { move: stay })
  expect(times).toEqual([15, 35, 55])
})

// After the name come the owner's team, the other's team, extra values for the target, whether it
// stands fast, and whether it is struck.
it.each([
  ['an enemy', 1, 0, {}, false, true],
  ['no ally', 1, 1, {}, false, false],
  ['whoever meets everybody’s enemy', -1, -1, {}, false, true],
  ['what stands fast', 1, 0, {}, true, true],
  ['nothing that stands fast for ever', 1, 0, { unlimitHp: true }, true, false],
])('strikes %s, never its owner', (_, team, others, target, fix, strikes) => {
  const run = beginArena()
  const owner = fighter(500, team)
  const struck = Object.assign(fighter(560, others, target), { fix })
  run.step()
  // Starting at 505, the bullet overlaps its owner at 500, so sparing him is really put to the
  // test. At 4 pixels a step it has passed the target at 560 within the 20 steps.
  owner.createBulletDirectly(505, height, 'cat1_bullet', 0, 0, true)
  run.steps(20)
  expect([owner.beHitNum(), struck.beHitNum()]).toEqual([0, strikes ? 1 : 0])
})

// Half the steps give the cube of a half, an eighth: 170 / 8 is 21 when rounded down. From 8 steps
// on the share is full, so 20 add nothing.
it.each([
  [4, 21],
  [8, 170],
  [20, 170],
])('a blast that grows with the fall before it, after %i steps: %i damage', (steps, damage) => {
  const picture = { image: ';strikes' }
  const boom = Object.assign(new AttackFrameBulletData(), { name: 'quarn_down_dash_attack_boom' })
  const run = beginArena({
    fall: { ...picture, time: steps },
    blast: { ...picture, time: 30, bullet: [boom] },
  })
  const striker = fighter(500, 1)
  const struck = fighter(540, 0, { _hp: 1000 })
  run.step()
  // ten times the damage shows its shares
  struck.battleObject().addBuff('def_down', 999, 9)
  striker.requestBodyAttack('fall')
  run.steps(steps)
  striker.requestBodyAttack('blast')
  run.steps(5)
  expect(struck.battleObject().hp).toBe(1000 - damage)
})
