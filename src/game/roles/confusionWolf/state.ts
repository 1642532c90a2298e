/** Hides the roles of a night's dead from the village. The pack is told of it, and of the true roles. */
import {batch, not, update} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {rolesById} from '~/game/operations/end'
import {buttonAbility} from '~/game/roles/kit/ability'
import {allOf} from '~/game/roles/kit/gates'
import {openRequests} from '~/game/roles/kit/requests'
import type {RoleState} from '~/game/roles/kit/role'
import {send} from '~/game/send'
import {sameValues, type Table} from '~/game/state/lists'
import {isToday} from '~/game/state/phase'
import {canPerformNightAction} from '~/game/state/queries/effects'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {roleHintIds} from '~/intros/ids'
import type {Role} from '~/roles/records/role'

/**
 * Two uses are assumed until the server sends its own number.
 */
const KEY_COUNT = game.key('confusion-wolf-hide-night-kills-count', 2)
const KEY_ACTIVE_DAY = game.key<number>('confusion-wolf-hide-night-kills-active-day')
/** The true roles of those whom the fog hides, by player. */
export const KEY_HIDDEN_PLAYERS = game.key<Table<Role>>('confusion-wolf-hidden-players', {}, sameValues)

const activateHideNightKills = game.on('CONFUSION_WOLF_ACTIVATE_HIDE_NIGHT_KILLS', state =>
  update(state, KEY_COUNT, count => count - 1),
)
const setState = game.sets('CONFUSION_WOLF_SET_STATE', {hideNightKillsUsages: KEY_COUNT})
/**
 * There is just one thing to request, so one fixed id serves for marking and for asking.
 */
const FOG = 'fog'
const {requested, isRequested} = openRequests('confusion-wolf', setState)
const setHideNightKillsActive = game.sets('SET_CONFUSION_WOLF_HIDE_NIGHT_KILLS_ACTIVE', {day: KEY_ACTIVE_DAY})
const setHiddenPlayersRoles = game.sets('SET_CONFUSION_WOLF_HIDDEN_PLAYERS', {playerRoleMap: KEY_HIDDEN_PLAYERS})

/**
 * Two conditions guard against a second use in the same night. The request mark covers the time
 * after sending, when the active day is not set yet, and the active day covers the time after the
 * server's answer.
 */
export const hideNightKills = buttonAbility({
  when: allOf(canPerformNightAction, not(isToday(KEY_ACTIVE_DAY)), not(isRequested(FOG))),
  uses: KEY_COUNT,
  question: () => ({
    title: strings.werewolf_confusion_wolf_hide_night_kills_title,
    msg: strings.werewolf_confusion_wolf_hide_night_kills_details,
    positiveBtnText: strings.common_activate,
    image: 'confusion_wolf_action_button',
    hintId: roleHintIds.CONFUSION_WOLF_HIDE_NIGHT_KILLS_ACTIVE_HINT,
  }),
  send: () => send('confusion-wolf-hide-night-kills'),
  // The use is taken off at once, 2 to 1, and marked as requested in the same batch, so that the
  // lower count does not appear while the button is still open. 'confusion-wolf-state' later
  // writes the server's count over it.
  onSent: () => batch(activateHideNightKills(), requested({id: FOG})),
})

/**
 * The day alone is not enough: a night shares its number with the day after it, so without isNight
 * the rule would go on holding in the morning.
 */
export const rules = {confusionWolfHideNightKillsActive: allOf(isNight, isToday(KEY_ACTIVE_DAY))}

/**
 * The roles of the hidden players pass through rolesById first, because the store keeps role
 * records in that table. The other two events are stored as they come.
 */
export const events = {
  'confusion-wolf-state': setState,
  'confusion-wolf-hide-night-kills-active': setHideNightKillsActive,
  'confusion-wolf-roles-of-hidden-players': ({playerRoleMap}) =>
    setHiddenPlayersRoles({playerRoleMap: rolesById(playerRoleMap)}),
} satisfies RoleState['events']
