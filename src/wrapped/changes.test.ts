/*
 * Describes the claim of a yearly reward to `testChanges`: the preparation, the change with its
 * request, the load, and the state to look at.
 */
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {claimWrappedReward, loadWrapped} from '~/wrapped/operations'
import {KEY_WRAPPED_DATA} from '~/wrapped/state'
import {READY_PLAYER, VETERAN} from '../../server/auth/accounts.ts'
import {loads, testChanges} from '../../tests/changes'

testChanges({
  "claiming a year's keepsake": {
    // Both the summaries and the inventory are loaded first, because `shows` reads from both.
    prepare({world, signIn, dispatch}) {
      signIn(world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
      return dispatch(loads(loadWrapped(), loadInventory()))
    },
    change: () => claimWrappedReward(0),
    request: 'POST /core/wrapped/claimReward',
    load: loads(loadWrapped(), loadInventory()),
    shows: state => [KEY_WRAPPED_DATA(state), ownedAvatarItemIds(state)],
  },
})
