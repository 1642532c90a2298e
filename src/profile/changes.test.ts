/*
 * Describes changes to a profile for `testChanges`. Each case names the operation that makes the
 * change, the request it sends, the operation that loads the same data from the server, and the
 * part of the state where the change shows. Two cases first prepare the state that their change
 * starts from.
 */
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {getAndSetPlayer} from '~/core/operations/player'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {initInventory} from '~/inventory/operations/dressing'
import {loadInventory} from '~/inventory/operations/inventory'
import {getAvatarSlots} from '~/inventory/operations/slots'
import {KEY_INVENTORY} from '~/inventory/state/inventory'
import {
  updateNoteForPlayer,
  updateOwnAvatarSlotsForProfile,
  updatePersonalMsg,
  updateProfileSwitch,
} from '~/profile/operations/edit'
import {getAvatarsAndBadgesForPlayer} from '~/profile/operations/load'
import {noteOnPlayer} from '~/profile/state/profile'
import {KEY_AVATAR_SLOTS} from '~/inventory/state/slots'
import {claimHonorRewards, getClaimableHonorRewards} from '~/profile/operations/honor'
import {KEY_CLAIMABLE_HONOR_REWARDS} from '~/profile/state/honor'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {villagers} from '../../server/core/villagers.ts'
import {loads, testChanges} from '../../tests/changes'

testChanges({
  'the personal message': {
    change: () => updatePersonalMsg('Tea first'),
    request: 'PUT /core/players/personalMsg',
    load: getAndSetPlayer(true),
    // Narrowed to one field, because loading brings in a whole player and the rest of it does not
    // belong to this case.
    shows: state => KEY_PLAYER(state)?.personalMsg,
    isRepeatable: true,
    isGivenUp: true,
  },
  'a switch of the profile': {
    change: () => updateProfileSwitch('challengeTalismanEquipEnabled', true),
    request: 'PUT /core/players/profileSwitches/challengeTalismanEquipEnabled',
    load: getAndSetPlayer(true),
    shows: state => KEY_PLAYER(state)?.challengeTalismanEquipEnabled,
    isRepeatable: true,
    isGivenUp: true,
  },
  'a note on another player': {
    // The same player id has to appear in `change`, `load` and `shows`, as notes are kept for each
    // player.
    change: () => updateNoteForPlayer('resident-2', 'Bluffs'),
    request: 'PUT /core/profiles/{playerId}/note',
    load: getAvatarsAndBadgesForPlayer('resident-2'),
    shows: noteOnPlayer('resident-2'),
    isRepeatable: true,
    isGivenUp: true,
  },
  'who sees the outfits': {
    // The change is built from the slots in the state, so they must be loaded first. Without them
    // it would send an empty list.
    prepare: hub => hub.dispatch(loads(initInventory(), getAvatarSlots())),
    // Takes the hub in order to read the slots when the change is made, not when the case is
    // defined.
    change: hub =>
      updateOwnAvatarSlotsForProfile(
        (KEY_AVATAR_SLOTS(hub.getState()) ?? []).map(slot => slot.copy({visibility: 'PRIVATE'})),
      ),
    request: 'PUT /core/avatarSlots',
    load: loads(loadInventory(), getAllPurchasableItems(), getAvatarSlots()),
    // Two slots give ['PRIVATE', 'PRIVATE'] after the change.
    shows: state => KEY_AVATAR_SLOTS(state)?.map(({visibility}) => visibility),
    isRepeatable: true,
    isGivenUp: true,
  },
  'claiming the rewards for honor': {
    prepare(hub) {
      // The stage is set in the server's world before the rewards are requested. In the opposite
      // order the answer would still reflect the old stage.
      villagers(hub.world).find(READY_PLAYER.id)!.profile.honorStage = 2
      return hub.dispatch(getClaimableHonorRewards())
    },
    change: claimHonorRewards,
    request: 'POST /core/honor/rewards/claim',
    load: loads(getClaimableHonorRewards(), loadInventory()),
    // Claiming concerns both the claimable rewards and the inventory, so both are loaded and both
    // are shown.
    shows: state => [KEY_CLAIMABLE_HONOR_REWARDS(state), KEY_INVENTORY(state)],
  },
})
