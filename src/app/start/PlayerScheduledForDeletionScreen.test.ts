/*
 * Checks how the remaining days are counted, against a fixed moment instead of the clock.
 */
import {expect, it} from 'vitest'
import {daysUntil} from '~/app/start/PlayerScheduledForDeletionScreen'

// Half a day gives 1, exactly three days give 4, and 45 days and two hours give 46.
it('the last day before a deletion counts', () => {
  const now = Date.parse('2030-05-01T12:00:00Z')
  expect(
    ['2030-05-02T00:00:00Z', '2030-05-04T12:00:00Z', '2030-06-15T14:00:00Z'].map(time => daysUntil(time, now)),
  ).toEqual([1, 4, 46])
})
