/** For tests: somebody sits in a game, at any moment of it, without a connection. */
import {batch} from '~/base/store'
import {Player} from '~/core/records/player'
import {ownPlayerSet} from '~/core/state/ownPlayer'
import {GameSettings} from '~/customgames/records'
import type {GamePhase, GameStatus} from '~/game/protocol/ids'
import {phaseChanged} from '~/game/state/phase'
import {playersSet} from '~/game/state/players'
import {gameSettingsSet, gameStatusSet} from '~/game/state/status'

export interface Moment {
  readonly status?: GameStatus
  readonly phase?: GamePhase
  readonly day?: number
  /** The own player's. */
  readonly role?: string
  readonly seats?: number
  /** What is special about the players, by seat. */
  readonly players?: {readonly [seat: number]: object}
  readonly settings?: object
}

/** `store.dispatch(gameMoment({role: 'doctor', players: {9: {isAlive: false}}}))`: the players are p0, p1, ..., and p0 is the own one. */
export function gameMoment({
  status = 'running',
  phase = 'day-voting',
  day = 1,
  role,
  seats = 16,
  players: special = {},
  settings = {},
}: Moment = {}) {
  const players = Array.from(
    {length: seats},
    (_, i) =>
      new Player({
        id: `p${i}`,
        username: `Player${i}`,
        gridIdx: i,
        isAlive: true,
        connectionStatus: 'connected',
        ...(i === 0 && {role}),
        ...special[i],
      }),
  )
  return batch(
    ownPlayerSet({player: players[0]}),
    playersSet({players}),
    gameStatusSet({status}),
    phaseChanged({phase, day}),
    gameSettingsSet({gameSettings: new GameSettings(settings)}),
  )
}
