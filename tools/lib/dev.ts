import { join } from 'node:path'
import { createServer } from 'vite'
import type { Handler } from '../../shell/server.ts'
import { buildContentApart } from './build.ts'
import { gatheredFiles } from './gatheredFiles.ts'
import { projectFolder } from './project.ts'

/** Vite's server behind the shell's own. Pages are loaded again when a source or the built content has changed. */
export async function startDevServer(): Promise<Handler> {
  await buildContentApart()
  // what tells pages to load again has a port of its own, which else the whole network could reach
  const server = { middlewareMode: true, ws: { host: '127.0.0.1' } }
  const vite = await createServer({ root: projectFolder, server })
  let isStale = false
  let isBuilding = false
  const rebuild = async () => {
    isStale = true
    if (isBuilding) return
    isBuilding = true
    while (isStale) {
      isStale = false
      await buildContentApart()
    }
    isBuilding = false
    vite.ws.send({ type: 'full-reload' })
  }
  const content = join(projectFolder, 'content')
  vite.watcher.on('all', (_, path) => {
    if (path.startsWith(content)) void rebuild()
  })
  const gathered = gatheredFiles()
  return (request, response, next) =>
    gathered(request, response, () => vite.middlewares(request, response, next))
}
