import type {Operation} from '~/base/store'
import {send} from '~/game/send'

/** The app was away: the game server tells once more how the game stands. */
export const getCurrentGameState = (): Operation => () => {
  send('get-game-state')
}
