/** The world's answers as another server may word them: for tests, with the option `otherWords`. */
import {isPlain} from '~/base/record'
import type {Reply} from './http.ts'

const DATE = /^\d{4}-\d\d-\d\dT[\d:.]+Z$/
/** A record's keys are names of fields; a table's keys are ids. */
const isRecord = (keys: readonly string[]) => keys.length > 0 && keys.every(key => /^[a-z][A-Za-z]*$/.test(key))
const isEmpty = (value: unknown) => typeof value === 'object' && !Object.keys(value ?? {}).length

const CRAZY_FUN = /^crazy-fun-(\w+)$/
const rewordedText = (text: string) => (DATE.test(text) ? Date.parse(text) : text.replace(CRAZY_FUN, '$1-crazy-fun'))

/** One more of the last kind of thing, of a type that this version of the app does not know. */
function ofNextVersion(list: readonly unknown[]) {
  const last = list.at(-1)
  return isPlain(last) && typeof last.type === 'string' ? [{...last, type: 'TYPE_OF_NEXT_VERSION'}] : []
}

/** Dates become milliseconds, game modes name their language first, and there are unknown fields and types. */
function reworded(value: unknown): unknown {
  if (typeof value === 'string') return rewordedText(value)
  if (Array.isArray(value)) return [...value, ...ofNextVersion(value)].map(reworded)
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
