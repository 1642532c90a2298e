/** What a row of the table of offers (`table.ts`) says. */
import type {ComponentType} from 'react'
import type {Operation, Query, RootState} from '~/base/store'
import type {GemOrder} from '~/shop/dialogIds'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import type {RotatingLimitedOffer} from '~/shop/records/offers'
import type {PictureName} from '~assets/out/pictures'

/** Offers that are always there have the same record as limited ones, without an `expireDate`. */
export type Offer = RotatingLimitedOffer

export interface OfferDialogAddress {
  /** Also listed in `OFFER_DIALOG_IDS`. */
  readonly id: string
  readonly isSingle?: boolean
  /** The field of the dialog's data that holds the offer. Without one the dialog shows the first listed offer. */
  readonly field?: string
  /** Tells apart the rows that share a dialog. */
  readonly params?: Readonly<Record<string, string>>
}

/** A place on the picture that stands for an outfit; in percent of the picture. */
export interface HotSpot {
  readonly itemSet: Partial<AvatarItemSet>
  readonly left: number
  readonly top: number
  readonly width: number
  readonly height: number
}

export interface OfferKind {
  /** What the player can get now. It must return the same list while nothing changes. */
  readonly listed: Query<readonly Offer[]>
  /** Its section in the shop. */
  readonly shelf: 'limited' | 'emojis' | 'extras'
  /** Its button at home's side: a shipped picture, or the offer's own icon from the content network. */
  readonly button?: PictureName | 'own icon'
  readonly dialog: OfferDialogAddress
  /** `promotion` (the default) has one picture above the text, `outfits` a row for each item set below it. */
  readonly frame?: 'promotion' | 'outfits'
  /** A shipped picture, for an offer that brings none. */
  readonly picture?: PictureName
  readonly title: (offer: Offer) => string
  readonly text: (offer: Offer, state: RootState) => string

  /** The gem offer wins where both exist. With neither, the dialog only informs and its button runs `next`. */
  readonly gemOfferType?: (offer: Offer) => string | undefined
  readonly productId?: (offer: Offer) => string | undefined
  /** What the server needs to know besides the type. */
  readonly order?: (offer: Offer) => Pick<GemOrder, 'avatarItemsSet' | 'bundleOfferId' | 'calendarId'>
  /** Where the player is led once the dialogs have closed; the loot boxes unless given. */
  readonly next?: (offer: Offer) => Operation

  /** What the Preview button tries on. */
  readonly preview?: (offer: Offer) => Operation<unknown> | undefined
  /** With these the Preview button marks them instead. */
  readonly hotSpots?: (offer: Offer) => readonly HotSpot[]
  readonly purchaseInfo?: (offer: Offer) => {showLootBoxInfo?: boolean; loyaltyTokenCount?: number}
  /** Drawn last: bonus rewards, or whatever else only this kind has. */
  readonly Footer?: ComponentType<{offer: Offer}>
}

/** Equal cells, filled row by row. */
export function hotSpotGrid(itemSets: readonly Partial<AvatarItemSet>[], columns: number): HotSpot[] {
  const width = 100 / columns
  const height = 100 / Math.ceil(itemSets.length / columns)
  return itemSets.map((itemSet, index) => ({
    itemSet,
    left: (index % columns) * width,
    top: Math.floor(index / columns) * height,
    width,
    height,
  }))
}
