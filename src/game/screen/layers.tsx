/** Ordered lists of pieces that lie over each other: on a seat, on the board, on the screen. One that throws leaves the others standing. */
import {createContext, memo, useContext, useEffect, useRef, useState, type FunctionComponent} from 'react'
import {Logger} from '~/base/logger'
import {useQuery} from '~/base/react'
import {selectFor, type Query} from '~/base/store'
import {selectList} from '~/game/state/lists'
import {Boundary} from '~/ui/Boundary'

/** A piece reads the store by itself and draws nothing while it has nothing to show. */
export interface Layer<P extends object = {}> {
  readonly Piece: FunctionComponent<P>
  /** Until this is true nobody has anything to show, and the piece is not even mounted: worth it for what stands on every seat. */
  readonly while?: Query<boolean>
}
export interface SeatLayer<P extends object> extends Layer<P> {
  /** Likewise for each seat by its index: the piece is mounted on those seats only that have something to show. */
  readonly on?: (index: number) => Query<boolean>
}

/** A condition that throws hides its own layer only. It runs on every change of the store, so it is logged once. */
function holds(condition: Query<boolean> | undefined, state: Parameters<Query<boolean>>[0]) {
  if (!condition) return true
  try {
    return condition(state)
  } catch (error) {
    if (!failedConditions.has(condition)) Logger.logError(error)
    failedConditions.add(condition)
    return false
  }
}
const failedConditions = new WeakSet<Query<boolean>>()

const shownOf = <P extends object, L extends Layer<P>>(layers: readonly L[]) =>
  selectList([state => state], state => layers.filter(layer => holds(layer.while, state)))

/** Draws a list from the bottom up. */
export function stacked<P extends object>(layers: readonly Layer<P>[]) {
  const shown = shownOf<P, Layer<P>>(layers)
  return function Stacked(props: P) {
    return useQuery(shown).map(layer => (
      <Boundary key={layers.indexOf(layer)} recovers>
        <layer.Piece {...props} />
      </Boundary>
    ))
  }
}

const SeatIsOpen = createContext({current: true})
/** Whether this piece came while its seat was in view. What had happened before the player came, or came back, is shown as it stands, without a fuss. */
export function useIsNews() {
  const isOpen = useContext(SeatIsOpen)
  const [isNews] = useState(() => isOpen.current)
  return isNews
}

/** `stacked` for seats: one question per seat decides which pieces exist there. */
export function stackedOnSeats<P extends {readonly index: number}>(layers: readonly SeatLayer<P>[]) {
  const shown = shownOf<P, SeatLayer<P>>(layers)
  const shownOn = selectFor((index: number) => {
    const tests = new Map(layers.map(layer => [layer, layer.on?.(index)]))
    return selectList([state => state], state => shown(state).filter(layer => holds(tests.get(layer), state)))
  })
  // Memoized, so that a piece that comes or goes does not render the seat's other pieces again.
  const GuardedLayer = memo(function GuardedLayer({layer, seat}: {readonly layer: SeatLayer<P>; readonly seat: P}) {
    return (
      <Boundary recovers>
        <layer.Piece {...seat} />
      </Boundary>
    )
  })
  return function StackedOnSeat(props: P) {
    const isOpen = useRef(false)
    const pieces = useQuery(shownOn(props.index))
    useEffect(() => {
      isOpen.current = true
    }, [])
    return (
      <SeatIsOpen value={isOpen}>
        {pieces.map(layer => (
          <GuardedLayer key={layers.indexOf(layer)} layer={layer} seat={props} />
        ))}
      </SeatIsOpen>
    )
  }
}
