/*
 * Checks the age texts, the donation dialog and the paged, filtered ledger against a test clan.
 * The donation tests share one helper that opens the dialog and hands back ways to type, to read
 * the booked donations and to wait for closing. They compare what the clan has booked with what
 * the player still owns, so a donation counted twice would show on both sides.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {MINUTE} from '~/base/durations'
import {showModal} from '~/base/modals'
import {MODAL_CLAN_DONATE, MODAL_CLAN_GOLD_TRANSACTIONS} from '~/clans/dialogIds'
import {goldTransactionsToShow} from '~/clans/state/treasury'
import {entryAgeText} from '~/clans/treasury/LedgerRow'
import {ownedGold} from '~/inventory/state/inventory'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'
import {READY_PLAYER} from '../../../server/auth/accounts.ts'
import {showClan} from '../../../tests/showClan'
import {loseAnswer} from '../../../tests/visitHub'
import {press, SLOW} from '../../../tests/visitShop'

vi.mock('~/ui/layout/List', () => import('../../../tests/plainList'))
vi.setConfig({testTimeout: 60_000})

// The minutes sit on both sides of each change of wording: 24 hours and 59 minutes still count as
// 24 hours, 25 hours are yesterday. The entry that is 90 minutes ahead stands for a device whose
// clock is behind.
test.each([
  [-90, /^just now$/],
  [119, /^just now$/],
  [120, /^2 hours ago$/],
  [24 * 60 + 59, /^24 hours ago$/],
  [25 * 60, /^Yesterday$/],
  [48 * 60 + 59, /^Yesterday$/],
  [49 * 60, /2030/],
])('an entry of %i minutes ago reads %s', (minutes, text) => {
  const created = '2030-05-01T12:00:00Z'
  expect(entryAgeText(created, Date.parse(created) + minutes * MINUTE)).toMatch(text)
})

/**
 * The amount field is reached only after the press on 'Type an amount', so that step belongs to
 * the opening.
 */
async function openDonation() {
  const hub = await showClan({})
  act(() => void hub.dispatch(showModal(MODAL_CLAN_DONATE)))
  await press('Type an amount')
  return {
    ...hub,
    enter: (value: string) => fireEvent.change(screen.getByPlaceholderText('Amount'), {target: {value}}),
    // Entries of other players are left out, so the tests can expect exactly one.
    donations: () => hub.clan.ledger.filter(({playerId}) => playerId === READY_PLAYER.id),
    closed: () => vi.waitFor(() => expect(hub.openDialogs()).toEqual([]), SLOW),
  }
}

test.each([false, true])('only what the player has is donated, and once; the answer is lost: %s', async isLost => {
  const {owned, alert, read, paths, enter, donations, closed} = await openDonation()
  const gold = owned.silverCount
  // Nothing, zero, a negative number and one more than the player owns: none of them may lead to a
  // request.
  for (const amount of ['', '0', '-50', String(gold + 1)]) {
    enter(amount)
    await press('Donate')
  }
  expect(alert()?.msg).toBe('You do not have enough gold.')
  expect(paths().join()).not.toContain('donate')
  await press('OK')

  // The answer is lost for exactly the amount entered next. The outcome must be the same as with
  // an answer: one entry of 5 gold, 5 gold less and no alert.
  if (isLost) loseAnswer('/gold/donate2?gold=5')
  enter('5')
  const donate = screen.getByRole('button', {name: 'Donate'})
  // Two clicks with no wait between them must still book a single donation.
  fireEvent.click(donate)
  fireEvent.click(donate)
  await closed()
  expect(donations()).toMatchObject([{gold: 5}])
  expect([owned.silverCount, read(ownedGold), alert()]).toEqual([gold - 5, gold - 5, undefined])
})

test('gems are donated only after a question', async () => {
  const {enter, donations, closed} = await openDonation()
  fireEvent.click(screen.getByRole('tab', {name: 'Gems'}))
  enter('70')
  // Cancel comes first and must leave nothing booked, or the last check would find two entries.
  for (const answer of ['Cancel', 'Donate']) {
    await press('Donate')
    await screen.findByText(/Donate 70 gems/)
    await press(answer)
  }
  await closed()
  expect(donations()).toMatchObject([{gems: 70}])
})

// Older entries need both the flag and the rank: a co-leader without the flag and a member with it
// are both refused.
test.each([
  ['coLeader', true, true],
  ['coLeader', false, false],
  ['member', true, false],
] as const)('a %s, flag %s, is offered older entries: %s', async (as, season41QOLEnabled, isPaged) => {
  const {clan, dispatch, read} = await showClan({as})
  // Every entry is worth 7 gold, so counting the '+7' texts counts the rows.
  for (let count = 0; count < 40; count++) clan.book({type: 'DONATE', playerId: clan.leaderId, gold: 7})
  act(() => {
    dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season41QOLEnabled})}))
    dispatch(showModal(MODAL_CLAN_GOLD_TRANSACTIONS))
  })
  await screen.findAllByText('+7', {}, SLOW)
  expect(!!screen.queryByText('Filter')).toBe(season41QOLEnabled)
  // The two refused cases end here; the rest runs for the co-leader with the flag.
  if (!isPaged) return expect(screen.queryByText('Show older entries')).toBeNull()

  fireEvent.click(await screen.findByText('Show older entries', {}, SLOW))
  await vi.waitFor(() => expect(screen.getAllByText('+7')).toHaveLength(40), SLOW)
  fireEvent.click(screen.getByText('Filter'))
  fireEvent.click(await screen.findByText('Members', {}, SLOW))
  // Choosing none is a restriction that no entry passes, unlike unticking the box, which happens
  // at the end.
  fireEvent.click(screen.getByText('None'))
  screen.getByText(/No entry matches/)
  fireEvent.click(screen.getByLabelText(clan.nameOf(clan.leaderId)!))
  const authors = read(goldTransactionsToShow).map(({playerId}) => playerId)
  expect(new Set(authors)).toEqual(new Set([clan.leaderId]))
  // Unticking lifts the restriction. Shown and loaded counts are equal again, so the line with the
  // counts has to go.
  fireEvent.click(screen.getByText('Members'))
  expect(screen.queryByText(/^Showing/)).toBeNull()
})
