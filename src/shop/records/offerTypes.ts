/**
 * Imports nothing. What can be bought for gems, and what is on offer for a while. The ids are the server's;
 * an offer of a type that is not listed here is shown and bought all the same.
 */
const ids = <T extends string>(...names: readonly T[]) =>
  Object.fromEntries(names.map(name => [name, name])) as {readonly [K in T]: K}

/** Series of outfits: a running offer of one of them is priced by the gem offer of the same id. */
export const OUTFIT_SERIES = [
  'ZODIAC_OUTFITS',
  'ZODIAC_ANIMAL_OUTFITS',
  'WEDDING_OUTFITS',
  'PLANET_OUTFITS',
  'CARD_OUTFITS',
  'STUDENT_OUTFITS',
  'YOKAI_OUTFITS',
  'DRINK_OUTFITS',
  'TAROT_OUTFITS',
  'LOLITA_OUTFITS',
  'CAT_OUTFITS',
  'NIGHTMARE_OUTFITS',
  'LUV_OUTFITS',
  'QEL5412SEASON2_OUTFITS',
  'CORVELLE_OUTFITS',
  'MINIXMAS_OUTFITS',
  'MININY_OUTFITS',
  'VALENTINE_OUTFITS',
  'ORRISBLOOM_OUTFITS',
  'ORRISNIGHT_OUTFITS',
  'EMOTION_OUTFITS',
  'TAMSPRIG_OUTFITS',
  'NINEFOLD_OUTFITS',
  'PIXELWORLD_OUTFITS',
  'FOREVERAFTER_OUTFITS',
  'SWEETDREAM_OUTFITS',
] as const
export type OutfitSeries = (typeof OUTFIT_SERIES)[number]
/** Single items of a theme, chosen one by one. */
export const ITEM_COLLECTIONS = ['PUPPIES_ITEMS', 'ZODIAC_ITEMS'] as const
/** One outfit with what belongs to it. */
export const ITEM_SETS = [
  'AVATAR_ITEMS_SET',
  'AVATAR_ITEMS_SET_LOADING',
  'AVATAR_ITEMS_SET_LOADING_BACKGROUND',
  'AVATAR_ITEMS_SET_DISCOUNTED',
] as const

export const GemOfferTypes = ids(
  ...ITEM_SETS,
  'RANDOM_AVATAR_ITEMS_SET',
  'RANDOM_DIRECT_AVATAR_ITEMS_SET',
  ...ITEM_COLLECTIONS,
  ...OUTFIT_SERIES,
  'EMOJI_1',
  'EMOJI_2',
  'EMOJI_3',
  'BATTLE_PASS',
  'BATTLE_PASS_BUNDLE',
  'GRAVESTONE',
  'CUSTOM_GAMES',
  'CUSTOM_GAMES_PREMIUM',
  'AUTO_DOUBLE_XP',
  'TALISMANS_PREMIUM',
  'PROFILE_CUSTOMIZATION',
  'DARK_MODE_SMALL',
  'ADVENT_CALENDAR',
  'CALENDAR_DEFAULT',
  'CALENDAR_SHORT',
  'CALENDAR_LEGACY',
  'ROLE_CARDS_1',
  'ROLE_CARDS_2',
  'ROLE_CARDS_MONTHLY_BUNDLE',
  'PLAYER_BOT',
  // Chosen items, given as a gift: the app makes these offers itself.
  'CLAIM_AVATAR_ITEM',
  'CLAIM_EMOJI',
)

export const RotatingLimitedOfferTypes = ids(
  'AVATAR_ITEMS',
  ...ITEM_SETS,
  'EMOJIS',
  ...ITEM_COLLECTIONS,
  ...OUTFIT_SERIES,
  'RANDOM_AVATAR_ITEMS_SET_DISCOUNTED',
  'INTRO_DISCOUNTED',
  'ADVANCED_ROLE_CARD',
  'BASE_ROLE_CARD',
  'BUNDLE',
  'GEMS_DISCOUNTED',
  'ROLE_CARDS_DISCOUNTED',
)
