/*
 * Shows the taking of a dead player's role: a button that arms it, the seats to take from, a mark
 * on players taken before, and a night text. All but the text are registered for everybody, with
 * conditions of their own, because the ability outlives the conjuror role. Button and seats share
 * one ability, so the seats react to what the button arms.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {playerInHistory, takeRole} from '~/game/roles/conjuror/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {Invitation} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {selfIsConjuror} from '~/game/state/queries/ownPlayer'
import {KEY_CONJUROR_CAN_TAKE_ROLE} from '~/game/state/teams'
import {introIds, roleHintIds} from '~/intros/ids'
import {featureFlag} from '~/settings/featureFlags/state'

const ConjurorControlBarItem = () => (
  <AbilityButton
    ability={takeRole}
    image="conjuror_grid_overlay"
    label={strings.role_conjuror_take_role}
    caption={strings.role_conjuror_take_role_caption}
    introId={introIds.CONJUROR_VISITED}
  />
)

const ConjurorSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets
    ability={takeRole}
    playerId={playerId}
    image="conjuror_grid_overlay"
    label={strings.role_conjuror_seat_take}
  />
)

const ConjurorSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={playerInHistory}
    imgSrc="conjuror_icon_grid_overlay"
    hintTitle={strings.chat_selected_hint_title}
    hintMsg={strings.chat_selected_hint}
    gameGridHintId={roleHintIds.CONJUROR_PREV_SELECTED_HINT}
  />
)

/**
 * The flag changes the wording alone, between taking a role daily and taking one once. Which of
 * them applies is not decided here.
 */
function ConjurorNightText() {
  const changesDaily = useQuery(featureFlag('conjurorBuffActive'))
  return <Invitation invites={changesDaily ? strings.role_conjuror_night_daily : strings.role_conjuror_night_once} />
}

/**
 * The night text is tied to the role itself, so it goes away once another role has been borrowed,
 * while the pieces below stay.
 */
export const conjuror: RoleViews = {
  nightText: ConjurorNightText,
  everybody: {
    ConjurorControlBarItem: {
      Piece: ConjurorControlBarItem,
      // Wider than the condition for the seats: a conjuror sees the button even without permission
      // at the moment, and a player with a borrowed role sees it as long as the permission lasts.
      while: state => KEY_CONJUROR_CAN_TAKE_ROLE(state) || selfIsConjuror(state),
    },
    ConjurorSeat: {Piece: ConjurorSeat, while: KEY_CONJUROR_CAN_TAKE_ROLE},
    ConjurorSeatIcon: {Piece: ConjurorSeatIcon, while: KEY_CONJUROR_CAN_TAKE_ROLE},
  },
}
