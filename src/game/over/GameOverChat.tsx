/** The village goes on talking after the game. */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ownLevel} from '~/core/state/ownPlayer'
import {GameChatLines} from '~/game/chat/GameChatLines'
import {GameWriteChatMessageContainer} from '~/game/chat/GameWriteChatMessageContainer'
import {showConsumeRoseModal} from '~/game/operations/roses'
import {showParticipatingRolesModal} from '~/game/operations/rolesOverview'
import {publicChatFiltered} from '~/game/state/queries/chat'
import {KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {isWeb} from '~/platform/checks'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {KeyboardAvoidingViewPadded} from '~/ui/layout/layout'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {useInsets} from '~/ui/layout/safeArea'
import {ThemeProvider, useTheme} from '~/ui/theme'

/**
 * Whether handleCloseChat is given decides between two forms: a chat that can be closed, and one
 * that stands beside other content.
 */
interface GameOverChatProps {
  /** Without it the chat stays open. */
  readonly handleCloseChat?: () => void
  readonly handleOpenDrawer: () => void
}
/**
 * With handleCloseChat the chat has a button to close it, keeps clear of the window's insets by
 * itself and focuses its field at once. Without it none of this happens, and the insets are left
 * to whatever is around it.
 */
export function GameOverChat({handleCloseChat, handleOpenDrawer}: GameOverChatProps) {
  const dispatch = useDispatch()
  const {look} = useTheme()
  const {top, bottom} = useInsets()
  const chats = useQuery(publicChatFiltered)
  // The level in the config already counts: whoever has exactly that level sees the rose button.
  const hasRoses = useQuery(ownLevel) >= config.minLevelForRoses
  // Compared with undefined, so that any id counts as a choice in progress, even a falsy one.
  // Meanwhile the rose button is filled with the accent colour and reported as pressed.
  const isChoosing = useQuery(state => KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) !== undefined)
  // The empty View in the bar is needed when there is no button to close: the bar spreads its
  // children apart, and a single child would move to the start, where the other button belongs.
  return (
    <KeyboardAvoidingViewPadded
      style={[
        styles.chat,
        {backgroundColor: look.card, ...(handleCloseChat && {paddingTop: top, paddingBottom: bottom})},
      ]}
    >
      <View style={styles.bar} testID="game-over-chat">
        {handleCloseChat ? (
          <ThemedIcon name="times" size={26} onPress={handleCloseChat} containerStyle={styles.button} />
        ) : (
          <View />
        )}
        <ThemedIcon
          name="users"
          size={24}
          onPress={handleOpenDrawer}
          containerStyle={styles.button}
          accessibilityLabel={strings.common_players}
        />
      </View>
      <View style={styles.lines}>
        <GameChatLines chats={chats} />
      </View>
      <View style={styles.foot}>
        <ThemedIcon
          name="theater-masks"
          size={24}
          onPress={() => dispatch(showParticipatingRolesModal())}
          containerStyle={styles.button}
          accessibilityLabel={strings.game_over_roles}
        />
        <View style={styles.input}>
          {/* In a browser every button beside the field takes its focus: closing then would swallow the click. */}
          <ThemeProvider isDark>
            <GameWriteChatMessageContainer
              handleCloseChat={isWeb() ? undefined : handleCloseChat}
              // Beside the rewards it would keep a screen reader from their heading.
              autoFocus={!!handleCloseChat}
            />
          </ThemeProvider>
        </View>
        {hasRoses && (
          <Touchable
            onPress={() => dispatch(showConsumeRoseModal())}
            accessibilityLabel={strings.game_over_send_rose}
            aria-pressed={isChoosing}
            style={[styles.button, isChoosing && {backgroundColor: look.accent}]}
          >
            <Picture name="inventory_tab_rose_packages" size={30} />
          </Touchable>
        )}
      </View>
    </KeyboardAvoidingViewPadded>
  )
}
/**
 * The lines take the height that the bar and the foot leave. The foot aligns its children at the
 * bottom, so the buttons stay down there if the field grows taller. All buttons share one square
 * of 46, the height of the bar.
 */
const styles = StyleSheet.create({
  chat: {flex: 1, minHeight: 0},
  bar: {flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', height: 46, paddingHorizontal: 4},
  button: {width: 46, height: 46, alignItems: 'center', justifyContent: 'center', borderRadius: 14},
  lines: {flex: 1, minHeight: 0},
  foot: {flexDirection: 'row', alignItems: 'flex-end', paddingHorizontal: 4, paddingVertical: 8},
  input: {flex: 1, minWidth: 0},
})
