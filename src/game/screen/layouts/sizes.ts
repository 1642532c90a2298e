import {clamp} from '~/base/numbers'
import {device} from '~/platform/current'

/** Height of the game's bar: a chat in front of the seats leaves it free. */
export const GAME_NAVBAR = 48
/** On a phone on its side: the share of the width that bar, chat and buttons take beside the board. */
export const SIDE_COLUMN = '46%'

/** The largest type, up to `largest`, in which a name fits a seat of this width. */
export function fittedName(seatWidth: number, name: string, largest = 12) {
  const fitting = Math.floor((seatWidth - 6) / name.length / 0.28) / 2
  const fontSize = clamp(fitting, 9, largest)
  return {fontSize, lineHeight: fontSize + 3}
}
/** For a grid as wide as a phone's screen, with as many columns as rows. */
export function nameSize(rows: number, name: string) {
  const {width, height} = device.windowSize()
  const isRoomy = Math.min(width, height) >= 600
  return fittedName(Math.min(width, 720) / rows - 12, name, isRoomy ? 16 : 12)
}
