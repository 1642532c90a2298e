/** Talks with the dead at night, and revives one of them. */
import {pictureSource} from '~/base/pictures'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {addTeamChat} from '~/game/chat/state'
import {showHintModal} from '~/game/operations/hints'
import {MEDIUM_AUTHOR_ID} from '~/game/records/chatMessage'
import {armedAbility, seatAbility, type BarAbility, type Tap} from '~/game/roles/kit/ability'
import {roleChat} from '~/game/roles/kit/chat'
import {playerOfDay} from '~/game/roles/kit/choice'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {deadPlayer, matchingAll, type PlayerTest} from '~/game/roles/kit/targets'
import {askIfOffline, lurkerOfOwnTeam, revivesByRow} from '~/game/roles/medium/revival'
import {send} from '~/game/send'
import {isRowWarsAndPlayerSameRow, selfIsRecruitAndPlayerIsRecruit} from '~/game/state/queries/bonds'
import {showMediumChat} from '~/game/state/queries/chat'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {connectedPlayersAsArray, playerById} from '~/game/state/queries/people'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_REVEALED_RECRUIT_IDS} from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import {Team} from '~/roles/records/team'
import {reworkedRoles} from '~/settings/featureFlags/state'

/**
 * One revive by default. 'medium-state' overwrites the count, and 'medium-revived' sets it to 0
 * whatever it was.
 */
export const KEY_REVIVE_COUNT = game.key('medium-revive-count', 1)
const setState = game.sets('MEDIUM_SET_STATE', {revives: KEY_REVIVE_COUNT})
const chat = roleChat('medium-chat', 'SET_MEDIUM_CHAT', 'game-medium-chat', () => MEDIUM_AUTHOR_ID)
export const spirit = playerOfDay('medium-target-id', 'medium-target-selected-day', 'MEDIUM_SELECTED_TARGET', {
  among: matchingAll(deadPlayer, () => isNight),
})

/**
 * The order of the checks decides. Row wars settle the matter by row alone, a fellow recruit
 * passes before revealed recruits are refused, and hidden roles let through anybody left, since a
 * test of the team would give away what the game hides.
 */
const revivablePlayer: PlayerTest = playerId => state => {
  const player = playerById(playerId)(state)
  if (!player || player.isAlive || player.killedCause === 'SUICIDE') return false
  if (revivesByRow(state)) return isRowWarsAndPlayerSameRow(playerId)(state)
  if (selfIsRecruitAndPlayerIsRecruit(playerId)(state)) return true
  if (KEY_REVEALED_RECRUIT_IDS(state).includes(playerId)) return false
  if (KEY_GAME_SETTINGS(state)?.hideRoleOnDeath) return true
  // The second half admits a player whose role is known and whose converter team is the own one,
  // even if that role is not on the villager team.
  return player.role?.team === Team.VILLAGER || (!!player.role && lurkerOfOwnTeam(playerId)(state))
}

/**
 * A spirit already chosen counts as well, so the button stays usable for changing the choice.
 * Otherwise at least one connected player has to be revivable.
 */
const hasCandidate: Query<boolean> = state =>
  spirit.selectedIds(state).length > 0 || connectedPlayersAsArray(state).some(({id}) => revivablePlayer(id!)(state))

/**
 * Shared by `quickRevive` and `revive`, so both ways of choosing use one counter, one choice and
 * one message.
 */
const revival = {
  uses: KEY_REVIVE_COUNT,
  targets: revivablePlayer,
  choice: spirit,
  question: askIfOffline('medium_heart_sticker'),
  send: ({playerId}: Tap) => send('medium-select', {playerId}),
}

/** With quick selection the seats take taps without the button. */
export const hasQuickSelection: Query<boolean> = state =>
  reworkedRoles('season43RoleQOLRoles')(state).includes(Roles.MEDIUM)

/**
 * Needs no arming and does not look for a candidate first, as `revivablePlayer` judges the tapped
 * seat.
 */
export const quickRevive = seatAbility({
  ...revival,
  when: canPerformNightAction,
})

export const revive = armedAbility({
  ...revival,
  armed: switchOfDay('medium-select-day', 'MEDIUM_SET_SELECT_DAY'),
  when: allOf(canPerformNightAction, hasCandidate),
  armingDeselects: () => true,
})

/**
 * Keeps everything of `revive` except the press, so the button looks and counts the same in both
 * modes.
 */
export const reviveButton: BarAbility = {
  ...revive,
  press: () => (dispatch, getState) => {
    // Reads the setting at the moment of the press. With quick selection there is nothing to arm,
    // so the press only explains how to choose.
    if (!hasQuickSelection(getState())) return dispatch(revive.press())
    const image = pictureSource('medium_heart')
    dispatch(showHintModal(strings.role_medium_hint_title, strings.role_medium_hint_msg, image))
  },
}

// Runs once when the module is loaded, and so the team chat exists only if something imports this
// module.
addTeamChat('MEDIUM', {chat: chat.KEY_CHAT, isShown: showMediumChat, say: chat.say})

/**
 * Whatever 'medium-state' carries besides `revives` and `messages` goes to `spirit.setState`, so a
 * field added to the event ends up there unless it is taken out first.
 */
export const events = {
  'medium-state': ({revives, messages, ...choice}) => [
    setState({revives}),
    spirit.setState(choice),
    chat.setChat(messages),
  ],
  'medium-revived': () => setState({revives: 0}),
  'medium-chat-line': chat.newLine,
} satisfies RoleState['events']
