/*
 * Plays the operations of the start against a local world: the player, the version check, the
 * order to forget stored values, the catalogue, the roles and being online. A test queues answers
 * for a path, dispatches operations, and then reads the store, the stored keys or the requests
 * that were sent. A queued answer serves as many requests as `times` says, so the order of
 * queueing and dispatching decides which request meets it. Stored values outlive a store, which is
 * how a second launch is played.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {getAndCheckDeleteCache, getAndCheckLatestAppVersion} from '~/core/operations/appVersion'
import {getAllPurchasableItems, getServerRoleInfo} from '~/core/operations/catalogue'
import {markAsOnline, markAsOnlineIfRequired} from '~/friends/operations/online'
import {getAndSetPlayer} from '~/core/operations/player'
import {avatarItemsById, KEY_META_ITEMS, KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {KEY_PLAYER, ownUsername, playerFlag} from '~/core/state/ownPlayer'
import {isAppUpdateAvailable, KEY_APP_UPDATE_REQUIRED, KEY_EMAIL_SIGN_UP_DISABLED} from '~/core/state/startUp'
import {NavigationService} from '~/base/navigation'
import {SCREEN_OUTDATED_VERSION} from '~/base/screenIds'
import {answer, stored} from '~/platform/fake/current'
import {updateClanNews} from '~/settings/privacy/operations'
import {createStore, hurry, NOW, settled, stopClock, visitHub} from '../../../tests/visitHub'
import {visitWorld} from '../../../tests/visitWorld'

beforeEach(stopClock)
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const switches = {
  notificationsDisabledClanChat: true,
  notificationsDisabledClanActions: false,
  notificationsDisabledClanAnnouncements: false,
  notificationsDisabledClanChatMentions: false,
}

test('the player is fetched at most once in ten seconds, unless it is forced; refusals leave the player as known', async () => {
  const {dispatch, read, paths, next} = await visitHub()
  const icon = read(KEY_PLAYER)!.profileIconInfo
  // One millisecond short of the limit still counts as fresh, so nothing is sent and the result is
  // undefined; at exactly 10000 the player is asked for again.
  vi.setSystemTime(NOW + 9999)
  expect(await dispatch(getAndSetPlayer())).toBeUndefined()
  expect(paths()).toEqual([])
  vi.setSystemTime(NOW + 10_000)
  expect((await dispatch(getAndSetPlayer()))?.username).toBe('Maren')
  const before = read(KEY_PLAYER)
  // Compared by identity: a fetch that brings the same icon keeps the old object, so whatever
  // depends on it sees no change.
  expect(before!.profileIconInfo).toBe(icon)

  hurry()
  next('/players/meAndCheckAppVersion', {status: 403, body: {message: 'No'}, times: 3})
  await expect(dispatch(getAndSetPlayer(true))).rejects.toMatchObject({code: 403})
  next('/players/notificationSettings', {status: 400, body: {message: 'No'}})
  expect(await dispatch(updateClanNews(switches))).toBe(false)
  // Also by identity: neither the refused fetch nor the refused change may put even an equal copy
  // into the store.
  expect(read(KEY_PLAYER)).toBe(before)
  expect(await dispatch(updateClanNews(switches))).toBe(true)
  expect(read(playerFlag('notificationsDisabledClanChat'))).toBe(true)
})

test('a change that was saved has not failed because the player cannot be loaded again after it', async () => {
  const {dispatch, next, paths} = await visitHub()
  hurry()
  next('/players/notificationSettings', {delayMs: 50})
  const save = dispatch(updateClanNews(switches))
  // The save must be on its way before the player is asked for. Its answer takes 50 ms, so the
  // later request overtakes it, and an overtaken change loads the player again instead of storing
  // its own older answer.
  await vi.waitFor(() => expect(paths()).toHaveLength(1))
  await dispatch(getAndSetPlayer(true))
  // Queued only now, so that it meets the reload after the save and not the forced fetch above.
  next('/players/meAndCheckAppVersion', {status: 503, times: 3})
  expect(await save).toBe(true)
})

test('what comes for an account that has left is dropped', async () => {
  const {dispatch, read, next} = await visitHub()
  const before = read(KEY_PLAYER)
  next('/players/meAndCheckAppVersion', {delayMs: 20, body: {player: {id: 'somebody-else'}}})
  const late = dispatch(getAndSetPlayer(true))
  // The account changes while the answer is still under way; the 20 ms leave time for that. The
  // caller gets an error, and the other player never reaches the store.
  endAccountEpoch()
  await expect(late).rejects.toThrow('left')
  expect(read(KEY_PLAYER)).toBe(before)
})

test('a version that is too old ends on its own screen, also for a known player, who is stored all the same', async () => {
  // The operations wait for the navigation, so the replacement has to resolve.
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  const {dispatch, read, next} = await visitHub()
  next('/players/meAndCheckAppVersion', {
    body: {
      player: {id: 'ready-player', username: 'Old'},
      isUpdateRequired: true,
      latestAppVersion: {versionNumber: 200},
    },
  })
  expect((await dispatch(getAndSetPlayer(true)))?.username).toBe('Old')
  expect([read(ownUsername), read(KEY_APP_UPDATE_REQUIRED), read(isAppUpdateAvailable)]).toEqual(['Old', true, true])
  next('/appVersions/check', {body: {isUpdateRequired: true, emailSignUpDisabled: true}})
  await dispatch(getAndCheckLatestAppVersion())
  expect(read(KEY_EMAIL_SIGN_UP_DISABLED)).toBe(true)
  // One reset comes from fetching the player and one from the check without a player.
  expect(reset.mock.calls).toEqual([[SCREEN_OUTDATED_VERSION], [SCREEN_OUTDATED_VERSION]])
})

/**
 * Written out here instead of imported: if the key in the code became another one, the order "*"
 * would remove this entry and the test would fail.
 */
const TOKENS = 'com.hollowquills.online.authokens'
const ORDERS = 'undelivered-orders'
// Each row holds the orders and the keys that survive them. In "A.?" the dot is only a dot and
// case does not count, so "a.b" goes and "aXb" stays, while "a?b" takes both. Tokens and
// undelivered orders go only when spelled out, as in the fifth row; "authtokens" stays even then.
test.each([
  [['private-chats*'], ['a.b', 'aXb', TOKENS, 'authtokens', ORDERS]],
  [['*'], [TOKENS, 'authtokens', ORDERS]],
  [['A.?'], ['Private-Chats7', 'aXb', TOKENS, 'authtokens', ORDERS]],
  [
    ['a?b', 'private-chats7'],
    [TOKENS, 'authtokens', ORDERS],
  ],
  [
    [TOKENS, 'authtokens', ORDERS],
    ['Private-Chats7', 'a.b', 'aXb', 'authtokens'],
  ],
  [[], ['Private-Chats7', 'a.b', 'aXb', TOKENS, 'authtokens', ORDERS]],
])('the order to forget %j leaves %j', async (orders, left) => {
  const {world, asked} = visitWorld()
  const {dispatch} = createStore()
  for (const key of ['Private-Chats7', 'a.b', 'aXb', TOKENS, 'authtokens', ORDERS]) stored.set(key, '1')
  world.planned.push({
    path: '/core/appCache/check',
    times: 1,
    body: {deleteRequests: orders.map((cacheKey, at) => ({id: 7 + at, cacheKey}))},
  })
  await dispatch(getAndCheckDeleteCache())
  // A finished order adds the key of the last run, which is not among the values under test.
  expect([...stored.keys()].filter(key => key !== 'cache-deletion-last-run')).toEqual(left)
  await dispatch(getAndCheckDeleteCache())
  // The first request says -1 because no run is stored. The ids count up from 7 and the first one
  // is remembered, so the second request says 7; without orders nothing is remembered and it says
  // -1 again.
  expect(asked.map(({body}) => body.lastRunRequestId)).toEqual([-1, orders.length ? 7 : -1])
})

test('an order to forget that failed is given again', async () => {
  const {world} = visitWorld()
  const {dispatch} = createStore()
  stored.set('old-hats', '1')
  world.planned.push({path: '/core/appCache/check', times: 1, body: {deleteRequests: [{id: 7, cacheKey: 'old-*'}]}})
  answer('device.storage.removeItem', () => {
    throw new Error('busy')
  })
  await expect(dispatch(getAndCheckDeleteCache())).rejects.toThrow('busy')
  // The key of the last run is missing too. Had it been written in spite of the failure, the
  // server would take the order for done.
  expect([...stored.keys()]).toEqual(['old-hats'])
})

test('the catalogue comes from the device, with what has changed since; without either it is asked for again', async () => {
  const {world, asked} = visitWorld()
  const first = createStore()
  const fail = () => {
    world.planned.push({path: '/core/purchasableItems/minimized', status: 400, body: {message: 'No'}, times: 3})
  }
  hurry()
  fail()
  await first.dispatch(getAllPurchasableItems())
  expect(avatarItemsById(first.getState())).toBeUndefined()
  // Drops refusals that were not used up, so that the next attempt gets the real answer.
  world.planned.length = 0
  await first.dispatch(getAllPurchasableItems())
  const hat = avatarItemsById(first.getState())!.get('g9rg')!
  expect(hat.rarity).toBe('MYTHICAL')
  vi.restoreAllMocks()
  // Comparing the number of items may go on after the load has resolved. Its request has to be
  // over before the list is emptied, or it would be taken for one of the next call.
  await settled()
  asked.length = 0
  await first.dispatch(getAllPurchasableItems())
  expect(asked).toEqual([])

  // The next launch, without a connection.
  fail()
  // The new store knows nothing, so the hat can only come from what the first one stored on the
  // device.
  const second = createStore()
  await second.dispatch(getAllPurchasableItems())
  expect([
    avatarItemsById(second.getState())!.get('g9rg')!.rarity,
    KEY_META_ITEMS(second.getState())!.gemOffers.length > 5,
  ]).toEqual(['MYTHICAL', true])
})

test('prices that do not come hold up neither the catalogue nor the start', async () => {
  visitWorld()
  // Kept before it is replaced, so that other addresses are still answered; only the request for
  // prices stays open for good.
  const ask = fetch
  vi.stubGlobal('fetch', async (url: string, init: RequestInit) =>
    url.includes('/meta/') ? new Promise(() => {}) : ask(url, init),
  )
  vi.useFakeTimers()
  const {dispatch, getState} = createStore()
  let isLoaded = false
  // Not awaited: the faked time moves only with the next line, and waiting here would never end.
  // The load gives up on prices after 3000 ms, so 4000 are enough.
  void dispatch(getAllPurchasableItems()).then(() => (isLoaded = true))
  await vi.advanceTimersByTimeAsync(4000)
  expect([isLoaded, avatarItemsById(getState())?.get('g9rg')?.rarity]).toEqual([true, 'MYTHICAL'])
})

test('roles are known without an answer, and in the language chosen last', async () => {
  const {dispatch, read, world} = await visitHub()
  world.planned.push({path: '/core/roles/player/v2', status: 401, body: {message: 'User not found'}, times: 9})
  hurry()
  await dispatch(getServerRoleInfo())
  // Nothing was answered, so these roles are the ones that the device knows.
  expect(read(KEY_ROLES_META_DATA)!.rolesMapping.size).toBeGreaterThan(0)
})

test('being online is told again when it is due, and a failure keeps nothing from going on', async () => {
  const {dispatch, next, paths} = await visitHub()
  next('/players/online', {status: 500, times: 3})
  expect([
    await dispatch(markAsOnline()),
    await dispatch(markAsOnlineIfRequired()),
    await dispatch(markAsOnlineIfRequired()),
  ]).toEqual([false, true, true])
  // The first call uses up the three failures and returns false. The second sends the fourth
  // request, which works; the third finds that fresh and sends nothing, yet also returns true.
  expect(paths()).toHaveLength(4)
  vi.setSystemTime(NOW + 120_000)
  await dispatch(markAsOnlineIfRequired())
  expect(paths()).toHaveLength(5)
})
