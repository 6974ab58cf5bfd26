import { expect, it } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { block, layGround } from '../../physics/testing/yard.ts'
import { learn } from '../../statem/testing/arena.ts'
import { beginWithEvent } from '../testing/beginWithEvent.ts'

const inAir = { skipSmoothfloor: true }
const room = { left: 400, top: 200, right: 1400, bottom: 900 }

/** Somebody in a room without an exit, facing left; the heroine is outside. */
function begin(behavior: number, template: number, ...skills: string[]) {
  learn(skills, { cd: 30 })
  const { run, event } = beginWithEvent(behaves(behavior, template, inAir))
  const { left, top, right, bottom } = room
  layGround(
    block(0, 0, 3840, top),
    block(0, bottom, 3840, 1920),
    block(0, top, left, bottom),
    block(right, top, right + 100, bottom),
  )
  event.placeAt(900, 500)
  event.setupPageSettings()
  event.placeAt(900, 500)
  // awake, wherever the heroine is
  event.battleObject()!.hibernateDistanceExpand = 4000
  $gamePlayer.placeAt(3000, bottom)
  return { run, event }
}

/** The walls that it comes to, one after the other. */
function wallsOf(event: Game_Event, step: () => void, steps: number): string {
  const { left, top, right, bottom } = room
  let walls = ''
  for (let i = 0; i < steps; i++) {
    step()
    const { l, t, r, b } = event.hitOffsets()
    const at =
      (event.px + r >= right - 34 && 'r') ||
      (event.py + b >= bottom - 8 && 'b') ||
      (event.px - l <= left + 34 && 'l') ||
      (event.py - t <= top + 8 && 't')
    if (at && !walls.endsWith(at)) walls += at
  }
  return walls
}

it('a crawling cloud goes round its room the way that it faced', () => {
  const { run, event } = begin(52, 93, 'dark_cloud2_attack')
  expect(wallsOf(event, () => run.step(), 4000)).toMatch(/^lbrtlbr/)
})

it('a tuna goes round its room and never sticks', () => {
  const { run, event } = begin(41, 72, 'tunas_attack', 'tunas_change_direction')
  const walls = wallsOf(event, () => run.step(), 3000)
  expect(walls.length).toBeGreaterThan(6)
})

it('a pufferfish swells when the heroine is near, follows her for four seconds, and is gone with a bang', () => {
  const { run, event } = begin(40, 71, 'globefish_attack')
  run.steps(100)
  expect(event.characterName()).not.toMatch(/big/)
  event.placeAt(event.px, 800)
  $gamePlayer.placeAt(event.px + 200, room.bottom)
  run.steps(20)
  expect(event.characterName()).toMatch(/big/)
  run.steps(200)
  expect([event.isDeath(), event.opacity()]).toEqual([false, 255])
  run.steps(40)
  expect(event.opacity()).toBe(0)
  run.steps(40)
  expect(event.isDeath()).toBe(true)
})
