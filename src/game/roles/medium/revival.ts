/** What the roles that revive have in common. */
import type {Query, RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Tap} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import type {PlayerTest} from '~/game/roles/kit/targets'
import {lurkerConverterTeam} from '~/game/state/queries/bonds'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {playerIsConnected} from '~/game/state/queries/people'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {featureFlag} from '~/settings/featureFlags/state'
import type {PictureName} from '~assets/out/pictures'

/** In row wars the own row counts, whatever its roles. */
export const revivesByRow: Query<boolean> = state =>
  featureFlag('season33RoleQOLEnabled')(state) && !!KEY_GAME_SETTINGS(state)?.isRowWars

/**
 * The check for undefined matters: without it, a player with no converter team would match
 * whenever the own role is not known either, as undefined equals undefined.
 */
export const lurkerOfOwnTeam: PlayerTest = playerId => state => {
  const team = lurkerConverterTeam(playerId)(state)
  return team !== undefined && team === ownRole(state)?.team
}

/**
 * Takes the picture first, so that a role can build its question once and hand the resulting
 * function to its abilities.
 */
export const askIfOffline =
  (image: PictureName) =>
  ({playerId, isDeselect}: Tap, state: RootState): Question | undefined => {
    // Only choosing an offline player asks. Taking a choice back, or choosing a connected player,
    // goes ahead without a question.
    if (isDeselect || playerIsConnected(playerId)(state)) return undefined
    return {
      title: strings.common_revive,
      msg: strings.role_medium_name_offline_selected,
      positiveBtnText: strings.common_revive,
      image,
    }
  }
