/** Keys while a seat has the focus: arrows go to its neighbours, digits to the seat of that number. */
import {I18nManager} from 'react-native'
import type {Operation} from '~/base/store'
import {focusedSeat, focusSeat} from '~/game/board/seatFocus'
import {seats} from '~/game/board/seats'
import {MAX_SEATS} from '~/game/state/rules'
import {nothingHasFocus} from '~/ui/inputs/keyFocus'

/** Over those where nothing can be chosen. From one that has become such a seat, every arrow leads somewhere. */
const move = (rowNumber: number, columns: number, rows: number, focusFirst: () => void) => () => {
  const from = focusedSeat()
  if (from === undefined) return
  let column = from % rowNumber
  let row = Math.floor(from / rowNumber)
  do {
    column += columns
    row += rows
    if (Math.min(column, row) < 0 || Math.max(column, row) >= rowNumber) {
      if (nothingHasFocus()) focusFirst()
      return
    }
  } while (!focusSeat(row * rowNumber + column))
}

/** Within that time two digits are one number. */
const TOGETHER = 800
let typed = {number: 0, at: 0}
const jump = (digit: number) => () => {
  const both = typed.number * 10 + digit
  const isSecond = Date.now() - typed.at < TOGETHER && both <= MAX_SEATS
  typed = {number: isSecond ? both : digit, at: Date.now()}
  focusSeat(typed.number - 1)
}
const digits = Object.fromEntries(Array.from({length: 10}, (_, digit) => [String(digit), jump(digit)]))

export function seatKeys(rowNumber: number, focusFirst: () => void) {
  const forwards = I18nManager.isRTL ? -1 : 1
  return {
    ...digits,
    ArrowRight: move(rowNumber, forwards, 0, focusFirst),
    ArrowLeft: move(rowNumber, -forwards, 0, focusFirst),
    ArrowDown: move(rowNumber, 0, 1, focusFirst),
    ArrowUp: move(rowNumber, 0, -1, focusFirst),
  }
}

/** Of a control with which the own role uses a seat; others only explain something. */
export const SEAT_TAP = 'tap-on-seat'
/** The first that can be voted for, or that the own role can use. */
export const focusUsableSeat = (): Operation => (_dispatch, getState) => {
  const vote = seats.find(seat => seat.isPlayerSelectable(getState()))
  if (vote) focusSeat(vote.index)
  else if (!seats.some(({index}) => focusSeat(index, SEAT_TAP))) seats.some(({index}) => focusSeat(index))
}
