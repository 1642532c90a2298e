/*
 * Draws the ritual for the ritualist and the waiting screen for the dead player who is being
 * revived. The button, the seat targets, the seat icon and the night text work from ritual and its
 * ward. The overlay depends instead on selfIsReviving, and it gives way to an armed ability or to
 * whatever else has taken the board.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {not} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {anAbilityIsArmed} from '~/game/roles/kit/ability'
import {AbilityButton} from '~/game/roles/kit/AbilityButton'
import {allOf} from '~/game/roles/kit/gates'
import {SeatIcon} from '~/game/roles/kit/SeatIcon'
import {ChoiceText} from '~/game/roles/kit/NightText'
import type {RoleViews, SeatPieceProps} from '~/game/roles/kit/role'
import {ArmedTargets} from '~/game/roles/kit/ArmedTargets'
import {matchingAll} from '~/game/roles/kit/targets'
import {isWard, ritual, selfIsReviving, ward} from '~/game/roles/ritualist/state'
import {useBoardIsTaken} from '~/game/board/overlays/useBoardTurn'
import {BoardCaption} from '~/game/board/scenes/BoardCaption'
import {introIds, roleHintIds} from '~/intros/ids'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Picture} from '~/ui/pictures/Picture'

const RitualistControlBarItem = () => (
  <AbilityButton
    ability={ritual}
    image="icon_ritualist_select_small"
    label={strings.role_ritualist_prepare}
    caption={strings.role_ritualist_prepare_caption}
    introId={introIds.MEDIUM_REVIVE_VISITED}
    hideUses
  />
)

const RitualistSeat = ({playerId}: SeatPieceProps) => (
  <ArmedTargets
    ability={ritual}
    playerId={playerId}
    image="icon_ritualist_select"
    label={strings.role_ritualist_seat_prepare}
  />
)

/**
 * Matches the ward while the ritual is not active, so the icon does not compete with the targets
 * on the seats. The second test ignores the player id; the wrapper only gives a plain query the
 * shape that matchingAll takes.
 */
const wardWhileClosed = matchingAll(isWard, () => not(ritual.isActive))
const RitualistSeatIcon = ({playerId}: SeatPieceProps) => (
  <SeatIcon
    playerId={playerId}
    on={wardWhileClosed}
    imgSrc="icon_ritualist_select"
    hintTitle={strings.role_ritualist_hint_title}
    hintMsg={strings.role_ritualist_hint_msg}
    gameGridHintId={roleHintIds.RITUALIST_SELECTED_HINT}
  />
)

function RitualistNightText() {
  // A count of 0 and an ability without a uses query both read as no ritual, which turns the
  // invitation into the text for no action.
  const hasRitual = useQuery(state => !!ritual.uses?.(state))
  const invites = hasRitual ? strings.role_ritualist_night : strings.role_night_no_action
  return <ChoiceText target={ward.targetId} invites={invites} tells={strings.role_ritualist_night_chosen} />
}

/** It takes taps, so it makes way while the dead player has a seat to choose. */
const showsReviving = allOf(selfIsReviving, not(anAbilityIsArmed))
function RitualistOverlay() {
  const isTaken = useBoardIsTaken()
  // useQuery has to stay first in this chain. Behind !isTaken it would be skipped in some renders,
  // and React needs the same hooks each time.
  return useQuery(showsReviving) && !isTaken && <Reviving />
}

/**
 * A tap switches between full opacity and 0.2, so that the dead player can look at the board
 * behind. The dimming is local state: when the overlay goes and comes back, it starts undimmed.
 */
function Reviving() {
  const [isDimmed, setIsDimmed] = useState(false)
  return (
    <View style={styles.board}>
      <Touchable style={styles.middle} onPress={() => setIsDimmed(!isDimmed)}>
        <View style={[styles.content, isDimmed && styles.dimmed]}>
          <Motion name="pulse" duration={2500} repeat={Infinity} style={styles.frame}>
            <Picture name="icon_ritualist_reviving" style={styles.picture} />
          </Motion>
          <BoardCaption title={strings.role_ritualist_reviving} detail={strings.role_ritualist_reviving_detail} />
        </View>
      </Touchable>
    </View>
  )
}

/**
 * With box-none the full-size layer lets touches through to the board, while its children still
 * take them. The touchable middle is inset by 15% on each side, so it covers 70% of the width and
 * height, and the margin around it stays usable.
 */
const styles = StyleSheet.create({
  board: {position: 'absolute', inset: 0, zIndex: 10, pointerEvents: 'box-none'},
  middle: {position: 'absolute', inset: '15%'},
  content: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8},
  dimmed: {opacity: 0.2},
  frame: {width: '60%', height: '55%'},
  picture: {width: '100%', height: '100%'},
})

/**
 * The overlay is listed under everybody because the player being revived need not be a ritualist.
 */
export const ritualist: RoleViews = {
  controlItem: RitualistControlBarItem,
  seatOverlay: RitualistSeat,
  seatIcon: RitualistSeatIcon,
  nightText: RitualistNightText,
  everybody: {RitualistOverlay},
}
