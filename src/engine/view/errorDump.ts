import type { DesktopShell } from '../devices/shell/DesktopShell.ts'
import { DEBUG } from '../devices/Utils.ts'

/** Keeps a crash of the finished game as a file, for whoever is asked about it. */
export async function writeErrorDump(shell: DesktopShell, text: string): Promise<void> {
  if (DEBUG) return
  await shell.makeFolder('error')
  await shell.write(`error/error${Date.now()}`, new TextEncoder().encode(text))
}
