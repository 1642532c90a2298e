/** For tests and the curious: what is going on, and what comes next. On this machine only. */
import {DAY, HOUR, MINUTE} from '~/base/durations'
import {any, flag, isPlain, list, number, or, text} from '~/base/record'
import {VETERAN} from './auth/accounts.ts'
import {Refusal} from './auth/refusal.ts'
import {inboxRoutes} from './auth/routes.ts'
import {checked, required, wholeNumber} from './body.ts'
import {banByHand} from './core/bans.ts'
import {belongings} from './core/belongings.ts'
import {setXpToday} from './core/dailyXp.ts'
import {featureFlags} from './core/flags.ts'
import {levelAt, xpForLevel} from './core/levels.ts'
import {reports} from './core/reports.ts'
import {furnishVeteran} from './core/veteran.ts'
import {giveCards} from './core/roleCards/routes.ts'
import {villagers} from './core/villagers.ts'
import {gameControlRoutes} from './games/control.ts'
import {gameServers} from './games/gameServer.ts'
import {clanControlRoutes} from './clans/control.ts'
import {questControlRoutes} from './clans/questControl.ts'
import {pushControlRoutes} from './push.ts'
import {startOffer} from './core/offers.ts'
import type {World, WorldRoute} from './world.ts'

const count = wholeNumber(0)
/**
 * A hundred years of 365.25 days, in either direction.
 */
const FARTHEST_SHIFT = 36_525 * DAY

/**
 * The whole body is checked before anything changes. A field that is not named comes out as
 * undefined and leaves its value alone, whereas 0 is a value like others.
 */
function setPlayer(world: World, body: unknown) {
  const {username, level, wins, gold, gems, roses, loyaltyTokens, xpToday, premiumGames} = checked(body, {
    username: or(text, 'Maren'),
    level: wholeNumber(1, 9999),
    wins: count,
    gold: count,
    gems: count,
    roses: count,
    loyaltyTokens: count,
    xpToday: count,
    premiumGames: flag,
  })
  const player = villagers(world).named(username)
  if (!player) throw new Refusal(404, `Nobody is called ${username}`)
  // Must come before the changes below: furnishing at a later sign-in would otherwise write over
  // what is steered here.
  if (player.id === VETERAN.id) furnishVeteran(world)
  const owned = belongings(world, player.id)
  // Goes by way of experience, so the profile gets all that levelAt derives from that total and
  // not a bare level.
  if (level !== undefined) Object.assign(player.profile, levelAt(xpForLevel(level)))
  if (wins !== undefined) player.profile.totalWinCount = wins
  if (xpToday !== undefined) setXpToday(world, player.id, xpToday)
  // With ?? a 0 empties the purse; || would keep the old amount.
  owned.silverCount = gold ?? owned.silverCount
  owned.gemCount = gems ?? owned.gemCount
  owned.roseCount = roses ?? owned.roseCount
  owned.loyaltyTokenCount = loyaltyTokens ?? owned.loyaltyTokenCount
  owned.ownsCustomPremium = premiumGames ?? owned.ownsCustomPremium
  return player.profile
}

/**
 * The present flags serve as the schema: a flag that holds a list takes a list of texts, and the
 * others take a boolean. One unknown name or wrong value refuses the whole body before a flag has
 * changed.
 */
function setFlags(world: World, body: unknown) {
  const flags = featureFlags(world)
  // A body that is no plain object yields no names here and is left to checked below.
  const fields = Object.keys(isPlain(body) ? body : {}).map(name => {
    // Only own names count, so an inherited one such as toString is refused too.
    if (!Object.hasOwn(flags, name)) throw new Refusal(400, `There is no flag ${name}`)
    return [name, required<unknown>(Array.isArray(flags[name as keyof typeof flags]) ? list(text) : flag)]
  })
  // Changes the world's own flags object in place, which keeps the flags that were not named.
  return Object.assign(flags, checked(body, Object.fromEntries(fields)))
}

/**
 * Shifts add up, and negative spans go back: 2 days and then -3 hours leave the clock 45 hours
 * ahead.
 */
function moveClock(world: World, body: unknown) {
  const span = or(number, 0)
  const {days, hours, minutes, ms} = checked(body, {days: span, hours: span, minutes: span, ms: span})
  const shift = world.clockShift + days * DAY + hours * HOUR + minutes * MINUTE + ms
  // The limit holds for the total shift, not for one move. The comparison is negated so that NaN,
  // which huge spans of opposite sign can produce, is refused as well.
  if (!(Math.abs(shift) <= FARTHEST_SHIFT)) throw new Refusal(400, 'The clock moves by a hundred years at most')
  world.clockShift = shift
  return {now: new Date(world.now()).toISOString()}
}

function planAnswer(world: World, body: unknown) {
  const fields = {
    method: text,
    path: required(text),
    status: number,
    body: any(),
    delayMs: number,
    times: or(number, 1),
  }
  // push returns the new length, so the caller learns how many answers are planned.
  return {planned: world.planned.push({...checked(body, fields)})}
}

function announceRestart(world: World, body: unknown) {
  const {restarting} = checked(body, {restarting: or(flag, true)})
  // Reaches each table of each game server; false is passed on in the same way as true.
  for (const server of gameServers(world)) for (const table of server.tables.values()) table.announceRestart(restarting)
  return {restarting}
}
function setMaintenance(world: World, body: unknown) {
  // An empty body switches maintenance off, unlike the restart above, where it means true.
  world.maintenance = checked(body, {enabled: or(flag, false)}).enabled
  return {enabled: world.maintenance}
}

/**
 * Wraps a steering function as a POST route: what it returns becomes the body, and a Refusal that
 * it throws is not caught here.
 */
const post = (path: string, steer: (world: World, body: unknown) => unknown): WorldRoute => ({
  method: 'POST',
  path,
  handle: ({world, body}) => ({body: steer(world, body)}),
})

export const controlRoutes: readonly WorldRoute[] = [
  ...inboxRoutes,
  ...pushControlRoutes,
  ...clanControlRoutes,
  ...questControlRoutes,
  {
    method: 'GET',
    path: '/world',
    // The world's own state, with no more than the last hundred requests.
    handle: ({world}) => ({
      body: {
        seed: world.seed,
        fast: world.fast,
        planned: world.planned,
        requests: world.requests.slice(-100),
      },
    }),
  },
  {method: 'GET', path: '/world/reports', handle: ({world}) => ({body: reports(world)})},
  post('/world/next', planAnswer),
  post('/world/maintenance', setMaintenance),
  post('/world/restart', announceRestart),
  post('/world/player', setPlayer),
  post('/world/ban', banByHand),
  post('/world/flags', setFlags),
  post('/world/clock', moveClock),
  post('/world/offer', startOffer),
  post('/world/cards', giveCards),
  ...gameControlRoutes,
]
