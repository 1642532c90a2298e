/*
 * Lists the outfits of past offers and starts the purchase of one, either drawn by chance or
 * picked by the player. The offers and the owned ids come from the store, and each offer becomes a
 * `SetCard`. `isChoosing` ties the parts together: while it is off, the purchase bar can show;
 * turning it on swaps the bar for a hint with a cancel button and makes the cards not yet owned
 * pressable. Nothing is paid on this screen, as both ways end in a dialog that does the buying.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_RANDOM_ITEM_SETS} from '~/base/screenIds'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {setPreviewAndNavigateToInventory} from '~/inventory/operations/previews'
import {MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL, MODAL_RANDOM_ITEM_SET_PURCHASE} from '~/shop/dialogIds'
import {Mark, OwnedSticker, PreviewEye} from '~/shop/offers/pictureMarks'
import {PriceButton} from '~/shop/purchase/Price'
import {costText} from '~/shop/purchase/state'
import {loadAllOffers} from '~/shop/randomSets/operations'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import type {GemOffer} from '~/shop/records/offers'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {allOffers, ownedOfferIds} from '~/shop/state/releasedSets'
import {Motion} from '~/ui/animation/Motion'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {Currencies} from '~/ui/indicators/Currencies'
import {List} from '~/ui/layout/List'
import {LoadState} from '~/ui/layout/LoadState'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'
import {useIsLargeWindow, useIsLowWindow} from '~/ui/layout/window'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {centred} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * `cover` fills the card and serves twice: as the area that chooses an outfit and, together with
 * `dimmed`, as the shade over an owned one. `overflow: 'hidden'` clips both to the card's round
 * corners. `bar` is shared by the purchase bar and the hint that replaces it.
 */
const useStyles = themedStyles(({look}) => ({
  list: {flex: 1},
  card: {borderRadius: 16, overflow: 'hidden'},
  cover: {...centred, position: 'absolute', inset: 0},
  dimmed: {backgroundColor: '#00000099'},
  hand: {...centred, width: 72, height: 72, borderRadius: 36, backgroundColor: look.card},
  bar: {...centred, flexDirection: 'row', gap: 12, padding: 10, backgroundColor: look.card},
  way: {flex: 1, maxWidth: 260, gap: 4},
  wayTitle: {fontWeight: '800', textAlign: 'center'},
}))

interface SetCardProps {
  itemSet: AvatarItemSet
  /**
   * Counted from 1, for the label a screen reader speaks when the card can be chosen.
   */
  number: number
  isOwned: boolean
  /** Given while the player is choosing. */
  onChoose?: () => void
}

function SetCard({itemSet, number, isOwned, onChoose}: SetCardProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // An outfit without a list of items is marked as holding 0.
  const {imageName, imagePrimaryColor, avatarItemIds = []} = itemSet
  // The order of the children is the order of the layers. The choosing cover comes before the eye,
  // so that the preview stays within reach while choosing. The shade of an owned card comes after
  // the eye, and the sticker last, so that it is not dimmed.
  return (
    <View style={styles.card}>
      <PromotionImage imageName={imageName} imagePrimaryColor={imagePrimaryColor} />
      {onChoose && !isOwned && (
        <Touchable
          accessibilityLabel={strings.formatString(strings.shop_outfit_choose, number)}
          onPress={onChoose}
          style={styles.cover}
        >
          <Motion name="pulse" duration={1200} repeat={Infinity} style={styles.hand}>
            <ThemedIcon name="hand-point-up" size={36} accent />
          </Motion>
        </Touchable>
      )}
      <Mark corner="bottomLeft">{strings.formatString(strings.common_items_count, avatarItemIds.length)}</Mark>
      <PreviewEye
        onPress={() => dispatch(setPreviewAndNavigateToInventory({itemSet, clearOutfitBeforePreview: true}))}
      />
      {onChoose && isOwned && <View style={[styles.cover, styles.dimmed]} />}
      {isOwned && <OwnedSticker />}
    </View>
  )
}

/**
 * A caption above a price. The caption also goes into the button's label, since two buttons that
 * spoke only their cost would not tell which way of buying each one is.
 */
function WayToBuy({title, gemOffer, onPress}: {title: string; gemOffer: GemOffer; onPress: () => unknown}) {
  const styles = useStyles()
  // `as const` keeps the currency from widening to `string`, which `Cost` does not accept.
  const cost = {price: gemOffer.costInGems, currency: 'gems'} as const
  return (
    <View style={styles.way}>
      <ThemedText variant="small" style={styles.wayTitle}>
        {title}
      </ThemedText>
      <PriceButton {...cost} accessibilityLabel={labelled(title, costText(cost))} onPress={onPress} />
    </View>
  )
}

/**
 * The random way opens its dialog at once. The direct way only reports back, because an outfit has
 * to be picked before there is anything to confirm.
 */
function PurchaseBar({onStartChoosing}: {onStartChoosing: () => void}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const random = useQuery(gemOfferByType('RANDOM_AVATAR_ITEMS_SET'))
  const direct = useQuery(gemOfferByType('RANDOM_DIRECT_AVATAR_ITEMS_SET'))
  // Without the random offer the whole bar is left out, even if the direct one exists. Without the
  // direct one only its button and the word between them go.
  if (!random) return null
  return (
    <View style={styles.bar}>
      <WayToBuy
        title={strings.shop_outfit_random}
        gemOffer={random}
        onPress={() => dispatch(showModal(MODAL_RANDOM_ITEM_SET_PURCHASE))}
      />
      {direct && <ThemedText secondary>{strings.common_or}</ThemedText>}
      {direct && <WayToBuy title={strings.shop_outfit_of_your_choice} gemOffer={direct} onPress={onStartChoosing} />}
    </View>
  )
}

/** The outfits of past offers: one by chance, or a chosen one for more. */
export function RandomAvatarItemSetOffersShop() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const load = useLoad(loadAllOffers())
  // Before anything has loaded this is an empty list, so `isEmpty` is true then too; `LoadState`
  // also gets `load` to tell the cases apart.
  const offers = useQuery(allOffers) ?? []
  const ownedIds = useQuery(ownedOfferIds)
  const isLarge = useIsLargeWindow()
  // A low window gets three columns too, even when it is not large. One column is left for windows
  // that are neither.
  const isLow = useIsLowWindow()
  const [isChoosing, setIsChoosing] = useState(false)

  // Choosing ends before the dialog opens. Whoever closes the dialog without buying finds the
  // purchase bar again and has to start choosing anew.
  const choose = (avatarItemSet: AvatarItemSet) => {
    setIsChoosing(false)
    dispatch(showModal(MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL, {avatarItemSet}))
  }
  // The presence of `onChoose` is what tells a card that choosing is on, so it must be `undefined`
  // otherwise: it brings the pressable cover on cards not owned and the shade on owned ones.
  const draw = (itemSet: AvatarItemSet, index: number) => (
    <SetCard
      itemSet={itemSet}
      number={index + 1}
      isOwned={ownedIds.includes(itemSet.id ?? '')}
      onChoose={isChoosing ? () => choose(itemSet) : undefined}
    />
  )
  // The purchase bar is tied to the counts: with 40 offers it shows at 39 owned ids and is gone at
  // 40, when no outfit is left to sell.
  return (
    <Screen
      id={SCREEN_RANDOM_ITEM_SETS}
      width="full"
      header={
        <Navbar title={strings.avatar_item_sets_offers_title} withBorder>
          <Currencies />
        </Navbar>
      }
    >
      <LoadState
        load={load}
        failedTitle={strings.shop_outfits_load_failed}
        isEmpty={!offers.length}
        empty={strings.shop_outfits_empty}
      >
        <List
          items={offers}
          keyOf={({id}, index) => id ?? String(index)}
          draw={draw}
          columns={isLarge || isLow ? 3 : 1}
          gap={12}
          padding={14}
          accessibilityLabel={strings.avatar_item_sets_offers_title}
          style={styles.list}
        />
        {isChoosing && (
          <View style={styles.bar}>
            <ThemedText>{strings.shop_outfit_choose_hint}</ThemedText>
            <MainButton title={strings.common_cancel} onPress={() => setIsChoosing(false)} />
          </View>
        )}
        {!isChoosing && ownedIds.length < offers.length && <PurchaseBar onStartChoosing={() => setIsChoosing(true)} />}
      </LoadState>
    </Screen>
  )
}
