/*
 * Shows at a seat's right edge what the own player knows of a role. Each row pairs a piece with a
 * test on the state, and the tests in knownRole keep the plain role away where a paw, a zombie or
 * a true role behind a disguise takes its place. Roles that are past or only seeming get a veiled
 * tile, and the true one stands next to them without a veil.
 */
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {showHintModal} from '~/game/operations/hints'
import {seatSlots} from '~/game/roles/shown'
import {stackedOnSeats, type SeatLayer} from '~/game/screen/layers'
import type {SeatLayerProps} from '~/game/board/seatLayers'
import {seats, type Seat} from '~/game/board/seats'
import {IconColumn} from '~/game/board/icons/IconColumn'
import {
  disguisedTrueRole,
  hiddenTrueRole,
  ownDisguise,
  showPaw,
  showRole,
  startingRole,
} from '~/game/board/icons/knownRole'
import {iconOf} from '~/game/board/icons/MarkIcon'
import {corrupted, fled, frozen, hidden, hiddenButKnown, zombie} from '~/game/board/icons/roleMarks'
import {RoleTile} from '~/game/board/icons/RoleTile'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {roleHintIds} from '~/intros/ids'
import type {Role} from '~/roles/records/role'

type Row = SeatLayer<SeatLayerProps>
type RoleOf = (seat: Seat) => Query<Role | undefined>
/** A role that shows where there is one. */
const tile = (roleOf: RoleOf, isPast = false): Row => ({
  Piece: ({index}) => <RoleTile role={roleOf(seats[index]!)} isPast={isPast} />,
  // The query is made once for the seat and then run on each state. It is the same one that the
  // tile draws, so the row is there exactly when there is a role to draw.
  on: index => {
    const role = roleOf(seats[index]!)
    return state => role(state) !== undefined
  },
})

function Paw({index}: SeatLayerProps) {
  const dispatch = useDispatch()
  // The tap names the role where it is known, while the label below stays with the general name of
  // a werewolf.
  const name = useQuery(seats[index]!.playerRole)?.name
  const explain = () => dispatch(showHintModal(name ?? strings.role_werewolf_name, strings.role_hint_same_team))
  return <TouchableIcon name="seat_paw" label={strings.role_werewolf_name} onPress={explain} />
}
/**
 * Stays empty while the president's reveal is animated. Only this tile gets the playerId, so only
 * here can a leader wear the number of the group.
 */
const KnownRole = ({index, playerId, animatingPresidentReveal}: SeatLayerProps) =>
  !animatingPresidentReveal && <RoleTile role={seats[index]!.playerRole} playerId={playerId} />

/** What the others were shown, when the own player knows better. */
const otherRevealedRole: RoleOf =
  ({playerRole, playerRevealedRole}) =>
  state => {
    // If the others were shown a seer and the own player knows a seer too, nothing is left to add,
    // and the row stays away. It appears when the two differ.
    const revealed = playerRevealedRole(state)
    return revealed === playerRole(state) ? undefined : revealed
  }
/**
 * The hint's id is needed twice: on the tile, so that a tap reaches the seat once the hint is
 * switched off, and in the dialog that explains it.
 */
function RevealedRole({index}: SeatLayerProps) {
  const dispatch = useDispatch()
  return (
    <RoleTile
      role={otherRevealedRole(seats[index]!)}
      hint={roleHintIds.REVEALED_ROLE_HINT}
      onPress={() =>
        dispatch(
          showHintModal(strings.common_revealed, strings.revealed_role_hint, undefined, roleHintIds.REVEALED_ROLE_HINT),
        )
      }
    />
  )
}
/** How a player looks to the others, beside the true role. */
const seemingRole =
  (trueRole: RoleOf): RoleOf =>
  seat => {
    // With a true role A and a playerRole B this gives B, which the list shows veiled above A. If
    // both are the same, or there is no true role, it gives undefined and the row is left out.
    const truth = trueRole(seat)
    return state => {
      const role = truth(state)
      const seems = seat.playerRole(state)
      return role && seems !== role ? seems : undefined
    }
  }

/**
 * The order is that of the rows. KnownRole and the rows for true roles exclude each other, because
 * showRole is false as soon as disguisedTrueRole or hiddenTrueRole finds something.
 */
const Icons = stackedOnSeats<SeatLayerProps>([
  ...seatSlots('FortuneTellerRevealedCardIcon'),
  tile(startingRole, true),
  {Piece: Paw, on: index => showPaw(seats[index]!)},
  ...[zombie, corrupted, hiddenButKnown, hidden, fled].map(iconOf),
  {Piece: KnownRole, on: index => showRole(seats[index]!)},
  tile(ownDisguise, true),
  tile(seemingRole(disguisedTrueRole), true),
  tile(disguisedTrueRole),
  {
    Piece: RevealedRole,
    // The same test as in tile, written out because this piece brings its own hint and tap.
    on: index => {
      const role = otherRevealedRole(seats[index]!)
      return state => role(state) !== undefined
    },
  },
  tile(seemingRole(hiddenTrueRole), true),
  tile(hiddenTrueRole),
  iconOf(frozen),
])
/** What is known of a player's role, and what hides it. */
export const RoleIconsRight = (seat: SeatLayerProps) => (
  <IconColumn side="right">
    <Icons {...seat} />
  </IconColumn>
)
