/** The browser's app in one script, for a page without a browser (`page.ts`). Players never get this build. */
import {fileURLToPath} from 'node:url'
import {defineConfig, type Plugin} from 'vite'
import appConfig from '../../vite.config.ts'

/** They would be most of the script, and nobody here reads them. */
const withoutTranslations: Plugin = {
  name: 'without-translations',
  enforce: 'pre',
  load: id => (/src\/texts\/[^/]+\.json$/.test(id) ? '{}' : undefined),
}

export default defineConfig(env => {
  const app = appConfig(env)
  return {
    ...app,
    plugins: [...app.plugins!.filter(plugin => (plugin as Plugin).name !== 'split-texts'), withoutTranslations],
    build: {
      target: 'node20',
      outDir: '.cache/evening-page',
      copyPublicDir: false,
      minify: false,
      reportCompressedSize: false,
      rollupOptions: {
        input: fileURLToPath(new URL('../../src/app/main.web.tsx', import.meta.url)),
        external: ['idb-keyval'],
        output: {
          format: 'iife',
          entryFileNames: 'app.js',
          codeSplitting: false,
          globals: {'idb-keyval': 'database'},
        },
        checks: {emptyImportMeta: false},
      },
    },
  }
})
