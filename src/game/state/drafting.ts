/** Role drafting: before the game the players pick their roles in turn. A player is known by id or, where names are hidden, by seat. */
import {update, type Query, type RootState} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {Table} from '~/game/state/lists'
import {ownGridIdx} from '~/game/state/queries/ownPlayer'
import {playersForGameGrid} from '~/game/state/queries/people'
import {gameIsInDrafting} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import type {Role} from '~/roles/records/role'
import {featureFlag} from '~/settings/featureFlags/state'

const KEY_POSSIBLE_ROLES = game.key<readonly Role[]>('drafting-possible-roles')
const KEY_ACTIVE_PLAYER = game.key<string>('drafting-active-player')
const KEY_ACTIVE_PLAYER_INDEX = game.key<number>('drafting-active-player-index')
const KEY_DRAFTING_OWN_INDEX = game.key<number>('drafting-own-index')
export const KEY_DRAFTED_ROLES = game.key<Table<Role>>('drafting-drafted-roles', {})
export const KEY_DRAFTING_SECONDS_LEFT = game.key<number>('drafting-seconds left')

export const draftingTurnSet = game.sets('DRAFTING_SET_ACTIVE_PLAYER_AND_POSSIBLE_ROLES', {
  playerId: KEY_ACTIVE_PLAYER,
  possibleRoles: KEY_POSSIBLE_ROLES,
  activePlayerIndex: KEY_ACTIVE_PLAYER_INDEX,
  ownIndex: KEY_DRAFTING_OWN_INDEX,
})
export const draftedRoleSet = game.on<{
  playerId?: string | undefined
  playerIndex?: number | undefined
  role: Role
}>('DRAFTING_SET_DRAFTED_ROLE_FOR_PLAYER', (state, {playerId, playerIndex, role}) =>
  update(state, KEY_DRAFTED_ROLES, roles => {
    const player = playerId || playerIndex
    return player === undefined || player === '' ? roles : {...roles, [player]: role}
  }),
)
export const draftingStateSet = game.sets('DRAFTING_SET_STATE', {
  activePlayer: KEY_ACTIVE_PLAYER,
  activePlayerIndex: KEY_ACTIVE_PLAYER_INDEX,
  ownIndex: KEY_DRAFTING_OWN_INDEX,
  possibleRoles: KEY_POSSIBLE_ROLES,
  draftedRoles: KEY_DRAFTED_ROLES,
})
export const draftingTimeSet = game.sets('DRAFTING_UPDATE_TIME', {seconds: KEY_DRAFTING_SECONDS_LEFT})

const roleOf = (roles: Table<Role>, playerId: string | undefined, index: number | undefined) =>
  (index === undefined ? undefined : roles[index]) ?? (playerId === undefined ? undefined : roles[playerId])

/** By the reworked rules nobody knows who picks: turns are shuffled, and people are numbers. */
export const playersAreNumbered: Query<boolean> = state =>
  gameIsInDrafting(state) && featureFlag('reworkedDraftingEnabled')(state)
/** A server that names no place in the drafting means the seat. */
export const ownDraftingIndex: Query<number> = state => KEY_DRAFTING_OWN_INDEX(state) ?? ownGridIdx(state)
/** A server may tell the roles on offer to everybody. */
const isTurnOfAnother: Query<boolean> = state => {
  const playerId = KEY_ACTIVE_PLAYER(state)
  if (playerId) return playerId !== ownPlayerId(state)
  const index = KEY_ACTIVE_PLAYER_INDEX(state)
  return index !== undefined && index !== ownDraftingIndex(state)
}
/** What the own player can pick from; nothing once the own role is picked. */
export const possibleRolesForDrafting: Query<readonly Role[] | undefined> = state =>
  gameIsInDrafting(state) &&
  !isTurnOfAnother(state) &&
  !roleOf(KEY_DRAFTED_ROLES(state), ownPlayerId(state), ownDraftingIndex(state))
    ? KEY_POSSIBLE_ROLES(state)
    : undefined

// By seat.
const playerIdAt = (state: RootState, index: number) => playersForGameGrid(state)[index]?.id
export const isPickingRole =
  (index: number): Query<boolean> =>
  state => {
    const playerId = playerIdAt(state, index)
    return KEY_ACTIVE_PLAYER_INDEX(state) === index || (!!playerId && KEY_ACTIVE_PLAYER(state) === playerId)
  }
export const draftedRole =
  (index: number): Query<Role | undefined> =>
  state =>
    roleOf(KEY_DRAFTED_ROLES(state), playerIdAt(state, index), index)
export const isOwnDraftingSeat =
  (index: number): Query<boolean> =>
  state =>
    ownDraftingIndex(state) === index
