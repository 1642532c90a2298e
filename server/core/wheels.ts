/** The free wheel and the golden one, and what else a watched ad pays. */
import {isRewardToken} from '~/ads/rewardToken'
import {config} from '~/base/config'
import {DAY, MINUTE} from '~/base/durations'
import type {WheelItemType} from '~/shop/records/wheel'
import {Refusal} from '../auth/refusal.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {belongings, type Belongings} from './belongings.ts'
import {comesByChance, catalogue} from './catalogue.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'
import type {Villager} from './villagers.ts'

/**
 * One sector of a wheel, used both as the answer's entry and as the instruction to `give`. Apart
 * from `type`, a field is set where the prize needs it: gold slots carry `silver`, item slots
 * carry an id, while a rose or a loot box is known by its type alone.
 */
interface Slot {
  readonly type: WheelItemType
  readonly silver?: number
  readonly avatarItemId?: string
  readonly emojiId?: string
}

const conditions = {costInRoses: 3, minimumGold: 50, maximumGold: 500}
const FREE_SPIN_PAUSE = 30 * MINUTE
const VIDEO_GOLD = 10
const BAN_REDUCTION = 10 * MINUTE

/**
 * Whole days since the epoch, so the number changes at midnight UTC. It is one of the keys for
 * picking the wheel's items, and `(today + 1) * DAY` is the moment at which the golden wheel
 * announces new ones.
 */
const today = (world: World) => Math.floor(world.now() / DAY)
const spinCounts = perWorld(() => new Map<string, number>())
/** When each player's next free spin, or next paid video, is due. */
const dueTimes = perWorld(() => new Map<string, number>())
/**
 * Gives the due time while it lies ahead and undefined once it is reached. Old entries stay in the
 * map, since a past time counts the same as none.
 */
const waitsUntil = (world: World, id: string) => {
  const due = dueTimes(world).get(id) ?? 0
  return due > world.now() ? due : undefined
}

/** The day's items, among those that the player lacks. */
function itemsFor(world: World, id: string, rarity: string) {
  const owned = belongings(world, id)
  const pick = (kind: 'avatarItems' | 'emojis', about: string) => {
    const all: readonly {id: string; rarity?: string}[] = catalogue(world).items[kind]
    const lacking = all.filter(item => item.rarity === rarity && !owned.owns(kind, item.id) && comesByChance(item))
    // When the player already has everything of this rarity, the pick falls back to the whole
    // catalogue of that kind, so the slot still gets an id. The fallback ignores rarity and
    // ownership alike.
    return world.pick(lacking.length ? lacking : all, 'wheel', about, today(world)).id
  }
  return {
    first: {type: 'AVATAR_ITEM', avatarItemId: pick('avatarItems', 'first')},
    second: {type: 'AVATAR_ITEM', avatarItemId: pick('avatarItems', 'second')},
    emoji: {type: 'EMOJI', emojiId: pick('emojis', 'emoji')},
  } as const
}
const gold = (type: WheelItemType, silver: number): Slot => ({type, silver})

function freeWheel(world: World, id: string): Slot[] {
  const {first, emoji} = itemsFor(world, id, 'RARE')
  return [
    first,
    gold('SILVER', 10),
    gold('SILVER_EPIC', 60),
    {type: 'ROSE'},
    gold('SILVER_RARE', 25),
    emoji,
    gold('SILVER', 15),
    gold('SILVER_LEGENDARY', 150),
  ]
}
function goldenWheel(world: World, id: string): Slot[] {
  const {first, second, emoji} = itemsFor(world, id, 'EPIC')
  const {minimumGold, maximumGold} = conditions
  return [
    first,
    gold('SILVER_RARE', minimumGold),
    emoji,
    gold('SILVER_EPIC', 120),
    second,
    gold('SILVER_EPIC', 250),
    {type: 'LOOT_BOX'},
    gold('SILVER_LEGENDARY', maximumGold),
  ]
}

/**
 * Pays by the fields that are filled, not by the type: `SILVER_EPIC` with 60 is paid as 60 of
 * `GOLD`, just as `SILVER` with 10 is paid as 10. Only the two prizes without a field of their own
 * are told by type.
 */
function give(to: Belongings, {type, silver, avatarItemId, emojiId}: Slot) {
  if (silver) to.give({type: 'GOLD', amount: silver})
  if (avatarItemId) to.add('avatarItems', avatarItemId)
  if (emojiId) to.add('emojis', emojiId)
  if (type === 'ROSE') to.add('rosePackages', config.singleRosePackageId)
  if (type === 'LOOT_BOX') to.give({type, amount: 1})
}

function spin(world: World, {id}: Villager, slots: readonly Slot[]) {
  // Both wheels share this count, which starts at 1. As a key of the pick it sets each spin of a
  // player apart from the one before, even on the same day with the same slots.
  const count = (spinCounts(world).get(id) ?? 0) + 1
  spinCounts(world).set(id, count)
  const won = world.pick(slots, 'spin', id, count)
  give(belongings(world, id), won)
  // Compared by identity, because types repeat: the golden wheel has two `SILVER_EPIC` slots, and
  // a comparison by type would mark both as the winner.
  return slots.map(slot => ({...slot, winner: slot === won}))
}

/**
 * The free spin and the paid video share this one pause, so taking either holds up both. Started
 * at 12:00, it ends at 12:30; a call at 12:10 is refused before the map is touched, so the end
 * stays at 12:30.
 */
function startPause(world: World, id: string) {
  if (waitsUntil(world, id)) throw new Refusal(409, 'No reward is available yet')
  dueTimes(world).set(id, world.now() + FREE_SPIN_PAUSE)
}

export const wheelRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/rewards/goldenWheelConditions': () => conditions,
    '/rewards/goldenWheelItems/v2': ({id}, {world}) => ({
      rewards: goldenWheel(world, id),
      wheelSupported: true,
      nextRewardAvailableTime: iso((today(world) + 1) * DAY),
    }),
    '/rewards/wheelItems/v2'({id}, {world}) {
      const due = waitsUntil(world, id)
      return {
        wheelSupported: true,
        ...(due ? {rewards: [], nextRewardAvailableTime: iso(due)} : {rewards: freeWheel(world, id)}),
      }
    },
  },
  POST: {
    '/rewards/goldenWheelSpin'(me, {world}) {
      // Payment comes before the spin, so that a payment that throws leaves the count and the
      // prizes as they were.
      belongings(world, me.id).pay('roseCount', conditions.costInRoses)
      return spin(world, me, goldenWheel(world, me.id))
    },
    '/rewards/wheelRewardWithSecret/{token}'(me, {world, params}) {
      const {silverCount, roseCount} = belongings(world, me.id)
      // The token is checked against the player's XP and balances as they stand before this spin
      // pays out. The check also precedes `startPause`, so a wrong token doesn't cost the player
      // the waiting time.
      if (!isRewardToken(params.token!, {playerId: me.id, xpTotal: me.profile.xpTotal, silverCount, roseCount}))
        throw new Refusal(400, 'Invalid token')
      startPause(world, me.id)
      return spin(world, me, freeWheel(world, me.id))
    },
    '/rewards/rewardVideo'({id}, {world}) {
      startPause(world, id)
      return {silverCount: (belongings(world, id).silverCount += VIDEO_GOLD)}
    },
  },
  PUT: {
    '/players/videoAdWatched': ({profile}, {world}) => Object.assign(profile, {lastVideoAdWatched: iso(world.now())}),
    '/rewards/reduceBanTime'({profile}, {world}) {
      const end = Date.parse(String(profile.bannedUntilTime))
      // Written as a negated comparison for the sake of a missing or unreadable time: that parses
      // to NaN, for which `end > now` is false, and so it is refused like a ban that has run out.
      if (!(end > world.now())) throw new Refusal(409, 'There is no ban to reduce')
      // With less than ten minutes left the new end lies in the past: a ban with 4 minutes to go
      // ends 6 minutes ago, and the next call is refused.
      return (profile.bannedUntilTime = iso(end - BAN_REDUCTION))
    },
  },
})
