/*
 * Lists the accepted members of the player's clan under a heading with their number. The list
 * takes its members from the store, and each row asks the store for the rank and for the player's
 * own id. A tap on a row opens that member's career profile.
 */
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {rankText} from '~/clans/members/rankText'
import type {ClanMember} from '~/clans/records/clan'
import {KEY_OWN_CLAN, acceptedClanMembers} from '~/clans/state/clan'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {showCareerProfile} from '~/friends/operations/listActions'
import {List} from '~/ui/layout/List'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Defined outside the component, so the list gets the same two functions on each render.
 */
const keyOf = ({playerId}: ClanMember) => playerId
const draw = (member: ClanMember) => <ClanMemberListCell member={member} />

/** In the chat's drawer, or beside the chat in a wide window. */
export function ClanMemberList({onClose}: {readonly onClose?: () => void}) {
  // The close button appears only with `onClose`: the drawer passes it, while the column is hidden
  // from the navbar.
  const styles = useStyles()
  const members = useQuery(acceptedClanMembers)
  return (
    <>
      <View style={styles.header}>
        <ThemedText variant="heading" role="heading">
          {strings.formatString(strings.common_members, members.length)}
        </ThemedText>
        {onClose && <ThemedIcon name="times" size={20} onPress={onClose} containerStyle={styles.close} />}
      </View>
      <List items={members} keyOf={keyOf} draw={draw} padding={6} />
    </>
  )
}

function ClanMemberListCell({member}: {readonly member: ClanMember}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // Highlights the player's own row.
  const isSelf = useQuery(ownPlayerId) === member.playerId
  // The rank is asked of the clan by player id and is undefined while there is no clan.
  const rank = useQuery(state => KEY_OWN_CLAN(state)?.rankOf(member.playerId))
  return (
    <PlayerRow
      player={member}
      subtitle={rankText(rank)}
      isHighlighted={isSelf}
      marks={member.isOnline() && <View role="img" aria-label={strings.friends_online} style={styles.online} />}
      onPress={() => dispatch(showCareerProfile(member.playerId, {withChat: true}))}
    />
  )
}

/**
 * A radius of half the side makes circles of the close button (40 and 20) and the online mark (12
 * and 6).
 */
const useStyles = themedStyles(({look}) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 58,
    paddingStart: 16,
    backgroundColor: look.card,
  },
  close: {width: 40, height: 40, marginEnd: 8, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
  online: {width: 12, height: 12, borderRadius: 6, backgroundColor: look.success},
}))
