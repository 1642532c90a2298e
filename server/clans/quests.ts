/** A clan's quests: buying one, what its leaders can do about it, and those that are over. Rights are the routes' matter. */
import {DAY, HOUR, MINUTE, WEEK} from '~/base/durations'
import {refundPercent} from '~/clans/records/quests'
import type {TransactionType} from '~/clans/records/ledger'
import {Refusal} from '../auth/refusal.ts'
import {featureFlags} from '../core/flags.ts'
import {villagers} from '../core/villagers.ts'
import type {World} from '../world.ts'
import {onClanXp, type Clan} from './clan.ts'
import {clans, earnForClan} from './clans.ts'
import {ALL_QUESTS, type Quest} from './questCatalogue.ts'
import {QuestOffer} from './questOffer.ts'
import {QuestRun, type Payment} from './questRun.ts'
import {LIVED_BEFORE} from './residents.ts'

/** The base price, and what each participant adds. */
export const PRICES = {
  quest: {gold: [500, 100], gems: [100, 25]},
  shuffle: {gold: [200, 20], gems: [50, 0]},
  skip: {gold: [100, 20], gems: [20, 5]},
} as const
/**
 * For a gold quest with 8 participants the price is 500 + 100 × 8 = 1300 gold, or 100 + 25 × 8 =
 * 300 gems.
 */
function priceOf(what: keyof typeof PRICES, currency: Payment['currency'], participants: number): Payment {
  const [base, each] = PRICES[what][currency]
  return {currency, amount: base + each * participants}
}
/** A resident who leads a clan waits this long for votes before buying the next quest. */
const REST = 12 * HOUR

/**
 * Runs no timers. Stages and offers move on when `questsOf` calls `advanceTo`, so the methods here
 * count on having been reached through it.
 */
class ClanQuests {
  readonly offer: QuestOffer
  /** A completed quest stays here until the time of its last stage is over. */
  active: QuestRun | undefined
  /** Newest first. */
  readonly history: QuestRun[] = []
  /**
   * Holds back resident leaders only. Other leaders may buy again as soon as no quest is running.
   */
  private restsUntil: number
  /**
   * Minus infinity makes the first shuffle and the first skip free from the beginning.
   */
  private freeShuffleFrom = -Infinity
  private freeSkipFrom = -Infinity

  constructor(private readonly clan: Clan) {
    const now = clan.world.now()
    // The first offer is two days into its week, so some residents can have voted already.
    this.offer = new QuestOffer(clan, now + 5 * DAY)
    // Between one and four days ago, so the clan's resident leader has no rest to wait for now.
    this.restsUntil = now - (1 + 3 * clan.world.chance('first quest', clan.id)) * DAY
    if (clan.creationTime < now - LIVED_BEFORE) this.inventHistory(now - LIVED_BEFORE)
  }

  /**
   * A completed quest is still `active` but not running, which is why the next one can be bought
   * before its time is over.
   */
  get running() {
    return this.active?.isComplete ? undefined : this.active
  }
  get participantIds() {
    return this.clan.members.filter(member => member.participateInClanQuests).map(({playerId}) => playerId)
  }
  /** For shuffles and skips, which are free now and then only where they cost gems. */
  get paysExtrasWithGems() {
    return !!featureFlags(this.clan.world).season31ClanChangesEnabled
  }
  get hasFreeShuffle() {
    return this.paysExtrasWithGems && this.freeShuffleFrom <= this.clan.world.now()
  }
  get hasFreeSkip() {
    return this.paysExtrasWithGems && this.freeSkipFrom <= this.clan.world.now()
  }

  advanceTo(time: number) {
    this.offer.rotateUntil(time)
    // Several ends may have passed since the last look. A finished stage opens the next at its own
    // end, not at `time`, and if that one's time is over as well, the next turn ends the quest
    // unreached.
    while (this.active && this.active.tierEnd <= time) {
      if (this.running?.tierFinished) this.running.openNextStage(this.running.tierEnd)
      else this.end(this.active.tierEnd)
    }
  }
  count(playerId: string, xp: number) {
    // Kept in a variable because the getter gives `undefined` once the last stage is reached, and
    // that run still has to be paid and archived.
    const {running} = this
    if (!running?.count(playerId, xp)) return
    running.payLastReward()
    // Archived at once but left active. When its time is over, `end` finds nothing running and
    // does not archive it again.
    if (running.isComplete) this.archive(running)
    this.clan.tell({refreshClan: 'true', refreshClanActiveQuest: 'true', refreshInventory: 'true'})
  }

  claim(playerId: string, questId: string, withGems: boolean, time = this.clan.world.now()) {
    if (this.running) throw new Refusal(409, 'Your clan is on a quest already')
    const quest = this.offer.quests.find(({id}) => id === questId)
    if (!quest) throw new Refusal(404, 'This quest is not on offer any more')
    if (!this.participantIds.length) throw new Refusal(409, 'Nobody in your clan takes part in quests')
    const payment = this.priceOfQuest(quest, withGems)
    // Comes before the quest is set, so that no quest starts if the booking throws.
    this.pay('CLAN_QUEST', playerId, payment, quest.id, time)
    this.active = new QuestRun(this.clan, quest, this.participantIds, time, payment)
    this.offer.restartVote(time)
    return this.active
  }
  shuffle(playerId: string) {
    if (this.running) throw new Refusal(409, 'Quests cannot be shuffled while one is running')
    const now = this.clan.world.now()
    // The next free shuffle is a week away, and those in between are paid for.
    if (this.hasFreeShuffle) this.freeShuffleFrom = now + WEEK
    else this.pay('CLAN_QUEST_SHUFFLE', playerId, this.priceOfExtra('shuffle', this.participantIds.length))
    this.offer.shuffle(now)
  }
  skipWait(playerId: string) {
    const run = this.requireRunning()
    if (!run.tierFinished) throw new Refusal(409, 'The next stage is open already')
    const now = this.clan.world.now()
    // As with shuffles, but after a day. The price goes by the run's participants, not by who
    // would take part now.
    if (this.hasFreeSkip) this.freeSkipFrom = now + DAY
    else this.pay('CLAN_QUEST_SKIP_WAIT', playerId, this.priceOfExtra('skip', run.xpByPlayer.size), run.quest.id)
    // The new stage gets its full length from now on, so the rest of the wait is not added to it.
    run.openNextStage(now)
    return run
  }
  /** Once for each stage. */
  claimTime(playerId: string) {
    const run = this.requireRunning()
    if (run.tierFinished) throw new Refusal(409, 'This stage is finished already')
    if (run.claimedTime !== undefined) throw new Refusal(409, 'This stage has had its extra time')
    // Costs gold even where skips cost gems. With 8 participants that is 100 + 20 × 8 = 260.
    this.pay('CLAN_QUEST_CLAIM_TIME', playerId, priceOf('skip', 'gold', run.xpByPlayer.size), run.quest.id)
    run.claimedTime = this.clan.world.now()
    // Doubles the stage's time. Opening the next stage clears `claimedTime`, so that one can be
    // extended again.
    run.tierEnd += run.stageLength
    return run
  }
  cancel(playerId: string) {
    const {quest, tier, payment} = this.requireRunning()
    // Quests placed by `placeOnQuest` have no payment, so there is nothing to give back.
    if (payment) {
      // Rounded down: half of 125 gems gives back 62.
      const refund = Math.floor((payment.amount * refundPercent(tier, quest.rewards.length)) / 100)
      this.clan.book({type: 'CLAN_QUEST', playerId, clanQuestId: quest.id, [payment.currency]: refund})
    }
    this.end(this.clan.world.now())
  }

  /** Where a resident leads, the clan buys the favourite among the quests that it can afford. */
  letResidentsClaim(time: number) {
    const {clan, offer} = this
    // Asks for `active`, not `running`, so residents also wait until a completed quest's time is
    // over.
    if (this.active || time < this.restsUntil || !villagers(clan.world).isResident(clan.leaderId)) return
    // Set before anything is bought, so a clan that can afford nothing tries again after the rest
    // and not with every game.
    this.restsUntil = time + REST
    const isAffordable = (quest: Quest) => {
      const {currency, amount} = this.priceOfQuest(quest, false)
      return amount <= clan[currency]
    }
    const votes = ({id}: Quest) => offer.votersOf(id, time).length
    // The sort is stable, so in a tie the quest that comes first in the offer wins, and gold
    // quests come before the gem quest.
    const [favourite] = offer.quests.filter(isAffordable).sort((a, b) => votes(b) - votes(a))
    if (!favourite || !this.participantIds.length) return
    this.claim(clan.leaderId, favourite.id, false, time)
    clan.tell({refreshClan: 'true', refreshClanActiveQuest: 'true'})
  }

  private requireRunning() {
    if (!this.running) throw new Refusal(409, 'Your clan is not on a quest')
    return this.running
  }
  private priceOfQuest(quest: Quest, withGems: boolean) {
    // Gem quests cost gems whatever `withGems` says.
    return priceOf('quest', withGems || quest.isPurchasableWithGems ? 'gems' : 'gold', this.participantIds.length)
  }
  private priceOfExtra(what: 'shuffle' | 'skip', participants: number) {
    return priceOf(what, this.paysExtrasWithGems ? 'gems' : 'gold', participants)
  }
  private pay(type: TransactionType, playerId: string, price: Payment, clanQuestId?: string, time?: number) {
    // Negative because it leaves the clan's funds. The refund in `cancel` is booked under the same
    // type as a positive amount.
    this.clan.book({type, playerId, clanQuestId, [price.currency]: -price.amount}, time)
  }
  /** A quest without a single reward leaves no trace. */
  private end(time: number) {
    // A completed quest is not running any more, and has been archived when its last stage was
    // reached.
    if (this.running?.tier) this.archive(this.running)
    this.active = undefined
    this.restsUntil = time + REST
  }
  private archive(run: QuestRun) {
    this.history.unshift(run)
    this.clan.questHistoryCount = this.history.length
  }

  /** Quests from before the world began. Somebody who took part in them has left since. */
  private inventHistory(until: number) {
    const {clan} = this
    const {world} = clan
    // Players on the blacklist stand in for those who have left.
    const playerIds = [...this.participantIds, ...clan.blacklist.keys()]
    const first = Math.floor(world.chance('old quests', clan.id) * ALL_QUESTS.length)
    // Goes from the oldest to the latest, since `archive` puts each in front. Seven members give
    // three quests, and twelve or more give six.
    for (let weeksAgo = Math.min(6, Math.floor(clan.members.length / 2)); weeksAgo > 0; weeksAgo--) {
      const quest = ALL_QUESTS[(first + weeksAgo * 5) % ALL_QUESTS.length]!
      const run = new QuestRun(clan, quest, playerIds, until - weeksAgo * WEEK)
      // The quests of two and five weeks ago stopped two stages short, the others were completed.
      run.tier = quest.rewards.length - (weeksAgo % 3 === 2 ? 2 : 0)
      const efforts = playerIds.map(id => 0.2 + world.chance('effort', id, weeksAgo))
      // Shares out the XP of the stages reached in proportion to effort. As the shares are
      // rounded, the total is summed up from them again below.
      const xpPerEffort = (run.tier * run.xpPerReward) / efforts.reduce((sum, effort) => sum + effort)
      playerIds.forEach((id, at) => run.xpByPlayer.set(id, Math.round(efforts[at]! * xpPerEffort)))
      run.xp = [...run.xpByPlayer.values()].reduce((sum, xp) => sum + xp)
      this.archive(run)
    }
  }
}

/**
 * Keyed by the clan object, so the quests can go from memory together with the clan.
 */
const questsByClan = new WeakMap<Clan, ClanQuests>()
/** The clan's quests as they stand at that time. */
export function questsOf(clan: Clan, time = clan.world.now()) {
  const quests = questsByClan.get(clan) ?? new ClanQuests(clan)
  questsByClan.set(clan, quests)
  quests.advanceTo(time)
  return quests
}

onClanXp((clan, playerId, xp, time) => {
  const quests = questsOf(clan, time)
  // Comes before counting, so the XP that prompts the purchase already counts for the new quest.
  quests.letResidentsClaim(time)
  quests.count(playerId, xp)
})

/** Brings the next stage nearer, and says by how many minutes. It has no effect on a stage that is still to be reached. */
export function hastenQuest(world: World, playerId: string, minutes: number) {
  const clan = clans(world).of(playerId)
  const run = clan && questsOf(clan).running
  if (!run?.tierFinished || run.isComplete) return undefined
  const before = run.tierEnd
  // Not earlier than now: with 20 minutes left, asking for 60 ends the wait at once and returns
  // 20.
  run.tierEnd = Math.max(world.now(), before - minutes * MINUTE)
  // Less than half a minute rounds to 0 and is reported as `undefined`, like no effect.
  return Math.round((before - run.tierEnd) / MINUTE) || undefined
}

/** Counts a game's experience for the player's clan, and says how many stages of its quest were reached with it. */
export function earnForClanAndQuest(world: World, playerId: string, xp: number) {
  const clan = villagers(world).isResident(playerId) ? undefined : clans(world).of(playerId)
  // Taken before the XP is counted, because a run that this game completes is no longer `running`
  // afterwards. For residents and players without a clan the result is 0.
  const run = clan && questsOf(clan).running
  const before = run?.tier ?? 0
  earnForClan(world, playerId, xp)
  return (run?.tier ?? 0) - before
}
