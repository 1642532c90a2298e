/*
 * Plays the card abilities through the rendered interface against the real game engine, with only
 * the socket replaced. A press or typed text becomes a command, the mocked emit hands it to the
 * table's game, and the events for p1 go back into the store, which renders again. Changes made by
 * the rest of the table take the same way back through happens. The notes tests also start a
 * second store on the same table, which stands for a restarted app that shares nothing with the
 * first but the stored notes.
 */
import {act, cleanup, render, screen} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import type {ComponentType} from 'react'
import {afterEach, expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Provider} from '~/base/react'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {Player} from '~/core/records/player'
import {ControlBarItemAbilities} from '~/game/abilities/controlItems'
import {abilityDialogs} from '~/game/abilities/dialogs'
import {initPlayerNotes, setPlayerNotes} from '~/game/abilities/operations'
import {lastWillIcon, abilitySeatLayers, noteIcon} from '~/game/abilities/seatLayers'
import {playerNoteForPlayer} from '~/game/abilities/state'
import {loadStoredPlayerNotes} from '~/game/abilities/storage'
import {receive} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import '~/game/events/all'
import {unpack} from '~/game/protocol/kit'
import {commandMessage, type Command} from '~/game/protocol/messages'
import {stackedOnSeats} from '~/game/screen/layers'
import {publicChatFiltered} from '~/game/state/queries/chat'
import {connectedSet} from '~/game/state/status'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {StackDialogs} from '~/ui/dialog/context'
import {TestTable} from '../../../server/games/roles/ruleCase.ts'

/**
 * Loads the dialogs before any test runs, so that renderDialog can return one synchronously
 * instead of waiting for an import.
 */
const dialogs: Record<string, ComponentType> = Object.fromEntries(
  await Promise.all(Object.entries(abilityDialogs).map(async ([id, load]) => [id, await load()])),
)
/**
 * Merges the layers that the abilities draw on a seat with the icons for the will and the note, so
 * one component per seat carries all the buttons that the tests press there.
 */
const SeatPieces = stackedOnSeats([...abilitySeatLayers, lastWillIcon, noteIcon])
const renderDialog = (id: string) => {
  const Dialog = dialogs[id]!
  return <Dialog />
}

/** A freshly started app that joins the table as its second player. */
function join(table: TestTable, gameId = 'game') {
  // Each call builds a new store, so joining the same table twice acts as a restart. The game id
  // defaults to the same value both times, which is what lets the notes be found again.
  const store = createStore()
  store.dispatch(ownPlayerSet({player: new Player({id: 'p1'})}))
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({stormWolfCombinedAbilityBuffActive: true})}))
  store.dispatch(connectedSet({connected: true}))
  receive(store, 'game-snapshot', {
    'game-info': {gameId, serverUrl: 'here', gameMode: 'en'},
    ...table.game.snapshot('p1'),
  })
  // The snapshot already holds the present state, so events queued before it are dropped; the
  // first delivery would otherwise replay them on top of it.
  table.events.length = 0
  return store
}

/** The abilities' pieces against the engine, by day. Each ability is given at the highest tier. */
function play(abilityIds: readonly string[], settings = {}) {
  // For example, play(['whisper']) yields {whisper: {tier: 3, value: 1}}.
  const abilities = Object.fromEntries(abilityIds.map(id => [id, {tier: 3, value: 1}]))
  // The card is second in the list because seats count from 0 and the app plays as p1; the player
  // before it brings none.
  const table = new TestTable('werewolf villager', {
    settings,
    cards: [undefined, {id: 'card', advancedRoles: [], abilities}],
  }).day()
  const store = join(table)
  function deliver() {
    // The splice empties the queue before the loop starts, so no event is delivered twice, and
    // events for other players are discarded.
    for (const {to, event, payload} of table.events.splice(0)) if (to === 'p1') receive(store, event, payload)
  }
  vi.spyOn(connection, 'isOpen').mockReturnValue(true)
  vi.spyOn(connection, 'isConnected').mockReturnValue(true)
  // Answers within the call: the command is unpacked by its own message type, carried out as p1,
  // and its events reach the store before emit returns. Tests can therefore check the table
  // directly after a press.
  const emit = vi.spyOn(connection, 'emit').mockImplementation((name, payload) => {
    table.game.act('p1', name as Command, unpack(commandMessage(name as Command), payload) as never)
    deliver()
    return true
  })
  // Only the seats of p1 and p2 are drawn. Labels count from 1, so p2 at index 2 is called "3
  // Player2".
  render(
    <Provider store={store}>
      <ControlBarItemAbilities.Piece />
      {[1, 2].map(index => (
        <SeatPieces
          key={index}
          index={index}
          playerId={`p${index}`}
          killedCause={undefined}
          heroJoining={false}
          animatingPresidentReveal={false}
        />
      ))}
      <StackDialogs render={renderDialog} />
    </Provider>,
  )
  // The wrapper act makes React finish rendering the delivered changes before the next check reads
  // the screen.
  const happens = (change: (t: TestTable) => unknown) =>
    act(() => {
      change(table)
      deliver()
    })
  // The parts a test may need: table to inspect the engine, store for queries and direct
  // dispatches, happens for moves by others, and emit to see which commands were sent.
  return {table, store, happens, emit}
}
/**
 * Throws unless exactly one button matches, so a bare call to it already serves as an assertion.
 */
const button = (name: string | RegExp) => screen.getByRole('button', {name})
const press = (name: string | RegExp) => userEvent.click(button(name))
const write = (text: string) => userEvent.type(screen.getByRole('textbox'), text)
/**
 * Reads the public chat as the given player sees it. With no lines yet the result is undefined,
 * hence the optional access in the tests.
 */
const lastLineFor = ({game}: TestTable, playerId: string) => game.publicChat.historyFor(playerId).at(-1)

// Unmounts the screen, so buttons of one test cannot match in the next, and gives the connection
// its real methods back before play spies on them again.
afterEach(() => {
  cleanup()
  vi.restoreAllMocks()
})

test('a whisper keeps its text through the night, and is used up once it is sent', async () => {
  const {table, happens} = play(['whisper'])
  await press('Whisper: 1')
  // Seat 2 belongs to p1: nobody can whisper to themselves.
  expect(screen.queryByRole('button', {name: /Whisper to 2/})).toBeNull()
  await press('Whisper to 3 Player2')
  await write('psst')
  // Night falls with the dialog open. The first Send only brings up the explanation, and the
  // second one, by day, sends the text without it being typed again.
  happens(t => t.night())
  await press('Send')
  screen.getByText(/only be sent by day/)
  happens(t => t.day())
  await press('Send')
  expect(lastLineFor(table, 'p2')?.msg).toBe('psst')
  expect(button('Whisper: 0').getAttribute('aria-disabled')).toBe('true')
})

test('a highlighted message and a longer discussion reach everybody', async () => {
  const {table} = play(['highlight-chat-msg', 'discussion-time-increase-decrease'])
  await press(/^Highlight/)
  await write('Listen{enter}')
  // Read as p5, who took no part, to show that the message went out to the whole table.
  expect(lastLineFor(table, 'p5')).toMatchObject({msg: 'Listen', highlight: true})
  // Copies the number before the press; read afterwards, it would be compared with itself.
  const {secondsLeft} = table.game
  await press(/^Discussion time/)
  await press('Make it longer')
  expect(table.game.secondsLeft).toBeGreaterThan(secondsLeft)
})

test('the will is published with the death, and the dead can give their vote', async () => {
  const {table, happens} = play(['last-will', 'vote-when-dead'])
  await press(/^Last will/)
  // This first Save comes with nothing written. The dialog must stay open and the save must not be
  // spent, or the next steps would fail.
  await press('Save')
  await write('It was 1')
  await press('Save')
  screen.getByText(/sealed/)
  await press('OK')
  // Kills p1, the own player, which publishes the will and opens the way to the vote of the dead.
  happens(t => t.bite(1))
  await press('The last will of Player1')
  screen.getByText('It was 1')
  await press('OK')
  await press('Vote from the grave')
  await press('Lend your vote to 3 Player2')
  await press('Lend my vote')
  // The recipient is told about the one extra vote, which shows that the command got through to
  // the engine.
  table.sees(2, 'role-card-extra-votes', {extraVoteCount: 1})
})

test('the history lists the votes, and the autopsy reports its first use only', async () => {
  const {happens, emit} = play(['voting-history', 'autopsy-results'])
  // Player 4 votes for player 5 on the first day, then p2 dies in the night that follows, which
  // the autopsy counts as day 2.
  happens(t => t.voting().vote(4, 5).bite(2))
  await press('Autopsy results')
  button('Autopsy of 3 Player2: Werewolf, At night, Day 2')
  await press('Autopsy results')
  // Two presses, on and off, but a single command. The check comes before the history is opened,
  // so it covers the autopsy alone.
  expect(emit.mock.calls.map(([name]) => name)).toEqual(['card-perk-used'])
  await press('Voting history')
  expect(screen.getByRole('dialog').textContent).toMatch(/Day 1.*5 Player4.*6 Player5/)
})

test('the chat statistics count public lines, and filter by a word in any case', async () => {
  const {store, happens} = play(['chat-stats'])
  // The first line names 4 twice yet counts as one mention, and the 4 inside 14 is no mention at
  // all: two messages, one mention.
  happens(t =>
    t.act(2, 'game-chat-public-msg', {msg: '4 is a Wolf, 4!'}).act(2, 'game-chat-public-msg', {msg: 'or 14'}),
  )
  await press('Chat stats')
  button('Messages by 3 Player2: 2')
  button('Mentions of 4 Player3: 1')
  await write('WOLF{enter}')
  // Typed in capitals, the word still finds "Wolf", and the line without it is gone. Lines that
  // have no text are left out by the empty array.
  expect(publicChatFiltered(store.getState()).flatMap(line => line.msg ?? [])).toEqual(['4 is a Wolf, 4!'])
})

test.each([
  ['highlight-chat-msg', /^Highlight/],
  ['discussion-time-increase-decrease', /^Discussion time/],
  ['voting-history', 'Voting history'],
  ['chat-stats', 'Chat stats'],
  ['player-note', 'Note on 3 Player2'],
])('%s says that the game has switched it off, and offers nothing', async (id, opener) => {
  // The card has the ability at tier 3, while the setting lists it with the ending -01, such as
  // chat-stats-01. That entry must switch it off all the same.
  play([id], {disabledRoleCardAbilities: [`${id}-01`]})
  await press(opener)
  // The pattern is tied to the end of the text, so any control after OK would make it fail.
  expect(screen.getByRole('dialog').textContent).toMatch(/switched off in this game\.OK$/)
})

// The offset in milliseconds puts the storm two minutes ahead of the app's clock or two minutes
// behind it.
test.each([
  ['slow', 120_000],
  ['fast', -120_000],
])('notes survive a restart of the app, in their own game and until a storm (%s clock)', async (_, lateness) => {
  const {table} = play(['player-note'])
  await press('Note on 3 Player2')
  await press('Suspect')
  await write('Voted late')
  await press('OK')
  // Notes are stored per game, so another id finds nothing.
  expect(await loadStoredPlayerNotes('another')).toBeUndefined()

  const restarted = join(table)
  const noteOn = (id: string) => playerNoteForPlayer(id)(restarted.getState())
  // The new store reads the stored notes only through this operation, and it has to finish before
  // the note is looked up.
  await restarted.dispatch(initPlayerNotes())
  expect(noteOn('p2')).toMatchObject({note: 'Voted late', imageUri: expect.any(String)})
  receive(restarted, 'game-day-effects', {stormWolfTimestamp: Date.now() + lateness})
  expect(noteOn('p2')).toBeUndefined()
  // With the storm dated two minutes ahead, this note is older than the storm by the local clock.
  // It must survive even so.
  restarted.dispatch(setPlayerNotes({playerId: 'p2', note: 'Written after the storm'}))
  expect(noteOn('p2')).toMatchObject({note: 'Written after the storm'})
})

test('a note that is taken while the stored ones are read is kept beside them', async () => {
  const {table, store} = play(['player-note'])
  act(() => store.dispatch(setPlayerNotes({playerId: 'p2', roleId: 'seer'})))
  await loadStoredPlayerNotes('game')
  const restarted = join(table)
  restarted.dispatch(setPlayerNotes({playerId: 'p3', roleId: 'fool'}))
  // Saving is not awaited above, so the read is repeated until both notes are there. The older one
  // for p2 must not be overwritten by the one for p3.
  await vi.waitFor(async () => expect(Object.keys((await loadStoredPlayerNotes('game'))!)).toEqual(['p2', 'p3']))
})
