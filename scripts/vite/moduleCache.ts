import {existsSync} from 'node:fs'
import {dirname, join} from 'node:path'
import type {Plugin} from 'vitest/config'

const OWN_IMPORT = /(?:from |import ?\(?)'([~.][^']*)'/g
const SUFFIXES = ['.web.tsx', '.web.ts', '.tsx', '.ts', '/index.ts']

/**
 * Vitest keeps transformed modules between runs, with their imports resolved. This adds to a module's cache key which
 * files its imports mean, so that renaming `x.ts` to `x.tsx` or adding `x.web.ts` is noticed.
 */
export const moduleCacheKeys: Plugin = {
  name: 'module-cache-keys',
  configureVitest({project, experimental_defineCacheKeyGenerator: defineKey}) {
    const {root} = project.config
    defineKey(({id, sourceCode}) => {
      if (id.includes('/node_modules/')) return undefined
      const suffixes = [...sourceCode.matchAll(OWN_IMPORT)].map(([, specifier]) => {
        const path = specifier!.startsWith('~')
          ? join(root, specifier!.replace('~/', 'src/').replace('~assets', 'assets'))
          : join(dirname(id), specifier!)
        return SUFFIXES.find(suffix => existsSync(path + suffix))
      })
      return suffixes.join()
    })
  },
}
