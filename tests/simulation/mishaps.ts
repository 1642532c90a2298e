/** What happens to a player on the way: the connection breaks, the phone sleeps, the app is closed and opened again. */
import {getCurrentGameState} from '~/game/operations/foreground'
import {rejoin} from '~/game/operations/join'
import {clearGameState} from '~/game/operations/leave'
import {selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {KEY_GAME_ID_AND_SERVER_URL} from '~/game/state/status'
import type {QuickClock} from '../../server/games/engine/clock.ts'
import type {Random} from '../../server/games/engine/random.ts'
import type {Hub} from '../visitHub'
import {line} from './connection'

export interface Mishaps {
  cuts: number
  naps: number
  restarts: number
}

/**
 * Causes one mishap at most. Of 100 calls about 60 cut the line, 20 put it to sleep (half of the
 * other 40), and 20 reach the restart, which does and counts nothing unless a game runs and the
 * own player takes part.
 */
export function mishap({dispatch, read}: Hub, clock: QuickClock, random: Random, count: Mishaps) {
  const gameIdAndServerUrl = read(KEY_GAME_ID_AND_SERVER_URL)
  if (random.happens(0.6)) {
    count.cuts++
    line.cut()
  } else if (random.happens(0.5)) {
    count.naps++
    line.sleep()
    // The line wakes 1 to 40 seconds later by the given clock, before the app asks for the state.
    clock.after(random.between(1000, 40_000), () => {
      line.wake()
      dispatch(getCurrentGameState())
    })
  } else if (gameIdAndServerUrl && read(gameIsRunning) && !read(selfIsSpectator)) {
    count.restarts++
    // Rejoining waits until the state is cleared, so its target was read beforehand.
    void dispatch(clearGameState()).then(() => dispatch(rejoin({gameIdAndServerUrl, gameMode: 'en'})))
  }
}
