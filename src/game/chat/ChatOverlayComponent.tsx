/*
 * Wraps the lines of a chat and lays an event's pictures over or under them, as the overlay from
 * the store says. Without an overlay only the children are drawn.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import type {ImageInfo} from '~/core/records/imageInfo'
import {chatOverlay} from '~/game/state/queries/chat'
import {Picture} from '~/ui/pictures/Picture'

/**
 * The picture spans the full width and its ratio gives the height: 300 by 60 is a ratio of 5, so
 * at a width of 400 it is 80 high.
 */
const Edge = ({
  image: {imageSrc, width, height},
  isBottom,
}: {
  readonly image: ImageInfo
  readonly isBottom?: boolean
}) => (
  <Picture
    source={imageSrc}
    style={[styles.edge, {aspectRatio: width / height}, isBottom ? styles.bottom : styles.top]}
  />
)

/** An event's pictures above and below the lines of a chat. */
export function ChatOverlayComponent({
  children,
  style,
}: {
  readonly children: ReactNode
  readonly style?: StyleProp<ViewStyle>
}) {
  const overlay = useQuery(chatOverlay)
  const pictures = overlay && (
    <View key="pictures" style={styles.over} aria-hidden>
      {overlay.imageTop && <Edge image={overlay.imageTop} />}
      {overlay.imageBottom && <Edge image={overlay.imageBottom} isBottom />}
    </View>
  )
  // Later siblings paint over earlier ones, so the place before or after the chat decides which is
  // in front. The key keeps the pictures the same view when they change places.
  return (
    <View style={style}>
      {overlay?.renderBelowChat && pictures}
      <View key="chat" style={styles.chat}>
        {children}
      </View>
      {!overlay?.renderBelowChat && pictures}
    </View>
  )
}
/**
 * The bottom picture is turned by 180 degrees, so its image has to be supplied upside down. The
 * layer takes no touches, which leaves the lines usable beneath it.
 */
const styles = StyleSheet.create({
  chat: {flex: 1, minHeight: 0},
  over: {position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none'},
  edge: {position: 'absolute', left: 0, width: '100%'},
  top: {top: 0},
  bottom: {bottom: 0, transform: [{rotate: '180deg'}]},
})
