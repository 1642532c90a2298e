import {createContext, useContext} from 'react'

interface SeatSize {
  readonly width: number
  readonly height: number
}
/** On a phone's board of sixteen. Whatever lies on a seat is designed for this size. */
export const USUAL_SEAT: SeatSize = {width: 88, height: 102}

/** Measured once by the board, for all its seats. */
export const SeatSizeContext = createContext(USUAL_SEAT)
export const useSeatSize = () => useContext(SeatSizeContext)
