/** Somebody who plays without a plan: whatever the app offers at a moment may be done, with the operations behind its buttons. */
import type {Dispatch, RootState} from '~/base/store'
import {getCurrentGameState} from '~/game/operations/foreground'
import {gameActionCreators as actions} from '~/game/operations/gameActionCreators'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import {seerActionCreators, selectors as seer} from '~/game/roles/seer/state'
import {pressSeat} from '~/game/board/pressSeat'
import {send} from '~/game/send'
import {canVoteToSkip} from '~/game/state/queries/voting'
import {showWerewolfChat} from '~/game/state/queries/chat'
import {gameOver, showReveal, isNight, gameIsRunning} from '~/game/state/queries/status'
import {playersAsArray} from '~/game/state/queries/people'
import {ownRole, selfIsAlive, selfIsSpectator} from '~/game/state/queries/ownPlayer'
import {KEY_VOTED_TO_SKIP} from '~/game/state/votes'
import {KEY_PHASE_SECONDS_LEFT} from '~/game/state/phase'
import type {Random} from '../../server/games/engine/random.ts'

interface Store {
  readonly dispatch: Dispatch
  getState(): RootState
}

export function playAtRandom({dispatch, getState}: Store, random: Random) {
  const read = <T>(query: (state: RootState) => T) => query(getState())
  const players = read(playersAsArray)
  const seat = random.below(Math.max(1, players.length))
  const playerId = players[random.below(players.length)]?.id
  if (!playerId) return
  // The reveal of the roles covers the board.
  const role = read(ownRole)?.id
  const isRunning = read(gameIsRunning) && !read(showReveal)
  const isAlive = read(selfIsAlive)
  const atNight = read(isNight)
  const said = `line ${random.below(1e9)}`

  const roles: Readonly<Record<string, () => unknown>> = {
    doctor: () => dispatch(doctor.protect.tap(playerId)),
    bodyguard: () => dispatch(bodyguard.protect.tap(playerId)),
    // The seer's look takes a moment, which the night has no more at its end.
    seer: () =>
      (read(KEY_PHASE_SECONDS_LEFT) ?? 0) > 5 &&
      read(seer.playerIsSelectable(playerId)) &&
      dispatch(seerActionCreators.check(playerId)),
  }
  const moves: (() => unknown)[] = [
    () => isRunning && dispatch(pressSeat(seat)),
    () => isRunning && atNight && isAlive && role && roles[role]?.(),
    () =>
      !read(gameIsRunning) && !read(gameOver)
        ? dispatch(actions.sendChatMessageToLobby(said))
        : atNight && isAlive && isRunning
          ? read(showWerewolfChat) && dispatch(actions.sendChatMessageToWerewolvesChat(said))
          : dispatch(actions.sendChatMessageToPublicChat(said)),
    () => read(canVoteToSkip) && send('vote-to-skip', {vote: !read(KEY_VOTED_TO_SKIP)}),
    () => {
      if (!isRunning || read(selfIsSpectator) || !random.happens(0.2)) return
      dispatch(actions.setSelectRoseForPlayerPackageId('rose-single', 1))
      dispatch(actions.sendRoseToPlayer(playerId))
    },
    // A browser that comes to the front asks how the game stands.
    () => random.happens(0.2) && dispatch(getCurrentGameState()),
  ]
  random.pick(moves)!()
}
