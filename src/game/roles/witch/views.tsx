/*
 * Draws the witch's two buttons, the overlay of a seat and the night text. All of them read the
 * same state, in which arming the poison turns off protecting, so the buttons, the seats and the
 * text change over together. The elixir's button has its own ability object, while taps on a seat
 * go to the protecting ability.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {fromNight} from '~/game/roles/kit/gates'
import {ChoiceText, Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {
  elixirButton,
  KEY_KILLS_LEFT,
  KEY_PROTECTIONS_LEFT,
  poison,
  protect,
  protectTarget,
} from '~/game/roles/witch/state'
import {introIds} from '~/intros/ids'

const WitchProtectControlBarItem = () => (
  <AbilityButton
    ability={elixirButton}
    image="witch_elixir"
    label={strings.role_witch_elixir}
    caption={strings.role_witch_elixir_caption}
  />
)

const WitchKillControlBarItem = () => (
  <AbilityButton
    ability={poison}
    image="witch_poison"
    label={strings.role_witch_poison}
    introId={introIds.WITCH_KILL_VISITED}
  />
)

/**
 * Both potions are laid over the same seat without a split, since the armed poison closes the
 * other ability.
 */
const WitchSeat = ({playerId}: SeatPieceProps) => (
  <>
    <SeatTargets ability={poison} playerId={playerId} image="witch_poison_sticker" label={strings.role_seat_kill} />
    <SeatChoice ability={protect} playerId={playerId} image="witch_elixir_sticker" label={strings.role_seat_protect} />
  </>
)

function WitchNightControlView() {
  const isPoisonArmed = useQuery(poison.isActive)
  // The count alone is not enough: on the first night it is 1, but the poison cannot be used yet
  // and must not be offered.
  const hasPoison = useQuery(state => KEY_KILLS_LEFT(state) > 0 && fromNight(2)(state))
  // The last one is spent before the night ends.
  const hasElixir = useQuery(state => KEY_PROTECTIONS_LEFT(state) > 0 || !!protectTarget.targetId(state))
  // Comes first because an armed poison decides what a tap does, even when the elixir is still
  // there.
  if (isPoisonArmed) return strings.role_witch_select_kill
  if (hasElixir) {
    // With both potions the text invites to either. On the first night it speaks of protecting
    // alone.
    const invites = hasPoison ? strings.role_witch_select_target : strings.role_witch_select_protect
    return <ChoiceText target={protectTarget.targetId} invites={invites} tells={strings.role_witch_selected_protect} />
  }
  return (
    <Invitation invites={hasPoison ? strings.role_witch_select_target_only_kill_left : strings.role_night_no_action} />
  )
}

export const witch: RoleViews = {
  controlItem: [WitchProtectControlBarItem, WitchKillControlBarItem],
  seatOverlay: WitchSeat,
  nightText: WitchNightControlView,
}
