/*
 * Deals one player into a table and checks what their equipped role cards bring them. Each test
 * goes through dealTo, which builds a fresh world, seats the player, starts the game and hands
 * back the player's snapshot with the names of the events they were told. The first test uses a
 * card that is really given to the world; the later ones replace parts of the village to control
 * cards and talismans directly.
 */
import {expect, test, vi} from 'vitest'
import {READY_PLAYER} from '../auth/accounts.ts'
import {giveCards} from '../core/roleCards/routes.ts'
import {World} from '../world.ts'
import {QuickClock} from './engine/clock.ts'
import {start} from './opening.ts'
import {Table} from './table.ts'
import type {Village} from './types.ts'
import {neighbourhood} from './village.ts'

const {id} = READY_PLAYER
const card = {
  role: 'doctor',
  rarity: 'EPIC',
  advanced: ['locksmith'],
  abilities: ['whisper-02', 'last-will-01'],
  equipped: true,
}

/**
 * The changes are spread last, so they win over both the neighbourhood and the stubs. The player
 * has to enter before the start, or there would be nobody to deal to.
 */
function dealTo(role: string | undefined, settings = {}, changes: Partial<Village> = {}) {
  const world = new World()
  giveCards(world, card)
  const surroundings = {clock: new QuickClock(), serverUrl: '', changed() {}, invited() {}, next: vi.fn()}
  const village = {...neighbourhood(world), ...surroundings, ...changes}
  const table = new Table(village, {
    id: 'table',
    kind: 'friends',
    gameMode: 'en',
    deal: {role, roles: ['doctor']},
    settings,
  })
  const tell = vi.fn()
  table.enter(village.find(id)!, {tell, close() {}})
  start(table)
  // The first argument of each tell is the event's name; the payloads are dropped.
  return {snapshot: table.snapshotFor(id), events: tell.mock.calls.map(([name]) => name)}
}

// The last two columns are the expected advanced roles and whisper count. Someone who already has
// the advanced role keeps the card's abilities but is offered no further role.
test.each([
  ['its base role', 'doctor', {}, ['locksmith'], 2],
  ['its advanced role', 'locksmith', {}, undefined, 2],
  ['another role', 'seer', {}, undefined, undefined],
  ['its base role in a game without cards', 'doctor', {roleCardsDisabled: true}, undefined, undefined],
])('an equipped card, for a player who is dealt %s', (_, role, settings, advancedRoles, whisperCount) => {
  const {snapshot} = dealTo(role, settings)
  expect(snapshot['game-own-role']?.advancedRoles).toEqual(advancedRoles)
  expect(snapshot['role-card-abilities']?.whisperCount).toBe(whisperCount)
})

test('several equipped cards offer all their advanced roles, each once', () => {
  const roleIds = ['locksmith', 'night-watchman', 'locksmith'] as const
  // Ignores which player and role it is asked for, so these cards count as equipped for whatever
  // is dealt.
  const equippedCards = () =>
    roleIds.map((role, index) => ({id: `card-${index}`, advancedRoles: [role], abilities: {}}))
  const {snapshot} = dealTo('doctor', {}, {equippedCards})
  expect(snapshot['game-own-role']?.advancedRoles).toEqual(['locksmith', 'night-watchman'])
})

// The value is a percentage: 100 becomes a share of 1 and the talisman is kept, 0 becomes 0 and it
// is used once. The event is expected only when it is kept.
test.each([
  [100, 0],
  [0, 1],
])('with a chance of %i%% to keep it, the talisman that brought the role is used %i times', (value, uses) => {
  const useTalisman = vi.fn()
  const {events} = dealTo(
    undefined,
    {},
    {
      useTalisman,
      equippedTalismans: () => [{talismanId: 'doctor', type: 'DOCTOR', strength: 1e9, inverted: false, count: 1}],
      equippedCards: () => [{id: 'card', advancedRoles: [], abilities: {'talismans-no-consume': {tier: 1, value}}}],
    },
  )
  expect(useTalisman).toHaveBeenCalledTimes(uses)
  expect(events.includes('role-card-no-talisman-consumed')).toBe(!uses)
})
