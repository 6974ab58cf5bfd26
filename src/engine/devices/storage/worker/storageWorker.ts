import { ShellFiles } from '../../shell/ShellFiles.ts'
import { FileStorage } from '../FileStorage.ts'
import { KeyValueStorage } from '../KeyValueStorage.ts'
import { serveStorage } from './serveStorage.ts'

/** Compresses and writes saves while the game goes on. */
const answer = serveStorage(self, ({ shellSecret }, gameId) =>
  shellSecret === null ? new KeyValueStorage(gameId) : new FileStorage(new ShellFiles(shellSecret)),
)

self.addEventListener('message', event => answer(event.data))
