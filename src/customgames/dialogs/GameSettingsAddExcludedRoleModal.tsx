/*
 * Lets the player choose which roles the game's random roles must not turn into. Every random role
 * in the game gives a pool of possible outcomes, and the tiles show all pools merged with the
 * roles excluded so far. Those are added so that an exclusion can still be lifted when no pool
 * contains it any more. Each tap is written to the settings at once, unless it would leave a pool
 * with no outcome.
 */
import {toggled} from '~/base/lists'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {RoleTile, Wrap} from '~/customgames/components/pieces'
import {setValues} from '~/customgames/editor/operations'
import {lobbyEditorGameSettings} from '~/customgames/editor/state'
import {getRandomRolesForRole} from '~/roles/records/possibleRoles'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

/** Offers what the game's random roles can become. */
export function GameSettingsAddExcludedRoleModal() {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const {roles, randomRolesExcludedRoles: excluded} = useQuery(lobbyEditorGameSettings)
  const information = useQuery(KEY_ROLES_META_DATA)
  const pools = roles.filter(Roles.isRandomRole).map(role => getRandomRolesForRole(role, {information}))
  const toggle = (role: Role) => {
    const next = toggled(excluded, role)
    // With a pool of A and B and A already excluded, tapping B would exclude both, so an alert
    // comes instead. Lifting an exclusion is never stopped: the tapped role is then absent from
    // next, so no pool containing it can be fully excluded.
    const emptiesAPool = pools.some(pool => pool.includes(role) && pool.every(each => next.includes(each)))
    if (emptiesAPool) dispatch(showAlert({title: role.name, msg: strings.custom_games_excluded_roles_last}))
    else dispatch(setValues({randomRolesExcludedRoles: next}))
  }
  return (
    <Dialog title={`${strings.custom_games_excluded_roles} (${excluded.length})`} positiveBtnText={strings.common_ok}>
      <ThemedText variant="small" secondary style={{marginBottom: 8}}>
        {strings.custom_games_excluded_roles_info}
      </ThemedText>
      <Wrap>
        {Roles.sortByTeam([...new Set([...pools.flat(), ...excluded])]).map(role => (
          <RoleTile
            key={role.id}
            role={role}
            isChosen={excluded.includes(role)}
            isInGrid
            style={excluded.includes(role) && {borderColor: look.danger}}
            onPress={() => toggle(role)}
          />
        ))}
      </Wrap>
    </Dialog>
  )
}
