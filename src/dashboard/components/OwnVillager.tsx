import {I18nManager, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import {ownPlayerAvatar} from '~/core/state/ownPlayer'
import {AvatarImageAnimated} from '~/inventory/components/AvatarImage'
import {Motion} from '~/ui/animation/Motion'

/** Out of sight below the edge that the figure stands behind, so that it can breathe. */
const HIDDEN = 12

/** The player's own figure, as large as its place allows: it comes in from the side, and breathes. */
export function OwnVillager({style, part = 0.9}: {style?: StyleProp<ViewStyle>; part?: number}) {
  const avatar = useQuery(ownPlayerAvatar)
  if (!avatar) return null
  return (
    <View style={[styles.place, style]} testID="own-villager">
      <Motion name="bob" duration={5200} repeat={Infinity} style={[styles.figure, {height: `${part * 100}%`}]}>
        <AvatarImageAnimated
          avatar={avatar}
          width="100%"
          height="100%"
          animation={I18nManager.isRTL ? 8 : 9}
          time={400}
        />
      </Motion>
    </View>
  )
}
const styles = StyleSheet.create({
  place: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'flex-end', pointerEvents: 'none'},
  // Any larger and its pictures would blur.
  figure: {maxHeight: 520, aspectRatio: 1, flexShrink: 0, marginBottom: -HIDDEN},
})
