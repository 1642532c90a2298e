import {carryOut} from '~/base/carryOut'
import {isPlain} from '~/base/record'
import {stored} from '~/base/storage'
import type {Operation} from '~/base/store'
import {inOrder, succeeds} from '~/base/answers'
import {supportApi} from '~/support/api'
import type {BlockedPlayer} from '~/support/records/blockedPlayer'
import {blockedPlayersSet, KEY_BLOCKED_PLAYERS, optimisticBlockedPlayers} from '~/support/state/blockedPlayers'

/** The app once kept the list on the device only. What is still there goes to the server. */
const older = stored<readonly {readonly playerId?: string}[]>('blocked-players', value =>
  Array.isArray(value) ? value.filter(isPlain) : [],
)

const lists = inOrder()
/** An answer that a newer one has overtaken may not know of everything, so the list is loaded again. */
const take =
  (answer: Promise<readonly BlockedPlayer[]>, onOvertaken?: Operation<unknown>): Operation<Promise<unknown>> =>
  dispatch =>
    lists(
      answer,
      blockedPlayers => {
        dispatch(blockedPlayersSet({blockedPlayers}))
      },
      onOvertaken && (() => dispatch(onOvertaken)),
    )
const load = (): Operation<Promise<boolean>> => dispatch =>
  succeeds(() => dispatch(take(supportApi.getBlockedPlayers())))

/** Each tells whether the server has agreed; none fails. */

/** Also loads the list again. */
export const initBlockedPlayers = (): Operation<Promise<boolean>> => async dispatch => {
  const kept = (await older.get()) ?? []
  if (kept.length) {
    const move = (playerId: string) => succeeds(() => dispatch(take(supportApi.addBlockedPlayer({playerId}))))
    const moved = await Promise.all(kept.map(({playerId}) => !playerId || move(playerId)))
    await older.set(kept.filter((_, at) => !moved[at]))
  }
  return dispatch(load())
}

const setBlocked =
  (playerId: string, isBlocked: boolean, onDone?: () => unknown): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      dispatch(
        carryOut({
          id: `${isBlocked ? 'block' : 'unblock'} ${playerId}`,
          request: () => {
            const answer = isBlocked
              ? supportApi.addBlockedPlayer({playerId})
              : supportApi.removeBlockedPlayer({playerId})
            return dispatch(take(answer, load()))
          },
          reload: load(),
          hasHappened: (_, now) => KEY_BLOCKED_PLAYERS(now)?.some(({id}) => id === playerId) === isBlocked,
          onDone,
        }),
      ),
    )
export const addBlockedPlayer = (playerId: string, onDone?: () => unknown) => setBlocked(playerId, true, onDone)
/** Gone from the list at once, and back if the server refuses. */
export const removeBlockedPlayer = (playerId: string) =>
  optimisticBlockedPlayers.change(players => players.filter(({id}) => id !== playerId), setBlocked(playerId, false), {
    storesAnswer: true,
  })
