/*
 * Covers both ends of the gift. The evil santa gets a button that arms the choice, seats to tap
 * and a mark on the chosen ones, all driven by `handOut`. Whoever is chosen gets an announcement,
 * marks on the seats involved and a second button for giving or keeping. That second group hangs
 * on `holdsGift` and not on the role, so an evil santa who is chosen too can see both groups.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {
  evilSantaIsPlayerSelectedByOther,
  giftButton,
  handOut,
  hasGiftsOut,
  holdsGift,
  isMarked,
} from '~/game/roles/evilSanta/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Announcement} from '~/game/roles/kit/Announcement'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'

const EvilSantaControlBarItem = () => (
  <AbilityButton ability={handOut} image="evil_santa_action_button" label={strings.role_evil_santa_button} />
)

const EvilSantaSeatOverlay = ({playerId}: SeatPieceProps) => (
  <ArmedTargets ability={handOut} playerId={playerId} image="evil_santa_grid_cell" />
)

const EvilSantaSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={isMarked}
    imgSrc="evil_santa_action_button"
    hintTitle={strings.common_selected_player}
    hintMsg={strings.role_evil_santa_selected_hint_msg}
  />
)

const EvilSantaSeatIconSelfSelected = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={evilSantaIsPlayerSelectedByOther}
    imgSrc="evil_santa_action_button_gift"
    hintTitle={strings.role_evil_santa_kill_hint_title}
    hintMsg={strings.role_evil_santa_kill_icon_hint_msg}
    hintImage="evil_santa_active_overlay"
  />
)

function EvilSantaControlBarItemKill() {
  // The label follows `isActive`, which is also true for an evil santa holding an own gift, so in
  // that case it reads as giving.
  const gives = useQuery(giftButton.isActive)
  return (
    <AbilityButton
      ability={giftButton}
      image="evil_santa_action_button_gift"
      label={gives ? strings.role_evil_santa_giving : strings.role_evil_santa_keeping}
    />
  )
}

const EvilSantaActiveOverlay = () => <Announcement when={holdsGift} imgSrc="evil_santa_active_overlay" />

/**
 * Asks only whether a selection is stored, not on which day or whether its players still live.
 */
const EvilSantaNightText = () =>
  useQuery(hasGiftsOut) ? strings.role_evil_santa_night_gifts : strings.role_evil_santa_night_idle

/**
 * The icon and the button under `everybody` are tied to `holdsGift` by `while`. The announcement
 * has no such entry because it takes the same condition as its own `when`.
 */
export const evilSanta: RoleViews = {
  controlItem: EvilSantaControlBarItem,
  seatOverlay: EvilSantaSeatOverlay,
  seatIcon: EvilSantaSeatIcon,
  nightText: EvilSantaNightText,
  everybody: {
    EvilSantaActiveOverlay,
    EvilSantaSeatIconSelfSelected: {Piece: EvilSantaSeatIconSelfSelected, while: holdsGift},
    EvilSantaControlBarItemKill: {Piece: EvilSantaControlBarItemKill, while: holdsGift},
  },
}
