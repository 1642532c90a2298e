import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {openPrivateChat} from '~/game/chat/privateChat'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation, usePlayerName} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {bind, hasBond, remainingAbilityUses, soulbinderIsBoundTo} from '~/game/roles/soulbinder/state'
import {selfIsBlockedByRoleAction} from '~/game/state/queries/effects'

function SoulbinderControlBarItem() {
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
  const dispatch = useDispatch()
  const isBlocked = useQuery(selfIsBlockedByRoleAction)
  const name = usePlayerName(() => playerId) ?? ''
  return (
    <SeatIcon
      playerId={playerId}
      on={soulbinderIsBoundTo}
      imgSrc="soulbinder_action_button"
      hintTitle={strings.formatString(strings.assassins_conference_private_chat_title, name)}
      onPress={
        isBlocked ? undefined : () => dispatch(openPrivateChat({targetPlayerId: playerId, isSoulbinderChat: true}))
      }
    />
  )
}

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
