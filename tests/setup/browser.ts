/** Before all tests that open pages: the game is bundled, and one browser runs for them all. */
import type { TestProject } from 'vitest/node'
import { startSharedBrowser } from '../../tools/lib/chromium.ts'
import { buildPageProgram } from '../../tools/lib/pageProgram.ts'

declare module 'vitest' {
  interface ProvidedContext {
    program: string
    browser: string
  }
}

export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const build = async () => project.provide('program', await buildPageProgram())
  await build()
  project.onTestsRerun(build)
  const browser = await startSharedBrowser()
  project.provide('browser', browser.wsEndpoint())
  return () => browser.close()
}
