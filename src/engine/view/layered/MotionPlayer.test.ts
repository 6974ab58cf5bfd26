/*
 * Checks MotionPlayer's timing and blending through the values it hands to pose, with short
 * motions that all move the same track, so each number tells which motion runs at which step.
 */
import { expect, test, vi } from 'vitest'
import type { Motions } from './LayeredModel.ts'
import { MotionPlayer } from './MotionPlayer.ts'

const motions: Motions = {
  idle: () => ({
    length: 4,
    tracks: [
      {
        layer: 'head',
        moves: 'y',
        keys: [
          [0, 0],
          [2, 8],
        ],
      },
    ],
  }),
  nod: () => ({ length: 2, tracks: [{ layer: 'head', moves: 'y', keys: [[0, 100]] }] }),
  wave: () => ({ length: 2, tracks: [{ layer: 'head', moves: 'y', keys: [[0, 200]] }] }),
}

function playerOf(first: string) {
  const player = new MotionPlayer(motions)
  player.play(first)
  const head = () => {
    let value = Number.NaN
    player.pose((_track, y) => {
      value = Math.round(y)
    })
    return value
  }
  const run = (steps: number) =>
    Array.from({ length: steps }, () => {
      // Read before stepping, so the first value of a run belongs to the current time.
      const y = head()
      player.step()
      return y
    })
  return { player, run }
}

test('a motion runs round softly; the last one asked for follows at the end of the loop', () => {
  const { player, run } = playerOf('idle')
  expect(run(5)).toEqual([0, 4, 8, 4, 0])
  player.play('nod')
  player.play('wave')
  // Five steps through a loop of 4 leave time at 1, hence 4, 8, 4 first; "wave" has replaced "nod"
  // as the next motion.
  expect(run(5)).toEqual([4, 8, 4, 200, 200])
})

test('an unknown motion is told of, and the running one goes on', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  const { player, run } = playerOf('nod')
  player.play('dance')
  // Every object inherits this name, so a plain lookup would find a function.
  player.play('constructor')
  expect(run(4)).toEqual([100, 100, 100, 100])
  expect(warn).toHaveBeenCalledTimes(2)
})
