/** For players with the right to it: filters the catalogue, and gives a tag to the picked items or takes it away. */
import {useState} from 'react'
import {ScrollView, View} from 'react-native'
import {succeeds} from '~/base/answers'
import {showAlert, showError} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {inTurn, sendWhileAwaited} from '~/base/resend'
import type {Operation} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {ItemRarity} from '~/core/records/rarity'
import {allAvatarItems, avatarItemEvents} from '~/core/state/catalogue'
import {inventoryApi} from '~/inventory/api'
import {AvatarItemImage} from '~/inventory/components/AvatarItemImage'
import {AvatarItemTagSelection} from '~/inventory/components/AvatarItemTagSelection'
import {InventoryItemCell} from '~/inventory/components/InventoryItemCell'
import {itemIdsOfTag} from '~/inventory/operations/filters'
import {AvatarItemType, type AvatarItem} from '~/inventory/records/avatarItem'
import {
  EXTRA_ITEMS,
  type AvatarItemIdAndLocalizedTags,
  type LocalizedTag,
  type TagPath,
} from '~/inventory/records/itemTags'
import {MainButton} from '~/ui/buttons/MainButton'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Chip, Chips, ChipSection} from '~/ui/inputs/Chip'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedPicker} from '~/ui/inputs/Picker'
import {Tabs} from '~/ui/inputs/Tabs'
import {List} from '~/ui/layout/List'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {chosenFrame} from '~/ui/styleConstants'
import {themedStyles} from '~/ui/theme'

/**
 * Limits picking by hand as well as picking the first items, and so the number of item ids in one
 * request.
 */
const MAX_PICKED = 100

/** A phone shows one at a time; a wide window has filter and tag beside the items. */
type Page = 'items' | 'filter' | 'tag'

/**
 * A field that is absent or empty does not restrict anything. The same type serves as a partial
 * change, which changeFilter merges into the current filter.
 */
interface Filter {
  readonly tagId?: string
  readonly type?: string
  readonly rarity?: string
  readonly event?: string
  readonly filename?: string
}

/**
 * Items without a store picture get an empty name, so searching and shortening need no special
 * case.
 */
const filenameOf = ({storeImage}: AvatarItem) => storeImage?.fileName ?? ''

/**
 * An item must meet all conditions at once. Undefined taggedIds means no restriction by tag,
 * whereas an empty list means that no item has the tag and so lets nothing through.
 */
function filterItems(items: readonly AvatarItem[], taggedIds: readonly string[] | undefined, filter: Filter) {
  const tagged = taggedIds && new Set(taggedIds)
  const search = filter.filename?.toLowerCase() ?? ''
  // Drops the fields without a choice. The pickers report '' for their first entry, and comparing
  // with that would exclude each item whose field has a value.
  const equalFields = (['type', 'rarity', 'event'] as const).filter(field => filter[field])
  // An empty search is contained in every name, so it lets all items through. Both sides are in
  // lower case, which makes the search ignore case.
  return items.filter(
    item =>
      (!tagged || tagged.has(item.id)) &&
      equalFields.every(field => item[field] === filter[field]) &&
      filenameOf(item).toLowerCase().includes(search),
  )
}

/** Each says whether a tag is to be there from now on, so the last one must arrive last. */
const tagChanges = inTurn()

/**
 * Turns a request into an operation that shows an error when it fails. Code that awaits it goes on
 * after a failure too, which sendForPicked relies on to release its buttons.
 */
const reportingFailure =
  (request: () => Promise<unknown>): Operation<Promise<void>> =>
  async dispatch => {
    if (!(await succeeds(request))) dispatch(showError(strings.inventory_no_connection))
  }

/**
 * Reports each choice as a change of one field. The file name is the exception: it is kept here
 * while being typed and reported on submit, because each change of the filter empties the
 * selection.
 */
function Filters({tags, filter, onChange}: {tags: TagPath; filter: Filter; onChange: (change: Filter) => void}) {
  const styles = useStyles()
  const events = useQuery(avatarItemEvents)
  const [filename, setFilename] = useState('')
  // The first entry has the value '' and the field's title as label, so it serves both as heading
  // and as the way to lift the restriction.
  const picker = (field: 'type' | 'rarity' | 'event', title: TextKey, options: readonly string[]) => (
    <ThemedPicker
      accessibilityLabel={strings[title]}
      items={[{value: '', label: strings[title]}, ...options.map(value => ({value, label: value}))]}
      selectedValue={filter[field] ?? ''}
      onValueChange={value => onChange({[field]: value})}
    />
  )
  // A path runs from the outer tag to the inner one, and its last element is what is filtered by.
  // An empty path gives undefined, hence no tag.
  return (
    <ChipSection title={strings.common_filter}>
      <AvatarItemTagSelection
        label={strings.inventory_filter_tag}
        nodes={[...Object.values(EXTRA_ITEMS), ...tags]}
        initialValue={[EXTRA_ITEMS.getExtraAllItems]}
        handleSelectTag={path => onChange({tagId: path.at(-1)?.tagId})}
      />
      <View style={styles.stacked}>
        {picker('type', 'common_type', AvatarItemType.ALL)}
        {picker('rarity', 'common_rarity', ItemRarity.ALL)}
        {picker('event', 'common_event', events)}
      </View>
      <TextField
        accessibilityLabel={strings.common_filename}
        placeholder={strings.common_filename}
        hint={strings.filtering_empties_selection}
        returnKeyType="done"
        value={filename}
        onChangeText={setFilename}
        onSubmitEditing={() => onChange({filename})}
      />
    </ChipSection>
  )
}

/**
 * The row keeps no state of its own; picks and tags belong to TagEditor, so they outlast rows that
 * are scrolled away or filtered out.
 */
interface ItemRowProps {
  item: AvatarItem
  isPicked: boolean
  /** Absent until the item has been picked. */
  tags: readonly LocalizedTag[] | undefined
  onPick: () => void
  onRemoveTag: (tag: LocalizedTag) => void
}

function ItemRow({item, isPicked, tags, onPick, onRemoveTag}: ItemRowProps) {
  const styles = useStyles()
  // Both endings are cut: 'hat.store.png' and 'hat_store.png' become 'hat', while 'hat.png' stays
  // as it is.
  const name = filenameOf(item).replace(/[._]store\.png$/, '')
  // Absent tags and an empty list differ here: the first shows the hint to select the item, the
  // second an empty row of chips. Each chip removes its own tag when pressed.
  return (
    <View style={[styles.item, isPicked && styles.picked]} testID={`tagging-${item.id}`}>
      <InventoryItemCell
        rarity={item.rarity}
        isSelected={isPicked}
        itemWidthOverwrite={84}
        accessibilityLabel={name}
        handleClick={onPick}
      >
        {item.storeImage && <AvatarItemImage imageInfo={item.storeImage} style={styles.picture} />}
      </InventoryItemCell>
      <View style={styles.facts}>
        <ThemedText variant="caption">{name}</ThemedText>
        <ThemedText variant="small" secondary>
          {[item.type, item.rarity, item.event].filter(Boolean).join(' · ')}
        </ThemedText>
        {tags ? (
          <Chips>
            {tags.map(tag => (
              <Chip
                key={tag.tagId}
                label={labelled(strings.remove_tag, tag.tagLocalization)}
                onPress={() => onRemoveTag(tag)}
              >
                <ThemedText variant="caption">{tag.tagLocalization}</ThemedText>
                <ThemedIcon name="trash" size={14} />
              </Chip>
            ))}
          </Chips>
        ) : (
          <ThemedText variant="small" secondary>
            {strings.select_to_load_tags}
          </ThemedText>
        )}
      </View>
    </View>
  )
}

/**
 * Holds the state that filter, list and tag panel share. The filter determines the items, picks
 * are made among these, and a chosen tag is then assigned to or removed from the picks. The tags
 * that come back are stored per item and drawn in the rows.
 */
function TagEditor({tags}: {tags: TagPath}) {
  const dispatch = useDispatch()
  const styles = useStyles()
  const isLarge = useIsLargeWindow()
  const catalogue = useQuery(allAvatarItems)
  const [filter, setFilter] = useState<Filter>({})
  const [pickedIds, setPickedIds] = useState<readonly string[]>([])
  const [chosenTagId, setChosenTagId] = useState<string>()
  // Keeps tags by item id and survives changes of filter and selection. It is replaced by a new
  // Map on each update, as React would not notice a change within the old one.
  const [tagsByItem, setTagsByItem] = useState<ReadonlyMap<string, readonly LocalizedTag[]>>(new Map())
  const [page, setPage] = useState<Page>('items')
  const [isSending, setIsSending] = useState(false)
  // The tag id is the key of the load, so another tag asks for its item ids again. The other
  // fields are applied to the catalogue locally, without a request.
  const tagged = useLoad(() => itemIdsOfTag(filter.tagId), filter.tagId)
  // Until the ids are there the list is empty, which also keeps the send buttons disabled.
  const items = tagged.hasLoaded ? filterItems(catalogue, tagged.value, filter) : []

  // Takes the promise itself, so a failed request rejects here and reaches reportingFailure. New
  // entries come after the known ones and replace those with the same id. The update starts from
  // the latest map, so answers that arrive close together do not overwrite each other.
  const storeTags = async (request: Promise<readonly AvatarItemIdAndLocalizedTags[]>) => {
    const entries = (await request).map(entry => [entry.avatarItemId, entry.tags] as const)
    setTagsByItem(known => new Map([...known, ...entries]))
  }
  // Sends one request per item. Promise.all rejects as soon as one fails, and then none of this
  // batch is stored.
  const loadTags = (ids: readonly string[]) =>
    storeTags(Promise.all(ids.map(avatarItemId => inventoryApi.getTagsByAvatarItemId({avatarItemId}))))
  // Serves assigning and removing alike, as both requests take the same arguments and answer with
  // the items' tags. Sharing tagChanges puts bulk changes and single removals in one order.
  const changeTags = (request: typeof inventoryApi.assignTagsToAvatarItems, ids: readonly string[], tagId: string) => {
    // A function rather than a started request, so that sendWhileAwaited decides when it is sent.
    // The reload it is given reads the tags of the same items.
    const change = () => request({avatarItemIds: ids, tagIds: [tagId]})
    const sending = sendWhileAwaited(change, {inTurn: tagChanges, reload: () => loadTags(ids)})
    return dispatch(reportingFailure(() => storeTags(dispatch(sending))))
  }
  // Toggles an item. Unpicking is handled before the limit is checked, so it still works with 100
  // picked, when a further pick only brings the alert.
  const pick = (id: string) => {
    if (pickedIds.includes(id)) return setPickedIds(pickedIds.filter(other => other !== id))
    if (pickedIds.length >= MAX_PICKED)
      return void dispatch(showAlert({msg: strings.formatString(strings.max_selectable_items_count, MAX_PICKED)}))
    // The row is marked at once and its tags follow. If loading them fails, the item stays picked
    // and an error is shown.
    setPickedIds([...pickedIds, id])
    void dispatch(reportingFailure(() => loadTags([id])))
  }
  // Must be called while canSend holds: the chosen tag is asserted to exist, not checked. The ids
  // and the tag are those of the moment of the press, even if the selection changes while the
  // request is under way.
  const sendForPicked = async (request: typeof inventoryApi.assignTagsToAvatarItems) => {
    setIsSending(true)
    await changeTags(request, pickedIds, chosenTagId!)
    setIsSending(false)
    // The change may have moved items into or out of the tag that is filtered by, so the ids are
    // read again. This happens after a failed request as well.
    tagged.reload()
  }
  // Removes one tag from one item, independently of the picks and of the chosen tag. Nothing is
  // sent until the positive button is pressed.
  const confirmRemoval = (id: string, {tagId, tagLocalization}: LocalizedTag) =>
    dispatch(
      showAlert({
        title: strings.remove_tag,
        msg: tagLocalization,
        positiveBtnText: strings.remove_tag,
        handlePositive: () => changeTags(inventoryApi.removeTagsFromAvatarItems, [id], tagId),
        negativeBtnText: strings.common_cancel,
      }),
    )
  // The entry for all items is not a tag that can be assigned, so it counts as no choice and
  // leaves the send buttons disabled.
  const chooseTag = (path: TagPath) => {
    const tagId = path.at(-1)?.tagId
    setChosenTagId(tagId === EXTRA_ITEMS.getExtraAllItems.tagId ? undefined : tagId)
  }
  // Merges the change into the filter: {rarity: 'EPIC'} with {event: ''} keeps the rarity. The
  // picks are emptied, since otherwise items that are no longer listed could be changed unseen.
  const changeFilter = (change: Filter) => {
    setFilter({...filter, ...change})
    setPickedIds([])
  }
  // Requires listed items, at least one pick, a real tag and no bulk request under way.
  // sendForPicked depends on this for its tag.
  const canSend = items.length > 0 && pickedIds.length > 0 && !!chosenTagId && !isSending

  // Hidden, not unmounted: the pickers keep what was chosen.
  const panelStyle = (own: Page) => [isLarge && styles.panel, !isLarge && page !== own && styles.hidden]
  // In a wide window both panels stand in a side column. On a narrow one the whole scroll view is
  // hidden on the items page, and on the other pages just the panel that does not belong to the
  // page.
  const tools = (
    <ScrollView
      style={isLarge ? styles.side : page === 'items' && styles.hidden}
      contentContainerStyle={styles.tools}
      keyboardShouldPersistTaps="handled"
    >
      <View style={panelStyle('filter')}>
        <Filters tags={tags} filter={filter} onChange={changeFilter} />
      </View>
      <View style={panelStyle('tag')}>
        <ChipSection title={strings.tag_to_change}>
          <AvatarItemTagSelection
            label={strings.tag_to_change}
            nodes={tags}
            handleSelectTag={chooseTag}
            onIncomplete={() => setChosenTagId(undefined)}
          />
          <View style={styles.stacked}>
            <MainButton
              medium
              isFilled
              title={strings.assign_tag}
              disabled={!canSend}
              onPress={() => sendForPicked(inventoryApi.assignTagsToAvatarItems)}
            />
            <MainButton
              medium
              title={strings.remove_tag}
              disabled={!canSend}
              onPress={() => sendForPicked(inventoryApi.removeTagsFromAvatarItems)}
            />
          </View>
        </ChipSection>
      </View>
    </ScrollView>
  )
  // The first button replaces the selection with the first items in list order: of 250 items it
  // takes 100, of 30 all 30. Unlike pick, it requests no tags.
  const picking = (
    <View style={styles.wrapped}>
      <MainButton
        medium
        title={strings.formatString(strings.select_first_items, MAX_PICKED)}
        disabled={!items.length}
        onPress={() => setPickedIds(items.slice(0, MAX_PICKED).map(({id}) => id))}
      />
      <MainButton
        medium
        title={strings.unselect_all_items}
        disabled={!pickedIds.length}
        onPress={() => setPickedIds([])}
      />
    </View>
  )
  // Made once and placed in either layout: beside the picking buttons in a wide window, below the
  // tabs on a narrow one.
  const count = (
    <ThemedText variant={isLarge ? 'heading' : 'caption'} role="status">
      {strings.formatString(strings.selectable_items_info, pickedIds.length, items.length, MAX_PICKED)}
    </ThemedText>
  )
  // An empty list can mean loading, failure or no match. LoadState tells these apart, so the text
  // about no items waits until the ids have loaded.
  const list = (
    <List
      accessibilityLabel={strings.common_items}
      items={items}
      keyOf={({id}) => id}
      columns={isLarge ? 2 : 1}
      gap={8}
      header={isLarge ? undefined : picking}
      draw={item => (
        <ItemRow
          item={item}
          isPicked={pickedIds.includes(item.id)}
          tags={tagsByItem.get(item.id)}
          onPick={() => pick(item.id)}
          onRemoveTag={tag => confirmRemoval(item.id, tag)}
        />
      )}
      empty={
        <LoadState load={tagged}>
          <EmptyState text={strings.tags_no_items} />
        </LoadState>
      }
    />
  )
  // `as const` keeps the keys as literal types, so the value given to setPage is a Page and not
  // just a string.
  const tabs = [
    {key: 'items', title: strings.common_items},
    {key: 'filter', title: strings.common_filter},
    {key: 'tag', title: strings.inventory_filter_tag},
  ] as const
  // On a narrow window the list is unmounted on the other pages, unlike the tools. Picks and
  // loaded tags survive this because they are held in this component.
  return (
    <View style={[styles.column, isLarge && styles.sideBySide]}>
      {!isLarge && (
        <Tabs tabs={tabs} value={page} onChange={setPage} accessibilityLabel={strings.common_avatar_items_tagging} />
      )}
      {!isLarge && count}
      {tools}
      {(isLarge || page === 'items') && (
        <View style={styles.column}>
          {isLarge && (
            <View style={styles.bar}>
              {count}
              {picking}
            </View>
          )}
          {list}
        </View>
      )}
    </View>
  )
}

/**
 * Loads the tags before TagEditor is mounted, so the editor can rely on having them and begins
 * with empty state each time it is mounted.
 */
export function AvatarItemsTaggingModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const styles = useStyles()
  const isLarge = useIsLargeWindow()
  const load = useLoad(() => inventoryApi.getAllAvatarItemTags())
  // Does not catch a failure itself; the button wraps it in reportingFailure, which shows the
  // error.
  const showStats = async () => {
    const {addedTagsCount} = await inventoryApi.getEditorStats()
    dispatch(showAlert({msg: strings.formatString(strings.tags_added_count, addedTagsCount)}))
  }
  // Buttons leave this dialog open, so the negative one has to call close, and looking at the
  // statistics does not cost the player the selection. Its own scrolling is off because the list
  // and the tools scroll by themselves.
  return (
    <Dialog
      staysOpenOnTouchBeside
      title={strings.common_avatar_items_tagging}
      maxWidth={isLarge ? 1120 : 560}
      showDivider
      scrollDisabled
      doNotHideOnBtnTouch
      negativeBtnText={strings.common_ok}
      handleNegative={close}
      buttons={[{title: strings.common_stats, onPress: () => dispatch(reportingFailure(showStats))}]}
    >
      <View style={styles.body}>
        <LoadState load={load} failedTitle={strings.tags_load_failed}>
          {tags => <TagEditor tags={tags} />}
        </LoadState>
      </View>
    </Dialog>
  )
}

/**
 * The zero minimum sizes let the columns shrink below their content, so the list scrolls inside
 * instead of stretching the dialog. The body asks for a height of 720 but gives way in a lower
 * window.
 */
const useStyles = themedStyles(({look}) => ({
  body: {height: 720, flexShrink: 1, paddingTop: 10},
  wrapped: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginVertical: 4},
  column: {flex: 1, minHeight: 0, minWidth: 0, gap: 8},
  sideBySide: {flexDirection: 'row', gap: 18},
  side: {width: 320, flexGrow: 0, flexShrink: 0},
  tools: {gap: 12, paddingBottom: 10},
  panel: {padding: 14, paddingBottom: 2, borderRadius: 18, borderWidth: 2, borderColor: look.line},
  hidden: {display: 'none'},
  stacked: {gap: 8, marginVertical: 4},
  bar: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 12},
  item: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 4,
    borderRadius: 16,
    backgroundColor: look.well,
    ...chosenFrame,
  },
  picked: {borderColor: look.accent},
  picture: {width: '100%', height: '100%'},
  facts: {flex: 1},
}))
