/*
 * Shows the sect leader's controls, seats and night text from the state of two competing plans, a
 * conversion and a sacrifice. Both keep their player in `target`, so the views ask `sacrificedId`
 * to tell which one it is. While a sacrifice is being put together, the seats offer first members
 * and then victims; afterwards they go back to conversion and mark the finished plan.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {Invitation, usePlayerName} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatBadge} from '~/game/roles/kit/SeatBadge'
import {SeatChoice, SeatTargets} from '~/game/roles/kit/SeatChoice'
import {
  canActivateSacrificeSelection,
  convert,
  isFull,
  isSacrificed,
  message,
  pendingMember,
  pickMember,
  pickVictim,
  sacrificeButton,
  sacrificedId,
  sacrificeSelectionActive,
  target,
} from '~/game/roles/sectLeader/state'
import {isNight} from '~/game/state/queries/status'
import {introIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

function SectLeaderControlBarItem() {
  // Asks only for night and flag, not whether a sacrifice is possible now. With no living member
  // the button therefore keeps its place, disabled, instead of turning into the message button.
  const offersSacrifice = useQuery(state => isNight(state) && featureFlag('sectLeaderReworkActive')(state))
  // Read before the early return, since hooks must run in the same order on each render. The intro
  // is offered only when a message can really be sent.
  const canSendMessage = useQuery(message.isEnabled)
  if (offersSacrifice)
    return (
      <AbilityButton
        ability={sacrificeButton}
        image="sect_leader_sacrifice_small"
        label={strings.sect_leader_sacrifice_hint_title}
      />
    )
  return (
    <AbilityButton
      ability={message}
      image="sect_leader_privatechat"
      label={strings.role_message_button}
      introId={canSendMessage ? introIds.INSTIGATOR_MESSAGE_VISITED : undefined}
    />
  )
}

function SectLeaderSeat({playerId}: SeatPieceProps) {
  const isSelecting = useQuery(sacrificeSelectionActive)
  const isOffering = useQuery(isSacrificed(playerId))
  // A selected target is a victim only if a member is offered for it; otherwise it is the player
  // to convert.
  const isVictim = useQuery(state => !!sacrificedId(state) && target.playerIsSelected(playerId)(state))
  // Both pieces can be mounted on one seat because their targets exclude each other: the first
  // takes members, the second only players outside the sect. The second opens after a member is
  // picked.
  if (isSelecting)
    return (
      <>
        <SeatTargets
          ability={pickMember}
          playerId={playerId}
          image="sect_leader_sacrifice"
          label={strings.role_sect_leader_seat_sacrifice}
        />
        <SeatTargets
          ability={pickVictim}
          playerId={playerId}
          image="sect_leader_sacrifice_skull"
          label={strings.role_seat_kill}
        />
      </>
    )
  // The offered member gets a plain badge without an action. The other seats keep `convert`, so
  // the plan can still be replaced.
  if (isOffering) return <SeatBadge image="sect_leader_sacrifice" title={strings.sect_leader_sacrifice_hint_title} />
  const image = isVictim ? 'sect_leader_sacrifice_skull' : 'sect_leader_convert'
  return (
    <SeatChoice ability={convert} playerId={playerId} image={image} label={strings.role_sect_leader_seat_convert} />
  )
}

/**
 * The order of the checks matters, as several can hold at once. A picked member implies an open
 * selection, so it is asked first. A planned sacrifice also has a chosen player, so `offering`
 * comes before `chosen`. A full sect matters only when nothing is planned.
 */
function SectLeaderNightControlView() {
  const isSelecting = useQuery(sacrificeSelectionActive)
  const canSacrifice = useQuery(canActivateSacrificeSelection)
  const hasNoRoom = useQuery(isFull)
  const member = usePlayerName(state => pendingMember.selectedIds(state)[0])
  const offering = usePlayerName(sacrificedId)
  const chosen = usePlayerName(state => target.selectedIds(state)[0])
  if (member) return strings.formatString(strings.role_sect_leader_select_sacrifice_target, member)
  if (isSelecting) return strings.role_sect_leader_select_sacrifice_member
  // The victim's name can be missing for a moment, and the text must still be formatted.
  if (offering) return strings.formatString(strings.role_sect_leader_sacrifice_planned, offering, chosen ?? '')
  if (chosen) return strings.night_control_view_change_select_or_sleep
  if (hasNoRoom)
    return canSacrifice ? strings.role_sect_leader_max_members_sacrifice : strings.role_sect_leader_maximum_members
  return (
    <Invitation
      invites={canSacrifice ? strings.role_sect_leader_select_or_sacrifice : strings.role_sect_leader_select_target}
    />
  )
}

export const sectLeader: RoleViews = {
  controlItem: SectLeaderControlBarItem,
  seatOverlay: SectLeaderSeat,
  nightText: SectLeaderNightControlView,
}
