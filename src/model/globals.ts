/** The running game, for everything above the engine. Read these at each use; keep none in a field. */
export * from '../engine/model/game.ts'
