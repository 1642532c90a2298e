/** Who is in the game, as the server tells it. Players in whom nothing has changed stay the same records: their seats are not drawn again. */
import type {PlainObject} from '~/base/record'
import {batch, type Action, type Operation, type RootState} from '~/base/store'
import type {Player} from '~/core/records/player'
import {playerConnectionStatus} from '~/core/records/playerConnectionStatus'
import {PlayerUtils} from '~/core/records/playerUtils'
import {getAllPurchasableItems} from '~/core/operations/catalogue'
import {avatarItemsById, bodyPaintsById} from '~/core/state/catalogue'
import {currentGame} from '~/game/connection/currentGame'
import {
  hasUsableId,
  KEY_AVATARS,
  KEY_PLAYERS,
  KEY_SPECTATORS,
  spectatorRemoved,
  avatarsSet,
  playerSet,
  playersByIdSet,
} from '~/game/state/players'
import {playerAndSpecsAsObject} from '~/game/state/queries/people'
import {isAtTheTable, LEFT} from '~/game/state/rules'
import {EquippedItems} from '~/inventory/records/avatar'

type Items = Readonly<Record<string, PlainObject | undefined>>
const DECIDING = [
  'username',
  'gridIdx',
  'spectate',
  'connectionStatus',
  'isAlive',
  'killedCause',
  'role',
  'revealedRole',
] as const

/** Roles that are known stay known. */
const knowing = (old: Player | undefined, next: Player) =>
  old ? next.copy({role: next.role ?? old.role, revealedRole: next.revealedRole ?? old.revealedRole}) : next
function merged(old: Player | undefined, next: Player): Player {
  const known = knowing(old, next)
  return old && DECIDING.every(field => old[field] === known[field]) ? old : known
}
const read = (player: PlainObject, items: PlainObject | undefined) =>
  PlayerUtils.fromObjectWithProfileIcon(
    player,
    items?.profileIconInfo,
    items?.profileIconBorderId as string | undefined,
  )

/** Outfits are drawn from the catalogue, so they may come a little later than the players. */
const dress =
  (items: Items, ids: readonly string[]): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const game = currentGame()
    await dispatch(getAllPurchasableItems())
    if (!game.isOver) dispatch(avatarsOf(getState(), items, ids))
  }
const avatarsOf = (state: RootState, items: Items, ids: readonly string[]) =>
  avatarsSet({
    avatars: Object.fromEntries(
      ids.map(id => [id, new EquippedItems(items[id]).asAvatar(avatarItemsById(state), bodyPaintsById(state))]),
    ),
  })
const dressed = (state: RootState, items: Items, ids: readonly string[]): readonly (Action | Operation<unknown>)[] =>
  !ids.length ? [] : [avatarItemsById(state) ? avatarsOf(state, items, ids) : dress(items, ids)]

/** Everybody with a seat. Whoever has an outfit keeps it, unless an anonymous game gives or takes away their mask. */
export function setAllPlayers(players: readonly PlainObject[], items: Items, state: RootState) {
  const old = KEY_PLAYERS(state)
  const spectators = KEY_SPECTATORS(state)
  const avatars = KEY_AVATARS(state)
  const list = players
    .map(player => read(player, items[String(player.id)]))
    .filter(hasUsableId)
    .map(player => merged(old[player.id!], player))
  const ids = list.map(player => player.id!)
  const isRenamed = ({id = '', username}: Player) => id in items && !!old[id] && old[id].username !== username
  return [
    playersByIdSet({players: Object.fromEntries(list.map(player => [player.id, player]))}),
    ...ids.filter(id => id in spectators).map(playerId => spectatorRemoved({playerId})),
    ...dressed(
      state,
      items,
      list.filter(player => !avatars[player.id!] || isRenamed(player)).map(player => player.id!),
    ),
  ]
}

/** One has come, or has changed: clothes too. */
export function setOnePlayer(sent: PlainObject, items: PlainObject | undefined, state: RootState) {
  const player = read(sent, items)
  if (!hasUsableId(player)) return []
  const id = player.id!
  const old = KEY_PLAYERS(state)[id]
  // Whoever has died and comes back to watch keeps their grave.
  const isBackFromGrave = !!player.spectate && old?.isAlive === false && isAtTheTable(old)
  return [
    playerSet({
      player: isBackFromGrave ? old.copy({connectionStatus: player.connectionStatus}) : knowing(old, player),
    }),
    ...(player.spectate ? [] : [spectatorRemoved({playerId: id})]),
    ...(items || !KEY_AVATARS(state)[id] ? dressed(state, {[id]: items}, [id]) : []),
  ]
}

/** Stays known by name, for the lines in the chat. Whoever has sat down meanwhile only stops watching. */
export function spectatorLeft(playerId: string, state: RootState) {
  const player = playerAndSpecsAsObject(state)[playerId]
  if (player && isAtTheTable(player)) return [spectatorRemoved({playerId})]
  return player
    ? [
        playerSet({player: player.copy({gridIdx: LEFT, connectionStatus: playerConnectionStatus.DISCONNECTED})}),
        spectatorRemoved({playerId}),
      ]
    : []
}

/** Nothing for somebody who is not there. Spectators are known from their own list until something changes about them. */
export const changePlayer = (state: RootState, playerId: string, change: (player: Player) => Player) => {
  const player = playerAndSpecsAsObject(state)[playerId]
  return hasUsableId(player) ? playerSet({player: change(player)}) : undefined
}
export const setPlayerGridIdx =
  (playerId: string, gridIdx: number): Operation =>
  (dispatch, getState) => {
    const hasSeat = gridIdx >= 0
    const moved = changePlayer(getState(), playerId, player =>
      player.copy({gridIdx, spectate: player.spectate && !hasSeat}),
    )
    if (moved) dispatch(hasSeat ? batch(moved, spectatorRemoved({playerId})) : moved)
  }
