/*
 * Asks for a reason before a member is removed from the own clan. The dialog's data carries just
 * the player's id; the row that shows who is meant is looked up in the current clan. Confirming
 * hands the id, the typed reason and the closing function to the removal operation.
 */
import {useState} from 'react'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_CLAN_MEMBER_KICK_REASON} from '~/clans/dialogIds'
import {removeClanMember} from '~/clans/operations/members'
import {MAX_LENGTH} from '~/clans/records/limits'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {Confirmation} from '~/ui/dialog/Confirmation'
import {useDialogData} from '~/ui/dialog/context'
import {TextField} from '~/ui/inputs/Fields'
import {PlayerRow} from '~/ui/layout/PlayerRow'

export function ClanMemberKickReasonModal() {
  const dispatch = useDispatch()
  const {playerId} = useDialogData(MODAL_CLAN_MEMBER_KICK_REASON)
  // Follows the store, so it turns undefined when the clan is not loaded or the member is gone.
  // The dialog then drops the row but keeps working, as removal needs only the id.
  const member = useQuery(state => KEY_OWN_CLAN(state)?.member(playerId))
  // Passed on as typed, without trimming, and an empty reason does not block the button. The
  // length is limited by the field alone.
  const [reason, setReason] = useState('')
  return (
    <Confirmation
      title={strings.common_kick}
      msg={strings.kick_clan_member_reason}
      positiveBtnText={strings.common_kick}
      run={close => dispatch(removeClanMember(playerId, reason, close))}
    >
      {member && (
        <PlayerRow player={{username: member.username, level: member.level, profileIconInfo: member.profileIconInfo}} />
      )}
      <TextField
        autoFocus
        containerStyle={{marginTop: 6}}
        accessibilityLabel={strings.ban_reason}
        placeholder={strings.ban_reason}
        maxLength={MAX_LENGTH.kickReason}
        value={reason}
        onChangeText={setReason}
      />
    </Confirmation>
  )
}
