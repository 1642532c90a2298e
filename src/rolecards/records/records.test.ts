/*
 * Checks how cards are read, previewed, upgraded and sorted, using plain JSON as input. The role
 * catalogue and one small ability table are set up once at module level and shared by every test.
 * The `card` helper supplies an id and a base role, so a test row names only the fields that
 * matter to it. Expected values are mostly ids, which keeps the tables short.
 */
import {expect, test} from 'vitest'
import {abilityTable, RoleCardAbility} from '~/rolecards/records/ability'
import {OwnedRoleCard} from '~/rolecards/records/card'
import {GetOwnedRoleCardsResponse} from '~/rolecards/records/responses'
import {RoleCardUpgradeRequiredCards} from '~/rolecards/records/upgrade'
import {builtInRoles} from '~/roles/records/builtInRoles'
import {roles} from '~/roles/records/all'
import {RolesMetaData, updateCatalogue} from '~/roles/records/rolesMetaData'

// Has to come before the tests, which read cards by role id and look up their advanced roles.
updateCatalogue(new RolesMetaData(builtInRoles))
/**
 * Tier 2 is listed before tier 1 to show that linking does not depend on order. The third entry
 * has no tier and relies on the default of 1.
 */
const table = abilityTable(
  RoleCardAbility.fromObjectArray([{id: 'whisper-02', tier: 2}, {id: 'whisper-01', tier: 1}, {id: 'chat-stats-01'}]),
)
/**
 * `json` is spread last, so a row can replace the id or the seer.
 */
const card = (json: object) => OwnedRoleCard.fromJsonObject({id: 'c', roleIdBase: 'seer', ...json}, table)

test('a card skips what this version does not know, and is stored as it came', () => {
  const sent = {
    roleIdBase: 'oracle-of-next-version',
    roleIdsAdvanced: ['seer-apprentice', 'unicorn'],
    abilityId1: 'whisper-01',
    abilityId2: 'new-01',
    abilityId3: 'chat-stats-01',
    rarity: 'DIVINE',
  }
  const read = card(sent)
  expect([read.baseRole, read.advancedRoles, read.rarity]).toEqual([
    roles.RANDOM_ALL,
    [roles.SEER_APPRENTICE],
    'COMMON',
  ])
  // 'new-01' is not in the table, so slot 2 stays empty and `abilities` leaves it out.
  expect(read.abilities.map(({id, nextTierAbility}) => [id, nextTierAbility?.id])).toEqual([
    ['whisper-01', 'whisper-02'],
    ['chat-stats-01', undefined],
  ])
  // `toObject` starts from the JSON as sent, so the unknown role, ability and rarity return
  // unchanged. The id comes from the helper, and the mark is written even at its default.
  expect(read.copy({equipped: true}).toObject()).toEqual({...sent, id: 'c', equipped: true, destructionMark: false})
})

// A rare card needs an advanced role to go on, which the villager lacks. A legendary one needs
// mythical cards enabled and no event. A lent card is refused even as a common one.
test.each([
  [{rarity: 'COMMON', weeklyFreeAdvancedRole: true}, true, false],
  [{rarity: 'RARE'}, false, true],
  [{rarity: 'RARE', roleIdBase: 'villager'}, true, false],
  [{rarity: 'LEGENDARY'}, false, false],
  [{rarity: 'LEGENDARY'}, true, true],
  [{rarity: 'LEGENDARY', event: 'XMAS'}, true, false],
  [{rarity: 'MYTHICAL'}, true, false],
])('%j with mythical cards %s can be upgraded: %s', (json, hasMythical, expected) => {
  expect(card(json).upgradeAvailable(hasMythical)).toBe(expected)
})

// Advanced roles are named at epic only if there is a single candidate: the fool shows the
// anarchist, the seer has two and shows the random role. The third row is a veteran's card, whose
// first slot opens at rare instead of its second.
test.each([
  [{abilityId1: 'whisper-01'}, 'EPIC', 'whisper-01 unknown', 'random-all'],
  [{abilityId1: 'whisper-01', roleIdBase: 'fool'}, 'EPIC', 'whisper-01 unknown', 'anarchist'],
  [{roleIdsAdvanced: ['seer-apprentice']}, 'RARE', 'unknown', 'seer-apprentice'],
  [
    {abilityId1: 'whisper-01'},
    'MYTHICAL',
    'whisper-01 unknown unknown unknown unknown',
    'seer-apprentice pumpkin-oracle',
  ],
] as const)('%j at %s', (json, rarity, abilities, advanced) => {
  const preview = card(json).previewAt(rarity, table)
  const ids = (list: readonly {id: string}[]) => list.map(({id}) => id).join(' ')
  expect([ids(preview.abilities), ids(preview.advancedRoles)]).toEqual([abilities, advanced])
})

test.each([
  [0, 1, 5, [2, 0, 0, 0]],
  [0, 3, 0, [2, 3, 4, 0]],
  [3, 4, 0, [0, 0, 0, 3]],
  [0, 2, 1, [2, 3, 0, 0]],
  [0, 2, 3, [5, 2, 0, 0]],
  [2, 3, 1, [3, 3, 3, 0]],
])('from rarity %i to %i with %i commons selected takes %j', (from, to, commons, expected) => {
  const selected = Array.from({length: commons}, () => ({rarity: 'COMMON'}))
  expect(RoleCardUpgradeRequiredCards.fromRarities(from, to).updateBasedOnSelectedCards(selected).byRarity).toEqual(
    expected,
  )
})

test('cards come by role and then rarity, and an answer without them keeps the previous ones', () => {
  const cards = [
    {id: 'a', roleIdBase: 'fool'},
    {id: 'b', roleIdBase: 'seer'},
    {id: 'c', roleIdBase: 'seer', rarity: 'EPIC'},
  ]
  const first = GetOwnedRoleCardsResponse.fromJsonObject({cards}, table)
  const second = GetOwnedRoleCardsResponse.fromJsonObject({cards: null}, table, first)
  // The seer comes before the fool in the role order, and of the two seers the epic goes first.
  expect(second?.cards?.map(({id}) => id)).toEqual(['c', 'b', 'a'])
})
