import { expect, test, vi } from 'vitest'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { skillActions } from '../../../statem/skills/skillActions.ts'
import { beginArena, fighter, ground, join } from '../../../statem/testing/arena.ts'
import '../actions.ts'
import type { Game_PlagueEyeBullet } from '../../../spawned/Game_PlagueEyeBullet.ts'
import { Game_BlackFogRay, Game_PathogensSpike } from '../../../spawned/plagues.ts'
import { Game_DodeLaser, Game_DodeLockon, Game_DodeRay } from '../../bosses/dode/missiles.ts'
import { Game_OrangeCatBullet, Game_OrangeCatBulletBoom } from '../../bosses/marigold/missiles.ts'
import { Game_BigIronBall } from '../../hazards/Game_BigIronBall.ts'
import { Game_PlasmaRay } from '../../mechanisms/Game_PlasmaRay.ts'
import { Game_FishBone } from './Game_FishBone.ts'
import type { Game_GorillaIceNeedle } from './Game_GorillaIceNeedle.ts'
import { Game_MechineCatCopy } from './Game_MechineCatCopy.ts'
import type { Game_SnowBall } from './Game_SnowBall.ts'
import { Game_SnowLionIce } from './Game_SnowLionIce.ts'
import { Game_IronPie } from './ironDiscs.ts'
import { Game_FollowBulletBoom, Game_WallBoomBullet } from './lightBullets.ts'

/** Lets an enemy at x 1000, who looks to the right, carry out an action; the heroine stands beside it. */
function act(action: string, parameters: number[] = [], difficulty = 0) {
  const run = beginArena()
  $gameSystem._difficulty = difficulty
  $gamePlayer.placeAt(1400, ground)
  const user = fighter(1000, 1)
  user.setDirection(Direction.right)
  run.step()
  skillActions.get(action)!.run(user, parameters, 0)
  $gameMap.clearReserveCharacter()
  return { run, user, made: $gameMap.dynamicCharacters().at(-1)! }
}

function stepsUntil(run: HeadlessRun, isDone: () => boolean, most: number): void {
  for (let i = 0; i < most && !isDone(); i++) run.step()
  expect(isDone()).toBe(true)
}

test('a disc that lands on a pillar goes on as two, down both of its sides', () => {
  const run = beginArena({ iron_pie_attack: { image: ';strikes', jumpimage: ';strikes', time: 999 } })
  layGround(block(-500, ground, 5000, ground + 200), block(900, 500, 1100, ground))
  const user = fighter(800, 1)
  user.setDirection(Direction.right)
  skillActions.get('lion_throw_pie')!.run(user, [100, -500, 0], 0)
  stepsUntil(run, () => $gameMap.madeOf(Game_IronPie).length === 2, 120)
  const [left, right] = $gameMap.madeOf(Game_IronPie) as [Game_IronPie, Game_IronPie]
  stepsUntil(run, () => left.py > 700 && right.py > 700, 120)
  expect(left.px).toBeLessThan(900)
  expect(right.px).toBeGreaterThan(1100)
  // and away from its foot along the floor
  stepsUntil(run, () => left.px < 800 && right.px > 1200, 120)
})

test('the first blow sends an eye back, the second one no more; its clock stands still while it reels', () => {
  const { run, made } = act('plague_eye_bullet', [], 1)
  const eye = made as Game_PlagueEyeBullet
  expect(Math.hypot(eye.dx, eye.dy)).toBeCloseTo(9)
  const { dx } = eye
  eye.beHit()
  eye.beHit()
  expect(eye.dx).toBe(-dx)
  run.steps(5)
  const age = eye._age
  eye.requestStagger(20)
  run.steps(10)
  expect([age > 0, eye._age]).toEqual([true, age])
})

test('a bone comes down where the heroine stands; sent back it strikes its thrower, never another bone', () => {
  const { run, user, made: bone } = act('fish_bone', [40, -8])
  expect(bone._vx).toBeCloseTo(270 / 40)
  expect(bone.checkSameTeam(user)).toBe(true)
  bone.beHit()
  expect(bone.checkSameTeam(user)).toBe(false)
  expect(bone.checkSameTeam(new Game_FishBone())).toBe(true)
  bone.placeAt(user.px, user.physicsCenterY())
  run.steps(2)
  expect(user.battleObject()!.hp).toBeLessThan(100)
})

test.each([
  [-1, 1],
  [0, 3],
  [1, 5],
])('at difficulty %i ice grows in %i columns, side by side', (difficulty, columns) => {
  const { run } = act('snow_lion_ice', [], difficulty)
  run.steps(85)
  const ices = $gameMap.madeOf(Game_SnowLionIce).sort((a, b) => a.px - b.px)
  expect(ices).toHaveLength(columns)
  for (const [i, ice] of ices.entries()) {
    expect(Math.abs(ice.py + ice.hitOffsetB() - ground)).toBeLessThan(3)
    if (i > 0) expect(ice.px - ices[i - 1]!.px).toBe(ice.hitOffsetL() + ice.hitOffsetR())
  }
})

test('a needle falls after its warning, and every blow on it gives six splinters', () => {
  const { run, made } = act('gorilla_needle')
  const needle = made as Game_GorillaIceNeedle
  run.steps(50)
  expect([needle.isInvincible(), needle.py]).toEqual([true, ground - 320])
  run.steps(15)
  expect([needle.isInvincible(), needle.vy]).toEqual([false, 12])
  const before = $gameMap.bullets().length
  needle.beHit()
  needle.beHit()
  expect($gameMap.bullets().length - before).toBe(12)
})

test('a bomb that is struck as it lies there goes off once', () => {
  const { run, made: bomb } = act('small_bomb')
  bomb.placeAt(1200, ground - 60)
  const goesOff = vi.spyOn(bomb, 'playPlayerRoundSe')
  stepsUntil(run, () => bomb.isGrounding(), 60)
  bomb.beHit(false)
  run.steps(15)
  expect([goesOff.mock.calls, bomb.characterName()]).toEqual([[['vozi_bomb_boom']], ''])
})

test('a snowball rolls on where it lands, and freezes the heroine without a scratch', () => {
  const { run, made } = act('snow_ball', [30, -4])
  const ball = made as Game_SnowBall
  const { hp } = $gamePlayer.battleObject()
  stepsUntil(run, () => $gamePlayer.isFrozen(), 200)
  expect([ball._hasLanded, $gamePlayer.battleObject().hp]).toEqual([true, hp])
})

test('a ray splits once, and a red one can be sent another way', () => {
  const run = beginArena()
  const ray = new Game_PlasmaRay()
  ray.setupDir(1, 0)
  join(ray, 1000, 600)
  ray.beHit()
  ray.beHit()
  run.steps(2)
  const [up, down] = $gameMap.madeOf(Game_PlasmaRay) as [Game_PlasmaRay, Game_PlasmaRay]
  expect($gameMap.madeOf(Game_PlasmaRay).map(({ vx, vy }) => [vx, Math.sign(vy)])).toEqual([
    [0, -1],
    [0, 1],
  ])
  up.beHit()
  up.requestAttackForce(5, 0, $gamePlayer)
  run.steps(2)
  expect([up.vx > 0, up.vy]).toEqual([true, 0])
  stepsUntil(run, () => !$gameMap.dynamicCharacters().includes(down), 100)
})

test('light goes three ways from the ground, and only a wall makes it burst', () => {
  const { run } = act('lab_maid4_bullet')
  expect($gameMap.madeOf(Game_WallBoomBullet)).toHaveLength(3)
  stepsUntil(run, () => $gameMap.madeOf(Game_WallBoomBullet).length === 0, 900)
  expect($gameMap.madeOf(Game_FollowBulletBoom)).toHaveLength(0)
  const bullet = join(new Game_WallBoomBullet(6), 1000, 600)
  bullet.requestAttackForce(0, 4)
  stepsUntil(run, () => $gameMap.madeOf(Game_FollowBulletBoom).length === 1, 100)
})

test('a spike and those that leave it are seven at most', () => {
  const { run } = act('pathogens_bullet')
  let most = 0
  for (let i = 0; i < 400; i++) {
    run.step()
    most = Math.max(most, $gameMap.madeOf(Game_PathogensSpike).length)
  }
  expect(most).toBe(7)
})

test('an iron ball presses whom it catches against a wall, and rolls back', () => {
  const run = beginArena()
  layGround(block(-500, ground, 5000, ground + 200), block(1500, 0, 1600, ground))
  const victim = fighter(1478, 0)
  const ball = join(new Game_BigIronBall(), 1200, ground)
  stepsUntil(run, () => victim.isSquash(), 200)
  run.steps(2)
  expect(ball.vx).toBeLessThan(0)
})

test('who leaps down shakes those who stand, and nobody else', () => {
  const run = beginArena()
  const [cat, standing, flying] = [fighter(1000, 1), fighter(1200, 0), fighter(1400, 0)]
  run.steps(2)
  flying.placeAt(1400, 400)
  run.step()
  skillActions.get('muscle_cat_jump_controller_p2')!.run(cat, [], 30)
  expect([cat, standing, flying].map(body => body.isStagger())).toEqual([false, true, false])
  expect(cat.fightState._changeAttackInfo?.name).toBe('muscle_cat_jump_attack_boom')
})

test('a black hole shoots at the heroine, shrinks with every blow, and is gone with the third', () => {
  const { run, made } = act('orange_cat_absorb', [5], 1)
  run.steps(125)
  const bullet = $gameMap.madeOf(Game_OrangeCatBullet)[0]!
  expect(bullet.vx).toBeGreaterThan(0)
  stepsUntil(run, () => $gameMap.madeOf(Game_OrangeCatBulletBoom).length === 1, 300)
  const width = () => made.hitOffsetL()
  const sizes = [width()]
  for (let i = 0; i < 2; i++) {
    made.beHit()
    sizes.push(width())
  }
  expect(sizes[0]! > sizes[1]! && sizes[1]! > sizes[2]!).toBe(true)
  expect(made.isRemove()).toBe(false)
  made.beHit()
  expect(made.isRemove()).toBe(true)
})

test('the copies of a copy may copy themselves less often than it', () => {
  const run = beginArena()
  join(new Game_MechineCatCopy(0), $gamePlayer.px, 500)
  const counts = () =>
    ($gameMap.madeOf(Game_MechineCatCopy) as Game_MechineCatCopy[]).map(one => one.copyCount)
  stepsUntil(run, () => counts().length === 2, 500)
  expect(counts()).toEqual([1, 1])
})

test.each([
  ['the fog ray', () => new Game_BlackFogRay(), 100],
  ['a ray of Dode', () => new Game_DodeRay(0), 10],
  ['a column of light', () => new Game_DodeLaser(), 10],
  ['the mark of a blast', () => new Game_DodeLockon(), 10],
])('%s asks for its effect in each step, so it shines after a load, too', (_name, make, steps) => {
  const run = beginArena()
  const ray = join<Game_CharacterBase>(make(), 1000, 500)
  run.steps(steps)
  const shows = vi.spyOn(ray, 'requestAnimation')
  run.step()
  expect(shows).toHaveBeenCalledWith(expect.any(Number), expect.objectContaining({ unique: true }))
})

test('the fog ray strikes as long as it shines', () => {
  const run = beginArena()
  const struck = fighter(1000, 0)
  join(new Game_BlackFogRay(), 1000, ground - 20)
  run.steps(200)
  expect(struck.beHitNum()).toBe(5)
})
