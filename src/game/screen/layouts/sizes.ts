import {device} from '~/platform/current'

/** Height of the game's bar: a chat in front of the seats leaves it free. */
export const GAME_NAVBAR = 48

/** A phone's seats are narrow: a long name is written smaller. Rows and columns are as many. */
export const nameSize = (rows: number, name: string) => {
  const room = Math.min(device.windowSize().width, 720) / rows - 15
  const fontSize = Math.min(12, Math.max(9, Math.floor(room / name.length / 0.3) / 2))
  return {fontSize, lineHeight: fontSize + 3}
}
