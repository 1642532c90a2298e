/** Convicts a player by day. The sentence is carried out when the day ends. */
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {lastingPlayer} from '~/game/roles/kit/choice'
import {canPerformVillageDayAction} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, killablePlayer, livingPlayerWhile, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {selfIsSectMemberAndPlayerIsSectMember} from '~/game/state/queries/bonds'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'

const KEY_HAMMER_COUNT = game.key('judge-hammer-count', 2)
const setHammers = game.sets('JUDGE_SET_STATE', {hammerCount: KEY_HAMMER_COUNT})
/**
 * The accused counts only while both the judge and that player are alive. The choice is given no
 * day key, unlike the jailer's attempt.
 */
const accused = lastingPlayer('judge-target-id', 'SET_JUDGE_TARGET_ID', {among: livingPlayerWhile(selfIsAlive)})

/**
 * Besides being killable, a target must not be a fellow sect member when the judge belongs to the
 * sect.
 */
export const convict = armedAbility({
  armed: switchOfDay('judge_selection_day', 'SET_JUDGE_SELECTION_ACTIVE'),
  when: canPerformVillageDayAction,
  uses: KEY_HAMMER_COUNT,
  targets: matchingAll(killablePlayer, except(selfIsSectMemberAndPlayerIsSectMember)),
  choice: accused,
  // Taking back the choice gives undefined, so only a new conviction comes with a question.
  question: ({playerName, isDeselect}) =>
    isDeselect
      ? undefined
      : {
          title: strings.formatString(strings.role_judge_seat_convict, playerName),
          msg: strings.role_judge_convict_message,
          positiveBtnText: strings.role_judge_convict,
          image: 'judge_grid_overlay',
        },
  villagerWarning: () => strings.role_judge_role_known_hint,
  send: ({playerId}) => send('judge-select', {playerId}),
})

/**
 * The hammer count and the accused have separate setters, so one event is split into two
 * operations. The count is taken as the server sends it and is not calculated here.
 */
export const events = {
  'judge-state': ({hammerCount, targetPlayerId}) => [setHammers({hammerCount}), accused.setState({targetPlayerId})],
} satisfies RoleState['events']
