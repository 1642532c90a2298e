/** The world's answers as another server may word them: for tests, with the option `otherWords`. */
import {isPlain} from '~/base/record'
import {findRoleById} from '~/roles/records/all'
import type {Reply} from './http.ts'

const DATE = /^\d{4}-\d\d-\d\dT[\d:.]+Z$/
/** A record's keys are names of fields; a table's keys are ids. */
const isRecord = (keys: readonly string[]) => keys.length > 0 && keys.every(key => /^[a-z][A-Za-z]*$/.test(key))
const isEmpty = (value: unknown) => typeof value === 'object' && !Object.keys(value ?? {}).length

const CRAZY_FUN = /^crazy-fun-(\w+)$/
const rewordedText = (text: string) => (DATE.test(text) ? Date.parse(text) : text.replace(CRAZY_FUN, '$1-crazy-fun'))

/** Fields that name one of many things, of which the next version has more. */
const GROWING = ['type', 'roleId', 'avatarItemId', 'emojiId', 'talismanId']

/** Copies of the last thing in a list, each with a value that this version of the app does not know; in a list of roles an unknown role. */
function ofNextVersion(list: readonly unknown[]): readonly unknown[] {
  const last = list.at(-1)
  if (!isPlain(last)) return last && list.every(id => findRoleById(id as string)) ? ['role-of-next-version'] : []
  const names = GROWING.filter(name => typeof last[name] === 'string')
  return names.map(name => ({
    ...last,
    ...(typeof last.id === 'string' && {id: `${last.id}-${name}`}),
    [name]: `${name}-of-next-version`,
  }))
}
/** A running game has as many players and roles as it has: only its lists of typed things grow. */
const typesOfNextVersion = (list: readonly unknown[]) => {
  const last = list.at(-1)
  return isPlain(last) && typeof last.type === 'string' ? [{...last, type: 'type-of-next-version'}] : []
}

/** Dates become milliseconds, game modes name their language first, and there are unknown fields and values. */
function reworded(value: unknown, additions: (list: readonly unknown[]) => readonly unknown[]): unknown {
  if (typeof value === 'string') return rewordedText(value)
  if (Array.isArray(value)) return [...value, ...additions(value)].map(each => reworded(each, additions))
  if (!isPlain(value)) return value
  const fields = Object.entries(value).map(([name, field]) => [name, reworded(field, additions)])
  if (isRecord(Object.keys(value))) fields.push(['fieldOfNextVersion', {}])
  return Object.fromEntries(fields)
}

/** An answer without content in place of an empty one; all others reworded. */
export function answerInOtherWords(reply: Reply): Reply {
  const {status = 200, body, html, bytes} = reply
  if (status >= 300 || body === undefined || html !== undefined || bytes) return reply
  const plain: unknown = JSON.parse(JSON.stringify(body))
  return isEmpty(plain) ? {status: 204} : {...reply, body: reworded(plain, ofNextVersion)}
}

/** The arguments of an event of the game servers: JSON text, or a plain object. */
export const eventInOtherWords = (args: readonly unknown[]) =>
  args.map(arg =>
    typeof arg === 'string'
      ? JSON.stringify(reworded(JSON.parse(arg), typesOfNextVersion))
      : reworded(arg, typesOfNextVersion),
  )
