/*
 * Runs the shared role checks over voteChangers, with special options for assassin and stormWolf.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {voteChangers} from '~/game/roles/groups/voteChangers/states'

checkRoles(voteChangers, {
  assassin: {settings: {assassinsConvention: true}},
  stormWolf: {otherFlags: {stormWolfCombinedAbilityBuffActive: false}},
})
