import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { type Zippable, zipSync } from 'fflate'
import type { Handler } from '../../shell/server.ts'
import { contentFolder } from './build.ts'

/** Files by path; null for one that is missing. */
export type Files = Record<string, string | Buffer | null>

const list = 'data/resources.json'
/** Read by the browser itself, when it needs them. */
const alone = /^(audio\/bg|fonts\/)/

/** Answers the page's request for all files at once. These stand in place of the content's own. */
export function gatheredFiles(changed: Files = {}): Handler {
  const read = async (path: string): Promise<Uint8Array | null> => {
    const body = changed[path]
    if (body !== undefined) return body === null ? null : Buffer.from(body)
    const file = join(contentFolder, path)
    return existsSync(file) ? await readFile(file) : null
  }
  return async (request, response, next) => {
    if (!/^\/gathered\.zip(\?|$)/.test(request.url!)) return next()
    const names: string[] = JSON.parse(String(await read(list)))
    const files: Zippable = {}
    for (const path of new Set([...names, ...Object.keys(changed)])) {
      const bytes = alone.test(path) ? null : await read(path)
      if (bytes) files[path] = bytes
    }
    response.end(zipSync(files, { level: 0 }))
  }
}
