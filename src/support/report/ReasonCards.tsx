/*
 * Shows report reasons as a grid of cards that act as one group of radio buttons, with the
 * explanation of the selected reason below. The component keeps no state: the parent passes the
 * selection in and gets each pressed reason back through `onSelect`.
 */
import {View} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {ReasonNode} from '~/support/report/reasonTree'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface ReasonCardsProps {
  readonly reasons: readonly ReasonNode[]
  /**
   * Compared by identity, so it must be one of the objects in `reasons`. An equal copy would leave
   * every card unselected.
   */
  readonly selected: ReasonNode | undefined
  readonly onSelect: (reason: ReasonNode) => void
}

/**
 * The explanation is a polite live region, so a screen reader reads it out after a choice. It
 * stays mounted with a space while nothing is selected.
 */
export function ReasonCards({reasons, selected, onSelect}: ReasonCardsProps) {
  const styles = useStyles()
  return (
    <>
      <View role="radiogroup" accessibilityLabel={strings.ban_reason} style={styles.grid}>
        {reasons.map(reason => (
          <View key={reason.id} style={styles.place}>
            <Touchable
              role="radio"
              aria-checked={reason === selected}
              accessibilityLabel={strings[reason.description]}
              onPress={() => onSelect(reason)}
              style={[styles.card, reason === selected && styles.selected]}
            >
              <ThemedIcon name={reason.glyph} size={24} accent={reason === selected} />
              <ThemedText variant="caption" style={styles.name}>
                {strings[reason.description]}
              </ThemedText>
            </Touchable>
          </View>
        ))}
      </View>
      <ThemedText variant="small" secondary aria-live="polite" style={styles.explanation}>
        {selected ? strings[selected.explanation] : ' '}
      </ThemedText>
    </>
  )
}

/**
 * Three cards fill a row, so five reasons make rows of three and two. The grid's margin of -4
 * cancels the outer padding of 4, which puts the outer cards flush with the edges. The transparent
 * border reserves 2 units, so selecting a card does not shift its content, and `minHeight` holds
 * room for the explanation.
 */
const useStyles = themedStyles(({look}) => ({
  grid: {flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -4},
  place: {width: '33.33%', padding: 4},
  card: {
    flexGrow: 1,
    minHeight: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: 2,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: look.raised,
    boxShadow: `0px 3px 0px ${look.raisedEdge}`,
  },
  selected: {borderColor: look.accent, backgroundColor: look.hover},
  name: {textAlign: 'center'},
  explanation: {textAlign: 'center', fontStyle: 'italic', minHeight: 38, marginTop: 10},
}))
