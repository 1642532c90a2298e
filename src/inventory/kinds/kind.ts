/** What a row of the table of item kinds says. `ItemsList`, the category bar and the preview pane read nothing else. */
import type {ComponentType} from 'react'
import type {Operation, Query, RootState} from '~/base/store'
import type {Purchasable} from '~/core/records/purchasable'
import type {InventoryItemCellProps} from '~/inventory/components/InventoryItemCell'
import type {ToolId} from '~/inventory/kinds/tools'

/** What lies on a cell. Plain values only: the cell is drawn again when one of them changes. */
export interface Marks extends Pick<
  InventoryItemCellProps,
  | 'rarity'
  | 'isSelected'
  | 'equipped'
  | 'count'
  | 'silverPrice'
  | 'rosePrice'
  | 'gemPrice'
  | 'showBuyButton'
  | 'showInfoButton'
  | 'minLevel'
  | 'playerOwnsItem'
  | 'hiddenSelectionActive'
  | 'favoriteSelectionActive'
  | 'itemHidden'
  | 'favorite'
> {
  readonly isNew?: boolean
  /** Part of an offer that ends; a tap on the hourglass runs `showOffer`. */
  readonly isLimited?: boolean
}

/** For what the inventory does not sell itself: an item that is not owned shows the way to it. */
export const ownershipMarks = ({rarity, event}: Purchasable, isOwned: boolean): Marks => ({
  rarity,
  playerOwnsItem: isOwned,
  showInfoButton: !isOwned && event === 'BATTLE_PASS',
  showBuyButton: !isOwned && event !== 'BATTLE_PASS',
})

export interface ItemKind<T = any> {
  readonly title: () => string
  /** Whether the category exists for this player. */
  readonly isOffered?: Query<boolean>
  /** Choosing a category without this ends preview mode. */
  readonly canBeTriedOn?: boolean

  /** The entries in their order; memoized. */
  readonly items: Query<readonly T[]>
  /** For entries that have to be fetched: runs when the list opens, and again when `loadKey` changes. */
  readonly load?: () => Operation<Promise<unknown>>
  readonly loadKey?: Query<string | undefined>
  readonly keyOf: (item: T) => string
  /** The cell's accessible name, without rarity and price. */
  readonly label: (item: T, state: RootState) => string
  /** Asked for every visible cell on every change of the store: look up, never search. */
  readonly marks: (item: T) => Query<Marks>
  readonly Picture: ComponentType<{item: T; marks: Marks}>
  /** A button of its own that lies on the cell. */
  readonly Corner?: ComponentType<{item: T}>
  /** Stands below the last cell. */
  readonly Footer?: ComponentType
  /** The picture reaches the cell's frame. */
  readonly fillsCell?: boolean
  readonly tap: (item: T) => Operation<unknown>
  readonly longPress?: (item: T) => Operation<unknown>
  readonly showOffer?: (item: T) => Operation<unknown>

  /** Fills the preview pane, in front of the background. */
  readonly Preview: ComponentType
  /** Whether the preview shows the avatar, and so the saved outfits belong beside it. */
  readonly showsAvatar?: Query<boolean>
  /** The buttons over the preview, besides those that every kind has. */
  readonly tools?: readonly ToolId[]
}
