/*
 * Shows one person of a clan as a row with a status line, marks for presence and flair, and the
 * buttons the viewer may use on them. The viewer's rank in this clan decides both the wording of
 * the status and the list of actions. Accepted members keep their buttons folded behind a toggle,
 * while open requests and invitations show them at once, along with any message sent when asking.
 * Each button dispatches the operation that came with its action.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {labelled, timeAgo} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {memberActions} from '~/clans/details/memberActions'
import {SmallButton} from '~/clans/details/SmallButton'
import {ClanMemberStatus, type ClanMember, type ClanWithDetails} from '~/clans/records/clan'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {showCareerProfile} from '~/friends/operations/listActions'
import {featureFlag} from '~/settings/featureFlags/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {colors} from '~/ui/palette'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * The very high shrink factor makes the flair give up its width long before its neighbours do, so
 * a long flair is cut before the name is. The negative margins of the toggle let its 36 by 44
 * touch area reach into the row's spacing.
 */
const useStyles = themedStyles(({look}) => ({
  online: {width: 9, height: 9, borderRadius: 5, backgroundColor: colors.lightGreen},
  flair: {flexShrink: 1000, paddingHorizontal: 7, paddingVertical: 1, borderRadius: 9, backgroundColor: look.raised},
  more: {
    width: 36,
    height: 44,
    marginLeft: -4,
    marginRight: -8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
  },
  message: {marginHorizontal: 8, marginBottom: 8, fontStyle: 'italic'},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginHorizontal: 6, marginTop: 2, marginBottom: 10},
}))

/**
 * Builds the line under the name. For a clan mate who takes no part in quests and is offline, it
 * has three parts: XP, the note on quests and the time since the last visit. For the same member
 * seen by a visitor, the note is missing.
 */
function statusLine(member: ClanMember, isClanMate: boolean) {
  // Those who are not members yet get one phrase only, so these two cases return before XP is
  // read.
  if (member.status === ClanMemberStatus.INVITED) return strings.clan_member_invited
  if (member.status === ClanMemberStatus.JOIN_REQUESTED) return strings.clan_member_asks
  const parts = [strings.formatString(strings.clan_xp_amount, member.xp)]
  if (isClanMate && !member.participateInClanQuests) parts.push(strings.clan_member_no_quests)
  // Somebody online already has the green mark, and without a known time there is nothing to
  // format.
  if (member.lastOnline && !member.isOnline()) parts.push(timeAgo(member.lastOnline))
  return parts.join(' · ')
}

/** A member's buttons unfold from the row; those of a request are always shown. */
export function ClanMemberCell({member, clanWithDetails}: {member: ClanMember; clanWithDetails: ClanWithDetails}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // The viewer's id, not that of the member in the row; it also serves to highlight the viewer's
  // own row.
  const id = useQuery(ownPlayerId)
  const hasFlair = useQuery(featureFlag('season31ClanChangesEnabled'))
  // Held by the row itself, so several rows can be unfolded at the same time.
  const [isUnfolded, setIsUnfolded] = useState(false)
  const {playerId, username, flair, joinMessage} = member
  // The viewer's rank in the clan shown here, which need not be the viewer's own clan. 'visitor'
  // stands for having no membership in it.
  const rank = clanWithDetails.rankOf(id)
  const actions = memberActions(member, clanWithDetails, rank, hasFlair)
  // Tests for not having accepted, not for one status, so an open invitation is laid out like a
  // request.
  const isRequest = !member.hasAccepted()

  const marks = (
    <>
      {member.isOnline() && (
        <View
          role="img"
          accessibilityLabel={strings.formatString(strings.common_online, username)}
          style={styles.online}
        />
      )}
      {hasFlair && !!flair && (
        <View style={styles.flair}>
          <ThemedText variant="small" numberOfLines={1}>
            {flair}
          </ThemedText>
        </View>
      )}
    </>
  )
  // Becomes false when no action is available or when the buttons are visible anyway, and the row
  // then has no toggle on its right.
  const unfolder = actions.length > 0 && !isRequest && (
    <Touchable
      aria-expanded={isUnfolded}
      accessibilityLabel={strings.formatString(strings.clan_manage_member, username)}
      onPress={() => setIsUnfolded(!isUnfolded)}
      style={styles.more}
    >
      <ThemedIcon name={isUnfolded ? 'angle-up' : 'ellipsis-v'} size={16} />
    </Touchable>
  )
  return (
    <View testID={`clan-member-${playerId}`}>
      <PlayerRow
        player={member}
        subtitle={statusLine(member, rank !== 'visitor')}
        marks={marks}
        right={unfolder}
        isHighlighted={playerId === id}
        onPress={() => dispatch(showCareerProfile(playerId))}
      />
      {isRequest && !!joinMessage && (
        <ThemedText variant="small" style={styles.message}>
          {joinMessage}
        </ThemedText>
      )}
      {(isRequest || isUnfolded) && actions.length > 0 && (
        <View style={styles.buttons}>
          {actions.map(({operation, ...button}, at) => (
            <SmallButton
              key={at}
              {...button}
              accessibilityLabel={labelled(button.title, username)}
              onPress={() => dispatch(operation)}
            />
          ))}
        </View>
      )}
    </View>
  )
}
