/*
 * Checks the requests of several APIs at the level of fetch: which paths, headers and bodies go
 * out, and what becomes of each answer. The first part replaces fetch with a stub that records
 * every call and hands out prepared answers in order, under fake timers so that waits between
 * tries take no real time. The second part is a table that runs the core requests against the test
 * world and checks what each one returns.
 */
import {beforeEach, describe, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {requestAccount} from '~/base/http/account'
import {coreApi} from '~/core/api'
import {CheckAppVersionResponse, DeleteCacheResponse, GetMeAndCheckAppVersionResponse} from '~/core/records/appVersion'
import {PurchasableItems} from '~/core/records/catalogue'
import {MetaItems} from '~/core/records/metaItems'
import {NewItemIds} from '~/core/records/newItemIds'
import {Player} from '~/core/records/player'
import {MESSAGING_TOKEN_WARNING} from '~/core/storage'
import {friendApi} from '~/friends/api'
import {inventoryApi} from '~/inventory/api'
import {Inventory} from '~/inventory/records/inventory'
import {answer, stored} from '~/platform/fake/current'
import {playApi} from '~/play/api'
import {profileApi} from '~/profile/api'
import {RolesMetaData} from '~/roles/records/rolesMetaData'
import {shopApi} from '~/shop/api'
import {battlePassApi} from '~/shop/battlePass/api'
import {AvatarItemSet} from '~/shop/records/itemSets'
import {gameServerUrl, here, joinGame, nothing, testRequests} from '../../tests/requests.ts'

describe('what goes out and what comes back', () => {
  const PLAYER = {id: 'me'}
  // A Response with status 204 may not have a body, so a missing one becomes null and not an empty
  // text.
  const json = (status: number, body?: unknown) =>
    new Response(body === undefined ? null : JSON.stringify(body), {status})
  const sent: {url: string; method: string; headers: Record<string, string>; body?: string}[] = []
  // Used up from the front, one per fetch and not per request: a request that tries three times
  // takes three. Once the list is empty, every further fetch gets a 204.
  let answers: Response[]
  const path = () => sent.map(({url}) => url.replace(config.api.coreUrl, ''))
  beforeEach(() => {
    sent.length = 0
    answers = []
    vi.stubGlobal('fetch', async (url: string, init: object) => {
      sent.push({url, ...init} as never)
      return answers.shift() ?? json(204)
    })
    vi.useFakeTimers()
    // Vitest runs a function returned from beforeEach as the cleanup after the test.
    return () => {
      vi.useRealTimers()
    }
  })
  // Turns both outcomes into a plain value before the timers run. A rejection during the run would
  // otherwise have no handler yet and be reported as unhandled.
  const settled = async <T>(request: Promise<T>) => {
    const result = request.then(
      value => ({value}),
      (error: unknown) => ({error}),
    )
    await vi.runAllTimersAsync()
    return result
  }

  test('conditions are sent only when they say something', async () => {
    // Three calls show the order of preference: a time of 5 is sent and hides the count of 9, a
    // time of 0 lets the count through, and with both at 0 the query is gone altogether.
    await coreApi.getAllPurchasableItems({lastUpdateTime: 5, totalItemsCount: 9})
    await coreApi.getAllPurchasableItems({lastUpdateTime: 0, totalItemsCount: 9})
    await coreApi.getAllPurchasableItems({lastUpdateTime: 0, totalItemsCount: 0})
    // The plus has to be escaped as %2B, because a bare one in a query is commonly read as a
    // space.
    await coreApi.getRolesMetaData({responseHash: 'a+b', locale: 'de'})
    await friendApi.getFriends({expectedFriendsCount: 0})
    await friendApi.getFriends({expectedFriendsCount: 12})
    expect(path()).toEqual([
      '/purchasableItems/minimized?lastUpdateTime=5',
      '/purchasableItems/minimized?totalItemsCount=9',
      '/purchasableItems/minimized',
      '/roles/player/v2?responseHash=a%2Bb&locale=de',
      '/friends/minimized',
      '/friends/minimized?expectedFriendsCount=12',
    ])
    // Of the six requests, only the one for the roles carries the client id.
    expect(sent.map(({headers}) => 'Zaq-Client-Id' in headers)).toEqual([false, false, false, true, false, false])
  })

  test('what is asked before anybody has signed in carries no account', async () => {
    // A token is available all along, so a missing Authorization header below means that the
    // request left it out on purpose.
    requestAccount.account = {...requestAccount.account, getIdTokenOrFirebaseIdToken: async () => 'secret'}
    // One answer per call, in the order of the calls below; the two 204 belong to the items and
    // the meta items.
    answers = [json(200, {}), json(200, {}), json(204), json(204), json(200, PLAYER), json(200, {player: PLAYER})]
    await coreApi.checkAppVersion()
    await coreApi.checkDeleteCache({lastRunRequestId: -1})
    await coreApi.getAllPurchasableItems()
    await coreApi.getMetaItems()
    await coreApi.registerUser({username: 'a', token: 't', gender: 'MALE'})
    await coreApi.getMeAndCheckAppVersion()
    expect(sent.map(({headers}) => [headers[config.shortPurchasableIdsHeaderKey], headers.Authorization])).toEqual([
      ['1', undefined],
      [undefined, undefined],
      ['1', undefined],
      ['1', undefined],
      ['1', undefined],
      ['1', 'Bearer secret'],
    ])
    // The fifth request is the registration. Version number and platform were not passed in, so
    // the API adds them itself.
    expect(JSON.parse(sent[4]!.body!)).toEqual({
      username: 'a',
      token: 't',
      gender: 'MALE',
      versionNumber: 100,
      platform: 'web',
    })
  })

  // The columns are a word for the title, the permission, what asking for the token does, the
  // token expected in the request and the warning expected on the device.
  test.each([
    ['not allowed', 'notDetermined', () => 'token', undefined, undefined],
    ['allowed', 'authorized', () => 'token', 'token', undefined],
    [
      'broken',
      'authorized',
      () => {
        // Even a token request that throws must not stop the start: the request goes out without a
        // token, and only this case leaves the warning in storage.
        throw new Error('no push service')
      },
      undefined,
      'false',
    ],
  ])('push messages that are %s in a browser keep nobody out', async (_, permission, getToken, fcmToken, warning) => {
    answer('pushMessaging.hasPermission', permission)
    answer('pushMessaging.getToken', getToken)
    answers = [json(200, {player: PLAYER})]
    expect((await coreApi.getMeAndCheckAppVersion()).player!.id).toBe('me')
    expect([JSON.parse(sent[0]!.body!).fcmToken, stored.get(MESSAGING_TOKEN_WARNING)]).toEqual([fcmToken, warning])
  })

  test('the start asks again where that can help', async () => {
    // An unknown user stays unknown, so a single request goes out and the error forbids further
    // tries.
    answers = [json(401, {message: 'USER NOT FOUND'})]
    expect(await settled(coreApi.getMeAndCheckAppVersion())).toMatchObject({
      error: {code: 401, message: 'USER NOT FOUND', abortRetry: true},
    })
    expect(sent).toHaveLength(1)
    // Three server errors are followed by a fourth request, which finds the list empty and gets a
    // 204. The error that is reported is still the last one that was answered, the 503.
    answers = [json(500, {message: 'oh'}), json(500), json(503, {message: 'busy'})]
    expect(await settled(coreApi.getMeAndCheckAppVersion())).toMatchObject({error: {code: 503, message: 'busy'}})
    expect(sent).toHaveLength(4)
  })

  test('a refusal or a wrong answer never becomes a record', async () => {
    const inventory = new Inventory({silverCount: 5, cacheQuery: 'mark'})
    const refusal = {message: 'Not enough gold', data: {minLevel: 5}}
    // The order matters: the second loop leaves out the first request and tells the others apart
    // by position.
    const asks: readonly (() => Promise<unknown>)[] = [
      () => inventoryApi.claimTalisman({talismanId: 't', count: 1, previous: inventory}),
      () => profileApi.savePersonalMsg({msg: ''}),
      () => inventoryApi.getEquippedItems(),
      () => shopApi.purchaseGemOffer({type: 'GOLD_1'}),
      () => shopApi.getRotatingLimitedOffers(),
      () => coreApi.getMetaItems(),
      () => coreApi.getAllPurchasableItems(),
    ]
    for (const ask of asks) {
      // Three copies, so a request that tries again meets the same refusal. The new array also
      // drops whatever the previous request left over.
      answers = Array.from({length: 3}, () => json(409, refusal))
      expect(await settled(ask())).toMatchObject({error: {code: 409, ...refusal}})
    }
    // Where an answer may be missing, a wrong one counts as missing.
    for (const [at, ask] of asks.slice(1).entries()) {
      // The status now says success while the body is still that of a refusal.
      answers = Array.from({length: 3}, () => json(200, refusal))
      // Counted without the first request, positions 0 to 3 must fail, from the personal message
      // to the limited offers. The last two, meta items and purchasable items, give undefined
      // instead.
      expect(await settled(ask())).toMatchObject(
        at < 4 ? {error: {message: 'The answer is not what it should be'}} : {value: undefined},
      )
    }
    // The claim passes on the cache marker of the inventory it was given.
    expect(path()[0]).toBe('/inventory/talismans/claim?cacheQuery=mark')
  })

  test('flags and prices are taken without a single offer; a cache marker that is an object is the query', async () => {
    // The empty offer list must come back as it is and not make the whole answer invalid.
    answers = [json(200, {gemOffers: [], hash: 'new'}), json(200, {silverCount: 1})]
    expect(await coreApi.getMetaItems()).toEqual({gemOffers: [], hash: 'new'})
    // The object's fields become separate parameters, and the & inside a value is escaped so that
    // it does not start a new one.
    await inventoryApi.getInventory({previous: new Inventory({cacheQuery: {avatarItems: 3, emojis: 'a&b'}})})
    expect(path()[1]).toBe('/inventory?avatarItems=3&emojis=a%26b')
  })

  test('some refusals have a meaning of their own, and some only mean that there is nothing', async () => {
    // Seven answers for seven requests in the order below. The two pages are plain texts where
    // JSON would be expected, as a server in between might send them.
    answers = [
      json(403, 'page'),
      json(204),
      json(404, {message: 'x'}),
      json(500),
      json(502, 'page'),
      json(200, []),
      json(200, null),
    ]
    // The 403 is turned into an error that speaks of a ban, whatever its body says.
    await expect(friendApi.friendsAdd({targetPlayerId: 'a'})).rejects.toThrow('banned')
    // These are awaited without running the fake timers, so a request that waited before another
    // try would never finish. The 404, the 500 and the 502 therefore have to settle at once.
    for (const ask of [
      () => friendApi.friendsAdd({targetPlayerId: 'a'}),
      battlePassApi.getBattlePassCoinShop,
      () => playApi.getLocalizedGameModeStrings({gameModeId: 'a'}),
      () => coreApi.checkDeleteCache({lastRunRequestId: 1}),
      profileApi.getClaimableHonorRewards,
    ]) {
      expect(await ask()).toBeUndefined()
    }
    // The body null still gives a usable record with two empty lists.
    expect(await inventoryApi.getHiddenAndFavoriteItemIds()).toMatchObject({hiddenItemIds: [], favoriteItemIds: []})
  })

  test('the account is shown to our own game servers only', async () => {
    // The foreign address must be refused before anything is sent, which the empty list of
    // requests confirms.
    await expect(playApi.isInGame({gameServerUrl: 'https://elsewhere.example'})).rejects.toThrow('no game server')
    expect(sent).toHaveLength(0)
    // A list becomes one gameMode parameter per element, and -1 is sent like any other number.
    await playApi.queryHeroGame({gameServerUrl, gameModes: ['en', 'advanced-de'], playerId: 'p', seasonSkill: -1})
    expect(sent[0]!.url).toBe(
      `${gameServerUrl}/api/public/reserveHeroGame?gameMode=en&gameMode=advanced-de&playerId=p&seasonSkill=-1`,
    )
  })
})

// Each entry holds the arguments and then what the answer has to be: a record class, a check that
// returns something truthy, or nothing. Arguments that depend on the running world are given as a
// function, so they are worked out when the request is due and not when this table is built.
testRequests(coreApi, {
  registerUser: [
    () => ({
      username: 'Rowan',
      token: here.world.accounts.signUp('new@brindlemoor.example', 'lantern43').idToken,
      gender: 'FEMALE',
    }),
    Player,
  ],
  getMeAndCheckAppVersion: [{locale: 'en'}, GetMeAndCheckAppVersionResponse],
  checkAppVersion: [undefined, CheckAppVersionResponse],
  checkDeleteCache: [{lastRunRequestId: -1}, DeleteCacheResponse],
  changeUserProfile: [{username: 'Maren', gender: 'FEMALE'}, (me: Player) => me.username === 'Maren'],
  updateNotificationSettings: [
    {
      notificationsDisabledClanChat: true,
      notificationsDisabledClanActions: true,
      notificationsDisabledClanAnnouncements: true,
      notificationsDisabledClanChatMentions: true,
    },
    (me: Player) => me.notificationsDisabledClanChatMentions,
  ],
  updatePlayerLocale: [{locale: 'de'}, nothing],
  scheduleDeleteAccount: [undefined, nothing],
  removeScheduleDeleteAccount: [undefined, nothing],
  getAllPurchasableItems: [
    undefined,
    (sent: object) => PurchasableItems.fromMinimizedObject(sent as never).avatarItems.all.length > 700,
  ],
  getMetaItems: [undefined, (sent: object) => MetaItems.fromObject(sent).featureFlags!.honorEnabled],
  getRolesMetaData: [{locale: 'en'}, RolesMetaData],
  getAllItemSetOffers: [undefined, AvatarItemSet],
  getNewItemIds: [{hours: 240}, (ids: NewItemIds) => ids.hours === 240 && ids.hasNewItems()],
  isGameRunning: [
    () => {
      // The player joins first, so that there is a game to ask about.
      joinGame()
      return {gameServerUrl, gameId: 'game-1'}
    },
    (game: {running?: boolean}) => game.running,
  ],
})
