/** Inherits the results of a dead investigator. They stay when the own role changes. */
import type {RoleState} from '~/game/roles/kit/role'
import {InformationRoleResult} from '~/game/roles/seerApprentice/records'
import {game} from '~/game/state/slice'

/** Newest first. */
export const KEY_INFORMATION_RESULTS = game.key<readonly InformationRoleResult[]>(
  'seer-apprentice-previous-seer-results',
)

const setInformationResult = game.sets('SET_SEER_APP_INFORMATION_RESULTS', {results: KEY_INFORMATION_RESULTS})

export const events = {
  'seer-apprentice-results': ({results}) =>
    setInformationResult({results: results && InformationRoleResult.fromObjectArray(results)}),
} satisfies RoleState['events']
