import { readFile, writeFile } from 'node:fs/promises'
import { type PlayScript, stepsOf } from './PlayScript.ts'

/** A game that a tool drives: in this process or in a page. */
export interface Playable {
  step(count: number): void | Promise<void>
  press(action: string, held: boolean): void | Promise<void>
  run(script: string): void | Promise<void>
  look(expression: string): unknown
  save(): Promise<Uint8Array>
  load(bytes: Uint8Array): Promise<void>
}

export interface Look {
  step: number
  look: string
  value: unknown
}

interface Watcher {
  onLook(look: Look): void
  onShot?(step: number): Promise<void>
}

/** Plays a script to its end. An error names the step in which it happened. */
export async function play(script: PlayScript, game: Playable, { onLook, onShot }: Watcher): Promise<void> {
  let done = 0
  const at = async (step: number) => {
    if (step > 0) {
      await advance(step - 1)
      for (const [at, action, held] of script.keys) if (at === step) await game.press(action, held)
      for (const [at, text] of script.do) if (at === step) await game.run(text)
      await advance(step)
    }
    for (const [at, look] of script.look)
      if (at === step) onLook({ step, look, value: (await game.look(look)) ?? null })
    if (script.shots.includes(step)) await onShot?.(step)
    if (script.save?.[1] === step) await writeFile(script.save[0], await game.save())
    if (script.load?.[1] === step) await game.load(await readFile(script.load[0]))
  }
  const advance = async (to: number) => {
    if (to > done) await game.step(to - done)
    done = Math.max(done, to)
  }
  for (const step of new Set([...stepsOf(script), script.steps])) {
    try {
      await at(step)
    } catch (error) {
      throw new Error(`Step ${step}: ${error instanceof Error ? error.message : error}`, { cause: error })
    }
  }
}
