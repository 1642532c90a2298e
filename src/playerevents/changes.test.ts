import {loadInventory} from '~/inventory/operations/inventory'
import {ownInventory} from '~/inventory/state/inventory'
import {claimSantaGift, getSantaInfo} from '~/playerevents/operations'
import {canClaimSantaGift} from '~/playerevents/state'
import {loads, testChanges} from '../../tests/changes'

testChanges({
  "claiming Santa's gift": {
    prepare({world, dispatch}) {
      world.clockShift = Date.parse('2030-12-15T12:00:00Z') - Date.now()
      return dispatch(getSantaInfo())
    },
    change: claimSantaGift,
    request: 'POST /core/santa/claim',
    load: loads(getSantaInfo(), loadInventory()),
    shows: state => [canClaimSantaGift(state), ownInventory(state)?.lootBoxes],
  },
})
