/** Somebody who plays without a plan: whatever the app offers at a moment may be done, with the operations behind its buttons. */
import type {Dispatch, RootState} from '~/base/store'
import {getCurrentGameState} from '~/game/operations/foreground'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import {seerCheck} from '~/game/roles/seer/state'
import {pressSeat} from '~/game/board/pressSeat'
import {sendRoseToPlayer} from '~/game/operations/roses'
import {rosePickSet} from '~/game/state/roses'
import {sendToLobbyChat, sendToPublicChat, sendToWerewolvesChat} from '~/game/operations/chat'
import {send} from '~/game/send'
import {canVoteToSkip} from '~/game/state/queries/voting'
import {showWerewolfChat} from '~/game/state/queries/chat'
import {gameOver, isRevealPhase, isNight, gameIsRunning} from '~/game/state/queries/status'
import {playersAsArray} from '~/game/state/queries/people'
import {ownRole, selfIsAlive, selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {KEY_VOTED_TO_SKIP} from '~/game/state/votes'
import {KEY_PHASE_SECONDS_LEFT} from '~/game/state/phase'
import type {Random} from '../../server/games/engine/random.ts'

interface Store {
  readonly dispatch: Dispatch
  getState(): RootState
}

/**
 * Tries one of six moves per call. The conditions are inside the moves, so a call that draws an
 * unsuitable one passes without doing anything.
 */
export function playAtRandom({dispatch, getState}: Store, random: Random) {
  // Takes the state afresh on each use, so a query inside a move sees the store as it is when that
  // move runs.
  const read = <T>(query: (state: RootState) => T) => query(getState())
  const players = read(playersAsArray)
  // Seat and player are drawn apart and need not belong together. With nobody in the game the
  // bound is still 1, and the missing id then ends the call.
  const seat = random.below(Math.max(1, players.length))
  const playerId = players[random.below(players.length)]?.id
  if (!playerId) return
  // The reveal of the roles covers the board.
  const role = read(ownRole)?.id
  const isRunning = read(gameIsRunning) && !read(isRevealPhase)
  const isAlive = read(selfIsAlive)
  const atNight = read(isNight)
  const message = `line ${random.below(1e9)}`

  // A role that is not listed here has no night move: its lookup gives undefined and the optional
  // call does nothing. For the seer, an unknown remaining time counts as 0 and so rules out the
  // check.
  const roles: Readonly<Record<string, () => unknown>> = {
    doctor: () => dispatch(doctor.protect.tap(playerId)),
    bodyguard: () => dispatch(bodyguard.protect.tap(playerId)),
    // The seer's look takes a moment, which the night has no more at its end.
    seer: () =>
      (read(KEY_PHASE_SECONDS_LEFT) ?? 0) > 5 &&
      read(seerCheck.playerIsSelectable(playerId)) &&
      dispatch(seerCheck.check(playerId)),
  }
  // These are functions so that only the drawn one acts. The chat move writes to the lobby before
  // a game, and to the werewolves' chat at night if the living player is shown it, otherwise not
  // at all. By day, when dead or after the end it writes to the public chat.
  const moves: (() => unknown)[] = [
    () => isRunning && dispatch(pressSeat(seat)),
    () => isRunning && atNight && isAlive && role && roles[role]?.(),
    () =>
      !read(gameIsRunning) && !read(gameOver)
        ? dispatch(sendToLobbyChat(message))
        : atNight && isAlive && isRunning
          ? read(showWerewolfChat) && dispatch(sendToWerewolvesChat(message))
          : dispatch(sendToPublicChat(message)),
    () => read(canVoteToSkip) && send('vote-to-skip', {vote: !read(KEY_VOTED_TO_SKIP)}),
    () => {
      if (!isRunning || read(selfIsSpectator) || !random.happens(0.2)) return
      // Sending names only the receiver, so the kind and number of roses must be in the state
      // first.
      dispatch(rosePickSet({id: 'rose-single', amount: 1}))
      dispatch(sendRoseToPlayer(playerId))
    },
    // A browser that comes to the front asks how the game stands.
    () => random.happens(0.2) && dispatch(getCurrentGameState()),
  ]
  random.pick(moves)!()
}
