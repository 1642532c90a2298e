import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ClanMemberCell} from '~/clans/details/ClanMemberCell'
import {ClanOverview, type ClanDetailsProps} from '~/clans/details/ClanOverview'
import {ClanMemberStatus, type ClanWithDetails} from '~/clans/records/clan'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/** Requests stand first, since they wait for an answer. */
const GROUPS = [
  ['asking', 'clan_open_requests', 'envelope'],
  ['leader', 'common_leader', 'crown'],
  ['coLeader', 'clan_co_leaders', 'star'],
  ['member', 'common_member', 'users'],
  ['visitor', 'clan_open_invitations', 'paper-plane'],
] as const

export function ClanMembers({clanWithDetails}: {clanWithDetails: ClanWithDetails}) {
  const grouped = clanWithDetails.members.map(member => ({
    member,
    group: member.status === ClanMemberStatus.JOIN_REQUESTED ? 'asking' : clanWithDetails.rankOf(member.playerId),
  }))
  // One flat list, so that a row stays unfolded when a promotion moves it to another group.
  const lines = GROUPS.flatMap(([id, title, glyph]) => {
    const rows = grouped.filter(({group}) => group === id)
    if (!rows.length) return []
    return [
      <View key={id} style={styles.headline}>
        <ThemedIcon name={glyph} size={13} accent />
        <ThemedText variant="caption" role="heading" secondary>
          {strings[title]}
        </ThemedText>
      </View>,
      ...rows.map(({member}) => (
        <ClanMemberCell key={member.playerId} member={member} clanWithDetails={clanWithDetails} />
      )),
    ]
  })
  return <View>{lines}</View>
}

/** A clan's whole page. It does not scroll by itself. */
export function ClanDetailsComponent({clanWithDetails, ...props}: ClanDetailsProps) {
  const own = useQuery(KEY_OWN_CLAN)
  // A copy of the own clan, as from the search, would not follow what its buttons change.
  const shown = own && own.clan.id === clanWithDetails.clan.id ? own : clanWithDetails
  return (
    <View style={styles.page}>
      <ClanOverview {...props} clanWithDetails={shown} />
      <ClanMembers clanWithDetails={shown} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: {gap: 8},
  headline: {flexDirection: 'row', alignItems: 'center', gap: 7, paddingHorizontal: 8, paddingTop: 8, paddingBottom: 4},
})
