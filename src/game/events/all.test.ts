/*
 * Compares the owner named for each server event with the handlers that importing all.ts
 * registers, in both directions; the snapshot is exempt from the first.
 */
import {expect, test} from 'vitest'
import {isHeard} from '~/game/connection/receive'
import '~/game/events/all'
import {serverEvents, type ServerEvent} from '~/game/protocol/messages'

test('every event is heard by the game, or names the role or feature that hears it', () => {
  const parts = ['game', 'lobby', 'chat', 'drafting', 'voice', 'role-cards', 'mini-games', 'hangman']
  const names = Object.keys(serverEvents) as ServerEvent[]
  expect(
    names.filter(name => parts.includes(serverEvents[name].owner) && name !== 'game-snapshot' && !isHeard(name)),
  ).toEqual([])
  // The other direction: an event of another owner must not be heard here.
  expect(names.filter(name => !parts.includes(serverEvents[name].owner) && isHeard(name))).toEqual([])
})
