/** `npm test` collects which fields of records and events have had a value: `gallery.test.ts` names the others. */
import {randomUUID} from 'node:crypto'
import {readdirSync, readFileSync, writeFileSync} from 'node:fs'
import {join} from 'node:path'

/** The folder of the notes, one file for each test file. */
export const {FIELD_NOTES: notes} = process.env

export function writeNotes(fields: ReadonlyMap<string, boolean>) {
  const seen = [...fields].filter(([, isSeen]) => isSeen).map(([field]) => field)
  writeFileSync(join(notes!, `${randomUUID()}.json`), JSON.stringify(seen))
}
export const readNotes = () =>
  new Set(readdirSync(notes!).flatMap(file => JSON.parse(readFileSync(join(notes!, file), 'utf8')) as string[]))
