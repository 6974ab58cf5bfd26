import type { GameDriver } from './engine/view/GameDriver.ts'
import { main } from './startup/view/Main.ts'
import { withFile } from './startup/view/programFailure.ts'

/** The page's first program. It is small, so that the page shows something while the rest arrives. */
const ready = main.run(loadProgram).then(() => window.game.ready)

// Tools may wait for the game before it is there.
window.game = { ready } as GameDriver

async function loadProgram(): Promise<void> {
  try {
    await import('./main.ts')
    // to a browser, an empty file is as good as any
    if (window.game.ready === ready) throw new Error('it is empty')
  } catch (error) {
    throw await withFile(error as Error)
  }
}
