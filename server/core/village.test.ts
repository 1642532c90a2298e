/*
 * Tests the village through the app's own API clients, talking to a fresh world for each test.
 * Where a rule is easier to set up or check from inside, a test reaches into the same world
 * through belongings, villagers or friendships. Time stands still unless a test moves `now`, so
 * expiry, visits and seasons are reached by adding to it.
 */
import {afterEach, beforeEach, expect, test} from 'vitest'
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import {coreApi} from '~/core/api'
import {PurchasableItems} from '~/core/records/catalogue'
import {friendApi} from '~/friends/api'
import {inventoryApi} from '~/inventory/api'
import {shopApi} from '~/shop/api'
import {battlePassApi} from '~/shop/battlePass/api'
import {visitWorld} from '../../tests/visitWorld'
import {startOffer} from './offers.ts'
import {belongings} from './belongings.ts'
import {advance} from './battlePass.ts'
import {catalogue} from './catalogue.ts'
import {friendships} from './friendships.ts'
import {villagers} from './villagers.ts'

const ME = 'ready-player'
let now: number
let visit: ReturnType<typeof visitWorld>
const clock = Date.now
// The world's clock and Date.now read the same variable, so the app's records and the server agree
// on the time, and changing `now` moves both. A bare `new Date()` does not go through Date.now,
// which is why tests pass `now` to it.
beforeEach(() => {
  now = Date.parse('2030-06-03T18:00:00Z')
  Date.now = () => now
  visit = visitWorld({now: () => now})
})
afterEach(() => {
  // Without this, whatever runs later in the same process would still see the test's frozen time.
  Date.now = clock
})
/**
 * Looked up at each call, because `visit` is replaced before every test.
 */
const mine = () => belongings(visit.world, ME)
/**
 * Finds the first hat of this rarity that the player does not own yet. Once that hat is claimed,
 * the same call gives another one, so a test must keep the id it wants to use twice.
 */
const hat = (rarity: string) =>
  catalogue(visit.world).items.avatarItems.find(
    item => item.type === 'HAT' && item.rarity === rarity && !mine().owns('avatarItems', item.id),
  )!

/**
 * An account and a player are two steps. After signing up, the tokens are valid but no player
 * belongs to them, so the app must be told 401 with abortRetry before registerUser creates the
 * player.
 */
async function moveIn(username: string) {
  const tokens = visit.world.accounts.signUp(`${username}@brindlemoor.example`, 'lantern42')
  visit.signIn(tokens)
  await expect(coreApi.getMeAndCheckAppVersion()).rejects.toMatchObject({
    code: 401,
    message: 'User not found',
    abortRetry: true,
  })
  return coreApi.registerUser({username, token: tokens.idToken})
}

test('claiming costs gold; whoever may not have a thing keeps the gold', async () => {
  const {id, costInSilver} = hat('RARE')
  const before = mine().silverCount
  expect(await inventoryApi.claimAvatarItem({avatarItemId: id})).toMatchObject({
    silverCount: before - costInSilver!,
    avatarItemIds: expect.arrayContaining([id]),
  })
  // The list is built after the first claim, so `id` is owned by now, while the legendary hat is
  // one still lacking.
  const refusals = [
    [id, 'Purchasable already owned'],
    [hat('LEGENDARY').id, 'Min level required'],
    ['nothing', 'There is no such item'],
  ] as const
  for (const [avatarItemId, message] of refusals)
    await expect(inventoryApi.claimAvatarItem({avatarItemId})).rejects.toThrow(message)
  await expect(inventoryApi.claimTalisman({talismanId: 't09', count: 1000})).rejects.toThrow('Not enough gold')
  // A negative count has to fail as a malformed request, not reach the question of whether the
  // gold suffices.
  await expect(inventoryApi.claimTalisman({talismanId: 't09', count: -1})).rejects.toMatchObject({code: 400})
  // One hat is all that was paid for: the five refusals above took nothing and gave nothing back.
  expect(mine().silverCount).toBe(before - costInSilver!)
})

test('whoever has enough of a collection is given what goes with it', async () => {
  const {
    avatarItemIds = [],
    bonusMinItemCount = 0,
    bonusLoadingScreenId,
  } = startOffer(visit.world, {
    type: 'AVATAR_ITEMS',
  })
  const owned = mine()
  // Money and level are raised so that neither can be the reason for a refusal; only the number of
  // owned items matters here.
  Object.assign(owned, {silverCount: 50_000, roseCount: 500})
  villagers(visit.world).find(ME)!.profile.level = 99
  const missing = avatarItemIds.filter(id => !owned.owns('avatarItems', id))
  // Fills the collection up to one item short of the bonus. With 8 items, 2 of them owned and a
  // minimum of 5, two are popped from `missing` and added, which makes 4; the claim below is the
  // fifth.
  while (avatarItemIds.length - missing.length < bonusMinItemCount - 1) owned.add('avatarItems', missing.pop()!)
  expect(owned.ownedLoadingScreenIds).not.toContain(bonusLoadingScreenId)
  const {ownedLoadingScreenIds} = await inventoryApi.claimAvatarItem({avatarItemId: missing.pop()!})
  expect(ownedLoadingScreenIds).toContain(bonusLoadingScreenId)
})

test('an inventory travels in parts and is whole again, also after a change that was made on the device', async () => {
  const first = await inventoryApi.getInventory()
  mine().add('talismans', 't09')
  // The query tells the server which parts the app already holds. Only the talismans have changed
  // since, so the clothes must stay out of the answer.
  const sent = Object.keys(mine().answer(String(first.cacheQuery)))
  expect([sent.includes('ownedTalismans'), sent.includes('avatarItemIds')]).toEqual([true, false])
  const second = await inventoryApi.getInventory({previous: first})
  // The parts merged into the earlier inventory must equal one fetched whole.
  expect(second).toEqual(await inventoryApi.getInventory())
  const {talismanId} = second.ownedTalismans[0]!
  // The talisman was equipped only in the app's copy, and the server was not told. The copy must
  // not pass for up to date, so the server's part is sent again and the talisman is unequipped.
  expect(
    (await inventoryApi.getInventory({previous: second.withTalismanEquipped(talismanId, true)})).ownedTalismans[0]!
      .equipped,
  ).toBe(false)
})

test('a newcomer finds a start, two neighbours at the door and friends everywhere', async () => {
  const me = await moveIn('Wren')
  expect(await inventoryApi.getInventory()).toMatchObject({
    silverCount: 250,
    gemCount: 20,
    roseCount: 3,
    ownedBodyPaintIds: expect.arrayContaining([me.equippedBodyPaintId]),
  })
  expect(me.gender, 'neither was chosen').toBeUndefined()
  expect([me.level, await friendApi.getFriends(), (await friendApi.getPendingFriendRequests()).length]).toEqual([
    1,
    [],
    2,
  ])
  const {tutorialHat} = config.avatarItemIds
  expect([
    catalogue(visit.world).find('avatarItems', tutorialHat)!.type,
    (await inventoryApi.claimTutorialHat()).avatarItemIds.includes(tutorialHat),
  ]).toEqual(['HAT', true])
  await friendApi.friendsRequestAcceptAll()
  expect(await friendApi.friendsAdd({targetPlayerId: 'resident-7'})).toMatchObject({
    status: 'ACCEPTED',
    target: {username: 'Greta'},
  })
  // Two accepted requests and Greta make three friends. The app expects just as many, so there is
  // nothing to send.
  expect(await friendApi.getFriends({expectedFriendsCount: 3})).toBeUndefined()
  // Greta has this name already, and other capitals do not make it a new one. The name is checked
  // before the price, or the refusal would be the one below.
  await expect(coreApi.changeUserProfile({username: 'greta', gender: 'MALE'})).rejects.toThrow(
    'registration/username-duplicate',
  )
  await expect(coreApi.changeUserProfile({username: 'Robin', gender: 'MALE'})).rejects.toThrow(
    'registration/not-enough-gold',
  )
})

test('friends who are here answer after a moment, once, and strangers are not written to', async () => {
  // Moves the clock first, so the message is dated at the moment it is sent.
  const send = (targetId: string, at: number) => {
    now += at
    return friendApi.sendPrivateChats({targetId, msg: 'Hello!', date: new Date(now).toISOString()})
  }
  // Forty messages 90 seconds apart take an hour, longer than one 40-minute visit. The resident
  // may be away for part of it, so the test asks for more than five answers, not forty.
  for (let tries = 0; tries < 40; tries++) await send('resident-1', 90_000)
  // Leaves the last message time to be answered too.
  now += 60_000
  const answers = await friendApi.getPrivateChats()
  expect(answers.every(({authorId, msg}) => authorId === 'resident-1' && msg)).toBe(true)
  // Answers that were fetched once are not delivered again, but the chat with the friend below
  // still holds them.
  expect(await friendApi.getPrivateChats()).toEqual([])
  const chat = await friendApi.getPrivateChat({friendId: 'resident-1'})
  expect(chat.filter(({authorId}) => authorId === 'resident-1').length).toBeGreaterThan(5)
  await expect(send('resident-20', 0)).rejects.toThrow('Player has friend request message disabled')
})

test('residents come and go, and about half of them are here', () => {
  // Asking for the neighbours also renews their lastOnline by the clock. Somebody whose visit
  // ended less than five minutes ago still counts as here.
  const here = () =>
    villagers(visit.world)
      .neighbours.filter(({profile}) => Date.parse(profile.lastOnline) >= now - 300_000)
      .map(({id}) => id)
  const first = here()
  // Eight hours are twelve visits of 40 minutes, enough for others to be here.
  now += DAY / 3
  expect(here()).not.toEqual(first)
  for (const some of [first, here()]) {
    expect(some.length).toBeGreaterThan(5)
    expect(some.length).toBeLessThan(20)
  }
})

test('offers end and others follow; so do seasons, where every reward on the way is given once', async () => {
  const {offers} = await shopApi.getRotatingLimitedOffers()
  const set = offers.find(({type}) => type === 'AVATAR_ITEMS_SET')!
  // The clock stands exactly at the end of the offer, which must already count as expired.
  now = Date.parse(set.expireDate!)
  expect(set.isExpired()).toBe(true)
  const next = (await shopApi.getRotatingLimitedOffers()).offers.find(({type}) => type === 'AVATAR_ITEMS_SET')!
  expect([next.isExpired(), next.itemSets![0]!.id === set.itemSets![0]!.id]).toEqual([false, false])

  const {battlePass, battlePassSeason} = await battlePassApi.getCurrentBattlePassAndSeason()
  const gold = mine().silverCount
  expect(battlePass!.getCurrentRewardNumber(battlePassSeason!)).toBe(7)
  expect(battlePassSeason!.getEndsTillDay()).toBeGreaterThan(20)
  await expect(battlePassApi.claimBattlePassRewardWithGold()).rejects.toThrow('not sold for gold yet')
  // 400 xp for each of six rewards lead from reward 7 to 13, so slice(7, 13) holds those just
  // passed. The gold must have grown by exactly the gold among them.
  advance(visit.world, ME, 400 * 6)
  expect(mine().silverCount - gold).toBe(
    battlePassSeason!.rewards.slice(7, 13).reduce((sum, {type, amount}) => sum + (type === 'GOLD' ? amount : 0), 0),
  )
  // Far enough to be in another season, where xp and the claim start afresh.
  now += 42 * DAY
  expect(await battlePassApi.getCurrentBattlePassAndSeason()).toMatchObject({
    battlePassSeason: {number: 15},
    battlePass: {xp: 0, claimed: false},
  })
})

test('gems buy an outfit once, for oneself or for a friend', async () => {
  const set = startOffer(visit.world, {type: 'AVATAR_ITEMS_SET_DISCOUNTED'}).itemSets![0]!
  const order = {type: 'AVATAR_ITEMS_SET_DISCOUNTED', avatarItemsSetOfferId: set.id}
  // The price shows in the balance: two purchases take 150 down to 30, so each costs 60 and a
  // third cannot be paid. The refused repeat in between costs nothing.
  mine().gemCount = 150
  await shopApi.purchaseGemOffer(order)
  await expect(shopApi.purchaseGemOffer(order)).rejects.toThrow('Purchasable already owned')
  await shopApi.purchaseGemOffer({...order, giftRecipientId: 'resident-1'})
  await expect(shopApi.purchaseGemOffer({...order, giftRecipientId: 'resident-2'})).rejects.toThrow('Not enough gems')
  // A gift waits in the friend's box.
  expect([
    mine().gemCount,
    set.avatarItemIds!.every(id => belongings(visit.world, 'resident-1').hasInBox('avatarItems', id)),
  ]).toEqual([30, true])
})

test('a catalogue of ten thousand clothes is written once and sent to those who lack it', async () => {
  // `visit` is not reassigned, so `mine()` would still look into the earlier world; this test uses
  // only the API.
  visitWorld({items: 10_000})
  const sent = (await coreApi.getAllPurchasableItems())!
  const {totalItemsCount, avatarItems} = PurchasableItems.fromMinimizedObject(sent)
  expect([sent.avatarItems!.length, avatarItems.get('more5')!.type]).toEqual([10_000, 'CLOTHES_BODY'])
  // Either the same update time or the same number of items is enough for the server to send
  // nothing.
  expect([
    await coreApi.getAllPurchasableItems({lastUpdateTime: sent.lastUpdateTime}),
    await coreApi.getAllPurchasableItems({totalItemsCount}),
  ]).toEqual([undefined, undefined])
})

test('only friends can be favourites, whatever a request names', () => {
  const known = friendships(visit.world)
  const [friend] = known.of(ME)
  // An id that is not a friend is passed over without an error, and the friend in the same request
  // is still marked.
  known.favour(ME, ['nobody', friend!], true)
  expect([known.isFavourite(ME, 'nobody'), known.isFavourite(ME, friend!)]).toEqual([false, true])
  known.favour(ME, ['nobody', friend!], false)
  expect(known.isFavourite(ME, friend!)).toBe(false)
})
