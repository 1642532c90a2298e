/*
 * Lists the promotion pictures and icons as rows, each a function that draws its picture when
 * called. Most are scenes: a sky with emojis, glyphs, villagers or avatar items before it, in one
 * of a few fixed shapes. Villagers who wear the items of an offer take their ids from the same
 * lists in `src/base` that are imported here, so a change there changes the picture as well. The
 * rows for followers on a platform come from `social`, which makes five at a time.
 */
import {earnedItems as earned} from '../../src/base/earnedItems'
import {offerItems as items} from '../../src/base/offerItems'
import {avatarItemPicture, avatarItems, randomAvatar, slotTypes, smilingAvatar} from '../avatars'
import {fromText} from '../frames'
import {scene, type Exhibit, type Prop, type Sky, type Villager} from '../scenes'
import {m, type Row} from './row'

/**
 * Takes its arguments in three steps: the shape, then the content, then nothing, when the picture
 * is wanted. The width stays 698 and the height follows from the ratio: 349 / 219 gives 438, and
 * 349 / 140 gives 280.
 */
const wide =
  (ratio: number) =>
  (sky: Sky, ...props: (string | Prop | Villager | Exhibit)[]): Row =>
  () =>
    scene(698, Math.round(698 / ratio), sky, props)

/**
 * A villager is given either by number and gender, as here, or by a set of worn items, as in
 * `wearing`.
 */
const she = (villager: number): Villager => ({villager, gender: 'FEMALE'})
const he = (villager: number): Villager => ({villager, gender: 'MALE'})

/**
 * The `!` only quiets the compiler: for an unknown id this is `undefined`, and the helpers below
 * throw as soon as they read a field of it.
 */
const itemOf = (id: string) => avatarItems.find(item => item.id === id)!
/**
 * Searches `slotTypes` backwards, from the type of an item to the key of its slot. The type must
 * be listed there, or taking `[0]` of the missing entry throws.
 */
const slotOf = (id: string) => Object.entries(slotTypes).find(([, type]) => type === itemOf(id).type)![0]
/**
 * Shows the item by itself, with the picture the shop has for it, not worn by a villager.
 */
const shown = (id: string): Exhibit => ({drawing: avatarItemPicture(itemOf(id).storeImage.fileName)!})
/** A villager in the items of an offer. */
function wearing(ids: readonly string[], gender: 'MALE' | 'FEMALE'): Villager {
  // Only body paint and hair are taken from this avatar; eyes and mouth come from the smiling one.
  // Both calls get the same text made from the ids: `['TPn', 'qnem']` gives `TPn,qnem`.
  const {bodyPaintId, avatarHairId} = randomAvatar(ids.join(), gender)
  const {avatarEyesId, avatarMouthId} = smilingAvatar(ids.join())
  // One id per slot: if two items of an offer share a slot, the later one in the list replaces the
  // earlier.
  const worn = Object.fromEntries(ids.map(id => [slotOf(id), id]))
  // The worn items are spread last, so an item for one of these four slots, such as hair, takes
  // the place of the avatar's own.
  return {villager: {bodyPaintId, avatarHairId, avatarEyesId, avatarMouthId, ...worn}}
}

/** Promotion pictures by the shape of their place on the screen. */
const card = wide(349 / 219)
/**
 * At a width of 698 this comes to a height of 337, and `loyalty` to 338. They differ by a single
 * pixel but belong to different places, so one can't stand in for the other.
 */
const offer = wide(2.0686)
const loyalty = wide(2.0646)
const strip = wide(349 / 140)

/**
 * The arguments are evaluated while this module loads, and only the drawing waits for the call. An
 * id in `wearing` or `shown` that is not among the avatar items therefore breaks the import of the
 * whole table, not just one picture. `satisfies` checks that each entry is a row and still keeps
 * the exact names for the type of `pictures`.
 */
export const offers = {
  rate_us: card('dusk', 'own:star', 'own:star', 'own:star'),
  event_blossom: offer('day', 'emoji:tulip', 'emoji:butterfly'),
  event_harbour: offer('frost', 'emoji:sailboat', 'emoji:crab'),
  event_pumpkin: offer('violet', 'emoji:ghost', 'emoji:bat'),
  event_snow: offer('night', 'emoji:evergreen-tree', 'emoji:snowflake'),
  event_lantern: offer('dusk', 'emoji:red-paper-lantern', 'emoji:fireworks'),
  event_blossom_icon: m('emoji:cherry-blossom', 'village'),
  event_harbour_icon: m('emoji:anchor', 'any'),
  event_pumpkin_icon: m('emoji:jack-o-lantern', 'solo'),
  event_snow_icon: m('emoji:snowman', 'any'),
  event_lantern_icon: m('emoji:red-paper-lantern', 'voting'),
  clans_promotion: card('day', he(51), {glyph: 'vertical-banner', tone: 'red'}, she(52)),
  ranked_promotion_female: strip('dusk', 'laurels-trophy', she(21)),
  ranked_promotion_male: strip('night', he(5), 'laurels-trophy'),
  /** A ground for what lies on it. */
  ranked_award_gold: offer('frost'),
  random_item_sets_promotion: offer('violet', she(12), 'emoji:wrapped-gift', he(14)),
  discounted_offer_gems_promo: offer('night', 'emoji:gem-stone', 'emoji:gem-stone', 'emoji:gem-stone'),
  discounted_offer_role_cards_promo: offer('fire', {glyph: 'card-random', tone: 'violet'}, {glyph: 'card-play', tone: 'red'}),
  'hero-join': card('gold', 'crown', {glyph: 'wolf-howl', tone: 'slate'}),
  darkModeFree: card('night', 'emoji:owl', 'emoji:crescent-moon'),
  calendars_promotion: offer('moss', 'emoji:wrapped-gift', 'emoji:calendar', 'emoji:door'),
  gravestone_promotion: offer('moss', shown('079d'), shown('0kee'), shown('zt3f')),
  custom_games_promotion: offer('day', {glyph: 'cog', tone: 'steel'}, she(61), {glyph: 'village', tone: 'wood'}),
  auto_double_xp_promotion: offer('gold', wearing(items.doubleXpMale, 'MALE'), wearing(items.doubleXpWolf, 'MALE'), wearing(items.doubleXpFemale, 'FEMALE')),
  profile_promotion: offer('rose', wearing(items.profileMale, 'MALE'), {glyph: 'ribbon-medal', tone: 'gold'}, wearing(items.profileFemale, 'FEMALE')),
  talisman_premium_promotion: offer('violet', wearing(items.talismansFemale, 'FEMALE'), {glyph: 'gem-pendant', tone: 'gold'}, wearing(items.talismansMale, 'MALE')),
  starter_pack_promotion: offer('day', 'emoji:gem-stone', wearing(items.starter, 'MALE'), 'emoji:rose'),
  starter_pack_promotion_shop: offer('dusk', 'emoji:wrapped-gift', wearing(items.starter, 'FEMALE'), 'emoji:gem-stone'),
  starter_pack_deluxe_promotion: offer('violet', 'emoji:gem-stone', wearing(items.starterDeluxe, 'FEMALE'), 'emoji:bouquet'),
  starter_pack_epic_female_promotion: offer('rose', 'emoji:gem-stone', wearing(items.starterEpic, 'FEMALE'), 'emoji:wrapped-gift'),
  starter_pack_epic_male_promotion: offer('frost', 'emoji:gem-stone', wearing(items.starterEpic, 'MALE'), 'emoji:wrapped-gift'),
  starter_pack_cards_promotion_shop: offer('fire', wearing(items.cardsFemale, 'FEMALE'), {glyph: 'card-random', tone: 'violet'}, wearing(items.cardsMale, 'MALE')),
  wishlist_promotion: offer('dusk', 'emoji:shooting-star', 'emoji:bell', 'emoji:scroll'),
  offer_masks_icon: m('emoji:performing-arts', 'solo'),
  offer_wings_icon: m('emoji:wing', 'any'),
  offer_crowns_icon: m('emoji:crown', 'werewolf'),
  offer_emojis_icon: m('emoji:partying-face', 'any'),
  offer_bundle_icon: m('emoji:package', 'village'),
  gift_promotion_shop: offer('rose', 'emoji:wrapped-gift', 'emoji:bouquet', 'emoji:wrapped-gift'),
  boheme_promotion: loyalty('gold', 'emoji:feather', {glyph: 'dream-catcher', tone: 'wood'}),
  demonblackwhite_promotion: loyalty('fire', {glyph: 'devil-mask', tone: 'slate'}, {glyph: 'devil-mask', tone: 'bone'}),
  dino_promotion: loyalty('moss', 'emoji:t-rex', 'emoji:sauropod'),
  hellinheaven_promotion: loyalty('frost', {glyph: 'angel-wings', tone: 'bone'}, {glyph: 'imp', tone: 'red'}),
  husky_promotion: loyalty('frost', 'emoji:wolf', 'emoji:snowflake'),
  royal_promotion: loyalty('violet', 'emoji:crown', 'emoji:castle'),
  shadow_promotion: loyalty('night', {glyph: 'two-shadows', tone: 'slate'}, 'emoji:new-moon-face'),
  wolf_shaman_promotion: loyalty('fire', {glyph: 'totem-mask', tone: 'red'}, 'emoji:fire'),
  role_cards_talisman_migration_promo: wide(697 / 600)('violet', {glyph: 'card-random', tone: 'violet'}, {glyph: 'gem-pendant', tone: 'gold'}),
  public_api_promo: wide(2.118)('night', {glyph: 'circuitry', tone: 'sky'}, {glyph: 'vintage-robot', tone: 'steel'}),
  bp20: card('violet', {glyph: 'star-medal', tone: 'gold'}, 'emoji:wrapped-gift'),
  'perk-last-will': card('gold', {glyph: 'tied-scroll', tone: 'bone'}, {glyph: 'quill-ink', tone: 'slate'}),
  'role-cards-help': card('violet', {glyph: 'card-random', tone: 'violet'}),
  cursed: card('night', he(8), 'emoji:love-letter', she(3)),
  custompremium: card('day', {glyph: 'cog', tone: 'gold'}, 'emoji:crown'),
  'xmas23-promo-letter': card('frost', 'emoji:love-letter', 'emoji:christmas-tree'),
  webqel: offer('day', 'emoji:laptop', wearing([...earned.webItemIds, 'e7mj'], 'FEMALE'), 'emoji:wrapped-gift'),
  panridge: offer('fire', 'emoji:cooking', wearing(['TPn', 'qnem'], 'MALE'), 'emoji:snow-capped-mountain'),
  festajar: offer('frost', 'emoji:party-popper', wearing(['s1L', 'jixn'], 'FEMALE'), 'emoji:jar'),
  zaq_pro_item_promotion: card('moss', 'emoji:lotus', wearing([earned.mirefoldItemId, 'qnem'], 'MALE'), 'emoji:herb'),
  hushmere_item_promotion: card('night', 'emoji:candle', wearing([earned.hushmereItemId, '68a4'], 'FEMALE'), 'emoji:teacup-without-handle'),
  linked_accounts: m('linked-rings', 'any'),
  creator_pledge: m('film-projector', 'werewolf'),

  socialmedia_bluesky_promotion: strip('day', wearing([...earned.blueskyItemIds], 'FEMALE')),
  ...social('bluesky', 'socialmedia_badge_bluesky_store'),
  socialmedia_facebook_promotion: strip('frost', wearing([...earned.facebookItemIds], 'MALE')),
  ...social('facebook', 'facebook_badge_store'),
  socialmedia_instagram_promotion: strip('rose', wearing([...earned.instagramItemIds], 'FEMALE')),
  ...social('instagram', 'instagram_badge_store'),
  socialmedia_reddit_promotion: strip('moss', wearing([...earned.redditItemIds], 'MALE')),
  ...social('reddit', 'socialmedia_badge_reddit_store'),
  socialmedia_tiktok_promotion: strip('violet', wearing([...earned.tiktokItemIds], 'FEMALE')),
  ...social('tiktok', 'socialmedia_badge_tiktok_store'),
  socialmedia_youtube_promotion: strip('night', wearing([...earned.youtubeItemIds], 'MALE')),
  ...social('youtube', 'youtubers_badge_store'),
} satisfies Record<string, Row>

/** The five items for the followers on a platform. */
function social<const Name extends 'bluesky' | 'facebook' | 'instagram' | 'reddit' | 'tiktok' | 'youtube', const Badge extends string>(name: Name, badgeName: Badge) {
  // The position in the list decides the meaning: eyes, shirt, front, back, badge. Reordering the
  // ids in `earnedItems` would put pictures under the wrong names, and the list needs five ids,
  // since the cast below hides a missing one from the compiler. Unlike in the table above, the
  // item is looked up only when its row is drawn.
  const [eyes, shirt, front, back, badge] = [...earned[`${name}ItemIds`]].map(
    (id): Row =>
      () =>
        fromText(shown(id).drawing),
  )
  // Computed keys widen to `string`, so the cast restores the literal names, for instance
  // `socialmedia_eyes_bluesky_store`. The badge's name is passed in whole because it follows no
  // common pattern across the platforms.
  return {
    [`socialmedia_eyes_${name}_store`]: eyes,
    [`socialmedia_shirt_${name}_store`]: shirt,
    [`socialmedia_front_${name}_store`]: front,
    [`socialmedia_back_${name}_store`]: back,
    [badgeName]: badge,
  } as Record<`socialmedia_${'eyes' | 'shirt' | 'front' | 'back'}_${Name}_store` | Badge, Row>
}
