import {expect} from 'vitest'
import {pack, unpack} from '~/game/protocol/kit'
import {eventMessage, isServerEvent, type ServerEvent} from '~/game/protocol/messages'

/** Fails when the app could not read what a game server tells it; a snapshot is read part by part. */
export function readEvent(event: ServerEvent, payload: unknown) {
  const message = eventMessage(event)
  const read: unknown = unpack(message, pack(message, payload)[0])
  expect(read, `The app cannot read ${event}: ${JSON.stringify(payload)}`).toBeDefined()
  if (event === 'game-snapshot')
    for (const [name, part] of Object.entries(read as object)) if (isServerEvent(name)) readEvent(name, part)
}
