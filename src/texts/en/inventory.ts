/** What players wear and collect. */
export const inventory = {
  /** Over a player who has lost the connection. */
  avatar_offline: 'off',
  item_equipped: 'Equipped',
  item_limited_offer: 'Part of a limited offer',
} as const
