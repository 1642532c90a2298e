/*
 * Runs the shared role check over the protectors, with newer rules switched off for two of them.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {protectors} from '~/game/roles/groups/protectors/states'

checkRoles(protectors, {
  toxicWolf: {otherFlags: {season37RoleQOLRoles: []}},
  werewolfBerserk: {otherFlags: {berserkShadowCancelActive: false}},
})
