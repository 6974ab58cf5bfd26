/** Files below the game's own folder, through the desktop program. Paths look like "save/slot0.save". */
export class ShellFiles {
  /** Proves to the program that its own page is asking. */
  readonly secret: string

  constructor(secret: string) {
    this.secret = secret
  }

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

  protected call(operation: string, query?: Record<string, string>, body?: BodyInit): Promise<Response> {
    return callShell(this.secret, operation, query, body)
  }
}

/** Rejects when the program refuses, or is no longer there. */
export async function callShell(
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
