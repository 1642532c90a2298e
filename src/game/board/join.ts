/** Joins what can be asked about the 25 seats: the game's own queries, the drafting's, and those of every role. */
import type {Query} from '~/base/store'
import {draftingSelectors} from '~/game/state/drafting'
import {MAX_SEATS} from '~/game/state/rules'
import {seat, type Seat, type SeatQueries} from '~/game/state/seat'
import {makeGridCellSelectors} from '~/game/state/seatOfGame'

/** What a role's `state.ts` may export. */
export interface SeatMaker<Q extends SeatQueries = SeatQueries> {
  readonly makeGridCellSelectors: (cell: Seat) => Q
}
type MadeBy<S> = S extends {readonly makeGridCellSelectors: (cell: Seat) => infer Q} ? (all: Q) => void : never
/** All queries of all makers together, each with its type. */
export type QueriesOf<States> = [MadeBy<States>] extends [never]
  ? {}
  : MadeBy<States> extends (all: infer All) => void
    ? All
    : never

const own = (index: number) => {
  const cell = seat(index)
  return {...cell, ...makeGridCellSelectors(cell), ...draftingSelectors.makeGridCellSelectors(cell)}
}
export type OwnSeat = ReturnType<typeof own>

/** For the lobby and the drafting, which need no role. */
export const SEATS: readonly OwnSeat[] = Array.from({length: MAX_SEATS}, (_, index) => own(index))

const isMaker = (state: object): state is SeatMaker => 'makeGridCellSelectors' in state

/** Two queries with one name are refused, so that no role can change another's. */
export function joinSeats<States extends {readonly [role: string]: object}>(states: States) {
  const makers = Object.entries(states).flatMap(([role, state]) => (isMaker(state) ? [[role, state] as const] : []))
  return SEATS.map(cell => {
    const all: Record<string, number | Query<unknown>> = {...cell}
    for (const [role, {makeGridCellSelectors: make}] of makers)
      for (const [name, query] of Object.entries(make(cell))) {
        if (Object.hasOwn(all, name)) throw new Error(`${role}: another query about a seat is called ${name}`)
        all[name] = query
      }
    return all
  }) as unknown as readonly (OwnSeat & QueriesOf<States[keyof States]>)[]
}
