/*
 * Puts the icons of a seat's left edge into one column, fed from the general marks, the slots that
 * roles fill and a few features of their own. The stack is put together once, when the module
 * loads, so it stays the same component from one render to the next. Moving an entry in the list
 * moves its row on the seat.
 */
import {lastWillIcon, noteIcon} from '~/game/abilities/seatLayers'
import {miniGameOpenGame} from '~/game/minigames/OpenGameIcon'
import {RoleSeatIcons} from '~/game/roles/pieces'
import {seatSlots} from '~/game/roles/shown'
import {stackedOnSeats} from '~/game/screen/layers'
import type {SeatLayerProps} from '~/game/board/seatLayers'
import {IconColumn} from '~/game/board/icons/IconColumn'
import {iconOf} from '~/game/board/icons/MarkIcon'
import {roseTrade} from '~/game/board/icons/RoseTradeIcon'
import {stateMarks} from '~/game/board/icons/stateMarks'

/** From the top down: marks that everybody knows, those of the roles, and an offer of roses. */
const Icons = stackedOnSeats<SeatLayerProps>([
  ...stateMarks.map(iconOf),
  ...seatSlots(
    'GentlewolfPublicSeatIconIncrease',
    'GentlewolfPublicSeatIconDecrease',
    'SwampWolfPublicSeatIcon',
    'SwampWolfVotedFakedIcon',
  ),
  lastWillIcon,
  ...seatSlots(
    'ConjurorSeatIcon',
    'BlightSeatIconSelfInfected',
    'CandyWolfSeatIconSelfPoisoned',
    'FerrymanSeatIcon',
    'YuleWolfSelfSelectedSeatIcon',
    'EvilSantaSeatIconSelfSelected',
  ),
  {Piece: RoleSeatIcons},
  ...seatSlots('AssassinSeatIcon', 'SoulbinderSeatIcon'),
  noteIcon,
  roseTrade,
  miniGameOpenGame,
])
/**
 * The seat's props go on to the stack unchanged; the column only gives the place and the side.
 */
export const RoleIconsLeft = (seat: SeatLayerProps) => (
  <IconColumn side="left">
    <Icons {...seat} />
  </IconColumn>
)
