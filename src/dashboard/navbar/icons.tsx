/** The signs in the bar that tell how many people wait for an answer, and the one that fills the screen. */
import {useContext} from 'react'
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {KEY_FRIEND_REQUESTS} from '~/friends/state/friends'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {unreadPrivateMessageCount} from '~/friends/state/privateChat'
import {FriendRequest} from '~/friends/records/friendRequest'
import {PlatformUtils} from '~/platform/checks'
import {device} from '~/platform/current'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {FullscreenContext} from '~/ui/layout/layout'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {useIsLargeWindow} from '~/ui/layout/window'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * `containerStyle` comes last in the style list of the icons, so the caller can override the
 * padding for large windows.
 */
interface BarIconProps {
  onPress: () => void
  containerStyle?: StyleProp<ViewStyle>
}
/**
 * Counts the requests aimed at the own player, not the whole list. The fallback gives the lookup a
 * string even before the own id is known.
 */
const pendingFriendRequestsCount: Query<number> = state =>
  FriendRequest.getTargetRequests(ownPlayerId(state) ?? '', KEY_FRIEND_REQUESTS(state)).length

/**
 * Size and padding change together: in a large window 26 plus 8 on either side makes 42. In a
 * small one `place` is false, which React Native skips in a style list, and the spacing is left to
 * `containerStyle`.
 */
function usePlace() {
  const isLarge = useIsLargeWindow()
  return {size: isLarge ? 26 : 24, place: isLarge && styles.large}
}

/**
 * At zero there is no number at all. Above 99 the sign stays at 99 to remain small: 120 shows as
 * 99, while the accessibility labels of the callers still give the full count.
 */
function CountedIcon({name, size, count}: {name: GlyphName; size: number; count: number}) {
  const {look} = useTheme()
  return (
    <View>
      <ThemedIcon name={name} size={size} />
      {count > 0 && (
        <ThemedText style={[styles.count, {color: look.card, backgroundColor: look.accent}]}>
          {Math.min(count, 99)}
        </ThemedText>
      )}
    </View>
  )
}

export function NavbarFriendsIcon({onPress, containerStyle}: BarIconProps) {
  const {size, place} = usePlace()
  // A count of zero also switches the label to the plain word for friends.
  const waiting = useQuery(pendingFriendRequestsCount)
  return (
    <Touchable
      onPress={onPress}
      accessibilityLabel={
        waiting ? strings.formatString(strings.navbar_friend_requests, waiting) : strings.common_friends
      }
      style={[place, containerStyle]}
    >
      <CountedIcon name="users" size={size} count={waiting} />
    </Touchable>
  )
}

export function NavbarMessagesIcon({onPress, containerStyle}: BarIconProps) {
  const {size, place} = usePlace()
  const unread = useQuery(unreadPrivateMessageCount)
  // Without unread messages there is no icon. The return comes after the hooks, since React needs
  // the same hooks in every render.
  if (!unread) return null
  return (
    <Touchable
      onPress={onPress}
      accessibilityLabel={strings.formatString(strings.navbar_messages, unread)}
      style={[styles.messages, place, containerStyle]}
    >
      <CountedIcon name="envelope" size={size} count={unread} />
    </Touchable>
  )
}

export function NavbarFullscreenIcon({
  containerStyle,
  iconColor,
  iconSize,
}: {
  containerStyle?: StyleProp<ViewStyle>
  iconColor?: string
  iconSize?: number
}) {
  // The icon and its label follow this context and not the press, so they change when the context
  // does.
  const isFullscreen = useContext(FullscreenContext)
  const {size, place} = usePlace()
  const {look} = useTheme()
  const {fullscreen} = device
  // Nothing to show where the device offers no fullscreen control, or on Steam. This check also
  // narrows `fullscreen` for the handler below.
  if (!fullscreen || PlatformUtils.isSteam()) return null
  // A refused switch rejects the promise. The empty catch keeps that from becoming an unhandled
  // rejection, and the press simply has no effect on the icon.
  return (
    <Touchable
      onPress={() => void fullscreen.set(!isFullscreen).catch(() => {})}
      accessibilityLabel={isFullscreen ? strings.navbar_leave_fullscreen : strings.navbar_fullscreen}
      style={[place, containerStyle]}
    >
      <Icon name={isFullscreen ? 'compress' : 'expand'} size={iconSize ?? size} color={iconColor ?? look.text} />
    </Touchable>
  )
}

/**
 * The count hangs over the upper right corner of its icon. With a least width and a line height of
 * 17, a radius of 9 makes a single digit round, and two digits stretch it into a pill.
 */
const styles = StyleSheet.create({
  large: {padding: 8},
  messages: {alignItems: 'center', justifyContent: 'center'},
  count: {
    position: 'absolute',
    top: -6,
    right: -8,
    minWidth: 17,
    paddingHorizontal: 3,
    borderRadius: 9,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 17,
    fontWeight: '800',
    textAlign: 'center',
  },
})
