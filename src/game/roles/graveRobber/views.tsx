/*
 * Shows the grave robber's target in two ways, both fed by the same lasting choice: a passing
 * spotlight over the seats and a seat icon. Every seat runs the overlay and decides from the
 * target id whether to draw the mark, a shade or nothing.
 */
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {target} from '~/game/roles/graveRobber/state'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {Passing} from '~/game/board/overlays/Passing'
import {featureFlag} from '~/settings/featureFlags/state'
import {Picture} from '~/ui/pictures/Picture'

/** A spotlight whenever a target is named: the other seats darken while the mark shows. */
function GraveRobberSeat({playerId}: SeatPieceProps) {
  // An empty selection gives undefined here, and the seat draws nothing. Both queries stand above
  // the early returns because hooks must run in the same order on each render.
  const targetId = useQuery(state => target.selectedIds(state)[0])
  const darkens = useQuery(featureFlag('season41QOLEnabled'))
  if (targetId === undefined) return null
  if (targetId === playerId)
    return (
      <Passing comes="swell" goes="zoomOut" takes={2000} stays={5000} style={styles.mark}>
        <Picture name="graverobber_target_large" style={styles.picture} />
      </Passing>
    )
  // The key restarts the shade when the target changes, say from 'p2' to 'p5', on a seat that is
  // neither.
  return (
    darkens && (
      <Passing key={targetId} takes={2000} stays={4500} style={styles.shade}>
        {null}
      </Passing>
    )
  )
}

const GraveRobberSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={target.playerIsSelected}
    imgSrc="graverobber_target"
    hintTitle={strings.role_headhunter_target}
    hintMsg={strings.role_grave_robber_target_info}
  />
)

export const graveRobber: RoleViews = {seatOverlay: GraveRobberSeat, seatIcon: GraveRobberSeatIcon}

/**
 * An inset of 25% on each side leaves the mark half the seat's width and height.
 */
const styles = StyleSheet.create({
  mark: {position: 'absolute', inset: '25%', pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
  shade: {
    position: 'absolute',
    inset: 0,
    borderRadius: 12,
    backgroundColor: 'rgba(14, 16, 48, 0.85)',
    pointerEvents: 'none',
  },
})
