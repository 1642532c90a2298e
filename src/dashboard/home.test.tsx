/*
 * Tests home's questions, its loading, its notices and the offer to rejoin a game. They work
 * through the hub: they dispatch to its store, change what its world holds and look at the
 * requests that were made. Two ways of reading dialogs matter: `open` gives the one in front,
 * while `asked` also finds one that is covered together with home. Where screens matter, visitHome
 * renders a part of home and returns a function that changes the open screens.
 */
import type {ReactNode} from 'react'
import {act, render, waitFor} from '@testing-library/react'
import {afterEach, beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {Provider, useQuery} from '~/base/react'
import {frontScreen, KEY_SCREENS} from '~/base/routes'
import {
  followScreens,
  KEY_DIALOGS,
  KEY_OPEN_DIALOGS,
  frontDialog,
  hideAllModals,
  modalId,
  showModal,
  hideModal,
} from '~/base/modals'
import {SCREEN_CLAN_CHAT, SCREEN_GAME, SCREEN_HOME, SCREEN_SETTINGS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {InFrontContext} from '~/base/useIsInFront'
import {DailyRewardsClaimable} from '~/core/records/dailyRewards'
import {KEY_AUTO_ADVANCED_ROLES, KEY_PLAYER} from '~/core/state/ownPlayer'
import {getAndSetPlayer} from '~/core/operations/player'
import {dailyRewardsSet} from '~/dailyrewards/state'
import {Questions} from '~/dashboard/components/Questions'
import {useRejoinQuestion} from '~/dashboard/components/useRejoinQuestion'
import {hasNews, hasNewsAtFirst} from '~/dashboard/navbar/news'
import {tellOfBan} from '~/dashboard/operations/ban'
import {askToRejoin} from '~/dashboard/operations/lastGame'
import {initDashboard} from '~/dashboard/operations/load'
import {KEY_QUESTIONS, questionAsked} from '~/dashboard/state'
import {bannedErrorSet} from '~/game/state/lobby'
import {ownInventory} from '~/inventory/state/inventory'
import {clearLastGame, gameElsewhereSet, KEY_LAST_GAME} from '~/play/state/modes'
import {stored} from '~/platform/fake/current'
import {blockedPlayers} from '~/support/state/blockedPlayers'
import {READY_PLAYER} from '../../server/auth/accounts'
import {belongings} from '../../server/core/belongings'
import {villagers} from '../../server/core/villagers'
import {openScreens} from '../../tests/screens'
import {createStore, hurry, settled, visitHub, type Hub} from '../../tests/visitHub'

let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
})
// Without this, the fixed Date.now of one test would stay in force in the next.
afterEach(() => vi.restoreAllMocks())
type Shown = {modalId?: string; msg?: string; handlePositive?: () => unknown} | undefined
const open = () => hub.read(frontDialog) as Shown

/**
 * Stands for any dialog that is not one of home's questions.
 */
const HERO = modalId('HERO')

test('home asks one thing after the other, and a question waits below a dialog that opens over it', async () => {
  const {dispatch, read} = hub
  const accept = vi.fn()
  const ask = (id: string) => act(() => dispatch(questionAsked({question: {id, msg: id, handlePositive: accept}})))
  render(
    <Provider store={hub}>
      <Questions />
    </Provider>,
  )
  ask('rejoin')
  ask('terms')
  // Two are waiting, and the first that was asked is shown.
  expect(open()?.msg).toBe('rejoin')
  // A seat in a running game does not wait.
  act(() => void dispatch(showModal(HERO)))
  expect(open()?.modalId).toBe(HERO)
  act(() => dispatch(hideModal(HERO)))
  expect(open()?.msg).toBe('rejoin')

  // The handler is taken before the dialog closes, since open() would no longer find it
  // afterwards.
  act(() => {
    const {handlePositive} = open()!
    dispatch(hideAllModals())
    handlePositive!()
  })
  // The handler ran once, and closing answered 'rejoin', so 'terms' moves up.
  expect([accept.mock.calls.length, open()?.msg]).toEqual([1, 'terms'])
  // Closed with the back button.
  act(() => dispatch(hideAllModals()))
  // Closing without a button answers as well and empties the queue.
  expect([open(), read(KEY_QUESTIONS)]).toEqual([undefined, []])
  // An answered question is not barred: the same id can be asked again.
  ask('rejoin')
  expect(open()?.msg).toBe('rejoin')
})

test('whoever comes home twice loads once; what belongs to the start is loaded the first time only', async () => {
  // Compares the end of each entry, because entries begin with the method, as in 'GET
  // /honor/rewards'.
  const count = (path: string) => hub.paths().filter(asked => asked.endsWith(path)).length
  // Started together, the two calls have to share one load.
  await Promise.all([hub.dispatch(initDashboard()), hub.dispatch(initDashboard())])
  // Honor may have come with the last game.
  const loads = () => ['/honor/rewards', '/featureFlags/flags'].map(count)
  await expect.poll(loads, {timeout: 10_000}).toEqual([1, 1])
  // Leaves the first load time to end, so that the next call starts one of its own.
  await settled(60)
  await hub.dispatch(initDashboard())
  // The rewards are asked for again, which makes 2, and the flags are not.
  await expect.poll(loads, {timeout: 10_000}).toEqual([2, 1])
})

test('what a game brings after it was left is there at home a minute later', async () => {
  await hub.dispatch(initDashboard())
  const chests = () => hub.read(ownInventory)!.lootBoxes.length
  const before = chests()
  // Changes the server's side alone: the store learns of the chest only by loading again.
  belongings(hub.world, READY_PLAYER.id).lootBoxes.push({id: 'late'})
  // The argument is worked out while the spy still passes calls on to the real clock. After that,
  // time stands still 61 seconds ahead, just past the minute.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 61_000)
  await hub.dispatch(initDashboard())
  await expect.poll(chests, {timeout: 10_000}).toBe(before + 1)
})

test('whoever reaches home without the start-up, by signing in, gets honor rewards and challenges', async () => {
  await hub.dispatch(initDashboard())
  // Takes hub.paths itself and not its result, so each try reads the list anew. Other requests and
  // their order do not matter.
  await expect
    .poll(hub.paths, {timeout: 10_000})
    .toEqual(expect.arrayContaining(['GET /honor/rewards', 'GET /challenges/v2']))
})

test('a ban is told once, with its reason and its end', () => {
  // Returns the messages that one ban leads to. The extra 500 milliseconds make up for the time
  // until the text is made, so 23 hours read 23:00:00 and not 22:59:59.
  const ban = (banReason: string, hours: number) => {
    hub.dispatch(
      bannedErrorSet({
        error: {banReason, bannedUntilTime: new Date(Date.now() + hours * 3_600_000 + 500).toISOString()},
      }),
    )
    hub.dispatch(tellOfBan())
    // The second call is the point: each list expected below has one message.
    hub.dispatch(tellOfBan())
    // A notice counts whether it is open already or still waiting as a question.
    const notices = [...hub.read(KEY_OPEN_DIALOGS), ...hub.read(KEY_QUESTIONS)]
    hub.dispatch(hideAllModals())
    return notices.map(({msg}) => msg)
  }
  // An end 23 hours away is told as time left, one 48 hours away as a date. An end that has passed
  // gets the date too.
  expect(ban('SUICIDE', 23)).toEqual(['Reason: Left running games\n\nTime left: 23:00:00'])
  expect(ban('CHAT_HATE', 48)).toEqual([
    expect.stringMatching(/Insults in the chat\n\nYou can play again on .+\n\nDo you think/),
  ])
  expect(ban('LOBBY_EXIT', -1)).toEqual([expect.stringMatching(/several games.+\n\nYou can play again on/)])
})

test('the bell rings for what is new, not for what has gone', () => {
  const event = {id: 'a'}
  const invited = [{id: 1}]
  // Each row holds what was there before, what is there now and whether the bell rings. Another id
  // counts as new, the same id does not, and something that goes away stays silent.
  const cases = [
    [[undefined, []], [event, []], true],
    [[event, []], [event, []], false],
    [[event, []], [{id: 'b'}, []], true],
    [[event, invited], [undefined, []], false],
    [[true, []], [true, invited], true],
  ] as const
  expect(cases.map(([before, now]) => hasNews(before, now))).toEqual(cases.map(([, , rings]) => rings))
})

/** Renders home among the open screens, the last of which is in front. The result moves to others. */
function visitHome(Home: () => ReactNode, ...first: string[]) {
  const show = (...names: string[]) => hub.dispatch(followScreens(openScreens(...names).routes()))
  function Page() {
    const isInFront = useQuery(state => frontScreen(state)?.name === SCREEN_HOME)
    // Home stays mounted while another screen covers it and unmounts when it is no longer among
    // the screens, as in the app's own terms of open and in front.
    const isOpen = useQuery(state => KEY_SCREENS(state).some(({name}) => name === SCREEN_HOME))
    return <InFrontContext value={isInFront}>{isOpen && <Home />}</InFrontContext>
  }
  // The screens are set before rendering, so home's first effects already find them.
  show(...first)
  render(
    <Provider store={hub}>
      <Page />
    </Provider>,
  )
  // Later changes run inside act, so their effects are done when the call returns.
  return (...names: string[]) => act(() => show(...names))
}
const asked = () => hub.read(KEY_DIALOGS).map(({msg}) => msg)

test('a question waits for home, stays on it while it is covered, and is not answered when home goes', () => {
  const ask = (id: string) => act(() => hub.dispatch(questionAsked({question: {id, msg: id}})))
  // Home is open here but covered from the start.
  const show = visitHome(Questions, SCREEN_HOME, SCREEN_SETTINGS)
  ask('terms')
  expect(asked()).toEqual([])
  show(SCREEN_HOME)
  expect(open()?.msg).toBe('terms')

  show(SCREEN_HOME, SCREEN_CLAN_CHAT)
  ask('rejoin')
  // Asked a second time while its dialog is up: the last check shows that it is not queued twice.
  ask('terms')
  // Nothing is in front, yet the dialog for 'terms' still exists below the chat.
  expect([open(), asked()]).toEqual([undefined, ['terms']])
  show(SCREEN_HOME)
  expect([open()?.msg, asked()]).toEqual(['terms', ['terms']])

  show(SCREEN_HOME, SCREEN_CLAN_CHAT)
  show(SCREEN_GAME)
  // With home gone the dialog goes too, but both questions stay in the queue, since neither was
  // answered.
  expect([asked(), hub.read(KEY_QUESTIONS).map(({id}) => id)]).toEqual([[], ['terms', 'rejoin']])
})

/**
 * The hook puts the question in the queue and Questions shows it, so the tests need both.
 */
function RejoinableHome() {
  useRejoinQuestion()
  return <Questions />
}
/**
 * Planned nine times, so that repeated lookups in one test still find the game.
 */
const leaveGameRunning = () =>
  hub.world.planned.push({path: '/games/api/public/game/mine', times: 9, body: {gameId: 'g1', isAlive: true}})

test('a running game is offered once per opening of home, also when the answer comes late, and not after the game', async () => {
  leaveGameRunning()
  const show = visitHome(RejoinableHome, SCREEN_HOME)
  // Home is covered before the answer is there, so the question has to wait in the queue.
  show(SCREEN_HOME, SCREEN_SETTINGS)
  await waitFor(() => expect(hub.read(KEY_QUESTIONS)).toHaveLength(1))
  expect(asked()).toEqual([])
  show(SCREEN_HOME)
  expect(open()?.msg).toBe(strings.rejoin_game_msg)
  act(() => void hub.dispatch(hideAllModals()))
  // Empties the record of requests, so the check below sees only those made from here on.
  hub.asked.length = 0
  show(SCREEN_HOME, SCREEN_SETTINGS)
  show(SCREEN_HOME)
  await act(() => settled())
  // Coming back from the settings is no new opening: no question and no lookup.
  expect([open(), hub.paths().filter(path => path.endsWith('/game/mine'))]).toEqual([undefined, []])

  act(() => void hub.dispatch(askToRejoin()))
  expect(open()?.msg).toBe(strings.rejoin_game_msg)
  // Clearing the game makes the hook take back its question, though nobody answered it.
  act(() => void hub.dispatch(clearLastGame()))
  expect([open(), hub.read(KEY_QUESTIONS)]).toEqual([undefined, []])
})

test('a game that went on with another device, and was taken back from there, is offered as any other', async () => {
  leaveGameRunning()
  hub.dispatch(gameElsewhereSet({gameId: 'g1'}))
  const show = visitHome(RejoinableHome, SCREEN_HOME)
  await waitFor(() => expect(open()?.msg).toBe(strings.rejoin_game_elsewhere_msg))
  // Presses the positive button, which takes the game back to this device.
  await act(async () => void (await open()?.handlePositive?.()))
  // Leaves home altogether, so the next line opens it anew and a new offer is due.
  show(SCREEN_GAME)
  show(SCREEN_HOME)
  await waitFor(() => expect(open()?.msg).toBe(strings.rejoin_game_msg))
})

test('the way back goes with its game while home stays open, which then shows what it has brought', async () => {
  leaveGameRunning()
  // Must come before home is rendered, or the hook's timer would run on the real clock.
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  visitHome(RejoinableHome, SCREEN_HOME)
  // Enough for the lookup to answer, but less than the minute after which the hook looks for the
  // game's end.
  await act(() => vi.advanceTimersByTimeAsync(10_000))
  expect(open()?.msg).toBe(strings.rejoin_game_msg)
  // The next question about the game gets a 404: it is over.
  hub.world.planned.push({path: '/games/api/public/game/g1/running', times: 1, status: 404})
  const villager = villagers(hub.world).find(READY_PLAYER.id)!
  // Experience and silver change on the server alone, so they reach the store only if home loads
  // again.
  villagers(hub.world).earn(villager, 25)
  belongings(hub.world, READY_PLAYER.id).silverCount = 4321
  // The hook's timer began within the first 10 seconds, so 70 more bring it to its first minute
  // and not to its second.
  await act(() => vi.advanceTimersByTimeAsync(70_000))
  expect([open()?.msg, hub.read(KEY_LAST_GAME)]).toEqual([undefined, undefined])
  expect(hub.read(KEY_PLAYER)?.xpUntilNextLevel).toBe(villager.profile.xpUntilNextLevel)
  expect(hub.read(ownInventory)?.silverCount).toBe(4321)
})

test('an answer about the last game that comes after home was left asks nothing', async () => {
  leaveGameRunning()
  // Calls the function it gets back at once, so home closes while the lookup is still under way.
  visitHome(RejoinableHome, SCREEN_HOME)(SCREEN_GAME)
  // Waits until the answer has reached the store. Otherwise the empty queue below could just mean
  // that it was too early.
  await waitFor(() => expect(hub.read(KEY_LAST_GAME)).toBeDefined())
  await settled()
  expect(hub.read(KEY_QUESTIONS)).toEqual([])
})

test('the bell tells of a daily reward only once it can be claimed', () => {
  const isLit = (hours?: number) => {
    // Without hours the date stays undefined, which gives a reward that has no date.
    const canBeClaimedDate = hours && new Date(Date.now() + hours * 3_600_000).toISOString()
    hub.dispatch(
      dailyRewardsSet({dailyRewards: new DailyRewardsClaimable({rewards: [{type: 'GOLD', canBeClaimedDate}]})}),
    )
    return hub.read(hasNewsAtFirst)
  }
  // Claimable since an hour ago, in an hour, and without a date: only the first lights the bell.
  expect([isLit(-1), isLit(1), isLit()]).toEqual([true, false, false])
})

test.each(['/inventory', '/equippedItems', '/purchasableItems/minimized'])(
  'home says that it lacks the answer of %s, and recovers on the next try',
  async path => {
    // Clears what is stored before a new store is made, so no earlier answer can fill in for the
    // one that fails.
    stored.clear()
    const {dispatch} = createStore()
    await dispatch(getAndSetPlayer())
    hurry()
    // Three failures use up the first load, so the second gets a real answer.
    hub.next(path, {status: 500, times: 3})
    // The two loads run one after the other, since the array's items are awaited from left to
    // right.
    expect([await dispatch(initDashboard()), await dispatch(initDashboard())]).toEqual([false, true])
  },
)

test.each([
  ['the blocked players', '/blockedPlayers', blockedPlayers],
  ['the roles that advance by themselves', '/roleCards/autoPickAdvanced', KEY_AUTO_ADVANCED_ROLES],
])('home asks for %s until it has them', async (_, path, shown) => {
  const requests = () => hub.paths().filter(asked => asked === `GET ${path}`).length
  hub.next(path, {status: 500, times: 3})
  await hub.dispatch(initDashboard())
  // One load makes three tries, and all of them fail.
  await waitFor(() => expect(requests()).toBe(3), {timeout: 5000})
  await settled()
  await hub.dispatch(initDashboard())
  await waitFor(() => expect(hub.read<unknown>(shown)).toBeDefined())
  await hub.dispatch(initDashboard())
  await settled()
  // Three failed tries and one that worked make 4: the last load asked for nothing, as the answer
  // was there.
  expect(requests()).toBe(4)
})
