/** What a row of the table of offers (`table.ts`) says. */
import type {ComponentType} from 'react'
import type {Operation, Query, RootState} from '~/base/store'
import type {GemOrder} from '~/shop/dialogIds'
import type {AvatarItemSet} from '~/shop/records/itemSets'
import type {RotatingLimitedOffer} from '~/shop/records/offers'
import type {PictureName} from '~assets/out/pictures'

/** Offers that are always there have the same record as limited ones, without an `expireDate`. */
export type Offer = RotatingLimitedOffer

interface OfferDialogAddress {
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
  /** Below the button, where the title is too long. */
  readonly buttonName?: () => string
  /** Of the button; `pulse` unless given. */
  readonly motion?: 'pulse' | 'swing' | 'none'
  readonly hidesButton?: Query<boolean>
  readonly dialog: OfferDialogAddress
  /** `promotion` (the default) has one picture above the text, `outfits` a row for each item set below it, `grid` a cell for each hot spot. */
  readonly frame?: 'promotion' | 'outfits' | 'grid'
  /** A shipped picture, for an offer that brings none. */
  readonly picture?: PictureName | Query<PictureName>
  /** The offer's own picture; its `imageName` on its `imagePrimaryColor` unless given. */
  readonly promotion?: (offer: Offer, inDialog: boolean) => Pick<Offer, 'imageName' | 'imagePrimaryColor'>
  /** A seal on the picture: a figure and, on a second line, a word. */
  readonly ribbon?: Query<string | undefined>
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
  /** A hot spot's items are tried on over the player's own. */
  readonly previewKeepsOutfit?: boolean
  /** Phones offer to share its picture. */
  readonly share?: (offer: Offer, pictureView: unknown) => Operation<unknown>
  readonly purchaseInfo?: (offer: Offer) => {showLootBoxInfo?: boolean; loyaltyTokenCount?: number}
  /** Drawn last: bonus rewards, or whatever else only this kind has. */
  readonly Footer?: ComponentType<{offer: Offer}>
}

export const spotPlace = ({left, top, width, height}: HotSpot) =>
  ({left: `${left}%`, top: `${top}%`, width: `${width}%`, height: `${height}%`}) as const

/** Equal cells, filled row by row. A last row that is not full is centred. */
export function hotSpotGrid(itemSets: readonly Partial<AvatarItemSet>[], columns: number): HotSpot[] {
  const width = 100 / columns
  const height = 100 / Math.ceil(itemSets.length / columns)
  return itemSets.map((itemSet, index) => {
    const row = Math.floor(index / columns)
    const emptyCells = Math.max(0, (row + 1) * columns - itemSets.length)
    return {itemSet, left: ((index % columns) + emptyCells / 2) * width, top: row * height, width, height}
  })
}

/** Two figures with something else between them. */
export const hotSpotsAtSides = (leftIds: readonly string[], rightIds: readonly string[]): HotSpot[] => [
  {itemSet: {avatarItemIds: leftIds}, left: 0, top: 10, width: 36, height: 90},
  {itemSet: {avatarItemIds: rightIds}, left: 64, top: 10, width: 36, height: 90},
]
