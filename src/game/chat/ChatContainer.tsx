/** The chat in front of the seats, on phones: to read at length, and to write. A tap on the lines closes it. */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ChatThemed} from '~/game/chat/GameChatContainer'
import {GameChatLines} from '~/game/chat/GameChatLines'
import {GameWriteChatMessageContainer} from '~/game/chat/GameWriteChatMessageContainer'
import {hasYetToVote, OwnStatus} from '~/game/chat/OwnStatus'
import {fullScreenChatInfo} from '~/game/chat/state'
import {GAME_NAVBAR as TOP, SIDE_COLUMN} from '~/game/screen/layouts/sizes'
import {KEY_SHOW_CHAT, chatShownSet} from '~/game/state/chatView'
import {isVotingPhase} from '~/game/state/queries/status'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_IS_TUTORIAL} from '~/game/state/status'
import {MainButton} from '~/ui/buttons/MainButton'
import {useKeyboardEdge} from '~/ui/chat/keyboard'
import {Foreground} from '~/ui/dialog/Foreground'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {useInsets} from '~/ui/layout/safeArea'
import {themedStyles} from '~/ui/theme'
import {useIsWideLayout, useShape} from '~/game/screen/layouts/shape'
import {featureFlag} from '~/settings/featureFlags/state'

/** What the player misses behind the chat. The chat does not close by itself: they may be writing. */
const missedBehind: Query<'end' | 'vote' | 'watch' | undefined> = state => {
  // Asked first, so a finished game says so whatever the phase is. Each answer is also the ending
  // of a text key, chat_back_to_end for example, so a new one needs its own text.
  if (KEY_GAME_RESULT(state)) return 'end'
  if (!isVotingPhase(state)) return undefined
  return hasYetToVote(state) ? 'vote' : 'watch'
}
const offersWayDown: Query<boolean> = state => featureFlag('season42QOLEnabled')(state) && !KEY_IS_TUTORIAL(state)

/** Wide windows have the whole chat beside the seats at all times. */
export function ChatContainer() {
  const isOpen = useQuery(KEY_SHOW_CHAT)
  // A wide window only renders nothing here. The open state stays as it is, so the chat appears if
  // the window becomes narrow while it is still set.
  const isLarge = useIsWideLayout()
  const {chatTheme} = useQuery(fullScreenChatInfo)
  return isOpen && !isLarge ? (
    <ChatThemed theme={chatTheme}>
      <ChatComponent />
    </ChatThemed>
  ) : null
}

function ChatComponent() {
  const dispatch = useDispatch()
  const themed = useStyles()
  const {top, bottom} = useInsets()
  const {chats, chatType} = useQuery(fullScreenChatInfo)
  const isTutorial = useQuery(KEY_IS_TUTORIAL)
  // True in a tutorial or with the feature switched off.
  const hidesWayDown = !useQuery(offersWayDown)
  // Sideways the chat is only a column and the seats remain visible, so the button that leads back
  // to them is left out.
  const coversBoard = useShape() !== 'sideways'
  const missed = useQuery(missedBehind)
  // Shared by the back action, the keyboard hook, a tap on the lines and the button. It only
  // changes the store; ChatContainer removes this component once the chat no longer counts as
  // shown.
  const close = () => {
    dispatch(chatShownSet({show: false}))
  }
  const edge = useKeyboardEdge(close)
  // A tutorial has no field to write in, so the keyboard's edge is ignored there. Otherwise an
  // undefined edge lets the chat run down to the bottom of the screen.
  const reachesDown = isTutorial || edge === undefined
  // The edge is measured from the top, so the height is what remains below the bar: with an edge
  // at 500 and top + TOP at 100, the chat is 400 high and ends exactly at the keyboard. The bottom
  // inset is padded only when the chat reaches down, or a gap would open above the keyboard.
  const place = reachesDown ? {top: top + TOP, bottom: 0} : {top: top + TOP, height: edge - top - TOP}
  return (
    <Foreground
      testID="full-screen-chat"
      role="dialog"
      aria-label={strings.chat_label}
      onBack={close}
      passive
      style={[styles.layer, !coversBoard && styles.beside, place]}
    >
      <Motion
        name="fadeInUp"
        duration={160}
        style={[styles.chat, themed.chat, {paddingBottom: reachesDown ? bottom : 0}]}
      >
        <OwnStatus hidesVote={coversBoard} />
        <Touchable onPress={close} role="presentation" tabIndex={-1} activeOpacity={1} style={styles.lines}>
          <GameChatLines key={chatType} chats={chats} hidesWayDown={hidesWayDown} />
        </Touchable>
        {coversBoard && missed && (
          <Motion key={missed} name="popIn" duration={260} style={styles.toSeats}>
            <MainButton isFilled={missed !== 'watch'} title={strings[`chat_back_to_${missed}`]} onPress={close} />
          </Motion>
        )}
        {!isTutorial && (
          <View style={styles.foot}>
            <GameWriteChatMessageContainer />
          </View>
        )}
      </Motion>
    </Foreground>
  )
}

/**
 * The width of beside overrides the full width of layer, so it has to follow it in the style list.
 * The zero minHeight lets the lines shrink and scroll instead of pushing the writing field out.
 */
const styles = StyleSheet.create({
  layer: {position: 'absolute', end: 0, width: '100%'},
  beside: {width: SIDE_COLUMN},
  toSeats: {paddingHorizontal: 10, paddingTop: 4},
  chat: {flex: 1, minHeight: 0, borderTopLeftRadius: 20, borderTopRightRadius: 20, overflow: 'hidden'},
  lines: {flex: 1, minHeight: 0},
  foot: {padding: 8},
})
/**
 * Kept apart from the fixed styles because the card colour depends on the theme.
 */
const useStyles = themedStyles(({look}) => ({chat: {backgroundColor: look.card, boxShadow: '0px -6px 24px #00000033'}}))
