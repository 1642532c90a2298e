/*
 * Connects the ability to write an obituary with the board. The control bar button and the seat
 * overlay both work on the same ability, `write`, while the seat icon shows the role and cause
 * held in the store. Pressing that icon dispatches `askToRemove` for the player of the seat. The
 * exported record places these pieces, together with the obituary dialog, in the slots of
 * RoleViews.
 */
import {StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_WOLF_SCRIBE_ABOTUARY} from '~/game/dialogIds'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {SeatTargets} from '~/game/roles/kit/SeatChoice'
import {askToRemove, hasObituary, KEY_TARGET_CAUSE, KEY_TARGET_ROLE, write} from '~/game/roles/wolfScribe/state'
import {ObituaryModal} from '~/game/roles/wolfScribe/ObituaryModal'
import {TouchableIcon} from '~/game/board/icons/TouchableIcon'
import {Picture} from '~/ui/pictures/Picture'

const WolfScribeControlBarItem = () => (
  <AbilityButton ability={write} image="wolfscribe_icon_action_button" label={strings.wolf_scribe_abotuary} />
)

const WolfScribeSeat = ({playerId}: SeatPieceProps) => (
  <SeatTargets ability={write} playerId={playerId} image="wolf_scribe_grid_overlay" />
)

function WolfScribeSeatIcon({playerId}: SeatPieceProps) {
  const dispatch = useDispatch()
  // Role and cause are single values for the whole game, not per player, so this check is what
  // keeps them off the other seats.
  const isShown = useQuery(hasObituary(playerId))
  const role = useQuery(KEY_TARGET_ROLE)
  const cause = useQuery(KEY_TARGET_CAUSE)
  if (!isShown) return null
  return (
    <TouchableIcon label={strings.wolf_scribe_abotuary} onPress={() => dispatch(askToRemove(playerId))}>
      {cause && <Picture source={cause.pngIconFilledSmallSource} style={role ? styles.cause : styles.alone} />}
      {role && <Picture source={role.pngIconFilledSmallSource} style={cause ? styles.role : styles.alone} />}
    </TouchableIcon>
  )
}

/**
 * With both pictures present, each takes 70% from opposite corners, so they overlap by 40% of the
 * width and height, and the role, drawn later, lies on top. A picture without its partner fills
 * the icon.
 */
const styles = StyleSheet.create({
  alone: {width: '100%', height: '100%'},
  role: {position: 'absolute', top: 0, right: 0, width: '70%', height: '70%'},
  cause: {position: 'absolute', bottom: 0, left: 0, width: '70%', height: '70%'},
})

export const wolfScribe: RoleViews = {
  controlItem: WolfScribeControlBarItem,
  seatOverlay: WolfScribeSeat,
  seatIcon: WolfScribeSeatIcon,
  dialogs: {[MODAL_WOLF_SCRIBE_ABOTUARY]: ObituaryModal},
}
