import {useSyncExternalStore} from 'react'
import {StyleSheet, View} from 'react-native'
import {strings, type TextKey} from '~/base/texts/strings'
import {Medal} from '~/dashboard/components/Medal'
import type {Rank, SideButton} from '~/dashboard/sideButton'
import {device} from '~/platform/current'
import {Boundary} from '~/ui/Boundary'
import {ThemedText} from '~/ui/Text'

const GROUPS: readonly {readonly title: TextKey; readonly ranks: readonly Rank[]}[] = [
  {title: 'home_group_waiting', ranks: ['urgent', 'claim', 'ending', 'news']},
  {title: 'home_group_features', ranks: ['feature']},
  {title: 'home_group_offers', ranks: ['offer']},
]

const NARROWEST = 74
const GAP = 8
/** What a dialog leaves of a phone's width at its sides. */
const EDGES = 68
/** On phones the columns share the whole width. */
function columnWidth() {
  const {width} = device.windowSize()
  if (width >= 600) return NARROWEST
  const room = width - EDGES + GAP
  return Math.floor(room / Math.floor(room / (NARROWEST + GAP))) - GAP
}

interface MedalGridProps {
  readonly buttons: readonly SideButton[]
  /** Before a button's own work. */
  readonly onPress?: () => void
}

/** All of these buttons with their names, in groups. */
export function MedalGrid({buttons, onPress}: MedalGridProps) {
  const width = useSyncExternalStore(device.onWindowResize, columnWidth)
  const groups = GROUPS.map(({title, ranks}) => ({title, members: buttons.filter(({rank}) => ranks.includes(rank))}))
  return (
    <View style={styles.groups}>
      {groups
        .filter(({members}) => members.length)
        .map(({title, members}) => (
          <View key={title}>
            <ThemedText variant="caption" secondary style={styles.title}>
              {strings[title]}
            </ThemedText>
            <View style={styles.grid}>
              {members.map(button => (
                <Boundary key={button.key ?? button.name()} recovers>
                  <Medal button={button} size={52} width={width} inGrid onPress={onPress} />
                </Boundary>
              ))}
            </View>
          </View>
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  groups: {gap: 18, paddingVertical: 4},
  title: {marginBottom: 10},
  grid: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-start', columnGap: GAP, rowGap: 14},
})
