/*
 * Lays out a row of tabs of which the caller holds the chosen one: a press or an arrow key only
 * reports a key, and the mark moves when value comes back changed. The number of tabs and a guess
 * at the width of their titles decide between a plain bar and one that scrolls sideways. Only in
 * the scrolling form do the tabs pass their layout to the hook that also gets the chosen value.
 */
import {ScrollView, type StyleProp, type ViewStyle} from 'react-native'
import type {GlyphName} from '~assets/out/glyphs'
import {Badge} from '~/ui/indicators/Badge'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {KeyView} from '~/ui/inputs/KeyView'
import {useIsNarrowWindow, usePhoneWidth} from '~/ui/layout/window'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'
import {FORWARD} from '~/ui/layout/direction'
import {useScrollToChosen} from '~/ui/layout/useScrollToChosen'

const useStyles = themedStyles(({look}) => ({
  bar: {
    flexDirection: 'row',
    gap: 4,
    padding: 3,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: look.line,
    backgroundColor: look.well,
  },
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 'auto',
    minWidth: 0,
    minHeight: 40,
    flexDirection: 'row',
    gap: 7,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    paddingHorizontal: 8,
    ...webStyle({transitionProperty: 'background-color', transitionDuration: '120ms'}),
  },
  scroll: {flexGrow: 0, borderRadius: 16},
  wide: {flexGrow: 1},
  chosen: {backgroundColor: look.card, boxShadow: `0px 2px 0px ${look.cardEdge}`},
  label: {flexShrink: 1, textAlign: 'center'},
}))
/**
 * The key must be unique within a bar: it identifies the tab to React, to the caller and to the
 * search for its neighbour.
 */
export interface Tab<K extends string> {
  readonly key: K
  readonly title: string
  readonly icon?: GlyphName
  readonly badge?: number | boolean
}
interface TabsProps<K extends string> {
  tabs: readonly Tab<K>[]
  value: K
  /**
   * Also called when the tab that is already chosen is pressed.
   */
  onChange: (key: K) => void
  style?: StyleProp<ViewStyle>
  accessibilityLabel?: string
  /** How many fit side by side on a phone; more are swiped. */
  fitting?: number
}
/**
 * Counted for each tab on top of its title, as if its padding were letters.
 */
const LETTERS_OF_PADDING = 3
const LETTER_WIDTH = 7.4
/** What lies beside the tabs on a phone. */
const MARGINS = 40

/** Pages side by side; arrows move between them. */
export function Tabs<K extends string>({tabs, value, onChange, style, accessibilityLabel, fitting = 5}: TabsProps<K>) {
  const styles = useStyles()
  const isNarrow = useIsNarrowWindow()
  // Titles of 5, 7 and 6 letters count as 18 + 9 = 27, about 200 wide, which fits a phone of 360
  // with its 320 left for tabs. A sum of 45 would need 333 and be swiped.
  const letters = tabs.reduce((sum, {title}) => sum + title.length + LETTERS_OF_PADDING, 0)
  // Where there is no phone width, no title is too long and the number of tabs alone decides.
  const phoneWidth = usePhoneWidth() ?? Infinity
  // Titles are swiped instead of cut off.
  const many = tabs.length > fitting || letters * LETTER_WIDTH > phoneWidth - MARGINS
  // The words matter more than the glyphs.
  const hasIcons = !isNarrow || tabs.length > fitting
  const {rowRef, onItemLayout} = useScrollToChosen(value)
  // Does not wrap around: before the first and after the last tab there is no entry, so the key
  // does nothing. If value matches no tab, the search gives -1 and a step forward lands on the
  // first.
  const move = (by: number) => () => {
    const next = tabs[tabs.findIndex(({key}) => key === value) + by]
    if (next) onChange(next.key)
  }
  // The caller's style belongs to the outermost element, so the bar takes it only when no
  // ScrollView is put around it.
  const bar = (
    <KeyView
      role="tablist"
      accessibilityLabel={accessibilityLabel}
      style={[styles.bar, many ? styles.wide : style]}
      keys={{ArrowRight: move(FORWARD), ArrowLeft: move(-FORWARD)}}
    >
      {tabs.map(({key, title, icon, badge}) => {
        const chosen = key === value
        return (
          <Touchable
            key={key}
            role="tab"
            onLayout={many ? event => onItemLayout(key, event) : undefined}
            aria-selected={chosen}
            accessibilityLabel={title}
            onPress={() => onChange(key)}
            style={[styles.tab, chosen && styles.chosen]}
          >
            {icon && hasIcons && <ThemedIcon name={icon} size={16} accent={chosen} disabled />}
            <ThemedText variant="caption" numberOfLines={1} style={styles.label} accent={chosen} secondary>
              {title}
            </ThemedText>
            {badge && <Badge count={badge} inline />}
          </Touchable>
        )
      })}
    </KeyView>
  )
  if (!many) return bar
  return (
    <ScrollView
      ref={rowRef}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.scroll, style]}
      contentContainerStyle={styles.wide}
    >
      {bar}
    </ScrollView>
  )
}
