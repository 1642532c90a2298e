/*
 * Feeds server answers to `Inventory.fromObject` and checks which lists are taken, kept or
 * refused, then how the copying methods and the stored form behave. Most tests start from `held`,
 * which is built once from `answer`; they can share it because each change returns a new
 * inventory. Only the last test touches shared state, the loyalty items of the config, and it puts
 * them back at the end.
 */
import {expect, test} from 'vitest'
import {config, type LoyaltyItem} from '~/base/config'
import {Inventory} from '~/inventory/records/inventory'

/**
 * The third talisman has no `talismanId`, so it is dropped on reading. Three sent against two read
 * counts as damaged, so `held` has no `cacheQuery` although the answer carries one.
 */
const answer = {
  silverCount: 100,
  avatarItemIds: ['a'],
  ownedTalismans: [{talismanId: 't', count: 2}, {talismanId: 'u', equipped: true}, {count: 1}],
  ownedRosePackages: [{rosePackageId: 'r', count: 3}],
  ownedProfileIcons: [],
  ownedEmojis: [{emojiId: 'e', favorite: true}],
  ownedRoleIcons: [],
  ownedRoseSkins: [{roseSkinId: ''}],
  cacheQuery: {hash: 1},
  ownedActivatableXpBoosters: [{xpBoosterId: 'x', count: 1}],
  activeXpBooster: {xpBoosterId: 'x', endTimeStamp: '2000-01-01T00:00:00.000Z', iconName: 'xp'},
}
const held = Inventory.fromObject(answer)!

test('an answer leaves out what has not changed; an empty list empties, and money and boosters are never old', () => {
  expect([
    held.ownedTalismans.map(({talismanId}) => talismanId),
    held.ownedRoseSkins,
    held.activeXpBooster?.boosterExpired(),
  ]).toEqual([['t', 'u'], [], true])
  // Null is not a list, so `avatarItemIds` stays that of `held`, while the empty
  // `ownedRosePackages` replaces the old one. The absent boosters are not taken from `held`.
  const next = Inventory.fromObject({silverCount: 7, avatarItemIds: null, ownedRosePackages: []}, held)!
  expect([next.ownedEmojis === held.ownedEmojis, next.avatarItemIds === held.avatarItemIds]).toEqual([true, true])
  expect([
    next.silverCount,
    next.ownedRosePackages,
    next.ownedXpBoosters,
    next.activeXpBooster,
    next.cacheQuery,
  ]).toEqual([7, [], [], undefined, undefined])
})

test('what is no inventory is refused, so that it never takes the place of one', () => {
  // Without an earlier inventory all six lists of `ownedLists` must be there, so leaving out one
  // is enough for a refusal.
  const {ownedEmojis: _, ...partial} = answer
  // The arrow passes the content alone; `map` would otherwise hand its index over as `previous`.
  expect([{}, {message: 'not now'}, partial, undefined].map(content => Inventory.fromObject(content))).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ])
  // With an earlier inventory one numeric currency is enough, but this answer has none.
  expect(Inventory.fromObject({message: 'not now'}, held)).toBeUndefined()
})

test('a change touches what it names only', () => {
  const spent = held.withRosesUsed('r', 2)
  // 3 less 2 leaves 1, `held` keeps its 3, and using 5 of the remaining 1 stops at 0.
  expect([
    spent.ownedRosePackages[0]!.count,
    held.ownedRosePackages[0]!.count,
    spent.withRosesUsed('r', 5).ownedRosePackages[0]!.count,
  ]).toEqual([1, 3, 0])
  expect([
    spent.ownedTalismans === held.ownedTalismans,
    spent.ownedXpBoosters === held.ownedXpBoosters,
    spent.activeXpBooster === held.activeXpBooster,
  ]).toEqual([true, true, true])
  // Equipping `t` does not take off `u`, which was equipped already.
  expect(held.withTalismanEquipped('t', true).ownedTalismans.map(({equipped}) => equipped)).toEqual([true, true])
  expect(held.withRosesUsed('unknown', 1)).toEqual(held.copy({cacheQuery: undefined}))
})

test('the stored form brings back everything but the boosters', () => {
  const back = Inventory.fromObject(JSON.parse(JSON.stringify(held.toObject())))!
  expect(back).toEqual(held.copy({ownedXpBoosters: [], activeXpBooster: undefined}))
})

test('loyalty tokens count toward the next item that is not reached', () => {
  const items = config.loyaltyItems as LoyaltyItem[]
  // `splice` empties the config's own array in place, which is the one the method reads, and
  // returns the former items for the last line.
  const before = items.splice(0)
  const needed = (tokens: number) => held.copy({loyaltyTokenCount: tokens}).getRequiredLoyaltyTokensUntilNextItem()
  expect(needed(0)).toBe(0)
  items.push(...[10, 30].map(neededTokens => ({neededTokens, avatarItemIdMale: '', avatarItemIdFemale: ''})))
  // An item counts as reached when the tokens equal its need: at 10 the next one is 30, which
  // leaves 20, and from 30 on nothing is left to reach.
  expect([0, 9, 10, 30, 31].map(needed)).toEqual([10, 1, 20, 0, 0])
  items.splice(0, 2, ...before)
})
