import { defineConfig, mergeConfig } from 'vitest/config'
import { ClosingLine } from './tools/lib/ClosingLine.ts'
import vite from './vite.config.ts'

export default mergeConfig(
  vite,
  defineConfig({
    test: {
      include: ['**/*.test.ts'],
      exclude: ['node_modules/**', 'build/**'],
      reporters: ['default', new ClosingLine()],
      // Pages without a graphics card share the processors: slow is not broken.
      testTimeout: 60_000,
      hookTimeout: 60_000,
    },
  }),
)
