/*
 * Shows the player's icon, name with clan tag, XP bar and level in one card, whose press
 * dispatches the way to the career profile. It renders nothing while the state holds no player.
 */
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {DashboardSummaryCard, summaryCardStyles as styles} from '~/dashboard/components/DashboardSummaryCard'
import {handleClickCareerProfile} from '~/dashboard/operations/ownProfile'
import {activeProfileIconInfo} from '~/inventory/state/outfit'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {LevelIcon, XPBar} from '~/ui/indicators/Progress'
import {ThemedText} from '~/ui/Text'

/** The player at a glance. */
export function ProfileSummary() {
  const dispatch = useDispatch()
  const player = useQuery(KEY_PLAYER)
  const profileIconInfo = useQuery(activeProfileIconInfo)
  // Stands below all the hooks, so that their number stays the same once the player arrives.
  if (!player) return null
  // A player without a level gets the icon of level 1.
  return (
    <DashboardSummaryCard onPress={() => dispatch(handleClickCareerProfile())}>
      <View style={[styles.content, styles.row]} testID="own-profile">
        <ProfileIconImage profileIconInfo={profileIconInfo} size={46} />
        <View style={styles.facts}>
          <ThemedText variant="heading" numberOfLines={1}>
            {player.clanTag}
            {player.getUsernameWithClanTagSeparator()}
          </ThemedText>
          <XPBar player={player} />
        </View>
        <LevelIcon level={player.level ?? 1} width={46} />
      </View>
    </DashboardSummaryCard>
  )
}
