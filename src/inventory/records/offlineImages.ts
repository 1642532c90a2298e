/** Cosmetic pictures that ship with the app, so that a newcomer's first screens are drawn before the network answers. */
import type {PictureName} from '~assets/out/pictures'

/** The key of a file of the content network. */
export const offlineKey = (fileName: string) => fileName.replace(/[.,-]/g, '_')
/**
 * Each name is keyed as its PNG file would be: `eyes_open_store` is found under
 * `eyes_open_store_png`. A lookup therefore has to pass the full file name, with its extension,
 * through `offlineKey` first. The `PictureName` type makes a name without a bundled picture a
 * compile error.
 */
const shipped = (...names: PictureName[]): ReadonlyMap<string, PictureName> =>
  new Map(names.map(name => [offlineKey(`${name}.png`), name]))

export const offlineAvatarItems = shipped(
  'eyes_open_store',
  'eyes_open_small',
  'eyes_open_large',
  'gravestone_headstone_store',
  'gravestone_headstone_small',
  'gravestone_headstone_large',
  'avatar_traveller',
)
/**
 * The store picture, then body, head and mouth, each small and large. There is no hand picture
 * among them, so a lookup for one finds nothing here.
 */
export const offlineBodyPaints = shipped(
  'body_peach_store',
  'body_peach_body_small',
  'body_peach_body_large',
  'body_peach_head_small',
  'body_peach_head_large',
  'body_peach_mouth_small',
  'body_peach_mouth_large',
)
/**
 * Day and night are separate pictures; only the large ones also have a wide form.
 */
export const offlineBackgrounds = shipped(
  'brindlemoor_large_day',
  'brindlemoor_large_night',
  'brindlemoor_large_day_wide',
  'brindlemoor_large_night_wide',
  'brindlemoor_small_day',
  'brindlemoor_small_night',
  'brindlemoor_store_day',
  'brindlemoor_store_night',
)
export const offlineLoadingScreens = shipped(
  'brindlemoor_large',
  'brindlemoor_large_wide',
  'brindlemoor_store',
  'brindlemoor_store_wide',
)
/**
 * Keyed by file name like the maps above, whereas `offlineEmojis` below holds bare names without
 * an extension.
 */
export const offlineChallengeIcons = shipped(
  'challenge_play',
  'challenge_win',
  'challenge_survive',
  'challenge_nights',
  'icon_villager_filled',
  'icon_werewolf_filled',
)
/** Only the still pictures: the animations come from the content network. */
export const offlineEmojis: ReadonlySet<string> = new Set<PictureName>([
  'emoji_grinning_face',
  'emoji_smiling_face_with_hearts',
  'emoji_winking_face',
  'emoji_thinking_face',
  'emoji_face_with_tears_of_joy',
  'emoji_loudly_crying_face',
  'emoji_angry_face',
  'emoji_sleeping_face',
  'emoji_shushing_face',
  'emoji_waving_hand',
  'emoji_thumbs_up',
  'emoji_thumbs_down',
  'emoji_clapping_hands',
  'emoji_folded_hands',
  'emoji_eyes',
  'emoji_red_heart',
  'emoji_broken_heart',
  'emoji_hundred_points',
  'emoji_question_mark',
  'emoji_exclamation_mark',
  'emoji_crying_face',
  'emoji_pensive_face',
  'emoji_fearful_face',
  'emoji_hot_face',
])
