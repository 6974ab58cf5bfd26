import { pace } from './pace.ts'

/** Loads some things at a time. Of those that wait, the one added last comes first. */
export class LoadingPool<T> {
  private readonly load: (entry: T) => unknown
  private readonly limit: number
  private readonly waiting: T[] = []
  private working = 0
  private failure: { error: unknown } | null = null
  private settle: (() => void) | null = null

  constructor(load: (entry: T) => unknown, limit = 8) {
    this.load = load
    this.limit = limit
  }

  /** Also while others load. Answers whether it has started. */
  add(entry: T): boolean {
    if (this.working >= this.limit) {
      this.waiting.push(entry)
      return false
    }
    void this.work(entry)
    return true
  }

  private async work(entry: T): Promise<void> {
    this.working++
    try {
      await this.load(entry)
      await pace.breathe()
    } catch (error) {
      this.failure ??= { error }
      this.waiting.length = 0
    }
    this.working--
    const next = this.waiting.pop()
    if (next !== undefined) void this.work(next)
    if (this.isEmpty() || this.failure) this.settle?.()
  }

  isEmpty(): boolean {
    return this.allLength() === 0
  }

  /** Started and waiting ones. */
  allLength(): number {
    return this.working + this.waiting.length
  }

  /** Resolves when nothing is left to load; rejects with the first failure, and starts nothing after it. */
  async finished(): Promise<void> {
    if (!this.isEmpty() && !this.failure)
      await new Promise<void>(resolve => {
        this.settle = resolve
      })
    if (this.failure) throw this.failure.error
  }
}
