/** The two tables, with everything that stands in them loaded. */
import {expect, test} from 'vitest'
import {isHeard} from '~/game/connection/receive'
import {eventMessage, serverEvents, type ServerEvent} from '~/game/protocol/messages'
import {joinTables} from '~/game/roles/kit/joinTables'
import {roleName} from '~/game/roles/kit/role'
import {states} from '~/game/roles/states'
import {views} from '~/game/roles/views'
import '~/game/roles/pieces'

test('all roles fit together, and each hears everything that the server tells it', () => {
  // Loading them has refused whatever two roles would share: keys, actions, events, dialogs.
  const unheard = (Object.keys(serverEvents) as ServerEvent[]).filter(
    name => roleName(eventMessage(name).owner) in states && !isHeard(name),
  )
  expect(unheard).toEqual([])
  expect(Object.keys(views).filter(name => !(name in states))).toEqual([])
  expect(() => joinTables('event', [{a: 1}, undefined, {b: 2}, {a: 3}])).toThrow('the same event: a')
})
