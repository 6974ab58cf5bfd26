import { eyeball } from './kits/eye.ts'
import type { CreatureMove } from './kits/pose.ts'

const yawn = '#B9E06A'

/** An eye that opens, stares and shuts again; how fast, depends on who is looking. */
const look = (steps: number, isShutting = false): CreatureMove => {
  const frames = [
    { eyes: 'shut' },
    { eyes: 'half', squash: 0.96 },
    { eyes: 'open' },
    { eyes: 'wide', squash: 1.04, open: 1, glow: 1 },
  ] as const
  return { frames: isShutting ? [...frames].reverse() : frames, speed: frames.map(() => steps), once: true }
}
const opening = { stand: look(7), easy: look(9), hard: look(5) }
const shutting = { reverse: look(7, true), reverse_easy: look(9, true), reverse_hard: look(5, true) }

export const plagueEye = eyeball({
  name: 'plague_eye1',
  called: { stand: 'plague_eye1' },
  body: [64, 72],
  iris: yawn,
  lid: '#6A5480',
  root: 'nerves',
  pupil: 'slit',
  moves: { ...opening, ...shutting },
})

/** Two that guard a door. */
export const bigEye = eyeball({
  name: 'black_eye',
  body: [130, 130],
  iris: '#5C50FF',
  lid: '#3A3266',
  root: 'nerves',
  pupil: 'slit',
})

export const smallEye = eyeball({
  name: 'black_eye2',
  body: [90, 90],
  iris: '#FF8FA3',
  lid: '#3A3266',
  root: 'nerves',
})
