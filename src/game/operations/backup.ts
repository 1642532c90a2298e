/** The server has gone back to an earlier state of the game: the votes of that day are shown once more and vanish one by one. */
import type {Operation} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {currentGame} from '~/game/connection/currentGame'
import type {Handler} from '~/game/connection/receive'
import {votingIds} from '~/game/protocol/ids'
import {Voting} from '~/game/records/voting'
import {KEY_PLAYERS, playersSet} from '~/game/state/players'
import {backupRestoreTimestampSet} from '~/game/state/status'
import {fortuneTellerCardUsed, revealedRecruitsAdded} from '~/game/state/teams'
import {votingChanged, KEY_VOTINGS} from '~/game/state/votes'

const VOTES_AFTER_MS = 1250
const FIRST_VANISHES_AFTER_MS = 400
const BETWEEN_VOTES_MS = 120

const replay =
  (voting: Voting): Operation =>
  (dispatch, getState) => {
    const game = currentGame()
    game.after(VOTES_AFTER_MS, () => {
      dispatch(votingChanged({voting}))
      voting.getIdsOfPlayerThatVoted().forEach((voter, i) =>
        game.after(FIRST_VANISHES_AFTER_MS + BETWEEN_VOTES_MS * i, () => {
          const known = KEY_VOTINGS(getState())[voting.id]
          if (known) dispatch(votingChanged({voting: known.removeVotes(voter)}))
        }),
      )
    })
  }

export const backupRestored: Handler<'game-backup-restored'> = ({dayVotes}, state) => {
  const own = ownPlayerId(state)
  const voting = Voting.fromObject(votingIds.VOTING_DAY_VILLAGE, dayVotes)
  return [
    backupRestoreTimestampSet({timestamp: Date.now()}),
    playersSet({
      players: Object.values(KEY_PLAYERS(state)).map(player =>
        player.id === own ? player : player.copy({role: undefined}),
      ),
    }),
    // The snapshot that follows names those that had been revealed before.
    fortuneTellerCardUsed(),
    revealedRecruitsAdded(),
    ...(voting.votes.size ? [replay(voting)] : []),
  ]
}
