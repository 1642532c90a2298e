/*
 * Sorts the given buttons into titled groups by rank and lays each group out as a wrapping grid of
 * medals. All groups share one column width, computed from the phone's width. Each medal has its
 * own `Boundary`, so that one failing to render need not take the others with it.
 */
import {StyleSheet, View} from 'react-native'
import {strings, type TextKey} from '~/base/texts/strings'
import {Medal} from '~/dashboard/components/Medal'
import {keyOf, type Rank, type SideButton} from '~/dashboard/sideButton'
import {Boundary} from '~/ui/Boundary'
import {usePhoneWidth} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

/**
 * The groups appear in this order. A rank listed in none of them would leave its buttons out of
 * the grid.
 */
const GROUPS: readonly {readonly title: TextKey; readonly ranks: readonly Rank[]}[] = [
  {title: 'home_group_waiting', ranks: ['urgent', 'claim', 'ending', 'news']},
  {title: 'home_group_features', ranks: ['feature']},
  {title: 'home_group_offers', ranks: ['offer']},
]

const MIN_COLUMN_WIDTH = 74
const GAP = 8
/** What lies beside a dialog's content on a phone. */
const DIALOG_MARGINS = 68
/** On phones the columns share the whole width. */
function columnWidth(phoneWidth: number | undefined) {
  // Without a phone width the columns keep their minimum.
  if (!phoneWidth) return MIN_COLUMN_WIDTH
  // One gap is added because the last column has none after it. A width of 360 gives 300, which
  // holds 3 columns of at least 82 with their gaps; each becomes 100 - 8 = 92 wide.
  const room = phoneWidth - DIALOG_MARGINS + GAP
  const columns = Math.floor(room / (MIN_COLUMN_WIDTH + GAP))
  return Math.floor(room / columns) - GAP
}

interface MedalGridProps {
  readonly buttons: readonly SideButton[]
  /** Before a button's own work. */
  readonly onPress?: () => void
}

/** All of these buttons with their names, in groups. */
export function MedalGrid({buttons, onPress}: MedalGridProps) {
  const width = columnWidth(usePhoneWidth())
  // Filtering keeps the order of `buttons` within a group, whatever the order of `ranks`.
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
                <Boundary key={keyOf(button)} recovers>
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
