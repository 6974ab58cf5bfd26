/** The desktop program: serves the game to its own window, and reads and writes files for it. */
import { fileURLToPath } from 'node:url'
import envPaths from 'env-paths'
import { GameFolder } from './GameFolder.ts'
import { Life } from './Life.ts'
import { openWindow } from './openWindow.ts'
import { newSecret } from './secret.ts'
import { createGameServer, type Handler, listen } from './server.ts'

/** Kept from start to start: a browser's own storage belongs to an address. */
const usualPort = 4720

export interface ShellOptions {
  files: Handler
  /** Handed on to the game, also as options of its address. */
  arguments: string[]
  /** `null`: the usual one, or any when that is taken. */
  port: number | null
  /** Without it the game is only served; it then keeps its saves in the browser. */
  window: boolean
}

/** Resolves when the game has ended. */
export async function runShell(options: ShellOptions): Promise<void> {
  const life = new Life()
  const folders = envPaths('tobrel', { suffix: '' })
  const services = options.window
    ? {
        life,
        secret: newSecret(),
        folder: await GameFolder.open(folders.data),
        about: {
          arguments: options.arguments,
          platform: process.platform,
          mainPath: fileURLToPath(import.meta.url),
        },
      }
    : null
  const server = createGameServer(options.files, services)
  const root = await listen(server, options.port ?? usualPort, options.port === null)
  const address = root + asQuery(options.arguments)
  console.log(`Tobrel is at ${address}`)
  let wasStopped = false
  const stop = () => {
    wasStopped = true
    life.end()
  }
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, stop)

  const window = services && (await openWindow(address, services.secret, folders.cache))
  // a browser that runs already takes the window over, and the one started for it ends before the page is there
  window?.closed.then(() => (life.wasSeen ? life.end() : life.endUnlessPage()))
  await life.over
  await window?.close()
  server.close()
  server.closeAllConnections()
  if (window && !life.wasSeen && !wasStopped) {
    console.error(
      'The game ended before its window was there. It needs a browser; `npm start -- --no-open` only serves it.',
    )
    process.exitCode = 1
  }
}

/** `width=1440 speedrun` as the page's address has it. */
function asQuery(args: string[]): string {
  const query = new URLSearchParams()
  for (const arg of args) {
    const [name = '', ...value] = arg.split('=')
    query.append(name, value.join('='))
  }
  return args.length > 0 ? `?${query}` : ''
}
