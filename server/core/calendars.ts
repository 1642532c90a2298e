/** Reward calendars. One is in season at a time; the others are sold as older ones and start when they are bought. */
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import {text} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {valueIn} from '../body.ts'
import {perPlayer, type World, type WorldRoute} from '../world.ts'
import {belongings, type Reward} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'

/**
 * Works out which calendar is in season, sells calendars and opens their doors. Seasons follow
 * from the world's clock and the order of this list, so nothing has to be stored for them. What a
 * player owns is a start time and the rewards claimed so far, and the next door follows from those
 * two. An order is checked first and takes effect when the returned function is called; after that
 * `claim` hands rewards to the player's belongings, and `describe` shows the state to the app.
 */
const designs = [
  {id: 'snow', title: 'Midwinter Doors', days: 12, band: '#22356b'},
  {id: 'spring', title: 'Blossom Days', days: 12, band: '#7a2a52'},
  {id: 'harbour', title: 'Harbour Lights', days: 6, band: '#14506b'},
  {id: 'harvest', title: 'Harvest Fair', days: 18, band: '#6e3b13'},
  {id: 'graveyard', title: 'The Long Night', days: 12, band: '#3b2366'},
  {id: 'forest', title: 'Deep in the Woods', days: 24, band: '#1c4a34'},
]
type Design = (typeof designs)[number]
/** Sold all year: it has no season, and opens in the village itself. */
const ADVENT: Design = {id: 'advent', title: 'Advent Calendar', days: 24, band: '#7a1f2b'}
/**
 * The advent calendar's pictures do not go by its id.
 */
const picturesOf = (design: Design) => (design === ADVENT ? 'brindlemoor' : design.id)
const SEASON = 30 * DAY
const MAX_ACTIVE_CALENDARS = 3
/** What the giver of a calendar that is in season gets. */
const GIFT_REWARD: Reward = {type: 'LOOT_BOX', amount: 1}
/**
 * The advent calendar is never in season, so giving it brings nothing back.
 */
const giftRewardOf = (world: World, design: Design) => (seasonOf(world, design).isCurrent ? GIFT_REWARD : undefined)

interface Owned {
  readonly start: number
  /**
   * Its length doubles as the index of the next door, counted from 0, so rewards must be appended
   * in order.
   */
  readonly claimed: Reward[]
  /**
   * When the latest door was opened; missing until `claim` has run once.
   */
  claimTime?: number
}
/**
 * Keyed by the design object, so look designs up with `designOf` and do not pass copies.
 */
const ownedBy = perPlayer(() => new Map<Design, Owned>())

/** When the design was last in season. The first season is three days old in a new world. */
function seasonOf(world: World, design: Design) {
  if (design === ADVENT) return {start: world.now() - SEASON, isCurrent: false}
  const cycle = designs.length * SEASON
  // Six designs of 30 days make a cycle of 180. In a new world `snow` begins at day -3 and
  // `spring` at day 27, just as `snow` ends, so one design is in season at any time.
  const first = catalogue(world).changed - 3 * DAY + designs.indexOf(design) * SEASON
  // Rounding down also works before the first season. `harbour` first begins at day 57; on day 10
  // the quotient is -47 / 180, which rounds to -1, so its last start counts as day -123.
  const start = first + Math.floor((world.now() - first) / cycle) * cycle
  return {start, isCurrent: world.now() - start < SEASON}
}
/**
 * Advent comes first, since it would otherwise pass for a legacy calendar. In season, `harbour`
 * with its 6 days is the short one.
 */
function gemOfferTypeOf(world: World, design: Design) {
  if (design === ADVENT) return 'ADVENT_CALENDAR'
  if (!seasonOf(world, design).isCurrent) return 'CALENDAR_LEGACY'
  return design.days > 6 ? 'CALENDAR_DEFAULT' : 'CALENDAR_SHORT'
}

/**
 * `door` counts from 0. Design and door go into each pick, and `claim` stores the result, so what
 * was shown as claimed does not depend on drawing it again.
 */
function rewardOf(world: World, {id, days}: Design, door: number): Reward {
  const {avatarItems, emojis, backgrounds} = catalogue(world).items
  const pick = (items: readonly {id: string}[]) => world.pick(items, 'door', id, door).id
  // The last door overrides the rotation below. The first background is skipped because newcomers
  // own it.
  if (door === days - 1) return {type: 'BACKGROUND', amount: 1, backgroundId: pick(backgrounds.slice(1))}
  const clothes = avatarItems.filter(item => item.rarity === 'EPIC' && !config.loyaltyItemsMap.has(item.id))
  // The five kinds take turns. Door 5 brings gold again, 100 + 5 * 25 = 225, and door 7 brings
  // roses, as 7 % 5 is 2.
  const rewards: Reward[] = [
    {type: 'GOLD', amount: 100 + door * 25},
    {type: 'AVATAR_ITEM', amount: 1, avatarItemId: pick(clothes)},
    {type: 'ROSE_PACKAGE', amount: 3, rosePackageId: config.singleRosePackageId},
    {type: 'EMOJI', amount: 1, emojiId: pick(emojis.slice(12))},
    {type: 'LOOT_BOX', amount: 1},
  ]
  return rewards[door % rewards.length]!
}

function describe(world: World, playerId: string, design: Design) {
  const {id, title, days, band} = design
  const owned = ownedBy(world, playerId).get(design)
  // For a calendar that is not owned, the start of its latest season stands in and no door counts
  // as claimed.
  const {start = seasonOf(world, design).start, claimed = [], claimTime} = owned ?? {}
  return {
    calendarId: id,
    title,
    description: `${days} doors, one a day: gold, clothes, chests, and a background behind the last.`,
    startTime: iso(start),
    durationInDays: days,
    owned: !!owned,
    claimedRewards: claimed,
    claimTime: claimTime && iso(claimTime),
    nextRewardDay: claimed.length,
    nextRewardTime: iso(start + (claimed.length + 1) * DAY),
    gemOfferType: gemOfferTypeOf(world, design),
    giftReward: giftRewardOf(world, design),
    iconImageName: `${picturesOf(design)}_icon`,
    backgroundImageName: `${picturesOf(design)}_background`,
    imageBaseName: picturesOf(design),
    backgroundImagePrimaryColor: band,
    textColor: '#fff6e0',
    textBackgroundColor: band,
  }
}

/**
 * Doors are opened strictly in order, one per call. Days that were missed are not lost: doors
 * already due can be opened one after another.
 */
function claim(world: World, playerId: string, design: Design) {
  const owned = ownedBy(world, playerId).get(design)
  if (!owned) throw new Refusal(409, 'This calendar is not owned')
  const door = owned.claimed.length
  // Door 0 is due one full day after the start. This must agree with `nextRewardTime` in
  // `describe`, or the app would offer a door that is refused here.
  if (door >= design.days || world.now() < owned.start + (door + 1) * DAY)
    throw new Refusal(409, 'No door can be opened yet')
  const reward = rewardOf(world, design, door)
  owned.claimed.push(reward)
  owned.claimTime = world.now()
  belongings(world, playerId).give(reward)
}

function designOf(calendarId: string | undefined) {
  const design = [...designs, ADVENT].find(({id}) => id === calendarId)
  if (!design) throw new Refusal(404, 'There is no such calendar')
  return design
}

interface CalendarOrder {
  readonly type?: string
  readonly calendarId?: string
}
/**
 * An advent order needs no calendar id. Asking for `advent` by id under another type finds the
 * design, but fails on the type check in `orderCalendar`.
 */
const designFor = ({type, calendarId}: CalendarOrder) => (type === 'ADVENT_CALENDAR' ? ADVENT : designOf(calendarId))

/** What a gift of a calendar shows, and what it brings the giver. */
export function calendarGift(world: World, order: CalendarOrder) {
  const design = designFor(order)
  const giftReward = giftRewardOf(world, design)
  return {description: design.title, calendarIconImageName: `${picturesOf(design)}_icon`, giftReward}
}

/** Checks the order, and returns what delivers it once it is paid. */
export function orderCalendar(world: World, playerId: string, order: CalendarOrder) {
  const design = designFor(order)
  const owned = ownedBy(world, playerId)
  // The type is compared with the present one, so an order made out for the season is refused once
  // the season is over.
  if (order.type !== gemOfferTypeOf(world, design)) throw new Refusal(410, 'This offer has ended')
  if (owned.has(design)) throw new Refusal(409, 'Purchasable already owned')
  // Calendars with all doors opened do not count towards the limit.
  if ([...owned].filter(([{days}, {claimed}]) => claimed.length < days).length >= MAX_ACTIVE_CALENDARS)
    throw new Refusal(409, 'Max calendars count reached', {maxCalendarsCount: MAX_ACTIVE_CALENDARS})
  // In season, the calendar starts with the season if that is earlier: bought five days in, it has
  // five doors due at once. Otherwise the start lies a day and a minute back, and one door is due.
  const season = seasonOf(world, design)
  // The first door opens at once, also on a device whose clock is a little behind.
  const withOpenDoor = world.now() - DAY - 60_000
  // Nothing is recorded until this function runs, so an order that is not paid leaves no calendar
  // behind.
  return () =>
    void owned.set(design, {start: season.isCurrent ? Math.min(season.start, withOpenDoor) : withOpenDoor, claimed: []})
}

forVeteran((world, {id}) => {
  // One without a season: the village celebrates one festival at a time.
  const design = designOf('forest')
  // After 7.5 days seven doors are due. Four are marked as claimed below, which leaves three to
  // open now and the next half a day away.
  ownedBy(world, id).set(design, {start: world.now() - 7.5 * DAY, claimed: []})
  for (let door = 0; door < 4; door++)
    ownedBy(world, id)
      .get(design)!
      .claimed.push(rewardOf(world, design, door))
})

/** A finished calendar stays for a day. */
function isCurrent(world: World, playerId: string, design: Design) {
  const owned = ownedBy(world, playerId).get(design)
  // Unfinished calendars stay however old they are. For a finished one the day counts from its
  // last claim.
  const isRunning = owned && (owned.claimed.length < design.days || world.now() - (owned.claimTime ?? 0) < DAY)
  return isRunning || seasonOf(world, design).isCurrent
}

export const calendarRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/calendars': ({id}, {world}) =>
      [...designs, ADVENT].filter(design => isCurrent(world, id, design)).map(design => describe(world, id, design)),
    '/calendars/purchasable': ({id}, {world}) => ({
      maxActiveCalendars: MAX_ACTIVE_CALENDARS,
      calendars: [...designs, ADVENT].map(design => describe(world, id, design)),
    }),
  },
  POST: {
    '/calendars/claimReward'({id}, {world, body}) {
      // An unknown id is refused before anything changes. The answer is described after the claim,
      // so it already shows the new reward and the next door.
      const design = designOf(valueIn(body, 'calendarId', text))
      claim(world, id, design)
      return describe(world, id, design)
    },
  },
})
