import { AudioOutput } from '../../engine/devices/audio/AudioOutput.ts'
import { startOptions } from '../../engine/devices/startOptions.ts'
import { openScreen, type Screen } from '../../engine/view/openScreen.ts'
import { SilentSocket } from './SilentSocket.ts'
import { StartScreen } from './StartScreen.ts'
import { workers } from './workers.ts'

/** Brings up the page: a spinner, the threads beside it, then the game itself. */
export class Main {
  screen?: Screen
  /** Nothing in a page that tools drive. */
  loudspeaker?: AudioOutput
  private readonly startScreen = new StartScreen()
  private readonly running = new Map<string, Worker>()

  /** Rejects when the game's program can't be read or fails while it sets itself up; the page then says so. */
  async run(loadProgram: () => Promise<unknown>): Promise<void> {
    this.startScreen.showLoadingSpinner()
    // the development server tells its page through one that something has changed
    if (!import.meta.env.DEV) Object.assign(window, { WebSocket: SilentSocket })
    try {
      this.loadWorkers()
      const program = loadProgram()
      this.openDevices()
      await program
    } catch (error) {
      this.printError('Failed to load', (error as Error).message)
      throw error
    }
  }

  /** A browser takes its time for them. The thread has it while the program is on its way. */
  private openDevices(): void {
    this.screen = openScreen()
    if (!startOptions.has('manual')) this.loudspeaker = new AudioOutput()
  }

  private loadWorkers(): void {
    for (const [name, start] of Object.entries(workers)) {
      const worker = start()
      worker.addEventListener('error', event => {
        // else it would count as a failure of the page, too
        event.preventDefault()
        this.running.delete(name)
      })
      this.running.set(name, worker)
    }
  }

  /** Nothing when it has failed: its work is then done here. */
  getWorker(name: string): Worker | undefined {
    return this.running.get(name)
  }

  /** For failures before the game draws; later ones have the crash screen. */
  printError(name: string, message: string): void {
    this.startScreen.printError(name, message)
  }

  /** The game draws by itself from now on. */
  eraseLoadingSpinner(): void {
    this.startScreen.eraseLoadingSpinner()
  }
}

export const main = new Main()
