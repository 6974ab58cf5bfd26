import { beforeEach, expect, it } from 'vitest'
import { behaves } from '../../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { HeadlessRun } from '../../../engine/model/headless/HeadlessRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../../physics/testing/yard.ts'
import { sendFromMiddle } from '../../../spawned/sending.ts'
import { skillActions } from '../../../statem/skills/skillActions.ts'
import { Game_DizoFollowBullet, Game_DizoHeadBulletGenerator, Game_DizoProp } from './missiles.ts'

const floor = 864
let run: HeadlessRun
const owner = () => $gameMap.event(1)!

beforeEach(() => {
  run = beginMadeUpGame([
    madeUpMap([{ x: 14, y: 8, pages: [page([behaves(155, 655)])] }], { width: 20, height: 10 }),
  ])
  layGround(block(-960, floor, 3000, 960))
  $gamePlayer.placeAt(600, floor)
  run.steps(2)
})

it('a sigh that is struck upwards goes up, for the heroine, and nobody turns it again', () => {
  owner().setDirection(4)
  const sigh = new Game_DizoProp(1)
  sendFromMiddle(sigh, owner())
  run.steps(30)
  const { px, py } = sigh
  expect([px < owner().px - 60, sigh.battleTeam()]).toEqual([true, 1])
  sigh.requestAttackForce(0, -7, $gamePlayer)
  run.steps(10)
  expect([sigh.px, py - sigh.py, sigh.battleTeam(), sigh.isInvincible()]).toEqual([px, 90, 0, true])
  run.steps(200)
  expect(sigh.isRemove()).toBe(true)
})

it.each([
  [-1, 2, 390],
  [0, 2.5, 480],
  [1, 3, 570],
])(
  'at difficulty %d what means well follows with %f pixels a step, for %d steps',
  (difficulty, speed, steps) => {
    $gameSystem._difficulty = difficulty
    $gamePlayer.battleObject().addBuff('unvisible_invincible', 99999)
    const kiss = new Game_DizoFollowBullet()
    kiss.setOwner(1)
    kiss.placeAt(900, 400)
    $gameMap.createCharacter(kiss)
    const turnsAt = (x: number) => {
      $gamePlayer.placeAt(x, floor)
      run.steps(2)
      return Math.sign(kiss._moveX)
    }
    run.steps(steps - 10)
    expect(Math.hypot(kiss._moveX, kiss._moveY)).toBeCloseTo(speed)
    expect([turnsAt(kiss.px - 300), turnsAt(kiss.px + 300)]).toEqual([-1, 1])
    run.steps(10)
    expect(turnsAt(kiss.px - 300)).toBe(1)
  },
)

it('a thought rises to the middle of the room and hangs over whoever is below', () => {
  const thought = new Game_DizoHeadBulletGenerator()
  thought.setOwner(1)
  thought.placeAt(900, 760)
  $gameMap.createCharacter(thought)
  run.steps(240)
  expect(Math.abs(thought.py - 480)).toBeLessThan(11)
  expect(Math.abs(thought.px - $gamePlayer.px)).toBeLessThan(25)
  run.steps(310)
  expect(thought.isRemove()).toBe(true)
})

it('she leaps so that she comes down where the heroine stood', () => {
  const dizo = owner()
  dizo.setAirFriction(0)
  const act = (name: string) => skillActions.get(`dizo_positive_jump_attack_${name}`)!.run(dizo, [], 0)
  act('init')
  for (let i = 0; i < 300 && (i < 3 || !dizo.isGrounding()); i++) {
    act('end_checker')
    run.step()
  }
  expect(Math.abs(dizo.px - $gamePlayer.px)).toBeLessThan(20)
})
