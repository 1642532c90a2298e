/*
 * Switches a rose skin on or off for the own player: the direction is settled at the tap, the
 * shown player changes first, and the server is told with a request that can be checked against
 * the loaded player.
 */
import {carryOut} from '~/base/carryOut'
import {showOnFailure} from '~/base/modals'
import {untilLoaded} from '~/base/resend'
import type {Operation} from '~/base/store'
import {getAndSetPlayer} from '~/core/operations/player'
import type {Player} from '~/core/records/player'
import type {RoseSkin} from '~/core/records/roses'
import {KEY_PLAYER, optimisticPlayer} from '~/core/state/ownPlayer'
import {inventoryApi} from '~/inventory/api'
import {tapOn} from '~/inventory/operations/inventory'
import {showNotSaved} from '~/inventory/operations/notices'

/** Equips the skin, or goes back to plain roses when it is the equipped one. Shown at once. */
export const toggleRoseSkin =
  ({id: roseSkinId}: RoseSkin): Operation<Promise<boolean>> =>
  (dispatch, getState) => {
    // Settled once, so that a repeated request asks for the same state and not for its opposite.
    const equip = optimisticPlayer.shown(getState())?.equippedRoseSkinId !== roseSkinId
    const wear = (player: Player) => {
      // A player who already fits is returned as is. So taking this skin off never removes another
      // one.
      const isWorn = player.equippedRoseSkinId === roseSkinId
      return isWorn === equip ? player : player.copy({equippedRoseSkinId: equip ? roseSkinId : undefined})
    }
    const change = carryOut({
      ...tapOn('rose skins'),
      request: () => inventoryApi.equipRoseSkinForPlayer({roseSkinId, equip}),
      reload: getAndSetPlayer(true),
      hasHappened: (_, now) => (KEY_PLAYER(now)?.equippedRoseSkinId === roseSkinId) === equip,
      onDone: () => dispatch(untilLoaded(getAndSetPlayer(true))),
    })
    return dispatch(showOnFailure(optimisticPlayer.change(wear, change), showNotSaved()))
  }
