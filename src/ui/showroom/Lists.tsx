/*
 * Tries out long lists and a drawer. One array of lines feeds both a chat that sticks to its end
 * and an inventory in three columns, so each button that adds lines changes both at once. Lines
 * are added at either end with ids that continue the sequence, which keeps the keys unique. The
 * drawer is opened and closed through its ref, not through state.
 */
import {useRef, useState} from 'react'
import {View} from 'react-native'
import {DrawerLayout, type DrawerHandle} from '~/ui/layout/layout'
import {Card} from '~/ui/layout/Card'
import {List} from '~/ui/layout/List'
import {MainButton} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'

/**
 * 25 words, more than the 21 that `line` takes at most.
 */
const words =
  'I saw nothing last night, honestly. Three was quiet on both days, and that is what I would do if I were one of them.'.split(
    ' ',
  )
/**
 * The text depends on the id alone, so a line keeps its length whenever it is made. Id 3 gives 21
 * % 20 = 1 and so three words, 'I saw nothing'. `Math.abs` is for the older lines with negative
 * ids: -50 would otherwise give 2 - 10, and `slice` would count from the end.
 */
const line = (id: number) => ({id, text: words.slice(0, 2 + (Math.abs(id * 7) % 20)).join(' ')})
const many = (from: number, count: number) => Array.from({length: count}, (_, index) => line(from + index))

export function Lists() {
  // Passed as a function so that the 400 lines, 0 to 399, are made only for the first render.
  // Lines are added and never removed, so the buttons can rely on a first and a last one.
  const [lines, setLines] = useState(() => many(0, 400))
  // Null until the drawer has mounted, hence the `?.` in the handlers.
  const drawer = useRef<DrawerHandle>(null)
  return (
    <DrawerLayout
      ref={drawer}
      drawerWidth={300}
      renderNavigationView={() => (
        <View style={{padding: 20, gap: 12}}>
          <ThemedText variant="title">Friends</ThemedText>
          <MainButton title="Close" onPress={() => drawer.current?.closeDrawer()} />
        </View>
      )}
    >
      <View style={{flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 12}}>
        <MainButton
          title="Send a message"
          medium
          isFilled
          onPress={() => setLines([...lines, line(lines.at(-1)!.id + 1)])}
        />
        <MainButton title="Older ones" medium onPress={() => setLines([...many(lines[0]!.id - 50, 50), ...lines])} />
        <MainButton title="Drawer" medium onPress={() => drawer.current?.openDrawer()} />
      </View>
      <View style={{flex: 1, flexDirection: 'row', gap: 14, padding: 12, paddingTop: 0}}>
        <Card flush style={{flex: 1}}>
          <List
            testID="chat"
            items={lines}
            keyOf={({id}) => String(id)}
            sticksToEnd
            padding={14}
            gap={8}
            accessibilityLabel="Chat"
            draw={({id, text}) => (
              <ThemedText>
                <ThemedText variant="span" secondary style={{fontWeight: '800'}}>
                  {id} Osk{' '}
                </ThemedText>
                {text}
              </ThemedText>
            )}
          />
        </Card>
        <Card flush style={{flex: 1}}>
          <List
            testID="items"
            items={lines}
            keyOf={({id}) => String(id)}
            columns={3}
            gap={10}
            padding={12}
            header={<ThemedText variant="heading">Inventory</ThemedText>}
            draw={({id}) => (
              <View style={{alignItems: 'center'}}>
                <Picture name="icon_seer_filled" size={44} lazy />
                <ThemedText variant="small">{id}</ThemedText>
              </View>
            )}
          />
        </Card>
      </View>
    </DrawerLayout>
  )
}
