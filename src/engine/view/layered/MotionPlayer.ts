import { warnOnce } from '../../model/warn.ts'
import type { Motion, Motions, Track } from './LayeredModel.ts'

/** Runs one motion; another one that is asked for starts when the running one has come round. */
export class MotionPlayer {
  private readonly motions: Motions
  private motion: Motion | null = null
  private next: Motion | null = null
  private time = 0

  constructor(motions: Motions) {
    this.motions = motions
  }

  /** The first motion may begin somewhere on its way. */
  play(name: string, time = 0): void {
    const motion = Object.hasOwn(this.motions, name) ? this.motions[name]!() : null
    if (!motion) warnOnce(`No layered figure here has the motion "${name}"`)
    else if (this.motion) this.next = motion
    else {
      this.motion = motion
      this.time = time % motion.length
    }
  }

  step(): void {
    if (!this.motion) return
    this.time++
    if (this.time < this.motion.length) return
    this.time = 0
    this.motion = this.next ?? this.motion
    this.next = null
  }

  isAtStart(): boolean {
    return this.time === 0
  }

  /** Tells each track's value at this step. */
  pose(set: (track: Track, value: number) => void): void {
    if (!this.motion) return
    for (const track of this.motion.tracks) set(track, valueAt(track.keys, this.time, this.motion.length))
  }
}

function valueAt(keys: Track['keys'], time: number, length: number): number {
  let before = keys.length - 1
  for (let i = 0; i < keys.length && keys[i]![0] <= time; i++) before = i
  const [from, value] = keys[before]!
  const [to, target] = keys[(before + 1) % keys.length]!
  const way = (to - from + length) % length || length
  const share = ((time - from + length) % length) / way
  return value + (target - value) * (0.5 - Math.cos(share * Math.PI) / 2)
}
