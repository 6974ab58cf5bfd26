import type { GameDriver } from './engine/view/GameDriver.ts'
import { main } from './startup/view/Main.ts'

/** The page's first program. It is small, so that the page shows something while the rest arrives. */
const ready = main.run(loadProgram).then(() => window.game.ready)

// Tools may wait for the game before it is there.
window.game = { ready } as GameDriver

async function loadProgram(): Promise<void> {
  await import('./main.ts')
  // to a browser, an empty file is as good as any
  if (window.game.ready === ready) throw new Error('There is no program')
}
