/** An event as another server may send it: worded otherwise, and without what the app also knows by itself. */
import {isPlain, type PlainObject} from '~/base/record'
import {pack} from '~/game/protocol/kit'
import {eventMessage, isServerEvent, type ServerEvent} from '~/game/protocol/messages'
import {eventInOtherWords} from '../../server/otherWords.ts'
import {belongsToRole} from './roles/secrets'

/** Told by every server, since the app cannot know it. */
const ALWAYS_TOLD = ['protectionsLeft']

function withoutKeptFields(event: string, payload: unknown): unknown {
  if (!isPlain(payload) || !isServerEvent(event)) return payload
  if (event === 'game-snapshot')
    return Object.fromEntries(Object.entries(payload).map(([name, part]) => [name, withoutKeptFields(name, part)]))
  const message = eventMessage(event)
  if (!message.complete || !belongsToRole(message)) return payload
  const kept = Object.keys(message.complete({}) as PlainObject).filter(name => !ALWAYS_TOLD.includes(name))
  return Object.fromEntries(Object.entries(payload).filter(([name]) => !kept.includes(name)))
}

export const packInOtherWords = (event: ServerEvent, payload: unknown) =>
  eventInOtherWords(
    pack(eventMessage(event), payload).map(json =>
      typeof json === 'string' ? JSON.stringify(withoutKeptFields(event, JSON.parse(json))) : json,
    ),
  )
