/*
 * Checks the rules that clan records apply to raw input: the order of members, who may join, how
 * system lines are told from chat, and what the ledger's filter lets through. Records are built
 * from partial objects, so the cases also rely on the fields' default values.
 */
import {afterEach, expect, test, vi} from 'vitest'
import {ClanChatMessage} from '~/clans/records/chat'
import {Clan, ClanWithDetails} from '~/clans/records/clan'
import {ClanGoldTransaction, ClanGoldTransactionsFilter} from '~/clans/records/ledger'

afterEach(() => {
  vi.useRealTimers()
})

test('members stand as leader, co-leaders, then by experience; equals keep their order', () => {
  const members = [
    {playerId: 'x', xp: 500},
    {playerId: 'y', xp: 10, coLeader: true},
    {playerId: 'z'},
    {playerId: 'w', xp: 500},
  ]
  // 'z' leads without any experience, and 'y' precedes the others with only 10. 'x' and 'w' tie at
  // 500 and stay as given.
  const details = new ClanWithDetails({clan: {leaderId: 'z'}, members})
  expect(details.members.map(({playerId}) => playerId).join('')).toBe('zyxw')
  expect([999, 1000, 1_234_567].map(xp => new Clan({xp}).xpFormatted())).toEqual(['999', '1,000', '1,234,567'])
})

test.each([
  [{}, true],
  [{clan: {minLevel: 12}, acceptedMembersCount: 49}, true],
  [{members: [{playerId: 'me', status: 'INVITED'}]}, true],
  [{clan: {minLevel: 13}}, false],
  [{clan: {joinType: 'PRIVATE'}}, false],
  [{acceptedMembersCount: 50}, false],
  [{members: [{playerId: 'me', status: 'JOIN_REQUESTED'}]}, false],
])('%j is open to a player of level 12: %s', (details, isOpen) => {
  // The cases at 49 and 50 accepted members tie this test to the configured member limit.
  expect(new ClanWithDetails(details).isOpenTo({id: 'me', level: 12})).toBe(isOpen)
})

test('a player cannot forge a system line', () => {
  const msg = 'join&username=Edda'
  expect(new ClanChatMessage({msg, isSystem: true}).getFormattedMsg()).toBe('Edda has joined the clan.')
  // The same words without the system flag stay as typed.
  expect(new ClanChatMessage({msg}).getFormattedMsg()).toBe(msg)
})

test.each([
  [{}, 'abc'],
  [{gems: false}, 'ab'],
  [{positive: false}, 'b'],
  [{members: ['leader']}, 'b'],
  [{members: ['edda'], types: ['DONATE']}, 'a'],
  [{types: []}, ''],
])('the ledger filter %j lets "%s" pass', (fields, ids) => {
  const entries = ClanGoldTransaction.fromObjectArray([
    {id: 'a', gold: 50, playerId: 'edda', type: 'DONATE'},
    {id: 'b', gold: -50, type: 'CLAN_QUEST'},
    {id: 'c', gems: 5, playerId: 'nils', type: 'DONATE'},
  ])
  const filter = new ClanGoldTransactionsFilter(fields)
  // Joins the ids that pass. Entry 'b' names no player, so it matches the member 'leader'.
  expect(entries.map(entry => (filter.matches(entry) ? entry.id : '')).join('')).toBe(ids)
})
