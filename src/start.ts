import type { GameDriver } from './engine/view/GameDriver.ts'
import { main } from './startup/view/Main.ts'

/** The page's first program. It is small, so that the page shows something while the rest arrives. */
const ready = main.run(() => import('./main.ts')).then(() => window.game.ready)

// Tools may wait for the game before it is there.
window.game = { ready } as GameDriver
