/*
 * One form serves two cases, picked by `requestToJoin` in the dialog data: asking to join a clan,
 * or inviting a player to one. The message lives in local state, is trimmed on sending and goes to
 * the matching operation together with `close`. The dialog does not close itself; it leaves that
 * to the operation.
 */
import {useState} from 'react'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_INVITE_OR_JOIN_CLAN} from '~/clans/dialogIds'
import {invitePlayerToJoinClan} from '~/clans/operations/members'
import {requestToJoinClan} from '~/clans/operations/membership'
import {MAX_LENGTH} from '~/clans/records/limits'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {useBusy} from '~/ui/buttons/busy'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {TextField} from '~/ui/inputs/Fields'

/** Stays open after a failure, so that the message is not lost. */
export function InviteOrJoinClanModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {playerId, clanWithDetails, requestToJoin} = useDialogData(MODAL_INVITE_OR_JOIN_CLAN)
  const ownClan = useQuery(KEY_OWN_CLAN)
  const [message, setMessage] = useState('')
  // A clan in the dialog data wins over the own clan. `showInviteModal` passes just a player id,
  // so an invitation falls back on the own clan.
  const clan = (clanWithDetails ?? ownClan)?.clan
  // The button and the keyboard's send key both end up here. Both call it with `?.`, so a press
  // does nothing when `useBusy` hands back no function.
  const [isBusy, send] = useBusy(() => {
    const text = message.trim()
    return dispatch(
      requestToJoin ? requestToJoinClan(clan?.id ?? '', text, close) : invitePlayerToJoinClan(playerId, text, close),
    )
  })
  // Must stay below the hooks, since React needs the same hooks to run in each render.
  if (!clan) return null
  return (
    <FormDialog
      title={requestToJoin ? clan.name : strings.clan_invite_player_to_clan}
      hintImage={pictureSource('clan_invite_icon_dashboard')}
      isLoading={isBusy}
      positiveBtnText={requestToJoin ? strings.clan_ask_to_join : strings.common_invite}
      handlePositive={() => send?.()}
    >
      <TextField
        autoFocus
        editable={!isBusy}
        multiline
        autoCorrect={false}
        spellCheck={false}
        enterKeyHint="send"
        enablesReturnKeyAutomatically
        submitBehavior="blurAndSubmit"
        blurOnSubmit
        onSubmitEditing={() => send?.()}
        accessibilityLabel={strings.common_message}
        placeholder={strings.common_message}
        hint={requestToJoin ? strings.clan_request_message_hint : strings.clan_invite_message_hint}
        maxLength={MAX_LENGTH.joinMessage}
        value={message}
        onChangeText={setMessage}
      />
    </FormDialog>
  )
}
