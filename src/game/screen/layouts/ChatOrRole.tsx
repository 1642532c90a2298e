import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {GameChatContainer} from '~/game/chat/GameChatContainer'
import {GameNightControlContainer} from '~/game/controls/night/GameNightControlContainer'
import {useIsWideLayout} from '~/game/screen/layouts/shape'
import {showChatSummary} from '~/game/screen/state'
import {dockedChatTypeSet, KEY_FULL_SCREEN_CHAT_TYPE} from '~/game/state/chatView'
import {MainButton} from '~/ui/buttons/MainButton'
import {chatTypes} from '~/ui/chat/ids'

const hasChosenChat: Query<boolean> = state => KEY_FULL_SCREEN_CHAT_TYPE(state) !== undefined

/** In a wide window a chat that was chosen is docked, too. */
export function useShowsChat() {
  const goesOn = useQuery(showChatSummary)
  const isChosen = useQuery(hasChosenChat)
  const isWide = useIsWideLayout()
  return goesOn || (isWide && isChosen)
}

/** The chat or, for those who have nobody to talk to tonight, what their role can do. */
export function ChatOrRole() {
  const showsChat = useShowsChat()
  const isWide = useIsWideLayout()
  if (showsChat) return <GameChatContainer />
  return isWide ? <DockedRole /> : <GameNightControlContainer />
}

/** Phones have the day's chat in the control bar. */
function DockedRole() {
  const dispatch = useDispatch()
  return (
    <View style={styles.role}>
      <GameNightControlContainer />
      <MainButton
        title={strings.formatString(strings.chat_read, strings.chat_tab_public)}
        onPress={() => dispatch(dockedChatTypeSet({type: chatTypes.PUBLIC}))}
      />
    </View>
  )
}

const styles = StyleSheet.create({role: {gap: 12}})
