/** For commands whose effect shows only with the server's answer, which may be slow. */
import {get, sameItems, set, type ActionCreator, type Query} from '~/base/store'
import {allOf} from '~/game/roles/kit/gates'
import {NO_IDS} from '~/game/state/lists'
import {isToday, KEY_DAY} from '~/game/state/phase'
import {isNight} from '~/game/state/queries/status'
import {game} from '~/game/state/slice'
import {connectedSet} from '~/game/state/status'

/**
 * Remembers what the role has asked for until it is answered, so that another tap does not use up another use.
 * `id` is the player asked about, or a name for what a button does. The server answers in the order of the requests.
 */
export function openRequests(role: string, answer: ActionCreator<any>) {
  const KEY_OPEN = game.key(`${role}-open-requests`, NO_IDS, sameItems)
  const KEY_SENT_DAY = game.key<number>(`${role}-open-requests-day`)
  const isCurrent = isToday(KEY_SENT_DAY)
  const requested = game.on<{id: string}>(`${role.toUpperCase().replaceAll('-', '_')}_REQUESTED`, (state, {id}) => {
    const today = get(state, KEY_DAY)
    const openIds = get(state, KEY_SENT_DAY) === today ? get(state, KEY_OPEN) : NO_IDS
    return set(set(state, KEY_SENT_DAY, today), KEY_OPEN, [...openIds, id])
  })
  game.also(answer, state => set(state, KEY_OPEN, get(state, KEY_OPEN).slice(1)))
  // What was lost with the old connection is never answered: the new one begins with the server's state. Until then
  // nobody knows what the server has heard, and another tap could take the choice back.
  game.also(connectedSet, (state, {connected}) => (connected ? set(state, KEY_OPEN, NO_IDS) : state))
  const isRequested =
    (id: string): Query<boolean> =>
    state =>
      isCurrent(state) && KEY_OPEN(state).includes(id)
  /** For `playerIsSelected` of what is done at night: the player is marked until the server has answered. */
  const isAwaited = (id: string): Query<boolean> => allOf(isNight, isRequested(id))
  const openCount: Query<number> = state => (isCurrent(state) ? KEY_OPEN(state).length : 0)
  return {requested, isRequested, isAwaited, openCount}
}
