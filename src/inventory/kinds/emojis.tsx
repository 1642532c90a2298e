/** The emojis of the chats, followed by the packs that the player can still buy. */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {select, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {Emoji} from '~/core/records/emoji'
import {EmojiView} from '~/inventory/components/EmojiView'
import {InventoryPreviewCard, PreviewCardText, usePreviewPictureSize} from '~/inventory/components/InventoryPreviewCard'
import {MODAL_FAVOURITE_EMOJI} from '~/inventory/dialogIds'
import type {ItemKind, Marks} from '~/inventory/kinds/kind'
import {handleClaimItem} from '~/inventory/operations/claiming'
import {handleShop, showEmojiPack, showLimitedOffer} from '~/inventory/operations/shopRoutes'
import {KEY_SELECTED_EMOJI, KEY_SHOW_NEW_ONLY, setSelectedEmoji} from '~/inventory/state/dressing'
import {ownedEmojis, purchasableEmojiPacks, type EmojiPack} from '~/inventory/state/emojis'
import {optimisticFavourites, ownedEmojiIds} from '~/inventory/state/inventory'
import {visibleEmojisAsArray} from '~/inventory/state/lists'
import {limitedOfferOf} from '~/inventory/state/sources'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'

/**
 * The two are told apart by `instanceof Emoji` throughout, and whatever is not an `Emoji` is
 * handled as a pack. An emoji therefore has to be an instance of the class, not a plain object of
 * the same shape.
 */
type Entry = Emoji | EmojiPack
/** With more than these, favourites are worth having. */
const FEW_EMOJIS = 15
const PACK_TURN_MS = 5500
/** The first pack changes out of step with the others. */
const PACK_OFFSET_MS = 2500

const isSoldHere = ({isPurchasable, event}: Emoji) => isPurchasable || event === 'EMOJIS_COLLECTION'

/** Shows the pack's emojis in turn. */
function PackPicture({pack: {key, emojis}}: {pack: EmojiPack}) {
  const [turn, setTurn] = useState(0)
  const isInFront = useIsInFront()
  // Each turn sets the timer for the next one, since `turn` is a dependency. Out of the foreground
  // no timer runs, and on return the wait starts anew from the same emoji.
  useEffect(() => {
    if (!isInFront) return
    // Only the first wait is lengthened: the pack with the key `EMOJI` turns after 5500 ms and the
    // others after 5500 + 2500 = 8000 ms. From then on all wait 5500 ms, which keeps the distance.
    const offset = turn === 0 && key !== 'EMOJI' ? PACK_OFFSET_MS : 0
    const timer = setTimeout(() => setTurn(turn + 1), PACK_TURN_MS + offset)
    return () => clearTimeout(timer)
  }, [key, turn, isInFront])
  // The new key mounts the emoji afresh on each turn, so that the entrance plays again; the very
  // first emoji appears without one. `turn` only grows, and the remainder picks the emoji: in a
  // pack of three, turn 4 shows index 1.
  return (
    <Motion key={turn} name={turn ? 'fadeInLeft' : undefined} duration={1000} style={styles.cell}>
      <EmojiView emoji={emojis[turn % emojis.length]} autoPlay loop />
    </Motion>
  )
}

/**
 * Owned emojis stand still, while lacking ones move and are faded. Packs leave the marks unused.
 */
function EntryPicture({item, marks}: {item: Entry; marks: Marks}) {
  if (!(item instanceof Emoji)) return <PackPicture pack={item} />
  return (
    <View style={styles.cell}>
      {marks.playerOwnsItem ? (
        <EmojiView emoji={item} showStaticImagePreview />
      ) : (
        <EmojiView emoji={item} autoPlay loop opacity={0.7} />
      )}
    </View>
  )
}

function EmojiPreview() {
  const dispatch = useDispatch()
  const emoji = useQuery(KEY_SELECTED_EMOJI)
  // Any existing favourite is enough to keep the button, however few emojis are owned. Without one
  // it takes more than `FEW_EMOJIS`: 15 owned emojis show no button, 16 do.
  const offersFavourites = useQuery(
    state => optimisticFavourites.shown(state).length > 0 || ownedEmojis(state).length > FEW_EMOJIS,
  )
  const size = usePreviewPictureSize()
  // The emoji that was on show when the favourites were opened. Only this one stops looping, and
  // once another is selected the comparison fails and the new one loops.
  const [stopped, setStopped] = useState<Emoji>()
  const showFavourites = () => {
    setStopped(emoji)
    dispatch(showModal(MODAL_FAVOURITE_EMOJI))
  }
  return (
    <View style={styles.centre}>
      {emoji ? (
        <View style={{width: 1.5 * size}}>
          <EmojiView key={emoji.id} emoji={emoji} autoPlay loop={stopped !== emoji} />
        </View>
      ) : (
        <InventoryPreviewCard>
          <PreviewCardText title={strings.common_emojis} text={strings.emojis_inventory} />
        </InventoryPreviewCard>
      )}
      {offersFavourites && (
        <View style={styles.favourites}>
          <MainButton medium icon={{name: 'star'}} title={strings.common_favourites} onPress={showFavourites} />
        </View>
      )}
    </View>
  )
}

const marks =
  (entry: Entry): Query<Marks> =>
  state => {
    // A pack has no rarity of its own and borrows that of its first emoji, or none if it is empty.
    // It takes no ownership marks, because `purchasableEmojiPacks` supplies just what can still be
    // bought.
    if (!(entry instanceof Emoji)) return {rarity: entry.emojis[0]?.rarity, showBuyButton: true}
    const {id, rarity, event} = entry
    if (ownedEmojiIds(state).has(id)) return {rarity, playerOwnsItem: true}
    // The gem price is held back unless the emoji is sold here, so that the cell does not quote a
    // price that a tap cannot charge. Silver and rose prices are passed on as they are.
    return {
      rarity,
      silverPrice: entry.costInSilver,
      rosePrice: entry.costInRoses,
      gemPrice: isSoldHere(entry) ? entry.costInGems : undefined,
      showInfoButton: event === 'BATTLE_PASS',
      showBuyButton: event === 'BUNDLE_OFFER',
      isLimited: !!limitedOfferOf(state, 'emojis', id),
    }
  }

/**
 * An owned emoji is only selected, which puts it in the preview. A lacking one is claimed here if
 * `isSoldHere` allows it, and otherwise its place in the shop opens.
 */
const tap =
  (entry: Entry): Operation =>
  (dispatch, getState) => {
    if (!(entry instanceof Emoji)) dispatch(showEmojiPack(entry.key))
    else if (ownedEmojiIds(getState()).has(entry.id)) dispatch(setSelectedEmoji(entry))
    else dispatch(isSoldHere(entry) ? handleClaimItem(entry) : handleShop('emojis', entry.id))
  }

/**
 * Emoji ids and pack keys end up in one list, so they must not coincide.
 */
const keyOf = (entry: Entry) => (entry instanceof Emoji ? entry.id : entry.key)

/**
 * There is no `isOffered`, so every player has this category, and no `canBeTriedOn`, so choosing
 * it ends preview mode. Packs follow the emojis and are left out while only new entries are
 * wanted, as they are not part of the player's goods.
 */
export const emojis: ItemKind<Entry> = {
  title: () => strings.common_emojis,
  items: select([visibleEmojisAsArray, purchasableEmojiPacks, KEY_SHOW_NEW_ONLY], (all, packs, newOnly) =>
    newOnly ? all : [...all, ...packs],
  ),
  keyOf,
  label: entry => (entry instanceof Emoji ? entry.spokenName : strings.inventory_emoji_pack),
  marks,
  Picture: EntryPicture,
  tap,
  showOffer: entry => showLimitedOffer('emojis', keyOf(entry)),
  Preview: EmojiPreview,
}

const styles = StyleSheet.create({
  // An emoji is drawn wider than its place.
  cell: {width: '70%'},
  centre: {position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center'},
  favourites: {position: 'absolute', end: 10, bottom: 10},
})
