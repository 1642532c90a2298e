/*
 * A button that shows the chosen option and opens a list of all options below itself. Only `open`
 * is kept here; the choice belongs to the owner, who gets a key through `handleChangeOption` and
 * passes it back as `value`. While the list is open, a dimmed area behind it catches taps outside
 * and closes it.
 */
import {useState} from 'react'
import {Pressable, ScrollView, StyleSheet, View} from 'react-native'
import {labelled} from '~/base/texts/formats'
import {textOf} from '~/base/texts/strings'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {KeyView} from '~/ui/inputs/KeyView'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface DropdownProps {
  /** Key of the chosen option. */
  value: string
  /** Keys with their labels: a key of the texts, or the text itself. */
  options: Readonly<Record<string, string>>
  /**
   * Of the button and the list alike. The label has 40 less: 20 of padding, 7 of gap and 13 for
   * the arrow. At a width of 160 a label of 16 letters is reckoned at 131.2, over the 120 left,
   * and gets the smaller type.
   */
  width: number
  handleChangeOption: (key: string) => void
  disabled?: boolean
  accessibilityLabel?: string
}
/** The usual width of one, in points. */
const LETTER = 8.2

/**
 * `open` lifts the whole control above its siblings, as the list and the dimmed area reach beyond
 * its bounds. Within it, the list's `zIndex` keeps it above the dimmed area.
 */
const useStyles = themedStyles(({look}) => ({
  place: {zIndex: 1},
  open: {zIndex: 1000},
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 7,
    minHeight: 36,
    borderRadius: 10,
    paddingVertical: 5,
    paddingHorizontal: 10,
    backgroundColor: look.raised,
    boxShadow: `0px 3px 0px ${look.raisedEdge}`,
  },
  label: {fontWeight: '800', textAlign: 'center', flexShrink: 1},
  longLabel: {fontSize: 12.5, lineHeight: 14},
  off: {opacity: 0.5},
  dim: {position: 'absolute', left: -5000, top: -5000, width: 100_000, height: 100_000, backgroundColor: '#00000077'},
  list: {position: 'absolute', top: '100%', right: 0, marginTop: 4, zIndex: 2},
  card: {
    borderRadius: 10,
    paddingVertical: 4,
    maxHeight: 300,
    backgroundColor: look.card,
    boxShadow: `0px 4px 0px ${look.cardEdge}`,
  },
  option: {minHeight: 38, justifyContent: 'center', paddingVertical: 5, paddingHorizontal: 12},
  chosen: {backgroundColor: look.well},
}))

/** One choice from a short list, which opens in place. */
export function Dropdown({value, options, width, handleChangeOption, disabled, accessibilityLabel}: DropdownProps) {
  const styles = useStyles()
  const [open, setOpen] = useState(false)
  // Looks the option up as a key of the texts first, then takes it as the text itself. A key that
  // is not among the options gives an empty label.
  const label = (key: string) => textOf(options[key] ?? '') ?? options[key] ?? ''
  // Escape and a tap outside also end here, with the current `value`, so the owner must expect a
  // call that changes nothing.
  const pick = (key: string) => {
    handleChangeOption(key)
    setOpen(false)
  }
  // The arrow keys choose at once, whether the list is open or not, and leave it as it is. Beyond
  // either end the key is undefined and nothing happens. With an unknown `value` the index is -1,
  // so down picks the first option and up does nothing.
  const next = (by: number) => () => {
    // Keys that look like whole numbers come first and in ascending order, whatever order the
    // owner wrote them in; the list below follows the same order.
    const all = Object.keys(options)
    const key = all[all.indexOf(value) + by]
    if (key !== undefined) handleChangeOption(key)
  }
  return (
    <KeyView
      style={[styles.place, {width}, open && styles.open]}
      keys={{...(open && {Escape: () => pick(value)}), ArrowDown: next(1), ArrowUp: next(-1)}}
    >
      {open && <Pressable aria-hidden tabIndex={-1} style={styles.dim} onPress={() => pick(value)} />}
      <Touchable
        onPress={() => setOpen(!open)}
        disabled={disabled}
        role="combobox"
        aria-expanded={open}
        accessibilityLabel={accessibilityLabel ? labelled(accessibilityLabel, label(value)) : label(value)}
        style={[styles.button, {width}, disabled && styles.off]}
      >
        <ThemedText
          numberOfLines={2}
          style={[styles.label, label(value).length * LETTER > width - 40 && styles.longLabel]}
        >
          {label(value)}
        </ThemedText>
        <ThemedIcon name={open ? 'angle-up' : 'angle-down'} size={13} disabled />
      </Touchable>
      {open && (
        <Motion name="zoomIn" duration={300} style={[styles.list, {width}]}>
          <View role={'listbox' as 'list'} style={styles.card}>
            <ScrollView style={sheet.scroll}>
              {Object.keys(options).map(key => (
                <Touchable
                  key={key}
                  noSound
                  role="option"
                  aria-selected={key === value}
                  onPress={() => pick(key)}
                  style={[styles.option, key === value && styles.chosen]}
                >
                  <ThemedText style={sheet.choice}>{label(key)}</ThemedText>
                </Touchable>
              ))}
            </ScrollView>
          </View>
        </Motion>
      )}
    </KeyView>
  )
}
/**
 * Without `flexGrow: 0` the scroll view would try to fill its card; so it is as tall as its
 * options until the card's `maxHeight` makes it scroll.
 */
const sheet = StyleSheet.create({scroll: {flexGrow: 0}, choice: {fontWeight: '600'}})
