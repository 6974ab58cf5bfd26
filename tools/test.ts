/** `npm test`: builds the game, checks the sources and runs all tests; `npm test -- src/core` only those there. */
import { requireChromium } from './lib/chromium.ts'
import { keepDuration } from './lib/durationOfTests.ts'
import { commands, run } from './lib/project.ts'
import { buildRelease } from './lib/release.ts'

const files = process.argv.slice(2)

try {
  const CHROMIUM = requireChromium()
  // once, before tests that need it run side by side
  await buildRelease({})
  const faults = await run('tools/check.ts')
  const failures = await run(commands.vitest, ['run', ...files], { CHROMIUM })
  if (faults !== 0) console.error('The tests are done, but `npm run check` finds faults: see above.')
  process.exitCode = faults || failures
  if (files.length === 0 && process.exitCode === 0) await keepDuration(performance.now() / 1000)
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
