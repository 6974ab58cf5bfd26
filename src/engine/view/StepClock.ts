import { stepTime } from '../model/playTime.ts'

/** A display of about 60 Hz counts as one: its frames never run two steps, or none, for a few microseconds. */
const TOLERANCE = 2
const MAX_STEPS = 4

/** How many steps of 1/60 s a drawn frame runs. */
export class StepClock {
  speed = 1
  private owed = 0

  /** What exceeds the limit is dropped: after a stall the game goes on, it doesn't catch up. */
  steps(elapsed: number): number {
    const time = Math.abs(elapsed - stepTime) <= TOLERANCE ? 1 : Math.max(0, elapsed) / stepTime
    this.owed += time * this.speed
    const steps = Math.min(MAX_STEPS, Math.floor(this.owed + 1e-6))
    this.owed = steps === MAX_STEPS ? 0 : Math.max(0, this.owed - steps)
    return steps
  }
}
