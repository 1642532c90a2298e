/** The control bar and its dialogs, as a player uses them. */
import {act, cleanup, render, screen} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import {Fragment, Profiler} from 'react'
import {beforeAll, beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {AllModals} from '~/app/AllModals'
import {createStore, type Store} from '~/base/createStore'
import {config} from '~/base/config'
import {frontDialog, showModal} from '~/base/modals'
import {PurchasableItems} from '~/core/records/catalogue'
import {compactCatalogue} from '~/core/records/compactCatalogue'
import {Player} from '~/core/records/player'
import {purchasableItemsSet} from '~/core/state/catalogue'
import {roseTradeRequestsSet} from '~/game/state/roses'
import {inventorySet} from '~/inventory/state/inventory'
import {connection} from '~/game/connection/socket'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {controlDialogs} from '~/game/controls/dialogs'
import {GameControlBarContainer} from '~/game/controls/GameControlBarContainer'
import {MODAL_START_GAME_VOTING} from '~/game/controls/dialogIds'
import {GameNightControlContainer} from '~/game/controls/night/GameNightControlContainer'
import {roleRows, rolesInGame} from '~/game/controls/roles/state'
import {bouquetLines, singleRoseLines} from '~/game/controls/roses/state'
import {SelfDiedComponent} from '~/game/controls/SelfDiedComponent'
import {MODAL_PHASE_TRANSITION_REMOVED, MODAL_REPORT_PLAYER, MODAL_ROSE_TRADE} from '~/game/dialogIds'
import {ChatMessage} from '~/game/records/chatMessage'
import {Voting} from '~/game/records/voting'
import {publicChatLineAdded, mutedPlayerIdsSet} from '~/game/state/chats'
import {startGameVotingSet} from '~/game/state/lobby'
import {phaseChanged, phaseTimeUpdated} from '~/game/state/phase'
import {playersSet} from '~/game/state/players'
import {isAdminSet} from '~/game/state/status'
import {votingChanged, KEY_ADMIN_ALL_VOTE_ACTIVE} from '~/game/state/votes'
import {Inventory} from '~/inventory/records/inventory'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'
import {MODAL_GAME_EMOJI} from '~/ui/chat/dialogIds'
import type {ListProps} from '~/ui/sharedProps'
import {gameMoment, type Moment} from '../../../tests/gameMoment'

// Without a layout no row would be in view.
vi.mock('~/ui/layout/List', () => ({
  // Draws all items at once, with the keys the real list would be given, so that a test finds each
  // of them.
  List: ({items, draw, keyOf}: ListProps<unknown>) =>
    items.map((item, i) => <Fragment key={keyOf(item, i)}>{draw(item, i)}</Fragment>),
}))
/**
 * Stands in for the connection's emit. True means that a message went out; the test of the row
 * chat has it return false once.
 */
const sent = vi.fn((..._: unknown[]) => true)
let store: Store
/** Fetched beforehand, so that no test waits for a file. */
beforeAll(async () => {
  // The values are functions that load a dialog. All run side by side, and the long limit is for
  // them together.
  await Promise.all(Object.values(controlDialogs).map(load => load()))
}, 60_000)
/**
 * Clicks go through without a look at the pointer-events style, which some layers here set to
 * none.
 */
const user = userEvent.setup({pointerEventsCheck: 0})
beforeEach(() => {
  // Forgets the calls but keeps the function, so it still returns true afterwards.
  sent.mockClear()
  // The connection is one shared object, so it is changed in place: whatever sends through it ends
  // up in the mock.
  Object.assign(connection, {emit: sent, isOpen: () => true, isConnected: () => true})
  // A new store for each test; without it roses, votes and open dialogs would carry over into the
  // next.
  store = createStore()
  store.dispatch(settingsSet({settings: Settings.createDefault()}))
})

/**
 * Puts the store into a moment of a game. Players and settings are taken out of the moment first,
 * so they are merged with the defaults, while the rest replaces them. The own player has level 12
 * unless a test says otherwise, well above the 3 that the buttons to read old chats need.
 */
const play = ({players = {}, settings, ...moment}: Moment = {}) =>
  store.dispatch(
    gameMoment({
      phase: 'day-discussion',
      role: 'villager',
      players: {...players, 0: {level: 12, ...players[0]}},
      settings: {discussionSkipEnabled: true, ...settings},
      ...moment,
    }),
  )
/**
 * Fills catalogue and inventory together. It can be called again in the middle of a test to change
 * what the player has.
 */
function own({gold = 400, single = 3, all = 0, emojis = 2} = {}) {
  // The price of 30 matters for the tests: 20 gold is too little for a rose, 90 is enough.
  const priced = {rarity: 'COMMON', costInSilver: 30, isPurchasable: true, showInInventory: true} as const
  const catalogue = {
    emojis: Array.from({length: emojis}, (_, i) => ({...priced, id: `e${i}`, name: `face_${i}`})),
    rosePackages: [
      {...priced, id: 'rose-single', type: 'SINGLE_ROSE', name: 'Rose'},
      {...priced, id: 'rose-server', type: 'SERVER_ROSE', name: 'Bouquet'},
    ],
  }
  // The catalogue takes the way through its compact form and back, so it arrives as the records
  // that the code reads. The empty lists fill the kinds no test here needs.
  store.dispatch(
    purchasableItemsSet({
      purchasable: PurchasableItems.fromMinimizedObject(
        compactCatalogue(
          {
            avatarItems: [],
            bodyPaints: [],
            backgrounds: [],
            loadingScreens: [],
            profileIcons: [],
            profileIconBorders: [],
            roleIcons: [],
            talismans: [],
            roseSkins: [],
            xpBoosters: [],
            ...catalogue,
          },
          0,
        ),
      ),
    }),
  )
  // The ids have to match those of the catalogue above, as the inventory refers to its items by id
  // only.
  store.dispatch(
    inventorySet({
      inventory: new Inventory({
        silverCount: gold,
        ownedEmojis: catalogue.emojis.map(({id}) => ({emojiId: id})),
        ownedRosePackages: [
          {rosePackageId: 'rose-single', count: single},
          {rosePackageId: 'rose-server', count: all},
        ],
      }),
    }),
  )
}
/**
 * The modals come after the bar, so with equal names the button of a dialog is the last one found.
 * The component for the own death is mounted from the start, since it reacts to a change and not
 * to a state.
 */
const show = () =>
  render(
    <Provider store={store}>
      <GameControlBarContainer />
      <SelfDiedComponent />
      <AllModals />
    </Provider>,
  )
/**
 * In the order of the document, so a comparison also checks the places. Only what stands before a
 * colon is kept: the name "Başlat: Başlatma oyu" would give "Başlat". It throws when there is no
 * button at all.
 */
const names = () => screen.getAllByRole('button').map(button => button.getAttribute('aria-label')!.split(':')[0])
/**
 * Waits for the button, as a dialog may need a moment to appear. A string has to match the whole
 * name; a pattern may match a part.
 */
const press = async (name: string | RegExp) => user.click(await screen.findByRole('button', {name}))

const ROLES = 'Roles in this game'
const SKIP = 'Vote to skip the discussion'
const CHAT = 'Chat'
// Each row is the default day with a few changes. At night the villager can only read the public
// chat again, while the werewolf has a chat to write in as well. The newcomer of level 1 has
// neither, and the dead get no button to read old chats.
test.each<[string, Moment, string[]]>([
  ['by day', {}, [ROLES, SKIP, CHAT, 'Roses', 'Emojis']],
  ['at night', {phase: 'night'}, [ROLES, 'Read the chat', 'Roses', 'Emojis']],
  ['a werewolf at night', {phase: 'night', role: 'werewolf'}, [ROLES, 'Read the chat', CHAT, 'Roses', 'Emojis']],
  ['a newcomer', {phase: 'night', players: {0: {level: 1}}}, [ROLES, 'Emojis']],
  ['the dead', {players: {0: {isAlive: false}}}, [ROLES, CHAT, 'Roses', 'Emojis']],
  ['a spectator', {players: {0: {spectate: true, role: undefined}}}, [ROLES, CHAT, 'Roses']],
  ['the waiting room', {status: 'lobby'}, [ROLES, 'Watch', CHAT, 'Roses', 'Emojis']],
])('what can be done: %s', (_, moment, buttons) => {
  play(moment)
  own()
  show()
  expect(names()).toEqual(buttons)
})

test('the administrator of a test build ends phases and chooses for everybody; other builds have no such buttons', async () => {
  // Picks the administrator's buttons by words in their names, so that the ordinary ones don't
  // matter here.
  const tools = () => names().filter(name => /phase|bots|everybody/i.test(name!))
  const isTestBuild = (enableEarlyBirdBuild: boolean) => {
    // The config is shared by all tests and is changed in place.
    Object.assign(config, {enableEarlyBirdBuild})
  }
  isTestBuild(true)
  // Restores the flag even when an expectation fails; otherwise later tests would run as a test
  // build.
  onTestFinished(() => isTestBuild(false))
  play({phase: 'night'})
  store.dispatch(isAdminSet())
  show()
  // The game runs, so the tools for choosing roles are absent, and of the two votes for everybody
  // only the night's one shows.
  expect(tools()).toEqual(['End this phase', 'Send the bots away', 'Let everybody vote for one player'])
  await press('End this phase')
  await press('Let everybody vote for one player')
  // Only the end of the phase is a message. The vote for everybody is a mode in the store and
  // sends nothing yet.
  expect([sent.mock.calls, KEY_ADMIN_ALL_VOTE_ACTIVE(store.getState())]).toEqual([[['admin-end-phase']], true])
  // The flag is not part of the store, so changing it redraws nothing; the bar has to be mounted
  // afresh.
  cleanup()
  isTestBuild(false)
  show()
  expect(tools()).toEqual([])
})

test('a vote to skip is on its way once; the button then rests, and is grey for the muted', async () => {
  play()
  show()
  await press(SKIP)
  await press(SKIP)
  // Two taps, one message: the second one finds a button that rests.
  expect(sent.mock.calls).toEqual([['vote-to-skip', expect.anything()]])
  // Going through a night to the next discussion gives the button a new chance, so that only the
  // mute can hold it back below.
  act(() => {
    store.dispatch(phaseChanged({phase: 'night', day: 2}))
    store.dispatch(phaseChanged({phase: 'day-discussion', day: 2}))
    store.dispatch(mutedPlayerIdsSet({playerIds: ['p0']}))
  })
  await press(SKIP)
  // Still the one call from the first day.
  expect(sent).toHaveBeenCalledTimes(1)
})

test('a rose is chosen, then its player; a second tap on the button calls it off', async () => {
  play()
  own()
  show()
  await press('Roses')
  await press(/^For one player.*You have 3/)
  expect(screen.getByText('Who gets your rose?')).toBeTruthy()
  await press('Roses')
  // The second tap has to leave nothing behind: neither the question for a player nor the dialog
  // with the roses.
  expect(screen.queryByText('Who gets your rose?')).toBeNull()
  expect(frontDialog(store.getState())).toBeUndefined()
})

test('without roses there are some to buy, and without the gold for one there is nothing to press', async () => {
  play()
  // No roses, and 20 gold against a price of 30.
  own({gold: 20, single: 0})
  show()
  await press('Roses')
  await press(/^For one player/)
  expect(screen.getByText('You have 20 gold.')).toBeTruthy()
  expect(screen.queryByRole('button', {name: 'Buy'})).toBeNull()
  expect(sent).not.toHaveBeenCalled()
  // The dialog stays open while the inventory changes, so this also checks that it follows the
  // store.
  act(() => own({gold: 90, single: 0}))
  expect(screen.getByRole('button', {name: 'Buy'})).toBeTruthy()
})

// The number of others, and how many messages the press has to send at once.
test.each([
  [15, 1],
  [16, 0],
])('a bouquet is for sixteen: with %i others', async (others, times) => {
  // The own seat comes on top: 15 others make 16 seats, and 16 others make 17, one more than a
  // bouquet reaches.
  play({seats: others + 1})
  own({all: 1})
  show()
  await press('Roses')
  await press(/^For the whole table.*You have 1/)
  expect(sent).toHaveBeenCalledTimes(times)
})

test('who has given roses to whom', () => {
  const players = Object.fromEntries(
    ['a', 'b', 'c'].map((id, gridIdx) => [id, new Player({id, username: id.toUpperCase(), gridIdx})]),
  )
  const rose = (fromPlayerId: string, targetPlayerId: string, amount: number) => ({
    fromPlayerId,
    targetPlayerId,
    amount,
  })
  // The last giver is not among the players, and no expected line mentions that rose.
  const roses = [rose('a', 'b', 1), rose('b', 'c', 1), rose('a', 'b', 2), rose('gone', 'b', 1)]
  // The summary adds up each pair: 1 and 2 from A to B make 3x. The numbers in front are seats,
  // one more than gridIdx.
  expect(singleRoseLines(roses, players, 'summary', 'c')).toEqual(['1 A to 2 B (3x)', '2 B to 3 C (1x)'])
  // Here every gift keeps its own line, in the order given and without its amount.
  expect(singleRoseLines(roses, players, 'all', 'c')).toEqual(['1 A to 2 B', '2 B to 3 C', '1 A to 2 B'])
  // Seen by C, who has only received a rose, from B.
  expect(singleRoseLines(roses, players, 'mine', 'c')).toEqual(['2 B to 3 C (1x)'])
  // Bouquets are added up by giver. A single one has no count behind it, unlike in the summary of
  // roses.
  expect(
    bouquetLines(
      [
        {fromPlayerId: 'a', amount: 1},
        {fromPlayerId: 'b', amount: 1},
        {fromPlayerId: 'b', amount: 1},
      ],
      players,
    ),
  ).toEqual(['1 A to everybody', '2 B to everybody (2x)'])
})

test('an emoji goes to the seat, or to the chat that asked for it; sixteen make two pages', async () => {
  play()
  // Fifteen still fit on one page, so there are no tabs.
  own({emojis: 15})
  show()
  await press('Emojis')
  expect(screen.queryByRole('tab')).toBeNull()
  await press('Send: face 1')
  // Opened from the bar, an emoji goes out through the connection.
  expect(sent.mock.calls).toEqual([['show-emoji', expect.anything()]])
  const handleSendEmojiMessage = vi.fn()
  act(() => {
    // One more emoji makes the second page, and the dialog is now opened with a handler, as a chat
    // would do it.
    own({emojis: 16})
    store.dispatch(showModal(MODAL_GAME_EMOJI, {handleSendEmojiMessage}))
  })
  expect(await screen.findAllByRole('tab')).toHaveLength(2)
  await press('Send: face 2')
  // The handler gets the emoji, and the count of messages is still 1: nothing went to the seat as
  // well.
  expect([handleSendEmojiMessage.mock.calls[0]![0].id, sent.mock.calls.length]).toEqual(['e2', 1])
})

// The caption has to be found in the name as a whole word, in any case of letters. "Başlat" is
// only the beginning of "Başlatma", so it is put in front. In the Chinese row it is enough that
// the name contains the caption.
test.each([
  ['Vote to start', 'Start', 'Vote to start'],
  ['Start: vote', 'Start', 'Start: vote'],
  ['Başlatma oyu', 'Başlat', 'Başlat: Başlatma oyu'],
  ['保护药水', '药水', '保护药水'],
])('the name of the button %s has the whole word on it', (label, caption, name) => {
  render(
    <Provider store={store}>
      <ControlBarItemCommon label={label} caption={caption} onPress={() => {}} />
    </Provider>,
  )
  expect(screen.getByRole('button').getAttribute('aria-label')).toBe(name)
})

test('the vote to start counts down, takes a vote back, and says who is missing', async () => {
  play({status: 'lobby', seats: 4})
  // Replaces the whole list, as news from the server would; pressing the button alone changes no
  // count.
  const votes = (...list: string[]) => {
    store.dispatch(startGameVotingSet({voting: {needed: 2, votes: list}}))
  }
  votes('p1')
  store.dispatch(showModal(MODAL_START_GAME_VOTING))
  show()
  expect(await screen.findByText('Votes still needed: 1')).toBeTruthy()
  // The last match is the dialog's button, since the modals are drawn after the bar.
  await user.click(screen.getAllByRole('button', {name: 'Vote to start'}).at(-1)!)
  expect(sent.mock.calls[0]![0]).toBe('vote-to-start-game')
  // Three votes where 2 are needed: the count stays at 0 and doesn't become negative. Among them
  // is p0, the own player, which turns the button into taking the vote back.
  act(() => votes('p0', 'p1', 'p2'))
  expect(screen.getByText('Votes still needed: 0')).toBeTruthy()
  // Four seats are fewer than the 8 a game needs, and the hint waits until no vote is missing.
  expect(screen.getByText(/^At least 8 players/)).toBeTruthy()
  expect(screen.getByRole('button', {name: 'Take back my vote'})).toBeTruthy()
})

test('the roles of a game: the own one first, the dead counted', () => {
  // The last name is no known role and has to be left out of the result.
  play({role: 'seer', settings: {roles: ['werewolf', 'villager', 'villager', 'seer', 'nobody-knows']}})
  // Player p1 is a dead villager. The own player comes last in this list, so its role can't lead
  // the result by chance.
  store.dispatch(
    playersSet({
      players: [1, 2, 3]
        .map(i => new Player({id: `p${i}`, gridIdx: i, isAlive: i !== 1, role: 'villager'}))
        .concat(new Player({id: 'p0', gridIdx: 0, isAlive: true, role: 'seer'})),
    }),
  )
  // Both villagers share one row with a count of 2, of which 1 is dead.
  expect(rolesInGame(store.getState()).map(({role, count, dead, isOwn}) => [role.id, count, dead, isOwn])).toEqual([
    ['seer', 1, 0, true],
    ['villager', 2, 1, false],
    ['werewolf', 1, 0, false],
  ])
})

test.each([
  [MODAL_REPORT_PLAYER, true],
  [MODAL_PHASE_TRANSITION_REMOVED, false],
])('the own death takes away what was being asked, but not a report: %s', (modalId, stays) => {
  // Alive at first: the component remembers the state of its first render, and somebody who is
  // dead from the start has not just died.
  play()
  show()
  act(() => {
    store.dispatch(showModal(modalId))
  })
  // The same moment again with only the own life changed, which is the step from alive to dead
  // that closes the dialogs.
  act(() => play({players: {0: {isAlive: false}}}))
  expect(!!frontDialog(store.getState())?.modalId).toBe(stays)
})

test('seconds, votes and chat lines draw neither the bar nor the panel again', () => {
  play({phase: 'night', role: 'seer'})
  own()
  const drawn = vi.fn()
  render(
    <Provider store={store}>
      <Profiler id="controls" onRender={drawn}>
        <GameControlBarContainer />
        <GameNightControlContainer />
      </Profiler>
    </Provider>,
  )
  // Drops the calls of the first drawing, so that only what follows counts.
  drawn.mockClear()
  for (const seconds of [20, 19, 18])
    act(() => {
      // Each second has its own act, so they can't be merged into one update that hides a redraw.
      store.dispatch(phaseTimeUpdated({seconds}))
    })
  act(() => {
    store.dispatch(publicChatLineAdded({chatMessage: new ChatMessage({authorId: 'p2', msg: 'Hello'})}))
  })
  act(() => {
    store.dispatch(votingChanged({voting: new Voting('werewolves').setVote('p1', 'p2')}))
  })
  // The profiler reports every commit within its tree, so one component that listens too broadly
  // is enough to fail here.
  expect(drawn).not.toHaveBeenCalled()
})

test('a running game lists only the roles that were dealt, and the own one even from a random place', () => {
  // Three seats for four places: the fool, who is last, is not expected in the list. The gunner is
  // not among the places at all, as if dealt from the random one, and still has to come first.
  play({role: 'gunner', seats: 3, settings: {roles: ['werewolf', 'random-all', 'seer', 'fool']}})
  const [first, ...others] = roleRows(store.getState())
  expect([first!.role.id, first!.isOwn]).toEqual(['gunner', true])
  // Sorted, because the order after the own role is not what is tested.
  expect(others.map(({role}) => role.id).toSorted()).toEqual(['random-all', 'seer', 'werewolf'])
})

test('a rose trade can be accepted only while it is on offer and covered', async () => {
  // Replaces all offers at once, so an empty object withdraws them. The void keeps the result of
  // the dispatch from act, which expects nothing or a promise.
  const offer = (tradeRequests: Record<string, number>) =>
    act(() => void store.dispatch(roseTradeRequestsSet({tradeRequests})))
  play()
  own({single: 3})
  show()
  // Four are asked for and 3 are there, so the offer is visible but can't be accepted.
  offer({p2: 4})
  act(() => void store.dispatch(showModal(MODAL_ROSE_TRADE, {index: 2, playerId: 'p2'})))
  await screen.findByText(/not have enough/)
  expect(screen.queryByRole('button', {name: 'Accept'})).toBeNull()
  // Withdrawn while the dialog is open, which has to say so instead of closing or showing old
  // numbers.
  offer({})
  await screen.findByText(/no longer on offer/)
  // Exactly as many as the player has is enough.
  offer({p2: 3})
  await press('Accept')
  expect(sent.mock.calls).toEqual([['rose-trade-accept', '{"targetPlayerId":"p2"}']])
})

test('a row message that cannot be sent stays in its field', async () => {
  // Grid wars add the field for the column to the one for the row.
  play({day: 2, settings: {isRowWars: true, isGridWars: true}})
  show()
  await press(/Message to your row/)
  await screen.findByText('Message to your column')
  await user.type(screen.getByRole('textbox'), 'hi')
  // Only the next message fails; after it the mock returns true again.
  sent.mockReturnValueOnce(false)
  await press('Send')
  await press('Send')
  // The second press sends the same text without any typing in between, which proves that the
  // failed one was still in its field.
  expect(sent.mock.calls.map(([, payload]) => payload)).toEqual(['{"msg":"hi"}', '{"msg":"hi"}'])
  // After the message that went out the dialog is closed.
  expect(frontDialog(store.getState())?.modalId).toBeUndefined()
})
