/*
 * Describes two purchases to `testChanges`: buying custom games for gold, and then a single role
 * for roses. Each row names the dialog to open, the button to press and the request expected from
 * it. Both rows share what is loaded and shown, and a player with enough to spend.
 */
import {vi} from 'vitest'
import {NavigationService} from '~/base/navigation'
import {MODAL_GET_CUSTOM_GAMES} from '~/shop/dialogIds'
import {showModal} from '~/base/modals'
import {MODAL_CLAIM_CUSTOM_GAME_ROLE} from '~/customgames/dialogIds'
import {claimCustomGamesWithGold, getAllCustomGameRoles, getOwnCustomGameRoleIds} from '~/customgames/operations'
import {allCustomGameRoles, customGameOwnedRoleIds} from '~/customgames/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGold, ownedRoses} from '~/inventory/state/inventory'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {belongings} from '../../server/core/belongings.ts'
import {loads, testChanges, type ChangeRow} from '../../tests/changes'
import type {Hub} from '../../tests/visitHub'

const custom: Pick<ChangeRow, 'load' | 'shows'> = {
  load: loads(getOwnCustomGameRoleIds(true), loadInventory()),
  shows: state => [customGameOwnedRoleIds(state), ownedGold(state), ownedRoses(state)],
}
/**
 * The amounts are written into the server's world first and loaded afterwards; the other way round
 * the app would not know of them.
 */
async function prepare({world, dispatch}: Hub) {
  Object.assign(belongings(world, READY_PLAYER.id), {silverCount: 5000, roseCount: 50})
  await dispatch(loadInventory())
}
testChanges({
  'buying custom games for gold': {
    ...custom,
    // Navigation is replaced by a stub that resolves at once, so this row opens no screen.
    prepare(hub) {
      vi.spyOn(NavigationService, 'push').mockResolvedValue()
      return prepare(hub)
    },
    change: () => showModal(MODAL_GET_CUSTOM_GAMES),
    press: '1,000 gold',
    request: 'POST /core/customGames/claimWithGold',
  },
  'buying a role for them': {
    ...custom,
    // The gold must be there before the games are claimed, and the roles must be loaded before the
    // dialog can be given one.
    async prepare(hub) {
      await prepare(hub)
      await hub.dispatch(claimCustomGamesWithGold())
      await hub.dispatch(getAllCustomGameRoles())
    },
    // A function of the hub, since the gunner can only be looked up after `prepare` has loaded the
    // roles.
    change: hub =>
      showModal(MODAL_CLAIM_CUSTOM_GAME_ROLE, {
        customGameRole: hub.read(allCustomGameRoles)!.find(({id}) => id === 'gunner')!,
      }),
    press: '10 roses',
    request: 'POST /core/customGames/claimRole',
  },
})
