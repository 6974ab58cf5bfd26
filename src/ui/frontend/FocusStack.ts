/** What can have the keys and touches, and give them up while something lies over it. */
export interface Control {
  active(): void
  deactive(): void
}

/** Has them while there is nothing to press: a game loads, or the scene leaves. */
export const nobody: Control = { active() {}, deactive() {} }

/** Who has the keys and touches: whoever came last. The others wait beneath. */
export class FocusStack {
  private readonly waiting: Control[] = []
  private readonly ground: () => Control
  private current: Control | null = null

  /** `ground` has them as long as nobody else does. */
  constructor(ground: () => Control) {
    this.ground = ground
  }

  enter(control: Control): void {
    const below = this.current ?? this.ground()
    below.deactive()
    this.waiting.push(below)
    this.current = control
    control.active()
  }

  /** Whoever waited beneath has them again. */
  leave(): void {
    const below = this.waiting.pop()
    if (!below) return
    this.current!.deactive()
    this.current = this.waiting.length > 0 ? below : null
    below.active()
  }
}
