/**
 * `npm start`: brings the release up to date, serves it and opens it in a window.
 * `-- --no-open` only serves it, `--port N` says where; all else goes to the game (`width=1440`).
 * `npm run dev` serves the sources as they are, and loads the page again when they or the content change.
 */
import { runShell } from '../shell/main.ts'
import { folders } from '../shell/server.ts'
import { startDevServer } from './lib/dev.ts'
import { readOptions } from './lib/options.ts'
import { buildRelease, releaseFolder } from './lib/release.ts'

try {
  const { dev, ...options } = readOptions(process.argv.slice(2))
  if (!dev) await buildRelease()
  const files = dev ? await startDevServer() : folders([releaseFolder])
  await runShell({ ...options, files })
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
process.exit()
