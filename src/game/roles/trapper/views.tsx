/*
 * Draws the trapper's part of the game screen: two ability buttons, the seat pieces for choosing a
 * target and taking it back, an icon on seats that hold a trap, and a line of night text. No
 * component keeps state of its own; they read queries from the trapper state module and change it
 * through the abilities or, from the icon's alert, by dispatching removeTrap. The record at the
 * end hands the pieces over by slot.
 */
import {showAlert} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ExplainedIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {
  activate,
  chosen,
  KEY_ACTIVATED_PLAYER_IDS,
  KEY_TRAPPED_PLAYER_IDS,
  MAX_TRAPS,
  placeTrap,
  playerIsTrapped,
  playerIsTrappedActivated,
  removeTrap,
  takeBack,
  usedActivateToday,
} from '~/game/roles/trapper/state'
import {introIds} from '~/intros/ids'

const TrapperTrapControlBarItem = () => (
  <AbilityButton
    ability={placeTrap}
    image="trapper_select"
    label={strings.role_trap}
    introId={introIds.ARSONIST_DOUSE_VISITED}
  />
)

const TrapperActivateControlBarItem = () => (
  <AbilityButton
    ability={activate}
    image="trapper_trap_active"
    label={strings.role_trapper_activate}
    introId={introIds.TRAPPER_ACTIVATE_TRAPS}
  />
)

/**
 * Both pieces sit on the same seat, one tied to placeTrap and one to takeBack. They share an
 * image, so a pick looks the same whether it is being offered or can be withdrawn.
 */
const TrapperSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatTargets ability={placeTrap} playerId={playerId} image="trapper_select" label={strings.role_seat_trap} />
    <SeatChoice ability={takeBack} playerId={playerId} image="trapper_select" />
  </>
)

function TrapperSeatIcon({playerId}: SeatPieceProps) {
  const dispatch = useDispatch()
  const isPlaced = useQuery(playerIsTrapped(playerId))
  const isActivated = useQuery(playerIsTrappedActivated(playerId))
  if (!isPlaced && !isActivated) return null

  // After the early return at least one query is true, so a false isPlaced means the trap is
  // activated. When both are true, placed wins for image, title and message alike.
  const image = isPlaced ? 'trapper_trap_placed' : 'trapper_trap_active'
  const title = isPlaced ? strings.role_trapper_placed_trap_hint_title : strings.role_trapper_activated_trap_hint_title
  const msg = isPlaced ? strings.role_trapper_placed_trap_hint_msg : strings.role_trapper_activated_trap_hint_msg
  // Pressing the icon only explains the trap; removal is dispatched from the extra button inside
  // the alert.
  const explain = () =>
    dispatch(
      showAlert({
        title,
        msg: `${msg}\n\n${strings.role_trapper_remove_trap_hint}`,
        hintImage: pictureSource(image),
        positiveBtnText: strings.common_ok,
        buttons: [{title: strings.role_trapper_remove_trap, onPress: () => dispatch(removeTrap(playerId))}],
      }),
    )
  return <ExplainedIcon imgSrc={image} hintTitle={title} onPress={explain} />
}

/**
 * The first matching check wins, so their order decides the text. With 2 activated traps and no
 * activation used today, the player is told about those 2 even if the placed traps have also
 * reached MAX_TRAPS.
 */
const nightText: Query<string> = state => {
  const placed = KEY_TRAPPED_PLAYER_IDS(state).length
  const activated = KEY_ACTIVATED_PLAYER_IDS(state).length
  const hasChosen = chosen.targetIds(state).length > 0
  if (placeTrap.isActive(state)) return strings.role_trap_select
  if (activated && !usedActivateToday(state))
    return strings.formatString(strings.role_trapper_action_night_1, activated)
  if (placed === MAX_TRAPS) return strings.formatString(strings.role_trapper_action_night_2, placed)
  if (placed && !hasChosen) return strings.formatString(strings.role_trapper_action_night_3, placed)
  // Reached with no placed traps, or with some below the maximum and a target already chosen.
  // Nothing placed, activated, chosen or used today gives the night_4 text.
  return hasChosen || usedActivateToday(state) ? strings.role_night_no_action : strings.role_trapper_action_night_4
}
const TrapperNightControlView = () => <Invitation invites={useQuery(nightText)} />

export const trapper: RoleViews = {
  controlItem: [TrapperTrapControlBarItem, TrapperActivateControlBarItem],
  seatOverlay: TrapperSeat,
  seatIcon: TrapperSeatIcon,
  nightText: TrapperNightControlView,
}
