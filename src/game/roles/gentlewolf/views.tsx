import {useDispatch} from '~/base/react'
import type {RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {VoteChange} from '~/game/roles/gentlewolf/state'
import {decrease, increase} from '~/game/roles/gentlewolf/state'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {SeatIcon} from '~/game/roles/kit/GridIconCommon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'

function piecesOf({ability, image, seatImage, word, hintId, offerDeselect, isPublicTarget, publicTargets}: VoteChange) {
  function ControlBarItem() {
    return <AbilityButton ability={ability} image={image} label={strings[word]} />
  }

  function GridCell({playerId}: SeatPieceProps) {
    return <ArmedTargets ability={ability} playerId={playerId} image={seatImage} />
  }

  function GridIcon({playerId}: SeatPieceProps) {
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

  function PublicGridIcon({playerId}: SeatPieceProps) {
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

  const publicIcon = {Piece: PublicGridIcon, while: (state: RootState) => publicTargets(state).length > 0}
  return {ControlBarItem, GridCell, GridIcon, publicIcon}
}

const more = piecesOf(increase)
const fewer = piecesOf(decrease)

export const gentlewolf: RoleViews = {
  controlItem: [more.ControlBarItem, fewer.ControlBarItem],
  seatOverlay: [more.GridCell, fewer.GridCell],
  seatIcon: [more.GridIcon, fewer.GridIcon],
  everybody: {GentlewolfPublicGridIconIncrease: more.publicIcon, GentlewolfPublicGridIconDecrease: fewer.publicIcon},
}
