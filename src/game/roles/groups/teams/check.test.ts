/*
 * Runs the shared role check over the roles that play in teams.
 */
import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {teams} from '~/game/roles/groups/teams/states'

// An unreachable entry names a message together with the reason why the check cannot get to it, so
// an exception is always explained where it is made.
checkRoles(teams, {
  accomplice: {otherFlags: {deadAccompliceInfoActive: false}},
  alphaWerewolf: {otherFlags: {alphaBuffActive: false, season44RoleQOLRoles: []}},
  bandit: {otherFlags: {deadAccompliceInfoActive: false}},
  headhunter: {otherFlags: {season41QOLEnabled: false}},
  instigator: {otherFlags: {instigatorBuffActive: false, instigatorKillIfRecruitFledActive: false}},
  sectLeader: {otherFlags: {sectLeaderReworkActive: false}},
  soulbinder: {
    unreachable: {
      'soulbinder-private-msg': "the private chat is a dialog of the app's own, which the check does not render",
    },
  },
})
