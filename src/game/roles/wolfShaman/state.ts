/** Enchants one player by day, for the night that follows. A new choice replaces the old one. */
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {armedAbility} from '~/game/roles/kit/ability'
import {asWarning} from '~/game/roles/kit/ask'
import {allOf} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {nonWerewolf, otherLivingPlayer, type PlayerTest} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {playerIsWerewolf} from '~/game/state/queries/bonds'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {isLastWerewolf} from '~/game/state/queries/ownPlayer'
import {playerIfRoleKnown} from '~/game/state/queries/people'
import {isDay} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {KEY_INSTIGATOR_TEAM_IDS, KEY_LOVER_PLAYER_IDS} from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import {featureFlag, reworkedRoles} from '~/settings/featureFlags/state'

const KEY_TARGET_ID = game.key<string>('wolf-shaman-target-id')
/**
 * Stored with the target so that the enchantment runs out without being cleared. Chosen on day 3,
 * it matches on day 3 and in night 4, as 4 - 1 = 3, but no longer on day 4.
 */
const KEY_TARGET_SELECTED_DAY = game.key<number>('wolf-shaman-target-selected-day')
const targetSelected = game.sets('WOLF_SHAMAN_SELECTED_TARGET', {
  targetPlayerId: KEY_TARGET_ID,
  day: KEY_TARGET_SELECTED_DAY,
})

/** On the day of the choice and in the night after it, which has the next number. */
export const isEnchanted: PlayerTest = playerId => state =>
  KEY_TARGET_ID(state) === playerId && KEY_TARGET_SELECTED_DAY(state) === KEY_DAY(state) - (isDay(state) ? 0 : 1)

/**
 * The last werewolf may enchant only while the feature flag is on; for anyone else the flag makes
 * no difference.
 */
const mayEnchant: Query<boolean> = state =>
  !isLastWerewolf(state) || featureFlag('wolfShamanEnchantAsLastWwActive')(state)
/**
 * Depends on the shaman being listed among the reworked roles of that season, not on a plain on or
 * off flag.
 */
const mayEnchantWerewolves: Query<boolean> = state =>
  reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.WOLF_SHAMAN)

/** Teammates are known to the shaman without being known to the village. */
const needsWarning: PlayerTest = playerId => state =>
  !!playerIfRoleKnown(playerId)(state) &&
  !playerIsWerewolf(playerId)(state) &&
  !KEY_LOVER_PLAYER_IDS(state).includes(playerId) &&
  !KEY_INSTIGATOR_TEAM_IDS(state).includes(playerId)

/**
 * There is no limit on uses, so a second choice on the same day overwrites both target and day.
 */
export const enchant = armedAbility({
  armed: switchOfDay('wolf-shaman-select-day', 'WOLF_SHAMAN_SET_SELECT_DAY'),
  when: allOf(canPerformDayAction, mayEnchant),
  // The test is picked from the state at each call, so a change of the rework setting takes effect
  // without rebuilding the ability. With the rework other werewolves qualify too, but the shaman
  // still does not.
  targets: playerId => state => (mayEnchantWerewolves(state) ? otherLivingPlayer : nonWerewolf)(playerId)(state),
  // The warning is for a player whose role is known and who is neither werewolf, lover nor in the
  // instigator's team. For the others there is no question.
  question: ({playerId}, state) =>
    needsWarning(playerId)(state) ? asWarning(undefined, strings.role_wolf_shaman_known_warning) : undefined,
  send: ({playerId}) => send('wolf-shaman-enchant', {playerId}),
  // Writes the same two keys as the state event, with the current day number, so `isEnchanted`
  // holds without waiting for that event.
  onSent: (state, {playerId}) => targetSelected({targetPlayerId: playerId, day: KEY_DAY(state)}),
})

/**
 * The payload goes to the action as it is, so its fields have to be called `targetPlayerId` and
 * `day`.
 */
export const events = {'wolf-shaman-state': targetSelected} satisfies RoleState['events']
