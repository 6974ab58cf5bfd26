/** `npm test`: builds the content, checks the sources and runs all tests; `npm test -- src/core` only those there. */
import { buildContentApart } from './lib/build.ts'
import { requireChromium } from './lib/chromium.ts'
import { commands, run } from './lib/project.ts'

try {
  const CHROMIUM = requireChromium()
  if ((await buildContentApart()) !== 0) throw new Error('Without its content the game can not be tested.')
  const faults = await run(commands.tool, ['tools/check.ts'])
  const failures = await run(commands.vitest, ['run', ...process.argv.slice(2)], { CHROMIUM })
  if (faults !== 0) console.error('The tests are done, but `npm run check` finds faults: see above.')
  process.exitCode = faults || failures
} catch (error) {
  console.error((error as Error).message)
  process.exitCode = 1
}
