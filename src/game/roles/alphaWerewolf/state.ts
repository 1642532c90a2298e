/** Growls to the other werewolves by day. The double vote is in `operations/voting.ts`. */
import {not, type Query} from '~/base/store'
import {allOf, anyOf} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {otherLivingPlayer} from '~/game/roles/kit/targets'
import {teamMessage} from '~/game/roles/kit/teamMessage'
import {werewolfPlayerIds} from '~/game/state/queries/bonds'
import {game} from '~/game/state/slice'
import {Team} from '~/roles/records/team'
import {featureFlag} from '~/settings/featureFlags/state'

const KEY_ALPHA_WEREWOLF_CAN_GROWL = game.key('alpha-werewolf-can-growl', false)
const setCanGrowl = game.sets('SET_ALPHA_WEREWOLF_CAN_GROWL', {canGrowl: KEY_ALPHA_WEREWOLF_CAN_GROWL})
const GROWL = 'growl'
const {requested, isRequested} = openRequests('alpha-werewolf', setCanGrowl)

/**
 * Only other living werewolves count, so the last one of the pack has nobody to growl to.
 */
const hasPack: Query<boolean> = state => werewolfPlayerIds(state).some(id => otherLivingPlayer(id)(state))
/**
 * With the flag on, neither the server's permission nor an open request holds the growl back.
 * Without it both are asked: the server must allow it, and no growl may be under way, which stops
 * a second tap before the answer.
 */
const isAllowed = anyOf(featureFlag('alphaBuffActive'), allOf(KEY_ALPHA_WEREWOLF_CAN_GROWL, not(isRequested(GROWL))))

/**
 * Notes the growl under the same id that `isAllowed` looks up.
 */
export const growl = teamMessage(Team.WEREWOLF, hasPack, {isAllowed, onSent: () => requested({id: GROWL})})

export const events = {'alpha-werewolf-state': setCanGrowl} satisfies RoleState['events']
