/*
 * Describes the claim of Santa's gift for `testChanges`: the dialog to open, the button to press,
 * the request it sends and the state that has to show the result.
 */
import {vi} from 'vitest'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownInventory} from '~/inventory/state/inventory'
import {MODAL_SANTA_LETTER_AND_GIFT} from '~/playerevents/dialogIds'
import {getSantaInfo} from '~/playerevents/operations'
import {canClaimSantaGift} from '~/playerevents/state'
import {loads, testChanges} from '../../tests/changes'

testChanges({
  "claiming Santa's gift": {
    prepare({world, dispatch}) {
      // The shift is the distance from now to a fixed moment, so the world's clock starts there
      // whenever the test runs.
      world.clockShift = Date.parse('2030-12-15T12:00:00Z') - Date.now()
      // A claimed gift can lead to another screen, which is not wanted here.
      vi.spyOn(NavigationService, 'push').mockResolvedValue()
      return dispatch(getSantaInfo())
    },
    change: () => showModal(MODAL_SANTA_LETTER_AND_GIFT),
    press: 'Claim my gift',
    request: 'POST /core/santa/claim',
    load: loads(getSantaInfo(), loadInventory()),
    shows: state => [canClaimSantaGift(state), ownInventory(state)?.lootBoxes],
  },
})
