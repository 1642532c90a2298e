/** How a player is named in a game: by the seat's number and the name. */
import {isRightToLeft} from '~/base/texts/direction'
import {strings} from '~/base/texts/strings'

interface Seated {
  readonly username?: string | undefined
  readonly gridIdx?: number | undefined
  readonly spectate?: boolean | undefined
}
const NOWHERE = -1
const FLED = -2

/** "7", or "(Fled)"; nothing for a spectator. */
function seatOf({gridIdx = NOWHERE}: Seated) {
  if (gridIdx === FLED) return `(${strings.hero_game_hint_title})`
  return gridIdx < 0 ? undefined : String(gridIdx + 1)
}

export function labelOf(player: Seated): string {
  const seat = seatOf(player)
  const name = player.username ?? ''
  if (seat === undefined) return name
  return isRightToLeft() ? `${name} ${seat}` : `${seat} ${name}`
}
/** For games that hide the players' names. */
export const positionOf = (player: Seated): string =>
  (player.spectate && player.gridIdx !== FLED ? undefined : seatOf(player)) ?? player.username ?? ''
