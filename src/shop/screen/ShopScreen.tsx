/*
 * Lays the shop out as a list of rows of sections, under chips that scroll to them. The store
 * decides which sections are shown; the window decides how they share rows and how many columns
 * each gets. The chips, the currency buttons and the route all scroll through one function, which
 * finds the row by section id.
 */
import {useEffect, useEffectEvent, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {SCREEN_SHOP, type ShopParams} from '~/base/screenIds'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useWhenBack} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {loadShop} from '~/shop/screen/operations'
import {sections, type Section} from '~/shop/screen/sections'
import {goldOffers} from '~/shop/state/gemOffers'
import {Chip} from '~/ui/inputs/Chip'
import {ScrollView} from '~/ui/layout/layout'
import {Currencies} from '~/ui/indicators/Currencies'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useHasTwoColumns, useIsLargeWindow} from '~/ui/layout/window'
import type {ListHandle} from '~/ui/sharedProps'

type Row = readonly Section[]

/**
 * On a wide window, neighbouring narrow sections share a row; the order never changes. Narrow,
 * narrow, broad, narrow gives rows of 2, 1 and 1. Looking at a row's first section is enough,
 * since a row that starts narrow only takes in narrow ones.
 */
function rowsOf(shown: readonly Section[], isWide: boolean): Row[] {
  const rows: Section[][] = []
  for (const section of shown) {
    const last = rows.at(-1)
    if (isWide && section.isNarrow && last?.[0]?.isNarrow) last.push(section)
    else rows.push([section])
  }
  return rows
}

export function ShopScreen({route}: {route?: {params?: ShopParams}}) {
  const isLarge = useIsLargeWindow()
  const isTablet = useHasTwoColumns()
  const load = useLoad(loadShop())
  // What was bought on the way may no longer be offered.
  useWhenBack(load.reload)
  // Gold offers stand for all prices here: without them there are no chips, and the load state is
  // told that it has no data.
  const hasPrices = useQuery(state => goldOffers(state).length > 0)
  // The filter builds a new array each time, so the items are compared instead of the array, which
  // would look changed on every read.
  const shown = useQuery(state => sections.filter(({isShown}) => isShown(state)), sameItems)
  const list = useRef<ListHandle>(null)

  const rows = rowsOf(shown, isLarge)
  // An id that is missing or not on show finds no row, and nothing happens. Sections that share a
  // row scroll to the same place.
  const scrollTo = (sectionId: string | undefined, animated = true) => {
    const index = rows.findIndex(row => row.some(({id}) => id === sectionId))
    if (index >= 0) list.current?.scrollToIndex(index, animated)
  }
  const params = route?.params
  // Reads the latest rows without making them a dependency. Otherwise each change of the rows
  // would pull the player back to the requested section.
  const showRequestedSection = useEffectEvent(() => scrollTo(params?.section, false))
  // Runs again once loading is done, because the requested row may not exist before that.
  useEffect(() => showRequestedSection(), [params, load.hasLoaded])

  const drawRow = (row: Row) => (
    <View style={styles.row}>
      {row.map(({id, Component, columns: [phone, tablet, wide]}) => (
        <View key={id} style={styles.section}>
          <Component columns={isLarge ? wide : isTablet ? tablet : phone} />
        </View>
      ))}
    </View>
  )
  return (
    <Screen
      id={SCREEN_SHOP}
      width="full"
      header={
        <Navbar title={strings.loot_box_shop} withBorder>
          <Currencies handleBuyGold={() => scrollTo('gold')} handleGemsPressed={() => scrollTo('gems')} />
        </Navbar>
      }
    >
      {hasPrices && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={styles.ways}
          contentContainerStyle={styles.wayList}
        >
          {shown.map(({id, title}) => (
            <Chip key={id} label={strings[title]} onPress={() => scrollTo(id)} />
          ))}
        </ScrollView>
      )}
      <LoadState load={load} hasData={hasPrices} failedTitle={strings.shop_load_failed}>
        <List
          ref={list}
          isWhole
          items={rows}
          keyOf={row => row[0]!.id}
          draw={drawRow}
          accessibilityLabel={strings.loot_box_shop}
          style={styles.list}
        />
      </LoadState>
    </Screen>
  )
}

const styles = StyleSheet.create({
  list: {flex: 1},
  ways: {flexGrow: 0, flexShrink: 0},
  wayList: {flexGrow: 1, justifyContent: 'center', gap: 7, paddingHorizontal: 14, paddingVertical: 8},
  row: {
    flexDirection: 'row',
    alignSelf: 'center',
    gap: 28,
    width: '100%',
    maxWidth: 1240,
    paddingHorizontal: 14,
    paddingTop: 14,
    paddingBottom: 8,
  },
  section: {flex: 1},
})
