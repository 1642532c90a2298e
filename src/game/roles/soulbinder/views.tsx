/*
 * Shows the binding ability to its owner, and a chat icon on the seats of players with whom a bond
 * exists. The button, seat overlay and night text follow the role, while the icon is registered
 * for everybody, since a bound player needs the chat without having the role.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {PrivateChatIcon} from '~/game/chat/PrivateChatIcon'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {bind, hasBond, remainingAbilityUses, soulbinderIsBoundTo} from '~/game/roles/soulbinder/state'
import {selfIsBlockedByRoleAction} from '~/game/state/queries/effects'

function SoulbinderControlBarItem() {
  // The count is hidden once it reaches exactly 0; the button itself is still rendered.
  const isSpent = useQuery(remainingAbilityUses) === 0
  return (
    <AbilityButton
      ability={bind}
      image="soulbinder_action_button"
      label={strings.role_bind_button}
      hideUses={isSpent}
    />
  )
}

const SoulBinderSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={bind} playerId={playerId} image="soulbinder_grid_overlay" label={strings.role_seat_bind} />
)

function SoulbinderSeatIcon({playerId}: SeatPieceProps) {
  // Both queries run before the result is decided, to keep the order of hooks fixed. An unbound
  // seat renders nothing, and a blocked player still gets the icon, with the block passed on to
  // it.
  const isBound = useQuery(soulbinderIsBoundTo(playerId))
  const isBlocked = useQuery(selfIsBlockedByRoleAction)
  return (
    isBound && (
      <PrivateChatIcon
        targetPlayerId={playerId}
        image="soulbinder_action_button"
        isSoulbinderChat
        isBlocked={isBlocked}
      />
    )
  )
}

/**
 * With one bond made, the text is formatted with the remaining 1; after the second it changes to
 * the text for a spent ability.
 */
function SoulbinderNightText() {
  const uses = useQuery(remainingAbilityUses)
  return (
    <Invitation
      invites={
        uses > 0 ? strings.formatString(strings.role_soul_binder_night, uses) : strings.role_soul_binder_night_bound
      }
    />
  )
}

export const soulbinder: RoleViews = {
  controlItem: SoulbinderControlBarItem,
  controlItemOfDead: SoulbinderControlBarItem,
  seatOverlay: SoulBinderSeat,
  nightText: SoulbinderNightText,
  everybody: {SoulbinderSeatIcon: {Piece: SoulbinderSeatIcon, while: hasBond}},
}
