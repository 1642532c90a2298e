import {isPlain} from '~/base/record'
import {stored} from '~/base/storage'
import type {Operation} from '~/base/store'
import {inOrder, succeeds} from '~/base/answers'
import {supportApi} from '~/support/api'
import type {BlockedPlayer} from '~/support/records/blockedPlayer'
import {optimisticBlockedPlayers, blockedPlayersSet} from '~/support/state/blockedPlayers'

/** The app once kept the list on the device only. What is still there goes to the server. */
const older = stored<readonly {readonly playerId?: string}[]>('blocked-players', value =>
  Array.isArray(value) ? value.filter(isPlain) : [],
)

const lists = inOrder()
const take =
  (answer: Promise<readonly BlockedPlayer[]>, onOvertaken?: Operation<unknown>): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      lists(
        answer,
        blockedPlayers => {
          dispatch(blockedPlayersSet({blockedPlayers}))
        },
        onOvertaken && (() => dispatch(onOvertaken)),
      ),
    )
const load = (): Operation<Promise<boolean>> => dispatch => dispatch(take(supportApi.getBlockedPlayers()))

/** Each tells whether the server has agreed; none fails. */

/** Also loads the list again. */
export const initBlockedPlayers = (): Operation<Promise<boolean>> => async dispatch => {
  const kept = (await older.get()) ?? []
  if (kept.length) {
    const moved = await Promise.all(kept.map(({playerId}) => !playerId || dispatch(addBlockedPlayer(playerId))))
    await older.set(kept.filter((_, at) => !moved[at]))
  }
  return dispatch(load())
}
export const addBlockedPlayer =
  (playerId: string): Operation<Promise<boolean>> =>
  dispatch =>
    dispatch(take(supportApi.addBlockedPlayer({playerId}), load()))
/** Gone from the list at once, and back if the server refuses. */
export const removeBlockedPlayer = (playerId: string) =>
  optimisticBlockedPlayers.change(
    players => players.filter(({id}) => id !== playerId),
    dispatch => dispatch(take(supportApi.removeBlockedPlayer({playerId}), load())),
    {storesAnswer: true},
  )
