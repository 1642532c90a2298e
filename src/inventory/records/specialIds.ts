/** Imports nothing. Cells and choices of the inventory that are no items. */
export const specialItemIds = {ITEM_NONE: 'none', ITEM_RANDOM: '?'} as const

/** What a random outfit is drawn from. */
export const randomItemsFilterIds = {
  /** Among the excluded kinds, this one means that the body paint does change. */
  CHANGE_SKIN_COLOR: 'ignore_skin_color',
  ONLY_MALE: 'only_male',
  ONLY_FEMALE: 'only_female',
  OWNED: 'owned',
  INVENTORY: 'inventory',
  INVENTORY_GOLD: 'inventory_gold',
  INVENTORY_ROSES: 'inventory_roses',
  ITEM_SETS: 'item_sets',
  REWARDS_AND_CLAN_SETS: 'rewards_and_clan_sets',
  ALL: 'all',
} as const
