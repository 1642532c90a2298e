/*
 * Tests notifications from the tap or the arriving message to the screens, requests and dialogs
 * that follow. Every test starts with its own screens and hub; the fake device supplies
 * permissions, tokens and the notification that launched the app. Expectations read the routes,
 * the store and the recorded requests, since much of the work goes on after a dispatch has
 * returned.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {config} from '~/base/config'
import {HOUR} from '~/base/durations'
import {NavigationService} from '~/base/navigation'
import {
  SCREEN_ALERT_MODAL_DISPATCHER,
  SCREEN_CHANGE_EMAIL,
  SCREEN_CLAN_CHAT,
  SCREEN_CUSTOM_GAMES_GAME_SETTINGS,
  SCREEN_EMAIL_VERIFICATION_REQUIRED,
  SCREEN_GAME,
  SCREEN_GAME_OVER_REWARDS,
  SCREEN_GUARDIAN_TICKET_FORM,
  SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET,
  SCREEN_HOME,
  SCREEN_LOBBY,
  SCREEN_PLAY,
  SCREEN_PRIVATE_CHAT,
  SCREEN_SHOP,
  SCREEN_SPLASH,
} from '~/base/screenIds'
import {getAndSetPlayer} from '~/core/operations/player'
import {KEY_NOTIFICATIONS_INITIALIZED} from '~/core/state/ownPlayer'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {sendPrivateChatMessage} from '~/friends/operations/privateChat'
import {KEY_FRIENDS} from '~/friends/state/friends'
import {KEY_QUESTIONS} from '~/dashboard/state'
import {MODAL_MESSAGING_TOKEN_ERROR} from '~/notifications/dialogIds'
import {init} from '~/notifications/operations/init'
import {checkInitialNotification} from '~/notifications/operations/launch'
import {schedulePlayReminderNotification} from '~/notifications/operations/local'
import {backgroundMessageHandler, dispatchNotificationOpened} from '~/notifications/operations/messages'
import {answer, called, device, happen} from '~/platform/fake/current'
import {createPushRelay} from '~/platform/pushRelay'
import type {PushMessage} from '~/platform/services'
import {villagers} from '../../server/core/villagers'
import {push} from '../../server/push'
import {openScreens} from '../../tests/screens'
import {settled, visitHub, type Hub} from '../../tests/visitHub'

/**
 * Changes the shared fake device in place, so afterEach has to set it back to 'web' for the next
 * test.
 */
const runOn = (os: string) => Object.assign(device, {os})

let hub: Hub
let screens: ReturnType<typeof openScreens>

beforeEach(async () => {
  screens = openScreens(SCREEN_SPLASH)
  hub = await visitHub({fast: true})
})
afterEach(() => {
  runOn('web')
})

/**
 * The serverUrl matches the configured one. A row below changes it to another host and expects the
 * tap to lead nowhere.
 */
const invitation = {action: 'friends-invited-to-game', gameId: 'g1', serverUrl: config.api.gamesUrl, gameMode: 'en'}
/**
 * The id belongs to no loaded friend, and the chat is expected to open all the same.
 */
const letter = {action: 'private-chat-message', friendId: 'stranger'}
const [HOME, SHOP] = [[SCREEN_HOME], [SCREEN_HOME, SCREEN_SHOP]]
const FORM = [SCREEN_HOME, SCREEN_GUARDIAN_TICKET_FORM]
/**
 * Nothing opens over a running game. With the rewards on top of it, as in the next line, a letter
 * lies over them and an invitation replaces the whole stack.
 */
const GAME = [SCREEN_GAME]
const AFTER_GAME = [SCREEN_GAME, SCREEN_GAME_OVER_REWARDS]
/**
 * An alert over the splash screen still counts as launching: the invitation is expected to build
 * the stack anew and to pass coldStart.
 */
const LAUNCH_WITH_ALERT = [SCREEN_SPLASH, SCREEN_ALERT_MODAL_DISPATCHER]
/**
 * Has the same screen on top as ACCOUNT below, but another root. A letter opens over ACCOUNT and
 * not here, so a check of the top screen alone would not do.
 */
const CONFIRMING = [SCREEN_EMAIL_VERIFICATION_REQUIRED, SCREEN_CHANGE_EMAIL]
const ACCOUNT = [SCREEN_HOME, SCREEN_CHANGE_EMAIL]
/**
 * Whoever is setting up a lobby is not pulled into another game, but can still open a chat.
 */
const SETTINGS_OF_LOBBY = [SCREEN_HOME, SCREEN_LOBBY, SCREEN_CUSTOM_GAMES_GAME_SETTINGS]

// Columns: the data of the notification, the routes before the tap, the routes after it and the
// params expected on top. Undefined params mean that the tap leads nowhere and the dispatch gives
// false; an empty object means that it does lead on. The action 'constructor' is a name that plain
// JavaScript objects inherit, and has to be treated like any unknown action.
test.each([
  [invitation, [SCREEN_SPLASH], [SCREEN_HOME, SCREEN_PLAY, SCREEN_LOBBY], {coldStart: true, gameMode: 'en'}],
  [invitation, LAUNCH_WITH_ALERT, [SCREEN_HOME, SCREEN_PLAY, SCREEN_LOBBY], {coldStart: true, gameMode: 'en'}],
  [invitation, SHOP, [...SHOP, SCREEN_LOBBY], {gameIdAndServerUrl: {gameId: 'g1'}}],
  [invitation, SETTINGS_OF_LOBBY, SETTINGS_OF_LOBBY, undefined],
  [invitation, AFTER_GAME, [SCREEN_HOME, SCREEN_PLAY, SCREEN_LOBBY], {gameMode: 'en'}],
  [letter, AFTER_GAME, [...AFTER_GAME, SCREEN_PRIVATE_CHAT], {friendId: 'stranger'}],
  [{...invitation, serverUrl: 'https://elsewhere.example/games'}, SHOP, SHOP, undefined],
  [letter, FORM, [...FORM, SCREEN_PRIVATE_CHAT], {friendId: 'stranger'}],
  [letter, SETTINGS_OF_LOBBY, [...SETTINGS_OF_LOBBY, SCREEN_PRIVATE_CHAT], {friendId: 'stranger'}],
  [letter, GAME, GAME, undefined],
  [letter, CONFIRMING, CONFIRMING, undefined],
  [letter, ACCOUNT, [...ACCOUNT, SCREEN_PRIVATE_CHAT], {friendId: 'stranger'}],
  [{action: letter.action}, FORM, FORM, undefined],
  [{...letter, action: 'old-pals-new-howls-invitation'}, SHOP, [...SHOP, SCREEN_PRIVATE_CHAT], {friendId: 'stranger'}],
  [{action: 'clan-chat-mention'}, HOME, [SCREEN_HOME, SCREEN_CLAN_CHAT], {}],
  [{action: 'guardian-ticket-closed', ticketId: 'unknown'}, FORM, FORM, undefined],
  [{action: 'daily-reward'}, HOME, HOME, undefined],
  [{action: 'constructor'}, SHOP, SHOP, undefined],
])('a tap on %j over %j leads to %j, and reloads what is flagged', async (data, before, after, params) => {
  await NavigationService.resetRoutes(before)
  const open = screens.routes()
  // The flag holds the text 'false', and the inventory is still expected to be loaded: its
  // presence counts, not its value. This holds for taps that lead nowhere, too.
  expect(await hub.dispatch(dispatchNotificationOpened({...data, refreshInventory: 'false'}))).toBe(!!params)
  expect(screens.names()).toEqual(after)
  expect(screens.routes().at(-1)!.params ?? {}).toMatchObject(params ?? {})
  // With the same root, the screens that were open must lie unchanged below the new one. With
  // another root the stack was rebuilt and there is nothing to compare.
  if (after[0] === before[0]) expect(screens.routes().slice(0, open.length)).toEqual(open)
  // The reload is not awaited by the dispatch, so the test has to wait for the request.
  await vi.waitFor(() => expect(hub.paths().join()).toContain('GET /inventory'))
})

test('the chat in front is loaded by a tap on its notification, and another lies over it', async () => {
  await NavigationService.resetRoutes([SCREEN_HOME])
  const tap = (friendId: string) => hub.dispatch(dispatchNotificationOpened({...letter, friendId}))
  await tap('a')
  const [, chat] = screens.routes()
  // Forgets the requests of the first tap, so that the next check sees those of the second alone.
  hub.asked.length = 0
  // The second tap on the same friend counts as handled, but adds no screen: the route is the same
  // and the stack still has two.
  expect([await tap('a'), screens.routes()[1], screens.names().length]).toEqual([true, chat, 2])
  await vi.waitFor(() => expect(hub.paths()).toEqual(['GET /privateChat']))
  // Another friend's chat is a new screen, and the first one stays below it.
  await tap('b')
  expect(screens.routes()).toMatchObject([{}, chat!, {params: {friendId: 'b'}}])
})

// The look-up takes 50 ms, and the navigation in the same Promise.all happens while it is pending.
test('whoever goes elsewhere while the ticket of a notification is looked up stays there, unless the app went home', async () => {
  await NavigationService.resetRoutes([SCREEN_HOME, SCREEN_SHOP])
  const open = (ticketId: string) => {
    hub.next('/guardianTickets/tickets', {delayMs: 50, body: [{id: ticketId, status: 'OPEN'}]})
    return hub.dispatch(dispatchNotificationOpened({action: 'guardian-ticket-closed', ticketId}))
  }
  // Going home does not call off the tap: the ticket opens over the new home.
  await Promise.all([open('t1'), NavigationService.reset(SCREEN_HOME)])
  expect(screens.names()).toEqual([SCREEN_HOME, SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET])
  // Opening the shop does, so the shop stays in front when the ticket's answer arrives.
  await Promise.all([open('t2'), NavigationService.push(SCREEN_SHOP)])
  expect(screens.names().at(-1)).toBe(SCREEN_SHOP)
})

// The delays turn the order around: the ticket tapped first is answered after 50 ms, the
// invitation tapped last after 1000 ms. If the first answer simply won, the ticket would open.
test('of two notifications the one that was tapped last leads on, when both are looked up', async () => {
  await NavigationService.resetRoutes(HOME)
  hub.next('/guardianTickets/tickets', {delayMs: 50, body: [{id: 't1', status: 'OPEN'}]})
  hub.world.planned.push({path: '/games/api/public/game/friends/invitations', times: 1, delayMs: 1000})
  // The mode 'custom' makes the second tap look up the invitations, so that both have something to
  // wait for.
  const taps = [
    {action: 'guardian-ticket-closed', ticketId: 't1'},
    {...invitation, gameMode: 'custom'},
  ]
  // The earlier tap gives false although its ticket was found, and no ticket screen lies between
  // home and the lobby.
  expect(await Promise.all(taps.map(data => hub.dispatch(dispatchNotificationOpened(data))))).toEqual([false, true])
  expect(screens.names()).toEqual([SCREEN_HOME, SCREEN_LOBBY])
})

test('whoever is invited into a custom game has its password, also by the notification', async () => {
  const [path, game] = ['/games/api/public/game/friends/invitations', {gameId: 'g1', gameMode: 'custom'}]
  // The password is in the server's list of invitations and not in the notification, so finding it
  // in the lobby's params proves the look-up.
  hub.world.planned.push({path, times: 1, body: [{...game, password: 'OWL'}]})
  await hub.dispatch(dispatchNotificationOpened({...invitation, ...game}))
  expect(screens.routes().at(-1)).toMatchObject({name: SCREEN_LOBBY, params: {password: 'OWL'}})
})

test("a friend's message that launches a phone opens the chat with that friend over home", async () => {
  runOn('ios')
  // Without a notification that launched the app, nothing is opened and the answer is false.
  expect(await hub.dispatch(checkInitialNotification())).toBe(false)
  // Loads the friends first, because the message should come from one whom the store knows.
  await hub.dispatch(getFriendsAndFriendRequests())
  const [friend] = hub.read(KEY_FRIENDS)
  answer('pushMessaging.getInitialNotification', {data: {...letter, friendId: friend!.id}})
  expect(await hub.dispatch(checkInitialNotification())).toBe(true)
  // Home is put below the chat, so that going back from it leads somewhere.
  expect(screens.routes()).toMatchObject([
    {name: SCREEN_HOME},
    {name: SCREEN_PRIVATE_CHAT, params: {friendId: friend!.id}},
  ])
})

// The first answer is a 503. Exactly two requests are expected within 5 seconds: the lost one and
// its repetition.
test('what a message names is loaded again when the answer is lost', async () => {
  hub.next('/friendRequests', {status: 503})
  await hub.dispatch(dispatchNotificationOpened({refreshFriends: 'true'}))
  await vi.waitFor(() => expect(hub.paths().filter(path => path === 'GET /friendRequests')).toHaveLength(2), 5000)
})

// Three messages go in and one comes out: the first has no notification to show, the second an
// action that is not known.
test("in the background an invitation is shown under its game's id; silent and unknown messages are not", async () => {
  const notification = {title: 'Osk', body: 'invites you to a game'}
  await backgroundMessageHandler({data: {refreshFriends: 'true'}})
  await backgroundMessageHandler({data: {action: 'unheard-of'}, notification})
  await backgroundMessageHandler({data: invitation, notification})
  // The game's id 'g1' serves as the id of the notification, and the data goes along for the later
  // tap.
  expect(called('localNotifications.show')).toMatchObject([[{id: 'g1', data: invitation, ...notification}]])
  // The handler makes no requests in the background, not even for the refresh flag of the first
  // message.
  expect(hub.paths()).toEqual([])
})

test('a phone schedules two play reminders, and home cancels those but no other scheduled one', async () => {
  runOn('android')
  await hub.dispatch(schedulePlayReminderNotification())
  const scheduled = called('localNotifications.schedule').flat() as {id: string; at: number}[]
  // The reminders are due after 2 and 6 days. Rounding to hours swallows the moments between
  // scheduling and this check.
  expect(scheduled.map(({at}) => Math.round((at - Date.now()) / HOUR))).toEqual([48, 144])
  await hub.dispatch(init())
  // Compares the last two cancellations with the ids that were scheduled, in the same order.
  expect(called('localNotifications.cancel').flat().slice(-2)).toEqual(scheduled.map(({id}) => id))
})

test('init stays due after a failure, and handles each message once however often it has run', async () => {
  answer('pushMessaging.hasPermission', 'authorized')
  // The claim fails in the first run, which must leave init unfinished. The hub then answers the
  // second run as usual.
  hub.next('/easterEggs/notification/claim', {status: 400})
  await hub.dispatch(init())
  expect(hub.read(KEY_NOTIFICATIONS_INITIALIZED)).toBe(false)
  await hub.dispatch(init())
  // Runs once more after the success, to see whether the listeners pile up.
  await hub.dispatch(init())
  expect(hub.read(KEY_NOTIFICATIONS_INITIALIZED)).toBe(true)
  hub.asked.length = 0
  happen('pushMessaging.onMessage', {data: letter})
  await vi.waitFor(() => expect(hub.paths()).toContain('GET /privateChat'))
  // Waits until everything is quiet before counting. A second listener's request could otherwise
  // arrive after the check.
  await settled()
  expect(hub.paths()).toHaveLength(1)
})

// Both editions have the permission and get no token. The warning gives advice for browsers, so
// the desktop edition is expected to ask nothing.
test.each([
  ['web', MODAL_MESSAGING_TOKEN_ERROR],
  ['desktop', undefined],
])('without a token the %s edition shows %s', async (os, modalId) => {
  runOn(os)
  answer('pushMessaging.hasPermission', 'authorized')
  answer('pushMessaging.getToken', () => Promise.reject(new Error('blocked')))
  await hub.dispatch(init(true))
  expect(hub.read(KEY_QUESTIONS)[0]?.modalId).toBe(modalId)
})

// One relay goes through its whole life here: a message before there is a listener, a reply while
// it listens, and the change of account.
test("the relay delivers what waited for a listener and a resident's answer, and nothing after signing out", async () => {
  runOn('android')
  const relay = createPushRelay(() => false)
  answer('pushMessaging.getToken', relay.getToken)
  const id = (await hub.dispatch(getAndSetPlayer(true)))!.id!
  const received: PushMessage['data'][] = []
  // Pushed before onMessage is called: the relay has to hold the message until the listener is
  // there.
  push(hub.world, id, {refreshFriends: 'true'})
  relay.onMessage(({data}) => received.push(data))
  await vi.waitFor(() => expect(received).toEqual([{refreshFriends: 'true'}]))

  // Pins the world's chance to one value, so that the outcome does not vary from run to run.
  vi.spyOn(hub.world, 'chance').mockReturnValue(0.4)
  // Picks a neighbour who was online within the last second, that is, one who is there now.
  const friend = villagers(hub.world).neighbours.find(
    ({profile}) => Date.parse(profile.lastOnline) > Date.now() - 1000,
  )!
  await hub.dispatch(sendPrivateChatMessage('Hello', undefined, id, friend.id))
  // The reply reaches the relay as a push message that names the friend as its sender. It may take
  // a while, hence the 10 seconds.
  await vi.waitFor(() => expect(received[1]).toEqual({...letter, friendId: friend.id}), 10_000)

  // Not awaited on purpose: this request for a token is still open when the account's epoch ends
  // in the next line.
  const askedBefore = relay.getToken()
  endAccountEpoch()
  const [, nextToken] = await Promise.all([askedBefore, relay.getToken()])
  // The last request for a token has an empty body, so it carries nothing over from the account
  // before.
  expect(hub.asked.filter(({path}) => path === '/push/tokens').at(-1)!.body).toEqual({})
  expect(nextToken).toBeDefined()
  push(hub.world, id, letter)
  await settled()
  // Still the two messages from before: the letter pushed to the former account's id does not
  // arrive.
  expect(received).toHaveLength(2)
})
