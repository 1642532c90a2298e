/*
 * Turns visits on a throttled phone into rows: times, transferred kilobytes and the number of
 * requests that had to wait for one another. The language comparison runs first, then a first
 * visit and three returns on one page. Times in ms are reported without a limit, while counts,
 * sizes and the ratios between languages have one.
 */
import {builtApp} from '../builtApp.ts'
import type {Measure} from '../run.ts'
import {firstVisitAndReturns, germanToEnglish, requestsInARow, type Transfer} from '../slowPhone.ts'

const ROUNDS = 3

/**
 * Bytes as they travelled, headers included: 61,440 bytes are 60 KB.
 */
const kilobytes = (transfers: readonly Transfer[]) => transfers.reduce((sum, {bytes}) => sum + bytes, 0) / 1024
const answers = (transfers: readonly Transfer[]) =>
  transfers.filter(({url}) => new URL(url).pathname.startsWith('/core/'))

/** The start on a slow phone: 1.6 Mbit/s, 150 ms, a quarter of the processor. The counts have limits; the times depend on the machine. */
export const slowStart: Measure = async () => {
  const {address, shown, end} = await builtApp()
  try {
    const german = await germanToEnglish(shown, address, 5)
    const {first, returns} = await firstVisitAndReturns(shown, address, ROUNDS)
    // A busy machine only ever adds.
    const fastest = returns.toSorted((a, b) => a.ms - b.ms)[0]!
    return [
      {what: 'slow phone, first visit: time to the first screen', value: first.ms, unit: 'ms'},
      {what: 'slow phone, first visit: requests in a row', value: requestsInARow(first.transfers), unit: '', limit: 7},
      {what: 'slow phone, first visit: answers', value: kilobytes(answers(first.transfers)), unit: 'KB', limit: 60},
      {what: 'slow phone, first visit: everything', value: kilobytes(first.transfers), unit: 'KB', limit: 400},
      {what: 'slow phone, return: time to home', value: fastest.ms, unit: 'ms'},
      {
        what: 'slow phone, return: requests in a row',
        value: Math.min(...returns.map(({transfers}) => requestsInARow(transfers))),
        unit: '',
        limit: 6,
      },
      {what: 'slow phone, return: everything', value: kilobytes(fastest.transfers), unit: 'KB', limit: 15},
      {what: 'slow phone, first visit: German / English', value: german.first, unit: '', limit: 1.1},
      {what: 'slow phone, return: German / English', value: german.back, unit: '', limit: 1.1},
    ]
  } finally {
    await end()
  }
}
