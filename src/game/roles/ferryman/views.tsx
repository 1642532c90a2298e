/*
 * Shows the ferryman the crossings left and lets passengers be picked on the seats, while the
 * results are shown to every player. Button, seats and night text draw on the same count of uses.
 * The wounded are read separately, once for the marks on seats and once for the player's own
 * overlay, and both vanish when the day of the report is over.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {crossingsButton, hasWounded, playerIsWounded, selfIsWounded, takeAboard} from '~/game/roles/ferryman/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ActiveOverlay} from '~/game/roles/kit/ActiveOverlay'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {roleHintIds} from '~/intros/ids'

const FerrymanControlbarItem = () => (
  <AbilityButton
    ability={crossingsButton}
    image="ferryman_icon_action_button"
    label={strings.role_ferryman_crossings}
    caption={strings.role_ferryman_crossings_caption}
  />
)

const FerrymanSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice
    ability={takeAboard}
    playerId={playerId}
    image="ferryman_grid_overlay"
    label={strings.role_ferryman_seat_board}
  />
)

const FerrymanSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={playerIsWounded}
    imgSrc="ferryman_grid_icon"
    hintTitle={strings.role_ferryman_wounded_hint_title}
    hintMsg={strings.role_ferryman_wounded_hint}
  />
)

function FerrymanNightText() {
  // `uses` is optional in the ability's type, hence the `?.`. Undefined and 0 both lead to the "no
  // action" text below, so the invitation never names zero crossings.
  const crossings = useQuery(state => takeAboard.uses?.(state))
  if (!crossings) return strings.role_night_no_action
  return <Invitation invites={strings.formatString(strings.role_ferryman_night, crossings)} />
}

function FerrymanActiveOverlay() {
  // The two texts are read once and used twice, so the overlay and its hint say the same.
  const title = strings.role_ferryman_self_wounded_hint_title
  const msg = strings.role_ferryman_self_wounded_hint
  return (
    <ActiveOverlay
      when={selfIsWounded}
      image="ferryman_active_overlay"
      size="small"
      title={title}
      detail={msg}
      hint={{id: roleHintIds.FERRYMAN_SELF_WOUNDED_HINT, title, msg}}
    />
  )
}

/**
 * The icons are gated as a group by `hasWounded`, and each seat then decides with
 * `playerIsWounded`. The overlay needs no gate, as `selfIsWounded` already includes that check.
 */
export const ferryman: RoleViews = {
  controlItem: FerrymanControlbarItem,
  seatOverlay: FerrymanSeat,
  nightText: FerrymanNightText,
  everybody: {FerrymanActiveOverlay, FerrymanSeatIcon: {Piece: FerrymanSeatIcon, while: hasWounded}},
}
