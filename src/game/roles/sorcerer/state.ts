/** Learns the role of one player outside the pack each night, and marks checked players for the pack by day. */
import {sameItems, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, buttonAbility} from '~/game/roles/kit/ability'
import {nightCheck} from '~/game/roles/kit/check'
import {allOf, fromNight} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {except, listedIn, matchingAll, nonWerewolf} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {selfIsSorcerer} from '~/game/state/queries/ownPlayer'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

/**
 * The marked ids and the remaining uses are written together by `setMarks`, so the seats and the
 * button work from the same server message.
 */
const KEY_MARKED_PLAYER_IDS = game.key('sorcerer-self-marked-player-ids', NO_IDS, sameItems)
const KEY_MARKS_REMAINING = game.key<number>('sorcerer-marks-remaining')
const setMarks = game.sets('SORCERER_SET_MARKS', {
  markedPlayerIds: KEY_MARKED_PLAYER_IDS,
  marksRemaining: KEY_MARKS_REMAINING,
})

export const roleCheck = nightCheck(
  {role: 'sorcerer', checked: 'checked-target-id'},
  {send: playerId => send('sorcerer-check', {playerId}), sound: SOUNDS.ROLE_SEER_SEE, targets: nonWerewolf},
)

/**
 * `mark` reports what it has sent through `requested`, and `canBeMarked` then refuses that player.
 * This covers the time in which the marked list does not yet contain them.
 */
const {requested, isRequested} = openRequests('sorcerer', setMarks)
/**
 * All four tests must hold. If A and B were checked and A is already marked, only B is left, and B
 * drops out too once a request for B is open.
 */
const canBeMarked = matchingAll(
  nonWerewolf,
  roleCheck.playerWasCheckedBefore,
  except(listedIn(KEY_MARKED_PLAYER_IDS)),
  except(isRequested),
)
/**
 * Uses the same test as the seats, so the button is not offered when no seat could be chosen. With
 * no checked players `some` gives false.
 */
const hasPlayerToMark: Query<boolean> = state =>
  roleCheck.KEY_CHECKED_TARGET_IDS(state).some(id => canBeMarked(id)(state))

export const mark = armedAbility({
  armed: switchOfDay('sorcerer-mark-selection-day', 'SORCERER_SET_MARK_SELECTION_DAY'),
  staysArmed: true,
  when: allOf(selfIsSorcerer, canPerformDayAction, hasPlayerToMark),
  uses: KEY_MARKS_REMAINING,
  targets: canBeMarked,
  armQuestion: () => ({
    title: strings.role_sorcerer_mark_hint_title,
    msg: strings.role_sorcerer_mark_hint_info,
    positiveBtnText: strings.common_activate,
    image: 'role_sorcerer_mark',
    hintId: roleHintIds.SORCERER_MARK,
    ignoresHintSetting: true,
  }),
  send: ({playerId}) => send('sorcerer-mark', {playerId}),
  onSent: (_, {playerId}) => requested({id: playerId}),
})

/**
 * The request names no player, since it concerns the sender alone.
 */
export const resign = buttonAbility({
  when: allOf(selfIsSorcerer, fromNight(2)),
  question: () => ({
    msg: strings.role_sorcerer_resign,
    positiveBtnText: strings.wolf_seer_resign_confirm,
    image: 'wolf_seer_resign',
    outlastsPhase: true,
  }),
  send: () => send('sorcerer-resign'),
})

/**
 * The check expects the found role under `answer`, so `roleId` is copied to that name; it comes
 * after the spread and therefore wins over a field already called so. `sorcerer-result` brings
 * just the role, without saying which player it belongs to.
 */
export const events = {
  'sorcerer-state': snapshot => [roleCheck.setState({...snapshot, answer: snapshot.roleId}), setMarks(snapshot)],
  'sorcerer-result': ({roleId}) => roleCheck.answered(roleId),
} satisfies RoleState['events']
/**
 * Only the check has something to do at this point. The marks are left as they are until the
 * server sends new ones.
 */
export const newPhaseStarted = roleCheck.newDayStarted
