/** What happens on the seats while a player watches, and how much of it is drawn again. */
import {act, cleanup, render, screen} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import {Profiler, type ReactNode} from 'react'
import {createStore} from '~/base/createStore'
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {frontDialog} from '~/base/modals'
import {batch, type Action} from '~/base/store'
import {Player} from '~/core/records/player'
import {GameSettings} from '~/customgames/records'
import {AutopsyResult} from '~/game/abilities/records'
import {autopsyResultsActiveSet, autopsyResultsSet} from '~/game/abilities/state'
import {receive} from '~/game/connection/receive'
import '~/game/events/all'
import {votingIds} from '~/game/protocol/ids'
import {ChatMessage} from '~/game/records/chatMessage'
import {Voting} from '~/game/records/voting'
import {BoardSeat} from '~/game/board/BoardSeat'
import {stackedOnSeats} from '~/game/screen/layers'
import {AllReceivedARose} from '~/game/board/scenes/AllReceivedARose'
import {PhaseTransition, SunOrMoon} from '~/game/board/scenes/PhaseTransition'
import {ReceivedOverlay} from '~/game/board/scenes/ReceivedOverlay'
import {seatLayers} from '~/game/board/seatLayers'
import {publicChatLineAdded} from '~/game/state/chats'
import {dayEffectsSet} from '~/game/state/effects'
import {hotPotatoCanSelectPlayerSet, hotPotatoHolderSet, hotPotatoSelectionActiveSet} from '~/game/state/hotPotato'
import {phaseChanged, transitionSet} from '~/game/state/phase'
import {KEY_PLAYERS, playerSet, playersSet} from '~/game/state/players'
import {rosesForAllReceived, receivedRosesSet} from '~/game/state/roses'
import {backupRestoreTimestampSet, gameSettingsSet, gameStatusSet} from '~/game/state/status'
import {revealedPlayerAdded, loverPlayerIdsSet, revealedPlayersSet} from '~/game/state/teams'
import {votingChanged} from '~/game/state/votes'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'
import {gameMoment} from '../../../tests/gameMoment'

let store: ReturnType<typeof createStore>
let drawn: string[]
/**
 * Dispatches one action after the other inside a single `act`, so React has settled before the
 * test goes on. The store still sees separate changes; where two must arrive as one, a test uses
 * `batch`.
 */
const happens = (...actions: readonly Action[]) =>
  act(() => {
    for (const action of actions) store.dispatch(action)
  })
/**
 * Works only after `vi.useFakeTimers()`; `act` lets the updates that the timers cause reach the
 * screen.
 */
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms))
const show = (children: ReactNode) => render(<Provider store={store}>{children}</Provider>)
const Layers = stackedOnSeats(seatLayers)
/**
 * Each seat has its own `Profiler`, which reports its id whenever something inside it renders.
 * That is how `drawn` shows which seats an action touched.
 */
const Seats = () =>
  Array.from({length: 16}, (_, index) => (
    <Profiler key={index} id={`${index}`} onRender={id => drawn.push(id)}>
      <Layers
        index={index}
        playerId={`p${index}`}
        killedCause={undefined}
        heroJoining={false}
        animatingPresidentReveal={false}
      />
    </Profiler>
  ))

// Runs before anything is rendered, so components mounted by a test find this state already there
// and have not seen it change.
beforeEach(() => {
  store = createStore()
  drawn = []
  happens(
    gameMoment({role: 'villager', day: 2, players: {2: {role: 'villager'}}}),
    settingsSet({settings: new Settings()}),
  )
})
// Unmounting comes first, while the clock is still the one on which the components set their
// timers.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('a vote draws its voter and its target again, a line of the chat nobody', () => {
  show(<Seats />)
  // Throws away the ids of the first render, which names every seat.
  drawn = []
  happens(publicChatLineAdded({chatMessage: new ChatMessage({msg: 'It was not me', authorId: 'p3'})}))
  expect(drawn).toEqual([])
  const voting = new Voting(votingIds.VOTING_DAY_VILLAGE).setVote('p4', 'p7')
  happens(votingChanged({voting}))
  // Compared as sets, since a seat may render more than once for one vote.
  expect(new Set(drawn)).toEqual(new Set(['4', '7']))
  // Seat 7 has one vote, and seat 4 shows whom it votes for by the number people see, which is the
  // index plus one: 8.
  expect([screen.getByTestId('votes-7').textContent, screen.getByTestId('votes-for-4').textContent]).toEqual(['1', '8'])
  drawn = []
  happens(votingChanged({voting: voting.setVote('p5', 'p7')}))
  // Seat 4 is missing here although its vote for p7 stands: a further vote must not draw the
  // earlier voters again.
  expect(new Set(drawn)).toEqual(new Set(['5', '7']))
})

test('whoever leads the vote shows how many it takes, as long as that number holds', () => {
  const system = (msgKey: string, msgArgs: object) =>
    publicChatLineAdded({chatMessage: new ChatMessage({id: msgKey, authorId: 'system', msgKey, msgArgs})})
  const counts = () => [7, 8].map(seat => screen.getByTestId(`votes-${seat}`).textContent)
  // Two votes for p7 and one for p8, so seat 7 leads and carries the required number: "2/8" beside
  // a plain "1".
  const voting = new Voting(votingIds.VOTING_DAY_VILLAGE).setVote('p3', 'p7').setVote('p4', 'p7').setVote('p5', 'p8')
  happens(system('game-day-voting-intro', {'required-vote-count': 8}), votingChanged({voting}))
  show(<Seats />)
  expect(counts()).toEqual(['2/8', '1'])
  // A new vote by p4 replaces the old one. Seat 7 drops to one, seat 8 rises to two, and the
  // required number moves along with the lead.
  happens(votingChanged({voting: voting.setVote('p4', 'p8')}))
  expect(counts()).toEqual(['1', '2/8'])
  // After a death the announced number no longer holds, so the counts stay and only the "/8" goes.
  happens(system('game-player-died', {cause: 'GUNNER'}))
  expect(counts()).toEqual(['1', '2'])
})

test('a game that is entered by day has no sunrise', () => {
  // A fresh store without the prepared game, so that the component is mounted first and then sees
  // the game begin by day.
  store = createStore()
  show(<SunOrMoon size={20} />)
  happens(gameMoment({phase: 'day-discussion'}))
  expect(screen.queryByTestId(/^PHASE/)).toBeNull()
})

test('a mask that falls is seen once; one that had fallen before stays quiet', () => {
  vi.useFakeTimers()
  // Revealed before the seats are mounted, so this counts as old; the reveal of p6 below happens
  // while they watch.
  happens(revealedPlayersSet({playerIds: ['p2']}))
  show(<Seats />)
  expect(screen.queryByTestId('role-reveal-2')).toBeNull()
  happens(
    playersSet({
      players: [
        new Player({id: 'p0', gridIdx: 0, isAlive: true}),
        new Player({id: 'p6', gridIdx: 6, isAlive: true, role: 'mayor'}),
      ],
    }),
    revealedPlayerAdded({playerId: 'p6'}),
  )
  expect(screen.getByTestId('role-reveal-6').textContent).toBe('Mayor')
  wait(4000)
  expect(screen.queryByTestId('role-reveal-6')).toBeNull()
})

test('bubbles: the next line restarts the time, long ones stay longer, and all three switches have to be on', () => {
  vi.useFakeTimers()
  const says = (msg: string) => happens(publicChatLineAdded({chatMessage: new ChatMessage({msg, authorId: 'p3'})}))
  const bubble = () => screen.queryByTestId('bubble-3')?.textContent
  happens(gameSettingsSet({gameSettings: new GameSettings({chatBubblesEnabled: true})}))
  show(<Seats />)
  says('Nobody sees this')
  // Until this flag is on, the line above gives no bubble, even though the game's own setting
  // already allows them.
  happens(featureFlagsSet({featureFlags: new FeatureFlags({chatBubblesEnabled: true})}))
  says('Hello')
  wait(4000)
  says('x'.repeat(40))
  // The long line came 4000 ms after "Hello", so this is 9900 ms after the first line. The bubble
  // is still there because the second line started its own time, which ends between 5900 and 6400
  // ms.
  wait(5900)
  expect(bubble()).toHaveLength(40)
  wait(500)
  expect(bubble()).toBeUndefined()
})

test('the bomb goes to a friend only after a warning', async () => {
  show(<Seats />)
  happens(hotPotatoHolderSet({holderPlayerId: 'p0'}), hotPotatoCanSelectPlayerSet({canSelectAnotherPlayer: true}))
  happens(hotPotatoSelectionActiveSet({selected: true}))
  // All 16 seats except that of the holder, p0.
  expect(screen.getAllByRole('button', {name: /^Pass the bomb/})).toHaveLength(15)
  // p2 has the index 2, so its label says 3. It is a villager like the viewer, which is why the
  // click leads to a warning.
  await userEvent.click(screen.getByRole('button', {name: 'Pass the bomb to 3 Player2'}))
  expect(frontDialog(store.getState())?.msg).toMatch(/on your side/)
})

test('a choice on the seats ends when the button that began it is gone', () => {
  show(<Seats />)
  const offers = () => screen.queryAllByRole('button', {name: /^Pass the bomb/}).length
  // Goes through `receive` with a JSON string, so the handling of the event is tested along with
  // the seats.
  const tell = (payload: object) => act(() => receive(store, 'game-hot-potato', JSON.stringify(payload)))
  tell({holderPlayerId: 'p0', canSelectAnotherPlayer: true})
  happens(hotPotatoSelectionActiveSet({selected: true}))
  expect(offers()).toBe(15)
  // An empty payload takes the bomb away. When it comes back below, the offers stay at 0: the
  // choice has really ended and was not just hidden.
  tell({})
  expect(offers()).toBe(0)
  tell({holderPlayerId: 'p0', canSelectAnotherPlayer: true})
  expect(offers()).toBe(0)

  const findings = new AutopsyResult({phaseOfDeath: 'night', dayOfDeath: 1})
  happens(autopsyResultsSet({results: {p4: findings}}), autopsyResultsActiveSet({active: true}))
  const areShown = () => screen.queryAllByRole('button', {name: /Player4.*Day 1/}).length > 0
  expect(areShown()).toBe(true)
  // Here the viewer's own death ends the choice; `copy` changes `isAlive` alone.
  happens(playerSet({player: KEY_PLAYERS(store.getState()).p0!.copy({isAlive: false})}))
  expect(areShown()).toBe(false)
})

test('while people are only numbers, a screen reader names nobody either', () => {
  happens(
    gameMoment({status: 'drafting'}),
    featureFlagsSet({featureFlags: new FeatureFlags({reworkedDraftingEnabled: true})}),
  )
  show(<BoardSeat index={3} />)
  // Comparing the whole list also proves that the seat has no second button that could give the
  // name away.
  expect(screen.getAllByRole('button').map(seat => seat.getAttribute('aria-label'))).toEqual(['Player 4'])
})

test('sun and moon rise when day and night change, not when it is opened, and not after time travel', () => {
  vi.useFakeTimers()
  show(
    <>
      <SunOrMoon size={20} />
      <PhaseTransition />
    </>,
  )
  const scene = () => screen.queryByTestId(/^PHASE/)?.dataset.testid
  expect(scene()).toBeUndefined()
  happens(phaseChanged({phase: 'night', day: 3}))
  expect(scene()).toBe('PHASE_TRANSITION_NIGHT')
  wait(2050)
  expect(scene()).toBeUndefined()
  // The transition is set before the phase changes, because the change is what starts the scene.
  // Rain lasts longer than the night's 2050 ms: it still shows after 4000.
  happens(transitionSet({transition: 'PHASE_TRANSITION_RAIN'}), phaseChanged({phase: 'day-discussion', day: 3}))
  wait(4000)
  expect(scene()).toBe('PHASE_TRANSITION_RAIN')
  wait(1100)
  // A name that has no scene here draws nothing, instead of failing or falling back to the moon.
  happens(transitionSet({transition: 'NOT_IN_THIS_BUILD'}), phaseChanged({phase: 'night', day: 4}))
  expect(scene()).toBeUndefined()
  // The restore carries the current time of the fake clock, so the phase change right after it
  // counts as time travel and stays without a sunrise.
  happens(
    transitionSet({}),
    backupRestoreTimestampSet({timestamp: Date.now()}),
    phaseChanged({phase: 'day-discussion', day: 4}),
  )
  expect(scene()).toBeUndefined()
})

test('roses for everybody open one after the other, but not those that a player is told of on coming back', () => {
  vi.useFakeTimers()
  show(<AllReceivedARose />)
  const rose = {fromPlayerId: 'p1', amount: 1}
  const words = () => screen.queryByTestId('rose-for-all')?.textContent
  // The list of roses already received is what a returning player is told, and it opens nothing.
  happens(receivedRosesSet({rosesBouquets: [rose, {...rose}]}))
  expect(words()).toBeUndefined()
  // Both arrive together, yet p5's rose waits until the first has had its 2700 ms.
  happens(rosesForAllReceived({...rose}), rosesForAllReceived({...rose, fromPlayerId: 'p5'}))
  expect(words()).toBe('2 Player1 gives everybody a rose')
  wait(2700)
  expect(words()).toBe('6 Player5 gives everybody a rose')
  wait(2700)
  expect(words()).toBeUndefined()

  const animate = (showRoseAnimations: boolean) => happens(settingsSet({settings: new Settings({showRoseAnimations})}))
  // A rose that comes while the animations are off is dropped, not kept: switching them on again
  // brings nothing up.
  animate(false)
  happens(rosesForAllReceived({...rose}))
  animate(true)
  expect(words()).toBeUndefined()
})

test('what becomes of the own player is told one after the other; how it stands when somebody comes back is no news', () => {
  vi.useFakeTimers()
  const own = (more: object) => playerSet({player: new Player({id: 'p0', gridIdx: 0, isAlive: true, ...more})})
  const news = () => screen.queryByTestId('news')?.textContent
  happens(gameStatusSet({status: 'lobby'}))
  show(<ReceivedOverlay />)
  happens(own({role: 'cursed-human'}))
  // The batch makes the start of the game and the lovers one change, so the love is already there
  // when the game is first seen running.
  act(() => {
    store.dispatch(batch(gameStatusSet({status: 'running'}), loverPlayerIdsSet({playerIds: ['p0', 'p4']})))
  })
  expect(news()).toBeUndefined()
  // Emptied and filled again, the same pair is a real change during the game and becomes news.
  happens(loverPlayerIdsSet({playerIds: []}))
  happens(loverPlayerIdsSet({playerIds: ['p0', 'p4']}))
  expect(news()).toBe('You are in love with Player4')
  wait(1000)
  happens(own({role: 'werewolf'}))
  // The role came 1000 ms into the love news and has to wait: at 2500 ms the first text still
  // stands, at 3100 the second has taken over.
  wait(1500)
  expect(news()).toBe('You are in love with Player4')
  wait(600)
  expect(news()).toBe('Your new role: Werewolf')
  wait(3100)
  expect(news()).toBeUndefined()
  happens(own({role: 'werewolf', isAlive: false}))
  // The new role of a dead player is not told; the doubled votes appear at once in its place.
  happens(own({role: 'zombie', isAlive: false}), dayEffectsSet({shadowWolfDoubleVotes: 2}))
  expect(news()).toBe('Votes count twice, in the dark')
})
