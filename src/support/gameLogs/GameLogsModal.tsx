/*
 * Lists the player's past games as cards, of which one at a time can be unfolded to read its
 * chats. `getGameLogs` loads the list into the store and itself reports only whether that worked,
 * so the cards come from `KEY_GAME_LOGS` and the load serves `LoadState`. The dialog holds the id
 * of the open card, and the cards only display what they are given and report presses.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {dateText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {EquippedRoleIconImage} from '~/inventory/components/RoleIconImage'
import {GameModeCategory} from '~/play/records/gameModes'
import {GameChatLogsView} from '~/support/gameLogs/GameChatLogsView'
import {getGameLogs} from '~/support/gameLogs/operations'
import type {GameLogPublic} from '~/support/gameLogs/records'
import {KEY_GAME_LOGS} from '~/support/gameLogs/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

/**
 * Used only in the description. The list is not cut to this length, so the number has to agree
 * with what the server keeps.
 */
const KEPT_LOGS = 10

export function GameLogsModal() {
  const styles = useStyles()
  const load = useLoad(getGameLogs())
  const gameLogs = useQuery(KEY_GAME_LOGS)
  // A single id, so opening one card closes another. With 'a' open, a press on 'b' stores 'b', and
  // a second press on 'b' stores undefined, which closes it.
  const [openId, setOpenId] = useState<string>()
  // The dialog is widened only when there are logs, since the empty message needs no room for
  // chats.
  return (
    <Dialog
      hintImage={pictureSource('ranked_skill_log')}
      title={strings.game_logs_title}
      msg={strings.formatString(strings.game_logs_description, KEPT_LOGS)}
      maxWidth={gameLogs.length ? 800 : undefined}
      positiveBtnText={strings.common_ok}
    >
      <LoadState
        load={load}
        failedTitle={strings.game_logs_load_failed}
        isEmpty={!gameLogs.length}
        empty={strings.game_logs_empty}
      >
        <View style={styles.list}>
          {gameLogs.map(log => (
            <GameLogCard
              key={log.id}
              log={log}
              isOpen={log.id === openId}
              onPress={() => setOpenId(log.id === openId ? undefined : log.id)}
            />
          ))}
        </View>
      </LoadState>
    </Dialog>
  )
}

interface GameLogCardProps {
  readonly log: GameLogPublic
  readonly isOpen: boolean
  readonly onPress: () => void
}
/**
 * The chats are mounted only while the card is open, so closed cards cost no HTML views. A log
 * without chats still opens, but shows nothing more.
 */
function GameLogCard({log, isOpen, onPress}: GameLogCardProps) {
  const styles = useStyles()
  const {look} = useTheme()
  const color = log.winner ? look.success : undefined
  // A category that the map does not know gives undefined. The filter below then drops it, and the
  // line is the date alone, with no ' - ' after it.
  const category = GameModeCategory.categoryNameMap[log.gameModeCategory]
  const details = [dateText(log.creationTime), category && strings[category]]
  return (
    <View style={styles.card}>
      <Touchable onPress={onPress} aria-expanded={isOpen} testID={`log-${log.id}`} style={styles.head}>
        {log.role && <EquippedRoleIconImage role={log.role} style={styles.role} />}
        <View style={styles.words}>
          <ThemedText variant="heading" style={{color}}>
            {log.winner ? strings.common_victory : strings.common_defeat}
          </ThemedText>
          <ThemedText variant="small" secondary>
            {details.filter(Boolean).join(' - ')}
          </ThemedText>
        </View>
        <ThemedIcon name={isOpen ? 'angle-up' : 'angle-down'} size={16} disabled />
      </Touchable>
      {isOpen && log.gameChatLogs && <GameChatLogsView gameLogId={log.id} logs={log.gameChatLogs} />}
    </View>
  )
}

/**
 * The minimum height of `head` is the role picture plus the padding, 60 + 8 + 8 = 76, so a card
 * without a role is as tall as the others.
 */
const useStyles = themedStyles(({look}) => ({
  list: {gap: 10, paddingVertical: 12},
  card: {borderRadius: 18, borderWidth: 2, borderColor: look.line},
  head: {flexDirection: 'row', alignItems: 'center', gap: 12, padding: 8, paddingEnd: 16, minHeight: 76},
  role: {width: 60, height: 60},
  words: {flex: 1},
}))
