/*
 * Lets a player write a private message on the channel of their own role. The role's id picks a
 * `Channel`, which supplies the command, the banner and the texts. The typed message stays in
 * local state until `submit` dispatches it with that command; `onSent` and the closing follow only
 * if the dispatch reports success. `canSend` and `onSent` come from whoever opens the dialog.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {useDispatch, useQuery} from '~/base/react'
import {strings, type TextKey} from '~/base/texts/strings'
import {sendToSome} from '~/game/chat/addressed'
import {useCloseAfter} from '~/game/chat/useCloseAtNightfall'
import {MODAL_ROLE_PRIVATE_MESSAGE} from '~/game/dialogIds'
import {ownRole} from '~/game/state/queries/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {TextField} from '~/ui/inputs/Fields'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import type {PictureName} from '~assets/out/pictures'

interface Channel {
  readonly command: 'alpha-werewolf-growl' | 'instigator-msg' | 'sect-leader-msg'
  readonly banner: PictureName
  readonly title: TextKey
  readonly description: TextKey
  /**
   * Replaces `description` while the alpha buff flag is on. Leave it out for a role whose text
   * does not change.
   */
  readonly descriptionWithAlphaBuff?: TextKey
}

/**
 * Keyed by role id. The `undefined` in the type makes callers handle a role without a channel.
 */
const CHANNELS: {readonly [roleId: string]: Channel | undefined} = {
  'alpha-werewolf': {
    command: 'alpha-werewolf-growl',
    banner: 'alpha-werewolf-growl',
    title: 'role_alpha_werewolf_growl_title',
    description: 'role_alpha_werewolf_growl_desc',
    descriptionWithAlphaBuff: 'role_alpha_werewolf_growl_desc_reworked',
  },
  instigator: {
    command: 'instigator-msg',
    banner: 'instigator-privatechat-banner',
    title: 'role_instigator_chat_message_title',
    description: 'role_instigator_message_desc',
  },
  'sect-leader': {
    command: 'sect-leader-msg',
    banner: 'sect-leader-message-banner',
    title: 'role_sect_leader_message_title',
    description: 'role_sect_leader_message_desc',
  },
}

export function RolePrivateMessageModal() {
  const dispatch = useDispatch()
  const role = useQuery(ownRole)
  const hasAlphaBuff = useQuery(featureFlag('alphaBuffActive'))
  const close = useCloseDialog()
  const {canSend, onSent} = useDialogData(MODAL_ROLE_PRIVATE_MESSAGE)
  const [msg, setMsg] = useState('')
  const [isOffline, setIsOffline] = useState(false)
  // Also when the last reader has died.
  useCloseAfter(canSend)
  const channel = role && CHANNELS[role.id]
  // Must stay below the hooks, which React needs in the same order on each render, also while the
  // role is unknown.
  if (!channel) return null

  // Spaces alone count as no text, which takes away the label of the send button. The message
  // itself is passed on untrimmed.
  const hasText = msg.trim() !== ''
  // With the buff on, 'instigator' still gets its plain description, as it has no second one.
  const description = (hasAlphaBuff && channel.descriptionWithAlphaBuff) || channel.description
  const submit = () => {
    // The text field submits through here too, so hiding the button would not be enough to stop an
    // empty message.
    if (!hasText) return
    // A falsy result means that the message did not go out. The dialog stays open with the text in
    // place and shows the connection error, so the player can try again.
    if (!dispatch(sendToSome({command: channel.command}, msg))) return setIsOffline(true)
    if (onSent) dispatch(onSent())
    close()
  }
  // `doNotHideOnBtnTouch` leaves the closing to the handlers; otherwise a press on send could hide
  // the error of a failed attempt.
  return (
    <Dialog
      title={strings[channel.title]}
      negativeBtnText={strings.common_cancel}
      positiveBtnText={hasText ? strings.common_send_message : undefined}
      handlePositive={submit}
      handleNegative={() => close()}
      doNotHideOnBtnTouch
    >
      <View style={styles.content}>
        <Picture name={channel.banner} style={styles.banner} />
        <ThemedText style={styles.description}>{strings[description]}</ThemedText>
        <TextField
          autoFocus
          value={msg}
          onChangeText={setMsg}
          onSubmitEditing={submit}
          maxLength={config.gameChatMessageMaxLength}
          placeholder={strings.chat_type_message}
          accessibilityLabel={strings.chat_type_message}
          error={isOffline ? strings.game_error_game_connection_lost : undefined}
        />
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  content: {gap: 12},
  description: {textAlign: 'center'},
  banner: {width: '100%', aspectRatio: 698 / 280, borderRadius: 14, overflow: 'hidden'},
})
