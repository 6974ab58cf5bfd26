import { defineConfig, mergeConfig } from 'vitest/config'
import { ClosingLine } from './tools/lib/ClosingLine.ts'
import { SideBySide } from './tools/lib/SideBySide.ts'
import vite from './vite.config.ts'

/** Tests in the real world, without and with a page. */
const plays = [
  'content/world/{events,tiled}/**/*.test.ts',
  'tools/play/**/*.test.ts',
  'tests/saves/**/*.test.ts',
]
const pages = ['tests/browser/**/*.test.ts']

export default mergeConfig(
  vite,
  defineConfig({
    test: {
      reporters: ['default', new ClosingLine()],
      sequence: { sequencer: SideBySide },
      // What is tried counts its own steps. How long those take is up to the machine, and slow is not broken.
      testTimeout: 1_200_000,
      hookTimeout: 1_200_000,
      expect: { poll: { timeout: 300_000 } },
      projects: [
        {
          extends: true,
          test: {
            name: 'parts',
            include: ['**/*.test.ts'],
            exclude: ['node_modules/**', 'build/**', ...plays, ...pages],
          },
        },
        {
          extends: true,
          test: {
            name: 'plays',
            include: plays,
            globalSetup: ['tests/setup/content.ts'],
          },
        },
        {
          extends: true,
          test: {
            name: 'pages',
            include: pages,
            globalSetup: ['tests/setup/content.ts', 'tests/setup/browser.ts'],
            setupFiles: ['tests/setup/pages.ts'],
          },
        },
      ],
    },
  }),
)
