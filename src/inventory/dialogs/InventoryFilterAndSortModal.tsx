/** Every tap takes effect and is saved at once. */
import {useState, type ReactNode} from 'react'
import {useWindowDimensions} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {inventoryApi} from '~/inventory/api'
import {AvatarItemTagSelection} from '~/inventory/components/AvatarItemTagSelection'
import {defaultColumns} from '~/inventory/components/ItemsList'
import {MODAL_INVENTORY_FILTER_AND_SORT} from '~/inventory/dialogIds'
import * as filters from '~/inventory/operations/filters'
import {EXTRA_ITEMS} from '~/inventory/records/itemTags'
import * as dressing from '~/inventory/state/dressing'
import {favoriteItemIdsAsSet} from '~/inventory/state/lists'
import {featureFlag} from '~/settings/featureFlags/state'
import {changeSettings} from '~/settings/operations'
import type {Settings} from '~/settings/records/settings'
import {setting} from '~/settings/state'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Chip, Chips, ChipSection} from '~/ui/inputs/Chip'
import {ChoiceTile, ChoiceTiles} from '~/ui/inputs/ChoiceTile'
import {LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * Periods in hours. Entries above 24 are labelled in days, so they should be multiples of 24: 36
 * would read as 1.5 days.
 */
const NEW_ITEMS_HOURS = [6, 12, 24, 168, 336]
const COLUMN_COUNTS = [3, 4, 5, 6]
/**
 * These flags are queries, not values. They have to go through useQuery, or be passed as an
 * Option's "when", to yield a boolean.
 */
const season32InventoryChangesEnabled = featureFlag('season32InventoryChangesEnabled')
const season34QOLEnabled = featureFlag('season34QOLEnabled')
const season35QOLEnabled = featureFlag('season35QOLEnabled')

/**
 * Describes one on/off tile. State is read through isOn and changed through toggle, so the same
 * tile serves saved settings and the passing modes of the inventory alike.
 */
interface OptionProps {
  title: TextKey
  icon: GlyphName
  /**
   * May yield any value; Option reduces it to true or false, so an unset setting counts as off.
   */
  isOn: Query<unknown>
  /**
   * Receives the state before the tap, not the wanted one. An implementation that needs the new
   * value has to negate it, as ofSetting does.
   */
  toggle: (isOn: boolean) => Operation<unknown>
  /**
   * Decides whether the tile is drawn at all; without it the tile is always offered.
   */
  when?: Query<boolean>
  /** Switching it on leads back to the list. */
  closes?: boolean
}

/**
 * Joins a query and an operation into a tile: the query gives the check mark, and a tap dispatches
 * the operation built from that mark.
 */
function Option({title, icon, isOn, toggle, when, closes}: OptionProps) {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const checked = useQuery(state => !!isOn(state))
  // This hook comes after the others and before the early return, so a hidden tile still runs the
  // same hooks as a visible one.
  if (!useQuery(state => when?.(state) ?? true)) return null
  const press = () => {
    // Just switching on closes the dialog, because such a mode is then used in the list behind it.
    // Switching off leaves the dialog open.
    if (closes && !checked) close()
    dispatch(toggle(checked))
  }
  return <ChoiceTile title={strings[title]} icon={icon} checked={checked} onPress={press} />
}

/**
 * Builds the isOn and toggle props for an option backed by a saved setting, ready to be spread
 * into Option.
 */
const ofSetting = (name: keyof Settings, also?: Partial<Settings>) => ({
  isOn: setting(name),
  // The extra settings go along in the same change, both when switching on and when switching off.
  // Tapping "only unowned" while "only owned" is on sends unowned true and owned false together,
  // so the two filters are not both on after it. The extras are spread last and would win over the
  // named setting.
  toggle: (isOn: boolean) => changeSettings({[name]: !isOn, ...also}),
})

/**
 * The comparison is strict, so 24 still reads as 24 hours, while 168 becomes 7 days and 336
 * becomes 14.
 */
const periodText = (hours: number) =>
  hours > 24
    ? strings.formatString(strings.common_x_days, hours / 24)
    : strings.formatString(strings.common_x_hours, hours)

/** The given options and "only new items", whose periods stand below the grid. */
function OptionsWithNewItems({children}: {children: ReactNode}) {
  const dispatch = useDispatch()
  // Without this flag the children are drawn alone, with neither the tile nor the periods.
  const isOffered = useQuery(season32InventoryChangesEnabled)
  const isOn = useQuery(dressing.KEY_SHOW_NEW_ONLY)
  // A chip is marked by exact match, so a stored period outside the offered ones leaves all chips
  // unmarked.
  const chosenHours = useQuery(setting('inventoryShownNewFromHours'))
  const [isLoading, setIsLoading] = useState(false)
  // Runs an operation while one shared flag disables the tile and the period chips, so a second
  // change can't be started from them before the first has settled. The flag is cleared in
  // finally, which also runs on rejection; otherwise a failure would leave them disabled.
  const load = (operation: Operation<Promise<void>>) => {
    setIsLoading(true)
    void dispatch(operation).finally(() => setIsLoading(false))
  }
  return (
    <>
      <ChoiceTiles>
        {children}
        {isOffered && (
          <ChoiceTile
            title={strings.inventory_new}
            icon="clock"
            checked={isOn}
            disabled={isLoading}
            onPress={() => load(filters.toggleNewOnly())}
          />
        )}
      </ChoiceTiles>
      {isOffered && isOn && (
        <Chips>
          {NEW_ITEMS_HOURS.map(hours => (
            <Chip
              key={hours}
              label={periodText(hours)}
              isOn={hours === chosenHours}
              disabled={isLoading}
              onPress={() => load(filters.setNewItemsWindow(hours))}
            />
          ))}
        </Chips>
      )}
    </>
  )
}

function Columns() {
  const dispatch = useDispatch()
  const {width} = useWindowDimensions()
  // Until a count has been chosen, the chip for the window's default is marked, so the mark
  // follows the window's width.
  const chosen = useQuery(dressing.KEY_COLUMNS_COUNT) ?? defaultColumns(width, false)
  return (
    <ChipSection title={strings.inventory_specify_columns_count}>
      <Chips>
        {COLUMN_COUNTS.map(count => (
          <Chip
            key={count}
            label={String(count)}
            isOn={count === chosen}
            onPress={() => dispatch(filters.changeColumnsCount(count))}
          />
        ))}
      </Chips>
    </ChipSection>
  )
}

/**
 * Offers the tags once they have loaded; LoadState passes them to the function given as its child.
 */
function TagFilter() {
  const dispatch = useDispatch()
  const load = useLoad(() => inventoryApi.getAllAvatarItemTags())
  // The length is checked because an empty array is truthy. A missing or empty filter thus both
  // start on the "all items" node, which is also put in front of the loaded tags.
  const stored = useQuery(setting('inventoryTagFilter'))
  const allItems = EXTRA_ITEMS.getExtraAllItems
  return (
    <ChipSection title={strings.inventory_filter_tag}>
      <LoadState load={load} failedTitle={strings.tags_load_failed}>
        {tags => (
          <AvatarItemTagSelection
            label={strings.inventory_filter_tag}
            nodes={[allItems, ...tags]}
            initialValue={stored?.length ? stored : [allItems]}
            handleSelectTag={path => void dispatch(filters.filterByTag(path))}
          />
        )}
      </LoadState>
    </ChipSection>
  )
}

/**
 * The options for ordinary items: order, filters, tags, marking and columns. Sections drop out as
 * a whole when their flag or state is missing, so no empty heading is left behind.
 */
function ItemOptions() {
  const hasTags = useQuery(featureFlag('avatarItemTagFilterEnabled'))
  // One flag governs the favourites-first order, the favourite mode and the column choice, and
  // OptionsWithNewItems reads the same flag for its own tile.
  const hasFavorites = useQuery(season32InventoryChangesEnabled)
  // Tests whether the hidden ids are there at all, not whether there are some: an empty list or
  // set is truthy too, so hiding can be offered before anything is hidden.
  const canHideItems = useQuery(state => !!dressing.KEY_HIDDEN_ITEM_IDS(state))
  // Large windows get no column choice.
  const isLarge = useIsLargeWindow()
  return (
    <>
      <ChipSection title={strings.inventory_order}>
        <ChoiceTiles>
          <Option
            title="settings_inventory_favorite_first"
            icon="star"
            when={state => hasFavorites && favoriteItemIdsAsSet(state).size > 0}
            {...ofSetting('inventoryFavoriteFirst')}
          />
          <Option title="settings_inventory_rare_items_first" icon="gem" {...ofSetting('inventoryRareFirst')} />
        </ChoiceTiles>
      </ChipSection>
      <ChipSection title={strings.common_filter}>
        <OptionsWithNewItems>
          <Option
            title="inventory_show_only_unowned_title"
            icon="shopping-cart"
            {...ofSetting('inventoryShowOnlyUnownedItems', {inventoryShowOnlyOwnedItems: false})}
          />
          <Option
            title="inventory_show_only_owned_title"
            icon="tshirt"
            {...ofSetting('inventoryShowOnlyOwnedItems', {inventoryShowOnlyUnownedItems: false})}
          />
          <Option
            title="inventory_hidden_only"
            icon="eye-slash"
            when={season35QOLEnabled}
            isOn={setting('inventoryShowHiddenOnly')}
            toggle={filters.toggleHiddenOnly}
          />
        </OptionsWithNewItems>
      </ChipSection>
      {hasTags && <TagFilter />}
      {(hasFavorites || canHideItems) && (
        <ChipSection title={strings.inventory_marking}>
          <ChoiceTiles>
            {hasFavorites && (
              <Option
                title="inventory_favorite"
                icon="star"
                closes
                isOn={dressing.KEY_FAVORITE_ITEM_MODE}
                toggle={filters.toggleFavoriteMode}
              />
            )}
            {canHideItems && (
              <Option
                title="inventory_hide"
                icon="eye-slash"
                closes
                isOn={dressing.KEY_HIDE_ITEM_MODE}
                toggle={filters.toggleHideMode}
              />
            )}
          </ChoiceTiles>
        </ChipSection>
      )}
      {hasFavorites && !isLarge && <Columns />}
    </>
  )
}

/**
 * Each sort is a setting of its own and is sent without extras, so switching one on leaves the
 * other two as they were.
 */
const RoleIconOptions = () => (
  <OptionsWithNewItems>
    <Option
      title="cards_sort_role"
      icon="theater-masks"
      when={season34QOLEnabled}
      {...ofSetting('inventorySortRoleIconsByRole')}
    />
    <Option
      title="cards_sort_rarity"
      icon="gem"
      when={season34QOLEnabled}
      {...ofSetting('inventorySortRoleIconsByRarity')}
    />
    <Option
      title="cards_sort_equipped"
      icon="check"
      when={season34QOLEnabled}
      {...ofSetting('inventorySortRoleIconsByEquipped')}
    />
  </OptionsWithNewItems>
)

/**
 * The opener says through the dialog's data which set of options applies. The button needs no
 * handler, as there is no draft left to store by then.
 */
export function InventoryFilterAndSortModal() {
  const {isRoleIcons} = useDialogData(MODAL_INVENTORY_FILTER_AND_SORT)
  return (
    <Dialog title={strings.inventory_filter_and_sort_title} positiveBtnText={strings.common_ok}>
      {isRoleIcons ? <RoleIconOptions /> : <ItemOptions />}
    </Dialog>
  )
}
