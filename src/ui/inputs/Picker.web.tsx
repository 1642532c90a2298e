/*
 * Draws a select element with one option for each item and reports a choice through the caller's
 * callback. The caller holds the value and has to hand the new one back for it to show.
 */
import type {ChangeEvent} from 'react'
import {element} from '~/ui/element.web'
import {FONT} from '~/ui/fonts'
import {useTheme} from '~/ui/theme'
import type {PickerProps} from '~/ui/sharedProps'

/**
 * Encoded, since the double quotes in the markup would end the url string and the # of the colour
 * would start a fragment. It stands in for the arrow that appearance 'none' takes away.
 */
const CARET = `url("data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="12" height="8"><path d="M1 1l5 5 5-5" fill="none" stroke="#8f8a98" stroke-width="2" stroke-linecap="round"/></svg>',
)}")`

/** The browser's own chooser: it knows the keyboard, long lists and small screens. */
export function ThemedPicker<V extends string | number>({
  items,
  selectedValue,
  onValueChange,
  accessibilityLabel,
}: PickerProps<V>) {
  const {look} = useTheme()
  // Goes by position, because the DOM gives an option's value back as text: 3 would return as "3".
  // So the options must stay in the order of items.
  const choose = (event: ChangeEvent<HTMLSelectElement>) => onValueChange(items[event.target.selectedIndex]!.value)
  return element('select', {
    value: selectedValue,
    onChange: choose,
    'aria-label': accessibilityLabel,
    style: {
      fontFamily: FONT,
      fontWeight: '600',
      fontSize: 16,
      height: 44,
      paddingHorizontal: 10,
      borderWidth: 0,
      borderRadius: 12,
      backgroundColor: look.well,
      cursor: 'pointer',
      maxWidth: '100%',
      appearance: 'none',
      paddingRight: 34,
      backgroundImage: CARET,
      backgroundRepeat: 'no-repeat',
      backgroundPosition: 'right 12px center',
      color: look.text,
    },

    children: items.map(({value, label}) => (
      <option key={value} value={value} style={{color: look.text, background: look.card}}>
        {label}
      </option>
    )),
  })
}
