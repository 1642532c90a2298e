/** The marks beside a friend's name, wherever friends are listed. */
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {playerStatus} from '~/friends/records/playerStatus'
import {colors} from '~/ui/palette'
import {Icon} from '~/ui/pictures/Icon'
import {useTheme} from '~/ui/theme'

export const FriendsFavouriteIcon = ({size = 30, isFriend = true}: {size?: number; isFriend?: boolean}) => (
  <Icon name="star" size={size} color={isFriend ? colors.itemRarityLegendary : colors.gray} />
)

interface StatusProps {
  readonly status?: string | undefined
  readonly lastOnline?: Date | string | undefined
  /** Shows a chosen status as it is, whether or not its player is online. */
  readonly showStatusType?: boolean
  readonly style?: StyleProp<ViewStyle>
}

/** Nothing for a player who is away, and for one who is invisible: the two must look alike. */
export function statusMark({status, lastOnline, showStatusType}: StatusProps) {
  const real = playerStatus.realStatusWithLastOnline(status, showStatusType ? new Date() : lastOnline)
  if (real.status === playerStatus.OFFLINE) return showStatusType ? 'invisible' : undefined
  if (real.status === playerStatus.PLAY) return real.isOnline ? 'play' : 'playAway'
  if (!real.isOnline) return undefined
  if (real.status === playerStatus.DND) return 'busy'
  return real.status === playerStatus.DEFAULT ? 'online' : undefined
}

export function PlayerStatusIcon({style, ...player}: StatusProps) {
  const {look} = useTheme()
  const mark = statusMark(player)
  const tints = {
    online: look.success,
    play: look.success,
    busy: look.danger,
    invisible: colors.gray,
    playAway: colors.gray,
  }
  const isPlay = mark === 'play' || mark === 'playAway'
  return (
    <View style={[styles.place, mark && style]}>
      {isPlay && <Icon name="play-circle" size={18} color={tints[mark]} />}
      {mark && !isPlay && <View style={[styles.dot, {backgroundColor: tints[mark]}]} />}
    </View>
  )
}

const styles = StyleSheet.create({
  place: {width: 18, height: 18, borderRadius: 9, alignItems: 'center', justifyContent: 'center'},
  dot: {width: 13, height: 13, borderRadius: 7},
})
