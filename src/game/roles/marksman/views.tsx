/*
 * Connects the marksman's two abilities to the control bar, the seats and the night text. The mark
 * button and the seat overlay use the same `mark` ability, so arming it in the bar and tapping a
 * seat work on one state. Shooting needs no seat, since `shoot` takes its target from the stored
 * mark.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ChoiceText, Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {isMarked, KEY_BULLETS, mark, markedPlayerId, shoot} from '~/game/roles/marksman/state'
import {introIds} from '~/intros/ids'

const MarksmanControlBarItemMark = () => (
  <AbilityButton
    ability={mark}
    image="marksman_mark"
    label={strings.marksman_mark}
    introId={introIds.MARKSMAN_MARK_VISITED}
  />
)

const MarksmanControlBarItemShoot = () => (
  <AbilityButton
    ability={shoot}
    image="marksman_shoot"
    label={strings.common_shoot}
    introId={introIds.MARKSMAN_SHOOT_VISITED}
  />
)

const MarksmanSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={mark} playerId={playerId} image="marksman_mark" label={strings.marksman_seat_mark} />
)

function MarksmanNightControlView() {
  const hasBullets = useQuery(state => KEY_BULLETS(state) > 0)
  const canShoot = useQuery(isMarked)
  // Comes before the check of the mark, so that without bullets neither invitation appears, even
  // if a mark is still stored.
  if (!hasBullets) return strings.role_night_no_action
  if (canShoot) return <Invitation invites={strings.marksman_night_action_marked} />
  return (
    <ChoiceText
      target={markedPlayerId}
      invites={strings.marksman_night_action}
      tells={strings.marksman_night_mark_placed}
    />
  )
}

export const marksman: RoleViews = {
  controlItem: [MarksmanControlBarItemMark, MarksmanControlBarItemShoot],
  seatOverlay: MarksmanSeat,
  nightText: MarksmanNightControlView,
}
