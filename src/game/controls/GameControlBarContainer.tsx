/**
 * The buttons under the board: what the player can do now. Each group is anchored at its end of the bar, with what comes
 * and goes towards the middle, so that the others keep their places. The game's group scrolls when it has too many;
 * a lobby on a phone has the room for a second row instead.
 */
import {useState, type ReactNode} from 'react'
import {ScrollView, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {panelChatType} from '~/game/chat/state'
import {ControlBarItemCommon} from '~/game/controls/ControlBarItemCommon'
import {ControlBarItemsLeft} from '~/game/controls/ControlBarItemsLeft'
import {ControlBarItemsRight} from '~/game/controls/ControlBarItemsRight'
import {showFullScreenChatForType} from '~/game/controls/operations'
import {ChoosingRose} from '~/game/controls/roses/ChoosingRose'
import {showChatSummary} from '~/game/screen/state'
import {selfIsSorcerer, selfIsWarden} from '~/game/state/queries/ownPlayer'
import {gameStatusIsLobbyOrIntro, isNight} from '~/game/state/queries/status'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import {chatTypes} from '~/ui/chat/ids'
import {Icon} from '~/ui/pictures/Icon'
import {useTheme} from '~/ui/theme'
import {painted} from '~/ui/webStyle'
import {useIsCramped, useIsWideLayout, useShape} from '~/game/screen/layouts/shape'
import {FORWARD} from '~/ui/layout/direction'

/**
 * The container picks the styles from the window's shape, while the two halves are given nothing
 * and ask the store themselves. The left half sits in the scrolling area, the right half keeps its
 * size at the end. Wide windows get no chat button here.
 */
export function GameControlBarContainer() {
  const isWide = useIsWideLayout()
  const isCramped = useIsCramped()
  const isPhone = useShape() === 'phone'
  // The query stands before the && because it is a hook: behind isPhone it would be skipped on
  // other shapes, and the order of hooks would change when the shape does.
  const wraps = useQuery(gameStatusIsLobbyOrIntro) && isPhone
  // Later styles win and false entries are ignored. On a cramped phone the gap is 3, since tight
  // comes after snug with its 4.
  const group = [styles.group, isPhone && styles.snug, isCramped && styles.tight, isWide && styles.loose]
  return (
    <>
      <ChoosingRose />
      <View style={[styles.bar, !isWide && !isCramped && styles.inset, wraps && styles.wrapping]} testID="control-bar">
        <Scrolling style={wraps ? styles.whole : styles.scrolling} contentStyle={group}>
          <ControlBarItemsLeft />
        </Scrolling>
        <View style={[group, styles.end]}>
          {!isWide && <ChatButton />}
          <ControlBarItemsRight />
        </View>
      </View>
    </>
  )
}

/**
 * The style goes to the outer view, which sets how much room the group may take; contentStyle goes
 * to the row of buttons inside, which may be wider than that.
 */
interface ScrollingProps {
  readonly style: StyleProp<ViewStyle>
  readonly contentStyle: StyleProp<ViewStyle>
  readonly children: ReactNode
}
/** An arrow at the edge tells of buttons that are out of view. */
function Scrolling({style, contentStyle, children}: ScrollingProps) {
  const {look} = useTheme()
  const isWide = useIsWideLayout()
  const [room, setRoom] = useState(0)
  const [needed, setNeeded] = useState(0)
  // Kept without its sign, so a scroll that is reported with a negative x counts the same. It
  // comes at most about every 100 ms while scrolling.
  const [offset, setOffset] = useState(0)
  // Nothing shows before the first layout, when room is still 0. With room 300 and needed 420 the
  // arrow shows at offset 0, as 120 is more than 8; at offset 115 only 5 are left and it goes
  // away.
  const hasMore = room > 0 && needed - room - offset > 8
  return (
    <View style={style}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={isWide}
        contentContainerStyle={contentStyle}
        onLayout={({nativeEvent}) => setRoom(nativeEvent.layout.width)}
        onContentSizeChange={setNeeded}
        onScroll={({nativeEvent}) => setOffset(Math.abs(nativeEvent.contentOffset.x))}
        scrollEventThrottle={100}
      >
        {children}
      </ScrollView>
      {hasMore && (
        <View style={[styles.more, painted(`linear-gradient(${90 * FORWARD}deg, ${look.page}00, ${look.page} 60%)`)]}>
          <Icon name="angle-right" size={16} color={look.muted} />
        </View>
      )}
    </View>
  )
}

/**
 * These are keys of the texts as well: the chat button looks its label up with them directly.
 */
type Listens = 'role_warden_eavesdrop' | 'role_sorcerer_chat_listen'
/**
 * Undefined means that the chat is there to write in. By day nobody gets a key. At night the
 * warden needs the warden chat in the panel too; otherwise the question goes on to the sorcerer.
 */
const listens: Query<Listens | undefined> = state =>
  !isNight(state)
    ? undefined
    : selfIsWarden(state) && panelChatType(state) === chatTypes.WARDEN
      ? 'role_warden_eavesdrop'
      : selfIsSorcerer(state)
        ? 'role_sorcerer_chat_listen'
        : undefined

/** Opens the chat that goes on now, to write or only to listen. */
function ChatButton() {
  const dispatch = useDispatch()
  const showChat = useQuery(state => showChatSummary(state) && !KEY_IS_TUTORIAL(state))
  // One key decides icon, label and caption together, so they can't contradict each other.
  const key = useQuery(listens)
  return (
    showChat && (
      <ControlBarItemCommon
        icon={key ? 'headphones' : 'comments'}
        label={strings[key ?? 'common_send_message']}
        caption={key ? strings.control_listen : strings.control_chat}
        onPress={() => dispatch(showFullScreenChatForType())}
      />
    )
  )
}

/**
 * The minWidth of 0 lets the scrolling area shrink below its buttons instead of pushing the right
 * group out. The automatic marginStart holds that group at the end, also in a second row. The fade
 * takes no touches, so the button beneath it can still be tapped.
 */
const styles = StyleSheet.create({
  bar: {flexDirection: 'row', minHeight: 54},
  inset: {paddingHorizontal: 3, minHeight: 66},
  wrapping: {flexWrap: 'wrap'},
  scrolling: {flex: 1, minWidth: 0},
  whole: {maxWidth: '100%'},
  group: {flexDirection: 'row', alignItems: 'center', gap: 5, paddingHorizontal: 5, paddingVertical: 7},
  snug: {gap: 4},
  tight: {gap: 3, paddingVertical: 5},
  loose: {gap: 10, paddingVertical: 13, minHeight: 86},
  end: {paddingStart: 0, marginStart: 'auto'},
  more: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 28,
    paddingRight: 2,
    alignItems: 'flex-end',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
})
