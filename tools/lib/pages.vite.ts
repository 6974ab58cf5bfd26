import { join } from 'node:path'
import { defineConfig, mergeConfig } from 'vite'
import vite from '../../vite.config.ts'
import { namedModules } from './pageProgram.ts'
import { projectFolder } from './project.ts'

/** The game as tests and tools open it: few files, but for the modules that they work in, which keep their names. */
export default mergeConfig(
  vite,
  defineConfig({
    build: {
      minify: false,
      rolldownOptions: {
        input: {
          index: join(projectFolder, 'index.html'),
          empty: join(projectFolder, 'tests/browser/empty.html'),
          ...namedModules(),
        },
        preserveEntrySignatures: 'strict',
        output: { entryFileNames: '[name].js' },
      },
    },
  }),
)
