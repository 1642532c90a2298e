/** The clans' quests. */
import {SHUFFLE_ENTRY} from '~/clans/records/quests'
import {Refusal} from '../auth/refusal.ts'
import {featureFlags} from '../core/flags.ts'
import {iso} from '../core/profile.ts'
import {signedIn} from '../core/signedIn.ts'
import type {World} from '../world.ts'
import type {Clan} from './clan.ts'
import {ownClan} from './clans.ts'
import {ALL_QUESTS} from './questCatalogue.ts'
import {PRICES, questsOf} from './quests.ts'

/** What the app's `AvailableClanQuestsOverview` reads. */
function voteOverview(clan: Clan) {
  // `questsOf` first brings the clan up to the present, so an offer whose week is over has already
  // been replaced here.
  const {offer, paysExtrasWithGems, hasFreeShuffle, hasFreeSkip} = questsOf(clan)
  // One moment for all the counts: residents' votes depend on the time, and each member should
  // show up under one entry at most.
  const now = clan.world.now()
  // In each pair the first number is the base and the second is what one participant adds. The app
  // gets both, not the sum.
  const {quest, shuffle, skip} = PRICES
  return {
    quests: offer.quests,
    questsVotes: Object.fromEntries(offer.quests.map(({id}) => [id, offer.votersOf(id, now)])),
    votedShufflePlayersIds: offer.votersOf(SHUFFLE_ENTRY.id, now),
    endTime: iso(offer.end),
    baseGolPrice: quest.gold[0],
    memberGoldPrice: quest.gold[1],
    baseGemPrice: quest.gems[0],
    memberGemPrice: quest.gems[1],
    goldQuestsWithGemsEnabled: true,
    baseGoldPriceShuffleQuests: shuffle.gold[0],
    memberGoldPriceShuffleQuests: shuffle.gold[1],
    baseGemPriceShuffleQuests: shuffle.gems[0],
    memberGemPriceShuffleQuests: shuffle.gems[1],
    shuffleQuestsWithGemsEnabled: paysExtrasWithGems,
    freeShuffleQuestsAvailable: hasFreeShuffle,
    baseGoldPriceSkipQuestWait: skip.gold[0],
    memberGoldPriceSkipQuestWait: skip.gold[1],
    baseGemPriceSkipQuestWait: skip.gems[0],
    memberGemPriceSkipQuestWait: skip.gems[1],
    skipQuestWaitWithGemsEnabled: paysExtrasWithGems,
    freeSkipQuestWaitAvailable: hasFreeSkip,
  }
}

/**
 * Shared by quests and the shuffle, which is an entry like the others, so a new vote for one
 * replaces the vote for the other.
 */
function vote(world: World, playerId: string, entryId: string | null) {
  const clan = ownClan(world, playerId, 'vote')
  const {offer} = questsOf(clan)
  if (!featureFlags(world).season31ClanChangesEnabled) throw new Refusal(409, 'Voting is switched off')
  // A missing id, or one from last week's offer, matches nothing and is refused before any vote
  // changes.
  const entry = [...offer.quests, SHUFFLE_ENTRY].find(({id}) => id === entryId)
  if (!entry) throw new Refusal(404, 'This quest is not on offer any more')
  offer.vote(playerId, entry.id)
  clan.tell({refreshClanAvailableQuests: 'true'}, playerId)
  return voteOverview(clan)
}

/** A change that needs a leader's rank. The other members hear of it. */
function manage<T>(world: World, playerId: string, change: (clan: Clan) => T) {
  // The right is checked before `change` runs. If `change` throws, the message below is not sent.
  const clan = ownClan(world, playerId, 'manageQuests')
  const answer = change(clan)
  clan.tell({refreshClan: 'true', refreshClanAvailableQuests: 'true', refreshClanActiveQuest: 'true'}, playerId)
  return answer
}

/**
 * A completed quest can show up as active and in the history at once, until its last stage's time
 * is over. Without an active quest the answer is empty.
 */
export const questRoutes = signedIn('/core', {
  GET: {
    '/clanQuests/all': () => ALL_QUESTS,
    '/clanQuests/available': ({id}, {world}) => voteOverview(ownClan(world, id, 'read')),
    '/clanQuests/active': ({id}, {world}) => questsOf(ownClan(world, id, 'read')).active?.overview(),
    '/clanQuests/history': ({id}, {world}) => questsOf(ownClan(world, id, 'read')).history.map(run => run.overview()),
  },
  POST: {
    '/clanQuests/vote': ({id}, {world, query}) => vote(world, id, query.get('questId')),
    '/clanQuests/vote/shuffle': ({id}, {world}) => vote(world, id, SHUFFLE_ENTRY.id),
    '/clanQuests/shuffle': ({id}, {world}) =>
      manage(world, id, clan => {
        // Comes before the overview, which then shows the new quests with the members' votes
        // cleared.
        questsOf(clan).shuffle(id)
        return voteOverview(clan)
      }),
    '/clanQuests/claim'({id}, {world, query}) {
      // Matters for gold quests alone, because gem quests cost gems in either case.
      const withGems = query.get('claimGoldQuestWithGems') === 'true'
      return manage(world, id, clan => questsOf(clan).claim(id, query.get('questId') ?? '', withGems)).overview()
    },
    '/clanQuests/skipWaitingTime': ({id}, {world}) => manage(world, id, clan => questsOf(clan).skipWait(id)).overview(),
    '/clanQuests/claimTime': ({id}, {world}) => manage(world, id, clan => questsOf(clan).claimTime(id)).overview(),
  },
  DELETE: {
    '/clanQuests/active': ({id}, {world}) => manage(world, id, clan => questsOf(clan).cancel(id)),
  },
})
