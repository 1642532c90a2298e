/**
 * A double tap on a seat is one tap. Its first half may use an ability whose overlay goes at once, and the second would
 * then reach whatever lies below: mostly the vote.
 */
import {currentGame, type Game} from '~/game/connection/currentGame'

export const DOUBLE_TAP_MS = 500

let latest: {readonly game: Game; readonly playerId: string; readonly time: number} | undefined

/** Whether something over this player's seat was tapped a moment ago. */
export const isSecondTap = (playerId: string) =>
  latest?.playerId === playerId && latest.game === currentGame() && Math.abs(Date.now() - latest.time) < DOUBLE_TAP_MS

/** Runs a tap on something that lies over a player's seat, unless it is the second half of a double tap. */
export function tapOnce(playerId: string, run: () => unknown) {
  if (isSecondTap(playerId)) return
  latest = {game: currentGame(), playerId, time: Date.now()}
  run()
}
