/** Infects a player each night, and marks the infected for killing by day or by night. Any player may learn of their own infection. */
import {sameItems, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility, seatAbility, type BarAbility} from '~/game/roles/kit/ability'
import {ask} from '~/game/roles/kit/ask'
import {lastingPlayer, severalPlayers} from '~/game/roles/kit/choice'
import {playEffect} from '~/game/roles/kit/events'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {lastingSwitch} from '~/game/roles/kit/switches'
import {except, killablePlayer, listedIn, livingPlayer, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {NO_IDS} from '~/game/state/lists'
import {canPerformAction, canPerformDayAction, canPerformNightAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {isNight, isDayDiscussionOnly, gameIsRunning} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import {SOUNDS} from '~assets/out/sounds'

const KEY_BLIGHT_INFECTED_PLAYER_IDS = game.key('blight-infected-ids', NO_IDS, sameItems)
const KEY_SELF_INFECTED = game.key('blight-self-infected', false)
const killSelection = lastingSwitch('blight-kill-selection-active', 'BLIGHT_SET_KILL_SELECTION_ACTIVE')
export const target = lastingPlayer('blight-target-id', 'BLIGHT_SET_TARGET_ID', {
  among: playerId => allOf(isNight, selfIsAlive, livingPlayer(playerId)),
})
export const marks = severalPlayers('blight-kill-selected-player-ids', 'BLIGHT_SET_KILL_SELECTED_PLAYER_IDS', {
  max: Infinity,
})

const setState = game.sets('BLIGHT_SET_STATE', {
  targetPlayerId: target.KEY_PLAYER_ID,
  infectedIds: KEY_BLIGHT_INFECTED_PLAYER_IDS,
  toKillIds: marks.KEY_PLAYER_IDS,
})
const setSelfInfected = game.sets('BLIGHT_SET_SELF_INFECTED', {isInfected: KEY_SELF_INFECTED})

/**
 * Asks for no role, just the flag and a running game, so a flag left over after the end does not
 * show.
 */
export const isSelfInfected = allOf(KEY_SELF_INFECTED, gameIsRunning)
/**
 * The last matcher ignores the id: once the own player is dead nobody counts as infected here,
 * although the ids stay in the list.
 */
export const blightPlayerIsInfected = matchingAll(
  listedIn(KEY_BLIGHT_INFECTED_PLAYER_IDS),
  livingPlayer,
  () => selfIsAlive,
)
/**
 * Tonight's target counts even before it is listed as infected. Dead players in the list do not,
 * so a list of dead ids alone gives false.
 */
const hasMarkablePlayer: Query<boolean> = state =>
  target.selectedIds(state).length > 0 || KEY_BLIGHT_INFECTED_PLAYER_IDS(state).some(id => livingPlayer(id)(state))

/**
 * Infected players are no targets, so a night is not spent on them again. After a send the marks
 * are cut down to infected players: with a and b marked, where a is infected and b was the former
 * target, a remains.
 */
export const infect = seatAbility({
  when: canPerformNightAction,
  targets: matchingAll(killablePlayer, except(blightPlayerIsInfected)),
  choice: target,
  send: ({playerId}) => send('blight-infect', {playerId}),
  // The mark of the former target goes with the choice.
  onSent: state =>
    marks.setState({
      targetPlayerIds: marks.selectedIds(state).filter(id => blightPlayerIsInfected(id)(state)),
      day: undefined,
    }),
  sound: SOUNDS.BLIGHT_SELECT,
  deselectSound: SOUNDS.BLIGHT_SELECT,
})

/**
 * The selection stays armed after a tap, so several players can be marked in a row. An empty one
 * is closed by closeEmptySelection.
 */
export const mark = armedAbility({
  armed: killSelection,
  staysArmed: true,
  when: allOf(hasMarkablePlayer, canPerformAction),
  armQuestion: () => ({
    title: strings.blight_kill_selection_hint_title,
    msg: strings.role_blight_kill_targets_hint,
    positiveBtnText: strings.common_ok,
    image: 'blight_icon_grid_overlay_kill',
    hintId: roleHintIds.BLIGHT_KILL_SELECTION_HINT,
    ignoresHintSetting: true,
  }),
  // The target of tonight may not be in the infected list yet, so it is accepted by a test of its
  // own.
  targets: playerId => state => blightPlayerIsInfected(playerId)(state) || target.playerIsSelected(playerId)(state),
  choice: marks,
  send: ({playerId}) => send('blight-mark-to-kill', {playerId}),
})

/**
 * Tested twice: by killButton before it asks, and again as `can` of the question, since the
 * discussion may end while the question is open.
 */
const canKillNow = allOf(canPerformDayAction, isDayDiscussionOnly, state => marks.selectedIds(state).length > 0)

const askWhenToKill = () =>
  ask({
    title: strings.common_kill,
    msg: strings.role_blight_kill_targets,
    positiveBtnText: strings.kill_now,
    negativeBtnText: strings.kill_next_day,
    image: 'blight_icon_grid_overlay_kill',
    can: canKillNow,
    // The sound depends on the result of send, so a kill that was not sent stays silent.
    act: dispatch => send('blight-kill') && dispatch(playEffect(SOUNDS.BLIGHT_KILL)),
  })

/** Closing the selection during the discussion offers to kill the marked at once. */
export const killButton: BarAbility = {
  ...mark,
  press: () => (dispatch, getState) => {
    // Has to come before mark.press(), which may change the very isActive that is tested here.
    if (mark.isActive(getState()) && canKillNow(getState())) dispatch(askWhenToKill())
    dispatch(mark.press())
  },
}

export const showsBothAreas = matchingAll(infect.playerIsSelectable, mark.playerIsSelectable)

/** Otherwise the selection would open by itself with the next target. */
const closeEmptySelection: Operation = (dispatch, getState) => {
  if (!hasMarkablePlayer(getState())) dispatch(killSelection.set(false))
}

export const newDayStarted = (): Operation => dispatch => {
  // First the target, then the check: hasMarkablePlayer counts a target, so the other order could
  // leave the selection open with nobody to mark.
  dispatch(target.select([]))
  dispatch(closeEmptySelection)
}
/**
 * The check is repeated at nightfall because infected players may have died during the day.
 */
export const newNightStarted = () => closeEmptySelection

export const events = {
  'blight-state': setState,
  'blight-self-infected': setSelfInfected,
} satisfies RoleState['events']
