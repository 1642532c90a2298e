/** Killers who choose their victim by a vote. With several of one role, each sees the votes of all. */
import type {Query, RootState} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {changeVoting} from '~/game/operations/voting'
import type {VotingId} from '~/game/protocol/ids'
import type {SeatAbility} from '~/game/roles/kit/ability'
import {playEffect} from '~/game/roles/kit/events'
import {allOf} from '~/game/roles/kit/gates'
import {killablePlayer} from '~/game/roles/kit/targets'
import {KEY_VOTINGS} from '~/game/state/votes'
import {SOUNDS, type Sound} from '~assets/out/sounds'

interface BallotOptions {
  readonly when: Query<boolean>
  readonly showsVotes: Query<boolean>
  readonly sound: Sound
}

export function ballotAbility(id: VotingId, {when, showsVotes, sound}: BallotOptions) {
  // The voting for `id` has to be in `KEY_VOTINGS` before a query or a tap runs, because the `!`
  // satisfies only the type checker.
  const voting = (state: RootState) => KEY_VOTINGS(state)[id]!
  const targetId: Query<string | undefined> = state => voting(state).getVotesByPlayer(ownPlayerId(state) ?? '')[0]
  const ability: SeatAbility = {
    playerIsSelectable: playerId => allOf(when, killablePlayer(playerId)),
    playerIsSelected: playerId => state => showsVotes(state) && voting(state).isVotedFor(playerId),
    tap: playerId => (dispatch, getState) => {
      const state = getState()
      const voterId = ownPlayerId(state)
      if (!voterId) return
      // A tap on the present target takes the vote back, a tap on somebody else moves it: after
      // p1, tapping p2 calls `setVote`, tapping p2 again calls `removeVotes`. This is worked out
      // before the dispatch, since `targetId` read afterwards could give the new vote.
      const isDeselect = targetId(state) === playerId
      const changed = isDeselect ? voting(state).removeVotes(voterId) : voting(state).setVote(voterId, playerId)
      // The effect is played only if `changeVoting` reports success, so a vote that did not go
      // through stays silent.
      if (dispatch(changeVoting(changed, playerId))) dispatch(playEffect(isDeselect ? SOUNDS.TAP : sound))
    },
    playsSound: true,
  }
  return {...ability, targetId}
}
