/*
 * Tests when the buttons and cards of the home screen appear, what they open and when they go
 * away. Each test starts with a new hub, which joins the app's store to a test server. Most change
 * the player or an answer of the server, run the operation that loads the state, and then read a
 * button's condition from the store or press it on the rendered screen. Fake platform answers
 * stand in for permissions, products and opened links.
 */
import {Profiler} from 'react'
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react'
import {beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {AllModals} from '~/app/AllModals'
import {AuthTokenManager} from '~/auth/operations/tokens'
import {config} from '~/base/config'
import {DAY, HOUR} from '~/base/durations'
import {KEY_ALERT, KEY_OPEN_DIALOGS, frontDialog, showAlert} from '~/base/modals'
import {Provider} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {getChallengesProgress} from '~/challenges/operations/load'
import {getOwnClanOrOpenRequests} from '~/clans/operations/membership'
import {getAndSetPlayer, setPlayer} from '~/core/operations/player'
import {AppVersion} from '~/core/records/appVersion'
import type {Player} from '~/core/records/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {appVersionSet} from '~/core/state/startUp'
import {dailyRewardApi} from '~/dailyrewards/api'
import {getDailyRewards} from '~/dailyrewards/operations'
import * as account from '~/dashboard/buttons/account'
import {showBanInfo} from '~/dashboard/buttons/banInfo'
import {challengesButton} from '~/dashboard/buttons/challenges'
import * as rewards from '~/dashboard/buttons/rewards'
import {ClanQuestSummary} from '~/dashboard/cards/ClanQuestSummary'
import {DashboardChallengesSummary} from '~/dashboard/cards/DashboardChallengesSummary'
import {HomeLogo} from '~/dashboard/components/HomeLogo'
import {MedalGrid} from '~/dashboard/components/MedalGrid'
import {MedalColumns, MedalRow} from '~/dashboard/components/SideMedals'
import {UpdateLink} from '~/dashboard/components/UpdateLink'
import {getFeedbackVoting} from '~/dashboard/operations/feedback'
import {initDashboard} from '~/dashboard/operations/load'
import {warnOfNoLoginProvider} from '~/dashboard/operations/noLoginProvider'
import {
  askForNotifications,
  askToAddEmail,
  checkAccount,
  checkNotificationPermission,
} from '~/dashboard/operations/reminders'
import {inColumns, openSideButtons, type Rank, type SideButton} from '~/dashboard/sideButton'
import {phoneButtons} from '~/dashboard/sideButtons'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {loadInventory} from '~/inventory/operations/inventory'
import {answer, called, device, stored} from '~/platform/fake/current'
import {playOptions} from '~/play/components/playOptions'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {READY_PLAYER, VETERAN} from '../../server/auth/accounts.ts'
import {NOW, stopClock, visitHub, type Hub} from '../../tests/visitHub'
import {pressButton} from '../../tests/pressButton'

let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
})
/**
 * Keeps the other fields as they were loaded, so a player must already be in the store.
 */
const changePlayer = (fields: Parameters<Player['copy']>[0]) =>
  hub.dispatch(setPlayer(hub.read(KEY_PLAYER)!.copy(fields)))
const show = (content: React.ReactNode) => render(<Provider store={hub}>{content}</Provider>)
const press = async (name: string) => fireEvent.click(await screen.findByRole('button', {name}, {timeout: 10_000}))
/**
 * Reads the store on each call, so a second alert that replaces the first is seen.
 */
const alert = () => hub.read(KEY_ALERT)!

// 100 hours are told as 4 days, 5.5 hours as a running time. A ban that has ended is still
// mentioned after 14.5 days but no longer after 15, and one for leaving a lobby isn't mentioned
// even while it lasts.
test.each([
  ['CHAT_HATE', 100 * HOUR, /^Reason: Insults in the chat\n\n4 days left/],
  ['DISCRIMINATION', 5.5 * HOUR, /^Reason: Other\n\nTime left: 5:30:00/],
  ['EMOJI', 0, /Time left: 00:00:00/],
  ['GAME', -14.5 * DAY, /^You can play again.+\n\nReason: .+\n\nComment/],
  ['GAME', -15 * DAY, undefined],
  ['LOBBY_EXIT', HOUR, undefined],
])('a ban for %s with %i ms left', async (banReason, left, message) => {
  // The remaining time is compared to the second, so the clock must not run on between setting the
  // ban and reading it.
  stopClock()
  await changePlayer({banReason, bannedUntilTime: new Date(NOW + left).toISOString()})
  // The button and the message must agree on which bans are worth mentioning.
  expect(hub.read(account.bannedButton.isShown)).toBe(!!message)
  hub.dispatch(showBanInfo())
  if (message) expect(hub.read(KEY_OPEN_DIALOGS)[0]!.msg).toMatch(message)
})

test('a missing e-mail address is mentioned from level 10, until that is declined', async () => {
  vi.spyOn(AuthTokenManager, 'getEmail').mockResolvedValue(undefined)
  // Sets the level first, since the check decides with the player that is in the store.
  const isShownAt = async (level: number) => {
    await changePlayer({level})
    await hub.dispatch(checkAccount())
    return hub.read(account.emailAddButton.isShown)
  }
  expect([await isShownAt(9), await isShownAt(10)]).toEqual([false, true])
  hub.dispatch(askToAddEmail())
  await pressButton(alert(), strings.common_ignore)
  // Declining hides the button at once, and a later check at the same level does not bring it
  // back.
  expect([hub.read(account.emailAddButton.isShown), await isShownAt(10)]).toEqual([false, false])
})

test('an address that is not confirmed has its button', async () => {
  const isEmailVerified = vi.spyOn(AuthTokenManager, 'isEmailVerified')
  const getEmail = vi.spyOn(AuthTokenManager, 'getEmail').mockResolvedValue('maren@example.org')
  // The spies sit on a shared object and would otherwise change the account for the tests that
  // follow.
  onTestFinished(() => [getEmail, isEmailVerified].forEach(spy => spy.mockRestore()))
  for (const isVerified of [false, true]) {
    isEmailVerified.mockResolvedValue(isVerified)
    await hub.dispatch(checkAccount())
    expect(hub.read(account.emailVerificationButton.isShown)).toBe(!isVerified)
  }
})

test('a phone with an older version is led to its store', async () => {
  Object.assign(device, {os: 'ios'})
  onTestFinished(() => void Object.assign(device, {os: 'web'}))
  show(<UpdateLink />)
  // Until the latest version is known there is nothing to offer, so no button may appear.
  expect(screen.queryByRole('button')).toBeNull()
  act(() => void hub.dispatch(appVersionSet({latestAppVersion: new AppVersion({versionNumber: 101})})))
  await press(strings.update_app_available)
  // On iOS the link leads to the App Store, and it is opened exactly once.
  expect(called('device.open')).toEqual([[config.storeUrls.appStore]])
})

test.each([
  ['localhost', false],
  [config.webDevelopmentHost, true],
])('only the development host is marked and has no ranked games: %s', async (pageHost, isDevelopment) => {
  Object.assign(device, {pageHost})
  onTestFinished(() => void Object.assign(device, {pageHost: undefined}))
  // A high level, so that the host alone decides whether ranked games are shown.
  await changePlayer({level: 50})
  await hub.dispatch(getActiveGameModes())
  show(<HomeLogo isSmall={false} />)
  const isRankedShown = hub.read(playOptions.find(({id}) => id === 'ranked')!.isShown!)
  // The two go opposite ways: the development host has the mark and no ranked games, any other
  // shown here has the games and no mark.
  expect([!!screen.queryByText('DEV'), isRankedShown]).toEqual([isDevelopment, !isDevelopment])
})

test('the mail for an account without a sign-in carries its PIN, and is not opened without one', async () => {
  hub.dispatch(warnOfNoLoginProvider())
  // The handler is kept so that the same alert can be confirmed twice, with and without a server
  // that answers.
  const write = alert().handlePositive!
  await write()
  // The mail's text is part of the opened address and therefore encoded.
  expect(decodeURIComponent(called('device.open')[0]![0] as string)).toMatch(
    /Username Maren\n- ID: .+\n- Support pin: \w+/,
  )
  hub.world.maintenance = true
  await write()
  // During maintenance no PIN can be fetched, so the count stays at the one mail from before.
  expect(called('device.open')).toHaveLength(1)
})

test('a phone is asked for notifications until they are allowed or declined for good', async () => {
  Object.assign(device, {os: 'android'})
  onTestFinished(() => void Object.assign(device, {os: 'web'}))
  const isShown = () => hub.read(account.notificationPermissionsButton.isShown)
  const openDialog = () => {
    hub.dispatch(askForNotifications())
    return alert()
  }
  await hub.dispatch(checkNotificationPermission())
  answer('permissions.requestNotifications', 'blocked')
  await openDialog().handlePositive!()
  // A blocked permission can't be asked for again, so the button stays and a new alert points to
  // the settings.
  expect([isShown(), alert().msg]).toEqual([true, strings.notification_permissions_msg_settings])

  answer('permissions.requestNotifications', 'granted')
  await openDialog().handlePositive!()
  expect(isShown()).toBe(false)

  // Declining has to outlast the next check of the permission, which would otherwise be free to
  // show the button again.
  await pressButton(openDialog(), strings.common_ignore)
  await hub.dispatch(checkNotificationPermission())
  expect(isShown()).toBe(false)
})

test('the daily reward is offered once the inventory has been seen, until it is claimed', async () => {
  // Loads the calendar before reading the button, so a claim made past the store is noticed too. A
  // failed load counts as not shown.
  const isShown = async () => (await hub.dispatch(getDailyRewards())) && hub.read(rewards.dailyRewardButton.isShown)
  // A reward is due already, but the inventory hasn't been visited.
  expect(await isShown()).toBe(false)
  await hub.dispatch(markVisited(introIds.INVENTORY_VISITED))
  expect(await isShown()).toBe(true)
  await dailyRewardApi.claimDailyReward()
  expect(await isShown()).toBe(false)
})

test('the veteran collects the badge and the owl hat, and votes', async () => {
  hub.signIn(hub.world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
  // Loads all that the three buttons depend on: the player, the inventory, the calendar and the
  // ideas. It is used again at the end.
  const reload = () =>
    Promise.all(
      [getAndSetPlayer(true), loadInventory(), getDailyRewards(), getFeedbackVoting()].map(load =>
        hub.dispatch<unknown>(load),
      ),
    )
  await reload()
  const buttons = [rewards.veteranBadgeButton, rewards.darkModeFreeMigrationButton, rewards.feedbackButton]
  show(
    <>
      <MedalGrid buttons={buttons} />
      <AllModals />
    </>,
  )
  for (const title of [strings.home_badge, strings.home_owl_hat]) {
    await press(title)
    await press(strings.common_claim)
    // The next button is pressed only when no dialog is left in front.
    await waitFor(() => expect(hub.read(frontDialog)).toBeUndefined())
  }
  await press(strings.home_vote)
  await press('Seasons in the village: Yes')
  await press('A tavern: No')
  // The thanks appear after both ideas have a vote, whichever way it went.
  await screen.findByText(strings.feedback_voting_thanks)

  // Loading everything again proves that the server has kept the claims and votes, and not just
  // the store.
  await act(reload)
  expect(buttons.filter(({isShown}) => hub.read(isShown))).toEqual([])
}, 40_000)

test('buttons that share a name in some language come and go one by one', () => {
  // Two different buttons share the name “news”. If names were used as React keys, these two would
  // clash and one could be lost or left behind.
  const [news, changes, gift] = ['news', 'news', 'gift'].map((name): SideButton => ({
    ...rewards.feedbackButton,
    name: () => name,
  })) as [SideButton, SideButton, SideButton]
  const grid = (...buttons: SideButton[]) => (
    <Provider store={hub}>
      <MedalGrid buttons={buttons} />
    </Provider>
  )
  const {rerender} = render(grid(news, changes))
  // A button is put in front of the equal pair, then two are taken away, so the number drawn must
  // go from 2 to 3 to 1.
  rerender(grid(gift, news, changes))
  expect(screen.getAllByRole('button')).toHaveLength(3)
  rerender(grid(news))
  expect(screen.getAllByRole('button')).toHaveLength(1)
})

test('home asks for nothing twice, and a failing request takes only its own button', async () => {
  stopClock()
  // Only the request for the ideas is refused; the other buttons must come regardless.
  hub.next('/feedbackVoting', {status: 403})
  await hub.dispatch(initDashboard())
  const others = [rewards.honorRewardButton, rewards.battlePassButton, challengesButton]
  await vi.waitFor(() => {
    expect(others.every(({isShown}) => hub.read(isShown))).toBe(true)
    // Waits for requests that go out late, so that they are included in the search for repeats.
    expect(hub.paths()).toEqual(expect.arrayContaining(['GET /calendars', 'GET /avatarSlots', 'GET /roleCards/owned']))
  }, 10_000)
  expect(hub.read(rewards.feedbackButton.isShown)).toBe(false)
  // Keeps each path that has occurred before: of a, b, a the last would remain, as its first index
  // 0 is below its own 2.
  expect(hub.paths().filter((path, index, all) => all.indexOf(path) < index)).toEqual([])
})

test('a change that concerns no side button draws none again', async () => {
  const onRender = vi.fn()
  // The profiler reports each time something inside it is rendered, which makes needless work
  // visible.
  show(
    <Profiler id="row" onRender={onRender}>
      <MedalRow />
    </Profiler>,
  )
  await screen.findByRole('button', {name: strings.home_chests})
  // Forgets the renders of the first loading, so that only the changes below count.
  onRender.mockClear()
  // Opens a drawer and an alert, then loads the player and the inventory again with nothing new in
  // them.
  await act(async () => {
    hub.dispatch(openFriendsDrawer())
    hub.dispatch(showAlert({msg: 'Hello'}))
    await hub.dispatch(getAndSetPlayer(true))
    await hub.dispatch(loadInventory())
  })
  expect(onRender).not.toHaveBeenCalled()
})

test("the challenges' card remembers which sections are open", async () => {
  // The daily section is stored as closed before the card is drawn; the weekly one has no stored
  // value and starts open.
  stored.set('opened-daily', 'false')
  await hub.dispatch(getChallengesProgress())
  show(<DashboardChallengesSummary />)
  await screen.findByRole('button', {name: strings.common_weekly_challenges, expanded: true})
  fireEvent.click(screen.getByRole('button', {name: strings.common_daily_challenges, expanded: false}))
  await waitFor(() => expect(stored.get('opened-daily')).toBe('true'))
})

// A stage takes 100 points, so 130 means 30 of the second. A finished stage counts down to the
// next, which opens the moment the time is reached. The third is the last and stays at 100 of 100,
// and a player who doesn't take part sees no card.
test.each([
  [{tier: 1, xp: 130}, /Stage 2.*30\/100/],
  [
    {tier: 2, xp: 200, tierFinished: true, tierEndTime: new Date(NOW + 25 * HOUR).toISOString()},
    /Stage 2.*opens in 25:00:00/,
  ],
  [{tier: 2, xp: 200, tierFinished: true, tierEndTime: new Date(NOW).toISOString()}, /Stage 3.*0\/100/],
  [{tier: 3, xp: 300}, /Stage 3.*100\/100/],
  [{tier: 1, xp: 130, participants: []}, /^$/],
])("the clan quest's card for %o", async (progress, text) => {
  hub.signIn(hub.world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
  await hub.dispatch(getAndSetPlayer(true))
  // Three rewards make three stages.
  const quest = {id: 'q', rewards: [10, 20, 30].map(amount => ({type: 'GOLD', amount}))}
  // The row's fields come last, so that the final row can replace the participants with an empty
  // list.
  hub.next('/clanQuests/active', {body: {quest, xpPerReward: 100, participants: [{playerId: VETERAN.id}], ...progress}})
  await hub.dispatch(getOwnClanOrOpenRequests())
  stopClock()
  expect(show(<ClanQuestSummary />).container.textContent).toMatch(text)
})

test('offers that depend on the inventory alone are there without the limited ones', async () => {
  // Fails three times over, so that trying again does not bring the limited offers after all.
  hub.next('/billing/rotatingLimitedOffers/v2', {status: 500, times: 3})
  answer('store.getProducts', [
    {productId: config.productIds.introOffer, price: 2.99, priceText: '€2.99', description: ''},
  ])
  await hub.dispatch(initDashboard())
  const names = () => hub.read(phoneButtons).map(({name}) => name())
  // Both must be listed although the request for limited offers failed: the intro offer, whose
  // price comes from the store's products, and the custom games.
  const standing = [strings.intro_offer_title, strings.common_custom_games]
  await vi.waitFor(() => expect(names()).toEqual(expect.arrayContaining(standing)), 10_000)
})

test('the places go to what can be claimed, then to what ends, and the rest stands behind one button', () => {
  // Makes buttons that are shown without any condition, named by rank and number, so that the
  // result can be read as plain names.
  const make = (rank: Rank, count: number) =>
    Array.from({length: count}, (_, index): SideButton => ({
      name: () => `${rank} ${index + 1}`,
      rank,
      isShown: () => true,
      picture: 'help_button',
      press: vi.fn(),
    }))
  const namesOf = (buttons: readonly SideButton[]) => buttons.map(({name}) => name())
  // The offers are passed in first and the claims last, so the expected order can only come from
  // the ranks.
  const open = openSideButtons([...make('offer', 2), ...make('news', 1), ...make('feature', 3), ...make('claim', 4)])
  const {waiting, lasting, rest} = inColumns(hub.read(open))
  // Ten buttons are shared out: four claims in one column, three features in the other, and the
  // news and two offers behind the common button.
  expect([waiting, lasting, rest].map(namesOf)).toEqual([
    ['claim 1', 'claim 2', 'claim 3', 'claim 4'],
    ['feature 1', 'feature 2', 'feature 3'],
    ['news 1', 'offer 1', 'offer 2'],
  ])
})

test('a newcomer sees at which level the next feature opens, and cannot press it yet', async () => {
  await changePlayer({level: 1})
  show(<MedalColumns />)
  // The name and the level must be the whole text, and the level is the one at which the
  // challenges open.
  await screen.findByText(/^Challenges\s+Level 2$/)
  // The same entry is found as text but not as a button, which is what keeps it from being
  // pressed.
  expect(screen.queryByRole('button', {name: /^Challenges/})).toBeNull()
})
