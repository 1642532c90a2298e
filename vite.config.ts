import react from '@vitejs/plugin-react'
import {fileURLToPath} from 'node:url'
import type {Plugin} from 'vite'
import {defineConfig} from 'vitest/config'
import manifest from './package.json' with {type: 'json'}
import './scripts/settings.mjs'
import {contentSecurityPolicy} from './scripts/vite/contentSecurityPolicy.ts'
import {moduleCacheKeys} from './scripts/vite/moduleCache.ts'
import {splitTexts} from './scripts/vite/splitTexts.ts'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))
const testing = !!process.env.VITEST
process.env.BRINDLEMOOR_BUILD_NUMBER ||= String(manifest.buildNumber)
/** Settings of the build, from the environment: the README says what they mean. */
const settings = [
  'BRINDLEMOOR_BUILD_NUMBER',
  'BRINDLEMOOR_SERVERS',
  'BRINDLEMOOR_SITE',
  'BRINDLEMOOR_BOT_CHECK_INVISIBLE',
  'BRINDLEMOOR_BOT_CHECK_VISIBLE',
  'BRINDLEMOOR_APP_STORE_ID',
  'BRINDLEMOOR_REVIEWER_ID',
  'BRINDLEMOOR_DEVELOPMENT_HOST',
]

/** The app is fetched with the page, not after its first script. Its style sheet stands at the end, where it does not hold back the splash. */
const fetchAppAtOnce: Plugin = {
  name: 'fetch-app-at-once',
  transformIndexHtml: {
    order: 'post',
    handler(_, {bundle, path}) {
      const app = Object.values(bundle ?? {}).find(file => file.type === 'chunk' && file.name === 'app')
      if (app?.type !== 'chunk' || path !== '/index.html') return
      const link = (rel: string, file: string) => ({tag: 'link', attrs: {rel, crossorigin: true, href: `./${file}`}})
      return [
        {...link('modulepreload', app.fileName), injectTo: 'head'},
        ...[...app.viteMetadata!.importedCss].map(file => ({...link('stylesheet', file), injectTo: 'body' as const})),
      ]
    },
  },
}

/** Other sites fetch the picture of a shared link only by its whole address. */
const linkPreview: Plugin = {
  name: 'link-preview',
  transformIndexHtml: {
    order: 'post',
    handler: html =>
      html.replace(/(?<=property="og:image" content=")[^"]*(?=link-preview)/, path =>
        process.env.BRINDLEMOOR_SITE ? `${process.env.BRINDLEMOOR_SITE}/` : path,
      ),
  },
}

export default defineConfig(({mode}) => ({
  plugins: [react({compiler: true}), fetchAppAtOnce, linkPreview, splitTexts(), contentSecurityPolicy, moduleCacheKeys],
  publicDir: 'assets/out/app',
  resolve: {
    alias: [
      {find: '~assets', replacement: here('assets')},
      // Unit tests run on the recording platform, and without a network.
      ...(testing
        ? [
            {find: '~/platform/current', replacement: here('src/platform/fake/current.ts')},
            {find: '~/ui/pictures/glyphFiles', replacement: here('src/ui/pictures/glyphFiles.ts')},
          ]
        : []),
      {find: '~', replacement: here('src')},
      {find: /^react-native$/, replacement: here('src/platform/web/react-native.web.ts')},
    ],
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
    mainFields: testing ? ['browser', 'module', 'main'] : undefined,
  },
  define: testing
    ? {}
    : {
        'process.env.NODE_ENV': JSON.stringify(mode),
        ...Object.fromEntries(settings.map(name => [`process.env.${name}`, JSON.stringify(process.env[name] ?? '')])),
      },
  build: {
    target: ['chrome111', 'firefox115', 'safari16.2'],
    outDir: 'dist',
    // The credits show them.
    license: {fileName: 'licences.json'},
    chunkSizeWarningLimit: 2000,
    rollupOptions: {
      input: ['index.html', 'alreadyOpenPage.html'],
      output: {
        codeSplitting: {
          groups: [
            // React and the toolkit change less often than the app: browsers keep them. What fetches the other pieces belongs to them.
            {
              name: 'toolkit',
              test: /preload-helper|node_modules[\\/](react|react-dom|react-native-web|scheduler|redux|react-redux|redux-thunk|@react-navigation)[\\/]/,
              priority: 3,
            },
            // What every start needs comes in one piece, with all that it imports.
            {name: 'app', test: /src[\\/]app[\\/]App\.tsx/, priority: 2},
            // So does home: two dozen small files would compress badly and wait for each other.
            {name: 'home', test: /src[\\/]dashboard[\\/]screens[\\/]DashboardScreen\.tsx/, priority: 1},
          ],
        },
      },
    },
  },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'server/**/*.test.ts', 'assets/**/*.test.ts'],
    environment: 'happy-dom',
    globalSetup: ['tests/firstAssets.ts'],
    setupFiles: ['tests/setupFieldNotes.ts', 'tests/setup.ts'],
    server: {deps: {inline: true}},
    experimental: {fsModuleCache: true, fsModuleCachePath: here('.cache/unit-modules')},
    // Slow machines are slow, not wrong.
    testTimeout: 30_000,
  },
}))
