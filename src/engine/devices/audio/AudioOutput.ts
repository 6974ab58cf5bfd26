import { warnOnce } from '../../model/warn.ts'

/** The loudspeaker: one context for all sounds. Without a context (no sound device) everything stays silent. */
export class AudioOutput {
  readonly context: AudioContext | null
  readonly master: GainNode | null
  private paused = false

  constructor(open: () => AudioContext = () => new AudioContext({ latencyHint: 'interactive' })) {
    this.context = attempt(open)
    this.master = this.context?.createGain() ?? null
    this.master?.connect(this.context!.destination)
  }

  isRunning(): boolean {
    return this.context?.state === 'running'
  }

  /** Stands still: every sound goes on from where it was. */
  pause(): void {
    this.paused = true
    this.context?.suspend().catch(() => {})
  }

  /** Also when it still seems to run: the pause may be on its way. */
  resume(): void {
    this.paused = false
    this.context?.resume().catch(() => {})
  }

  /** Browsers keep a page silent until somebody touches it; called at every touch. */
  wake(): void {
    if (!this.paused && this.context && !this.isRunning()) this.context.resume().catch(() => {})
  }
}

function attempt(open: () => AudioContext): AudioContext | null {
  try {
    return open()
  } catch (error) {
    warnOnce(`There is no sound: ${error}`)
    return null
  }
}
