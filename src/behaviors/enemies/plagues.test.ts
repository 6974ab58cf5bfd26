import { expect, it } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'
import type { BigEye, SmallEye } from './doorEyes.ts'
import type { BlackFog } from './plagues.ts'

const floor = 960

/** Somebody at (1000, y) who looks to the right, with the heroine at `x` on the floor, and more ground where asked. */
function begin(number: number, x: number, y: number, difficulty = 0, ...more: Parameters<typeof block>[]) {
  learn([
    'black_cell_attack',
    'contaminants_attack',
    'pathogens_attack',
    'evil_wall_thick_bullet2',
    'evil_wall_purple_bullet2',
    'evil_wall_laser2',
  ])
  const settings = [behaves(number, 500 + number, { skipSmoothfloor: true, facing: 'right' })]
  const run = beginMadeUpGame([
    madeUpMap([{ x: 10, y: 9, pages: [page(settings)] }], { height: 12, width: 40 }),
  ])
  $gameSystem._difficulty = difficulty
  layGround(block(0, floor, 3840, floor + 192), ...more.map(place => block(...place)))
  const event = $gameMap.event(1) as Game_Event
  event.placeAt(1000, y)
  event._enableHibernate = false
  $gamePlayer.placeAt(x, floor)
  return { run, event }
}

const isThere = (name: string) => $gameMap.dynamicCharacters().some(body => nameOf(body) === name)

it.each([
  [-1, 1, 101],
  [0, 21, 91],
  [1, 51, 81],
])(
  'at difficulty %s the fog takes aim in step %s of being seen, and shines %s steps later',
  (difficulty, aims, shines) => {
    const { run, event } = begin(179, 1010, 700, difficulty)
    const fog = event.statemBehavior() as BlackFog
    for (let i = 0; i < 60 && !event.isVisibleInScreen(-100); i++) run.step()
    const stepsUntil = (isDone: () => boolean) => {
      let steps = 0
      for (; !isDone() && steps < 400; steps++) run.step()
      return steps
    }
    const waited = fog.attackWait - 300
    expect(waited + stepsUntil(() => fog.isAttacking)).toBe(aims)
    expect(stepsUntil(() => isThere('Game_BlackFogRay'))).toBe(shines)
  },
)

it('blows go through the fog but while it takes aim', () => {
  const { run, event } = begin(179, 1010, 700)
  const fog = event.statemBehavior() as BlackFog
  const body = event.battleObject()!
  const isOpen = () => [body.getBuffVal('def_up') === 0, !body.immueStaggerAttack]
  run.steps(5)
  expect(isOpen()).toEqual([false, false])
  for (let i = 0; i < 90 && !fog.isAttacking; i++) run.step()
  expect(isOpen()).toEqual([true, true])
  run.steps(95)
  expect(isOpen()).toEqual([false, false])
})

it('a cell goes round in its room, clockwise, and in the open every six seconds', () => {
  const room: Parameters<typeof block>[] = [
    [800, 400, 1300, 450],
    [800, 400, 850, 960],
    [1250, 400, 1300, 960],
  ]
  const { run, event } = begin(180, 3000, 900, 0, ...room)
  const corners: string[] = []
  for (let i = 0; i < 900; i++) {
    run.step()
    const corner = `${event.px > 1100 ? 'right' : 'left'} ${event.py > 700 ? 'below' : 'above'}`
    if (corners.at(-1) !== corner) corners.push(corner)
  }
  expect(corners.slice(0, 5)).toEqual([
    'left below',
    'right below',
    'left below',
    'left above',
    'right above',
  ])

  const open = begin(180, 3000, 500)
  open.run.steps(420)
  const [x, y] = [open.event.px, open.event.py]
  open.run.steps(20)
  expect([x > 1800, open.event.px === x, open.event.py > y]).toEqual([true, true, true])
})

it('a contaminant follows the heroine along its ceiling, and no farther', () => {
  const { run, event } = begin(181, 2400, 500, 0, [900, 400, 1600, 500])
  run.steps(400)
  expect(event.py).toBe(500)
  expect(event.px).toBeGreaterThan(1450)
  expect(event.px).toBeLessThan(1600)
  $gamePlayer.placeAt(1200, floor)
  run.steps(200)
  expect(Math.abs(event.px - 1200)).toBeLessThan(30)
})

it('a pathogen walks four seconds, stands two, and comes back', () => {
  const { run, event } = begin(182, 3400, floor - 40)
  run.steps(240)
  const there = event.px
  run.steps(100)
  expect([there > 1300, Math.abs(event.px - there) < 10]).toEqual([true, true])
  run.steps(400)
  expect(event.px).toBeLessThan(1050)
})

it('the eyes before the door watch until they are woken', () => {
  const { run, event } = begin(183, 700, 700, 0, [800, 400, 1300, 450])
  const eye = event.statemBehavior() as BigEye
  run.steps(60)
  expect(event.py).toBe(700)
  Object.assign(eye, { isStarted: true, initY: 700 })
  const shots: [string, number][] = []
  for (let i = 0; i < 1200; i++) {
    const before = event.isBodyAttacking()
    run.step()
    if (event.isBodyAttacking() && !before)
      shots.push([event.fightState._bodyAttacking, Math.round(event.py / 10) * 10])
  }
  // at the floor, where it began, at the ceiling, and again
  expect(shots.slice(0, 4)).toEqual([
    ['evil_wall_purple_bullet2', 900],
    ['evil_wall_thick_bullet2', 700],
    ['evil_wall_purple_bullet2', 510],
    ['evil_wall_thick_bullet2', 700],
  ])
})

it('the small eye sends its ray every three seconds, and stays on its way', () => {
  const { run, event } = begin(184, 700, 700, 0, [800, 400, 1300, 450])
  ;(event.statemBehavior() as SmallEye).isStarted = true
  run.steps(179)
  expect(event.isBodyAttacking()).toBe(false)
  run.steps(3)
  expect(event.fightState._bodyAttacking).toBe('evil_wall_laser2')
  const before = event.py
  run.steps(10)
  expect(event.py).not.toBe(before)
})
