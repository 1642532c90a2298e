/*
 * Draws the prayer's bar button, seat overlay and night text. Each of the three reads currentPower
 * for itself, so a new snapshot from the server moves them all to the same power. Reveal and kill
 * pass one ability object to both the button and the seats, because arming it on the bar concerns
 * the seats too. Praying and protecting are chosen on the seats directly.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {BarAbility} from '~/game/roles/kit/ability'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {explain} from '~/game/roles/kit/explain'
import {ChoiceText, Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {currentPower, kill, pray, prayedFor, protect, reveal, ward} from '~/game/roles/prayer/state'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'

/**
 * Protecting needs no arming, so this button just opens an explanation, and the choice itself goes
 * through `protect` on the seats. It asks for nothing but a living own player and can therefore be
 * enabled by day as well.
 */
const protection: BarAbility = {
  isEnabled: selfIsAlive,
  press: () =>
    explain({
      title: strings.common_protect,
      msg: strings.role_prayer_ability_protect_hint,
      image: 'prayer_icon_protection',
    }),
}

function PrayerControlBarItem() {
  const power = useQuery(currentPower)
  if (power === 'reveal')
    return <AbilityButton ability={reveal} image="prayer_icon_reveal_small" label={strings.common_reveal} />
  if (power === 'kill')
    return <AbilityButton ability={kill} image="prayer_icon_kill_small" label={strings.common_kill} />
  // For 'pray' and for a used ability this is false, which React renders as nothing, so the bar
  // stays empty.
  return (
    power === 'protect' && (
      <AbilityButton ability={protection} image="prayer_icon_protection_small" label={strings.common_protect} />
    )
  )
}

function PrayerSeat({playerId}: SeatPieceProps) {
  const power = useQuery(currentPower)
  if (power === 'reveal')
    return (
      <SeatTargets ability={reveal} playerId={playerId} image="prayer_icon_reveal" label={strings.role_seat_reveal} />
    )
  if (power === 'kill')
    return <SeatTargets ability={kill} playerId={playerId} image="prayer_icon_kill" label={strings.role_seat_kill} />
  if (power === 'protect')
    return (
      <SeatChoice
        ability={protect}
        playerId={playerId}
        image="prayer_icon_protection"
        label={strings.role_seat_protect}
      />
    )
  // When the ability is used up, power is undefined, no branch matches and the seat gets no
  // overlay.
  return (
    power === 'pray' && (
      <SeatChoice ability={pray} playerId={playerId} image="prayer_icon_pray" label={strings.role_seat_pray} />
    )
  )
}

function PrayerNightControlView() {
  const power = useQuery(currentPower)
  if (power === 'pray')
    return (
      <ChoiceText target={prayedFor.targetId} invites={strings.role_prayer_pray} tells={strings.role_prayer_praying} />
    )
  if (power === 'protect')
    return (
      <ChoiceText
        target={ward.targetId}
        invites={strings.role_doctor_select_target}
        tells={strings.role_doctor_selected_target}
      />
    )
  // The kill keeps no chosen player, so there is a text that invites but none that tells of a
  // choice. Reveal, which works by day, and a used ability both end in the text for no action.
  return power === 'kill' ? (
    <Invitation invites={strings.role_witch_select_target_only_kill_left} />
  ) : (
    strings.role_night_no_action
  )
}

export const prayer: RoleViews = {
  controlItem: PrayerControlBarItem,
  seatOverlay: PrayerSeat,
  nightText: PrayerNightControlView,
}
