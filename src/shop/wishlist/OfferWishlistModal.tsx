/*
 * Shows the wishlist in two steps within one modal: first a choice of offer types, then the offers
 * of the chosen type. The selected type is the modal's own state, and clearing it leads back to
 * the choice. OfferList loads the offers, the wishlist and the filter, then reads the visible
 * offers from the store. The filter opens as a separate dialog.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {MODAL_OFFER_WISHLIST_FILTER} from '~/shop/dialogIds'
import {getAllOffers, getWishlist, initFilter} from '~/shop/wishlist/operations'
import type {WishlistType} from '~/shop/wishlist/records'
import {visibleOffers} from '~/shop/wishlist/state'
import {WishlistCell} from '~/shop/wishlist/WishlistCell'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {Card} from '~/ui/layout/Card'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

/**
 * The tiles appear in this order. The type serves as the tile's key, as the argument of
 * getAllOffers and as the index into visibleOffers, so it must be unique and match both.
 */
const OPTIONS: readonly {titleTerm: TextKey; type: WishlistType; img: PictureName}[] = [
  {titleTerm: 'outfits_wishlist_advanced_roles', type: 'ADVANCED_ROLE_CARD', img: 'icon_gunner_filled'},
  {titleTerm: 'role_card_base_roles', type: 'BASE_ROLE_CARD', img: 'icon_vigilante_filled'},
  {titleTerm: 'avatar_item_sets_offers_title', type: 'AVATAR_ITEMS_SET', img: 'avatar_item_set'},
  {titleTerm: 'common_bundle_offers', type: 'BUNDLE', img: 'bundle_icon'},
  {titleTerm: 'tag_id_collection_avatar_items', type: 'AVATAR_ITEMS', img: 'avatar_items_collection_icon'},
  {titleTerm: 'tag_id_collection_outfits', type: 'AVATAR_ITEMS_SETS', img: 'outfits_collection_icon'},
  {titleTerm: 'common_emoji_collections', type: 'EMOJIS', img: 'emoji_icon'},
]

const useStyles = themedStyles(({look}) => ({
  text: {textAlign: 'center', marginBottom: 12},
  options: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  option: {
    flexGrow: 1,
    flexBasis: '45%',
    alignItems: 'center',
    gap: 4,
    padding: 10,
    backgroundColor: look.well,
    boxShadow: `0px 4px 0px ${look.wellEdge}`,
  },
  optionTitle: {fontWeight: '800', textAlign: 'center'},
  offers: {height: 520, flexShrink: 1},
  shortOffers: {height: 250},
  list: {flex: 1},
}))

const loadOffers =
  (type: string): Operation<Promise<boolean>> =>
  async dispatch => {
    // The three operations run side by side. The filter's result is left out of the array pattern,
    // so a false from initFilter does not make the load fail, though the list still waits for it.
    const [hasOffers, hasWishlist] = await Promise.all([
      dispatch(getAllOffers(type)),
      dispatch(getWishlist()),
      dispatch(initFilter()),
    ])
    return hasOffers && hasWishlist
  }

function OfferList({type}: {type: WishlistType}) {
  const styles = useStyles()
  const isLarge = useIsLargeWindow()
  const load = useLoad(loadOffers(type), type)
  // A type without an entry in visibleOffers counts as an empty list, which LoadState answers with
  // the hint about the filter.
  const offers = useQuery(visibleOffers)[type] ?? []
  // Before loading has finished the list may be empty, so hasLoaded keeps the box from starting
  // small and then growing.
  const isShort = isLarge && load.hasLoaded && offers.length <= 2
  const wideColumns = isShort ? 2 : 3
  // In a large window two offers give two columns in a box 250 high, and three offers give three
  // columns at 520. A small window has one column whatever the count, and isSmall applies to three
  // columns alone.
  const columns = isLarge ? wideColumns : 1
  return (
    <View style={[styles.offers, isShort && styles.shortOffers]}>
      <LoadState load={load} isEmpty={!offers.length} empty={strings.outfits_wishlist_empty_reset_filter}>
        <List
          items={offers}
          keyOf={({offer}) => offer.id}
          draw={item => <WishlistCell {...item} isSmall={columns === 3} />}
          columns={columns}
          gap={10}
          style={styles.list}
        />
      </LoadState>
    </View>
  )
}

export function OfferWishlistModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const [selectedType, select] = useState<WishlistType>()
  // Before a choice, or after Back, nothing matches undefined and the tiles are drawn.
  const selected = OPTIONS.find(({type}) => type === selectedType)

  // The dialog must stay open when Filter or Back is pressed, hence doNotHideOnBtnTouch. OK and
  // the negative action therefore close it explicitly through close.
  if (selected) {
    return (
      <Dialog
        title={strings[selected.titleTerm]}
        maxWidth={1000}
        scrollDisabled
        doNotHideOnBtnTouch
        positiveBtnText={strings.common_ok}
        handlePositive={close}
        buttons={[
          {title: strings.common_filter, onPress: () => dispatch(showModal(MODAL_OFFER_WISHLIST_FILTER))},
          {title: strings.common_back, onPress: () => select(undefined)},
        ]}
        handleNegative={close}
      >
        <OfferList type={selected.type} />
      </Dialog>
    )
  }
  return (
    <Dialog title={strings.outfits_wishlist_title} positiveBtnText={strings.common_ok}>
      <ThemedText style={styles.text}>{strings.outfits_wishlist_description}</ThemedText>
      <View style={styles.options}>
        {OPTIONS.map(({titleTerm, type, img}) => (
          <Card key={type} onPress={() => select(type)} style={styles.option}>
            <Picture name={img} size={48} />
            <ThemedText style={styles.optionTitle}>{strings[titleTerm]}</ThemedText>
          </Card>
        ))}
      </View>
    </Dialog>
  )
}
