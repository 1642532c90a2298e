/*
 * Turns each VoteChange from state into a button, a seat overlay and two kinds of seat icon.
 * piecesOf runs once for the increase and once for the decrease, and the results are paired in the
 * role's views. The own icon can withdraw the choice, while the public one, registered under
 * `everybody`, only explains it.
 */
import {useDispatch} from '~/base/react'
import type {RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {VoteChange} from '~/game/roles/gentlewolf/state'
import {decrease, increase} from '~/game/roles/gentlewolf/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'

/**
 * Call this at module level, not while rendering: each call defines new component types, and React
 * would remount the pieces whenever the types changed.
 */
function piecesOf({ability, image, seatImage, word, hintId, offerDeselect, isPublicTarget, publicTargets}: VoteChange) {
  function ControlBarItem() {
    return <AbilityButton ability={ability} image={image} label={strings[word]} />
  }

  function SeatOverlay({playerId}: SeatPieceProps) {
    return <ArmedTargets ability={ability} playerId={playerId} image={seatImage} />
  }

  function OwnSeatIcon({playerId}: SeatPieceProps) {
    const dispatch = useDispatch()
    return (
      <SeatIcon
        playerId={playerId}
        on={ability.playerIsSelected}
        imgSrc={image}
        hintTitle={strings.common_selected_player}
        onPress={() => dispatch(offerDeselect())}
      />
    )
  }

  function PublicSeatIcon({playerId}: SeatPieceProps) {
    return (
      <SeatIcon
        playerId={playerId}
        on={isPublicTarget}
        imgSrc={seatImage}
        hintTitle={strings.role_gentlewolf_public_hint_title}
        hintMsg={strings.formatString(strings.role_gentlewolf_public_hint_msg, strings[word])}
        gameGridHintId={hintId}
        alwaysClickable
      />
    )
  }

  // The condition looks at the whole public list, so an empty one (0 > 0) gives false;
  // isPublicTarget then decides for the single seat.
  const publicIcon = {Piece: PublicSeatIcon, while: (state: RootState) => publicTargets(state).length > 0}
  return {ControlBarItem, SeatOverlay, OwnSeatIcon, publicIcon}
}

const more = piecesOf(increase)
const fewer = piecesOf(decrease)

export const gentlewolf: RoleViews = {
  controlItem: [more.ControlBarItem, fewer.ControlBarItem],
  seatOverlay: [more.SeatOverlay, fewer.SeatOverlay],
  seatIcon: [more.OwnSeatIcon, fewer.OwnSeatIcon],
  everybody: {GentlewolfPublicSeatIconIncrease: more.publicIcon, GentlewolfPublicSeatIconDecrease: fewer.publicIcon},
}
