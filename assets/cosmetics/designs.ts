/*
 * Plain data for the collectable looks: names of profile icons and emojis, roses with their two
 * drawings, and borders for profile icons. The name lists are split out of text once, when the
 * module loads, and the borders are the product of materials and ornaments. Nothing is drawn here:
 * strings such as `emoji:rose` and `own:star` are names of drawings, and `border` in drawings.ts
 * turns a `BorderDesign` into a picture.
 */
import type {ToneName} from '../frames'
import type {Rarity} from './catalogue'

/**
 * The trim matters because the lists begin and end with a line break, which would otherwise give
 * an empty name at both ends.
 */
const words = (text: string) => text.trim().split(/\s+/)

/** Profile icons by glyph, the common ones first. Ids follow the order here and below: add at the end. */
export const iconNames = words(`
paw-print wolf-head village crystal-ball shield house oak pine-tree mushroom acorn carrot apple-core bread cheese-wedge
honeypot bee snail frog hedgehog rabbit sheep pig cow rooster goat fox-head badger squirrel owl raven barn-owl bear-head
stag-head trout feather quill-ink candle-flame old-lantern key bell-shield horseshoe clover daisy sunflower lotus-flower
rose vine-leaf maple-leaf water-drop snowflake-2 fluffy-cloud sun moon-orbit night-sky rainbow-star campfire cauldron potion-ball spell-book
witch-flight wizard-staff magic-hat crown laurels trophy-cup medal-skull crossed-swords crossed-axes bow-arrow broadsword anvil
gavel violin lyre drum hunting-horn chess-knight card-ace-spades rolling-dices hourglass compass anchor sailboat
dragon-head griffin-symbol pegasus unicorn hydra minotaur ghost spectre skull-crossed-bones pumpkin-lantern bat spider-web
wolf-howl direwolf werewolf vampire-dracula fairy mermaid sea-dragon double-dragon imperial-crown holy-grail evil-moon
`).filter(name => name !== 'trout')

/** Emojis by name; where the drawing is called otherwise, `emojiDrawings` says so. */
export const emojiNames = words(`
grinning_face smiling_face_with_hearts winking_face thinking_face face_with_tears_of_joy loudly_crying_face angry_face
sleeping_face shushing_face waving_hand thumbs_up thumbs_down clapping_hands folded_hands eyes red_heart broken_heart
hundred_points question_mark exclamation_mark crying_face pensive_face fearful_face hot_face cold_face zany_face nerd_face
smiling_face_with_sunglasses face_with_monocle face_with_raised_eyebrow face_with_rolling_eyes face_screaming_in_fear
partying_face star_struck exploding_head yawning_face relieved_face pleading_face melting_face saluting_face zipper_mouth_face
lying_face drooling_face nauseated_face sneezing_face hugging_face clown_face ghost skull jack_o_lantern wolf fox bear owl bat
black_cat rabbit_face frog hatching_chick hedgehog turtle unicorn dragon_face t_rex octopus butterfly honeybee snail
crystal_ball magic_wand candle bomb fire droplet snowflake sparkles star rainbow sun full_moon_face new_moon_face
crescent_moon tornado rose bouquet tulip sunflower four_leaf_clover mushroom herb cactus christmas_tree pumpkin
birthday_cake cookie lollipop candy popcorn pizza cheese_wedge bread hot_beverage beer_mug wrapped_gift balloon
party_popper confetti_ball trophy crown gem_stone money_bag key locked shield dagger crossed_swords bow_and_arrow
hammer axe magnifying_glass_tilted_left bell megaphone drum violin guitar game_die joker coffin headstone
heart_with_arrow heart_on_fire love_letter kiss_mark santa_claus vampire zombie genie fairy merperson ninja wheel
`)

/**
 * Values are bare drawing names, without the `emoji:` prefix that `roses` uses. Most emojis have
 * no entry, so a caller has to handle a missing one.
 */
export const emojiDrawings: Record<string, string> = {
  wheel: 'ferris-wheel',
  pumpkin: 'jack-o-lantern',
  santa_claus: 'santa-claus-medium-light',
  vampire: 'man-vampire-medium-light',
  zombie: 'man-zombie',
  genie: 'man-genie',
  fairy: 'woman-fairy-medium-light',
  merperson: 'man-merpeople-medium-light',
  ninja: 'ninja-medium-light',
  waving_hand: 'waving-hand',
  question_mark: 'red-question-mark',
  exclamation_mark: 'red-exclamation-mark',
}

/** Roses and their colours: petals, and what the flower is when it is no rose. */
export const roses = {
  default: ['emoji:rose', 'emoji:bouquet'],
  tulip: ['emoji:tulip', 'emoji:bouquet'],
  sunflower: ['emoji:sunflower', 'emoji:bouquet'],
  cherry_blossom: ['emoji:cherry-blossom', 'emoji:white-flower'],
  hibiscus: ['emoji:hibiscus', 'emoji:bouquet'],
  hyacinth: ['emoji:hyacinth', 'emoji:potted-plant'],
  lotus: ['emoji:lotus', 'emoji:bouquet'],
  clover: ['emoji:four-leaf-clover', 'emoji:shamrock'],
  lollipop: ['emoji:lollipop', 'emoji:candy'],
  wilted: ['emoji:wilted-flower', 'emoji:headstone'],
  ice_rose: ['rose', 'flowers'],
  golden_rose: ['rose', 'flowers'],
} as const satisfies Record<string, readonly [string, string]>
export const roseNames = Object.keys(roses)
/**
 * These two share the drawings `rose` and `flowers`, so only the tone tells them apart; for other
 * roses the lookup gives undefined.
 */
export const roseTones: Partial<Record<string, ToneName>> = {ice_rose: 'sky', golden_rose: 'gold'}

export interface BorderDesign {
  /**
   * Tone and ornament word joined, such as `gold_stars`. It stays unique only while no tone and no
   * ornament word occurs twice in the tables below.
   */
  key: string
  name: string
  rarity: Rarity
  tone: ToneName
  /** Sits on the ring this many times. */
  ornament: string
  /**
   * A single ornament is drawn larger by `border`, 52 instead of 30.
   */
  count: number
}

const materials: [ToneName, string, Rarity][] = [
  ['wood', 'Oak', 'COMMON'],
  ['slate', 'Slate', 'COMMON'],
  ['leaf', 'Moss', 'COMMON'],
  ['silver', 'Silver', 'RARE'],
  ['sky', 'Frost', 'RARE'],
  ['rose', 'Rose', 'EPIC'],
  ['violet', 'Amethyst', 'EPIC'],
  ['gold', 'Gold', 'LEGENDARY'],
]
/**
 * Drawing, word for key and name, and count. The crown's word is singular because it goes
 * unchanged into texts such as `Oak with crown`.
 */
const ornaments: [string, string, number][] = [
  ['own:star', 'stars', 5],
  ['paw-print', 'paws', 4],
  ['curled-leaf', 'leaves', 8],
  ['snowflake-2', 'snowflakes', 6],
  ['hearts', 'hearts', 4],
  ['crown', 'crown', 1],
]

/**
 * Eight materials times six ornaments give 48 borders, grouped by material. The rarity is the
 * material's, except that a lone ornament on a legendary material rises to mythical: gold with the
 * crown gives `gold_crown` and MYTHICAL, while gold with five stars stays LEGENDARY and silver
 * with the crown stays RARE.
 */
export const borderDesigns: BorderDesign[] = materials.flatMap(([tone, material, rarity]) =>
  ornaments.map(([ornament, plural, count]) => ({
    key: `${tone}_${plural}`,
    name: `${material} with ${plural}`,
    rarity: count === 1 && rarity === 'LEGENDARY' ? 'MYTHICAL' : rarity,
    tone,
    ornament,
    count,
  })),
)
