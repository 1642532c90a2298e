/*
 * Builds a state with the root reducer and checks what the selectors read from it. `change` puts
 * actions through the reducer and keeps the result in the shared `state`, and `read` runs a query
 * on it. Before each test the state is emptied, the clock is frozen at `NOW` and the player "me"
 * gets level 3. The steps inside a test build on each other, so their order matters.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {config} from '~/base/config'
import {accountLeft, rootReducer, type Action, type Query, type RootState} from '~/base/store'
import {Player} from '~/core/records/player'
import {
  friendRequestsSet,
  friendSet,
  friendsListRows,
  friendsSet,
  friendsSortIsChanged,
  gamesOfPlayersSet,
} from '~/friends/state/friends'
import {gemOfferByType, gemOffersSet} from '~/shop/state/gemOffers'
import {inventorySet, ownedGems, ownInventory} from '~/inventory/state/inventory'
import {reuseEqual} from '~/base/reuseEqual'
import {
  boughtOffersSet,
  limitedOffersSet,
  buyableOffers,
  isSeriesForSale,
  limitedOfferByType,
  runningOffers,
} from '~/shop/state/limitedOffers'
import {
  ownLevel,
  ownPlayerSet,
  playerHasAnyLevel,
  playerHasLevelForClans,
  playerHasLevelForFeedbackVoting,
} from '~/core/state/ownPlayer'
import {Friend} from '~/friends/records/friend'
import {FriendRequest} from '~/friends/records/friendRequest'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {Inventory} from '~/inventory/records/inventory'
import {OwnedEmoji} from '~/inventory/records/ownedItems'
import {Settings} from '~/settings/records/settings'
import {settingsSet} from '~/settings/state'
import {GemOffer, RotatingLimitedOffer} from '~/shop/records/offers'

const NOW = Date.parse('2030-05-01T12:00:00Z')
/**
 * Expiry dates are counted from the frozen clock: at(-1) is 11:59:59 and has passed, at(60) is
 * 12:01:00 and lies ahead.
 */
const at = (seconds: number) => new Date(NOW + seconds * 1000).toISOString()
let state: RootState
/**
 * Each action works on the state that the one before it left, so the arguments are in the order in
 * which things happen.
 */
const change = (...actions: Action[]) => {
  for (const action of actions) state = rootReducer(state, action)
}
/**
 * Takes the state at the moment of the call, so one query can be read again after a change.
 */
const read = <T>(query: Query<T>) => query(state)
// The clock is set before the first action, so nothing in a test sees the real time.
beforeEach(() => {
  state = {}
  vi.useFakeTimers({now: NOW})
  change(ownPlayerSet({player: new Player({id: 'me', level: 3})}))
})
afterEach(() => {
  vi.useRealTimers()
})

test('what says the same stays the same, down to its parts', () => {
  const old = {
    list: [new OwnedEmoji({emojiId: 'a'}), new OwnedEmoji({emojiId: 'b'})],
    ids: new Set(['x']),
    when: new Date(5),
    gone: 1,
  }
  // The outer object, the list, its emojis and the date are new here but equal in content, so the
  // old object itself has to come back.
  expect(
    reuseEqual(old, {
      ...old,
      list: [new OwnedEmoji({emojiId: 'a'}), new OwnedEmoji({emojiId: 'b'})],
      when: new Date(5),
    }),
  ).toBe(old)
  // Here the second emoji, the set and the date differ, and `gone` is left out.
  const merged = reuseEqual(old, {
    list: [new OwnedEmoji({emojiId: 'a'}), new OwnedEmoji({emojiId: 'b', favorite: true})],
    ids: new Set(['y']),
    when: new Date(6),
  }) as typeof old
  // The first emoji keeps its identity although its list has changed, while a key missing from the
  // new value must not survive from the old one.
  expect([
    merged.list[0] === old.list[0],
    merged.list[1]!.favorite,
    [...merged.ids],
    merged.when.getTime(),
    'gone' in merged,
  ]).toEqual([true, true, ['y'], 6, false])
  // Merging must not turn a record into a plain object, which would lose its class.
  expect(merged.list[1]).toBeInstanceOf(OwnedEmoji)
})

test('levels open their features, and nothing is left of an account that has gone', () => {
  change(inventorySet({inventory: new Inventory({gemCount: 5})}))
  // Level 3 is exactly the minimum for clans, so the limit itself counts as reached; voting on
  // feedback is still closed at that level.
  expect([
    config.minLevelForClans,
    read(playerHasLevelForClans),
    read(playerHasLevelForFeedbackVoting),
    read(ownedGems),
  ]).toEqual([3, true, false, 5])
  // The queries must also work without a player or an inventory: they give false, 0, undefined or
  // an empty list.
  change(accountLeft())
  expect([read(playerHasAnyLevel), read(ownLevel), read(ownedGems), read(ownInventory), read(friendsListRows)]).toEqual(
    [false, 0, 0, undefined, []],
  )
})

const friend = (id: string, more: object = {}) => Friend.fromObject({id, username: id, ...more})
/**
 * The id tells the direction: "a-me" is a request to the player, "me-d" one from the player.
 */
const request = (from: string, to: string) =>
  new FriendRequest({id: `${from}-${to}`, originator: {id: from}, target: {id: to}})
/**
 * Turns a row into short text: friends and requests become their id, any other row its values
 * joined by spaces, such as "common_friends 4 true".
 */
const row = (entry: object) =>
  entry instanceof Friend || entry instanceof FriendRequest ? entry.id : Object.values(entry).join(' ')
const rows = () => read(friendsListRows).map(row)

// No requests means no rows at all, not even a heading. Incoming requests come before pending
// ones, each group under its own heading.
test.each([
  [[], [], []],
  [['a', 'b'], [], ['friends_new_requests accent', 'a-me', 'b-me']],
  [['a', 'b', 'c'], ['d'], ['friends_new_requests accent', 'a-me', 'b-me', 'c-me', 'true', 'friends_pending', 'me-d']],
])('requests from %j and to %j', (from, to, shown) => {
  change(
    friendRequestsSet({
      friendRequests: [...from.map(id => request(id, 'me')), ...to.map(id => request('me', id))],
    }),
  )
  expect(rows()).toEqual(shown)
})

test('friends are listed as the player has chosen, again only when something has changed', () => {
  change(
    friendRequestsSet({friendRequests: []}),
    friendsSet({friends: [friend('zoe'), friend('bob', {level: 9}), friend('ann', {favourite: true}), friend('cat')]}),
    gamesOfPlayersSet({gameIdAndServerUrls: {zoe: new GameIdAndServerUrl({gameId: 'g'})}}),
  )
  // The favourite ann comes first, then zoe, who is in a game, then bob and cat.
  expect(rows()).toEqual(['common_friends 4 true', 'ann', 'zoe', 'bob', 'cat'])
  const before = read(friendsListRows)
  // An equal copy of bob and a new level of the player change nothing in the list, so the very
  // same array is expected.
  change(friendSet({friend: friend('bob', {level: 9})}), ownPlayerSet({player: new Player({id: 'me', level: 4})}))
  expect(read(friendsListRows)).toBe(before)
  // Sorted by level, bob with level 9 moves from index 3 to index 2, ahead of zoe.
  change(settingsSet({settings: new Settings({friendsSortType: 'level'})}))
  expect([rows()[2], read(friendsSortIsChanged)]).toEqual(['bob', true])
})

/**
 * Runs for 60 seconds from `NOW` unless `more` gives another date.
 */
const offer = (type: string, more: object = {}) => new RotatingLimitedOffer({type, expireDate: at(60), ...more})
const set = (offers: RotatingLimitedOffer[]) => {
  change(limitedOffersSet({offers, fetched: NOW}))
}

test('a series is for sale while its offer runs and has a price', () => {
  // The query is made once and read at several moments, so it has to follow both the state and the
  // clock.
  const catOutfits = isSeriesForSale('CAT_OUTFITS')
  // The first cat offer ended a second ago and must not hide the second one, which still runs.
  set([
    offer('CAT_OUTFITS', {expireDate: at(-1)}),
    offer('CAT_OUTFITS'),
    offer('PUPPIES_ITEMS', {canOnlyBeGifted: true}),
  ])
  expect(read(catOutfits)).toBe(false)
  // Both series get a price, so only `canOnlyBeGifted` can keep the puppies from being for sale.
  change(gemOffersSet({offers: ['CAT_OUTFITS', 'PUPPIES_ITEMS'].map(type => new GemOffer({type, costInGems: 9}))}))
  expect([read(catOutfits), read(isSeriesForSale('PUPPIES_ITEMS'))]).toEqual([true, false])
  // Now it is exactly the expiry time, which already counts as expired. No action is sent: the
  // passing of time alone has to change the answer.
  vi.setSystemTime(NOW + 60_000)
  expect([read(limitedOfferByType('CAT_OUTFITS')), read(catOutfits)]).toEqual([undefined, false])
  expect(read(gemOfferByType('CAT_OUTFITS'))?.costInGems).toBe(9)
})

test('what the player has already, or this version does not know, is not offered', () => {
  const itemSets = buyableOffers('AVATAR_ITEMS_SET')
  set([
    offer('AVATAR_ITEMS', {avatarItemIds: ['a', 'b']}),
    offer('AVATAR_ITEMS', {avatarItemIds: ['a']}),
    offer('BASE_ROLE_CARD', {baseRoleId: 'seer'}),
    offer('BASE_ROLE_CARD', {baseRoleId: 'role-of-next-year'}),
    offer('BASE_ROLE_CARD', {baseRoleId: 'seer', canOnlyBeGifted: true}),
    offer('AVATAR_ITEMS_SET', {itemSets: [{id: 'set', avatarItemIds: ['c']}]}),
  ])
  change(inventorySet({inventory: new Inventory({avatarItemIds: ['a']})}))
  const queries = [buyableOffers('AVATAR_ITEMS'), buyableOffers('BASE_ROLE_CARD'), runningOffers('BASE_ROLE_CARD')]
  // Of the item offers only the one with "b" is left, as "a" is owned. Of the three role cards the
  // unknown role and the gift drop out, but `runningOffers` still counts all three.
  expect(queries.map(query => read(query).length)).toEqual([1, 1, 3])
  expect(read(itemSets)).toHaveLength(1)
  // Two reads without a change between them must give the same array, not just an equal one.
  expect(read(itemSets)).toBe(read(itemSets))
  // Bought sets are known by their own id: the set goes although its item "c" is not in the
  // inventory.
  change(boughtOffersSet({offers: ['set']}))
  expect(read(itemSets)).toEqual([])
})

test('reviewers of the stores see every offer but outfits', () => {
  // The config is shared, so the value is kept here and put back at the end.
  const {playerIdIOSReview} = config
  Object.assign(config, {playerIdIOSReview: 'me'})
  // No offers were put into the state, so this one exists only because the player is the reviewer.
  const bundle = read(limitedOfferByType('BUNDLE'))
  expect([
    bundle?.isExpired(),
    read(limitedOfferByType('BUNDLE')) === bundle,
    read(limitedOfferByType('AVATAR_ITEMS_SET')),
    read(buyableOffers('CAT_OUTFITS', 'AVATAR_ITEMS_SET', 'BUNDLE')).map(({type}) => type),
  ]).toEqual([false, true, undefined, ['CAT_OUTFITS', 'BUNDLE']])
  Object.assign(config, {playerIdIOSReview})
})
