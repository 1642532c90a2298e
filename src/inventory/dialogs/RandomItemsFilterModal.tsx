/** Narrows what a random outfit is drawn from, and what it may change. */
import {useState} from 'react'
import {StyleSheet} from 'react-native'
import {toggled} from '~/base/lists'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {categoryTitle, offeredCategories} from '~/inventory/kinds/categories'
import {pictureOf, type SubCategory} from '~/inventory/records/categories'
import {randomItemsFilterIds as ids} from '~/inventory/records/specialIds'
import {
  KEY_PREVIEW_MODE,
  KEY_RANDOM_ITEMS_EXCLUDED_TYPES,
  KEY_RANDOM_ITEMS_FILTER_PREVIEW,
  setRandomItemsExcludedTypes,
  setRandomItemsPreviewFilter,
} from '~/inventory/state/dressing'
import {featureFlag} from '~/settings/featureFlags/state'
import {useCloseDialog} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {Chip, Chips, ChipSection} from '~/ui/inputs/Chip'
import {ChoiceTile, ChoiceTiles} from '~/ui/inputs/ChoiceTile'
import {Tabs} from '~/ui/inputs/Tabs'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import type {GlyphName} from '~assets/out/glyphs'

/**
 * Each entry holds the id to store, the key of the title and the icon, and becomes one tile in the
 * given order.
 */
type Pools = readonly (readonly [id: string, title: TextKey, icon: GlyphName])[]
const POOLS: Pools = [
  [ids.OWNED, 'filter_only_owned', 'tshirt'],
  [ids.INVENTORY, 'filter_only_inventory', 'shopping-cart'],
  [ids.ITEM_SETS, 'filter_only_purchasable_item_sets', 'store'],
  [ids.REWARDS_AND_CLAN_SETS, 'filter_only_rewards', 'trophy'],
  [ids.ALL, 'filter_all_items', 'infinity'],
]
/**
 * Narrower choices within the inventory pool, shown as a second row once that pool is chosen.
 */
const INVENTORY_POOLS: Pools = [
  [ids.INVENTORY_GOLD, 'filter_claim_type_gold', 'coins'],
  [ids.INVENTORY_ROSES, 'filter_claim_type_roses', 'rose'],
]
const GENDERS: readonly string[] = [ids.ONLY_MALE, ids.ONLY_FEMALE]
/**
 * A tab key for "no restriction". It stays within the dialog: chooseGender never puts it into the
 * excluded list.
 */
const ANY_GENDER = 'any'

/** The draw always changes the clothes and never a second layer, so there is nothing to choose for them. */
const canBeKept = (category: SubCategory) =>
  category !== 'ITEM_SET' && category !== 'CLOTHES_BODY' && !category.endsWith('_2')

function PoolChoice({pool, onChange}: {pool: string; onChange: (pool: string) => void}) {
  // Also true for the gold and roses pools, provided their ids begin with the inventory id. This
  // keeps the inventory tile checked and the price row open after a price has been chosen.
  const isInventory = pool.startsWith(ids.INVENTORY)
  // Draws either row. The inventory tile is checked by prefix and the others by exact id, so an
  // inventory tile and a price tile can be checked together. Tapping the inventory tile again goes
  // back to the plain id and drops the price choice.
  const tiles = (pools: Pools) => (
    <ChoiceTiles>
      {pools.map(([id, title, icon]) => (
        <ChoiceTile
          key={id}
          radio
          icon={icon}
          title={strings[title]}
          checked={id === ids.INVENTORY ? isInventory : id === pool}
          onPress={() => onChange(id)}
        />
      ))}
    </ChoiceTiles>
  )
  return (
    <>
      <ChipSection title={strings.inventory_random_pool}>{tiles(POOLS)}</ChipSection>
      {isInventory && <ChipSection title={strings.common_price}>{tiles(INVENTORY_POOLS)}</ChipSection>}
    </>
  )
}

/**
 * Works on drafts of the excluded list and the pool, which reach the store through apply or reset.
 * The pool and its choice matter in preview mode alone.
 */
export function RandomItemsFilterModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {look} = useTheme()
  const isPreview = useQuery(KEY_PREVIEW_MODE)
  const hasBodyPaints = useQuery(featureFlag('bodyPaintsEnabled'))
  const categories = useQuery(offeredCategories('MAIN_CLOTHES'), sameItems)
  // The query runs on each render, as a hook must, but useState takes just its first result. The
  // draft then lives on its own until it is stored.
  const [excluded, setExcluded] = useState(useQuery(KEY_RANDOM_ITEMS_EXCLUDED_TYPES))
  const [pool, setPool] = useState(useQuery(KEY_RANDOM_ITEMS_FILTER_PREVIEW))

  // One list holds several kinds of entries: categories the draw leaves as they are, the skin
  // colour id and the gender choice. Toggling adds a missing id or removes a present one.
  const toggle = (id: string) => setExcluded(toggled(excluded, id))
  // The gender ids sit in the excluded list but mark the chosen gender, and the tabs look for them
  // there.
  const chooseGender = (gender: string) => {
    // Removes the earlier gender first, so at most one remains. A list with one category and
    // ONLY_MALE becomes that category and ONLY_FEMALE when female is chosen, and the category
    // alone for "any".
    const others = excluded.filter(id => !GENDERS.includes(id))
    setExcluded(gender === ANY_GENDER ? others : [...others, gender])
  }
  // Takes the values as arguments because state set in the same handler is not visible until the
  // next render. If it read the drafts, reset would store the old ones.
  const store = (types: readonly string[], previewPool: string) => {
    dispatch(setRandomItemsExcludedTypes(types))
    // Outside preview mode the pool is not offered, so the stored one is left untouched.
    if (isPreview) dispatch(setRandomItemsPreviewFilter(previewPool))
  }
  const apply = () => {
    store(excluded, pool)
    close()
  }
  // Writes the defaults to the store at once as well as to the drafts, so cancelling afterwards
  // does not bring the old filter back. Unlike apply, it does not call close.
  const reset = () => {
    setExcluded([])
    setPool(ids.OWNED)
    store([], ids.OWNED)
  }
  // True in preview mode for each pool but the owned one. It brings up the note at the bottom and,
  // like a non-empty excluded list, the reset button.
  const drawsUnowned = isPreview && pool !== ids.OWNED

  return (
    <FormDialog
      title={strings.inventory_random_avatar_slot_title}
      positiveBtnText={strings.common_apply}
      handlePositive={apply}
      buttons={[(drawsUnowned || excluded.length) && {title: strings.common_reset, onPress: reset}]}
    >
      {isPreview && <PoolChoice pool={pool} onChange={setPool} />}
      <ChipSection title={strings.inventory_random_changes}>
        <Chips>
          {categories.filter(canBeKept).map(category => {
            // The list names what is left alone, so a chip is on when its category is absent from
            // it. An excluded category is drawn muted and struck through.
            const isOn = !excluded.includes(category)
            return (
              <Chip key={category} label={categoryTitle(category)} isOn={isOn} onPress={() => toggle(category)}>
                <Picture source={pictureOf(category)} size={22} tint={isOn ? look.accent : look.muted} />
                <ThemedText variant="caption" style={!isOn && styles.kept}>
                  {categoryTitle(category)}
                </ThemedText>
              </Chip>
            )
          })}
        </Chips>
      </ChipSection>
      <ChipSection title={strings.common_gender}>
        <Tabs
          accessibilityLabel={strings.common_gender}
          tabs={[
            {key: ANY_GENDER, title: strings.filter_any_gender, icon: 'venus-mars'},
            {key: ids.ONLY_MALE, title: strings.filter_only_male, icon: 'mars'},
            {key: ids.ONLY_FEMALE, title: strings.filter_only_female, icon: 'venus'},
          ]}
          value={excluded.find(id => GENDERS.includes(id)) ?? ANY_GENDER}
          onChange={chooseGender}
        />
      </ChipSection>
      {!hasBodyPaints && (
        <ThemedCheckBox
          title={strings.do_not_change_skin_color}
          checked={!excluded.includes(ids.CHANGE_SKIN_COLOR)}
          onPress={() => toggle(ids.CHANGE_SKIN_COLOR)}
        />
      )}
      {drawsUnowned && (
        <ThemedText variant="small" secondary>
          {strings.preview_only}
        </ThemedText>
      )}
    </FormDialog>
  )
}

const styles = StyleSheet.create({kept: {textDecorationLine: 'line-through'}})
