/** Yearly summaries. Only the veteran has played in earlier years. */
import {Refusal} from '../auth/refusal.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {belongings} from './belongings.ts'
import {catalogue} from './catalogue.ts'
import {signedIn} from './signedIn.ts'
import {forVeteran} from './veteran.ts'
import {villagers} from './villagers.ts'

/** By player, newest first. */
const years = perWorld(() => new Map<string, readonly {year: number; rewardAvatarItemId: string}[]>())

forVeteran((world, {id}) => {
  const owned = belongings(world, id)
  const hats = catalogue(world).items.avatarItems.filter(({type}) => type === 'HAT')
  // Takes the last two hats of the catalogue that the veteran lacks. With fewer than two,
  // `olderKeepsake` is undefined and the veteran gets no summaries at all.
  const [keepsake, olderKeepsake] = hats.filter(hat => !owned.owns('avatarItems', hat.id)).slice(-2)
  if (!keepsake || !olderKeepsake) return
  const lastYear = new Date(world.now()).getFullYear() - 1
  // The older year's reward is handed over here, so that summary shows it as owned, while last
  // year's hat is left to be claimed.
  owned.add('avatarItems', olderKeepsake.id)
  years(world).set(id, [
    {year: lastYear, rewardAvatarItemId: keepsake.id},
    {year: lastYear - 1, rewardAvatarItemId: olderKeepsake.id},
  ])
})

function summariesOf(world: World, id: string) {
  return (years(world).get(id) ?? []).map(({year, rewardAvatarItemId}, index) => {
    // For a chance between 0 and 1 the result runs from half of `most` up to `most`: with 700 and
    // a chance of 0.5 it is 700 * 0.75 = 525. Within a player's year the figures are told apart by
    // `most` alone, so a new figure needs a limit that no other uses. The friends' limits are
    // 1600, 800 and 400.
    const upTo = (most: number) => Math.ceil(most * (0.5 + world.chance('year', id, year, most) / 2))
    return {
      year,
      isActive: index === 0,
      rewardAvatarItemId,
      alreadyOwnsReward: belongings(world, id).owns('avatarItems', rewardAvatarItemId),
      playTimeMinutes: upTo(24_000),
      longestStreak: upTo(21),
      challengesCompleted: upTo(700),
      eventChallengesCompleted: upTo(50),
      battlePassTiersCompleted: upTo(240),
      gloamrestMonthsSubscribed: upTo(12),
      giftsSent: upTo(30),
      giftsReceived: upTo(24),
      topFriends: villagers(world)
        .neighbours.slice(0, 3)
        .map((friend, rank) => ({
          playerId: friend.id,
          username: friend.profile.username,
          messageCount: upTo(1600 / 2 ** rank),
        })),
    }
  })
}

export const wrappedRoutes: readonly WorldRoute[] = signedIn('/core', {
  GET: {'/wrapped': ({id}, {world}) => summariesOf(world, id)},
  POST: {
    '/wrapped/claimReward'({id}, {world}) {
      // The first summary is the newest and the one marked active, so rewards of earlier years
      // can't be claimed here.
      const [active] = summariesOf(world, id)
      if (!active) throw new Refusal(404, 'There is no summary')
      // Ownership doubles as the record of the claim: no separate flag is kept, and a hat gained
      // in some other way blocks the claim as well.
      if (active.alreadyOwnsReward) throw new Refusal(400, 'You already own this')
      const owned = belongings(world, id)
      owned.add('avatarItems', active.rewardAvatarItemId)
      return owned.answer()
    },
  },
})
