/** Marks that stand with or in place of a role, at a seat's right. */
import {strings} from '~/base/texts/strings'
import {cleaned, showZombie, unrevealed} from '~/game/board/icons/knownRole'
import {both, game, self, type Mark} from '~/game/board/icons/mark'
import {selfIsCorrupted, selfIsFrozenByWeatherBlizzardToday} from '~/game/state/queries/effects'

/**
 * Together with isUnknown this splits cleaned in two, so a seat has at most one of the two marks
 * for a hidden role.
 */
const isKnown: Mark['on'] =
  ({playerRole}) =>
  state =>
    !!playerRole(state)
const isUnknown: Mark['on'] =
  ({playerRole}) =>
  state =>
    !playerRole(state)

/**
 * showRole asks the same test, so the mark replaces the role's tile and does not stand beside it.
 */
export const zombie: Mark = {
  hint: 'ZOMBIE_HINT',
  picture: 'seat_zombie',
  on: showZombie,
  // Titles and words are functions, so the texts are looked up when needed and not when the module
  // loads.
  title: () => strings.role_zombie_name,
  says: () => strings.role_hint_same_team,
}
/**
 * The query knows nothing of seats; self limits it to the own one.
 */
export const corrupted: Mark = {
  hint: 'CORRUPTED_PLAYER_HINT',
  picture: 'seat_glitched',
  on: both(self, game(selfIsCorrupted)),
  title: () => strings.common_glitched,
  says: () => strings.you_are_glitched,
}
/**
 * cleaned is false unless the game is running, so this mark and the next go away at its end.
 */
export const hiddenButKnown: Mark = {
  hint: 'UNKNOWN_ROLE_KNOWN_PLAYER_HINT',
  picture: 'seat_hidden',
  on: both(isKnown, cleaned),
  title: () => strings.role_hidden_title,
  says: () => strings.cleaned_role_visible_hint,
}
export const hidden: Mark = {
  hint: 'UNKNOWN_ROLE_PLAYER_HINT',
  picture: 'seat_hidden',
  on: both(isUnknown, cleaned),
  title: () => strings.role_hidden_title,
  says: () => strings.no_role_reveal,
}
/**
 * Needs a player without a known role. A dead player who fled this way is left out of cleaned,
 * unless listed there by id.
 */
export const fled: Mark = {
  hint: 'UNREVEALED_FLED_HINT',
  picture: 'seat_fled',
  on: unrevealed,
  title: () => strings.hero_game_hint_title,
  says: () => strings.hero_game_hint_msg,
}
export const frozen: Mark = {
  hint: 'FROZEN_PLAYER_HINT',
  picture: 'seat_frozen',
  on: both(self, game(selfIsFrozenByWeatherBlizzardToday)),
  title: () => strings.common_frozen,
  says: () => strings.weather_blizzard_you_are_frozen,
}
