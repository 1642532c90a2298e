/** What is said while the app starts. */
export const start = {
  common_loading_friend_referral: 'Looking who sent you…',
  common_loading_inventory: 'Opening your trunk…',
  common_loading_notifications: 'Reading your letters…',
  common_loading_outfits: 'Airing the wardrobe…',
  common_loading_sounds: 'Tuning the violins…',
  login_no_connection_hint: 'The village did not answer. Check your connection and try again.',
} as const
