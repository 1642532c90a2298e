/** The vote on the next quest, and the quest that runs. Who takes part is in `members.ts`. */
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import type {Operation, RootState} from '~/base/store'
import {clanApi} from '~/clans/api'
import {attempt, forClan, getOwnClan, type Attempt} from '~/clans/operations/ownClan'
import {
  SHUFFLE_ENTRY,
  type AvailableClanQuestsOverview,
  type ClaimedClanQuestOverview,
  type ClanQuest,
} from '~/clans/records/quests'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {isInClan} from '~/clans/state/clan'
import {
  activeQuestSet,
  allQuestsSet,
  availableQuestsSet,
  questHistorySet,
  KEY_ALL_CLAN_QUESTS,
  KEY_AVAILABLE_CLAN_QUESTS,
  clanQuestHistoryLoaded,
} from '~/clans/state/quests'
import type {Reward} from '~/core/records/rewards'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'
import {showReward} from '~/shop/rewards/state'

/**
 * Loading, voting and shuffling all answer with the vote, so `storeVote` hands this one order to
 * `forClan` for the three of them.
 */
const votes = inOrder()
/** An answer without content means that the vote has to be asked for. */
const storeVote =
  (
    request: () => Promise<AvailableClanQuestsOverview | undefined>,
    onOvertaken?: Operation<unknown>,
  ): Operation<Promise<unknown>> =>
  (dispatch, getState) => {
    const show = (vote: AvailableClanQuestsOverview | undefined) => {
      if (!vote) return dispatch(getAvailableQuests())
      const offersShuffle = featureFlag('season31ClanChangesEnabled')(getState())
      // The shuffle is a vote entry that is added here, not one that the answer lists: three
      // quests are stored as four entries. Whatever reads `quests` from the state meets it too.
      // The spread builds a new array, so the answer's own list does not grow.
      return dispatch(
        availableQuestsSet({quests: offersShuffle ? vote.copy({quests: [...vote.quests, SHUFFLE_ENTRY]}) : vote}),
      )
    }
    return dispatch(forClan(request(), show, votes, onOvertaken))
  }

/**
 * Shared by the load and by claiming, cancelling, skipping the wait and claiming time, as each of
 * them answers with the running quest.
 */
const activeQuests = inOrder()
const storeActiveQuest =
  (request: () => Promise<ClaimedClanQuestOverview | undefined | void>): Operation<Promise<unknown>> =>
  dispatch => {
    // No quest, be it `null` or nothing at all, is stored as `undefined` together with `loaded:
    // true`. That keeps "asked, and none is running" apart from "not asked yet".
    const show = (quest: ClaimedClanQuestOverview | undefined | void) =>
      dispatch(activeQuestSet({quest: quest ?? undefined, loaded: true}))
    return dispatch(forClan(request(), show, activeQuests))
  }

/** Resolves to `false` without a clan. */
export const getAvailableQuests = (): Attempt => async (dispatch, getState) =>
  isInClan(getState()) && succeeds(() => dispatch(storeVote(clanApi.getAvailableQuests)))

export const getActiveQuest = (): Attempt => dispatch =>
  succeeds(() => dispatch(storeActiveQuest(clanApi.getActiveQuest)))

/**
 * Asks only while the state holds no list. A failure stores nothing, so the next call tries again.
 */
export const getAllQuests = (): Attempt => async (dispatch, getState) =>
  !!KEY_ALL_CLAN_QUESTS(getState()) ||
  succeeds(async () => dispatch(allQuestsSet({quests: await clanApi.getAllRegularQuests()})))

export const getClanQuestHistory =
  (onlyIfNotLoaded = false): Attempt =>
  async (dispatch, getState) => {
    // A history that is already there counts as success. Without the flag each call asks again.
    if (onlyIfNotLoaded && clanQuestHistoryLoaded(getState())) return true
    return succeeds(() =>
      dispatch(forClan(clanApi.getClanQuestHistory(), history => dispatch(questHistorySet({history})))),
    )
  }

/** A second vote for the same takes the first back. */
export const voteClanQuest = (quest: ClanQuest) => {
  // Looks for the own player among the voters that the stored offer has for this entry. Gives
  // `undefined` while no offer is stored.
  const hasVoted = (state: RootState) =>
    KEY_AVAILABLE_CLAN_QUESTS(state)
      ?.votersOf(quest)
      .includes(ownPlayerId(state) ?? '')
  // The shuffle entry has no quest id to send, so its vote goes through a call of its own.
  const isShuffle = quest.id === SHUFFLE_ENTRY.id
  return attempt(
    carryOut({
      id: `clan vote ${quest.id}`,
      request: storeVote(
        isShuffle ? clanApi.voteShuffle : () => clanApi.voteClanQuest({questId: quest.id}),
        getAvailableQuests(),
      ),
      reload: getAvailableQuests(),
      // Voting toggles, so the sign of success is a change in either direction. A test for "has
      // voted now" would miss a vote that was taken back.
      hasHappened: (before, now) => hasVoted(before) !== hasVoted(now),
    }),
  )
}

/** The treasury, the offer and the running quest. */
export const loadQuests: Attempt = async dispatch => {
  // `getOwnClan` is among them because paid changes alter the treasury, not just the quests.
  const loads = [getOwnClan(), getAvailableQuests(), getActiveQuest()]
  // The loads start together, and one `false` makes the whole `false`, as in `[true, false,
  // true]`. Without a clan this is the case through `getAvailableQuests`.
  return (await Promise.all(loads.map(load => dispatch(load)))).every(Boolean)
}

/** What leaders change in it. Members' games only add experience. */
function managedPart(state: RootState) {
  const {quest, tierStartTime, tierEndTime} = KEY_ACTIVE_CLAN_QUEST(state) ?? {}
  const offered = KEY_AVAILABLE_CLAN_QUESTS(state)?.quests.map(({id}) => id)
  // A string lets two states be compared by value; arrays built on each call would differ under
  // `!==` even with equal content. Experience and votes are left out, or another member's game
  // would pass for the effect of a leader's request.
  return JSON.stringify([offered, quest?.id, tierStartTime, tierEndTime])
}

/**
 * The common frame of what leaders do with the quests. These operations share one queue name,
 * while votes give none.
 */
const paidByClan = (id: string, request: Operation<Promise<unknown>>, onDone?: (isAwaited: boolean) => unknown) =>
  attempt(dispatch =>
    dispatch(
      carryOut({
        id,
        queue: 'clan quests',
        request,
        reload: loadQuests,
        hasHappened: (before, now) => managedPart(before) !== managedPart(now),
        onDone(_, isAwaited) {
          // The caller's `onDone` is started but not waited for; the reload is what gets returned.
          void onDone?.(isAwaited)
          return dispatch(loadQuests)
        },
      }),
    ),
  )

/**
 * The answer is a new vote and not a running quest, hence `storeVote`.
 */
export const shuffleQuests = () => paidByClan('shuffle clan quests', storeVote(clanApi.shuffleQuests))
/** `withGems` pays a gold quest with gems. */
export const claimClanQuest = (questId: string, withGems = false, onDone?: (isAwaited: boolean) => unknown) =>
  paidByClan(
    `claim clan quest ${questId}`,
    storeActiveQuest(() => clanApi.claimClanQuest({questId, claimGoldQuestWithGems: withGems})),
    onDone,
  )
/**
 * An answer without content is stored as "no quest". `onDone` is called with `isAwaited` but need
 * not take it.
 */
export const cancelActiveQuest = (onDone?: () => unknown) =>
  paidByClan('cancel clan quest', storeActiveQuest(clanApi.cancelActiveQuest), onDone)
export const skipClanQuestWaitingTime = () =>
  paidByClan('skip clan quest wait', storeActiveQuest(clanApi.skipClanQuestWaitingTime))
export const claimClanQuestTime = () =>
  paidByClan('claim clan quest time', storeActiveQuest(clanApi.claimClanQuestTime))

export const setNewQuestReward = (reward: Reward) => showReward({reward, banner: 'reward_new'})
