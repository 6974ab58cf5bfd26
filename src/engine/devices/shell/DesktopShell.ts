import { callShell, ShellFiles } from './ShellFiles.ts'

/** What the shell says about itself. */
interface About {
  arguments: string[]
  platform: string
  mainPath: string
}

const secretKey = 'shell'

/** Milliseconds between two tries to reach the program. */
const pause = 200

/** The desktop program around the page: its arguments, its window and its files. */
export class DesktopShell extends ShellFiles {
  readonly arguments: readonly string[]
  private readonly about: About

  private constructor(secret: string, about: About) {
    super(secret)
    this.about = about
    this.arguments = about.arguments
  }

  /** Nothing in a plain browser. */
  static async connect(): Promise<DesktopShell | null> {
    const secret = takeSecret()
    const response = secret === null ? null : await callShell(secret, 'about').catch(() => null)
    if (!response) return null
    const shell = new DesktopShell(secret!, await response.json())
    void shell.stay()
    return shell
  }

  /** The operating system, by the names that Node.js has for them: "linux", "darwin", "win32". */
  platform(): string {
    return this.about.platform
  }

  /** Where the program itself lies. */
  mainPath(): string {
    return this.about.mainPath
  }

  // The window

  focus(): void {
    window.focus()
  }

  /** Also runs when the page is loaded again. */
  onClose(callback: () => void): void {
    window.addEventListener('pagehide', callback)
  }

  innerSize(): { width: number; height: number } {
    return { width: window.innerWidth, height: window.innerHeight }
  }

  moveBy(dx: number, dy: number): void {
    window.moveBy(dx, dy)
  }

  resizeBy(dx: number, dy: number): void {
    window.resizeBy(dx, dy)
  }

  /** Ends the program; the window goes with it. */
  async quit(): Promise<void> {
    // it may be gone already
    await this.call('quit').catch(() => {})
    window.close()
    // a tab of the usual browser stays open
    location.replace('about:blank')
  }

  /** The store's client is no part of this program. */
  loadSteam(): null {
    return null
  }

  /**
   * One request stays open for as long as the page is there: the program ends with it. A computer that falls asleep
   * breaks it off, so it is made again and again.
   */
  private async stay(): Promise<void> {
    for (;;) {
      const response = await this.call('stay').catch(() => null)
      await response?.text().catch(() => {})
      await new Promise(resolve => setTimeout(resolve, pause))
    }
  }
}

/** It comes in the address of the first page, and is kept for when that is loaded again; no other page reads either. */
function takeSecret(): string | null {
  const fresh = new URLSearchParams(location.hash.slice(1)).get(secretKey)
  if (fresh === null) return sessionStorage.getItem(secretKey)
  sessionStorage.setItem(secretKey, fresh)
  history.replaceState(null, '', location.pathname + location.search)
  return fresh
}
