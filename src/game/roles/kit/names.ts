import type {Query} from '~/base/store'
import {selectList} from '~/game/state/lists'
import {playerById} from '~/game/state/queries/people'

/** With the seat number: "5 Robin". Empty for an unknown player. */
export const playerName =
  (playerId: Query<string | undefined>): Query<string> =>
  state =>
    playerById(playerId(state))(state)?.getUsernameWithGridIndex() ?? ''

export const playerNames = (playerIds: Query<readonly string[]>) =>
  selectList([state => state], state => playerIds(state).map(id => playerName(() => id)(state)))
