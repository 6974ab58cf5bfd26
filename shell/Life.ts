import type { ServerResponse } from 'node:http'

const slices = 10

/** How long the program runs: as long as a page is there, and until what it asked for is done. */
export class Life {
  /** Settles when it is time to stop. */
  readonly over: Promise<void>
  private readonly finish: () => void
  private readonly work = new Set<Promise<unknown>>()
  /** A page has been there. */
  wasSeen = false
  private pages = 0
  private timer: NodeJS.Timeout | undefined
  private readonly patience: number

  /** A page that is loaded again, or a computer that wakes up, needs a moment: so many milliseconds. */
  constructor(patience = 5000) {
    this.patience = patience
    let finish = () => {}
    this.over = new Promise(resolve => {
      finish = resolve
    })
    this.finish = finish
  }

  /** The page keeps one request open for as long as it lives. */
  stay(response: ServerResponse): void {
    clearTimeout(this.timer)
    this.pages++
    this.wasSeen = true
    response.writeHead(200, { 'Content-Type': 'text/plain', 'Cache-Control': 'no-store' }).flushHeaders()
    response.on('close', () => {
      this.pages--
      this.endUnlessPage()
    })
  }

  /** Ends soon, unless a page is there or comes meanwhile. */
  endUnlessPage(): void {
    clearTimeout(this.timer)
    if (this.pages === 0) this.wait(slices)
  }

  /** In slices: after a sleep one of them is over at once, but not all. */
  private wait(slicesLeft: number): void {
    if (slicesLeft === 0) this.end()
    else this.timer = setTimeout(() => this.wait(slicesLeft - 1), this.patience / slices)
  }

  /** Work in hand is finished first. */
  async during<T>(work: Promise<T> | T): Promise<T> {
    const promise = Promise.resolve(work)
    this.work.add(promise)
    try {
      return await promise
    } finally {
      this.work.delete(promise)
    }
  }

  end(): void {
    clearTimeout(this.timer)
    Promise.allSettled(this.work).then(this.finish)
  }
}
