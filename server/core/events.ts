/** The village's festivals. One always runs, for four weeks; its challenges give its rewards. */
import {DAY} from '~/base/durations'
import {Refusal} from '../auth/refusal.ts'
import type {World, WorldRoute} from '../world.ts'
import {belongings, type Reward} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'
import {villagers, type Villager} from './villagers.ts'
import {maySee} from './visibility.ts'

const LENGTH = 28 * DAY
/** So many have ended when the world begins. */
const PAST_COUNT = 4
/**
 * Both the target of the event's third challenge and the number in the rules text, so the two
 * agree.
 */
export const UPGRADES_FOR_ROLE_ICON = 2
/**
 * Used in turn, so a festival returns after five events, or 20 weeks. Each `emoji` must be the
 * name of one in the catalogue, or its event cannot be built.
 */
const FESTIVALS = [
  {name: 'Blossom Fair', picture: 'event_blossom', emoji: 'tulip', color: '#2f5d3a', garland: 'spring'},
  {name: 'Harbour Days', picture: 'event_harbour', emoji: 'octopus', color: '#1d4e6b'},
  {name: 'Pumpkin Night', picture: 'event_pumpkin', emoji: 'jack_o_lantern', color: '#4a2460', garland: 'pumpkin'},
  {name: 'First Snow', picture: 'event_snow', emoji: 'snowflake', color: '#213f7d', garland: 'snow'},
  {name: 'Lantern Festival', picture: 'event_lantern', emoji: 'candle', color: '#3b2a6b'},
]

/** The world begins nine days into an event. */
const firstStart = (world: World) => catalogue(world).changed - 9 * DAY - PAST_COUNT * LENGTH

/**
 * Events are not stored but worked out from their index, so past ones can be rebuilt at will as
 * long as the catalogue and the festivals stay the same.
 */
function eventAt(world: World, index: number) {
  const {avatarItems, emojis, roleIcons} = catalogue(world).items
  const festival = FESTIVALS[index % FESTIVALS.length]!
  const hats = avatarItems.filter(({type, rarity}) => type === 'HAT' && rarity !== 'COMMON')
  // Counts from the end of the list and moves on by three with each event. For event 4, place 1
  // and ten items, 13 % 10 is 3, which takes the fourth from the end.
  const idOf = (items: readonly {id: string}[], place: number) =>
    items.at(-1 - ((index * 3 + place) % items.length))!.id
  // In the order of `EVENT_STEPS` in `challenges.ts`, which picks the rewards by position.
  const rewards: Reward[] = [
    {type: 'EMOJI', amount: 1, emojiId: emojis.find(({name}) => name === festival.emoji)!.id},
    {type: 'AVATAR_ITEM', amount: 1, avatarItemId: idOf(hats, 0)},
    {type: 'ROLE_ICON', amount: 1, roleIconId: idOf(roleIcons, 0)},
    {type: 'AVATAR_ITEM', amount: 1, avatarItemId: idOf(hats, 1)},
  ]
  const start = firstStart(world) + index * LENGTH
  return {...festival, id: `event-${index}`, index, start, end: start + LENGTH, rewards}
}
type Event = ReturnType<typeof eventAt>

/**
 * At the moment `changed`, 9 + 4 * 28 = 121 days have passed since the first start, and 121 / 28
 * rounds down to event 4. An earlier clock gives event 0 instead of a negative index.
 */
export const runningEvent = (world: World) =>
  eventAt(world, Math.max(0, Math.floor((world.now() - firstStart(world)) / LENGTH)))

/** Newest first. */
function eventsSoFar(world: World) {
  const {index} = runningEvent(world)
  return Array.from({length: index + 1}, (_, back) => eventAt(world, index - back))
}

/**
 * Looks at what the player owns now, however it was acquired, so an item from elsewhere counts as
 * well.
 */
function progressOf(world: World, {id, isResident}: Villager, event: Event) {
  const owned = belongings(world, id)
  const isAcquired = ({avatarItemId, emojiId, roleIconId}: Reward, place: number) => {
    // Residents play no events; chance gives them about six rewards in ten, tied to event,
    // resident and place.
    if (isResident) return world.chance('event', event.id, id, place) < 0.6
    if (avatarItemId) return owned.owns('avatarItems', avatarItemId)
    // What is neither an avatar item nor an emoji must be a role icon, since `eventAt` hands out
    // just these three kinds.
    return emojiId ? owned.owns('emojis', emojiId) : owned.owns('roleIcons', roleIconId!)
  }
  return {acquiredRewards: event.rewards.filter(isAcquired).length, totalRewards: event.rewards.length}
}

const described = ({name, picture, color}: Event) => ({
  name,
  iconUrl: `${picture}_icon`,
  promoUrl: picture,
  eventBackgroundColor: color,
  eventTextColor: '#ffffff',
})

export const eventRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/events/summary'(me, {world, query}) {
      const player = villagers(world).find(query.get('playerId') ?? me.id)
      if (!player) throw new Refusal(404, 'Player not found')
      // Whoever may not look gets an empty list and no refusal.
      if (!maySee(world, me, player, 'events')) return []
      // Events that were over before the player joined are left out; the one running at that time
      // is kept.
      const joined = Date.parse(String(player.profile.creationTime))
      return eventsSoFar(world)
        .filter(({end}) => end > joined)
        .map(event => ({eventId: event.id, ...described(event), ...progressOf(world, player, event)}))
    },
    '/events/history/{eventId}'(me, {world, params}) {
      // The list ends with the running event, so a future id is not found.
      const event = eventsSoFar(world).find(({id}) => id === params.eventId)
      if (!event) throw new Refusal(404, 'There is no such event')
      return {
        event: {
          ...described(event),
          startTime: iso(event.start),
          endTime: iso(event.end),
          rewards: event.rewards,
          roleCardUpgradeRules: `Upgrade ${UPGRADES_FOR_ROLE_ICON} role cards while the event runs, then claim the icon among your challenges.`,
        },
        progress: progressOf(world, me, event),
      }
    },
    '/events/active'(_, {world}) {
      const event = runningEvent(world)
      const roleIconCount = event.rewards.filter(({type}) => type === 'ROLE_ICON').length
      return [{id: event.id, ...described(event), roleIconCount}]
    },
  },
})
