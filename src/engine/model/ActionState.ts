/** Menus listen to these, play to all others; each side has a latest action of its own. */
export function isUIKeyName(action: string): boolean {
  return action === 'ok' || action === 'cancel'
}

/** The action of its side that went down last, and for how many steps it has been held. */
interface Latest {
  action: string
  time: number
}

/**
 * Which actions are held, for how long, and which went down last: what every question about input rests on. Edges may
 * come at any time; `update`, once a step, settles them, and all answers hold until the next one.
 */
export class ActionState {
  /** In steps. */
  keyRepeatWait = 20
  keyRepeatInterval = 5

  /** Of several actions that go down in one step, the last in here becomes the latest. */
  private readonly held = new Map<string, boolean>()
  private readonly before = new Map<string, boolean>()
  /** All that are held, in the order in which they went down, each with its steps. */
  _latestButtonArr: { button: string; time: number }[] = []
  /** Let go before any step has seen them held: a tap between two steps still counts for the next one. */
  private readonly tapped = new Set<string>()
  private readonly latestGame: Latest = { action: '', time: 0 }
  private readonly latestUI: Latest = { action: '', time: 0 }

  set(action: string, held: boolean): void {
    const wasHeld = this.held.get(action) === true
    if (held) {
      // let go and pressed again between two steps: a new press all the same
      if (!wasHeld || this.tapped.delete(action)) this.before.set(action, false)
      this.held.set(action, true)
    } else if (wasHeld && !this.before.get(action)) this.tapped.add(action)
    else this.held.set(action, false)
  }

  /** Lets go of every action but these. */
  releaseAllBut(kept: ReadonlySet<string | undefined>): void {
    for (const action of this.held.keys()) if (!kept.has(action)) this.set(action, false)
  }

  clear(): void {
    this.held.clear()
    this.before.clear()
    this._latestButtonArr = []
    this.tapped.clear()
    for (const latest of [this.latestGame, this.latestUI]) {
      latest.action = ''
      latest.time = 0
    }
  }

  /** Begins a step: edges since the step before hold for exactly this one. Answers whether something went down. */
  update(): boolean {
    this.releaseTapped()
    this.ageLatest(this.latestGame)
    this.ageLatest(this.latestUI)
    this._latestButtonArr = this._latestButtonArr.filter(({ button }) => this.isStillHeld(button))
    for (const latest of this._latestButtonArr) latest.time++
    let anyDown = false
    for (const [action, held] of this.held) {
      if (held && !this.before.get(action)) {
        anyDown = true
        const latest = this.latestOf(action)
        latest.action = action
        latest.time = 0
        this._latestButtonArr.push({ button: action, time: 0 })
      }
      this.before.set(action, held)
    }
    return anyDown
  }

  isPressed(action: string): boolean {
    return this.held.get(action) === true
  }

  /** Went down in this step and nothing else of its side after it. The first to ask has it; later ones hear no. */
  isTriggered(action: string): boolean {
    const latest = this.latestOf(action)
    if (latest.action !== action || latest.time !== 0) return false
    latest.time++
    return true
  }

  /** Went down in this step, whatever else did and whoever asked. */
  isStrictTriggered(action: string): boolean {
    return this._latestButtonArr.some(({ button, time }) => button === action && time === 0)
  }

  /** Something went down in this step. */
  hasNewAction(): boolean {
    return this._latestButtonArr.at(-1)?.time === 0
  }

  isRepeated(action: string): boolean {
    const { action: latest, time } = this.latestOf(action)
    if (latest !== action) return false
    return time === 0 || (time >= this.keyRepeatWait && time % this.keyRepeatInterval === 0)
  }

  isLongPressed(action: string): boolean {
    const latest = this.latestOf(action)
    return latest.action === action && latest.time >= this.keyRepeatWait
  }

  private releaseTapped(): void {
    for (const action of this.tapped)
      if (this.before.get(action)) {
        this.held.set(action, false)
        this.tapped.delete(action)
      }
  }

  private isStillHeld(action: string): boolean {
    return this.held.get(action) === true && this.before.get(action) === true
  }

  private latestOf(action: string): Latest {
    return isUIKeyName(action) ? this.latestUI : this.latestGame
  }

  private ageLatest(latest: Latest): void {
    if (this.isStillHeld(latest.action)) latest.time++
    else latest.action = ''
  }
}
