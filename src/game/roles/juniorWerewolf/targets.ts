/** Whom a werewolf's own ability may hit where the pack is not its side: in row wars, and as a recruit. */
import type {Query} from '~/base/store'
import {
  except,
  killablePlayer,
  listedIn,
  matchingAll,
  otherLivingPlayer,
  type PlayerTest,
} from '~/game/roles/kit/targets'
import {isPresident, isRowWarsAndPlayerSameRow} from '~/game/state/queries/bonds'
import {selfIsRecruit} from '~/game/state/queries/ownPlayer'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_INSTIGATOR_TEAM_IDS} from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'

/**
 * False, not undefined, while there are no game settings.
 */
export const isRowWars: Query<boolean> = state => !!KEY_GAME_SETTINGS(state)?.isRowWars
/**
 * Both parts must hold: a recruit without `Roles.INSTIGATOR` in the reworked list is not judged by
 * the band.
 */
export const followsInstigator: Query<boolean> = state =>
  selfIsRecruit(state) && reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.INSTIGATOR)

export const outsideOwnBand = matchingAll(
  otherLivingPlayer,
  except(listedIn(KEY_INSTIGATOR_TEAM_IDS)),
  except(isPresident),
)
const outsideOwnRow = matchingAll(otherLivingPlayer, except(isRowWarsAndPlayerSameRow))

/**
 * The two queries are fixed when an ability is defined, but they are asked again with the state of
 * each check, so the rule can change during a game.
 */
export const foe =
  (goesByRow: Query<boolean>, goesByBand: Query<boolean>): PlayerTest =>
  playerId =>
  state => {
    // The row wins over the band: where both hold, a living band member in another row passes.
    if (goesByRow(state)) return outsideOwnRow(playerId)(state)
    return (goesByBand(state) ? outsideOwnBand : killablePlayer)(playerId)(state)
  }
