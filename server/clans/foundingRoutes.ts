/** Founding, editing and finding clans. */
import {config} from '~/base/config'
import {oneOf, or, text} from '~/base/record'
import {JOIN_TYPES} from '~/clans/records/clan'
import {FREE_ICONS, groupOf} from '~/clans/records/icons'
import {HIGHEST_MIN_LEVEL, MAX_LENGTH, MIN_NAME_LENGTH} from '~/clans/records/limits'
import {Refusal} from '../auth/refusal.ts'
import {checked, required, valueIn, wholeNumber} from '../body.ts'
import {belongings} from '../core/belongings.ts'
import {signedIn} from '../core/signedIn.ts'
import {villagers} from '../core/villagers.ts'
import {maySee} from '../core/visibility.ts'
import type {World} from '../world.ts'
import type {Clan, ClanSettings} from './clan.ts'
import {clans, ownClan} from './clans.ts'
import {textUpTo} from './fields.ts'

/**
 * Founds, edits, lists and dissolves clans. Founding and editing share `readSettings`, which
 * checks everything before anything is paid or changed. The ranking and both searches differ only
 * in the test and the order they pass to `listed`, which sends summaries; the routes for a single
 * clan send its details. What a viewer gets to see of a clan is decided in `Clan` by their rank
 * there.
 */
const isSame = (a: string, b: string) => a.toLowerCase() === b.toLowerCase()
const contains = (searched: string, part: string) => searched.toLowerCase().includes(part.trim().toLowerCase())

/**
 * Reads the settings for a new clan, or for `edited`. An edited clan is not compared with itself,
 * may keep a name that is shorter than the minimum, and may use icons it has bought; a new clan
 * has only the free ones.
 */
function readSettings(world: World, body: unknown, edited?: Clan): ClanSettings {
  const settings = checked(body, {
    name: required(textUpTo(MAX_LENGTH.name)),
    description: or(textUpTo(MAX_LENGTH.description), ''),
    language: required(textUpTo(20)),
    icon: required(text),
    iconColor: required(text),
    tag: or(textUpTo(MAX_LENGTH.tag), ''),
    joinType: required(oneOf(JOIN_TYPES)),
    minLevel: or(wholeNumber(0, HIGHEST_MIN_LEVEL), 0),
  })
  const {name, tag, icon, iconColor} = settings
  const others = clans(world)
    .all.filter(clan => clan !== edited)
    .map(clan => clan.settings)
  if (name.length < MIN_NAME_LENGTH && name !== edited?.settings.name)
    throw new Refusal(400, `The name needs at least ${MIN_NAME_LENGTH} characters.`)
  // Letters and digits of any script pass, and so does no tag at all.
  if (!/^[\p{L}\p{N}]*$/u.test(tag)) throw new Refusal(400, 'The tag can only have letters and digits.')
  if (!/^#[0-9a-f]{6}$/i.test(iconColor)) throw new Refusal(400, 'This is no colour.')
  if (!FREE_ICONS.includes(icon) && !edited?.ownedIcons.has(icon))
    throw new Refusal(400, 'The clan does not own this icon.')
  if (others.some(other => isSame(other.name, name))) throw new Refusal(409, 'Another clan has this name already.')
  // Clans without a tag do not collide with each other.
  if (tag && others.some(other => isSame(other.tag, tag))) throw new Refusal(409, 'Another clan has this tag already.')
  return settings
}

type Order = (a: Clan, b: Clan) => number
const byXp: Order = (a, b) => b.xp - a.xp
/**
 * A missing or unknown `sortBy` finds nothing here, and the undefined makes `listed` use its
 * default, `byXp`.
 */
const ORDERS = new Map<string | null, Order>([
  ['CREATION_TIME', (a, b) => b.creationTime - a.creationTime],
  ['QUEST_HISTORY_COUNT', (a, b) => b.questHistoryCount - a.questHistoryCount],
  ['NAME', (a, b) => a.settings.name.localeCompare(b.settings.name)],
  ['MIN_LEVEL', (a, b) => a.settings.minLevel - b.settings.minLevel],
])
/**
 * `filter` makes a new array, so sorting does not disturb the order of the world's clans. At most
 * 100 are sent.
 */
const listed = (world: World, viewerId: string, passes: (clan: Clan) => boolean, order = byXp) =>
  clans(world)
    .all.filter(passes)
    .sort(order)
    .slice(0, 100)
    .map(clan => clan.summary(viewerId))
const isOpen = (clan: Clan) => clan.settings.joinType === 'PUBLIC' && !clan.isFull

function matchesAdvanced(clan: Clan, query: URLSearchParams) {
  const {name, tag, joinType, language, minLevel} = clan.settings
  const term = query.get('name')?.trim() ?? ''
  const searchType = query.get('searchType')
  // With a `searchType` the whole tag or name must match, apart from case; without one, a part of
  // the name is enough.
  const matchesTerm = searchType ? isSame(searchType === 'tag' ? tag : name, term) : contains(name, term)
  // A filter that is left out is compared with the clan's own value and so passes. A level limit
  // that is not a number becomes NaN, and then no clan passes.
  return (
    (!term || matchesTerm) &&
    joinType === (query.get('joinType') ?? joinType) &&
    isSame(language, query.get('language') ?? language) &&
    !(query.has('notFull') && clan.isFull) &&
    minLevel >= Number(query.get('minLevelMin') ?? 0) &&
    minLevel <= Number(query.get('minLevelMax') ?? Infinity)
  )
}

export const foundingRoutes = signedIn('/core', {
  GET: {
    '/clans/own': ({id}, {world}) => clans(world).of(id)?.details(id),
    '/clans/byId/{clanId}': ({id}, {world, params}) => clans(world).byId(params.clanId).details(id),
    '/clans/byPlayer/{playerId}'(me, {world, params}) {
      const player = villagers(world).find(params.playerId)
      if (!player) throw new Refusal(404, 'There is no such player')
      const clan = clans(world).of(player.id)
      // For a player without a clan this is true, as undefined is not 'visitor'. `maySee` is then
      // not asked, and the answer is undefined either way.
      const isClanMate = clan?.rankOf(me.id) !== 'visitor'
      return isClanMate || maySee(world, me, player, 'clan') ? clan?.details(me.id) : undefined
    },
    '/clans/v2/ranking': ({id}, {world, query}) =>
      listed(world, id, clan => query.get('onlyOpen') !== 'true' || isOpen(clan)),
    '/clans/v2/search'({id}, {world, query}) {
      const term = query.get('name') ?? ''
      const onlyOpen = query.get('onlyPublic') === 'true'
      const isFound = ({settings}: Clan) => contains(settings.name, term) || contains(settings.tag, term)
      return listed(world, id, clan => isFound(clan) && (!onlyOpen || isOpen(clan)))
    },
    '/clans/v2/searchAdvanced': ({id}, {world, query}) =>
      listed(world, id, clan => matchesAdvanced(clan, query), ORDERS.get(query.get('sortBy'))),
    '/clans/icons': ({id}, {world}) => [...ownClan(world, id, 'read').ownedIcons],
  },
  POST: {
    '/clans'({id, profile}, {world, body}) {
      if (clans(world).of(id)) throw new Refusal(409, 'You are in a clan already.')
      if (profile.level < config.minLevelForClans)
        throw new Refusal(409, `Clans open at level ${config.minLevelForClans}.`)
      // Comes before the payment, so refused settings cost nothing. The payment in turn comes
      // before the founding: if it throws, there is no clan yet.
      const settings = readSettings(world, body)
      const gold = config.clans.createClanGoldCosts
      belongings(world, id).pay('silverCount', gold)
      const clan = clans(world).found(id, settings)
      // A new treasury is empty and `book` refuses to overdraw, so the gold must come in before it
      // is spent. The balance ends at 0, with both bookings in the ledger.
      clan.book({type: 'DONATE', playerId: id, gold})
      clan.book({type: 'CREATE_CLAN', playerId: id, gold: -gold})
      return clan.details(id)
    },
    '/clans/icons'({id}, {world, body}) {
      const clan = ownClan(world, id, 'claimIcon')
      const icon = valueIn(body, 'icon', text)
      const group = groupOf(icon)
      if (!group) throw new Refusal(404, 'There is no such icon')
      if (clan.ownedIcons.has(icon) || FREE_ICONS.includes(icon))
        throw new Refusal(409, 'The clan owns this icon already')
      // Experience is a threshold and is not used up; the price is in gold.
      if (clan.xp < group.minXp) throw new Refusal(409, 'The clan does not have enough experience')
      // Throws if the gold does not suffice, and so must come before the icon is added.
      clan.book({type: 'CLAN_ICON', playerId: id, gold: -group.goldPrice})
      clan.ownedIcons.add(icon)
      clan.tell({refreshClan: 'true'}, id)
      return [...clan.ownedIcons]
    },
  },
  PUT: {
    '/clans/edit'({id}, {world, body}) {
      const clan = ownClan(world, id, 'edit')
      // If the new settings are refused, this throws before the assignment and the old ones stay.
      clan.settings = readSettings(world, body, clan)
      // The tag is copied into each member's profile, so an edit has to write it there again.
      for (const {playerId} of clan.members) clan.showTag(playerId, clan.settings.tag)
      clan.tell({refreshClan: 'true'}, id)
      return clan.details(id)
    },
  },
  DELETE: {'/clans': ({id}, {world}) => clans(world).dissolve(ownClan(world, id, 'delete'))},
})
