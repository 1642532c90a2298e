/*
 * Holds the clan's quests in the clan slice and derives what views show of them. The history is
 * turned into a ranking of players, and the list of all quests is narrowed by two settings and the
 * owned avatar items. Most keys are reset on a change of clan; the list of all quests is not tied
 * to one and stays.
 */
import {select, type RootState} from '~/base/store'
import {
  byUsername,
  type AvailableClanQuestsOverview,
  type ClaimedClanQuestOverview,
  type ClanQuest,
} from '~/clans/records/quests'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {clanSlice, ofMembership} from '~/clans/state/clan'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {setting} from '~/settings/state'

export const KEY_AVAILABLE_CLAN_QUESTS = ofMembership(
  clanSlice.key<AvailableClanQuestsOverview>('available-clan-quests'),
)
/**
 * An undefined active quest can mean that there is none or that it has not arrived; this flag
 * tells the two apart.
 */
export const KEY_ACTIVE_CLAN_QUEST_LOADED = ofMembership(clanSlice.key('active-clan-quest-loaded', false))
const KEY_CLAN_QUEST_HISTORY = ofMembership(clanSlice.key<readonly ClaimedClanQuestOverview[]>('quest-history'))
export const KEY_ALL_CLAN_QUESTS = clanSlice.key<readonly ClanQuest[]>('all-quests')

export const availableQuestsSet = clanSlice.sets('SET_AVAILABLE_CLAN_QUESTS', {quests: KEY_AVAILABLE_CLAN_QUESTS})
export const activeQuestSet = clanSlice.sets('SET_ACTIVE_CLAN_QUEST', {
  quest: KEY_ACTIVE_CLAN_QUEST,
  loaded: KEY_ACTIVE_CLAN_QUEST_LOADED,
})
export const questHistorySet = clanSlice.sets('SET_CLAN_QUEST_HISTORY', {history: KEY_CLAN_QUEST_HISTORY})
export const allQuestsSet = clanSlice.sets('SET_ALL_QUESTS', {quests: KEY_ALL_CLAN_QUESTS})

/**
 * Gives an empty list before loading too, so that readers can loop over it.
 * `clanQuestHistoryLoaded` reads the raw key to keep the difference.
 */
export const clanQuestHistory = select([KEY_CLAN_QUEST_HISTORY], history => history ?? [])

/** Hero points for the first places of a quest. Everybody else who earned experience in it gets one. */
export const HERO_POINTS = [5, 3, 2] as const

interface QuestHero {
  readonly playerId: string
  readonly username: string
  points: number
  goldQuests: number
  gemQuests: number
}
/**
 * Adds up points and quest counts per player over the whole history, then sorts by points and, for
 * equal points, by name.
 */
export const clanQuestHeroes = select([clanQuestHistory], (history): readonly Readonly<QuestHero>[] => {
  const heroes = new Map<string, QuestHero>()
  for (const {quest, participantsSortedByXp} of history)
    participantsSortedByXp.forEach(({playerId, username, xp}, place) => {
      // The username comes from the first quest in the history that lists the player; later
      // entries do not replace it.
      const hero = heroes.get(playerId) ?? {playerId, username, points: 0, goldQuests: 0, gemQuests: 0}
      // Places count from 0, so the first gets 5 points. From the fourth place on the look-up is
      // undefined and falls back to 1. Without experience there are no points, but the quest is
      // still counted below.
      if (xp > 0) hero.points += HERO_POINTS[place] ?? 1
      hero[quest.isPurchasableWithGems ? 'gemQuests' : 'goldQuests'] += 1
      heroes.set(playerId, hero)
    })
  return [...heroes.values()].sort((a, b) => b.points - a.points || byUsername(a, b))
})

export const filteredClanQuests = select(
  [KEY_ALL_CLAN_QUESTS, setting('clanQuestsFilterType'), setting('clanQuestsFilterOwned'), ownedAvatarItemIds],
  (quests, currency, ownership, owned) =>
    quests?.filter(quest => {
      // An unset filter lets every quest pass. 'GEMS' keeps those that gems can buy, and any other
      // set value keeps the rest; the ownership test below treats 'OWNED' the same way.
      if (currency && quest.isPurchasableWithGems !== (currency === 'GEMS')) return false
      return !ownership || quest.isOwned(id => owned.has(id)) === (ownership === 'OWNED')
    }),
)

/** It keeps the clan from starting another. Reads the clock, so it is not cached. */
export const hasRunningClanQuest = (state: RootState) => KEY_ACTIVE_CLAN_QUEST(state)?.timeUpOrFinished() === false
export const clanQuestHistoryLoaded = select([KEY_CLAN_QUEST_HISTORY], history => !!history)
export const hasClanQuestHistory = select([clanQuestHistory], history => history.length > 0)
