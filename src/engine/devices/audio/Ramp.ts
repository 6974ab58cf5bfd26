/** A value that moves evenly to another. Not every browser tells how far a planned ramp has come, so it is reckoned here. */
export class Ramp {
  readonly from: number
  readonly to: number
  private readonly begin: number
  private readonly seconds: number

  constructor(from: number, to = from, begin = 0, seconds = 0) {
    this.from = from
    this.to = to
    this.begin = begin
    this.seconds = seconds
  }

  at(time: number): number {
    if (time >= this.begin + this.seconds) return this.to
    return this.from + ((this.to - this.from) * Math.max(0, time - this.begin)) / this.seconds
  }

  /** From wherever the value is now. */
  towards(to: number, now: number, seconds: number): Ramp {
    return new Ramp(this.at(now), to, now, seconds)
  }

  /** Hands the rest of the way, times `factor`, to a sound's parameter. Whatever was planned for it is dropped. */
  drive(parameter: AudioParam, now: number, factor = 1): void {
    const end = this.begin + this.seconds
    parameter.cancelScheduledValues(now)
    parameter.setValueAtTime(this.at(now) * factor, now)
    if (this.begin > now) parameter.setValueAtTime(this.from * factor, this.begin)
    if (end > now) parameter.linearRampToValueAtTime(this.to * factor, end)
  }
}
