/*
 * Follows a line to some of the players through loss and recovery, once for each way to address
 * it. A store plays the client and a test table the server, joined by a mocked connection that at
 * first swallows what is sent. The line is sent, found lost after a reconnect, sent again with the
 * table now answering, and confirmed. Each step relies on the state that the one before it left
 * behind.
 */
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {sendToSome} from '~/game/chat/addressed'
import {sendAgain} from '~/game/chat/operations'
import {receive} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import '~/game/events/all'
import {unpack} from '~/game/protocol/kit'
import {commandMessage, type Command} from '~/game/protocol/messages'
import type {Addressee} from '~/game/records/chatMessage'
import {KEY_PUBLIC_CHAT} from '~/game/state/chats'
import {connectionRestored} from '~/game/state/status'
import {readersTitle} from '~/ui/chat/readers'
import {TestTable} from '../../../server/games/roles/ruleCase.ts'

test.each<Addressee>([
  {command: 'game-chat-private-msg', targetPlayerId: 'p2'},
  {command: 'whisper-to-player', targetPlayerId: 'p2'},
  {command: 'game-chat-row-msg'},
  {command: 'alpha-werewolf-growl'},
])('a lost line by $command says so, can be sent again, and then stands there once', addressee => {
  // One table serves all the cases, so its roles, settings and card together have to permit each
  // of the four commands.
  const table = new TestTable('werewolf alpha-werewolf', {
    settings: {dayPrivateChatEnabled: true, isRowWars: true},
    cards: [undefined, {id: 'card', advancedRoles: [], abilities: {whisper: {tier: 3, value: 1}}}],
  }).day()
  const store = createStore()
  store.dispatch(ownPlayerSet({player: new Player({id: 'p1'})}))
  // The snapshot comes after the restored connection, as on a real return. The same two steps also
  // fill the store at the start.
  const comeBack = () => {
    store.dispatch(connectionRestored())
    receive(store, 'game-snapshot', table.game.snapshot('p1'))
  }
  comeBack()
  vi.spyOn(connection, 'isConnected').mockReturnValue(true)
  // Reports success but passes nothing on, so the client believes that the line went out while the
  // table does not know it.
  const emit = vi.spyOn(connection, 'emit').mockReturnValue(true)
  const ownLines = () => KEY_PUBLIC_CHAT(store.getState()).filter(({authorId}) => authorId === 'p1')

  store.dispatch(sendToSome(addressee, 'psst'))
  expect(ownLines()).toMatchObject([{msg: 'psst', preliminary: true, wasLost: false}])
  // Kept to show at the end that the confirmed line still names the same readers.
  const [title] = ownLines().map(readersTitle)
  comeBack()
  expect(ownLines()).toMatchObject([{msg: 'psst', wasLost: true}])

  // Drops the events from setting up, so that the loop below delivers only what the second sending
  // causes.
  table.events.length = 0
  // From here on a sent command reaches the table as an act of p1, unpacked in the way its message
  // type prescribes.
  emit.mockImplementation((name, payload) => {
    table.game.act('p1', name as Command, unpack(commandMessage(name as Command), payload) as never)
    return true
  })
  store.dispatch(sendAgain(ownLines()[0]!))
  expect(ownLines()).toMatchObject([{msg: 'psst', preliminary: true, wasLost: false}])
  // The table also addresses other players; this client may see only its own events.
  for (const {to, event, payload} of table.events) if (to === 'p1') receive(store, event, payload)
  // An array must match in length too, so this also proves that the confirmed line replaced the
  // preliminary one and did not join it.
  expect(ownLines()).toMatchObject([{msg: 'psst', preliminary: false}])
  expect(ownLines().map(readersTitle)).toEqual([title])

  // The next one is lost, though the history holds one that reads alike.
  emit.mockReturnValue(true)
  // The plain return value has replaced the link to the table, so this line gets lost again.
  store.dispatch(sendToSome(addressee, 'psst'))
  comeBack()
  // Comparing by text alone would take the second line for the first, which the snapshot contains,
  // and give a single false.
  expect(ownLines().map(({wasLost}) => wasLost)).toEqual([false, true])
})
