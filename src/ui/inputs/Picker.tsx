/*
 * A button shows the label of the chosen item and opens a list over the screen; pressing a row
 * closes the list and hands the row's value to the caller. The caller holds the choice, and the
 * only state here is whether the list is open. Cancel and the system's request to close, such as
 * Android's back button, leave the choice as it was.
 */
import {useState} from 'react'
import {Modal, StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {Card} from '~/ui/layout/Card'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {List} from '~/ui/layout/List'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import type {PickerProps} from '~/ui/sharedProps'

/** One choice from a long list, which opens over the screen. */
export function ThemedPicker<V extends string | number>({
  items,
  selectedValue,
  onValueChange,
  accessibilityLabel,
}: PickerProps<V>) {
  const [open, setOpen] = useState(false)
  // Picking the value that is already chosen only closes the list, so the caller hears of real
  // changes alone.
  const pick = (value: V) => {
    setOpen(false)
    if (value !== selectedValue) onValueChange(value)
  }
  // A value that no item has gives an empty label instead of an error; trim then drops the space
  // left over in the button's accessibility label.
  const label = items.find(({value}) => value === selectedValue)?.label ?? ''
  return (
    <>
      <Touchable
        onPress={() => setOpen(true)}
        accessibilityLabel={`${accessibilityLabel ?? ''} ${label}`.trim()}
        style={styles.button}
      >
        <ThemedText numberOfLines={1} style={styles.label}>
          {label}
        </ThemedText>
        <ThemedIcon name="angle-down" size={14} disabled />
      </Touchable>
      <Modal visible={open} transparent animationType="fade" onRequestClose={() => setOpen(false)}>
        <View style={styles.over}>
          <Card flush style={styles.sheet}>
            <List
              items={items}
              keyOf={({value}) => String(value)}
              draw={item => (
                <Touchable
                  onPress={() => pick(item.value)}
                  aria-selected={item.value === selectedValue}
                  style={styles.row}
                >
                  <ThemedText accent={item.value === selectedValue}>{item.label}</ThemedText>
                </Touchable>
              )}
            />
            <Touchable onPress={() => setOpen(false)} style={styles.row}>
              <ThemedText accent>{strings.common_cancel}</ThemedText>
            </Touchable>
          </Card>
        </View>
      </Modal>
    </>
  )
}
const styles = StyleSheet.create({
  button: {flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44},
  label: {flexShrink: 1},
  over: {flex: 1, justifyContent: 'center', padding: 24, backgroundColor: '#00000077'},
  sheet: {height: '70%'},
  row: {minHeight: 48, justifyContent: 'center', paddingHorizontal: 18},
})
