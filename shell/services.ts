import type { IncomingMessage, ServerResponse } from 'node:http'
import { ForbiddenPath, type GameFolder } from './GameFolder.ts'
import type { Life } from './Life.ts'
import { isSecret } from './secret.ts'

const largestFile = 64 * 1024 * 1024

export interface Services {
  secret: string
  folder: GameFolder
  life: Life
  /** What the page is told about the program it runs in. */
  about: { arguments: string[]; platform: string; mainPath: string }
}

class Refusal extends Error {
  readonly status: number
  constructor(status: number, message: string) {
    super(message)
    this.status = status
  }
}

type Answer = Buffer | object | null | undefined

/** One entry for each thing that the page can ask for. */
const operations: Record<string, (services: Services, path: string, call: Call) => Promise<Answer> | Answer> =
  {
    about: ({ about }) => about,
    exists: ({ folder }, path) => folder.exists(path).then(exists => ({ exists })),
    list: ({ folder }, path) => folder.list(path),
    read: ({ folder }, path) => folder.read(path),
    write: async ({ folder }, path, { request }) => folder.write(path, await bodyOf(request)).then(done),
    makeFolder: ({ folder }, path) => folder.makeFolder(path).then(done),
    rename: ({ folder }, path, { query }) => folder.rename(path, query.get('to') ?? '').then(done),
    remove: ({ folder }, path) => folder.remove(path).then(done),
    quit: ({ life }) => {
      life.end()
      return {}
    },
  }
const done = () => ({})

interface Call {
  request: IncomingMessage
  query: URLSearchParams
}

/**
 * Other pages can make a browser call us too: under a name of their own that leads here, or with their origin in the
 * request. And other programs can call, which don't know the secret.
 */
function refuseStrangers({ headers, socket }: IncomingMessage, secret: string): void {
  const { host = '', origin, authorization } = headers
  // as browsers write it: without the port where that is the usual one
  const names = ['127.0.0.1', 'localhost'].map(name => new URL(`http://${name}:${socket.localPort}`).host)
  if (!names.includes(host) || origin !== `http://${host}` || !isSecret(secret, authorization))
    throw new Refusal(403, 'This is not the game.')
}

/** Answers calls to `/shell/OPERATION?path=...`; nobody gets anything without this start's secret. */
export async function serve(
  services: Services,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<void> {
  try {
    refuseStrangers(request, services.secret)
    const url = new URL(request.url!, 'http://shell')
    const name = url.pathname.slice('/shell/'.length)
    if (request.method !== 'POST') throw new Refusal(405, 'Calls are POST requests.')
    if (name === 'stay') return services.life.stay(response)
    const operation = Object.hasOwn(operations, name) ? operations[name] : undefined
    if (!operation) throw new Refusal(404, `There is no "${name}".`)
    const query = url.searchParams
    const answer = await services.life.during(
      operation(services, query.get('path') ?? '', { request, query }),
    )
    if (answer === null) response.writeHead(204).end()
    else if (Buffer.isBuffer(answer)) reply(response, 200, 'application/octet-stream', answer)
    else reply(response, 200, 'application/json', JSON.stringify(answer))
  } catch (error) {
    const status = error instanceof Refusal ? error.status : error instanceof ForbiddenPath ? 400 : 500
    reply(response, status, 'text/plain; charset=utf-8', (error as Error).message)
  }
}

export function reply(response: ServerResponse, status: number, type: string, body: string | Buffer): void {
  const headers = { 'Content-Type': type, 'X-Content-Type-Options': 'nosniff', 'Cache-Control': 'no-store' }
  response.writeHead(status, headers).end(body)
}

/** Rejects when the page goes away in the middle. */
async function bodyOf(request: IncomingMessage): Promise<Buffer> {
  const pieces: Buffer[] = []
  let length = 0
  for await (const piece of request) {
    length += piece.length
    if (length > largestFile) throw new Refusal(413, 'The file is too large.')
    pieces.push(piece)
  }
  return Buffer.concat(pieces)
}
