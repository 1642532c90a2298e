/*
 * Shows the chats of one past game: the general part on top, then tabs for the chats that have
 * lines, then the chosen chat. The fragments of each part are joined into one page for `HtmlView`.
 * Messages from either page go to `handleLogMessage` together with the id of the log, which is how
 * a tap on a player can lead to a report.
 */
import {useState} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {useDispatch} from '~/base/react'
import type {PlainObject} from '~/base/record'
import {strings} from '~/base/texts/strings'
import {handleLogMessage} from '~/support/gameLogs/operations'
import type {GameChatLogs} from '~/support/gameLogs/records'
import {Tabs} from '~/ui/inputs/Tabs'
import {HtmlView} from '~/ui/layout/HtmlView'
import {ThemedText} from '~/ui/Text'

/**
 * The keys are the fields read from `GameChatLogs`, and their order is the order of the tabs.
 */
const CHAT_TITLES = {
  gameChatHTML: 'game_chat_tabs_day_chat',
  werewolfChatHTML: 'game_chat_tabs_night_chat_werewolf',
  zombieChatHTML: 'game_chat_tabs_night_chat_zombie',
  jailerChatHTML: 'game_chat_tabs_night_chat_jailer',
  banditChatHTML: 'game_chat_tabs_night_chat_bandit',
  wardenChatHTML: 'game_chat_tabs_night_chat_warden',
} as const
type ChatName = keyof typeof CHAT_TITLES

export function GameChatLogsView({gameLogId, logs}: {readonly gameLogId: string; readonly logs: GameChatLogs}) {
  const dispatch = useDispatch()
  const [chat, setChat] = useState<ChatName>('gameChatHTML')
  // A chat without lines gets no tab: with lines only in `gameChatHTML` and `zombieChatHTML`,
  // there are two tabs, in that order.
  const tabs = (Object.keys(CHAT_TITLES) as ChatName[])
    .filter(key => logs[key].length)
    .map(key => ({key, title: strings[CHAT_TITLES[key]]}))
  const onMessage = (message: PlainObject) => dispatch(handleLogMessage(gameLogId, message))
  // The `key` on the lower `HtmlView` makes React mount a new one for each chat, so no state of
  // the previous page is carried over.
  return (
    <View style={styles.view}>
      <HtmlView html={logs.chatMetaHTML.join('')} accessibilityLabel={strings.game_logs_about} onMessage={onMessage} />
      <ThemedText variant="small" secondary style={styles.hint}>
        {strings.report_in_game_logs}
      </ThemedText>
      {tabs.length > 0 && (
        <ScrollView horizontal contentContainerStyle={styles.tabs}>
          <Tabs
            tabs={tabs}
            value={chat}
            onChange={setChat}
            accessibilityLabel={strings.chat_label}
            style={styles.tabs}
          />
        </ScrollView>
      )}
      <HtmlView
        key={chat}
        html={logs[chat].join('')}
        accessibilityLabel={strings[CHAT_TITLES[chat]]}
        onMessage={onMessage}
      />
    </View>
  )
}

/**
 * `flexGrow` lets a short row of tabs fill the width, while a longer one can still scroll.
 */
const styles = StyleSheet.create({
  view: {gap: 10, padding: 8, paddingTop: 0},
  hint: {textAlign: 'center'},
  tabs: {flexGrow: 1},
})
