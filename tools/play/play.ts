import { readFile, writeFile } from 'node:fs/promises'
import { type PlayScript, stepsOf } from './PlayScript.ts'
import { firstLine } from './runTool.ts'

/** A game that a tool drives: in this process or in a page. */
export interface Playable {
  step(count: number): void | Promise<void>
  /** When `step` fails, the last one is to blame. */
  stepsBegun(): number | Promise<number>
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
  let step = 0
  let done = 0
  const advance = async (to: number) => {
    if (to <= done) return
    try {
      await game.step(to - done)
    } catch (error) {
      step = await game.stepsBegun()
      throw error
    }
    done = to
  }
  const playStep = async () => {
    await advance(step - 1)
    for (const [at, action, held] of script.keys) if (at === step) await game.press(action, held)
    for (const [at, text] of script.do) if (at === step) await game.run(text)
    await advance(step)
    for (const [at, look] of script.look)
      if (at === step) onLook({ step, look, value: (await game.look(look)) ?? null })
    if (script.shots.includes(step)) await onShot?.(step)
    if (script.save?.[1] === step) await writeFile(script.save[0], await game.save())
    if (script.load?.[1] === step) await game.load(await readFile(script.load[0]))
  }
  try {
    for (step of new Set([...stepsOf(script), script.steps])) await playStep()
  } catch (error) {
    throw new Error(`Step ${step}: ${firstLine(error)}`, { cause: error })
  }
}
