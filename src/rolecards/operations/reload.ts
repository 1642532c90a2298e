import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'

/** For what can bring cards and is loaded with home: the collection's code stays out of the first scripts. */
export const reloadRoleCards = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(async () => {
    const {getOwnedRoleCards} = await forAccount(import('~/rolecards/operations/collection'))
    await dispatch(getOwnedRoleCards())
  })
