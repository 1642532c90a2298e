/*
 * Draws the preacher's seat overlay, reveal button and night text from the queries and abilities
 * in the state module. A guess made on a seat is stored in `guessed`, which the night text reads
 * back. The button hangs on a feature setting of its own, apart from the one that guessing depends
 * on.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatChoice} from '~/game/roles/kit/SeatChoice'
import {guess, guessed, hasGuessLeft, reveal} from '~/game/roles/preacher/state'
import {introIds} from '~/intros/ids'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'

const PreacherSeat = ({playerId}: SeatPieceProps) => (
  <SeatChoice ability={guess} playerId={playerId} image="preacher_voting_guess" />
)

function PreacherControlBarItem() {
  const hasReveal = useQuery(state => reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.PREACHER))
  // Without the preacher among the reworked roles the bar shows nothing, while the seats and the
  // night text are unaffected.
  if (!hasReveal) return null
  return (
    <AbilityButton
      ability={reveal}
      image="preacher_extravotes"
      label={strings.common_reveal}
      introId={introIds.PREACHER_REVEAL}
    />
  )
}

function PreacherNightText() {
  const canGuess = useQuery(hasGuessLeft)
  // Covers three cases alike: the rework is off, tonight's result has come in, or three guesses
  // were right.
  if (!canGuess) return strings.role_night_no_action
  return (
    <ChoiceText
      target={guessed.targetId}
      invites={strings.role_preacher_select}
      tells={strings.role_preacher_selected}
    />
  )
}

export const preacher: RoleViews = {
  seatOverlay: PreacherSeat,
  controlItem: PreacherControlBarItem,
  nightText: PreacherNightText,
}
