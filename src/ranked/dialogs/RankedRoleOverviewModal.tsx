/*
 * Shows the role rotations of ranked games in a dialog, one league and one rotation at a time.
 * useLoad runs the request, while the rotations themselves are read from the state, so the view
 * follows whatever is stored there. Both rows of tabs and the swipes change the same pair of
 * indices, and these pick the rotation to draw. The league tabs also depend on the season info,
 * which this dialog reads but does not load.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {getRankedRoleRotations} from '~/play/operations/gameModes'
import {KEY_RANKED_ROLE_ROTATIONS} from '~/play/state/modes'
import {KEY_RANKED_SEASON_INFO} from '~/ranked/state'
import {RoleRotationView} from '~/roles/components/RoleRotationView'
import {sortByTeam} from '~/roles/records/sorting'
import {featureFlag} from '~/settings/featureFlags/state'
import {Dialog} from '~/ui/dialog/Dialog'
import {Tabs} from '~/ui/inputs/Tabs'
import {GesturesView} from '~/ui/layout/layout'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'

/**
 * The key is the index as text, so onChange can turn it back with Number: the third title gets the
 * key '2' and selects index 2. Equal titles still get different keys.
 */
const byIndex = (titles: readonly string[]) => titles.map((title, index) => ({key: String(index), title}))

export function RankedRoleOverviewModal() {
  const leagues = useQuery(KEY_RANKED_ROLE_ROTATIONS)
  const hasLeagues = useQuery(state => !!KEY_RANKED_SEASON_INFO(state)?.leaguesInfo.leaguesEnabled)
  const excluded = useQuery(KEY_ROLES_META_DATA)?.rankedRandomExcludedRoles ?? []
  const swipeEnabled = useQuery(featureFlag('swipActionsEnabled'))
  const load = useLoad(getRankedRoleRotations())
  // Both indices sit in one object so that choosing a league puts the rotation back to 0 in the
  // same update. Otherwise the old index could point past the end of a shorter list.
  const [chosen, setChosen] = useState({league: 0, rotation: 0})

  const rotations = leagues?.[chosen.league]?.roleRotations ?? []
  const hasSeveral = rotations.length > 1
  // Adding the length before the remainder keeps a step to the left from going negative. With
  // three rotations, -1 from index 0 gives (0 - 1 + 3) % 3 = 2, and +1 from index 2 gives 6 % 3 =
  // 0. The check for several rotations also rules out a remainder by zero.
  const step = (by: number) => () => {
    if (swipeEnabled && hasSeveral)
      setChosen({...chosen, rotation: (chosen.rotation + by + rotations.length) % rotations.length})
  }
  // The copy keeps sortByTeam from reordering the array that is held in the state.
  const excludedNames = sortByTeam([...excluded], 'VILLAGER').map(({name}) => name)
  return (
    <Dialog
      hintImage={pictureSource('ranked_roles')}
      title={strings.ranked_roles_title}
      positiveBtnText={strings.common_ok}
      maxWidth={800}
    >
      <LoadState load={load} hasData={!!leagues}>
        <View style={styles.body}>
          {hasLeagues && !!leagues?.length && (
            <Tabs
              tabs={byIndex(leagues.map(({name}) => name ?? strings.common_ranked_games))}
              value={String(chosen.league)}
              onChange={key => setChosen({league: Number(key), rotation: 0})}
              accessibilityLabel={strings.ranked_leagues}
            />
          )}
          {hasSeveral && (
            <Tabs
              tabs={byIndex(rotations.map((_, index) => String(index + 1)))}
              value={String(chosen.rotation)}
              onChange={key => setChosen({...chosen, rotation: Number(key)})}
              accessibilityLabel={strings.common_roles}
            />
          )}
          <GesturesView handleLeft={step(-1)} handleRight={step(1)} style={styles.rotation}>
            <RoleRotationView roleRotation={rotations[chosen.rotation]} isRanked />
          </GesturesView>
          <ThemedText variant="small" secondary style={styles.excluded}>
            {strings.formatString(strings.ranked_excluded_roles, listText(excludedNames))}
          </ThemedText>
        </View>
      </LoadState>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  body: {gap: 12},
  rotation: {flexGrow: 0, flexShrink: 0, flexBasis: 'auto'},
  excluded: {fontStyle: 'italic', textAlign: 'center'},
})
