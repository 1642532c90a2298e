/** Offers come and go by the clock: each type has its own rhythm, and a handful run at any time. */
import {DAY} from '~/base/durations'
import {flag, or, text} from '~/base/record'
import {OUTFIT_SERIES, type OutfitSeries, type RotatingLimitedOfferTypes} from '~/shop/records/offerTypes'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, wholeNumber} from '../body.ts'
import {perWorld, type World} from '../world.ts'
import {runningEvent} from './events.ts'
import * as goods from './goods.ts'
import {iso} from './profile.ts'

export interface Goods extends Partial<goods.Bonus> {
  readonly id?: string
  readonly itemSets?: readonly (Partial<goods.ItemSet> & Pick<goods.ItemSet, 'id' | 'avatarItemIds'>)[]
  readonly avatarItemIds?: readonly string[]
  readonly emojiIds?: readonly string[]
  readonly roleIconIds?: readonly string[]
  readonly profileIconIds?: readonly string[]
  readonly backgroundIds?: readonly string[]
  readonly bodyPaintIds?: readonly string[]
  readonly loadingScreenIds?: readonly string[]
  readonly canOnlyBeGifted?: boolean
  readonly bundleOfferId?: string
  readonly gemOfferType?: string
  readonly imageName?: string
  readonly imagePrimaryColor?: string
}
export type RunningOffer = Goods & {readonly type: string; readonly expireDate: string}

interface Rotation {
  /** The length of a round. */
  readonly days: number
  /** Each round sells the next of these. */
  readonly goods: readonly Goods[]
  /** It runs in one round of so many. */
  readonly every?: number
  /** Types that share a calendar, each with a `turn` of its own, never run together. */
  readonly calendar?: string
  readonly turn?: number
}

const sets = (type: keyof typeof goods.setsByType) =>
  goods.setsByType[type].map(set => ({
    itemSets: [set],
    title: set.name,
    imageName: set.imageName,
    imagePrimaryColor: set.imagePrimaryColor,
  }))
/** Each of these has a button of its own at home, so they take turns. */
const SPECIAL_COUNT = 11
const special = (turn: number, turns: readonly Goods[] = [{}]): Rotation => ({
  days: 2,
  goods: turns,
  calendar: 'specials',
  every: SPECIAL_COUNT,
  turn,
})
const advancedRoleCards = goods.advancedRoleCards.map(({imagePrimaryColor, ...card}) => ({
  ...card,
  imageAdvancedRoleCardName: card.imageName,
  imageAdvancedRoleCardPrimaryColor: imagePrimaryColor,
  advancedRoleId: card.roleId,
  roleIconId: card.roleIconIds[0],
}))
const baseRoleCards = goods.baseRoleCards.map(({imagePrimaryColor, ...card}) => ({
  ...card,
  imageBaseRoleCardPrimaryColor: imagePrimaryColor,
  baseRoleId: card.roleId,
  roleIconId: card.roleIconIds[0],
}))
const series = Object.fromEntries(
  goods.outfitSeries.map(({type, ...offer}, turn): [OutfitSeries, Rotation] => [
    type,
    {days: 4, goods: [offer], calendar: 'series', every: OUTFIT_SERIES.length, turn},
  ]),
) as Record<OutfitSeries, Rotation>

const rotations: Record<keyof typeof RotatingLimitedOfferTypes, Rotation> = {
  AVATAR_ITEMS_SET: {days: 3, goods: sets('AVATAR_ITEMS_SET')},
  AVATAR_ITEMS_SET_DISCOUNTED: {days: 1, goods: sets('AVATAR_ITEMS_SET_DISCOUNTED')},
  AVATAR_ITEMS_SET_LOADING: {days: 7, goods: sets('AVATAR_ITEMS_SET_LOADING'), every: 3},
  AVATAR_ITEMS_SET_LOADING_BACKGROUND: {days: 7, goods: sets('AVATAR_ITEMS_SET_LOADING_BACKGROUND')},
  ...series,
  AVATAR_ITEMS: special(0, goods.itemCollections),
  RANDOM_AVATAR_ITEMS_SET_DISCOUNTED: special(1),
  PUPPIES_ITEMS: special(2, [goods.puppies]),
  ADVANCED_ROLE_CARD: special(3, advancedRoleCards),
  BUNDLE: special(4, goods.bundles),
  INTRO_DISCOUNTED: special(5),
  EMOJIS: special(6, goods.emojiCollections),
  GEMS_DISCOUNTED: special(7),
  ZODIAC_ITEMS: special(8, [goods.zodiacItems]),
  BASE_ROLE_CARD: special(9, baseRoleCards),
  ROLE_CARDS_DISCOUNTED: special(10),
}
/** These are sold during their festivals only. */
const FESTIVALS_OF_OUTFITS: {readonly [outfit: string]: readonly string[] | undefined} = {
  'Pumpkin king': ['Pumpkin Night'],
  'Winter guest': ['First Snow', 'Lantern Festival'],
}
const FESTIVE_SERIES: {readonly [festival: string]: OutfitSeries | undefined} = {
  'Blossom Fair': 'ORRISBLOOM_OUTFITS',
  'Pumpkin Night': 'NIGHTMARE_OUTFITS',
  'First Snow': 'MINIXMAS_OUTFITS',
  'Lantern Festival': 'MINIXMAS_OUTFITS',
}
/** In a festival's first half, its own series of outfits is sold in place of the others. */
function festiveSeries(world: World) {
  const {name, start, end} = runningEvent(world)
  const half = (start + end) / 2
  const type = FESTIVE_SERIES[name]
  return type && world.now() < half ? {type, expireDate: iso(half)} : undefined
}
const isInSeason = (world: World, {itemSets = []}: Goods) =>
  itemSets.every(({name = ''}) => FESTIVALS_OF_OUTFITS[name]?.includes(runningEvent(world).name) ?? true)

export const isRotating = (type: string) => Object.hasOwn(rotations, type)

/** Which round of a calendar is on, and when it ends. The calendars of a world start at different hours. */
function round(world: World, calendar: string, days: number) {
  const length = days * DAY
  const shift = Math.floor(world.chance('start of', calendar) * length)
  const number = Math.floor((world.now() + shift) / length)
  return {number, expireDate: iso((number + 1) * length - shift)}
}

const started = perWorld(() => new Map<string, readonly RunningOffer[]>())

/** `POST /world/offer`: an offer runs now, whatever its calendar says. */
export function startOffer(world: World, body: unknown): RunningOffer {
  const {type, index, count, giftOnly, seconds} = checked(body, {
    type: required(text),
    index: or(wholeNumber(0), 0),
    count: or(wholeNumber(1), 1),
    giftOnly: flag,
    seconds: or(wholeNumber(0), 86_400),
  })
  const turns = isRotating(type) ? rotations[type as keyof typeof rotations].goods : []
  const expireDate = iso(world.now() + seconds * 1000)
  const offers = turns.slice(index, index + count).map(turn => ({...turn, type, expireDate, canOnlyBeGifted: giftOnly}))
  if (!offers[0]) throw new Refusal(404, 'There is no such offer')
  started(world).set(type, offers)
  return offers[0]
}

export function runningOffers(world: World): RunningOffer[] {
  const festive = festiveSeries(world)
  return Object.entries(rotations).flatMap(([type, {days, goods: turns, every = 1, calendar = type, turn = 0}]) => {
    const extras = started(world).get(type) ?? []
    const [extra] = extras
    if (extra && Date.parse(extra.expireDate) > world.now()) return extras
    if (festive && calendar === 'series') return type === festive.type ? [{...turns[0], ...festive}] : []
    const {number, expireDate} = round(world, calendar, days)
    // An offer that was started by hand is not followed by another within the same day.
    if (number % every !== turn || (extra && world.now() - Date.parse(extra.expireDate) < DAY)) return []
    const inSeason = turns.filter(each => isInSeason(world, each))
    const offered = inSeason[Math.floor(number / every) % inSeason.length]
    return offered ? [{...offered, type, expireDate}] : []
  })
}

/** Every third round the packs of gems hold more. */
export function gemShopSale(world: World) {
  if (round(world, 'sale', 5).number % 3) return undefined
  return {iconName: 'gem_sale.png', description: '25% more gems on top of every pack', gemBonus: 25}
}
