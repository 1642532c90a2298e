/*
 * Draws the clan members as a table with sortable headers. The settings in the store decide on
 * columns and order: a press on a header dispatches a new sort key or direction, the selectors
 * give new rows, and the table renders from them. Header and rows take their widths from the same
 * cells by the same rule, so they line up without being measured. The sideways offset goes through
 * a context to the name cells, which move against it.
 */
import {createContext, use, useDeferredValue, useState, type ReactNode} from 'react'
import {I18nManager, View, type StyleProp, type ViewStyle} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {loadFigures, NAME, shownColumns, type Cell, type Column} from '~/clans/members/columns'
import {updateMemberDetailSettings} from '~/clans/operations/members'
import {SORT_KEYS} from '~/clans/records/memberDetails'
import {type MemberDetailsRow, KEY_MEMBER_DETAILS_SETTINGS, sortedMemberDetails} from '~/clans/state/memberDetails'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ScrollView} from '~/ui/layout/layout'
import {List} from '~/ui/layout/List'
import {LoadFailedBar} from '~/ui/layout/LoadState'
import {Icon, ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles, useTheme} from '~/ui/theme'

const CURRENCIES = {
  gold: {picture: 'silver_coin', label: 'reward_gold'},
  gems: {picture: 'gem', label: 'reward_gems'},
} as const

/**
 * A press on the active column turns its order round, and a press on another one makes that the
 * sort key. The settings are read when the operation runs, not when the button is drawn, so two
 * quick presses flip `desc` from false to true and back to false.
 */
const setActiveOrChangeOrder =
  (sortBy: number): Operation =>
  (dispatch, getState) => {
    const settings = KEY_MEMBER_DETAILS_SETTINGS(getState())
    const next = settings.sortBy === sortBy ? settings.copy({desc: !settings.desc}) : settings.sortedBy(sortBy)
    dispatch(updateMemberDetailSettings(next))
  }

/**
 * Adds up the least widths: the two currency cells of a donated column, 72 each, give 144 for the
 * header above them.
 */
const widthOf = (cells: readonly Cell[]) => cells.reduce((sum, {width}) => sum + width, 0)
/**
 * The width is also the grow factor, so spare room is shared in proportion. Cells of 120 and 72
 * with 96 to spare grow by 60 and 36, to 180 and 108.
 */
const sized = (width: number) => ({width, flexGrow: width})
/** By position: sorting then changes texts, and mounts no row. */
const keyOf = (_: MemberDetailsRow, index: number) => String(index)

/** Scrolls sideways; the rows scroll under the header. The names stay in view. */
export function MemberTable({style}: {readonly style: StyleProp<ViewStyle>}) {
  const styles = useStyles()
  // Sorting changes every cell in view; deferred, they render in short slices.
  const rows = useDeferredValue(useQuery(sortedMemberDetails))
  // Not deferred like the rows, so a change of columns shows in the header and in the rows in the
  // same render.
  const columns = useQuery(shownColumns)
  // The key names only the columns that load something. Showing or hiding the level, for example,
  // leaves it as it was.
  const load = useLoad(loadFigures(), columns.flatMap(({key, load}) => (load ? [key] : [])).join())
  // Rows know cells, not columns; flattening keeps the order of the header, with two cells in a
  // row for a column with two currencies.
  const cells = columns.flatMap(column => column.cells)
  // Dims the table only if a shown column waits for figures. Without such a column loadFigures has
  // nothing to fetch, and the rows stay readable.
  const isLoading = load.status === 'loading' && columns.some(column => column.load)
  return (
    <View style={style}>
      <LoadFailedBar load={load} text={strings.clan_member_details_load_failed} />
      <SidewaysScroll>
        <View style={[styles.grows, {width: NAME.width + widthOf(cells)}, isLoading && styles.waiting]}>
          <View style={styles.header}>
            <Pinned>
              <View style={styles.buttons}>
                <SortButton cell={NAME} label={strings.common_username} />
              </View>
            </Pinned>
            {columns.map(column => (
              <ColumnHeader key={column.key} column={column} />
            ))}
          </View>
          <List
            testID="member-rows"
            items={rows}
            keyOf={keyOf}
            accessibilityLabel={strings.clan_members}
            draw={(row, index) => <MemberRow row={row} cells={cells} isBanded={index % 2 === 1} />}
          />
        </View>
      </SidewaysScroll>
      {isLoading && <ThemedActivityIndicator accent size="large" style={styles.spinner} />}
    </View>
  )
}

const ScrollOffset = createContext(0)

/** Holds the offset itself, so that scrolling renders only what is `Pinned`. */
function SidewaysScroll({children}: {readonly children: ReactNode}) {
  // `children` is made by the parent and stays the same element when the offset changes. React
  // therefore skips it and renders just the readers of the context.
  const styles = useStyles()
  const [offset, setOffset] = useState(0)
  return (
    <ScrollView
      horizontal
      scrollEventThrottle={16}
      onScroll={({nativeEvent}) => setOffset(nativeEvent.contentOffset.x)}
      style={styles.fill}
      contentContainerStyle={styles.grows}
    >
      <ScrollOffset value={I18nManager.isRTL ? 0 : offset}>{children}</ScrollOffset>
    </ScrollView>
  )
}

/**
 * The pinned style has a background and a zIndex, so the cells that slide beneath are covered.
 * `style` comes after it, which lets a banded row put its own background in place of the card's.
 */
function Pinned({style, children}: {readonly style?: StyleProp<ViewStyle>; readonly children: ReactNode}) {
  const styles = useStyles()
  // Makes up for the scrolling: at an offset of 80 the content has moved 80 to the left, and the
  // cell is shifted 80 to the right. In right-to-left layouts the context gives 0 and nothing is
  // shifted.
  const translateX = use(ScrollOffset)
  return <View style={[sized(NAME.width), styles.pinned, style, {transform: [{translateX}]}]}>{children}</View>
}

/**
 * The buttons share the width of the column evenly, whereas the rows use the width of each cell.
 * The cells of one column must therefore be equally wide, or its headers no longer stand above
 * their figures. The label gets a line of its own only above several cells, whose buttons show
 * pictures instead.
 */
function ColumnHeader({column: {label, cells}}: {readonly column: Column}) {
  const styles = useStyles()
  return (
    <View style={sized(widthOf(cells))}>
      {cells.length > 1 && (
        <ThemedText variant="caption" secondary numberOfLines={1} style={styles.group}>
          {label()}
        </ThemedText>
      )}
      <View style={styles.buttons}>
        {cells.map(cell => (
          <SortButton key={cell.sortKey} cell={cell} label={label()} />
        ))}
      </View>
    </View>
  )
}

function SortButton({cell, label}: {readonly cell: Cell; readonly label: string}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // The settings hold the sort key as its index in SORT_KEYS, so the key of the cell is turned
  // into that number before it is compared or dispatched.
  const sortBy = SORT_KEYS.indexOf(cell.sortKey)
  // Both queries give booleans rather than the settings. When another header is pressed, the
  // results change just for the old and the new active button, since `isActive &&` keeps the
  // others at false whatever `desc` is.
  const isActive = useQuery(state => KEY_MEMBER_DETAILS_SETTINGS(state).sortBy === sortBy)
  const isReversed = useQuery(state => isActive && KEY_MEMBER_DETAILS_SETTINGS(state).desc)
  const currency = cell.currency && CURRENCIES[cell.currency]
  // Two buttons of one column have the same label, so the currency is added for screen readers, as
  // in "Donated: All time (Gems)".
  const name = currency ? `${label} (${strings[currency.label]})` : label
  return (
    <Touchable
      aria-pressed={isActive}
      accessibilityLabel={strings.formatString(strings.clan_member_details_sort, name)}
      onPress={() => dispatch(setActiveOrChangeOrder(sortBy))}
      style={[styles.button, cell.isText && styles.textButton]}
    >
      {currency ? (
        <Picture name={currency.picture} size={20} />
      ) : (
        <ThemedText variant="caption" secondary accent={isActive} numberOfLines={2} style={styles.label}>
          {label}
        </ThemedText>
      )}
      {isActive && <ThemedIcon name={isReversed ? 'angle-up' : 'angle-down'} size={12} accent />}
    </Touchable>
  )
}

interface MemberRowProps {
  readonly row: MemberDetailsRow
  readonly cells: readonly Cell[]
  /**
   * Follows the position and not the member, so the stripes keep alternating after sorting.
   */
  readonly isBanded: boolean
}

/**
 * Draws one member with the cells in header order. The own row stands out by its accent colour.
 */
function MemberRow({row, cells, isBanded}: MemberRowProps) {
  const styles = useStyles()
  const {look} = useTheme()
  return (
    <View style={[styles.row, isBanded && styles.banded]}>
      <Pinned style={[styles.name, isBanded && styles.banded]}>
        <ThemedText variant="caption" accent={row.isSelf} numberOfLines={1} style={styles.text}>
          {NAME.value(row)}
        </ThemedText>
      </Pinned>
      {cells.map(({sortKey, width, isText, value}) => {
        // The type of the value decides how it is drawn: a boolean, as in the quest column,
        // becomes an icon with a spoken label, a string becomes text. An empty string, as for a
        // member without flair, still takes up the width of its cell, so the cells after it stay
        // under their headers.
        const shown = value(row)
        return typeof shown === 'boolean' ? (
          <View
            key={sortKey}
            role="img"
            aria-label={shown ? strings.clans_quests_takes_part : strings.clans_quests_sits_out}
            style={[sized(width), styles.mark]}
          >
            <Icon name={shown ? 'check' : 'times'} size={15} color={shown ? look.success : look.muted} />
          </View>
        ) : (
          <ThemedText
            key={sortKey}
            variant={row.isSelf ? 'caption' : 'small'}
            accent={row.isSelf}
            numberOfLines={1}
            style={[sized(width), isText ? styles.text : styles.figure]}
          >
            {shown}
          </ThemedText>
        )
      })}
    </View>
  )
}

/**
 * The height of a row is fixed and its texts are cut to one line, so no value can change the
 * height. The spinner is positioned absolutely, so it lies over the dimmed table and moves nothing
 * when it comes or goes.
 */
const useStyles = themedStyles(({look}) => ({
  fill: {flex: 1, minHeight: 0},
  grows: {flexGrow: 1},
  waiting: {opacity: 0.3},
  spinner: {position: 'absolute', top: 100, alignSelf: 'center'},
  header: {flexDirection: 'row', alignItems: 'flex-end', marginBottom: 4, borderBottomWidth: 2, borderColor: look.line},
  group: {textAlign: 'center'},
  buttons: {flexDirection: 'row'},
  button: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4, minHeight: 40},
  textButton: {justifyContent: 'flex-start', paddingStart: 10},
  label: {flexShrink: 1},
  row: {flexDirection: 'row', alignItems: 'center', height: 38, borderRadius: 10},
  pinned: {zIndex: 1, alignSelf: 'stretch', justifyContent: 'flex-end', backgroundColor: look.card},
  name: {justifyContent: 'center', borderTopStartRadius: 10, borderBottomStartRadius: 10},
  banded: {backgroundColor: look.well},
  mark: {alignItems: 'center'},
  text: {paddingStart: 10},
  figure: {textAlign: 'center'},
}))
