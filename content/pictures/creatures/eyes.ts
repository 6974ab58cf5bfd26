import { eyeball } from './kits/eye.ts'
import type { CreatureMove } from './kits/pose.ts'

const yawn = '#B9E06A'

/** Opens and stares, or shuts; each frame lasts so many steps. */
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

/** One that has come back, and is only half awake. */
const drowsy = ({ frames, ...move }: CreatureMove): CreatureMove => ({
  ...move,
  frames: frames.map(pose => ({ squash: pose.squash, eyes: pose.eyes === 'shut' ? 'shut' : 'half' })),
})
const opens = look(9)
const shuts = look(13, true)

/** An eye in the dream of Tobrel's other self. */
export const dreamEye = eyeball({
  name: 'tobrel_plague_eye1',
  called: { stand: 'tobrel_plague_eye1', again: 'tobrel_plague_eye12' },
  body: [104, 88],
  iris: '#D34F7A',
  lid: '#2A2350',
  root: 'nerves',
  moves: { stand: shuts, reverse: opens, again: drowsy(shuts), reverse2: drowsy(opens) },
})

/** Two that guard a door. */
export const bigEye = eyeball({
  name: 'black_eye',
  body: [130, 130],
  anchor: 'middle',
  iris: '#5C50FF',
  lid: '#3A3266',
  root: 'nerves',
  pupil: 'slit',
})

export const smallEye = eyeball({
  name: 'black_eye2',
  body: [90, 90],
  anchor: 'middle',
  iris: '#FF8FA3',
  lid: '#3A3266',
  root: 'nerves',
})
