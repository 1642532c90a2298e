/** What a mark on a seat is: when it shows, how it looks and what it says when it is tapped. */
import type {Query, RootState} from '~/base/store'
import type {Seat} from '~/game/board/seats'
import type {roleHintIds} from '~/intros/ids'
import type {PictureName} from '~assets/out/pictures'

type Test = (seat: Seat) => Query<boolean>

export interface Mark {
  readonly hint: keyof typeof roleHintIds
  /** Some depend on the group to which the player belonged, which is known when the game is over. */
  readonly picture: PictureName | ((group: number | undefined) => PictureName)
  readonly on: Test
  readonly title: () => string
  /** Asked when the mark is tapped; without words the tap does nothing. */
  readonly says: (state: RootState, seat: Seat) => string | undefined
}

/** The seat's player is in this list. */
export const listed =
  (ids: Query<readonly string[]>): Test =>
  seat =>
  state => {
    const list = ids(state)
    return list.length > 0 && list.includes(seat.playerId(state) ?? '')
  }
export const both =
  (a: Test, b: Test): Test =>
  seat => {
    const first = a(seat)
    const second = b(seat)
    return state => first(state) && second(state)
  }
export const alive: Test = seat => seat.isPlayerAlive
export const self: Test = seat => seat.isSelf
/** The same for all seats. */
export const game =
  (query: Query<boolean>): Test =>
  () =>
    query
