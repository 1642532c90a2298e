/** The roles that custom games can use, which of them the player owns, and the open games. */
import {select, slice, type Query} from '~/base/store'
import type {CustomGameOverview, CustomGameRole} from '~/customgames/records'

const customGames = slice('custom-games')
export const allCustomGameRoles = customGames.key<readonly CustomGameRole[]>('custom-game-all-roles')
export const customGameOwnedRoleIds = customGames.key<readonly string[]>('custom-game-owned-role-ids')
/** Of all game servers; absent until one has answered. */
export const openCustomGames = customGames.key<readonly CustomGameOverview[]>('custom-games')

export const openGamesSet = customGames.sets('SET_CUSTOM_GAMES', {games: openCustomGames})
export const customGameRolesSet = customGames.sets('SET_CUSTOM_GAME_ROLES', {customGameRoles: allCustomGameRoles})
export const ownedRoleIdsSet = customGames.sets('SET_CUSTOM_GAME_OWNED_ROLE_IDS', {roleIds: customGameOwnedRoleIds})

/** Unlocking brings the default roles. */
export const ownsCustomGames: Query<boolean> = state => !!customGameOwnedRoleIds(state)?.length

/** Only once it is known that the player lacks them. */
export const showCustomGamesButtonOnDashboard: Query<boolean> = state => customGameOwnedRoleIds(state)?.length === 0

export const allCustomGameRolesSortedByTeamAndOwning = select(
  [allCustomGameRoles, customGameOwnedRoleIds],
  (roles, ownedIds) => {
    const teams = [...new Set(roles?.map(({role}) => role?.team))]
    const teamOf = ({role}: CustomGameRole) => teams.indexOf(role?.team)
    const owns = ({id}: CustomGameRole) => Number(!!ownedIds?.includes(id))
    return (roles ?? []).toSorted((a, b) => teamOf(a) - teamOf(b) || owns(b) - owns(a))
  },
)
