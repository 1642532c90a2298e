/** Everything that is ever on offer, put together from the catalogue. `stage` says how its picture is drawn. */
import {config} from '~/base/config'
import {rankedItems} from '~/base/offerItems'
import {OUTFIT_SERIES, type OutfitSeries} from '~/shop/records/offerTypes'
import {seriesPrizes} from '~/shop/records/seriesPrizes'
import {avatarItems, bodyPaints, outfits, smilingAvatar, slotTypes, type Equipped} from '../../assets/avatars.ts'
import {backgrounds, emojis, loadingScreens, roleIcons} from '../../assets/cosmetics/catalogue.ts'
import type {Sky} from '../../assets/scenes.ts'

/**
 * The sky also fixes the offer's primary colour, through SKY_COLOURS, so the drawn picture and the
 * colour sent along with the offer agree.
 */
export interface Stage {
  readonly sky: Sky
  /** From left to right: a villager in an outfit, an avatar item, an emoji, or a glyph. */
  readonly props: readonly ({outfit: Equipped} | {itemId: string} | {emojiName: string} | {glyph: string})[]
}
/** By the `imageName` that offers carry. */
export const stages = new Map<string, Stage>()

/**
 * Record<Sky, string> makes the type check fail when a sky is added without a colour here.
 */
const SKY_COLOURS: Record<Sky, string> = {
  night: '#1b1f4b',
  day: '#7fc4e4',
  dusk: '#4b2f6b',
  rose: '#f58bab',
  frost: '#4d86c4',
  fire: '#3c1224',
  moss: '#20443c',
  violet: '#32205f',
  gold: '#7c4a1c',
}
/**
 * Does two things at once: it files the stage under the image name, and it returns the two picture
 * fields for the caller to spread into its offer. A name used twice keeps only the later stage, so
 * every caller has to build a name of its own.
 */
function pictured(imageName: string, sky: Sky, props: Stage['props']) {
  stages.set(imageName, {sky, props})
  return {imageName, imagePrimaryColor: SKY_COLOURS[sky]}
}

/**
 * Wraps round at the end of the list: with three entries, index 4 gives the second, as 4 % 3 is 1.
 * The index must not be negative and the list not empty; either would yield undefined behind the
 * exclamation mark.
 */
const cycle = <T>(list: readonly T[], index: number) => list[index % list.length]!
const typeOf = new Map(avatarItems.map(({id, type}) => [id, type]))
/** A design in all its colours; "A + B" goes on with those of B. */
function colours(design: string): string[] {
  // Splits and recurses, so the colours of A keep their places and those of B follow. If A has
  // four colours, index 4 is the first colour of B.
  if (design.includes(' + ')) return design.split(' + ').flatMap(colours)
  const ids = avatarItems.filter(item => item.design.name === design).map(({id}) => id)
  // The constants below call this while the module loads, so a misspelt design stops the program
  // from starting instead of leaving a hole in an offer.
  if (!ids.length) throw new Error(`There is no design named ${design}`)
  return ids
}
/**
 * Goes backwards from an item's type to the name of the slot that takes it. An id that is not
 * among the avatar items matches no slot, and reading [0] of undefined then throws.
 */
const slotOf = (id: string) => Object.entries(slotTypes).find(([, type]) => type === typeOf.get(id))![0]
/**
 * Keys come out in the order of the ids, which itemSet and questOutfit rely on. When two ids
 * belong to the same slot, the later one replaces the earlier, and the outfit has one piece fewer.
 */
const wearing = (ids: readonly string[]): Equipped => Object.fromEntries(ids.map(id => [slotOf(id), id]))

const RANKED_SKIES = {COPPER: 'fire', BRONZE: 'moss', SILVER: 'night', GOLD: 'violet', PLATINUM: 'frost'} as const
// Runs only for what pictured files in stages; the fields it returns are dropped here. The ranked
// items are spread after the smiling avatar, so they replace whatever it wears in the same slots.
for (const {type, imageName} of config.rankedAwardItemPromos) {
  const ids = rankedItems[type]
  const outfit = {...smilingAvatar(imageName), ...wearing(ids)}
  pictured(imageName, RANKED_SKIES[type], [{itemId: ids[0]}, {outfit}, {itemId: ids[1]}])
}

const RARITIES = ['RARE', 'EPIC', 'LEGENDARY'] as const
function itemSet(id: string, outfit: Equipped, sky: Sky, index: number) {
  const avatarItemIds: string[] = Object.values(outfit)
  // Eyes, mouth and hair make poor pictures by themselves, so they are kept from the two sides of
  // the stage. They stay in avatarItemIds and are sold with the rest.
  const showpieces = avatarItemIds.filter(itemId => !['EYES', 'MOUTH', 'HAIR'].includes(typeOf.get(itemId)!))
  // The first and the last showpiece flank the villager. An outfit with a single showpiece has it
  // on both sides; there must be at least one.
  const props = [{itemId: showpieces[0]!}, {outfit}, {itemId: showpieces.at(-1)!}]
  // Rarity follows the position alone: index 0 is RARE, 1 EPIC, 2 LEGENDARY, and 3 is RARE again.
  // The id doubles as the image name, so each set finds its own stage.
  return {
    id,
    outfit,
    avatarItemIds,
    rarity: cycle(RARITIES, index),
    iconName: 'category_item_set',
    ...pictured(id, sky, props),
  }
}
/**
 * Adds to what itemSet returns the fields that only some sets have: a name comes from the list of
 * outfits, while the screen and background are put on in setsByType.
 */
export type ItemSet = ReturnType<typeof itemSet> & {
  readonly name?: string
  readonly loadingScreenId?: string
  readonly backgroundId?: string
}

const OUTFIT_SKIES: readonly Sky[] = ['violet', 'night', 'dusk', 'gold', 'fire', 'rose', 'day', 'fire', 'frost', 'moss']
/**
 * Ids count from 1 by position in outfits, so the first is set-1. Putting an outfit in the middle
 * of that list shifts the ids, skies and rarities of those behind it, and also the slices in
 * setsByType.
 */
export const itemSets: readonly ItemSet[] = outfits.map(({name, equipped}, index) => ({
  name,
  ...itemSet(`set-${index + 1}`, equipped, cycle(OUTFIT_SKIES, index), index),
}))

/** A sky, and the designs that each outfit wears in another colour. The first needs a colour for every outfit. */
type Theme = readonly [sky: Sky, ...designs: string[]]
function themedSets(name: string, count: number, [sky, ...designs]: Theme, firstColour = 0): ItemSet[] {
  return Array.from({length: count}, (_, index) => {
    // Every design moves on by one colour per outfit, each wrapping at its own length. With
    // firstColour 4 and index 0, a design of three colours gives its second (4 % 3 = 1), and one
    // of six gives its fifth.
    const signature = designs.map(design => cycle(colours(design), firstColour + index))
    // The name and index go in together, so each outfit asks for a face by a different key. Only
    // hair and eyes are taken from it.
    const {avatarHairId, avatarEyesId} = smilingAvatar(`${name} ${index}`)
    // Hair and eyes go last, so that the designs head avatarItemIds in the order the theme lists
    // them. questOutfit cuts its pieces off the front and would hand out hair if this order
    // changed.
    return itemSet(`${name}-${index + 1}`, wearing([...signature, avatarHairId!, avatarEyesId!]), sky, index)
  })
}

/**
 * Order matters within a theme: the first entry is the sky, the next is the design that tells the
 * outfits apart, and the first and last showpieces end up beside the villager. A "+" lengthens the
 * run of colours before it wraps, as for the twelve CAT_OUTFITS.
 */
const SERIES_THEMES: Record<OutfitSeries, Theme> = {
  ZODIAC_OUTFITS: ['violet', "Stargazer's robe + Chain mail", 'Moon shades', 'Star pin'],
  ZODIAC_ANIMAL_OUTFITS: ['gold', 'Wolf ears', 'Deer shirt', 'Paw pin'],
  WEDDING_OUTFITS: ['rose', 'Flower wreath', 'Ruffled blouse', 'Bunch of flowers'],
  PLANET_OUTFITS: ['night', 'Tinker goggles', "Stargazer's robe", 'Full moon'],
  CARD_OUTFITS: ['moss', 'Jester cap', 'Checked shirt', 'Heart pin'],
  STUDENT_OUTFITS: ['day', 'Scholar glasses', 'Jacket and sweater', 'Travel pack'],
  YOKAI_OUTFITS: ['fire', 'Wide shirt', 'Wolf mask', 'Fireflies'],
  DRINK_OUTFITS: ['gold', "Baker's apron", 'Headscarf', 'Candle'],
  TAROT_OUTFITS: ['violet', 'Winter coat', 'Turban', 'Crystal ball'],
  LOLITA_OUTFITS: ['rose', 'Ruffled blouse', 'Wide hat', 'Heart glasses'],
  CAT_OUTFITS: ['dusk', 'Hooded jumper + Checked shirt', 'Cat hat', 'Cat'],
  NIGHTMARE_OUTFITS: ['night', 'Nightcap + Hood', 'Skull shirt', "Plague doctor's mask"],
  LUV_OUTFITS: ['frost', 'Sunday sweater + Linen shirt', 'Flower wreath', 'Heart pin'],
  QEL5412SEASON2_OUTFITS: ['moss', 'Straw hat', 'Dungarees', 'Pitchfork'],
  CORVELLE_OUTFITS: ['fire', 'Open jacket + Laced tunic', 'Carnival mask', 'Raven'],
  MINIXMAS_OUTFITS: ['frost', 'Bobble hat', 'Deer shirt', 'Snowfall'],
  MININY_OUTFITS: ['night', 'Monocle', 'Gem shirt', 'Fireflies'],
  VALENTINE_OUTFITS: ['rose', 'Feathered cap', 'Linen shirt', 'Lute'],
  ORRISBLOOM_OUTFITS: ['day', 'Ruffled blouse', 'Flower wreath', 'Fairy wings'],
  ORRISNIGHT_OUTFITS: ['night', 'Hood', 'Laced tunic', 'Bat wings'],
  EMOTION_OUTFITS: ['dusk', 'Hooded jumper', 'Round spectacles', 'Eye pin'],
  TAMSPRIG_OUTFITS: ['moss', 'Toadstool', 'Work shirt', 'Sunflowers'],
  NINEFOLD_OUTFITS: ['rose', 'Cape', 'Fox mask', 'Wide shirt', 'Lantern'],
  PIXELWORLD_OUTFITS: ['day', 'Chain mail', 'Horned helmet', 'Sword'],
  FOREVERAFTER_OUTFITS: ['gold', 'Laced tunic', 'Crown', 'Cape'],
  SWEETDREAM_OUTFITS: ['violet', 'Knitted hat', 'Bear shirt', 'Owl'],
}
/** The others have four outfits. The app's texts count on these numbers. */
const SERIES_SIZES: {readonly [Series in OutfitSeries]?: number} = {
  ZODIAC_OUTFITS: 12,
  YOKAI_OUTFITS: 9,
  DRINK_OUTFITS: 10,
  TAROT_OUTFITS: 10,
  LOLITA_OUTFITS: 10,
  CAT_OUTFITS: 12,
  NIGHTMARE_OUTFITS: 11,
  LUV_OUTFITS: 11,
  QEL5412SEASON2_OUTFITS: 6,
  CORVELLE_OUTFITS: 11,
  VALENTINE_OUTFITS: 6,
  ORRISBLOOM_OUTFITS: 6,
  TAMSPRIG_OUTFITS: 7,
  NINEFOLD_OUTFITS: 6,
  FOREVERAFTER_OUTFITS: 6,
}
/**
 * Shows the first three outfits at most; a shorter list simply gives fewer props.
 */
const groupPicture = (name: string, sky: Sky, worn: readonly Equipped[]) =>
  pictured(
    name,
    sky,
    worn.slice(0, 3).map(outfit => ({outfit})),
  )

/**
 * ZODIAC_OUTFITS becomes the id zodiac_outfits, with sets zodiac_outfits-1 to zodiac_outfits-12.
 * The series has a picture of its own under the bare id, apart from those of its sets.
 */
export const outfitSeries = OUTFIT_SERIES.map(type => {
  const id = type.toLowerCase()
  const sets = themedSets(id, SERIES_SIZES[type] ?? 4, SERIES_THEMES[type])
  return {
    id,
    type,
    itemSets: sets,
    ...groupPicture(
      id,
      SERIES_THEMES[type][0],
      sets.map(({outfit}) => outfit),
    ),
  }
})

/** The last outfit of a series, for those who have collected the others. */
const bonusSets = outfitSeries.flatMap(({id, type, itemSets: {length}}) => {
  // A series whose prizes include no item set gets undefined here and adds nothing to the list.
  const setId = seriesPrizes[type]?.find(prize => prize.itemSetId)?.itemSetId
  const [sky, ...designs] = SERIES_THEMES[type]
  // Starting at the series' length takes the next colour after those already used: four outfits
  // use indexes 0 to 3, so the bonus takes index 4, wrapping if a design has fewer. The prize's id
  // replaces the generated one so that both match, while imageName keeps the generated name under
  // which the stage was filed.
  return setId ? [{...themedSets(`${id}-bonus`, 1, [sky, ...designs, 'Cape'], length)[0]!, id: setId}] : []
})
/** What the shop of past offers sells. */
export const releasedSets: readonly ItemSet[] = [...itemSets, ...bonusSets]

/** Each type of offer has outfits of its own, so that no two that run together sell the same. */
export const setsByType = {
  AVATAR_ITEMS_SET: itemSets.slice(0, 4),
  AVATAR_ITEMS_SET_DISCOUNTED: itemSets.slice(4, 7),
  AVATAR_ITEMS_SET_LOADING: itemSets.slice(7, 8).map(set => ({...set, loadingScreenId: cycle(loadingScreens, 1).id})),
  AVATAR_ITEMS_SET_LOADING_BACKGROUND: itemSets.slice(8).map((set, index) => ({
    ...set,
    loadingScreenId: cycle(loadingScreens, index + 2).id,
    backgroundId: cycle(backgrounds, index + 2).id,
  })),
} satisfies Record<string, readonly ItemSet[]>

/**
 * Takes the last icon listed for the role, so the order of roleIcons decides which one is given. A
 * role without icons throws while the module loads.
 */
const gildedIcon = (role: string) => roleIcons.findLast(icon => icon.role === role)!.id
/** Whoever owns that many of a collection is given these as well. Nobody can buy them. */
export interface Bonus {
  /**
   * Counted in items owned out of the collection, not in designs, so several colours of one design
   * all count.
   */
  readonly bonusMinItemCount: number
  readonly bonusLoadingScreenId?: string
  readonly bonusAvatarItemIds?: readonly string[]
  readonly bonusEmojiIds?: readonly string[]
  readonly bonusRoleIconIds?: readonly string[]
  readonly bonusBackgroundIds?: readonly string[]
}
function itemCollection(id: string, iconName: string, [sky, ...designs]: Theme, bonus: Bonus) {
  // Each design is shown in a different colour: for masquerade, the fox mask in its first, the
  // carnival mask in its second and the cat mask in its third. What is sold is every colour of
  // each design.
  const props = designs.map((design, index) => ({itemId: cycle(colours(design), index)}))
  return {id, iconName, avatarItemIds: designs.flatMap(colours), ...bonus, ...pictured(id, sky, props)}
}
export const itemCollections = [
  itemCollection('masquerade', 'offer_masks_icon', ['dusk', 'Fox mask', 'Carnival mask', 'Cat mask'], {
    bonusMinItemCount: 5,
    bonusLoadingScreenId: loadingScreens.at(-1)!.id,
    bonusRoleIconIds: [gildedIcon('FOOL')],
  }),
  itemCollection('wings', 'offer_wings_icon', ['day', 'Bat wings', 'Fairy wings', 'Feather wings'], {
    bonusMinItemCount: 5,
    bonusBackgroundIds: [backgrounds.at(-1)!.id],
    bonusEmojiIds: emojis.filter(({name}) => name === 'fairy').map(({id}) => id),
  }),
  itemCollection('headwear', 'offer_crowns_icon', ['gold', 'Antlers', 'Crown', 'Horned helmet'], {
    bonusMinItemCount: 4,
    bonusAvatarItemIds: colours('Halo'),
  }),
]

/** Each item is a set of its own. */
function singleItems(id: string, iconName: string, sky: Sky, avatarItemIds: readonly string[]) {
  // Pictures the first, second and last item. With just two items the second appears twice, and an
  // empty list would leave the props without ids.
  const props = [0, 1, -1].map(index => ({itemId: avatarItemIds.at(index)!}))
  // Prefixing the item's id with that of the collection keeps these set ids apart from the
  // numbered ones above.
  const sets = avatarItemIds.map(itemId => ({id: `${id}-${itemId}`, avatarItemIds: [itemId]}))
  return {id, iconName, avatarItemIds, itemSets: sets, ...pictured(id, sky, props)}
}
export const puppies = singleItems('puppies', 'puppies_icon_dashboard', 'day', [
  ...config.puppiesOther,
  ...config.puppiesGravestones,
])
export const zodiacItems = singleItems('zodiac', 'zodiac_icon_dashboard', 'violet', [
  ...config.zodiacItemsOther,
  ...config.zodiacItemsGravestones,
])

export const emojiCollections = (['moss', 'rose', 'frost', 'dusk'] as const).map((sky, index) => {
  const id = `emojis-${index + 1}`
  // Six emojis each, without overlap: 16 to 21 for the first collection, 22 to 27 for the second,
  // up to 39 for the fourth. With fewer than 40 emojis the last collections would come out short
  // or empty.
  const chosen = emojis.slice(16 + index * 6, 22 + index * 6)
  const props = chosen.slice(0, 3).map(({name}) => ({emojiName: name}))
  // Counts back from the second to last screen, one per collection, because the very last is the
  // bonus of the masquerade collection. The four here take -2 to -5.
  const bonus: Bonus = {bonusMinItemCount: 4, bonusLoadingScreenId: loadingScreens.at(-2 - index)!.id}
  return {
    id,
    iconName: 'offer_emojis_icon',
    emojiIds: chosen.map(emoji => emoji.id),
    ...bonus,
    ...pictured(id, sky, props),
  }
})

const paintNamed = (name: string) => bodyPaints.find(paint => paint.name === name)!.id

function bundle(id: string, theme: Theme, glyph: string, role: string, skin: string) {
  // Asks for a single set from colour index 4 on, so a bundle tends to differ from the first
  // outfits of a series that share its designs.
  const [set] = themedSets(id, 1, theme, 4) as [ItemSet]
  // The set inside has its own stage under the id with -1 added; the bundle files another under
  // the bare id, with the glyph in it.
  return {
    id,
    bundleOfferId: id,
    itemSets: [set],
    avatarItemIds: set.avatarItemIds,
    roleIconIds: [gildedIcon(role)],
    bodyPaintIds: [paintNamed(skin)],
    iconName: 'offer_bundle_icon',
    ...pictured(id, theme[0], [{itemId: set.avatarItemIds[0]!}, {outfit: set.outfit}, {glyph}]),
  }
}
export const BUNDLE_PRODUCT_ID = 'bundle'
/**
 * The two are paid for differently: the first carries a gemOfferType, the second a product id for
 * each of the four platforms. Both take their ids from bundle, and the texts are added after the
 * spread.
 */
export const bundles = [
  {
    ...bundle(
      'bundle-seer',
      ['violet', 'Witch hat', "Stargazer's robe", 'Crystal ball'],
      'emoji:crystal-ball',
      'SEER',
      'Moonlit',
    ),
    title: "The seer's chest",
    description: 'An outfit for reading the stars, skin like moonlight, and a rare icon for the seer.',
    gemOfferType: 'BUNDLE_SMALL',
  },
  {
    ...bundle(
      'bundle-hunter',
      ['moss', 'Feathered cap', 'Laced tunic', 'Quiver'],
      'emoji:bow-and-arrow',
      'GUNNER',
      'Tree folk',
    ),
    title: "The hunter's chest",
    description: 'An outfit for the deep woods, skin like bark, and a rare icon for the gunner.',
    purchasableProductId: {
      web: BUNDLE_PRODUCT_ID,
      ios: BUNDLE_PRODUCT_ID,
      android: BUNDLE_PRODUCT_ID,
      steam: BUNDLE_PRODUCT_ID,
    },
  },
]

function roleCard(role: string, theme: Theme) {
  const roleId = role.toLowerCase().replaceAll('_', '-')
  // The picture is the one that themedSets has already filed, for example card-marksman-1, so its
  // name and colour are passed on and pictured is not called again.
  const [{avatarItemIds, imageName, imagePrimaryColor}] = themedSets(`card-${roleId}`, 1, theme, 5) as [ItemSet]
  const id = `card-${roleId}`
  const extras = {roleIconIds: [gildedIcon(role)], talismanCount: 10, abilityExchangeVoucherCount: 3}
  return {id, advancedRoleCardOfferId: id, roleId, avatarItemIds, ...extras, imageName, imagePrimaryColor}
}
export const advancedRoleCards = [
  roleCard('MARKSMAN', ['dusk', 'Bandana', 'Open jacket', "Sheriff's star"]),
  roleCard('SORCERER', ['fire', 'Hood', 'Skull shirt', 'Candle']),
]
export const baseRoleCards = [
  roleCard('DOCTOR', ['frost', 'Winter coat', "Plague doctor's mask", 'Lantern']),
  roleCard('WITCH', ['moss', 'Witch hat', 'Wide shirt', 'Broom']),
]

/** The outfit that a clan's quest pays piece by piece, shown between two emojis of where the quest leads. */
function questOutfit(name: string, sights: readonly [string, string], theme: Theme) {
  const id = `quest-${name}`
  const [{outfit, avatarItemIds}] = themedSets(id, 1, theme, 1) as [ItemSet]
  // The theme's length less one, for the sky, is the number of designs: three for the harvest,
  // four for the dragon. Were two designs of a theme to share a slot, one would vanish and hair
  // would move up among the pieces.
  const pieces = avatarItemIds.slice(0, theme.length - 1)
  return {
    id,
    pieces,
    ...pictured(id, theme[0], [{glyph: `emoji:${sights[0]}`}, {outfit}, {glyph: `emoji:${sights[1]}`}]),
  }
}
/**
 * Themes here have three designs and so pay three pieces; those for gems below have four. The
 * pieces keep the order in which the designs are written.
 */
export const goldQuestOutfits = [
  questOutfit('harvest', ['sheaf-of-rice', 'jack-o-lantern'], ['gold', 'Pitchfork', 'Dungarees', 'Straw hat']),
  questOutfit('forest', ['evergreen-tree', 'deer'], ['moss', 'Quiver', 'Laced tunic', 'Feathered cap']),
  questOutfit('pass', ['snow-capped-mountain', 'goat'], ['frost', 'Travel pack', 'Winter coat', 'Ear flaps']),
  questOutfit('fair', ['circus-tent', 'balloon'], ['rose', 'Lute', 'Checked shirt', 'Jester cap']),
  questOutfit('watch', ['owl', 'crescent-moon'], ['night', 'Lantern', 'Sunday sweater', 'Nightcap']),
  questOutfit('river', ['sailboat', 'fish'], ['day', 'Scarf', 'Linen shirt', 'Wide hat']),
  questOutfit('marsh', ['frog', 'mushroom'], ['dusk', 'Candle', 'Work shirt', 'Toadstool']),
  questOutfit('smugglers', ['old-key', 'money-bag'], ['fire', 'Owl', 'Open jacket', 'Bandana']),
]
export const gemQuestOutfits = [
  questOutfit('dragon', ['dragon', 'crossed-swords'], ['fire', 'Sword', 'Cape', 'Chain mail', 'Horned helmet']),
  questOutfit(
    'comet',
    ['telescope', 'comet'],
    ['violet', 'Crystal ball', 'Moon shades', "Stargazer's robe", 'Witch hat'],
  ),
  questOutfit(
    'fairies',
    ['butterfly', 'tulip'],
    ['moss', 'Fairy wings', 'Bunch of flowers', 'Ruffled blouse', 'Flower wreath'],
  ),
  questOutfit('castle', ['castle', 'bat'], ['night', 'Bat wings', 'Monocle', 'Gem shirt', 'Crown']),
]
