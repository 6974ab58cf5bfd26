/** The motors of a pad, as the page offers them. */
export interface Actuator {
  playEffect(
    type: 'dual-rumble',
    effect: { duration: number; strongMagnitude: number; weakMagnitude: number },
  ): Promise<unknown>
}

/** Shakes the last connected pad. A weak shake never ends a strong one. */
export class Rumble {
  actuator: Actuator | null = null
  private playing = 0
  private effects = 0

  play(duration: number, magnitude: number): void {
    if (magnitude >= this.playing) this.playDirectly(duration, magnitude)
  }

  playDirectly(duration: number, magnitude: number): void {
    if (magnitude <= 0 || !this.actuator) return
    this.playing = magnitude
    const effect = ++this.effects
    // an effect that a stronger one replaced ends too: that end says nothing about the new one
    const end = () => {
      if (effect === this.effects) this.playing = 0
    }
    this.actuator
      .playEffect('dual-rumble', { duration, strongMagnitude: magnitude, weakMagnitude: magnitude })
      .then(end, end)
  }

  drop(): void {
    this.actuator = null
    this.playing = 0
    this.effects++
  }
}
