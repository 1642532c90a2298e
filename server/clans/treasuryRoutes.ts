/** Donations, the ledger, and each member's figures. */
import {DAY} from '~/base/durations'
import {or} from '~/base/record'
import {MAX_LENGTH} from '~/clans/records/limits'
import {Refusal} from '../auth/refusal.ts'
import {checked} from '../body.ts'
import {belongings} from '../core/belongings.ts'
import {iso} from '../core/profile.ts'
import {signedIn} from '../core/signedIn.ts'
import type {Villager} from '../core/villagers.ts'
import type {Request} from '../http.ts'
import type {World} from '../world.ts'
import type {Clan} from './clan.ts'
import {ownClan} from './clans.ts'
import {numberIn, textUpTo} from './fields.ts'

const PAGE_SIZE = 30
/**
 * For each currency, the field of the player's belongings that pays for it, and the lowest level
 * that may donate it. Gold is paid out of silverCount.
 */
const CURRENCIES = {gold: {purse: 'silverCount', minLevel: 5}, gems: {purse: 'gemCount', minLevel: 10}} as const

/**
 * Newest first. Entries can be booked with an earlier time, so the order of the ledger itself is
 * not enough; the stable sort and the reversal put the later booking first where times are equal.
 * Page 1 holds the entries 30 to 59, and a page past the end is empty.
 */
const ledgerPage = (clan: Clan, page: number) =>
  clan.ledger
    .toSorted((a, b) => a.time - b.time)
    .reverse()
    .slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE)
    .map(({time, ...entry}) => ({...entry, creationTime: iso(time), playerUsername: clan.nameOf(entry.playerId)}))

const donate =
  (currency: keyof typeof CURRENCIES) =>
  ({id, profile}: Villager, {world, query, body}: Request<World>) => {
    const clan = ownClan(world, id, 'donate')
    const amount = numberIn(query, currency, 1)
    const {comment} = checked(body, {comment: or(textUpTo(MAX_LENGTH.donationComment), '')})
    const {purse, minLevel} = CURRENCIES[currency]
    // The level is checked before anything is paid.
    if (profile.level < minLevel) throw new Refusal(400, 'Your level is too low', {minLevel})
    // Payment comes before the booking, so a payment that throws leaves no entry in the ledger.
    belongings(world, id).pay(purse, amount)
    // An empty comment is booked as undefined, like a donation without one.
    clan.book({type: 'DONATE', playerId: id, [currency]: amount, comment: comment || undefined})
    clan.tell({refreshClan: 'true'}, id)
    return ledgerPage(clan, 0)
  }

/**
 * Without days the period starts at 0, which takes in everything since 1970.
 */
const startOfPeriod = ({world, query}: Request<World>) =>
  query.has('days') ? world.now() - numberIn(query, 'days', 1) * DAY : 0
/**
 * A donation carries gold or gems, and the missing one counts as 0: 50, undefined and 100 make
 * 150.
 */
const sum = (amounts: readonly (number | undefined)[]) =>
  amounts.reduce<number>((total, amount = 0) => total + amount, 0)

export const treasuryRoutes = signedIn('/core', {
  GET: {
    '/clans/gold/transactions'({id}, {world, query}) {
      // The first page asks for the plain right to read, and older pages for a right of their own.
      const page = numberIn(query, 'page', 0)
      return ledgerPage(ownClan(world, id, page ? 'readOlderLedger' : 'read'), page)
    },
    '/clans/donated'({id}, request) {
      const clan = ownClan(request.world, id, 'read')
      const start = startOfPeriod(request)
      const donations = clan.ledger.filter(({type, time}) => type === 'DONATE' && time >= start)
      // Goes by the present members: whoever gave nothing is listed with zeros, and donors who
      // have left do not appear.
      return clan.members.map(({playerId}) => {
        const own = donations.filter(entry => entry.playerId === playerId)
        return {playerId, gold: sum(own.map(({gold}) => gold)), gems: sum(own.map(({gems}) => gems))}
      })
    },
    '/clans/xp'({id}, request) {
      const clan = ownClan(request.world, id, 'read')
      const start = startOfPeriod(request)
      const gains = clan.xpGains.filter(({time}) => time >= start)
      return clan.members.map(({playerId}) => ({
        playerId,
        xp: sum(gains.filter(gain => gain.playerId === playerId).map(({xp}) => xp)),
      }))
    },
  },
  POST: {'/clans/gold/donate2': donate('gold'), '/clans/gems/donate2': donate('gems')},
})
