export const keyRepeatWait = 20
export const keyRepeatInterval = 5

interface Latest {
  action: string
  time: number
}

/** Menus listen to these, play to all others; each side has a latest action of its own. */
export function isUIKeyName(action: string): boolean {
  return action === 'ok' || action === 'cancel'
}

/** Which actions are held, for how many steps, and which went down last: what every question about input rests on. */
export class ActionState {
  private readonly held = new Map<string, boolean>()
  private readonly before = new Map<string, boolean>()
  private readonly times = new Map<string, number>()
  private latestGame: Latest = { action: '', time: 0 }
  private latestUI: Latest = { action: '', time: 0 }

  set(action: string, held: boolean): void {
    this.held.set(action, held)
  }

  clear(): void {
    this.held.clear()
    this.before.clear()
    this.times.clear()
    this.latestGame = { action: '', time: 0 }
    this.latestUI = { action: '', time: 0 }
  }

  /** Begins a step: edges since the step before hold for exactly this one. Answers whether something went down. */
  update(): boolean {
    this.ageLatest(this.latestGame)
    this.ageLatest(this.latestUI)
    for (const [action, time] of this.times)
      if (this.held.get(action)) this.times.set(action, time + 1)
      else this.times.delete(action)
    let anyDown = false
    for (const [action, held] of this.held) {
      if (held && !this.before.get(action)) {
        anyDown = true
        const latest = this.latestOf(action)
        latest.action = action
        latest.time = 0
        this.times.set(action, 0)
      }
      this.before.set(action, held)
    }
    return anyDown
  }

  isPressed(action: string): boolean {
    return this.held.get(action) === true
  }

  /** True once a press: the question uses it up. */
  isTriggered(action: string): boolean {
    const latest = this.latestOf(action)
    if (latest.action !== action || latest.time !== 0) return false
    latest.time++
    return true
  }

  isStrictTriggered(action: string): boolean {
    return this.times.get(action) === 0
  }

  isRepeated(action: string): boolean {
    const { action: latest, time } = this.latestOf(action)
    return latest === action && (time === 0 || (time >= keyRepeatWait && time % keyRepeatInterval === 0))
  }

  isLongPressed(action: string): boolean {
    const latest = this.latestOf(action)
    return latest.action === action && latest.time >= keyRepeatWait
  }

  private latestOf(action: string): Latest {
    return isUIKeyName(action) ? this.latestUI : this.latestGame
  }

  private ageLatest(latest: Latest): void {
    if (latest.action && this.held.get(latest.action)) latest.time++
    else latest.action = ''
  }
}
