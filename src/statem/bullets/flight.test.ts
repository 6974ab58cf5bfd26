import { expect, it } from 'vitest'
import { BulletFrame } from '../../combatdata/bullets/BulletFrame.ts'
import { type BulletFrameData, type PathSegment, PathType } from '../../combatdata/bullets/BulletFrameData.ts'
import { bulletKind } from '../../combatdata/bullets/bulletKind.ts'
import { block } from '../../combatdata/shapes.ts'
import { AttackFrameBulletData } from '../../combatdata/skills/AttackFrameData.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { beginArena, fighter, ground } from '../testing/arena.ts'

const start = { x: 600, y: 400 }

/** Where number `order` of `count` bullets is after so many steps; its owner stands at 500, the heroine below it. */
function fly(type: number, path: Partial<PathSegment>, order: number, count: number, steps = 3, time = 1) {
  const kind = bulletKind({ type, liveTime: 99, canThroughTerrain: true, vertices: block(5), path })
  const kinds = BulletFrame.data as Map<string, BulletFrameData>
  kinds.set('shot', kind)
  const run = beginArena()
  const owner = fighter(500, 1)
  $gamePlayer.placeAt(start.x, ground)
  run.step()
  owner._bodyAttackParameterA = 3
  owner._bodyAttackParameterB = -4
  $gameMap.setDeltaTime(time)
  const bullet = owner.createBulletDirectly(start.x, start.y, 'shot', order, count)
  run.steps(steps)
  return [bullet.px, bullet.py]
}

it.each([
  ['straight', PathType.straight, { a: 4, b: -2 }, 0, 1, [612, 394]],
  ['thrown, braked and pulled down', PathType.thrown, { ...thrown(), f: -2 }, 0, 1, [606, 391]],
  ['at the heroine', PathType.atHeroine, { a: 5 }, 0, 4, [600, 415]],
  ['beside the one at the heroine', PathType.atHeroine, { a: 5 }, 1, 4, [615, 400]],
  ['in a ring', PathType.ring, { a: 5 }, 3, 4, [585, 400]],
  ['in a ring that turns its picture', PathType.turnedRing, { a: 5 }, 2, 4, [600, 385]],
  ['in a ring that begins aslant', PathType.diagonalRing, { a: 3 }, 2, 4, [591, 391]],
  ['as the skill aims', PathType.aimedBySkill, { a: 5 }, 0, 1, [609, 388]],
  ['with its owner', PathType.withOwner, { a: 7, b: -9 }, 0, 1, [507, 891]],
  ['in the second arm about its owner', PathType.arms, { a: 10, c: 20, e: 2 }, 3, 4, [500, 906]],
  ['as the last of a fan', PathType.fan, { a: -4, b: 4, c: -6, d: 1 }, 2, 3, [612, 385]],
  ['turned', PathType.turned, { a: 4, c: 1 }, 0, 1, [612, 400]],
])('a bullet flies %s', (_, type, path, order, count, place) => {
  expect(fly(type, path, order, count)).toEqual(place)
})

it('in slow time a thrown bullet is braked half as much in each step', () => {
  expect(fly(PathType.thrown, { ...thrown(), f: -2 }, 0, 1, 6, 0.5)).toEqual([615, 384])
})

/** To the right and upwards; no chance. */
function thrown() {
  return { a: 1, b: 6, g: 6, c: 10, d: -5, e: -5 }
}

it('a skill whose bullet nobody has made goes on without it', () => {
  const skill = {
    image: ';strikes',
    time: 9,
    bullet: [Object.assign(new AttackFrameBulletData(), { name: 'nothing' })],
  }
  const run = beginArena({ skill })
  const owner = fighter(500, 1)
  run.step()
  owner.setMirrorLR(true)
  owner.requestBodyAttack('skill')
  run.step()
  expect([$gameMap.bullets(), owner.isBodyAttacking()]).toEqual([[], true])
})
