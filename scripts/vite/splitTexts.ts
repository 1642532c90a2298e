/**
 * Keeps the English texts out of the first scripts, except those that the scripts of sign-in and home name.
 * The others are one script, which is added to the imports of whatever may read them, so the browser runs it first.
 * A translation is split in the same way; what may read its later part is imported through `withAllTexts`.
 * Development, unit tests and phones use whole tables.
 */
import {readFileSync} from 'node:fs'
import {fileURLToPath} from 'node:url'
import {normalizePath, runnerImport, type Plugin, type Rolldown} from 'vite'
import {COMPOSED_FIRST_KEYS} from '../../src/base/texts/split/keys.ts'

type Chunk = Rolldown.RenderedChunk
type Chunks = Readonly<Record<string, Chunk>>

const source = (path: string) => normalizePath(fileURLToPath(new URL(`../../src/${path}`, import.meta.url)))
const TABLE = source('texts/english.ts')
const FIRST = source('base/texts/split/first.ts')
const LATER = source('base/texts/split/later.ts')
/** These, with all that they import, must show without the later texts. */
const FIRST_SCREENS = [
  'app/main.web.tsx',
  'app/App.tsx',
  'auth/screens/all.ts',
  'dashboard/screens/DashboardScreen.tsx',
].map(source)

/** Translations are modules of our own, whose parts are filled in when it is known which texts the first screens name. */
const TRANSLATION = /[\\/]texts[\\/]([\w-]+)\.json$/
const MODULE = /^\0texts:(first|later):(.+)$/
const PLACEHOLDER = /__(first|later)_(\w+)_TEXTS__/g
const nameOf = (language: string) => language.replace('-', '_')
const IMPORT = /(?<!typeof )\bimport\((['"])~\/([^'"]+)\1\)/g

function chunkWith(chunks: Chunks, module: string) {
  const found = Object.values(chunks).find(chunk => chunk.moduleIds.includes(module))
  if (!found) throw new Error(`${module} is in no script`)
  return found
}

const ownModules = (chunk: Chunk) =>
  chunk.moduleIds.filter(id => id.startsWith(source('')) && !id.startsWith(source('texts/')))
const wordsIn = (chunk: Chunk) => ownModules(chunk).flatMap(id => chunk.modules[id]?.code?.match(/\w+/g) ?? [])

function split(english: Readonly<Record<string, string>>, chunks: Chunks) {
  const firstChunks = new Set(FIRST_SCREENS.map(module => chunkWith(chunks, module)))
  for (const chunk of firstChunks) for (const file of chunk.imports) firstChunks.add(chunks[file]!)

  const named = new Set([...firstChunks].flatMap(wordsIn))
  const first = new Map<string, string>()
  const later = new Map<string, string>()
  for (const [key, text] of Object.entries(english)) {
    const part = named.has(key) || COMPOSED_FIRST_KEYS.test(key) ? first : later
    part.set(key, text)
  }

  // A component can read a text without naming it, as in `role.description`.
  const needsLater = (chunk: Chunk) =>
    !firstChunks.has(chunks[chunk.fileName]!) &&
    (ownModules(chunk).some(id => id.endsWith('.tsx')) || wordsIn(chunk).some(word => later.has(word)))
  return {first, later, needsLater, laterFile: chunkWith(chunks, LATER).fileName}
}

const literal = (texts: ReadonlyMap<string, string>) => JSON.stringify(Object.fromEntries(texts))

/** The part of a translation that holds the same texts as the English one. */
const partOf = (translation: Readonly<Record<string, string>>, english: ReadonlyMap<string, string>) =>
  JSON.stringify(Object.fromEntries(Object.entries(translation).filter(([key]) => english.has(key))))

export function splitTexts(): Plugin {
  let english: Record<string, string>
  let parts: ReturnType<typeof split> | undefined
  const translations = new Map<string, string>()
  return {
    name: 'split-texts',
    // Not for the showrooms and measures that are built from another page.
    apply: (config, {command}) =>
      command === 'build' && [config.build?.rollupOptions?.input].flat().includes('index.html'),
    enforce: 'pre',
    async buildStart() {
      const table = await runnerImport<{english: typeof english}>(TABLE, {resolve: {alias: {'~/': source('')}}})
      english = table.module.english
      parts = undefined
      this.emitFile({type: 'chunk', id: LATER, name: 'later-texts'})
    },
    resolveId: {
      filter: {id: [TRANSLATION, MODULE]},
      handler(id) {
        const language = TRANSLATION.exec(id)?.[1]
        if (!language) return id
        translations.set(nameOf(language), source(`texts/${language}.json`))
        return `\0texts:first:${language}`
      },
    },
    load: {
      filter: {id: [TABLE, MODULE]},
      handler(id) {
        const [, part, language] = MODULE.exec(id) ?? []
        if (!part || !language) return `export {english} from ${JSON.stringify(FIRST)}`
        const later = JSON.stringify(`\0texts:later:${language}`)
        return [
          `export default __${part}_${nameOf(language)}_TEXTS__`,
          ...(part === 'first' ? [`export const later = () => import(${later})`] : []),
        ].join('\n')
      },
    },
    transform: {
      filter: {id: /[\\/]src[\\/].*\.tsx?$/, code: /\bimport\(['"]~\//},
      handler(code) {
        const waiting = code.replace(IMPORT, (statement, _, path: string) =>
          path.startsWith('texts/') || FIRST_SCREENS.some(screen => screen.startsWith(source(path)))
            ? statement
            : `withAllTexts(${statement})`,
        )
        return waiting === code ? null : `import {withAllTexts} from '~/base/texts/strings';${waiting}`
      },
    },
    renderChunk(code, chunk, _, {chunks}) {
      const {first, later, needsLater, laterFile} = (parts ??= split(english, {...chunks}))
      const translation = chunk.moduleIds.find(id => MODULE.test(id))
      if (translation)
        return code.replace(PLACEHOLDER, (_, part: string, language: string) =>
          partOf(JSON.parse(readFileSync(translations.get(language)!, 'utf8')), part === 'first' ? first : later),
        )
      if (chunk.moduleIds.includes(FIRST)) return code.replace('__FIRST_TEXTS__', () => literal(first))
      if (chunk.moduleIds.includes(LATER)) return code.replace('__LATER_TEXTS__', () => literal(later))
      return needsLater(chunk) ? `import './${laterFile.split('/').at(-1)}';${code}` : null
    },
  }
}
