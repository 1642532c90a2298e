import {useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {Tabs, type Tab} from '~/ui/inputs/Tabs'
import {GesturesView} from '~/ui/layout/layout'

interface TabbedListDialogProps<K extends string> extends DialogProps {
  /** Only the open tab's content is mounted. It gets a height, so it can be a `List` or a `LoadState` around one. */
  tabs: readonly (Tab<K> & {readonly content: ReactNode})[]
  initialTab?: K
  onTabChange?: (key: K) => void
  swipeDisabled?: boolean
  /** A swipe past the last tab leads to the first, and back. */
  wrapsAround?: boolean
}

/** Lists side by side, changed by tab or swipe. Its height stays the same between them; children stand above the list. */
export function TabbedListDialog<K extends string>({
  tabs,
  initialTab,
  onTabChange,
  swipeDisabled,
  wrapsAround,
  children,
  ...dialog
}: TabbedListDialogProps<K>) {
  const [chosen, setChosen] = useState(initialTab)
  const open = tabs.find(({key}) => key === chosen) ?? tabs[0]
  const choose = (key: K) => {
    setChosen(key)
    onTabChange?.(key)
  }
  const step = (by: number) => () => {
    if (!open || swipeDisabled) return
    const index = tabs.indexOf(open) + by
    const next = wrapsAround ? tabs.at(index % tabs.length) : tabs[index]
    if (next) choose(next.key)
  }
  return (
    <Dialog positiveBtnText={strings.common_ok} {...dialog} scrollDisabled>
      <View style={styles.body}>
        {open && tabs.length > 1 && (
          <Tabs tabs={tabs} value={open.key} onChange={choose} fitting={4} accessibilityLabel={dialog.title} />
        )}
        {children}
        <GesturesView key={open?.key} handleLeft={step(-1)} handleRight={step(1)}>
          {open?.content}
        </GesturesView>
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({body: {height: 520, flexShrink: 1, minHeight: 0, gap: 10}})
