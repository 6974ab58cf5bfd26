import { defineConfig } from 'vite'

export default defineConfig({
  base: './',
  // A missing file is missing; it is not the page once more.
  appType: 'mpa',
  // The built content stands at the root of the page: data/, img/, audio/, effects/, fonts/, icon/.
  publicDir: 'build/content',
  define: {
    __BUILD_SETTINGS__: process.env.BUILD_SETTINGS ?? '{}',
  },
  build: {
    // The release carries the content in packs.
    copyPublicDir: false,
    license: { fileName: 'licences.md' },
    emptyOutDir: true,
    target: 'es2023',
    chunkSizeWarningLimit: 4000,
    // Every browser that can run the program has this itself.
    modulePreload: { polyfill: false },
    rolldownOptions: {
      output: {
        // With any other letter, browsers keep the whole program at two bytes a letter.
        charset: 'ascii',
        // It first fills its tables, in long loops that browsers run far faster in a small file. See `announceFiles`.
        codeSplitting: { groups: [{ name: 'fflate', test: /node_modules.fflate/ }] },
      },
    },
  },
  server: {
    watch: { ignored: ['**/build/**'] },
  },
  optimizeDeps: {
    // Not the pages below build/, which come and go.
    entries: ['index.html'],
    // Named here, so that none is found late: the page would load twice.
    include: [
      'pixi.js',
      'pixi.js/filters',
      'pixi.js/graphics',
      'pixi.js/mesh',
      'pixi.js/sprite-nine-slice',
      'pixi.js/sprite-tiling',
      'pixi-filters',
      'fflate',
      '@rgrove/parse-xml',
      '@e965/xlsx',
    ],
  },
})
