/** Everything that can be asked about a seat, the roles' questions too: `ALL[index]!.witchCanKill`. */
import {states} from '~/game/roles/states'
import {joinSeats} from '~/game/board/join'

export const ALL = joinSeats(states)
