/** What the shell says about itself. */
interface About {
  arguments: string[]
  platform: string
  mainPath: string
}

const secretKey = 'shell'

/**
 * The desktop program around the page: its arguments, its window, and the files below the game's own folder, whose
 * paths look like "save/slot0.save".
 */
export class DesktopShell {
  readonly arguments: readonly string[]
  private readonly about: About
  private readonly secret: string

  private constructor(secret: string, about: About) {
    this.secret = secret
    this.about = about
    this.arguments = about.arguments
  }

  /** Nothing in a plain browser. */
  static async connect(): Promise<DesktopShell | null> {
    const secret = takeSecret()
    const response = secret === null ? null : await call(secret, 'about').catch(() => null)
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
    await this.call('quit')
    window.close()
  }

  // Files

  async exists(path: string): Promise<boolean> {
    const response = await this.call('exists', { path })
    return (await response.json()).exists
  }

  /** Names in a folder; none when there is no such folder. */
  async list(path: string): Promise<string[]> {
    return (await this.call('list', { path })).json()
  }

  async read(path: string): Promise<Uint8Array | null> {
    const response = await this.call('read', { path })
    return response.status === 204 ? null : new Uint8Array(await response.arrayBuffer())
  }

  /** Resolves when the file is down. A crash meanwhile leaves the old one whole. */
  async write(path: string, bytes: Uint8Array<ArrayBuffer>): Promise<void> {
    await this.call('write', { path }, bytes)
  }

  async makeFolder(path: string): Promise<void> {
    await this.call('makeFolder', { path })
  }

  async rename(path: string, to: string): Promise<void> {
    await this.call('rename', { path, to })
  }

  async remove(path: string): Promise<void> {
    await this.call('remove', { path })
  }

  /** The store's client is no part of this program. */
  loadSteam(): null {
    return null
  }

  private call(operation: string, query?: Record<string, string>, body?: BodyInit): Promise<Response> {
    return call(this.secret, operation, query, body)
  }

  /** One request stays open for as long as the page is there: the program ends with it. */
  private async stay(): Promise<void> {
    const response = await this.call('stay')
    await response.text()
  }
}

async function call(
  secret: string,
  operation: string,
  query: Record<string, string> = {},
  body?: BodyInit,
): Promise<Response> {
  const response = await fetch(`/shell/${operation}?${new URLSearchParams(query)}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${secret}` },
    body,
  })
  if (!response.ok) throw new Error(`${operation} ${query.path ?? ''}: ${await response.text()}`)
  return response
}

/** It comes in the address of the first page, and is kept for when that is loaded again; no other page reads either. */
function takeSecret(): string | null {
  const fresh = new URLSearchParams(location.hash.slice(1)).get(secretKey)
  if (fresh === null) return sessionStorage.getItem(secretKey)
  sessionStorage.setItem(secretKey, fresh)
  history.replaceState(null, '', location.pathname + location.search)
  return fresh
}
