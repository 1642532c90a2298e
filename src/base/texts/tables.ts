/** The languages' tables, as far as they have been fetched. */
import {shareInFlight} from '~/base/loads'
import {languages, type Language, type LanguageCode} from '~/base/texts/languages'
import type {Table} from '~/base/texts/strings'
import {english} from '~/texts/english'

export const tables: Partial<Record<LanguageCode, Table>> = {en: english}
const rests: Partial<Record<LanguageCode, () => Promise<void>>> = {}

/** The texts of a language, with those of the language that it is built on. */
function merged({spell}: Language, own?: Table, below?: Table): Table {
  if (!below || !spell) return {...below, ...own}
  return {...Object.fromEntries(Object.entries(below).map(([key, text]) => [key, spell(text)])), ...own}
}

/** Enough for the first screens; `loadWholeTable` brings the rest. */
export async function loadTable(code: LanguageCode) {
  if (tables[code]) return
  const language = languages[code]!
  const [own, below] = await Promise.all([language.load?.(), language.on && languages[language.on]!.load?.()])
  const table = merged(language, own?.default, below?.default)
  rests[code] = shareInFlight(async () => {
    const [ownRest, restBelow] = await Promise.all([own?.later?.(), below?.later?.()])
    Object.assign(table, merged(language, ownRest?.default, restBelow?.default))
    delete rests[code]
  })
  tables[code] = table
}

export async function loadWholeTable(code: LanguageCode) {
  await loadTable(code)
  await rests[code]?.()
}
