/** The rows of the members' table. */
import {compareNames} from '~/base/texts/formats'
import {DAY} from '~/base/durations'
import {select} from '~/base/store'
import type {Donated} from '~/clans/records/ledger'
import {MemberDetailsSettings, SORT_KEYS, type SortKey} from '~/clans/records/memberDetails'
import {byUsername} from '~/clans/records/quests'
import {clanSlice, acceptedClanMembers} from '~/clans/state/clan'
import {clanQuestHeroes} from '~/clans/state/quests'
import {donations, earnedXp} from '~/clans/state/treasury'
import {ownPlayerId} from '~/core/state/ownPlayer'

/**
 * Not marked with `ofMembership`, so the chosen sorting outlasts a change of clan.
 */
export const KEY_MEMBER_DETAILS_SETTINGS = clanSlice.key(
  'clan-member-details-settings',
  MemberDetailsSettings.createDefault(),
)
export const memberDetailsSettingsSet = clanSlice.sets('SET_MEMBER_DETAILS_SETTINGS', {
  settings: KEY_MEMBER_DETAILS_SETTINGS,
})

const NOTHING: Donated = {gold: 0, gems: 0}
/**
 * A missing or unreadable date parses to NaN, which becomes 0 here. Left as NaN it would compare
 * as equal to every other date and upset the sorting.
 */
const timeOf = (date: string | undefined) => Date.parse(date ?? '') || 0

const donatedByPeriod = select(
  [donations.days7.key, donations.days30.key, donations.days365.key, donations.all.key],
  (days7, days30, days365, all) => ({days7, days30, days365, all}),
)
const earnedByPeriod = select([earnedXp.days7.key, earnedXp.days30.key], (days7, days30) => ({days7, days30}))

/**
 * Joins the accepted members with quest heroes and ledger figures by `playerId`. Whoever is
 * missing from one of those gets zeros, so the orders below can subtract without checking.
 */
const rows = select(
  [acceptedClanMembers, ownPlayerId, clanQuestHeroes, donatedByPeriod, earnedByPeriod],
  (members, id, heroes, donated, earned) =>
    members.map(member => {
      const {playerId, xp, creationTime} = member
      const hero = heroes.find(each => each.playerId === playerId)
      // With 10 days since joining, this is false for 7 and true for 30: `xpDays7` then comes from
      // the earned figures and `xpDays30` is the member's whole `xp`. An unknown joining date is 0
      // and counts as long ago.
      const joinedWithin = (days: number) => timeOf(creationTime) >= Date.now() - days * DAY
      return {
        playerId,
        username: member.username,
        flair: member.flair,
        xp,
        lastOnline: member.lastOnline,
        joined: creationTime,
        participateInClanQuests: member.participateInClanQuests,
        level: member.level,
        isSelf: playerId === id,
        questsCountGold: hero?.goldQuests ?? 0,
        questCountGem: hero?.gemQuests ?? 0,
        heroPoints: hero?.points ?? 0,
        donatedDays7: donated.days7[playerId] ?? NOTHING,
        donatedDays30: donated.days30[playerId] ?? NOTHING,
        donatedDays365: donated.days365[playerId] ?? NOTHING,
        donatedAll: donated.all[playerId] ?? NOTHING,
        xpDays7: joinedWithin(7) ? xp : (earned.days7[playerId] ?? 0),
        xpDays30: joinedWithin(30) ? xp : (earned.days30[playerId] ?? 0),
      }
    }),
)
export type MemberDetailsRow = ReturnType<typeof rows>[number]

type Order = (a: MemberDetailsRow, b: MemberDetailsRow) => number
/**
 * Equal values subtract to 0, which is falsy, so the name decides between them. For 5 and 3 the
 * result is -2 and the 5 goes first.
 */
const highestFirst =
  (value: (row: MemberDetailsRow) => number): Order =>
  (a, b) =>
    value(b) - value(a) || byUsername(a, b)
/** Members without a title come last. */
const byFlair: Order = (a, b) => Number(!a.flair) - Number(!b.flair) || compareNames(a.flair ?? '', b.flair ?? '')

/**
 * These are the orders before `desc` is applied: figures run from high to low, names and joining
 * dates upwards. The `Record` type makes the compiler demand an entry for each new sort key.
 */
const ORDERS: Readonly<Record<SortKey, Order>> = {
  name: byUsername,
  xp: highestFirst(row => row.xp),
  quest: highestFirst(row => Number(row.participateInClanQuests)),
  heroPoints: highestFirst(row => row.heroPoints),
  // Latest first; a member without a date counts as 0 and ends up last. Equal times keep the order
  // of the rows, since the sort is stable.
  lastOnline: (a, b) => timeOf(b.lastOnline) - timeOf(a.lastOnline),
  joined: (a, b) => timeOf(a.joined) - timeOf(b.joined),
  level: highestFirst(row => row.level),
  goldQuests: highestFirst(row => row.questsCountGold),
  gemQuests: highestFirst(row => row.questCountGem),
  goldDays7: highestFirst(row => row.donatedDays7.gold),
  goldDays30: highestFirst(row => row.donatedDays30.gold),
  goldDays365: highestFirst(row => row.donatedDays365.gold),
  goldAll: highestFirst(row => row.donatedAll.gold),
  gemsDays7: highestFirst(row => row.donatedDays7.gems),
  gemsDays30: highestFirst(row => row.donatedDays30.gems),
  gemsDays365: highestFirst(row => row.donatedDays365.gems),
  gemsAll: highestFirst(row => row.donatedAll.gems),
  xpDays7: highestFirst(row => row.xpDays7),
  xpDays30: highestFirst(row => row.xpDays30),
  flair: byFlair,
}

/** Sorting keeps each row's object. */
export const sortedMemberDetails = select([rows, KEY_MEMBER_DETAILS_SETTINGS], (unsorted, {sortBy, desc}) => {
  // `sortBy` is a position in `SORT_KEYS`, so reordering that list changes what saved settings
  // mean. A position outside it gives no key, and the rows are then shown in reverse.
  const sortKey = SORT_KEYS[sortBy]
  // `toSorted` and `toReversed` return copies. Sorting in place would change the array that `rows`
  // has handed out.
  const sorted = sortKey ? unsorted.toSorted(ORDERS[sortKey]) : unsorted.toReversed()
  // Reverses the finished list, ties included: members with equal figures then run from the end of
  // the alphabet, and those without a flair come first.
  return desc ? sorted.toReversed() : sorted
})
