/*
 * Runs the friends' operations against a fresh hub for each test and checks what ends up in the
 * state, on the device and in the requests sent. `next` and `world.planned` set the coming answers
 * of the server, with a status, body or delay, and whatever is not planned is answered by the
 * hub's own world. `asked` collects the requests, and is emptied in place where only the later
 * ones matter. Many tests start one operation without awaiting it and run another meanwhile, so
 * the order of those lines is what they test.
 */
import {afterEach, beforeEach, expect, onTestFinished, test, vi} from 'vitest'
import {DAY} from '~/base/durations'
import {config} from '~/base/config'
import {ConnectionError} from '~/base/errors'
import {KEY_ALERT, KEY_OPEN_DIALOGS, hideAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {friendApi} from '~/friends/api'
import {getGameIdsOfFriends, getGameIdsOfPlayers, loadGameInvitations} from '~/friends/operations/friendGames'
import {
  friendsAdd,
  friendsRequestAccept,
  friendsRequestAcceptAll,
  friendsRequestDecline,
} from '~/friends/operations/friendRequests'
import {
  friendRemove,
  getFriendsAndFriendRequests,
  getMostImportantFriendsAndFriendRequests,
  markFriendAsFavourite,
  unmarkFriendsAsFavourite,
} from '~/friends/operations/friends'
import {joinGameOfAFriend, markSelection, showStatsModalForFriend} from '~/friends/operations/listActions'
import {createInviteFriendsUrl, getInvitedByFriendId, initFriendReferral} from '~/friends/operations/referral'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {FriendRequest} from '~/friends/records/friendRequest'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {isDrawerOpen, KEY_SELECTION, selectionToggled} from '~/friends/state/drawer'
import {
  KEY_FRIEND_REQUESTS,
  KEY_FRIENDS,
  KEY_GAME_INVITATIONS,
  KEY_GAMES_OF_PLAYERS,
  KEY_GAMES_OF_PLAYERS_LOADING,
} from '~/friends/state/friends'
import {answer, called, stored} from '~/platform/fake/current'
import {banByHand} from '../../../server/core/bans.ts'
import {NOW, settled, stopClock, visitHub, type Hub} from '../../../tests/visitHub'
import {pressButton} from '../../../tests/pressButton'

const ME = 'ready-player'
/**
 * The device keeps the time of the last full load for each player, as an ISO string.
 */
const FETCHED = `friends-last-fetched-${ME}`
let hub: Hub
// The clock stops first, so that what the visit writes and what the tests compare share the same
// `NOW`.
beforeEach(async () => {
  stopClock()
  hub = await visitHub()
})
afterEach(() => {
  vi.useRealTimers()
})
/**
 * Reads the state anew at each call, so it can be used before and after a change. Undefined means
 * that the friend is not in the list.
 */
const find = (id: string) => hub.read(KEY_FRIENDS).find(friend => friend.id === id)

test('a list on the device shows until the server has answered, unless it is older than a week', async () => {
  const {dispatch, asked, read} = hub
  await dispatch(getFriendsAndFriendRequests())
  await settled()
  const known = read(KEY_FRIENDS)
  expect([known.length, stored.get(FETCHED)]).toEqual([9, new Date(NOW).toISOString()])
  asked.length = 0
  await dispatch(getFriendsAndFriendRequests())
  // The same array, not an equal one: with 9 friends expected and 9 there, the server sends no
  // list and the state is left alone.
  expect([read(KEY_FRIENDS) === known, asked[0]!.path]).toEqual([
    true,
    '/core/friends/minimized?expectedFriendsCount=9',
  ])
  // The limit itself still counts as fresh: at exactly seven days the 9 friends show, and one
  // second later none do.
  for (const [age, shown] of [
    [7 * DAY, 9],
    [7 * DAY + 1000, 0],
  ] as const) {
    const next = await visitHub({now: () => NOW})
    stored.set(FETCHED, new Date(NOW - age).toISOString())
    // The load has to fail, so that what shows can only come from the device.
    next.next('/friends/minimized', {status: 0, times: 3})
    expect(await next.dispatch(getFriendsAndFriendRequests())).toBe(false)
    expect(next.read(KEY_FRIENDS)).toHaveLength(shown)
    // What the device has kept may differ in more than its length.
    next.asked.length = 0
    await next.dispatch(getFriendsAndFriendRequests())
    // The whole path is compared, so a request with `expectedFriendsCount` would not match. No
    // load has succeeded in this visit, and so the list is asked for in full.
    expect(next.asked.map(({path}) => path)).toContain('/core/friends/minimized')
  }
})

test('a new friend shows although another has left, and an answered request does not come back', async () => {
  const {dispatch, read, next} = hub
  await dispatch(getFriendsAndFriendRequests())
  const [left] = read(KEY_FRIENDS)
  // Straight through the api, so the server loses a friend while the state still holds them. With
  // the new one the number is 9 again, which a comparison by count would take for no change.
  await friendApi.friendRemove({friendId: left!.id})
  await dispatch(friendsAdd('resident-20'))
  expect([find('resident-20'), find(left!.id)]).toEqual([expect.anything(), undefined])
  await friendApi.friendsAdd({targetPlayerId: left!.id})
  // The list is held back for 100 ms, so that the removal below falls between the question and its
  // answer.
  next('/friends/minimized', {delayMs: 100})
  const load = dispatch(getFriendsAndFriendRequests())
  await dispatch(friendRemove('resident-20'))
  await load
  // The late list may bring back the friend who was added elsewhere, but not the one who was
  // removed while it was under way.
  expect([find('resident-20'), find(left!.id)]).toEqual([undefined, expect.anything()])

  const [declined] = FriendRequest.getTargetRequests(ME, read(KEY_FRIEND_REQUESTS))
  // Both answers come after the request has been declined, though they were asked for before. The
  // old list of requests must not restore it.
  next('/friends/multiple/minimized', {delayMs: 300})
  next('/friendRequests', {delayMs: 300})
  const refresh = dispatch(getMostImportantFriendsAndFriendRequests())
  await dispatch(friendsRequestDecline(declined!))
  await refresh
  expect(read(KEY_FRIEND_REQUESTS)).not.toContainEqual(expect.objectContaining({id: declined!.id}))
})

test('the most important friends are brought up to date in their places', async () => {
  const {dispatch, read, next} = hub
  await dispatch(getFriendsAndFriendRequests())
  const [first, second, third] = read(KEY_FRIENDS)
  // Rows hold the id first and the name second. The stranger is no friend in the state: a refresh
  // replaces friends who are known and adds nobody.
  next('/friends/multiple/minimized', {
    body: [
      ['stranger', 'Nobody', 1],
      [second!.id, 'Renamed', 50],
    ],
  })
  await dispatch(getMostImportantFriendsAndFriendRequests())
  expect(
    read(KEY_FRIENDS)
      .slice(0, 3)
      .map(({username}) => username),
  ).toEqual([first!.username, 'Renamed', third!.username])
  // Whoever is missing from the answer keeps the very same object, not a copy.
  expect(read(KEY_FRIENDS)[0]).toBe(first)
})

test('favourites and removed friends change only when the server agrees', async () => {
  const {dispatch, read, next} = hub
  await dispatch(getFriendsAndFriendRequests())
  const [friend] = read(KEY_FRIENDS).filter(({favourite}) => !favourite)
  const id = friend!.id
  // A refusal leaves both the result and the friend as they were.
  next(`/friends/${id}/favourite`, {status: 400})
  expect([await dispatch(markFriendAsFavourite(id)), find(id)]).toEqual([false, friend])
  // This answer still shows the friend unmarked and arrives after the mark was asked for. It must
  // not undo the mark, neither in the state nor on the device.
  next('/friends/multiple/minimized', {delayMs: 50, body: [[id, 'As before', 1]]})
  const refresh = dispatch(getMostImportantFriendsAndFriendRequests())
  await dispatch(markFriendAsFavourite(id))
  await refresh
  // Storing is not awaited by the operation, so the device needs a moment before it is read.
  await settled()
  expect([find(id)!.favourite, JSON.parse(stored.get(`friends-cache-storage-${ME}`)!)[id].favourite]).toEqual([
    true,
    true,
  ])
  // All friends are named, including those who are no favourites, and afterwards none may be one.
  await dispatch(unmarkFriendsAsFavourite(read(KEY_FRIENDS).map(one => one.id)))
  expect(read(KEY_FRIENDS).some(({favourite}) => favourite)).toBe(false)
  next(`/friends/${id}`, {status: 500})
  expect(await dispatch(friendRemove(id))).toBe(false)
  expect(find(id)).toBeDefined()
  // The planned 500 is used up, so the same removal now reaches the hub and succeeds.
  await dispatch(friendRemove(id))
  expect(find(id)).toBeUndefined()
})

// A 204 has no content, which `friendsAdd` turns into 'unwanted' and thus an alert. A 500 gives
// false without one, and with nothing planned the hub says yes.
test.each([
  ['takes no requests', {status: 204}, false, 'friends_privacy_friend_request_failed_msg'],
  ['cannot be asked now', {status: 500}, false, undefined],
  ['says yes', undefined, true, undefined],
] as const)('asking somebody who %s', async (_, planned, result, text) => {
  // Limited to POST, because the list of requests is loaded from the same path.
  if (planned) hub.next('/friendRequests', {method: 'POST', ...planned})
  expect(await hub.dispatch(friendsAdd('resident-20'))).toBe(result)
  // No username was passed, so the message is the bare text without a name before it.
  expect(hub.read(KEY_ALERT)?.msg).toBe(text && strings[text])
  expect(!!find('resident-20')).toBe(!!result)
})

test.each(['own player', 'other player'])('no friendship begins while the %s is banned', async who => {
  await hub.dispatch(getFriendsAndFriendRequests())
  const [request] = hub.read(KEY_FRIEND_REQUESTS)
  const {id, username} = request!.originator!
  // An empty choice bans the own player; otherwise the one who sent the request is found by name.
  banByHand(hub.world, who === 'own player' ? {} : {username})
  expect([await hub.dispatch(friendsAdd(id!)), await hub.dispatch(friendsRequestAccept(request!))]).toEqual([
    false,
    false,
  ])
  expect(hub.read(KEY_ALERT)?.msg).toBe(strings.banned_friend_request_failed_message)
  // Its result is not checked. What counts is that, after a new load, the one who asked is still
  // no friend.
  await hub.dispatch(friendsRequestAcceptAll())
  await hub.dispatch(getFriendsAndFriendRequests())
  expect(find(id!)).toBeUndefined()
})

test('friends who are selected while others are marked stay selected', async () => {
  const {dispatch, read} = hub
  await dispatch(getFriendsAndFriendRequests())
  const [first, second] = read(KEY_FRIENDS).map(({id}) => id) as [string, string]
  dispatch(selectionToggled({id: first}))
  // Not awaited, so that the two toggles below happen while the server is still being asked.
  const marking = dispatch(markSelection(true))
  for (const id of [first, second]) dispatch(selectionToggled({id}))
  await marking
  // The first was toggled off meanwhile, yet is marked, since the selection was taken at the
  // start. The second was chosen later and stays selected.
  expect([find(first)!.favourite, read(KEY_SELECTION)]).toEqual([true, [second]])
})

test.each(['answers', 'fails'])('the game that was chosen last is watched, when the first %s late', async outcome => {
  // Replaced so that nothing navigates, and so that its calls show which game was opened.
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  const checks = vi.spyOn(friendApi, 'checkIfGameHasPassword').mockImplementation(async ({gameId}) => {
    // The first answer comes after 20 ms and the second after 60, both when the second game has
    // already been chosen.
    await settled(gameId === 'first' ? 20 : 60)
    if (gameId === 'first' && outcome === 'fails') throw new ConnectionError('No connection')
    return {hasPassword: false} as never
  })
  // Also runs when an expectation fails, so the replaced methods do not leak into later tests.
  onTestFinished(() => [reset, checks].forEach(spy => spy.mockRestore()))
  for (const gameId of ['first', 'second'])
    hub.dispatch(joinGameOfAFriend(new GameIdAndServerUrl({gameId, serverUrl: config.api.gamesUrl})))
  await settled(120)
  const params = {spectate: true, gameIdAndServerUrl: {gameId: 'second', serverUrl: config.api.gamesUrl}}
  // One reset, for the second game. The first one's failure shows no alert either, as nobody waits
  // for it any more.
  expect([reset.mock.calls, hub.read(KEY_ALERT)]).toEqual([[[SCREEN_GAME, params]], undefined])
})

test('requests are accepted and declined', async () => {
  const {dispatch, read} = hub
  await dispatch(getFriendsAndFriendRequests())
  const [request] = read(KEY_FRIEND_REQUESTS)
  expect(await dispatch(friendsRequestAccept(request!))).toBe(true)
  expect([find(request!.originator!.id)?.id, read(KEY_FRIEND_REQUESTS)]).toEqual([request!.originator!.id, []])
  // The request is gone already. Nothing is expected of the result, but the operation must not
  // reject.
  await dispatch(friendsRequestDecline(request!))
})

test('who was accepted stays among the requests until the friends can be loaded, and can be accepted again', async () => {
  const {dispatch, read, next} = hub
  await dispatch(getFriendsAndFriendRequests())
  const [request] = read(KEY_FRIEND_REQUESTS)
  // Only the list of friends fails. The acceptance itself still reaches the hub.
  next('/friends/minimized', {status: 500, times: 3})
  expect(await dispatch(friendsRequestAccept(request!))).toBe(true)
  // The requests are stored only together with the friends, so a failed load leaves both lists as
  // they were. Otherwise the person would be in neither.
  expect([find(request!.originator!.id!), read(KEY_FRIEND_REQUESTS)]).toEqual([undefined, [request]])
  expect(await dispatch(friendsRequestAccept(request!))).toBe(true)
  expect([find(request!.originator!.id!)?.id, read(KEY_FRIEND_REQUESTS)]).toEqual([request!.originator!.id, []])
})

test('only friends who were here within the hour are looked for in games, once in a few seconds', async () => {
  const {dispatch, read, next, asked} = hub
  const minutesAgo = (minutes: number) => new Date(NOW - minutes * 60_000).toISOString()
  // A friend as the server sends one: 19 columns, with the id and name first and the last visit at
  // index 11. The others stay null.
  const row = (id: string, lastOnline: string) => Object.assign(Array(19).fill(null), {0: id, 1: id, 11: lastOnline})
  // One minute to either side of the hour: 59 minutes ago is looked for, 61 is not.
  next('/friends/minimized', {body: [row('now', minutesAgo(59)), row('gone', minutesAgo(61))]})
  const {gamesUrlAsia, gamesUrl} = config.api
  // One server knows a game and the other refuses. The failure must not cost the game that was
  // found, nor leave the loading mark on.
  hub.world.planned.push(
    {path: '/games/api/public/game/idsOfPlayers', times: 1, body: {gameIds: {now: 'g1'}}},
    {path: '/games-asia/api/public/game/idsOfPlayers', times: 1, status: 400},
  )
  await dispatch(getGameIdsOfFriends())
  expect(asked.filter(({path}) => path.includes('idsOfPlayers')).map(({body}) => body.playerIds)).toEqual([
    ['now'],
    ['now'],
  ])
  expect(read(KEY_GAMES_OF_PLAYERS).now).toMatchObject({gameId: 'g1', serverUrl: gamesUrl})
  expect(read(KEY_GAMES_OF_PLAYERS_LOADING)).toBe(false)
  asked.length = 0
  // The clock stands still, so this falls within the wait and sends nothing.
  await dispatch(getGameIdsOfPlayers(['now']))
  expect(asked).toEqual([])
  // One millisecond over ten seconds, because the exact end of the wait still counts as too early.
  vi.setSystemTime(NOW + 10_001)
  // With nobody to look for, the known games are cleared without asking a server.
  await dispatch(getGameIdsOfPlayers([]))
  expect(read(KEY_GAMES_OF_PLAYERS)).toEqual({})

  // An empty `gameId` plans an answer without invitations, which is not the same as a failure.
  const invite = (server: string, gameId: string) =>
    hub.world.planned.push({
      path: `/${server}/api/public/game/friends/invitations`,
      times: 1,
      body: gameId ? [{gameId, hostPlayerId: 'now'}] : [],
    })
  const games = () =>
    read(KEY_GAME_INVITATIONS).map(({gameIdAndServerUrl}) => [
      gameIdAndServerUrl!.gameId,
      gameIdAndServerUrl!.serverUrl,
    ])
  invite('games', 'a')
  invite('games-asia', 'b')
  await dispatch(loadGameInvitations())
  // Sorted, because the servers may answer in either order.
  expect(games().toSorted()).toEqual([
    ['a', gamesUrl],
    ['b', gamesUrlAsia],
  ])
  invite('games', '')
  hub.world.planned.push({path: '/games-asia/api/public/game/friends/invitations', times: 3, status: 500})
  await dispatch(loadGameInvitations())
  // The first server's empty answer removes its own invitation, while the failing one keeps what
  // it said before.
  expect(games()).toEqual([['b', gamesUrlAsia]])
})

test('whose link opened the app is remembered until the account is made', async () => {
  const id = '0123456789abcdef0123456789abcdef-036'
  // The id ends at the `&`, so the rest of the link must not be taken for part of it.
  answer('referralLinks.getInitialLink', `https://x/?invitedBy=${id}&more`)
  await hub.dispatch(initFriendReferral())
  expect(await hub.dispatch(getInvitedByFriendId())).toBe(id)
  expect(await hub.dispatch(createInviteFriendsUrl())).toMatch(/^https?:.*\/\?invitedBy=ready-player$/)
})

test('a refresh that overtakes the full load does not cancel it', async () => {
  const {dispatch, read, next, paths} = hub
  next('/friends/minimized', {delayMs: 100})
  const fullLoad = dispatch(getFriendsAndFriendRequests())
  // Waits until the full load has really been sent. Only then can the refresh overtake it.
  await vi.waitFor(() => expect(paths().join()).toContain('/friends/minimized'), {interval: 1})
  await dispatch(getMostImportantFriendsAndFriendRequests())
  await fullLoad
  expect(read(KEY_FRIENDS)).toHaveLength(9)
})

test('a browser is asked for notifications when there is news, not at every poll', async () => {
  // Both servers give the same invitation twice, once for each poll.
  for (const server of ['games', 'games-asia'])
    hub.world.planned.push({path: `/${server}/api/public/game/friends/invitations`, times: 2, body: [{gameId: server}]})
  const poll = () => Promise.all([hub.dispatch(loadGameInvitations()), hub.dispatch(getFriendsAndFriendRequests())])
  const checks = () => called('pushMessaging.hasPermission').length
  await poll()
  const atFirst = checks()
  await poll()
  // In the first poll the server that answers second finds the other's invitation stored and leads
  // to a check, and so do the new friend requests.
  expect(atFirst).toBeGreaterThan(1)
  // The second poll brings only ids that are known, so the count stays as it was.
  expect(checks()).toBe(atFirst)
})

test("a friend's profile asks before removing, comes back on cancel, and leaves the drawer and the chat", async () => {
  const {dispatch, read} = hub
  // The chat counts as the screen in front, so that removing the friend has something to leave.
  // `back` is only watched and still runs.
  const spies = [
    vi.spyOn(NavigationService, 'isScreenInForeground').mockReturnValue(true),
    vi.spyOn(NavigationService, 'back'),
  ]
  onTestFinished(() => spies.forEach(spy => spy.mockRestore()))
  await dispatch(getFriendsAndFriendRequests())
  const friend = read(KEY_FRIENDS)[0]!
  // Presses the button in the open profile, which has to close before the question shows, and
  // returns the question for the test to answer.
  const askToRemove = async () => {
    await pressButton(read(KEY_OPEN_DIALOGS)[0]!, strings.friends_remove)
    expect(read(KEY_OPEN_DIALOGS)).toEqual([])
    const question = read(KEY_ALERT)!
    // As the frame does, before it runs a button's handler.
    dispatch(hideAlert())
    return question
  }
  dispatch(openFriendsDrawer())
  dispatch(showStatsModalForFriend(friend))
  // Cancelling has to bring the profile back: the next `askToRemove` presses the button in an open
  // dialog and would find none.
  await (
    await askToRemove()
  ).handleNegative!()
  await (
    await askToRemove()
  ).handlePositive!()
  // Loaded again to show that the friend has gone on the server too, and not merely from the
  // state.
  await dispatch(getFriendsAndFriendRequests())
  expect([find(friend.id), read(isDrawerOpen)]).toEqual([undefined, false])
  // Once, for the confirmed removal: cancelling must not leave the chat.
  expect(NavigationService.back).toHaveBeenCalledOnce()
})
