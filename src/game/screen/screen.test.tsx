/** The game's screen: which join opens it, what stands on its seats, who is in its list, and how one leaves. */
import {act, render, screen, within} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {AllModals} from '~/app/AllModals'
import {createStore, type Store} from '~/base/createStore'
import {frontDialog, KEY_ALERT} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import type {GameParams} from '~/base/screenIds'
import {Player} from '~/core/records/player'
import {KEY_HERO_MODES_TO_QUERY, setHeroGameModesToQuery} from '~/play/state/modes'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import {nextGame} from '~/game/connection/currentGame'
import {connection} from '~/game/connection/socket'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {gamePhases, votingIds, type GamePhase, type GameStatus} from '~/game/protocol/ids'
import {ChatMessage} from '~/game/records/chatMessage'
import {Announcer} from '~/game/screen/Announcer'
import {GameDayNightContainer} from '~/game/screen/GameDayNightContainer'
import {GameBoard} from '~/game/board/GameBoard'
import {GameNavbarContainer} from '~/game/screen/navbar/GameNavbarContainer'
import {phaseTitle} from '~/game/screen/navbar/GameNavbarTitle'
import {quitGame} from '~/game/screen/operations/leaveGame'
import {startGame} from '~/game/screen/operations/startGame'
import {PlayerList} from '~/game/screen/playerList/PlayerList'
import {publicChatLineAdded, KEY_SHOW_EMOJI, seatEmojiSet} from '~/game/state/chats'
import {playAgainSet} from '~/game/state/lobby'
import {phaseActionTimeIsOverSet, phaseChanged} from '~/game/state/phase'
import {playersSet} from '~/game/state/players'
import {gameStateCleared} from '~/game/state/slice'
import {
  KEY_CAPTURE_SCREEN,
  connectionRestored,
  captureScreenSet,
  connectedSet,
  gameInfoSet,
  gameSettingsSet,
  gameStatusSet,
} from '~/game/state/status'
import {called, calls} from '~/platform/fake/current'
import type {AnnounceOptions} from '~/platform/services'
import {Settings} from '~/settings/records/settings'
import {gameLanguageSet, settingsSet} from '~/settings/state'
import {AlertModal} from '~/ui/dialog/AlertModal'

/**
 * Hoisted because the mock factories run before this module's ordinary constants exist. Each fake
 * has the shape of an operation: called with its arguments it returns a function for the store,
 * which returns a resolved promise. The recorded arguments are therefore those of the outer call.
 */
const join = vi.hoisted(() =>
  Object.fromEntries(
    ['stayInLobby', 'joinGame', 'joinMode', 'rejoin', 'heroJoin', 'initTutorial'].map(name => [
      name,
      vi.fn(
        (..._: unknown[]) =>
          () =>
            Promise.resolve(),
      ),
    ]),
  ),
)
vi.mock('~/core/operations/player', async original => ({
  ...(await original<object>()),
  // Loading the player is replaced by nothing, so a start does not wait for an answer from
  // outside.
  getAndSetPlayer: () => () => Promise.resolve(),
}))
// The fakes are spread last, so they replace the functions of the same name while the rest of the
// module stays real. Both modules get the same set, which lets one table watch every way of
// joining.
vi.mock('~/game/tutorial/operations', async original => ({...(await original<object>()), ...join}))
vi.mock('~/game/operations/join', async original => ({...(await original<object>()), ...join}))

/**
 * Stands in for the connection's emit, so what it records is what would go to the server: an event
 * name and, where there is data, a JSON string.
 */
const sent = vi.fn((..._: unknown[]) => true)
let store: Store
const user = userEvent.setup({pointerEventsCheck: 0})
// The connection and the navigation are shared by all tests of the module and are therefore
// patched again before each one. The store is new each time, so no player, phase or dialog is
// carried over.
beforeEach(() => {
  vi.clearAllMocks()
  Object.assign(connection, {emit: sent, isOpen: () => true, isConnected: () => true})
  for (const way of ['push', 'reset', 'resetRoutes'] as const)
    vi.spyOn(NavigationService, way).mockResolvedValue(undefined)
  store = createStore()
  store.dispatch(settingsSet({settings: Settings.createDefault()}))
})

interface Moment {
  status?: GameStatus
  phase?: GamePhase
  /**
   * Positions in the list of players, not ids: 3 stands for p3, who is called 4 Player3 on the
   * screen.
   */
  dead?: readonly number[]
  settings?: object
  players?: readonly object[]
}
/**
 * Puts a whole moment of a game into the store. It can be called again in the middle of a test to
 * move the game on; whatever is not named then falls back to the defaults, so a dead player is
 * alive again unless listed once more.
 */
function play({
  status = 'running',
  phase = gamePhases.DAY_VOTING,
  dead = [],
  settings = {},
  players: playerData,
}: Moment = {}) {
  // Without own data there are 16 players. The first one is the own player and a villager. The
  // given fields are spread last and so win over the defaults, including seat, name and life.
  const players = (playerData ?? Array.from({length: 16}, () => ({}))).map(
    (more, i) =>
      new Player({
        id: `p${i}`,
        username: `Player${i}`,
        gridIdx: i,
        isAlive: !dead.includes(i),
        connectionStatus: 'connected',
        ...(i === 0 && {role: 'villager'}),
        ...more,
      }),
  )
  for (const action of [
    ownPlayerSet({player: players[0]}),
    playersSet({players}),
    gameStatusSet({status}),
    phaseChanged({phase, day: 2}),
    gameSettingsSet({gameSettings: new GameSettings(settings)}),
  ])
    store.dispatch(action)
  // Handed back so that a test can derive the next list from this one, for example with one player
  // killed.
  return players
}
/**
 * The dialogs are mounted beside the tested part, because questions are put into the store and
 * would otherwise not be there to click.
 */
const show = (what: React.ReactNode) =>
  render(
    <Provider store={store}>
      {what}
      <AllModals />
      <AlertModal />
    </Provider>,
  )

const address = {gameId: 'g', serverUrl: 's'}
// Each row names the parameters, the one operation expected from them and its arguments. Several
// rows also carry a game mode that would suffice for an ordinary join, which shows that the more
// specific way takes precedence.
test.each<[string, GameParams, string, unknown[]]>([
  [
    'a seat that somebody left',
    {gameId: 'g', suiciderId: 'x', gameMode: 'en'},
    'heroJoin',
    [{gameId: 'g', suiciderId: 'x', gameMode: 'en'}],
  ],
  ['half of that is none', {gameId: 'g', gameMode: 'en'}, 'joinMode', ['en', {}]],
  [
    'back to the waiting room, before all others',
    {stayInGame: true, gameIdAndServerUrl: address, gameMode: 'en'},
    'stayInLobby',
    [{}],
  ],
  [
    'a known game with its password',
    {gameIdAndServerUrl: address, gameMode: 'en', password: 'pw', spectate: true},
    'joinGame',
    [expect.objectContaining(address), {spectate: true, password: 'pw'}],
  ],
  [
    'the last game',
    {lastGame: {gameIdAndServerUrl: address, gameMode: 'en'}},
    'rejoin',
    [{gameIdAndServerUrl: expect.objectContaining(address), gameMode: 'en'}],
  ],
  ["any game in the player's language", {}, 'joinMode', ['de', {}]],
  ['the tutorial', {tutorial: true}, 'initTutorial', []],
])('joins %s', (_, params, way, args) => {
  // German here and English in the rows, so a join in "de" can only come from the language
  // setting.
  store.dispatch(gameLanguageSet({language: 'de'}))
  store.dispatch(setHeroGameModesToQuery(['en']))
  store.dispatch(startGame(params))
  // Counted over all fakes together: a start that took the right way and a second one besides
  // would fail here.
  expect(Object.values(join).flatMap(each => each.mock.calls)).toHaveLength(1)
  expect(join[way]).toHaveBeenCalledWith(...args)
  // The search for a seat is set before the start and has to be empty afterwards, whichever way
  // was taken.
  expect(KEY_HERO_MODES_TO_QUERY(store.getState())).toEqual([])
})
test('a lobby that becomes its game keeps its connection, and ends the search for a seat elsewhere', () => {
  // It may be lost for a moment while the screen opens.
  vi.spyOn(connection, 'isTrying').mockReturnValue(true)
  store.dispatch(setHeroGameModesToQuery(['en']))
  store.dispatch(startGame({gameMode: 'en'}))
  expect(join.joinMode).not.toHaveBeenCalled()
  expect(KEY_HERO_MODES_TO_QUERY(store.getState())).toEqual([])
  // A game with friends is joined even though the connection is still being tried; the one call
  // counted below comes from this start.
  store.dispatch(startGame({gameMode: 'en', friendsGame: true}))
  expect(join.joinMode).toHaveBeenCalledTimes(1)
})

const HONOR = 'SCREEN_GAME_OVER_HONOR'
// The columns after the title are the moment, the mode and own settings, the question asked, the
// message sent on yes and the screen that follows. A dead player normally sends leave, but
// surrender while the roles are drafted. Undefined means that no question or no message is
// expected.
test.each<[string, Moment, {mode?: string; own?: object}, string | undefined, string | undefined, string]>([
  ['the living give up', {}, {}, 'MODAL_SUICIDE', 'surrender', 'SCREEN_PLAY'],
  ['the dead go, and may honor', {dead: [0], settings: {honorEnabled: true}}, {}, 'alert', 'leave', HONOR],
  ['while the roles are chosen', {status: 'drafting', dead: [0]}, {}, 'alert', 'surrender', 'SCREEN_PLAY'],
  ['out of a custom game', {dead: [0]}, {mode: 'custom'}, 'alert', 'leave', 'SCREEN_CUSTOM_GAMES'],
  [
    'out of a lobby that asks',
    {status: 'lobby'},
    {own: {confirmLeaveGameLobby: true}},
    'alert',
    undefined,
    'SCREEN_PLAY',
  ],
  ['after the game', {status: 'game-over'}, {}, undefined, undefined, 'SCREEN_PLAY'],
])('leaving: %s', async (_, moment, {mode = 'en', own = {}}, asks, tells, leadsTo) => {
  play(moment)
  // A custom game is known by its game info, the others by the mode kept for playing again, so the
  // mode is stored in a different place for each.
  if (mode === 'custom') store.dispatch(gameInfoSet({...address, gameMode: mode}))
  else store.dispatch(playAgainSet({playAgain: {gameMode: mode}}))
  store.dispatch(settingsSet({settings: Settings.createDefault().copy(own)}))
  store.dispatch(quitGame())
  // An alert and a dialog are kept in different places. An alert has no modalId, which is how the
  // two are told apart here.
  const question = KEY_ALERT(store.getState()) ?? frontDialog(store.getState())
  expect(question && ('modalId' in question ? question.modalId : 'alert')).toBe(asks)
  if (asks) expect(sent).not.toHaveBeenCalled()
  // Yes is said by calling the handler directly, without drawing the dialog. After the game there
  // is no question, and leaving goes ahead without an answer.
  void question?.handlePositive?.()
  const opened = () =>
    [...vi.mocked(NavigationService.push).mock.calls, ...vi.mocked(NavigationService.reset).mock.calls].map(
      call => (call as unknown[])[0],
    )
  // Leaving goes on asynchronously, so the screen is waited for. The whole list is compared: a
  // second screen opened by push or reset would fail.
  await vi.waitFor(() => expect(opened()).toEqual([leadsTo]))
  expect(sent.mock.calls.map(([name]) => name)).toEqual(tells ? [tells] : [])
})
test.each([
  ['alive', {}],
  ['dead', {dead: [0]}],
])('whether to leave is no longer asked once the game is over: %s', (_, moment) => {
  play(moment)
  show(<GameNavbarContainer handleShowPlayerMenu={() => {}} />)
  const question = () => KEY_ALERT(store.getState()) ?? frontDialog(store.getState())
  act(() => store.dispatch(quitGame()))
  // Makes sure there is a question to lose; without it the last expectation would also hold if
  // none had ever been asked.
  expect(question()).toBeDefined()
  act(() => void play({...moment, status: 'game-over'}))
  expect(question()).toBeUndefined()
})
// Neither an alert nor a dialog nor a message may come of it: the attempt to leave has no effect
// at all.
test('nobody leaves while the roles are revealed', () => {
  play({status: 'starting'})
  store.dispatch(quitGame())
  expect([KEY_ALERT(store.getState()), frontDialog(store.getState()), sent.mock.calls]).toEqual([
    undefined,
    undefined,
    [],
  ])
})

test('a seat is tapped to vote; a dead player has a gravestone, a free place no button while the game runs', async () => {
  // Fifteen players on a board for sixteen leave the last place, index 15, free.
  play({dead: [3], players: Array.from({length: 15}, () => ({}))})
  show(<GameBoard />)
  const seat = (index: number) => within(screen.getByTestId(`seat-${index}`))
  const pictures = (index: number) => screen.getByTestId(`seat-${index}`).innerHTML
  // Labels count from 1 and ids from 0, so seat 1 reads 2 Player1 and the vote goes to p1.
  await user.click(seat(1).getByRole('button', {name: 'Vote for 2 Player1'}))
  expect(sent).toHaveBeenCalledWith('game-vote', JSON.stringify({voting: 'day-village', targetPlayerId: 'p1'}))
  expect([pictures(3).includes('gravestone'), pictures(1).includes('gravestone')]).toEqual([true, false])
  expect(seat(15).getByRole('button').getAttribute('aria-disabled')).toBe('true')
  // The vote above is forgotten first, so that the expectation below speaks of the tap on the dead
  // player alone. That seat still has a button, but a tap on it sends nothing.
  sent.mockClear()
  await user.click(seat(3).getByRole('button', {name: '4 Player3, dead'}))
  expect(sent).not.toHaveBeenCalled()
})
// First the key is pressed where there is no seat further right, and the focus stays. Then the
// focused player dies, and the same key has to lead to a seat that can still be voted for and not
// leave the focus stuck.
test('an arrow key at the edge leads back from a seat whose player can no longer be chosen', async () => {
  play()
  show(<GameBoard />)
  const atEdge = screen.getByRole('button', {name: 'Vote for 4 Player3'})
  atEdge.focus()
  await user.keyboard('{ArrowRight}')
  expect(document.activeElement).toBe(atEdge)
  act(() => void play({dead: [3]}))
  await user.keyboard('{ArrowRight}')
  expect(document.activeElement).toBe(screen.getByRole('button', {name: 'Vote for 2 Player1'}))
})
test.each([
  [9, {is9PlayerGame: true}],
  [16, {}],
  [25, {is25PlayerGame: true}],
])('a board of %i', (seats, settings) => {
  // Sixteen players are dealt each time, so the number of seats must follow from the settings: 9
  // although there are more players, 25 although there are fewer.
  play({settings})
  show(<GameBoard />)
  expect(screen.getAllByTestId(/^seat-\d+$/)).toHaveLength(seats)
})
test('a death is shown when it happens, and leaves a gravestone', () => {
  // Before the board is drawn, so that the timers of its scenes are already the fake ones.
  vi.useFakeTimers()
  try {
    const players = play()
    show(<GameBoard />)
    const figures = () => screen.getByTestId('seat-2').innerHTML
    // The player was alive when the board was drawn and is dead in the new list; this change is
    // what starts the scene.
    act(() => {
      store.dispatch(
        playersSet({
          players: players.map(player => (player.id === 'p2' ? player.asKilled(undefined, 'WEREWOLVES_VOTE') : player)),
        }),
      )
    })
    // During the scene the figure and the gravestone stand together; five seconds later the
    // gravestone alone is left.
    expect([figures().includes('gravestone'), figures().includes('avatar_traveller')]).toEqual([true, true])
    act(() => {
      vi.advanceTimersByTime(5000)
    })
    expect([figures().includes('gravestone'), figures().includes('avatar_traveller')]).toEqual([true, false])
  } finally {
    // In a finally block, because a failed expectation would otherwise leave the fake clock to the
    // tests that follow, and their waiting would not end.
    vi.useRealTimers()
  }
})
test('a death during a lost connection is simply there', () => {
  play()
  show(<GameBoard />)
  // Comes before the list with the dead player. Deaths that arrive with the state after a
  // reconnect are old news, so the gravestone is expected at once and without a figure.
  act(() => void store.dispatch(connectionRestored()))
  act(() => void play({dead: [3]}))
  const seat = screen.getByTestId('seat-3').innerHTML
  expect([seat.includes('gravestone'), seat.includes('avatar_traveller')]).toEqual([true, false])
})
test('a lost connection is waited for until the game is over', () => {
  // The title is computed from the store without drawing anything. Both rounds lose the connection
  // and differ in the status alone, so the empty title is due to the end of the game.
  const titles = (['running', 'game-over'] as const).map(status => {
    play({status})
    store.dispatch(connectedSet({connected: false}))
    return phaseTitle(store.getState())
  })
  expect(titles).toEqual(['Connecting…', ''])
})

test('how the own player died is told after its scene, and not when the game is entered', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
  // Undefined when there is no banner, so its absence and its text are read in the same way.
  const banner = () => screen.queryByTestId('own-death')?.textContent
  const hear = (event: 'game-votes' | 'game-victims' | 'ritualist-reviving', payload: object) =>
    act(() => receive(store, event, payload as never))
  // The own player is already dead when the board appears. Even after three seconds nothing may be
  // told, since that death was not witnessed here.
  play({dead: [0]})
  show(<GameBoard />)
  pass(3000)
  expect(banner()).toBeUndefined()

  // Brings the own player back to life, so that the death that follows is a change.
  act(() => void play({phase: gamePhases.DAY_VOTING}))
  // Each key is a voter and its list the targets. p1 and p2 chose p0, who chose p1: that is the 2
  // to 1 in the banner. The votes must arrive before the victim, because the result is told from
  // them.
  const votes = {p1: ['p0'], p2: ['p0'], p0: ['p1']}
  hear('game-votes', {votings: {[votingIds.VOTING_DAY_VILLAGE]: votes}})
  hear('game-victims', {victims: [{targetPlayerId: 'p0', cause: 'VILLAGE_VOTE'}]})
  // After 1.5 seconds the scene still runs and the banner waits; after 2.5 seconds it has to be
  // there.
  pass(1500)
  expect(banner()).toBeUndefined()
  pass(1000)
  expect(banner()).toContain('The village hanged you, 2 to 1.')
  // Somebody else's death must not replace what is told about one's own.
  hear('game-victims', {victims: [{targetPlayerId: 'p3', cause: 'GUNNER'}]})
  expect(banner()).toContain('The village hanged you, 2 to 1.')

  act(() => void play())
  hear('game-victims', {victims: [{targetPlayerId: 'p0', cause: 'GUNNER', playerIdCause: 'p2'}]})
  pass(2500)
  expect(banner()).toContain('You were shot. It was 3 Player2.')

  const isRevivalShown = () => !!screen.queryByText('A ritual is bringing you back')
  // Arrives while the banner still stands, so the news of the revival is held back until the
  // banner has gone.
  hear('ritualist-reviving', {reviving: true})
  expect(isRevivalShown()).toBe(false)
  pass(5000)
  expect([banner(), isRevivalShown()]).toEqual([undefined, true])
})
test('a screen reader hears the phase, the votes, deaths and new lines, but not the history', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const line = (fields: object) => store.dispatch(publicChatLineAdded({chatMessage: new ChatMessage(fields)}))
  const countdown = (seconds: number) =>
    line({
      id: `${seconds}`,
      authorId: 'system',
      msgKey: 'game-start-countdown',
      msgArgs: {'remaining-seconds': seconds},
    })
  // Votes are gathered for a while before they are spoken, so the clock moves on by 2.1 seconds
  // after each change. Every call passes the complete votes and not just the difference.
  const vote = (votes: object) => {
    act(() => receive(store, 'game-votes', {votings: {[votingIds.VOTING_DAY_VILLAGE]: votes}} as never))
    act(() => void vi.advanceTimersByTime(2100))
  }
  const heard = () => called('device.announce').map(([text]) => text)
  play()
  store.dispatch(connectedSet({connected: true}))
  // Stands in the chat before the announcer is mounted and must therefore not be read out.
  line({id: 'a', authorId: 'p1', msg: 'Old news'})
  show(<Announcer />)
  // Everything arrives in one update. The new phase is expected ahead of the lines although it was
  // set last, and the two countdown lines yield one announcement, in the place of the later one.
  act(() => {
    countdown(2)
    line({id: 'b', authorId: 'p2', msg: 'It was 4'})
    countdown(1)
    line({id: 'c', authorId: 'system', msgKey: 'game-day-vote-result-kill', msgArgs: {'player-username': '4 Player3'}})
    play({phase: gamePhases.NIGHT})
  })
  expect(heard()).toEqual([
    expect.stringContaining('Day 2'),
    'Night 2',
    '3 Player2: It was 4',
    expect.stringMatching('The game begins'),
    expect.stringContaining('4 Player3'),
  ])

  // Emptied in place, since the fake platform goes on writing to this same array.
  calls.length = 0
  act(() => {
    play({phase: gamePhases.DAY_VOTING})
    line({id: 'd', authorId: 'system', msgKey: 'game-day-voting-intro', msgArgs: {'required-vote-count': 7}})
  })
  // Seats 2 and 3 vote against seat 5 and are named together, while seat 4 votes against the own
  // player, which is said separately.
  vote({p1: ['p4'], p2: ['p4'], p3: ['p0']})
  // Only p2 has moved, from p4 to p0, so only seat 3 is announced, now with 2 votes. The unchanged
  // votes are not repeated, and the own vote is not read out.
  vote({p1: ['p4'], p2: ['p0'], p3: ['p0'], p0: ['p1']})
  store.dispatch(phaseActionTimeIsOverSet({isOver: true}))
  // Cast while the time for acting is over: it is neither spoken now nor made up for when the time
  // opens again.
  vote({p1: ['p3']})
  store.dispatch(phaseActionTimeIsOverSet({isOver: false}))
  expect(heard()).toEqual([
    expect.stringContaining('It takes 7 votes'),
    '2 and 3 against 5 Player4. Votes: 2, needed: 7',
    '4 against you. Votes: 1, needed: 7',
    '3 against you. Votes: 2, needed: 7',
  ])

  calls.length = 0
  const whisperer = {'player-username': '3 Player2'}
  act(() => {
    line({id: 'e', authorId: 'p2', msg: 'Bite 5', msgArgs: {'alpha-werewolf-growl': true}})
    line({id: 'f', authorId: 'p2', msg: 'Hi', msgKey: 'game-private-message-from', msgArgs: {player: whisperer}})
    // The third button has no text, so just the first two are offered as answers.
    line({id: 'g', buttons: [{key: '1', text: 'Yes'}, {key: '2', text: 'No'}, {key: 'help'}]})
  })
  // The whisper is the urgent one of the three; talk of the pack and the question may wait their
  // turn.
  const spoken = called('device.announce')
  expect(spoken).toMatchObject([
    ['To the pack. 3 Player2: Bite 5', {isUrgent: false}],
    ['3 Player2 whispers to you. 3 Player2: Hi', {isUrgent: true}],
    ['Your answer: Yes or No', {isUrgent: false}],
  ])

  // Neither talk nor votes that still wait are said in the next night.
  vote({p4: ['p5']})
  const waiting = [spoken[0], called('device.announce').find(([text]) => String(text).startsWith('5 against 6'))]
  // Each announcement brings a function that is asked later, when its turn comes. The same two
  // items are current during the vote and outdated as soon as the night begins.
  const outdated = () => waiting.map(news => (news![1] as AnnounceOptions).isOutdated!())
  expect(outdated()).toEqual([false, false])
  act(() => play({phase: gamePhases.NIGHT}))
  expect(outdated()).toEqual([true, true])
  act(() => play({phase: gamePhases.DAY_VOTING}))

  // A game that ends while votes are gathered does not silence the next one.
  calls.length = 0
  // The clock is not moved on here, so this vote is still being gathered when the next game
  // begins. It must get lost with the old game, while the vote after it is spoken.
  act(() => receive(store, 'game-votes', {votings: {[votingIds.VOTING_DAY_VILLAGE]: {p5: ['p4']}}} as never))
  nextGame()
  vote({p6: ['p4']})
  expect(heard()).toEqual(['7 against 5 Player4. Votes: 1, needed: 7'])

  // Whoever leaves has not lost the connection.
  calls.length = 0
  act(() => void store.dispatch(gameStateCleared()))
  expect(heard()).toEqual([])
})
test('the list of players takes the focus, and Escape gives it back', async () => {
  play({players: [{level: 12}]})
  show(<GameDayNightContainer />)
  await user.click(screen.getByTestId('show-players'))
  // The focus may be on anything inside the dialog; what matters is that it has left the button,
  // to which Escape returns it.
  expect(screen.getByRole('dialog', {name: 'Players'}).contains(document.activeElement)).toBe(true)
  await user.keyboard('{Escape}')
  expect(document.activeElement).toBe(screen.getByTestId('show-players'))
})
test('a picture that could not be taken gives the marks back', async () => {
  play({dead: [0]})
  store.dispatch(captureScreenSet({capture: true}))
  show(<GameBoard />)
  // Runs on the real clock, with a limit above the usual one second. The flag has to fall back
  // even though no picture comes about, or the board would stay in its state for the picture.
  await vi.waitFor(() => expect(KEY_CAPTURE_SCREEN(store.getState())).toBe(false), {timeout: 3000})
})
test('an emoji leaves, and can be shown again', () => {
  vi.useFakeTimers()
  try {
    play()
    show(<GameBoard />)
    act(() => {
      store.dispatch(seatEmojiSet({gridIdx: 2, id: 'happy'}))
    })
    act(() => {
      vi.advanceTimersByTime(5000)
    })
    // The entry is gone from the record and not merely blank, so the same emoji on the same seat
    // is a change again.
    expect(KEY_SHOW_EMOJI(store.getState())).toEqual({})
  } finally {
    vi.useRealTimers()
  }
})

test('the list: whoever fled from a seat has no number, and the dead stay struck through after the game', () => {
  // The third player fled but keeps seat index 2. The text must still be the bare name, without
  // the 3 that this seat would give.
  play({status: 'game-over', dead: [1, 2], players: [{}, {}, {killedCause: 'SUICIDE'}]})
  show(<PlayerList />)
  expect(screen.getByTestId('player-p2').textContent).toBe('Player2')
  expect(screen.getByTestId('player-p2').innerHTML).toContain('icon_surrender')
  expect(screen.queryByLabelText('2 Player1, dead')).not.toBeNull()
})
test('the list: who plays, who fled, who watches; the host removes players from the lobby', async () => {
  const hide = vi.fn()
  play({
    status: 'running',
    dead: [2],
    players: [
      {},
      {clanTag: 'MOON', username: 'Alexandrinchen'},
      {},
      {gridIdx: -2, isAlive: false, killedCause: 'SUICIDE'},
      {gridIdx: -1, spectate: true},
    ],
  })
  show(<PlayerList handleHidePlayerList={hide} />)
  expect(screen.getAllByRole('heading').map(({textContent}) => textContent)).toEqual([
    'Players (3)',
    'Fled (1)',
    'Watching (1)',
  ])
  // With a clan tag the name is cut after 12 characters, so its first ten letters are there and
  // the full fourteen are not.
  expect(screen.getByTestId('player-p1').textContent).toContain('Alexandrin')
  expect(screen.getByTestId('player-p1').textContent).not.toContain('Alexandrinchen')
  expect(screen.getByTestId('player-p3').textContent).toBe('Player3')
  expect(screen.queryByRole('button', {name: /^Remove/})).toBeNull()
  // Three things change together: the game is a custom one, the own player is its host and the
  // lobby is open. Before that, no row offered to remove anybody.
  act(() => {
    store.dispatch(gameInfoSet({...address, gameMode: 'custom'}))
    store.dispatch({type: 'GAME_SET_HOST_PLAYER_ID', payload: {hostPlayerId: 'p0'}} as never)
    store.dispatch(gameStatusSet({status: 'lobby'}))
  })
  await user.click(screen.getByRole('button', {name: 'Remove: Player2'}))
  // A name given as a string must match in full, so this finds the button of the question and not
  // those of the rows, which read Remove and a name.
  await user.click(await screen.findByRole('button', {name: 'Remove'}))
  expect(sent).toHaveBeenCalledWith('custom-game-kick-player', JSON.stringify({targetPlayerId: 'p2'}))
})
