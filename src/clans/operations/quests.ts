/** The vote on the next quest, and the quest that runs. Who takes part is in `members.ts`. */
import {forAccount, succeeds} from '~/base/answers'
import type {Operation} from '~/base/store'
import {clanApi} from '~/clans/api'
import {attempt, forClan, getOwnClan, type Attempt} from '~/clans/operations/ownClan'
import {SHUFFLE_ENTRY, type AvailableClanQuestsOverview, type ClaimedClanQuestOverview} from '~/clans/records/quests'
import {isInClan} from '~/clans/state/clan'
import {
  activeQuestSet,
  allQuestsSet,
  availableQuestsSet,
  questHistorySet,
  KEY_ALL_CLAN_QUESTS,
  clanQuestHistoryLoaded,
} from '~/clans/state/quests'
import type {Reward} from '~/core/records/rewards'
import {featureFlag} from '~/settings/featureFlags/state'
import {showReward} from '~/shop/rewards/state'

/** An answer without content means that the vote has to be asked for. */
const storeVote =
  (request: () => Promise<AvailableClanQuestsOverview | undefined>): Operation<Promise<unknown>> =>
  (dispatch, getState) =>
    dispatch(
      forClan(request(), vote => {
        if (!vote) return dispatch(getAvailableQuests())
        const offersShuffle = featureFlag('season31ClanChangesEnabled')(getState())
        return dispatch(
          availableQuestsSet({quests: offersShuffle ? vote.copy({quests: [...vote.quests, SHUFFLE_ENTRY]}) : vote}),
        )
      }),
    )

const storeActiveQuest =
  (request: () => Promise<ClaimedClanQuestOverview | undefined | void>): Operation<Promise<unknown>> =>
  dispatch =>
    dispatch(forClan(request(), quest => dispatch(activeQuestSet({quest: quest ?? undefined, loaded: true}))))

/** Resolves to `false` without a clan. */
export const getAvailableQuests = (): Attempt => async (dispatch, getState) =>
  isInClan(getState()) && succeeds(() => dispatch(storeVote(clanApi.getAvailableQuests)))

export const getActiveQuest = (): Attempt => dispatch =>
  succeeds(() => dispatch(storeActiveQuest(clanApi.getActiveQuest)))

export const getAllQuests = (): Attempt => async (dispatch, getState) =>
  !!KEY_ALL_CLAN_QUESTS(getState()) ||
  succeeds(async () => dispatch(allQuestsSet({quests: await forAccount(clanApi.getAllRegularQuests())})))

export const getClanQuestHistory =
  (onlyIfNotLoaded = false): Attempt =>
  async (dispatch, getState) => {
    if (onlyIfNotLoaded && clanQuestHistoryLoaded(getState())) return true
    return succeeds(() =>
      dispatch(forClan(clanApi.getClanQuestHistory(), history => dispatch(questHistorySet({history})))),
    )
  }

export const voteClanQuest = (questId: string) => attempt(storeVote(() => clanApi.voteClanQuest({questId})))
export const voteShuffle = () => attempt(storeVote(clanApi.voteShuffle))

/** Afterwards the treasury and the offer are current. After a refusal so is the quest: another leader may have been quicker. */
const paidByClan =
  (change: Operation<Promise<unknown>>): Attempt =>
  async dispatch => {
    const isPaid = await dispatch(attempt(change))
    await Promise.all([dispatch(getOwnClan()), dispatch(getAvailableQuests()), isPaid || dispatch(getActiveQuest())])
    return isPaid
  }

export const shuffleQuests = () => paidByClan(storeVote(clanApi.shuffleQuests))
/** `withGems` pays a gold quest with gems. */
export const claimClanQuest = (questId: string, withGems = false) =>
  paidByClan(storeActiveQuest(() => clanApi.claimClanQuest({questId, claimGoldQuestWithGems: withGems})))
export const cancelActiveQuest = () => paidByClan(storeActiveQuest(clanApi.cancelActiveQuest))
export const skipClanQuestWaitingTime = () => paidByClan(storeActiveQuest(clanApi.skipClanQuestWaitingTime))
export const claimClanQuestTime = () => paidByClan(storeActiveQuest(clanApi.claimClanQuestTime))

export const setNewQuestReward = (reward: Reward) => showReward({reward, banner: 'reward_new'})
