/**
 * `npm start`: builds what has changed, serves the game and opens it in a window.
 * `-- --no-open` only serves it, `--port N` says where; all else goes to the game (`width=1440`).
 * `npm run dev` serves the sources as they are, and loads the page again when they or the content change.
 */
import { runShell } from '../shell/main.ts'
import { folders } from '../shell/server.ts'
import { buildAll, contentFolder, gameFolder } from './lib/build.ts'
import { startDevServer } from './lib/dev.ts'
import { readOptions } from './lib/options.ts'

try {
  const { dev, ...options } = readOptions(process.argv.slice(2))
  if (dev) await runShell({ ...options, files: await startDevServer() })
  else if (await buildAll()) await runShell({ ...options, files: folders([gameFolder, contentFolder]) })
  else throw new Error('The game could not be built; what is printed above tells why.')
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
process.exit()
