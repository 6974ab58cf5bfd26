import { once } from 'node:events'
import type { ReadStream } from 'node:fs'
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import sirv from 'sirv'
import { reply, type Services, serve } from './services.ts'

export type Handler = (request: IncomingMessage, response: ServerResponse, next: () => void) => void

/** Serves folders as they are now; where several have a file, the first. */
export function folders(paths: string[]): Handler {
  // looked up at each request: a release may be built anew while somebody plays the last one
  const handlers = paths.map(path => sirv(path, { dev: true, etag: true, setHeaders: secure }))
  return (request, response, next) => {
    const from = (index: number): void =>
      index < handlers.length ? handlers[index]!(request, response, () => from(index + 1)) : next()
    response.once('pipe', (file: ReadStream) => {
      // it may go with the old release as it is being opened
      file.once('error', () => response.destroy())
      // else it would stay open when a page leaves in the middle
      response.once('close', () => file.destroy())
    })
    try {
      from(0)
    } catch {
      response.destroy()
    }
  }
}

/** What is served may be read by nobody but the page that came from here, and shown in no other. */
function secure(response: ServerResponse): void {
  response.setHeader('Cache-Control', 'no-cache')
  response.setHeader('Cross-Origin-Resource-Policy', 'same-origin')
  response.setHeader('Content-Security-Policy', "frame-ancestors 'none'")
  response.setHeader('X-Content-Type-Options', 'nosniff')
}

/** A server that only this machine can reach. The services stay away when none are given. */
export function createGameServer(files: Handler, services: Services | null): Server {
  return createServer((request, response) => {
    if (services && request.url!.startsWith('/shell/')) return serve(services, request, response)
    // a page that is loaded again asks for all its files before it can say that it is there
    if (services?.life.wasSeen) services.life.endUnlessPage()
    files(request, response, () => reply(response, 404, 'text/plain', 'There is no such file.'))
  })
}

/** Listens on the port, or where it may move and that is taken, on the next free one. Answers the address. */
export async function listen(server: Server, port: number, mayMove: boolean): Promise<string> {
  try {
    server.listen(port, '127.0.0.1')
    await once(server, 'listening')
  } catch (error) {
    // Windows keeps whole rows of ports to itself
    const { code = '' } = error as NodeJS.ErrnoException
    if (!['EADDRINUSE', 'EACCES'].includes(code)) throw error
    if (mayMove) return listen(server, port + 1, mayMove)
    throw new Error(`Port ${port} is taken (${code}); another may be free, or the game runs there already.`)
  }
  return new URL(`http://127.0.0.1:${(server.address() as AddressInfo).port}`).href
}
