/*
 * Lets the leader pass the lead to another accepted member. A press on a member only opens an
 * alert with the question; its positive button dispatches the change, and the dialog closes once
 * that operation has resolved.
 */
import {useState} from 'react'
import {showAlert} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {rankText} from '~/clans/members/rankText'
import {changeLeader} from '~/clans/operations/members'
import type {ClanMember} from '~/clans/records/clan'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {EmptyState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'

export function ResignClanLeaderModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const ownClan = useQuery(KEY_OWN_CLAN)
  const [isLoading, setLoading] = useState(false)
  // The hooks above have to run first, also without a clan.
  if (!ownClan) return null

  // If nobody can take over, the list is empty: the dialog then shows the empty state and leaves
  // out the request to choose.
  const candidates = ownClan.acceptedMemberAndNotLeader
  const confirm = ({playerId, username}: ClanMember) =>
    dispatch(
      showAlert({
        msg: strings.formatString(strings.clan_change_leader_promote, username),
        positiveBtnText: strings.common_promote,
        async handlePositive() {
          // While this is set the members are not drawn, so no second one can be picked during the
          // request.
          setLoading(true)
          await dispatch(changeLeader(playerId))
          close()
        },
        negativeBtnText: strings.common_cancel,
      }),
    )
  return (
    <Dialog
      title={strings.clan_change_clan_leader}
      msg={candidates.length ? strings.clan_change_leader_choose : undefined}
      negativeBtnText={strings.common_cancel}
      isLoading={isLoading}
    >
      {!candidates.length && <EmptyState text={strings.clan_change_leader_nobody} />}
      {!isLoading &&
        candidates.map(member => (
          <PlayerRow
            key={member.playerId}
            player={member}
            subtitle={rankText(ownClan.rankOf(member.playerId))}
            onPress={() => confirm(member)}
          />
        ))}
    </Dialog>
  )
}
