import {succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {showOnFailure} from '~/base/modals'
import {untilLoaded} from '~/base/resend'
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import type {RoseSkin} from '~/core/records/roses'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {inventoryApi} from '~/inventory/api'
import {showNotSaved} from '~/inventory/operations/notices'

/** Equips the skin, or goes back to plain roses when it is the equipped one. Sent at once. */
export const toggleRoseSkin =
  ({id: roseSkinId}: RoseSkin): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    const equip = KEY_PLAYER(getState())?.equippedRoseSkinId !== roseSkinId
    const change = carryOut({
      id: `rose skin ${roseSkinId}`,
      queue: 'rose skins',
      request: () => inventoryApi.equipRoseSkinForPlayer({roseSkinId, equip}),
      reload: getAndSetPlayer(true),
      hasHappened: (_, now) => (KEY_PLAYER(now)?.equippedRoseSkinId === roseSkinId) === equip,
      onDone: () => dispatch(untilLoaded(getAndSetPlayer(true))),
    })
    return dispatch(showOnFailure(() => succeeds(() => dispatch(change)), showNotSaved()))
  }
