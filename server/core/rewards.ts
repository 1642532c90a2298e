/** What players find and earn beside games: a reward a day, honor, the letter at Christmas, and the top lists. */
import {DAY, HOUR} from '~/base/durations'
import {text} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {valueIn} from '../body.ts'
import {perPlayer, perWorld, type World, type WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'
import {belongings, type Reward} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {giveShuffleVouchers} from './challenges.ts'
import {friendships} from './friendships.ts'
import {HONOR_TIERS, iso} from './profile.ts'
import {forVeteran} from './veteran.ts'
import {lookOf, villagers, type Villager} from './villagers.ts'
import {maySee} from './visibility.ts'

/**
 * Whole days since the epoch, so a new day begins at midnight UTC.
 */
const dayOf = (time: number) => Math.floor(time / DAY)

/**
 * One calendar, in the order of claiming. Its length sets where a calendar ends, so adding a
 * reward also moves the `offset` of players who are further on.
 */
const fortnight: readonly Reward[] = [
  {type: 'GOLD', amount: 40},
  {type: 'ROSE_PACKAGE', amount: 1, rosePackageId: 'rose-single'},
  {type: 'GOLD', amount: 60},
  {type: 'TALISMAN', amount: 1, talismanId: 't00'},
  {type: 'GOLD', amount: 80},
  {type: 'GEM', amount: 5},
  {type: 'LOOT_BOX', amount: 1},
  {type: 'GOLD', amount: 100},
  {type: 'DAILY_CHALLENGE_SHUFFLE_VOUCHER', amount: 1},
  {type: 'ROSE_PACKAGE', amount: 3, rosePackageId: 'rose-single'},
  {type: 'TALISMAN', amount: 2, talismanId: 't01'},
  {type: 'GOLD', amount: 150},
  {type: 'GEM', amount: 10},
  {type: 'LOOT_BOX', amount: 3},
]
interface Calendar {
  /**
   * All claims so far, not only those of the present calendar: it runs on past 14.
   */
  taken: number
  /**
   * The number of the day of the last claim, as `dayOf` counts; 0 stands for no claim yet.
   */
  lastDay: number
  badge: boolean
}
const calendarOf = perPlayer((): Calendar => ({taken: 0, lastDay: 0, badge: false}))
/**
 * Works the calendar out anew from the three stored values and changes nothing. `claimed` is
 * passed only right after a claim, to be shown in the answer.
 */
function daily(world: World, {id, profile}: Villager, claimed?: Reward) {
  const {taken, lastDay, badge} = calendarOf(world, id)
  const today = dayOf(world.now())
  // The day on which the first open reward is due. Days that were missed cost nothing, since only
  // the number of claims decides which reward is next.
  const next = lastDay === today ? today + 1 : today
  // The last reward of a calendar stays on show until the next day.
  const offset = Math.floor((lastDay === today ? taken - 1 : taken) / fortnight.length) * fortnight.length
  // With 14 claims, the last of them today, `offset` is floor(13 / 14) * 14 = 0 and `done` is 14,
  // so the full calendar shows. Tomorrow `offset` is 14 and `done` is 0, and a new one begins.
  const done = taken - offset
  // What is due must be due by the app's clock too, which does not follow when the world's is moved on.
  const dateOf = (day: number) => iso(day * DAY - (day === today ? Math.max(world.clockShift, 0) : 0))
  // Years of 365 days, without leap days. A creation time that cannot be parsed gives NaN, which
  // is not above 0, so no badge is offered.
  const years = Math.floor((world.now() - Date.parse(String(profile.creationTime))) / (365 * DAY))
  return {
    rewards: fortnight.map((reward, at) =>
      at < done ? {...reward, claimed: true} : {...reward, claimed: false, canBeClaimedDate: dateOf(next + at - done)},
    ),
    offset,
    recentGameWinRequired: false,
    ...(claimed && {claimed: {...claimed, claimed: true}}),
    ...(years > 0 &&
      !badge && {
        veteranBadgeAvatarItemId: catalogue(world).items.avatarItems.find(({type}) => type === 'BADGE')!.id,
        veteranBadgeYearCount: years,
      }),
  }
}

// Eight claims are behind the veteran, so the ninth reward, the shuffle voucher, comes next.
forVeteran((world, {id}) => (calendarOf(world, id).taken = 8))

/**
 * Up to five epic borders in the order of the catalogue. A reward's index is the number of honor
 * stages needed before it, so the order matters to `claimableHonor`.
 */
const honorRewards = (world: World): readonly Reward[] =>
  catalogue(world)
    .items.profileIconBorders.filter(({rarity}) => rarity === 'EPIC')
    .slice(0, 5)
    .map(({id}) => ({type: 'PROFILE_ICON_BORDER', amount: 1, profileIconBorderId: id}))
/**
 * The honor stage at the last claim. With 1 stored and a stage of 3, the slice below holds the
 * rewards at index 1 and 2.
 */
const honored = perWorld(() => new Map<string, number>())
/** For each stage that was reached since the last time. */
const claimableHonor = (world: World, {id, profile}: Villager) =>
  honorRewards(world).slice(honored(world).get(id) ?? 0, Number(profile.honorStage))

const letter =
  'Dear villager,\n\nanother year goes by in Brindlemoor, and nobody was hanged today. That calls for a present.\n\nYours,\nSanta'
/** Written in December, and gone once its gift has been claimed. */
function santa(world: World, {profile}: Villager) {
  const now = new Date(world.now())
  // Months count from 0, so 11 is December, in the server's time zone rather than in UTC. The
  // profile keeps the year of the last gift, so the letter returns the next December.
  const isWaiting = now.getMonth() === 11 && profile['gift-santa'] !== now.getFullYear()
  return isWaiting ? {letterContent: letter, canClaimGift: true} : {canClaimGift: false}
}

/** Shares of the experience of a life: the lists of shorter times have other leaders. */
function highScore(world: World, viewer: Villager, span: string, among: readonly Villager[]) {
  const isLifetime = span === 'all' || span === 'friends'
  // Someone with 10000 points and a chance of 0.5 has 10000 * 0.5 * 0.2 = 1000 for the month. The
  // lifetime case is decided first, because `all` and `friends` have no entry in the table.
  const part = (id: string) =>
    isLifetime ? 1 : world.chance('busy', span, id) * {month: 0.2, week: 0.05, day: 0.01}[span]!
  // Players whose level is hidden from the viewer drop out before the cut to 100, so others move
  // up and the list has no gaps.
  const ranks = among
    // The experience of a life gives the level away.
    .filter(villager => !isLifetime || maySee(world, viewer, villager, 'level'))
    .map(villager => ({villager, xp: Math.floor(villager.profile.xpTotal * part(villager.id))}))
    .toSorted((a, b) => b.xp - a.xp)
    .slice(0, 100)
  // With fewer than three players, the ranks that are left over are undefined.
  const [rank1, rank2, rank3] = ranks.map(({villager}) => lookOf(villager))
  // `oldRank` is not remembered from anywhere: it is the zero-based place, moved by a drawn offset
  // and kept within 0 and 100. `nextUpdate` names the next full hour, though the list is computed
  // at each request.
  return {
    ranks: ranks.map(({villager: {id, profile}, xp}, at) => ({
      playerId: id,
      username: profile.username,
      xp,
      oldRank: Math.min(100, Math.max(0, at + Math.round(world.chance('moved', span, id) * 4 - 2))),
    })),
    nextUpdate: iso((Math.floor(world.now() / HOUR) + 1) * HOUR),
    rank1,
    rank2,
    rank3,
  }
}

export const rewardRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/dailyRewards': (me, {world}) => daily(world, me),
    '/honor/seasonAndProgress': ({profile}, {world}) => ({
      honorSeason: {
        number: 3,
        startTime: iso(catalogue(world).changed - 20 * DAY),
        durationInDays: 60,
        rewards: honorRewards(world),
        requiredHonorMap: {...HONOR_TIERS},
        promoImageName: 'honor',
      },
      honor: profile.honor,
    }),
    '/honor/rewards': (me, {world}) => claimableHonor(world, me),
    '/santa': (me, {world}) => santa(world, me),
    ...Object.fromEntries(
      ['all', 'month', 'week', 'day'].map(span => [
        `/highScores/${span}`,
        (me: Villager, {world}: {world: World}) => highScore(world, me, span, villagers(world).everybody),
      ]),
    ),
    '/highScores/friends': (me, {world}) =>
      highScore(world, me, 'friends', [me, ...[...friendships(world).of(me.id)].map(id => villagers(world).find(id)!)]),
  },
  POST: {
    '/dailyRewards/claim'(me, {world}) {
      const calendar = calendarOf(world, me.id)
      const today = dayOf(world.now())
      // Refused before anything changes, so a second claim on one day neither moves the counter
      // nor gives a reward.
      if (calendar.lastDay === today) throw new Refusal(409, 'Already claimed today')
      // The index is the count before this claim, wrapped at the end: the fifteenth claim reads 14
      // % 14 = 0 and gives 40 gold again.
      const reward = fortnight[calendar.taken++ % fortnight.length]!
      calendar.lastDay = today
      // Shuffle vouchers are handed to the challenges; the other rewards go to the belongings.
      if (reward.type === 'DAILY_CHALLENGE_SHUFFLE_VOUCHER') giveShuffleVouchers(world, me, reward.amount)
      else belongings(world, me.id).give(reward)
      // Needs the new `taken` and `lastDay`, so that the answer shows this reward as claimed and
      // the next one as due tomorrow.
      return daily(world, me, reward)
    },
    '/dailyRewards/veteranBadges'(me, {world, body}) {
      // `daily` names a badge only after a full year and while none has been claimed, so its
      // answer doubles as the check here.
      const {veteranBadgeAvatarItemId} = daily(world, me)
      if (!veteranBadgeAvatarItemId || veteranBadgeAvatarItemId !== valueIn(body, 'veteranBadgeId', text))
        throw new Refusal(409, 'There is no badge to claim')
      belongings(world, me.id).add('avatarItems', veteranBadgeAvatarItemId)
      // From here on `daily` offers no badge, also when further years go by.
      calendarOf(world, me.id).badge = true
      return daily(world, me)
    },
    '/honor/rewards/claim'(me, {world}) {
      // The rewards must be read before the stage is stored below, or the slice would be empty.
      // Without a new stage the loop has nothing to give, and the request still succeeds.
      for (const reward of claimableHonor(world, me)) belongings(world, me.id).give(reward)
      honored(world).set(me.id, Number(me.profile.honorStage))
    },
    '/santa/claim'(me, {world}) {
      // This also refuses in the other eleven months, when there is no letter at all.
      if (!santa(world, me).canClaimGift) throw new Refusal(409, 'Already claimed')
      belongings(world, me.id).give({type: 'LOOT_BOX', amount: 3})
      // Storing the year closes the gift, so the answer below comes without the letter.
      me.profile['gift-santa'] = new Date(world.now()).getFullYear()
      return santa(world, me)
    },
  },
})
