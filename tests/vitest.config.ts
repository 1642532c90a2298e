import {fileURLToPath} from 'node:url'
import {defineConfig} from 'vitest/config'

const here = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** Walks through the built app in a real browser. */
export default defineConfig({
  root: here('..'),
  resolve: {
    alias: [
      {find: '~assets', replacement: here('../assets')},
      {find: '~/platform/current', replacement: here('../src/platform/fake/current.ts')},
      {find: '~', replacement: here('../src')},
    ],
  },
  test: {
    include: ['tests/**/*.test.ts'],
    environment: 'node',
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // A browser and a world each: more at once would measure the machine.
    maxWorkers: 3,
  },
})
