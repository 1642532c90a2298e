/** The one grid of the inventory. Each cell subscribes to its own marks, so a tap draws only the cells that it changes. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {shallowEqual} from 'react-redux'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ItemRarity} from '~/core/records/rarity'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import type {ItemKind, Marks} from '~/inventory/kinds/kind'
import {mainCategoryOf} from '~/inventory/records/categories'
import {costOf} from '~/inventory/records/claimable'
import {KEY_CATEGORY, KEY_COLUMNS_COUNT, KEY_SHOW_NEW_ONLY} from '~/inventory/state/dressing'
import {setting} from '~/settings/state'
import {costText} from '~/shop/purchase/state'
import {Motion} from '~/ui/animation/Motion'
import {Deferred} from '~/ui/layout/Deferred'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {colors} from '~/ui/palette'

/**
 * This lies on each side of the list, so the width formulas below take it off twice.
 */
const PADDING = 6
/** On both sides of a cell together. */
const CELL_MARGINS = 10
/**
 * The least room for one column, cell margins included, as long as the minimum of two columns does
 * not squeeze it.
 */
const COLUMN_WIDTH = {small: 90, large: 135}

/**
 * A small window of width 390 leaves 378 after the padding, and 378 / 90 gives 4 columns; a large
 * one of 1000 leaves 988, and 988 / 135 gives 7. Below that the floor of 2 holds: a width of 150
 * would give 1 and still gets 2 narrower columns.
 */
export const defaultColumns = (width: number, isLarge: boolean) =>
  Math.max(2, Math.floor((width - 2 * PADDING) / COLUMN_WIDTH[isLarge ? 'large' : 'small']))

/**
 * Builds the spoken label of a cell from the same marks that it draws, so both tell the same
 * state. A level of 0 is left out like a missing one, but a count is tested against undefined, so
 * an owned count of 0 is still read aloud.
 */
function describe(label: string, {rarity, silverPrice, rosePrice, gemPrice, minLevel, equipped, count}: Marks) {
  const cost = costOf({costInSilver: silverPrice, costInRoses: rosePrice, costInGems: gemPrice})
  const parts = [label]
  if (rarity) parts.push(ItemRarity.getStringForRarity(rarity))
  if (minLevel) parts.push(strings.formatString(strings.level_label, minLevel))
  if (equipped) parts.push(strings.item_equipped)
  if (count !== undefined) parts.push(strings.formatString(strings.inventory_owned_count, count))
  if (cost) parts.push(costText(cost))
  return listText(parts)
}

/**
 * Joins one item to its kind: the kind supplies the selectors, the picture and the operations, and
 * this cell only dispatches them. The marks are compared field by field, so a new object with
 * equal fields causes no new drawing.
 */
export function KindCell<T>({kind, item, width}: {kind: ItemKind<T>; item: T; width: number}) {
  const dispatch = useDispatch()
  const marks = useQuery(kind.marks(item), shallowEqual)
  const label = useQuery(state => kind.label(item, state))
  // These two are split off because the rest is spread onto InventoryItemCell as props. isNew is
  // drawn here as a pulsing dot, and isLimited only decides whether the cell gets a handler for
  // the offer.
  const {isNew, isLimited, ...cellMarks} = marks
  // longPress and showOffer are optional. Without them the handlers stay undefined instead of
  // becoming functions that do nothing.
  const {Picture, Corner, longPress, showOffer} = kind
  return (
    <>
      <InventoryItemCell
        {...cellMarks}
        isSquare
        testID={`tap-${kind.keyOf(item)}`}
        itemWidthOverwrite={width}
        containerInner={kind.fillsCell ? StyleSheet.absoluteFill : undefined}
        accessibilityLabel={describe(label, marks)}
        handleClick={() => dispatch(kind.tap(item))}
        onLongPress={longPress && (() => dispatch(longPress(item)))}
        handleShowLimitedInfo={isLimited && showOffer ? () => dispatch(showOffer(item)) : undefined}
      >
        <Picture item={item} marks={marks} />
      </InventoryItemCell>
      {Corner && <Corner item={item} />}
      {isNew && <Motion name="hintPulse" duration={4000} repeat={Infinity} style={styles.newMark} />}
    </>
  )
}

/** The list renders all the rows in view in one go, so it gets only their sizes and the cells follow. */
function CellPlace<T>({kind, item, width}: {kind: ItemKind<T>; item: T; width: number}) {
  // The height stands outside Deferred, so the row has its full size before the cell is there.
  // With a cell width of 84 the place is 94 high.
  return (
    <View testID={`item-${kind.keyOf(item)}`} style={{height: width + CELL_MARGINS}}>
      <Deferred>
        <KindCell kind={kind} item={item} width={width} />
      </Deferred>
    </View>
  )
}

/**
 * Picks the text by the filters that emptied the list. The hidden filter counts only in the
 * clothing category and goes before the new filter: with both on, clothing reports no hidden
 * items, while another category reports no new ones.
 */
function NoItems() {
  const isClothing = useQuery(state => mainCategoryOf(KEY_CATEGORY(state)) === 'MAIN_CLOTHES')
  const hiddenOnly = useQuery(setting('inventoryShowHiddenOnly'))
  const newOnly = useQuery(KEY_SHOW_NEW_ONLY)
  if (hiddenOnly && isClothing) return <EmptyState text={strings.inventory_no_hidden_items} />
  return <EmptyState text={newOnly ? strings.inventory_no_new_items : strings.inventory_no_items} />
}

function Grid<T>({kind, width}: {kind: ItemKind<T>; width: number}) {
  const items = useQuery(kind.items)
  const chosenColumns = useQuery(KEY_COLUMNS_COUNT)
  const isLarge = useIsLargeWindow()
  const room = width - 2 * PADDING
  // A large window ignores the player's chosen number of columns; a small one uses it and falls
  // back to the default when none is set.
  const columns = (isLarge ? undefined : chosenColumns) ?? defaultColumns(width, isLarge)
  // Rounding down before the margins come off keeps a row within the room: at width 390 with 4
  // columns, 378 / 4 gives 94 and a cell of 84, and four places of 94 take 376 of the 378.
  const cellWidth = Math.floor(room / columns) - CELL_MARGINS
  return (
    <List
      testID="inventory-items"
      accessibilityLabel={kind.title()}
      items={items}
      keyOf={kind.keyOf}
      columns={columns}
      gap={0}
      padding={PADDING}
      draw={item => <CellPlace kind={kind} item={item} width={cellWidth} />}
      empty={<NoItems />}
      footer={kind.Footer && <kind.Footer />}
    />
  )
}

/**
 * This is a component of its own because useLoad is a hook and may not be called conditionally;
 * ItemsList chooses between the two grids instead. A kind without loadKey passes undefined as the
 * key.
 */
function FetchedGrid<T>({
  kind,
  width,
  fetch,
}: {
  kind: ItemKind<T>
  width: number
  fetch: () => Operation<Promise<unknown>>
}) {
  const key = useQuery(state => kind.loadKey?.(state))
  const load = useLoad(fetch(), key)
  return (
    <LoadState load={load}>
      <Grid kind={kind} width={width} />
    </LoadState>
  )
}

/**
 * Nothing is drawn until the first layout gives a width, since the columns depend on it. A later
 * layout of width 0 keeps the old width, so the grid is not unmounted and built again. The
 * category is the key of the grid, so a change of category starts it with fresh state.
 */
export function ItemsList({kind, category}: {kind: ItemKind; category: string}) {
  const [width, setWidth] = useState(0)
  return (
    <View style={styles.area} onLayout={({nativeEvent}) => setWidth(old => nativeEvent.layout.width || old)}>
      {width > 0 &&
        (kind.load ? (
          <FetchedGrid key={category} kind={kind} width={width} fetch={kind.load} />
        ) : (
          <Grid key={category} kind={kind} width={width} />
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  area: {flex: 1, minHeight: 0},
  newMark: {
    position: 'absolute',
    left: 10,
    bottom: 22,
    width: 14,
    height: 14,
    borderRadius: 7,
    borderWidth: 2,
    borderColor: 'white',
    backgroundColor: colors.cardRarityRare,
    pointerEvents: 'none',
  },
})
