/** Test builds: what the administrator of a game can do to it. */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {ControlItem} from '~/game/controls/ControlItems'
import {MODAL_ADMIN_ROLE_ROTATION} from '~/game/controls/dialogIds'
import {MODAL_ADMIN_ROLE_SELECTION} from '~/game/dialogIds'
import {send} from '~/game/send'
import {gameIsRunning, isDay, isDayDiscussionOnly} from '~/game/state/queries/status'
import {KEY_IS_ADMIN} from '~/game/state/status'
import {KEY_ADMIN_ALL_VOTE_ACTIVE, adminAllVoteActiveSet} from '~/game/state/votes'

/**
 * Both are asked at every call, the build flag included, so nothing about it is fixed when the
 * module loads.
 */
const isTestAdmin: Query<boolean> = state => config.enableEarlyBirdBuild && KEY_IS_ADMIN(state)
/**
 * Together with the next one this splits the administrator's tools: those that act on a running
 * game, and those that prepare one. No state satisfies both.
 */
const runsForAdmin: Query<boolean> = state => isTestAdmin(state) && gameIsRunning(state)
const waitsForAdmin: Query<boolean> = state => isTestAdmin(state) && !gameIsRunning(state)

export const ControlBarItemAdminRoles: ControlItem = {
  when: waitsForAdmin,
  icon: 'user-hard-hat',
  // A function, so that the text is looked up when the button is drawn and not when the module
  // loads.
  label: () => strings.admin_roles,
  caption: () => strings.control_admin_role,
  press: () =>
    showModal(MODAL_ADMIN_ROLE_SELECTION, {
      positiveBtnText: strings.common_ok,
    }),
}
export const ControlBarItemAdminRoleRotation: ControlItem = {
  when: waitsForAdmin,
  icon: 'french-fries',
  label: () => strings.admin_role_rotation,
  caption: () => strings.control_admin_rotation,
  press: () => showModal(MODAL_ADMIN_ROLE_ROTATION),
}
export const ControlBarItemAdminEndPhase: ControlItem = {
  when: runsForAdmin,
  icon: 'watch',
  label: () => strings.admin_end_phase,
  // The outer function only makes what is dispatched, as showModal does for the items above; the
  // message goes out when the inner one runs.
  press: () => () => {
    send('admin-end-phase')
  },
}
export const ControlBarItemAdminKillDummies: ControlItem = {
  when: runsForAdmin,
  icon: 'skull-cow',
  label: () => strings.admin_kill_dummies,
  press: () => () => {
    send('admin-kill-dummies')
  },
}
/** The next tap on a seat is everybody's vote. */
const allVote = (imageSrc: 'vote_day' | 'vote_werewolves', phase: Query<boolean>): ControlItem => ({
  // Three conditions: a running game with a test administrator, the right phase for the picture,
  // and not a day that is for discussion only, when there is nothing to vote on.
  when: state => runsForAdmin(state) && phase(state) && !isDayDiscussionOnly(state),
  imageSrc,
  highlight: KEY_ADMIN_ALL_VOTE_ACTIVE,
  label: () => strings.admin_all_vote,
  // Reads the state at the moment of the tap, so a second tap switches the mode off again.
  press: () => (dispatch, getState) =>
    dispatch(adminAllVoteActiveSet({active: !KEY_ADMIN_ALL_VOTE_ACTIVE(getState())})),
})
/**
 * The two phases exclude each other, so at most one of these shows: the day's picture by day, the
 * werewolves' otherwise.
 */
export const ControlBarItemAdminAllVote = [
  allVote('vote_day', isDay),
  allVote('vote_werewolves', state => !isDay(state)),
] as const
