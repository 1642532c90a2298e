/** Reads the table of offers: what is for sale, at which price, and how it is opened and bought. */
import {
  frontDialog,
  hideModal,
  KEY_DIALOGS,
  type ModalData,
  type ModalId,
  showLateAlert,
  showModal,
} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {sameItems, type Operation, type Query, type RootState} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {giveOffer} from '~/gifts/operations/sending'
import {showReceivedItems, type ReceivedItem} from '~/inventory/operations/rewards'
import {ownedAvatarItemIds, ownedEmojiIds} from '~/inventory/state/inventory'
import type {StoreProduct} from '~/platform/services'
import type {Offer, OfferKind} from '~/shop/offers/kind'
import {offerKinds} from '~/shop/offers/table'
import {buyWithGems, leadTo, openLootBoxes} from '~/shop/purchase/gemOffers'
import {GemOffer} from '~/shop/records/offers'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {buyStoreProduct} from '~/shop/store/operations'
import {storeProduct} from '~/shop/store/state'

/**
 * Holds only for types in the table. An offer from elsewhere has to be checked first, as
 * `offerOfDialog` does.
 */
export const kindOf = (offer: Offer) => offerKinds[offer.type]!
/**
 * Asks whether the kind can name a price at all, not whether this offer has one; the latter is up
 * to `priceOf`.
 */
export const isSold = (kind: OfferKind) => !!(kind.gemOfferType ?? kind.productId)

/** Tells apart the offers that run at the same time. */
export const offerKey = (offer: Offer) =>
  [
    offer.type,
    offer.bundleOfferId,
    offer.itemSets?.[0]?.id,
    offer.avatarItemIds?.[0],
    offer.emojiIds?.[0],
    offer.imageName,
  ].join()

export const priceOf =
  (offer: Offer): Query<GemOffer | StoreProduct | undefined> =>
  state => {
    const {gemOfferType, productId} = kindOf(offer)
    // The store is asked only when no gem offer is found, which is how gems win where both exist.
    return gemOfferByType(gemOfferType?.(offer) ?? '')(state) ?? storeProduct(productId?.(offer))(state)
  }

/** Leaves out what is sold but has no price here, as offers for money in a build without a store. */
export function listedWhere(matches: (kind: OfferKind) => boolean): Query<readonly Offer[]> {
  const kinds = Object.values(offerKinds).filter(matches)
  // Kept for each query that `listedWhere` makes. `flatMap` builds a new array on each call, so
  // without it whatever compares by identity would see a change each time.
  let last: readonly Offer[] = []
  return state => {
    const offers = kinds.flatMap(kind => kind.listed(state).filter(offer => !isSold(kind) || priceOf(offer)(state)))
    return sameItems(last, offers) ? last : (last = offers)
  }
}
export const offersWithButton = listedWhere(kind => !!kind.button)
export const offersOnShelf = {
  limited: listedWhere(kind => kind.shelf === 'limited'),
  emojis: listedWhere(kind => kind.shelf === 'emojis'),
  extras: listedWhere(kind => kind.shelf === 'extras'),
}

/**
 * Without a `field` the dialog gets only the `params` and finds its offer by itself, through the
 * first one listed.
 */
export function openOffer(offer: Offer): Operation<unknown> {
  const {id, field, params} = kindOf(offer).dialog
  return showModal(id as ModalId, {...params, ...(field && {[field]: offer})})
}

/**
 * Dialogs with a `field` can be open for different offers, so the keys are compared too. Keys and
 * not objects, because the same offer may have been loaded again as a new record.
 */
const isDialogOf = (offer: Offer, dialogData: ModalData) => {
  const {id, field} = kindOf(offer).dialog
  const data: Readonly<Record<string, unknown>> = {...dialogData}
  return data.modalId === id && (!field || offerKey(data[field] as Offer) === offerKey(offer))
}

/** The offer that a dialog was opened for; nothing when it no longer runs. */
export const offerOfDialog =
  (dialogData: ModalData): Query<Offer | undefined> =>
  state => {
    const data: Readonly<Record<string, unknown>> = {...dialogData}
    // Rows may share a dialog id, so each of a row's `params` must match as well. A row without
    // `params` matches by id alone.
    const kind = Object.values(offerKinds).find(
      ({dialog: {id, params = {}}}) =>
        id === data.modalId && Object.entries(params).every(([name, value]) => data[name] === value),
    )
    const offer = kind?.dialog.field ? (data[kind.dialog.field] as Offer | undefined) : kind?.listed(state)[0]
    // The offer may come from the dialog's data, and a type that isn't in the table would break
    // `kindOf` in whatever uses the result.
    return offer && offer.type in offerKinds ? offer : undefined
  }

const ownedItems = (state: RootState): readonly ReceivedItem[] => [
  ...[...ownedAvatarItemIds(state)].map(avatarItemId => ({avatarItemId})),
  ...[...ownedEmojiIds(state)].map(emojiId => ({emojiId})),
]
const idOf = ({avatarItemId, emojiId}: ReceivedItem) => avatarItemId ?? emojiId

/** To what the offer brought. What comes in a chest is seen there. */
const showBought =
  (offer: Offer, ownedBefore: readonly ReceivedItem[]): Operation =>
  (dispatch, getState) => {
    const before = new Set(ownedBefore.map(idOf))
    // What was bought is the difference between two looks at the inventory. With a and b owned
    // before and a, b and c now, only c is shown.
    const bought = ownedItems(getState()).filter(item => !before.has(idOf(item)))
    // A kind without `next` leads to the loot boxes, where its goods are seen anyway. If nothing
    // new is in the inventory, there is nothing to show either, and the player goes straight on.
    if (!kindOf(offer).next || !bought.length) return dispatch(finishOffer(offer))
    dispatch(leadTo(showReceivedItems(bought)))
  }

/**
 * Also the way on for a purchase that has no items to show first.
 */
export const finishOffer = (offer: Offer): Operation => leadTo(kindOf(offer).next?.(offer) ?? openLootBoxes())

/**
 * Takes one of three ways: a gift for gems, a purchase for gems, or a checkout in the store.
 * Without a price it does nothing.
 */
export const buyOffer =
  (offer: Offer, closeOffer: () => void): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const kind = kindOf(offer)
    const price = priceOf(offer)(getState())
    // Has to be read before paying, since afterwards the new items could no longer be told from
    // the old.
    const ownedBefore = ownedItems(getState())
    // A checkout can take long.
    const isStillHere = NavigationService.rememberPlace()
    const handlePurchaseSuccess = (isHere: boolean) => {
      closeOffer()
      if (isHere) dispatch(showBought(offer, ownedBefore))
    }
    // Must be tested before the plain gem purchase, which would otherwise take this offer too and
    // buy it for the player.
    if (price instanceof GemOffer && offer.canOnlyBeGifted) {
      await dispatch(giveOffer({gemOffer: price, rotatingLimitedOffer: offer}))
    } else if (price instanceof GemOffer) {
      const order = {gemOffer: price, title: kind.title(offer), expireDate: offer.expireDate, handlePurchaseSuccess}
      await dispatch(buyWithGems({...order, ...kind.order?.(offer)}, closeOffer))
    } else if (price) {
      // At most one id goes to the store; the bundle's wins where both are set.
      const offerId = offer.bundleOfferId ?? offer.advancedRoleCardOfferId
      // Runs when the store is done, perhaps long after the tap. The goods are shown only if the
      // purchase was still awaited, the player hasn't left the place and the front dialog is this
      // offer's.
      const finish = (isAwaited: boolean) => {
        // Must be read before the loop below hides the offer's dialogs, or the offer would no
        // longer be found in front.
        const front = frontDialog(getState())
        const isHere = isAwaited && isStillHere() && !!front && isDialogOf(offer, front)
        // It may have been closed and opened again since.
        for (const dialog of KEY_DIALOGS(getState())) if (isDialogOf(offer, dialog)) dispatch(hideModal(dialog))
        if (isHere) return dispatch(showBought(offer, ownedBefore))
        // Whoever has gone on meanwhile stays there, and is told, but not in a game.
        if (NavigationService.isPlayingInForeground()) return
        dispatch(showLateAlert({title: kind.title(offer), msg: strings.purchase_done}))
      }
      await dispatch(buyStoreProduct(price.productId, {offerId}, finish))
    }
  }
