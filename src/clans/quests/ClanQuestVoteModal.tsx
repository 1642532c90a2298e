/*
 * Lists the clan members who voted for the entry that the dialog was opened with, and marks the
 * player's own row. It reads the stored offer and loads nothing itself, so the list follows
 * changes of the offer.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {MODAL_CLAN_QUEST_VOTE} from '~/clans/dialogIds'
import {acceptedClanMembers} from '~/clans/state/clan'
import {KEY_AVAILABLE_CLAN_QUESTS} from '~/clans/state/quests'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {EmptyState} from '~/ui/layout/LoadState'
import {PlayerRow} from '~/ui/layout/PlayerRow'

/** Who has voted for one entry of the vote. */
export function ClanQuestVoteModal() {
  const {quest} = useDialogData(MODAL_CLAN_QUEST_VOTE)
  const offer = useQuery(KEY_AVAILABLE_CLAN_QUESTS)
  const members = useQuery(acceptedClanMembers)
  const selfId = useQuery(ownPlayerId)
  // Starts from the members and not from the voter ids, so a voter who is no longer an accepted
  // member is left out. Without an offer the test gives `undefined` for each member, and the empty
  // state appears.
  const voters = members.filter(({playerId}) => offer?.votersOf(quest).includes(playerId))
  return (
    <Dialog title={strings.clan_quest_voters} positiveBtnText={strings.common_ok}>
      {voters.map(({playerId, username, level, profileIconInfo}) => (
        <PlayerRow
          key={playerId}
          player={{id: playerId, username, level, profileIconInfo}}
          isHighlighted={playerId === selfId}
        />
      ))}
      {!voters.length && <EmptyState picture="clan_quests_icon_dashboard" text={strings.clan_quest_no_voters} />}
    </Dialog>
  )
}
