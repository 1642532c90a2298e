/** The world's answers as another server may word them: for tests, with the option `otherWords`. */
import {isPlain} from '~/base/record'
import type {Reply} from './http.ts'

const DATE = /^\d{4}-\d\d-\d\dT[\d:.]+Z$/
/** A record's keys are names of fields; a table's keys are ids. */
const isRecord = (keys: readonly string[]) => keys.length > 0 && keys.every(key => /^[a-z][A-Za-z]*$/.test(key))
const isEmpty = (value: unknown) => typeof value === 'object' && !Object.keys(value ?? {}).length

/** Dates become milliseconds, and every record gets a field that this version of the app does not know. */
function reworded(value: unknown): unknown {
  if (typeof value === 'string') return DATE.test(value) ? Date.parse(value) : value
  if (Array.isArray(value)) return value.map(reworded)
  if (!isPlain(value)) return value
  const fields = Object.entries(value).map(([name, field]) => [name, reworded(field)])
  if (isRecord(Object.keys(value))) fields.push(['fieldOfNextVersion', {}])
  return Object.fromEntries(fields)
}

/** An answer without content in place of an empty one; all others reworded. */
export function answerInOtherWords(reply: Reply): Reply {
  const {status = 200, body, html, bytes} = reply
  if (status >= 300 || body === undefined || html !== undefined || bytes) return reply
  const plain: unknown = JSON.parse(JSON.stringify(body))
  return isEmpty(plain) ? {status: 204} : {...reply, body: reworded(plain)}
}

/** The arguments of an event of the game servers: JSON text, or a plain object. */
export const eventInOtherWords = (args: readonly unknown[]) =>
  args.map(arg => (typeof arg === 'string' ? JSON.stringify(reworded(JSON.parse(arg))) : reworded(arg)))
