/** Calls back once for every frame that the display draws, with the milliseconds since the last. */
export class FrameLoop {
  private readonly tick: (elapsed: number) => void
  private request = 0
  private last = 0

  constructor(tick: (elapsed: number) => void) {
    this.tick = tick
  }

  start(): void {
    if (this.request) return
    this.last = performance.now()
    this.request = requestAnimationFrame(this.onFrame)
  }

  stop(): void {
    cancelAnimationFrame(this.request)
    this.request = 0
  }

  isRunning(): boolean {
    return this.request !== 0
  }

  private onFrame = (now: number): void => {
    this.request = requestAnimationFrame(this.onFrame)
    const elapsed = now - this.last
    this.last = now
    this.tick(elapsed)
  }
}
