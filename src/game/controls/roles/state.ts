/** The roles of this game, and how many of each have died. */
import {select, type Query, type RootState} from '~/base/store'
import type {TextKey} from '~/base/texts/strings'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {selectTable} from '~/game/state/lists'
import {KEY_ORIGINAL_ROLE, KEY_OWN_ROLE_POSSIBLE_RANDOM_ROLES} from '~/game/state/ownRole'
import {ownRole, selfIsAlive} from '~/game/state/queries/ownPlayer'
import {playersAsArray} from '~/game/state/queries/people'
import {
  draftingHideLobbyRoles,
  gameSettingsRandomRolesExcludedRoles,
  participatingRoleCounts,
} from '~/game/state/queries/roles'
import {gameIsRunning, gameOver, isRanked} from '~/game/state/queries/status'
import {lives} from '~/game/state/rules'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {auraSeerUnknownTargets, getRandomRolesForRole} from '~/roles/records/possibleRoles'
import type {Role} from '~/roles/records/role'
import {Roles} from '~/roles/records/roles'
import {sortByTeam} from '~/roles/records/sorting'

export interface RoleInGame {
  readonly role: Role
  readonly count: number
  readonly dead: number
  readonly isOwn: boolean
}

/** By role id. Changes with deaths only, not with whatever else happens to players. */
const deadCounts = selectTable([playersAsArray], players => {
  const counts: Record<string, number> = {}
  for (const player of players)
    if (player.role && !player.spectate && !lives(player)) counts[player.role.id] = (counts[player.role.id] ?? 0) + 1
  return counts
})

/** The own role first, then those of its team. A role that this build does not know is left out. */
export const rolesInGame = select(
  [participatingRoleCounts, KEY_GAME_SETTINGS, deadCounts, ownRole],
  (counts, settings, dead, own): readonly RoleInGame[] => {
    const custom: {readonly [id: string]: Role | undefined} = settings?.customRandomRolesAsObject ?? {}
    const roles = Object.keys(counts)
      .map(id => custom[id] ?? Roles.findRoleById(id))
      .filter(role => role !== undefined)
    const isHere = !!own && roles.includes(own)
    const sorted = sortByTeam(
      isHere ? [own, ...roles.filter(role => role !== own)] : roles,
      own?.team ?? 'VILLAGER',
      isHere,
    )
    return sorted.map(role => ({role, count: counts[role.id]!, dead: dead[role.id] ?? 0, isOwn: role === own}))
  },
)

/**
 * The rows of the role lists. The setup may hold the own role only as a random place, and the role may have changed
 * since the deal: both the present and the dealt one always have a row.
 */
export const roleRows = select(
  [rolesInGame, selfIsAlive, ownRole, KEY_ORIGINAL_ROLE],
  (listed, isAlive, own, original): readonly RoleInGame[] => {
    const missing = [...new Set([own, original])]
      .filter(role => role !== undefined)
      .filter(role => !listed.some(entry => entry.role === role))
      .map(role => ({role, count: 1, dead: role === own && !isAlive ? 1 : 0, isOwn: role === own}))
    return [...missing, ...listed].toSorted((a, b) => Number(b.isOwn) - Number(a.isOwn))
  },
)

const NO_ROLES: readonly Role[] = []
/** For the role that the own player was dealt from a random place: what that place could have given. */
export const otherPossibleDeals =
  (role: Role): Query<readonly Role[]> =>
  state =>
    role === (KEY_ORIGINAL_ROLE(state) ?? ownRole(state))
      ? KEY_OWN_ROLE_POSSIBLE_RANDOM_ROLES(state).filter(possible => possible !== role)
      : NO_ROLES

/** Why nobody may know the roles yet, as the key of a text. */
export const rolesAreSecret: Query<TextKey | undefined> = state =>
  gameIsRunning(state) || gameOver(state)
    ? undefined
    : isRanked(state)
      ? 'ranked_lobby_roles_message'
      : draftingHideLobbyRoles(state)
        ? 'drafting_lobby_roles_message'
        : undefined

/** What a random role can become in this game; nothing for other roles. */
export const possibleRoles =
  (role: Role): Query<readonly Role[]> =>
  state =>
    getRandomRolesForRole(role, settingOf(state))
export const settingOf = (state: RootState) => ({
  information: KEY_ROLES_META_DATA(state),
  isRanked: isRanked(state),
  excluded: gameSettingsRandomRolesExcludedRoles(state),
  roleCardsDisabled: KEY_GAME_SETTINGS(state)?.roleCardsDisabled,
})
/** Whom the aura seer cannot read in this game, in words. */
export const unknownAuras: Query<string> = state =>
  auraSeerUnknownTargets(
    rolesInGame(state).map(({role}) => role),
    settingOf(state),
  )
