/** What is told before a game. */
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {EventHandlers} from '~/game/connection/receive'
import {leaveRefused} from '~/game/operations/leave'
import * as lobby from '~/game/state/lobby'

export const lobbyEvents: EventHandlers = {
  'lobby-info': ({hostPlayerId, minWinCount}) => [
    lobby.hostPlayerIdSet({hostPlayerId}),
    lobby.lobbyMinWinCountSet({minWinCount}),
  ],
  'lobby-start-voting': voting => lobby.startGameVotingSet({voting}),
  'lobby-next-game': ({kind, ...game}) => {
    // What is left of the payload once `kind` is taken out becomes the record, so `kind` only
    // chooses the setter. Whatever is not 'friends' goes to the custom game, so a new kind would
    // land there too.
    const gameIdAndServerUrl = new GameIdAndServerUrl(game)
    return kind === 'friends'
      ? lobby.nextFriendsGameSet({gameIdAndServerUrl})
      : lobby.nextCustomGameSet({gameIdAndServerUrl})
  },
  'lobby-refused': ({reason, error}) => leaveRefused(reason, error),
}
