import { ContentError } from '../../content/build.ts'

/** Runs a tool's work; a failure is told in a few words, and by a status that scripts see. */
export async function runTool(work: (args: string[]) => Promise<void>): Promise<void> {
  let status = 0
  try {
    await work(process.argv.slice(2))
  } catch (error) {
    console.error(error instanceof ContentError ? error.message : firstLine(error))
    status = 1
  }
  // not before all that was printed has arrived
  process.stdout.write('', () => process.exit(status))
}

/** What went wrong. A page adds who asked it, and a stack. */
export function firstLine(error: unknown): string {
  const [line] = String(error instanceof Error ? error.message : error).split('\n', 1)
  return line!.replace(/^page\.evaluate: (\w*Error: )?/, '')
}
