/** The languages' tables, as far as they have been fetched. */
import {shareInFlight} from '~/base/loads'
import {languages, type LanguageCode} from '~/base/texts/languages'
import type {Table} from '~/base/texts/strings'
import {english} from '~/texts/english'

export const tables: Partial<Record<LanguageCode, Table>> = {en: english}
const rests: Partial<Record<LanguageCode, () => Promise<void>>> = {}

/** Enough for the first screens; `loadWholeTable` brings the rest. */
export async function loadTable(code: LanguageCode) {
  if (tables[code]) return
  const {on, load} = languages[code]!
  const files = await Promise.all([...(on ? [languages[on]!.load()] : []), load()])
  const table = Object.assign({}, ...files.map(file => file.default))
  rests[code] = shareInFlight(async () => {
    const later = await Promise.all(files.map(file => file.later?.()))
    Object.assign(table, ...later.map(file => file?.default))
    delete rests[code]
  })
  tables[code] = table
}

export async function loadWholeTable(code: LanguageCode) {
  await loadTable(code)
  await rests[code]?.()
}
