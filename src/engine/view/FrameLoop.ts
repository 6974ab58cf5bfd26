import { stepTime } from '../model/playTime.ts'

/**
 * Calls back once for every frame that the display draws, with the milliseconds since the last. A hidden window draws
 * none; the game plays on there by a timer.
 */
export class FrameLoop {
  private readonly tick: (elapsed: number) => void
  private cancel: (() => void) | null = null
  private last = 0

  constructor(tick: (elapsed: number) => void) {
    this.tick = tick
  }

  start(): void {
    if (this.cancel) return
    this.last = performance.now()
    this.schedule()
    document.addEventListener('visibilitychange', this.reschedule)
  }

  stop(): void {
    this.cancel?.()
    this.cancel = null
    document.removeEventListener('visibilitychange', this.reschedule)
  }

  isRunning(): boolean {
    return this.cancel !== null
  }

  private schedule(): void {
    if (document.hidden) {
      const timer = setTimeout(() => this.onFrame(performance.now()), stepTime)
      this.cancel = () => clearTimeout(timer)
    } else {
      const request = requestAnimationFrame(this.onFrame)
      this.cancel = () => cancelAnimationFrame(request)
    }
  }

  /** What was asked for before may never come now. */
  private reschedule = (): void => {
    this.cancel?.()
    this.schedule()
  }

  private onFrame = (now: number): void => {
    this.schedule()
    const elapsed = now - this.last
    this.last = now
    this.tick(elapsed)
  }
}
