/*
 * Builds the left column of icons on a seat. One fixed list joins marks of the game's state, slots
 * filled by particular roles and icons that come with their own condition, and its order is the
 * order in the column. The stack is made once when the module loads, so its component type stays
 * the same between renderings.
 */
import {AbilitiesGridIcon, NoteAbilityGridIcon} from '~/game/abilities/seatLayers'
import {miniGameOpenGame} from '~/game/minigames/OpenGameGridIcon'
import {RoleSeatIcons} from '~/game/roles/pieces'
import {seatSlots} from '~/game/roles/shown'
import {stackedOnSeats} from '~/game/screen/layers'
import type {SeatLayerProps} from '~/game/screen/seatLayers'
import {IconColumn} from '~/game/seats/layers/icons/IconColumn'
import {iconOf} from '~/game/seats/layers/icons/MarkIcon'
import {roseTrade} from '~/game/seats/layers/icons/RoseTradeGridIcon'
import {stateMarks} from '~/game/seats/layers/icons/stateMarks'

/** From the top down: marks that everybody knows, those of the roles, and an offer of roses. */
const Icons = stackedOnSeats<SeatLayerProps>([
  ...stateMarks.map(iconOf),
  ...seatSlots(
    'GentlewolfPublicGridIconIncrease',
    'GentlewolfPublicGridIconDecrease',
    'SwampWolfPublicGirdIcon',
    'SwampWolfVotedFakedIcon',
  ),
  AbilitiesGridIcon,
  ...seatSlots(
    'ConjurorGridIcon',
    'BlightGridIconSelfInfected',
    'CandyWolfGridIconSelfPoisoned',
    'FerrymanGridIcon',
    'YuleWolfSelfSelectedGridIcon',
    'EvilSantaGridIconSelfSelected',
  ),
  {Piece: RoleSeatIcons},
  ...seatSlots('AssassinGridIcon', 'SoulbinderGridIcon'),
  NoteAbilityGridIcon,
  roseTrade,
  miniGameOpenGame,
])
/**
 * The seat's props go on to the stack unchanged, while the column decides only the side.
 */
export const RoleIconsLeft = (seat: SeatLayerProps) => (
  <IconColumn side="left">
    <Icons {...seat} />
  </IconColumn>
)
