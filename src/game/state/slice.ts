/** The running game or its lobby: one slice of the store, in which each role keeps its own keys beside these. */
import {selectFor, slice, type Query} from '~/base/store'

/** Read it through keys only, and cache with `select`: a view is not told of changes that it read in another way. */
export const game = slice('game', {notifiesByKey: true})

const ofPlayers = new Set<{forget(): void}>()
/** `playerIsMarked = forPlayer(id => select(...))`: one remembered query per player, dropped when the game is cleared. */
export function forPlayer<R>(make: (playerId: string) => Query<R>) {
  const find = selectFor(make)
  ofPlayers.add(find)
  return find
}

/** Everything back to its default at once, the roles' keys too. */
export const gameStateCleared = game.on('CLEAR_GAME_STATE', state => {
  for (const queries of ofPlayers) queries.forget()
  return Object.keys(state).length ? {} : state
})
