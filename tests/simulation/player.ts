/** Somebody who plays without a plan: whatever the app offers at a moment may be done, with the operations behind its buttons. */
import type {Dispatch, RootState} from '~/base/store'
import {getCurrentGameState} from '~/game/operations/foreground'
import {gameActionCreators as actions} from '~/game/operations/gameActionCreators'
import * as bodyguard from '~/game/roles/bodyguard/state'
import * as doctor from '~/game/roles/doctor/state'
import {seerActionCreators, selectors as seer} from '~/game/roles/seer/state'
import {pressSeat} from '~/game/board/pressSeat'
import {send} from '~/game/send'
import {gameSelectors as ask} from '~/game/state/gameSelectors'
import type {Random} from '../../server/games/engine/random.ts'

interface Store {
  readonly dispatch: Dispatch
  getState(): RootState
}

export function playAtRandom({dispatch, getState}: Store, random: Random) {
  const read = <T>(query: (state: RootState) => T) => query(getState())
  const players = read(ask.playersAsArray)
  const seat = random.below(Math.max(1, players.length))
  const playerId = players[random.below(players.length)]?.id
  if (!playerId) return
  // The reveal of the roles covers the board.
  const role = read(ask.ownRole)?.id
  const isRunning = read(ask.gameIsRunning) && !read(ask.showReveal)
  const isAlive = read(ask.selfIsAlive)
  const isNight = read(ask.isNight)
  const said = `line ${random.below(1e9)}`

  const roles: Readonly<Record<string, () => unknown>> = {
    doctor: () => dispatch(doctor.protect.tap(playerId)),
    bodyguard: () => dispatch(bodyguard.protect.tap(playerId)),
    // The seer's look takes a moment, which the night has no more at its end.
    seer: () =>
      (read(ask.phaseSecondsLeft) ?? 0) > 5 &&
      read(seer.playerIsSelectable(playerId)) &&
      dispatch(seerActionCreators.check(playerId)),
  }
  const moves: (() => unknown)[] = [
    () => isRunning && dispatch(pressSeat(seat)),
    () => isRunning && isNight && isAlive && role && roles[role]?.(),
    () =>
      !read(ask.gameIsRunning) && !read(ask.gameOver)
        ? dispatch(actions.sendChatMessageToLobby(said))
        : isNight && isAlive && isRunning
          ? read(ask.showWerewolfChat) && dispatch(actions.sendChatMessageToWerewolvesChat(said))
          : dispatch(actions.sendChatMessageToPublicChat(said)),
    () => read(ask.canVoteToSkip) && send('vote-to-skip', {vote: !read(ask.votedToSkip)}),
    () => {
      if (!isRunning || read(ask.selfIsSpectator) || !random.happens(0.2)) return
      dispatch(actions.setSelectRoseForPlayerPackageId('rose-single', 1))
      dispatch(actions.sendRoseToPlayer(playerId))
    },
    // A browser that comes to the front asks how the game stands.
    () => random.happens(0.2) && dispatch(getCurrentGameState()),
  ]
  random.pick(moves)!()
}
