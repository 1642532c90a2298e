/** A season of thirty rewards, and the shop for its coins. A new season begins when the last has ended. */
import {DAY} from '~/base/durations'
import {text} from '~/base/record'
import {BUNDLE_TIERS} from '~/shop/records/battlePass'
import {Refusal} from '../auth/refusal.ts'
import {READY_PLAYER} from '../auth/accounts.ts'
import {valueIn} from '../body.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'
import {belongings, type Currency, type Reward} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {iso} from './profile.ts'

const SEASON_DAYS = 42
const REWARD_COUNT = 30
/**
 * A free reward is given to everybody who reaches it, the others only with the pass claimed.
 */
type PassReward = Reward & {readonly free: boolean}
interface Pass {
  readonly season: number
  /**
   * Counts from the start of the season and is not reset at a reward.
   */
  xp: number
  claimed: boolean
  coinCount: number
  /**
   * Ids of coin shop rewards, such as 14-2 for the third one of season 14.
   */
  readonly bought: Set<string>
}

/**
 * One pass for each player, that of the season in which it was last asked for.
 */
const passes = perWorld(() => new Map<string, Pass>())

/** The world is eleven days into the season when it begins. */
function seasonOf(world: World) {
  // Seasons follow one another without a gap. Up to 31 days after the catalogue's date it is
  // season 14; at 31 days, 11 + 31 = 42 makes past 1 and season 15 starts. A clock moved back far
  // enough gives a negative past and an earlier season.
  const since = catalogue(world).changed - 11 * DAY
  const past = Math.floor((world.now() - since) / (SEASON_DAYS * DAY))
  return {number: 14 + past, start: since + past * SEASON_DAYS * DAY}
}
export function currentSeason(world: World) {
  const {number, start} = seasonOf(world)
  return {number, end: start + SEASON_DAYS * DAY}
}
/**
 * Wraps around the end of the list, which must not be empty; at must not be negative.
 */
const nth = <T>(list: readonly T[], at: number) => list[at % list.length]!

/**
 * Nothing is stored: the list follows from the season's number and the catalogue, so each call
 * must work it out alike, or players would be given other rewards than they were shown.
 */
function rewardsOf(world: World, season: number): PassReward[] {
  const {items} = catalogue(world)
  const won = items.avatarItems.filter(({rarity}) => rarity === 'EPIC' || rarity === 'LEGENDARY')
  const reward = (at: number): Reward => {
    switch (at % 6) {
      case 0:
        return {type: 'GOLD', amount: 100 + at * 10}
      case 1:
        // Of the places 1, 7, 13, 19 and 25, the icons fall on 7 and 19 and the emojis on the
        // rest.
        return at % 12 === 7
          ? {type: 'PROFILE_ICON', amount: 1, profileIconId: nth(items.profileIcons, season + at).id}
          : {type: 'EMOJI', amount: 1, emojiId: nth(items.emojis, season * 7 + at).id}
      case 2:
        return {type: 'BATTLE_PASS_COIN', amount: 10}
      case 3:
        return {type: 'ROSE_PACKAGE', amount: 2, rosePackageId: 'rose-single'}
      case 4:
        return {type: 'LOOT_BOX', amount: 1}
      default:
        return {type: 'AVATAR_ITEM', amount: 1, avatarItemId: nth(won, season * 11 + at * 5).id}
    }
  }
  // Every third place is free, which by the cycle of six above is gold or a rose package: ten of
  // the thirty.
  return Array.from({length: REWARD_COUNT}, (_, at) => ({...reward(at), free: at % 3 === 0}))
}

function seasonAnswer(world: World) {
  const {number, start} = seasonOf(world)
  return {
    number,
    startTime: iso(start),
    durationInDays: SEASON_DAYS,
    goldPrice: 1500,
    goldPricePerReward: 200,
    gemPricePerReward: 12,
    xpPerReward: 400,
    rewards: rewardsOf(world, number),
    iconName: 'harvest',
    seasonBackgroundId: nth(catalogue(world).items.backgrounds, number).id,
    skipWithGoldEnabledTime: iso(start + 28 * DAY),
  }
}

/**
 * Begins a pass on first use in a season. Callers change the returned object directly, so the
 * stored one must be handed out and not a copy. An older season's pass is replaced, and its
 * experience, coins and purchases go with it.
 */
function passOf(world: World, id: string): Pass {
  const {number} = seasonOf(world)
  const known = passes(world).get(id)
  if (known?.season === number) return known
  // The head start belongs to the first pass only; later seasons begin at zero for this player
  // too.
  const isReady = id === READY_PLAYER.id && !known
  const pass: Pass = {
    season: number,
    xp: isReady ? 2960 : 0,
    claimed: isReady,
    coinCount: isReady ? 30 : 0,
    bought: new Set(),
  }
  passes(world).set(id, pass)
  return pass
}
const answer = ({xp, claimed, coinCount}: Pass) => ({xp, claimed, coinCount})
export const coins = (world: World, id: string, count: number) => {
  passOf(world, id).coinCount += count
}

/** Experience of games counts here too; every reward on the way is given at once. Returns how many there were. */
export function advance(world: World, id: string, xp: number) {
  // From 2960, a gain of 500 leads to 3460, so reached goes from 7 to 8 and the reward at index 7
  // is due. It is not free, so without the pass nothing is given and 0 returned. Experience past
  // the last reward still adds up but earns nothing.
  const pass = passOf(world, id)
  const {xpPerReward, rewards} = seasonAnswer(world)
  const reached = (total: number) => Math.min(Math.floor(total / xpPerReward), rewards.length)
  const earned = rewards.slice(reached(pass.xp), reached(pass.xp + xp)).filter(({free}) => free || pass.claimed)
  pass.xp += xp
  earned.forEach(reward => give(world, id, reward))
  return earned.length
}
function give(world: World, id: string, reward: Reward) {
  // Coins are kept in the season's pass, not among the belongings.
  if (reward.type === 'BATTLE_PASS_COIN') coins(world, id, reward.amount)
  else belongings(world, id).give(reward)
}

export const ownsPass = (world: World, id: string) => passOf(world, id).claimed

/** With the season's background, and the rewards that the player has passed already. */
export function unlockPass(world: World, id: string) {
  const pass = passOf(world, id)
  const {rewards, xpPerReward, seasonBackgroundId} = seasonAnswer(world)
  pass.claimed = true
  belongings(world, id).add('backgrounds', seasonBackgroundId)
  // The free ones were given when they were reached, so they are skipped here. At 2960 the player
  // has passed the indices 0 to 6 and now gets 1, 2, 4 and 5.
  for (const reward of rewards.slice(0, Math.floor(pass.xp / xpPerReward))) if (!reward.free) give(world, id, reward)
}

export function unlockPassBundle(world: World, id: string) {
  // First the pass, then the tiers: advance leaves out rewards that are not free while the pass is
  // unclaimed.
  unlockPass(world, id)
  advance(world, id, BUNDLE_TIERS * seasonAnswer(world).xpPerReward)
}

/**
 * Sells the next reward by adding just the experience that is missing. At 2960 next is 7, so 8 *
 * 400 - 2960 = 240 points are added and the total lands on 3200.
 */
function skip(world: World, id: string, currency: Currency, price: number) {
  const pass = passOf(world, id)
  const {xpPerReward, rewards} = seasonAnswer(world)
  const next = Math.floor(pass.xp / xpPerReward)
  if (!pass.claimed || next >= rewards.length) throw new Refusal(409, 'There is no reward to claim')
  // Paid before the advance, so a payment that throws moves nothing.
  belongings(world, id).pay(currency, price)
  advance(world, id, (next + 1) * xpPerReward - pass.xp)
  return answer(pass)
}

/**
 * Six rewards that cost 20, 35, 50, 65, 80 and 95 coins. The season is part of their ids, so
 * purchases are told apart from one season to the next.
 */
function coinShop(world: World, id: string) {
  const {number, start} = seasonOf(world)
  const {bought} = passOf(world, id)
  const rare = catalogue(world).items.avatarItems.filter(({rarity}) => rarity === 'LEGENDARY' || rarity === 'MYTHICAL')
  const rewards = Array.from({length: 6}, (_, at) => ({
    id: `${number}-${at}`,
    type: 'AVATAR_ITEM' as const,
    amount: 1,
    avatarItemId: nth(rare, number * 5 + at * 3).id,
    costInBattlePassCoins: 20 + at * 15,
    claimed: bought.has(`${number}-${at}`),
  }))
  return {startTime: iso(start), durationInDays: SEASON_DAYS, rewards}
}

export const battlePassRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {
    '/battlePass/seasonAndBattlePass': ({id}, {world}) => ({
      battlePassSeason: seasonAnswer(world),
      battlePass: answer(passOf(world, id)),
    }),
    '/battlePass/coinShop': ({id}, {world}) => coinShop(world, id),
  },
  POST: {
    '/battlePass/claimWithGold'({id}, {world}) {
      const pass = passOf(world, id)
      if (pass.claimed) throw new Refusal(409, 'Purchasable already owned')
      // The payment precedes unlockPass, which gives out rewards at once.
      belongings(world, id).pay('silverCount', seasonAnswer(world).goldPrice)
      unlockPass(world, id)
      return answer(pass)
    },
    '/battlePass/rewards/claimWithGold'({id}, {world}) {
      const {skipWithGoldEnabledTime, goldPricePerReward} = seasonAnswer(world)
      // The start plus 28 days: for gold, rewards are sold in the last 14 of the 42 days only.
      if (Date.parse(skipWithGoldEnabledTime) > world.now()) throw new Refusal(409, 'Rewards are not sold for gold yet')
      return skip(world, id, 'silverCount', goldPricePerReward)
    },
    '/battlePass/rewards/claimWithGems': ({id}, {world}) =>
      skip(world, id, 'gemCount', seasonAnswer(world).gemPricePerReward),
    '/battlePass/coinShop/claim'({id}, {world, body}) {
      const pass = passOf(world, id)
      const rewardId = valueIn(body, 'rewardId', text)
      // Looked up in the present season's shop, so an id from an earlier season is answered with
      // 404.
      const reward = coinShop(world, id).rewards.find(one => one.id === rewardId)
      if (!reward) throw new Refusal(404, 'There is no such reward')
      if (!pass.claimed) throw new Refusal(409, 'The coin shop needs the battle pass')
      if (reward.claimed) throw new Refusal(409, 'Purchasable already owned')
      if (pass.coinCount < reward.costInBattlePassCoins) throw new Refusal(409, 'Not enough battle pass coins')
      pass.coinCount -= reward.costInBattlePassCoins
      // Remembered before the shop is built again below, which then shows this reward as claimed.
      pass.bought.add(reward.id)
      give(world, id, reward)
      return coinShop(world, id)
    },
  },
})
