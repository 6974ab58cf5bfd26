import { $gameTemp } from '../game.ts'

/**
 * Something that the display is to show once: a score that pops up, a figure that comes apart. A constant stands for each
 * kind. The model asks by it, and whoever draws reads it in every step:
 *
 *     export const dissolve = new DisplayRequest<Dissolve>()
 *     dissolve.ask({ x, y })
 *     private readonly dissolves = dissolve.reader()
 *     for (const { x, y } of this.dissolves.take()) ...
 *
 * Requests are numbered, and every reader knows how far it has come: there may be several, or none.
 */
export class DisplayRequest<Details = void> {
  ask(details: Details): void {
    $gameTemp.displayRequests().add(this, details)
  }

  reader(): RequestReader<Details> {
    return new RequestReader(this)
  }
}

export class RequestReader<Details> {
  private readonly kind: DisplayRequest<Details>
  private seen = 0

  constructor(kind: DisplayRequest<Details>) {
    this.kind = kind
  }

  /** Each request once, the oldest first. */
  take(): readonly Details[] {
    const { seen } = this
    this.seen = lastNumber
    return seen === lastNumber ? none : $gameTemp.displayRequests().after(seen, this.kind)
  }
}

const none: readonly never[] = []

/** Of all requests, whatever game made them. */
let lastNumber = 0

/** The requests that a display may still want to see. */
export class DisplayRequests {
  private waiting: { number: number; kind: object; details: unknown }[] = []
  private atLastStep = 0

  add(kind: object, details: unknown): void {
    this.waiting.push({ number: ++lastNumber, kind, details })
  }

  after<Details>(seen: number, kind: DisplayRequest<Details>): Details[] {
    const unseen = this.waiting.filter(request => request.number > seen && request.kind === kind)
    return unseen.map(({ details }) => details as Details)
  }

  /** What the step before asked for has been shown by now. Between two maps everything waits. */
  endStep(): void {
    if (this.waiting.length > 0) this.waiting = this.waiting.filter(({ number }) => number > this.atLastStep)
    this.atLastStep = lastNumber
  }

  drop(): void {
    this.waiting = []
  }
}
