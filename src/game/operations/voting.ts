/** A tap on a seat: by day and at night a vote, before the game the seat itself. */
import {showAlert} from '~/base/modals'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {decide} from '~/game/operations/decide'
import {setSpectate} from '~/game/operations/lobby'
import {roleRules} from '~/game/state/roleRules'
import type {Voting} from '~/game/records/voting'
import {send} from '~/game/send'
import {KEY_DAY, KEY_PHASE} from '~/game/state/phase'
import {showYuleSelectedWarning} from '~/game/state/queries/effects'
import {isAlphaWerewolf, selfIsAlive, selfIsSpectator, selfIsZombie} from '~/game/state/queries/ownPlayer'
import {playersForGameGrid} from '~/game/state/queries/people'
import {gameIsRunning, isDay} from '~/game/state/queries/status'
import {activeVoting} from '~/game/state/queries/voting'
import {voteIsBarred, votesAsGhost} from '~/game/board/seats'
import {lives} from '~/game/state/rules'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_MAYOR_ROLE_REVEALED} from '~/game/state/teams'
import {KEY_VOTINGS, votingChanged} from '~/game/state/votes'
import {SOUNDS} from '~assets/out/sounds'

/** By voting, of this phase. Who has several votes gives them to one player. */
const ownVotes: Query<unknown> = state => [
  KEY_PHASE(state),
  Object.values(KEY_VOTINGS(state)).map(voting => voting.getVotesByPlayer(ownPlayerId(state) ?? '')[0]),
]

/** Shown at once; the server's next word on this voting holds. It counts extra votes by itself. */
export const changeVoting =
  (voting: Voting, playerId: string): Operation<boolean> =>
  (dispatch, getState) => {
    const own = ownPlayerId(getState()) ?? ''
    const isVote = voting.isVotingFor(own, playerId)
    const vote = () => send('game-vote', {voting: voting.id, targetPlayerId: isVote ? playerId : undefined})
    const show = () => {
      // When it is sent again, others have voted since.
      const others = KEY_VOTINGS(getState())[voting.id]!.removeVotes(own)
      const withOwn = voting.getVotesByPlayer(own).reduce((next, targetId) => next.addVote(own, targetId), others)
      dispatch(votingChanged({voting: withOwn}))
    }
    return dispatch(decide({subject: ownVotes, send: vote, show}))
  }

export const selectSeat =
  (gridIdx: number, isWarned = false): Operation =>
  (dispatch, getState) => {
    const state = getState()
    const target = playersForGameGrid(state)[gridIdx]?.id
    const own = ownPlayerId(state)
    if (!gameIsRunning(state)) {
      // A spectator is first given any seat, and then this one.
      if (selfIsSpectator(state)) dispatch(setSpectate(false))
      send('change-seat', {gridIdx})
      return
    }
    if (!target || !own || voteIsBarred(state)) return
    if (!selfIsAlive(state) && !votesAsGhost(state)) {
      if (KEY_GAME_SETTINGS(state)?.assassinsConvention) send('game-vote-of-the-dead', {targetPlayerId: target})
      return
    }
    const voting = activeVoting(state)
    if (!voting || roleRules().playerIsImmune(gridIdx)(state)) return

    const takesBack = voting.isVotingFor(own, target)
    let next = voting.removeVotes(own)
    if (!takesBack) {
      if (!isWarned && showYuleSelectedWarning(state))
        return void dispatch(
          showAlert({
            title: strings.role_yule_wolf_hint_blocked_title,
            msg: strings.role_yule_wolf_hint_blocked_wolf_msg,
            positiveBtnText: strings.common_vote,
            handlePositive() {
              // The question may have outlasted its ballot, or its target.
              const later = getState()
              const isSameBallot = KEY_DAY(later) === KEY_DAY(state) && activeVoting(later)?.id === voting.id
              if (isSameBallot && lives(playersForGameGrid(later)[gridIdx])) dispatch(selectSeat(gridIdx, true))
            },
            negativeBtnText: strings.common_cancel,
          }),
        )
      next = voting.setVote(own, target)
      if (!isDay(state) && isAlphaWerewolf(state)) next = next.addVote(own, target)
      if (KEY_MAYOR_ROLE_REVEALED(state)) next = next.addVote(own, target)
    }
    if (!dispatch(changeVoting(next, target))) return
    if (!isDay(state) && selfIsZombie(state)) void SoundEffectsManager.playEffect(SOUNDS.ZOMBIE_BITE)
    // A new vote is heard from its count on the seat.
    else if (takesBack) void SoundEffectsManager.playEffect(SOUNDS.TAP)
  }
