/*
 * A form for one message to the own row or column. The text is kept here until it is sent: success
 * closes the dialog, failure leaves it open with the text and an error at the field. The dialog
 * also gives itself over to the hook that closes it at nightfall.
 */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {sendToSome} from '~/game/chat/addressed'
import {useCloseAtNightfall} from '~/game/chat/useCloseAtNightfall'
import {teamsAreColumns} from '~/game/state/queries/bonds'
import {useCloseDialog} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedText} from '~/ui/Text'

export function RowChatModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  // Changes only the title and the description; the command is the same for rows and columns.
  const isColumn = useQuery(teamsAreColumns)
  // While this is empty the dialog gets neither the send button's text nor its handler, so an
  // empty message cannot be submitted.
  const [msg, setMsg] = useState('')
  const [isOffline, setIsOffline] = useState(false)
  useCloseAtNightfall()

  // Both branches hang on what the dispatch returns, so sending must report its result at once.
  const submit = () => (dispatch(sendToSome({command: 'game-chat-row-msg'}, msg)) ? close() : setIsOffline(true))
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
