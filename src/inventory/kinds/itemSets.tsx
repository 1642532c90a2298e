/** Whole outfits: the sets that the player owns, the default one and a random one. */
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {select, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {avatarItemsById, bodyPaintsById} from '~/core/state/catalogue'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import {AvatarPreview} from '~/inventory/components/AvatarPreview'
import {CornerButton} from '~/inventory/components/ItemMarks'
import {VotingGalleryInvitation} from '~/inventory/components/VotingGalleryInvitation'
import {MODAL_RANDOM_ITEMS_FILTER} from '~/inventory/dialogIds'
import type {ItemKind, Marks} from '~/inventory/kinds/kind'
import {AVATAR_TOOLS} from '~/inventory/kinds/tools'
import {playEquipSound} from '~/inventory/operations/outfit'
import {toggleFavoriteItems, toggleHiddenItems} from '~/inventory/operations/visit'
import {getAllItemSets, setAvatarItems, setDefaultAvatar, setRandomAvatar} from '~/inventory/operations/wholeOutfits'
import {specialItemIds} from '~/inventory/records/specialIds'
import {KEY_FAVORITE_ITEM_MODE, KEY_HIDE_ITEM_MODE} from '~/inventory/state/dressing'
import {
  genderOfSet,
  itemSetGenderChosen,
  itemSetKey,
  outfitOfSet,
  randomFilterIsActive,
  visibleItemSets,
  type ItemSet,
} from '~/inventory/state/itemSets'
import {favoriteItemIdsAsSet, hiddenItemIdsAsSet} from '~/inventory/state/lists'
import {activeFashionedAvatar} from '~/inventory/state/outfit'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

const {ITEM_NONE, ITEM_RANDOM} = specialItemIds
/**
 * The two special entries are plain ids and the sets are objects, so `typeof entry === 'string'`
 * separates them everywhere below.
 */
type Entry = ItemSet | typeof ITEM_NONE | typeof ITEM_RANDOM

function label(entry: Entry) {
  if (entry === ITEM_NONE) return strings.inventory_none
  return entry === ITEM_RANDOM ? strings.inventory_random_outfit : strings.inventory_item_set
}

/**
 * `outfitOfSet` may give nothing, and `AvatarImage` then receives no avatar. The two catalogue
 * maps let `asAvatar` turn the outfit into something that can be drawn.
 */
function SetFigure({set}: {set: ItemSet}) {
  const outfit = useQuery(outfitOfSet(set))
  const items = useQuery(avatarItemsById)
  const paints = useQuery(bodyPaintsById)
  return <AvatarImage avatar={outfit?.asAvatar(items, paints)} isLarge={false} width="64%" height="100%" />
}

/**
 * The caption comes from the same `label` that names the cell for screen readers, so the two
 * cannot drift apart.
 */
function EntryPicture({item}: {item: Entry}) {
  if (typeof item !== 'string')
    return (
      <View style={styles.ground}>
        <SetFigure set={item} />
      </View>
    )
  return (
    <View style={styles.middle}>
      <ThemedIcon name={item === ITEM_NONE ? 'times' : 'dice'} size={24} />
      <ThemedText variant="caption" numberOfLines={1}>
        {label(item)}
      </ThemedText>
    </View>
  )
}

/**
 * The button is faint until a filter is active, which shows at a glance that the random outfit is
 * restricted.
 */
function RandomFilterButton() {
  const dispatch = useDispatch()
  const isActive = useQuery(randomFilterIsActive)
  return (
    <CornerButton
      glyph="filter"
      label={strings.inventory_random_filter}
      faint={!isActive}
      onPress={() => dispatch(showModal(MODAL_RANDOM_ITEMS_FILTER))}
    />
  )
}

/**
 * The glyph shows the gender that the set has now, and a press chooses the other one. Whatever is
 * not `FEMALE` counts as male here.
 */
function GenderButton({set}: {set: ItemSet}) {
  const dispatch = useDispatch()
  const isFemale = useQuery(genderOfSet(set)) === 'FEMALE'
  // This query is a hook as well, so it has to stay in front of the first return. In hide mode the
  // button is absent, which leaves the cell to the tap that hides the set.
  if (useQuery(KEY_HIDE_ITEM_MODE)) return null
  return (
    <CornerButton
      glyph={isFemale ? 'venus' : 'mars'}
      label={strings.inventory_switch_gender}
      faint
      onPress={() => dispatch(itemSetGenderChosen({set, gender: isFemale ? 'MALE' : 'FEMALE'}))}
    />
  )
}

/**
 * A set gets the gender button only when it has both versions. In the other cases the expression
 * ends in a falsy value, for which React draws nothing; the entry for none has no corner either.
 */
function EntryCorner({item}: {item: Entry}) {
  if (typeof item === 'string') return item === ITEM_RANDOM && <RandomFilterButton />
  return item.avatarMale && item.avatarFemale && <GenderButton set={item} />
}

const Footer = () => (
  <View style={styles.footer}>
    <VotingGalleryInvitation />
  </View>
)

const marks =
  (entry: Entry): Query<Marks> =>
  state => {
    // The cells for none and random carry no ownership, hide or favourite marks, so those modes do
    // not reach them.
    if (typeof entry === 'string') return {rarity: 'COMMON'}
    // A set is hidden or favourite only as a whole: with two of its three items hidden it still
    // counts as visible. For sets, ownership is given as true without a lookup, because
    // `visibleItemSets` has already decided what is listed.
    const areAllIn = (ids: ReadonlySet<string>) => entry.avatarItemIds.every(id => ids.has(id))
    return {
      rarity: entry.rarity,
      playerOwnsItem: true,
      hiddenSelectionActive: KEY_HIDE_ITEM_MODE(state),
      favoriteSelectionActive: KEY_FAVORITE_ITEM_MODE(state),
      itemHidden: areAllIn(hiddenItemIdsAsSet(state)),
      favorite: areAllIn(favoriteItemIdsAsSet(state)),
    }
  }

/**
 * None and random are handled before the modes, so they change the outfit even in hide or
 * favourite mode. The two mode branches return early, which keeps the equip sound for taps that
 * are about dressing. In those modes a tap on a set passes on the ids of all its items at once.
 */
const tap =
  (entry: Entry): Operation =>
  (dispatch, getState) => {
    const state = getState()
    if (entry === ITEM_NONE) dispatch(setDefaultAvatar())
    else if (entry === ITEM_RANDOM) dispatch(setRandomAvatar())
    else if (KEY_HIDE_ITEM_MODE(state)) return dispatch(toggleHiddenItems(entry.avatarItemIds))
    else if (KEY_FAVORITE_ITEM_MODE(state)) return dispatch(toggleFavoriteItems(entry.avatarItemIds))
    else {
      // The outfit is computed from the state at the time of the tap, so it follows the gender
      // last chosen with the corner button.
      const outfit = outfitOfSet(entry)(state)
      if (outfit) dispatch(setAvatarItems(outfit))
    }
    playEquipSound()
  }

/**
 * The two fixed entries lead the list, so the sets start at index 2 and the list is never empty.
 */
export const itemSets: ItemKind<Entry> = {
  title: () => strings.inventory_item_sets,
  canBeTriedOn: true,
  items: select([visibleItemSets], (sets): readonly Entry[] => [ITEM_NONE, ITEM_RANDOM, ...sets]),
  load: getAllItemSets,
  // The sets are loaded again when the worn body paint changes. The key is undefined while there
  // is no outfit or no paint.
  loadKey: state => activeFashionedAvatar(state)?.bodyPaint?.id,
  // The fixed entries serve as their own keys, and a set needs `itemSetKey` because it is an
  // object.
  keyOf: entry => (typeof entry === 'string' ? entry : itemSetKey(entry)),
  label,
  marks,
  Picture: EntryPicture,
  Corner: EntryCorner,
  Footer,
  fillsCell: true,
  tap,
  Preview: AvatarPreview,
  showsAvatar: () => true,
  tools: AVATAR_TOOLS,
}

const styles = StyleSheet.create({
  ground: {flex: 1, alignItems: 'center'},
  middle: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  footer: {paddingVertical: 28},
})
