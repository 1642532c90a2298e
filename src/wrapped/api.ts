/*
 * Declares the two requests for summaries: reading the list, and claiming a reward, which is
 * answered with an inventory.
 */
import {core, orNothing} from '~/base/http/requests'
import {list, one} from '~/base/record'
import {Inventory} from '~/inventory/records/inventory'
import {WrappedData} from '~/wrapped/records'

export const wrappedApi = {
  getWrapped: core.get('/wrapped', {}, orNothing(list(one(WrappedData)))),
  claimReward: core.post('/wrapped/claimReward', {}, Inventory),
}
