/** Learns the role of one player outside the pack each night, until resigning. */
import {stillSees as seesBlindly} from '~/game/roles/blindWerewolf/state'
import {nightCheck} from '~/game/roles/kit/check'
import type {RoleState} from '~/game/roles/kit/role'
import {matchingAll, nonWerewolf} from '~/game/roles/kit/targets'
import {resigning} from '~/game/roles/wolfSeer/resigning'
import {send} from '~/game/send'
import {game} from '~/game/state/slice'
import {Roles} from '~/roles/records/roles'
import {SOUNDS} from '~assets/out/sounds'

/**
 * Starts as false, so the role sees until its own resignation or a state event says otherwise.
 */
const KEY_RESIGNED = game.key('wolf-seer-resigned', false)
const setResigned = game.sets('WOLF_SEER_RESIGN', {resigned: KEY_RESIGNED})

export const {stillSees, resign} = resigning({
  role: Roles.WOLF_SEER,
  resigned: KEY_RESIGNED,
  setResigned,
  send: () => send('wolf-seer-resign'),
})

/**
 * The first target test ignores the player and returns `stillSees`, so after resigning nobody
 * qualifies as a target, werewolf or not.
 */
export const roleCheck = nightCheck(
  {role: 'wolf-seer'},
  {
    send: playerId => send('wolf-seer-check', {playerId}),
    sound: SOUNDS.WOLF_SEER_SELECT,
    targets: matchingAll(() => stillSees, nonWerewolf),
  },
)

/**
 * The state event names the found role `roleId`, but the check stores it as `answer`. `resigned`
 * is taken out first because it belongs to a key of its own.
 */
export const events = {
  'wolf-seer-state': ({roleId, resigned, ...state}) => [
    roleCheck.setState({...state, answer: roleId}),
    setResigned({resigned}),
  ],
  'wolf-seer-result': ({roleId}) => roleCheck.answered(roleId),
} satisfies RoleState['events']
export const newPhaseStarted = roleCheck.newDayStarted
/**
 * Also true for a blind werewolf who still sees, so this one rule answers for both roles.
 */
export const rules = {
  seesInsteadOfHunting: state => stillSees(state) || seesBlindly(state),
} satisfies RoleState['rules']
