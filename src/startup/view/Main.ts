import { SilentSocket } from './SilentSocket.ts'
import { StartScreen } from './StartScreen.ts'
import { workers } from './workers.ts'

/** Brings up the page: a spinner, the threads beside it, then the game itself. */
export class Main {
  private readonly screen = new StartScreen()
  private readonly running = new Map<string, Worker>()

  /** Rejects when the game's program can't be read or fails while it sets itself up; the page then says so. */
  async run(loadProgram: () => Promise<unknown>): Promise<void> {
    this.screen.showLoadingSpinner()
    // the development server tells its page through one that something has changed
    if (!import.meta.env.DEV) Object.assign(window, { WebSocket: SilentSocket })
    this.loadWorkers()
    try {
      await loadProgram()
    } catch (error) {
      this.printError('Failed to load', (error as Error).message)
      throw error
    }
  }

  private loadWorkers(): void {
    for (const [name, start] of Object.entries(workers)) {
      const worker = start()
      worker.addEventListener('error', () => this.running.delete(name))
      this.running.set(name, worker)
    }
  }

  /** Nothing when it has failed: its work is then done here. */
  getWorker(name: string): Worker | undefined {
    return this.running.get(name)
  }

  /** For failures before the game draws; later ones have the crash screen. */
  printError(name: string, message: string): void {
    this.screen.printError(name, message)
  }

  /** The game draws by itself from now on. */
  eraseLoadingSpinner(): void {
    this.screen.eraseLoadingSpinner()
  }
}

export const main = new Main()
