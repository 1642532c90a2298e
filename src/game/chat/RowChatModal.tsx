import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {config} from '~/base/config'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useCloseAtNightfall} from '~/game/chat/useCloseAtNightfall'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {useCloseDialog} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedText} from '~/ui/Text'

/** In grid wars the teams are the columns on even days. */
const isColumnDay: Query<boolean> = state => {
  const day = KEY_DAY(state) ?? 0
  return !!KEY_GAME_SETTINGS(state)?.isGridWars && day > 0 && day % 2 === 0
}

export function RowChatModal() {
  const close = useCloseDialog()
  const isColumn = useQuery(isColumnDay)
  const [msg, setMsg] = useState('')
  const [isOffline, setIsOffline] = useState(false)
  useCloseAtNightfall()

  const submit = () => (send('game-chat-row-msg', {msg}) ? close() : setIsOffline(true))
  return (
    <FormDialog
      title={isColumn ? strings.column_chat_title : strings.row_chat_title}
      {...(msg !== '' && {positiveBtnText: strings.common_send, handlePositive: submit})}
    >
      <ThemedText secondary style={styles.description}>
        {isColumn ? strings.column_chat_desc : strings.row_chat_desc}
      </ThemedText>
      <TextField
        multiline
        autoFocus
        value={msg}
        onChangeText={setMsg}
        maxLength={config.gameChatMessageMaxLength}
        placeholder={strings.chat_type_message}
        accessibilityLabel={strings.chat_type_message}
        error={isOffline ? strings.game_error_game_connection_lost : undefined}
      />
    </FormDialog>
  )
}

const styles = StyleSheet.create({description: {marginBottom: 10, textAlign: 'center'}})
