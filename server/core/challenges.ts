/** Challenges of the day, the week, the battle pass and the running event. Finished games advance them. */
import {config} from '~/base/config'
import {DAY, WEEK} from '~/base/durations'
import {text} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {checked, required} from '../body.ts'
import {perPlayer, type World, type WorldRoute} from '../world.ts'
import {coins, currentSeason, ownsPass} from './battlePass.ts'
import {belongings, type Reward} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {tasks, type PlayedGame, type Task, type TaskId} from './challengeTasks.ts'
import {runningEvent, UPGRADES_FOR_ROLE_ICON} from './events.ts'
import {hasOldPal} from './oldPals.ts'
import {iso} from './profile.ts'
import {addRandomCards, roleCardsOf} from './roleCards/owners.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import type {Villager} from './villagers.ts'

/**
 * `DAILY` has seven rows, so three are open and four are left in the deck to draw from.
 */
const DAILY_COUNT = 3
/**
 * Goes out in the answer as `challengeTypeForDetails` and must come back in the body of a details
 * request.
 */
const SEATS_DETAILS = 'PLAY_FROM_SEATS'

/** A number is experience, which the game awards by itself. */
type Row = readonly [task: TaskId, target: number, reward: Reward | number]
interface Challenge {
  readonly id: string
  readonly task: Task
  readonly target: number
  readonly reward: Reward | number
}
interface Progress {
  count: number
  claimed: boolean
  /**
   * Stays empty unless the task is `perSeat`, which is why the seat check in `advanceChallenges`
   * does not hold up other tasks.
   */
  readonly seats: number[]
}

const gold = (amount: number): Reward => ({type: 'GOLD', amount})
/**
 * Ids are built from the period and the task, so a task may stand here only once: two rows with
 * the same one would share their progress.
 */
const DAILY: readonly Row[] = [
  ['finish', 3, 100],
  ['win', 2, 150],
  ['survive', 2, gold(40)],
  ['nights', 8, gold(30)],
  ['village', 3, 100],
  ['wolves', 1, {type: 'ROSE_PACKAGE', amount: 2, rosePackageId: 'rose-single'}],
  ['villageWins', 2, 200],
]
const WEEKLY: readonly Row[] = [
  ['win', 10, 750],
  ['wolfWins', 3, 500],
  ['survive', 6, {type: 'ROLE_CARD', amount: 1}],
  ['seats', 8, {type: 'GEM', amount: 10}],
]
const PASS_GOLD: readonly Row[] = [
  ['finish', 25, gold(400)],
  ['survive', 15, {type: 'BATTLE_PASS_COIN', amount: 20}],
]
/**
 * The order matters: a step earns the reward at the same place in the running event's `rewards`,
 * so the upgrades, third here, must meet the role icon there.
 */
const EVENT_STEPS = [
  ['finish', 1],
  ['win', 3],
  ['upgrade', UPGRADES_FOR_ROLE_ICON],
  ['villageWins', 10],
] as const

/** A player's progress in all challenges, and the daily ones that they were dealt. */
class Logbook {
  readonly progresses = new Map<string, Progress>()
  /**
   * Not the number of a real day, so the first `logbookOf` deals a deck.
   */
  day = -1
  /** Indexes into `DAILY`: the first are today's, shuffles draw from the rest. */
  deck: number[] = []
  shufflesUsedToday = 0
  voucherCount = 0

  /**
   * Hands out the stored object itself, so callers change the count and the claim in place.
   */
  progressOf({id}: Challenge) {
    if (!this.progresses.has(id)) this.progresses.set(id, {count: 0, claimed: false, seats: []})
    return this.progresses.get(id)!
  }
  /** One a day is free. */
  get shufflesRemaining() {
    // With two vouchers this is 3 before the day's first shuffle and 2 after it.
    return this.voucherCount + Number(this.shufflesUsedToday === 0)
  }
}
const storedLogbook = perPlayer(() => new Logbook())

/**
 * Undefined, and not an empty list, for a task without talisman types.
 */
function talismanIdsOf(world: World, {talismanTypes}: Task) {
  const {talismans} = catalogue(world).items
  return talismanTypes && talismans.filter(({type}) => talismanTypes.includes(String(type))).map(({id}) => id)
}

/**
 * Only puts talismans on, and only those of which the player has at least one left; what was
 * equipped for earlier challenges stays equipped.
 */
function equipTalismansFor(world: World, {id, profile}: Villager, dailyIndexes: readonly number[]) {
  if (!profile.challengeTalismanEquipEnabled) return
  const ids = dailyIndexes.flatMap(index => talismanIdsOf(world, tasks[DAILY[index]![0]]) ?? [])
  for (const owned of belongings(world, id).ownedTalismans)
    if (owned.count > 0 && ids.includes(owned.talismanId)) owned.equipped = true
}

/**
 * The way to a logbook, instead of `storedLogbook`: the day changes lazily, on the first call
 * after it has begun, which deals a new deck and renews the free shuffle. Vouchers and older
 * progress are kept.
 */
function logbookOf(world: World, player: Villager) {
  const logbook = storedLogbook(world, player)
  const day = Math.floor(world.now() / DAY)
  if (logbook.day !== day) {
    // The sort asks for the same index several times, so it relies on getting the same answer for
    // the same player, day and index.
    const chance = (index: number) => world.chance('daily', player.id, day, index)
    logbook.day = day
    logbook.deck = [...DAILY.keys()].toSorted((a, b) => chance(a) - chance(b))
    logbook.shufflesUsedToday = 0
    equipTalismansFor(world, player, logbook.deck.slice(0, DAILY_COUNT))
  }
  return logbook
}

export function giveShuffleVouchers(world: World, player: Villager, count: number) {
  logbookOf(world, player).voucherCount += count
}

/** The ids name the period, so a new period starts from nothing. */
function challengesOf(world: World, player: Villager) {
  const {day, deck} = logbookOf(world, player)
  const week = Math.floor(world.now() / WEEK)
  const season = currentSeason(world)
  const event = runningEvent(world)
  // Below the minimum level a group has no challenges, but it still tells when it ends.
  const group = (period: string, end: number, rows: readonly Row[]) => ({
    end,
    challenges: (player.profile.level < config.minLevelForChallenges ? [] : rows).map(
      ([task, target, reward]): Challenge => ({id: `${period}-${task}`, task: tasks[task], target, reward}),
    ),
  })
  // A deck of [4, 0, 6, 2, 5, 1, 3] opens `village`, `finish` and `villageWins`, in this order.
  // The shuffle route relies on the order being kept.
  const dailyRows = deck.slice(0, DAILY_COUNT).map(index => DAILY[index]!)
  const eventRows = EVENT_STEPS.map(([task, target], step): Row => [task, target, event.rewards[step]!])
  if (hasOldPal(world, player.id)) eventRows.push(['withOldPal', 5, {type: 'GEM', amount: 15}])
  // Depends on the season and not on the player, so the pass offers everybody the same icon.
  const roleIconId = world.pick(catalogue(world).items.roleIcons, 'pass icon', season.number).id
  // The keys are more than labels: `answer` builds its field names from them, and `openChallenges`
  // knows the groups that need a pass by the prefix `battlePass`. The two pass groups share a
  // period, so their tasks must differ.
  return {
    event: group(event.id, event.end, eventRows),
    daily: group(`day-${day}`, (day + 1) * DAY, dailyRows),
    weekly: group(`week-${week}`, (week + 1) * WEEK, WEEKLY),
    battlePassGold: group(`pass-${season.number}`, season.end, PASS_GOLD),
    battlePassRoleIcon: group(`pass-${season.number}`, season.end, [
      ['win', 30, {type: 'ROLE_ICON', amount: 1, roleIconId}],
    ]),
  }
}

/** Without those of a battle pass that the player lacks. */
const openChallenges = (world: World, player: Villager) =>
  Object.entries(challengesOf(world, player))
    .filter(([kind]) => !kind.startsWith('battlePass') || ownsPass(world, player.id))
    .flatMap(([, {challenges}]) => challenges)

/** Returns the challenges whose experience this game has earned. */
export function advanceChallenges(world: World, player: Villager, game: PlayedGame) {
  const completed: {description: string; xp: number}[] = []
  for (const challenge of openChallenges(world, player)) {
    const {task, target, reward} = challenge
    const progress = logbookOf(world, player).progressOf(challenge)
    const count = Number(task.count(game))
    // Three reasons to skip: the game does not count, the target is already reached, or the seat
    // has been used before. The second one also keeps experience from being awarded again by later
    // games.
    if (!count || progress.count >= target || progress.seats.includes(game.gridIdx)) continue
    if (task.perSeat) progress.seats.push(game.gridIdx)
    // Capped, because one game can bring several steps: at 6 of 8 nights, a game of 5 days gives 8
    // and not 11.
    progress.count = Math.min(target, progress.count + count)
    // A completed challenge with another reward stays unclaimed until the player asks for it
    // through `claimRewards`.
    if (progress.count < target || typeof reward !== 'number') continue
    progress.claimed = true
    completed.push({description: task.describe(target), xp: reward})
  }
  return completed
}

/**
 * The only way forward for `upgrade`, whose `count` gives 0 for a finished game. Meant to be
 * called once for one upgraded card.
 */
export function countCardUpgrade(world: World, player: Villager) {
  for (const challenge of openChallenges(world, player)) {
    // Comparing objects works because `challengesOf` puts the very entry of `tasks` into the
    // challenge.
    if (challenge.task !== tasks.upgrade) continue
    const progress = logbookOf(world, player).progressOf(challenge)
    progress.count = Math.min(challenge.target, progress.count + 1)
  }
}

/**
 * Undefined for other types, so a reward fills only the amount field of its own kind.
 */
const amountOf = ({type, amount}: Reward, wanted: Reward['type']) => (type === wanted ? amount : undefined)

function rewardFields(reward: Reward | number) {
  if (typeof reward === 'number') return {rewardInXp: reward}
  return {
    rewardInGold: amountOf(reward, 'GOLD'),
    rewardInGems: amountOf(reward, 'GEM'),
    rewardInCards: amountOf(reward, 'ROLE_CARD'),
    rewardInRoses: amountOf(reward, 'ROSE_PACKAGE'),
    rewardInBattlePassCoins: amountOf(reward, 'BATTLE_PASS_COIN'),
    rewardAvatarItemId: reward.avatarItemId,
    rewardRoleIconId: reward.roleIconId,
    rewardEmojiId: reward.emojiId,
  }
}

/**
 * Built from `challengesOf` and not `openChallenges`: a player without the battle pass sees its
 * challenges too, but can neither advance nor claim them.
 */
function answer(world: World, player: Villager) {
  const logbook = logbookOf(world, player)
  const described = (challenge: Challenge) => {
    const {id, task, target, reward} = challenge
    const {count, claimed} = logbook.progressOf(challenge)
    return {
      id,
      description: task.describe(target),
      iconName: task.iconName,
      icon2Name: task.icon2Name,
      challengeProgress: count,
      challengeTarget: target,
      claimed,
      talismanIds: talismanIdsOf(world, task),
      challengeTypeForDetails: task.perSeat ? SEATS_DETAILS : undefined,
      ...rewardFields(reward),
    }
  }
  const groups = Object.entries(challengesOf(world, player)).flatMap(([kind, {challenges, end}]) => [
    [`${kind}ChallengeProgresses`, challenges.map(described)],
    [`${kind}ChallengeReset`, iso(end)],
  ])
  return {
    ...Object.fromEntries(groups),
    eventChallengeTitle: runningEvent(world).name,
    dailyChallengeShufflesRemaining: logbook.shufflesRemaining,
  }
}

/**
 * Looks only among the challenges open now. An id such as `day-100-survive` is no longer found on
 * day 101, so a reward must be claimed before its period ends.
 */
function find(world: World, player: Villager, id: string | undefined) {
  const challenge = openChallenges(world, player).find(each => each.id === id)
  if (!challenge) throw new Refusal(404, 'There is no such challenge')
  return {...challenge, progress: logbookOf(world, player).progressOf(challenge)}
}

/** Only challenges without experience, so that his next game awards what the game alone earns. */
forVeteran((world, veteran) => {
  giveShuffleVouchers(world, veteran, 2)
  for (const challenge of openChallenges(world, veteran)) {
    if (typeof challenge.reward === 'number') continue
    const progress = logbookOf(world, veteran).progressOf(challenge)
    // Rounded, so 8 seats give 5 and 6 games give 4, while a target of 1 is already reached and
    // can be claimed.
    progress.count = Math.round(challenge.target * 0.6)
    // Five seats, to agree with the count of 5 for a target of 8; if that target changes, this
    // list must change as well.
    if (challenge.task.perSeat) progress.seats.push(0, 3, 6, 9, 13)
  }
})

export const challengeRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {'/challenges/v2': (me, {world}) => answer(world, me)},
  POST: {
    '/challenges/{id}/claimRewards'(me, {world, params}) {
      const {reward, target, progress} = find(world, me, params.id)
      // Completed challenges for experience end here too, since `advanceChallenges` marks them as
      // claimed; unfinished ones are refused by the next check.
      if (progress.claimed) throw new Refusal(409, 'Already claimed')
      if (progress.count < target || typeof reward === 'number')
        throw new Refusal(409, 'The challenge is not completed')
      // `progress` is the stored object, so a repeated request now stops at the first check.
      progress.claimed = true
      if (reward.type === 'ROLE_CARD')
        return {claimedRoleCardId: addRandomCards(roleCardsOf(world, me.id), [0, 1])[0]!.id}
      // Pass coins are kept with the battle pass, the remaining kinds of reward with the
      // belongings.
      if (reward.type === 'BATTLE_PASS_COIN') coins(world, me.id, reward.amount)
      else belongings(world, me.id).give(reward)
      return {
        claimedGold: amountOf(reward, 'GOLD'),
        claimedGems: amountOf(reward, 'GEM'),
        claimedRosesCount: amountOf(reward, 'ROSE_PACKAGE'),
        claimedBattlePassCoinCount: amountOf(reward, 'BATTLE_PASS_COIN'),
        claimedAvatarItemId: reward.avatarItemId,
        claimedRoleIconId: reward.roleIconId,
        claimedEmojiId: reward.emojiId,
      }
    },
    '/challenges/{id}/details'(me, {world, params, body}) {
      const {challengeType} = checked(body, {challengeType: required(text)})
      const {task, progress} = find(world, me, params.id)
      if (!task.perSeat || challengeType !== SEATS_DETAILS) throw new Refusal(400, 'The challenge has no such details')
      return {gridIdxPositions: progress.seats}
    },
    '/challenges/{id}/shuffle'(me, {world, params}) {
      const logbook = logbookOf(world, me)
      const {id, target, progress} = find(world, me, params.id)
      // The place among the daily challenges is also the place in the deck, because both keep the
      // same order. Weekly, event and pass challenges give -1.
      const place = challengesOf(world, me).daily.challenges.findIndex(daily => daily.id === id)
      if (place < 0) throw new Refusal(400, 'Only daily challenges can be shuffled')
      if (progress.count >= target) throw new Refusal(409, 'The challenge is completed')
      if (!logbook.shufflesRemaining) throw new Refusal(409, 'No shuffles remaining')
      // The old value decides: the first shuffle of the day sees 0 and is free, later ones see 1
      // or more and cost a voucher. The check above has made sure that there is one.
      if (logbook.shufflesUsedToday++ > 0) logbook.voucherCount--
      // Swaps the challenge for the top of the rest and puts the old one at the bottom. With [4,
      // 0, 6, 2, 5, 1, 3] and place 1, row 2 is drawn and the deck becomes [4, 2, 6, 5, 1, 3, 0].
      // It keeps its seven rows, so there is something to draw next time.
      const [drawn] = logbook.deck.splice(DAILY_COUNT, 1)
      logbook.deck.push(...logbook.deck.splice(place, 1, drawn!))
      // The id would be the same if the row came back on the same day; without this it would
      // return with its old progress.
      logbook.progresses.delete(id)
      equipTalismansFor(world, me, [drawn!])
      return answer(world, me)
    },
  },
})
