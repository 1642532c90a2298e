/** What players wear and collect. */
export const inventory = {
  avatar_offline: 'off',
  item_equipped: 'Equipped',
  item_owned: '{0} owned',
  item_level: 'Needs level {0}',
  item_in_shop: 'In the shop',
  item_more_info: 'How to get it',
  item_limited_offer: 'Part of a limited offer',
  item_hidden: 'Hidden',
  item_favorite: 'Favorite',
} as const
