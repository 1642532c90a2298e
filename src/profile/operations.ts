/*
 * Requests the total win count and writes it to the store once the answer has arrived.
 */
import type {Operation} from '~/base/store'
import {forAccount, succeeds} from '~/core/operations/answers'
import {ApiClient} from '~/profile/api'
import {totalWinCountSet} from '~/profile/state'

export const getTotalWinCount = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => { dispatch(totalWinCountSet(await forAccount(ApiClient.getTotalWinCount()))) })
