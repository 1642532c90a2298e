import {select, slice, update, type Query} from '~/base/store'
import type {Challenges} from '~/challenges/records'
import {featureFlag} from '~/settings/featureFlags/state'

const challenges = slice('challenges')
const KEY_CHALLENGES = challenges.key<Challenges>('challenges')
const KEY_LOADED_TIMESTAMP = challenges.key<number>('last-loaded-timestamp')
const KEY_LOADING_CLAIM_REWARD_CHALLENGE_IDS = challenges.key<Readonly<Record<string, boolean>>>(
  'loading-claim-reward-challenge-ids',
  {},
)
const KEY_SHUFFLE_DAILY_SELECTION_ACTIVE = challenges.key('shuffle-daily-selection-active', false)

export const challengesLoaded = challenges.sets('SET_CHALLENGES_PROGRESS', {
  progressResponse: KEY_CHALLENGES,
  loadedAt: KEY_LOADED_TIMESTAMP,
})
export const claimLoadingSet = challenges.on<{id: string; isLoading: boolean}>(
  'SET_LOADING_CLAIM_REWARD_CHALLENGE_IDS',
  (state, {id, isLoading}) => update(state, KEY_LOADING_CLAIM_REWARD_CHALLENGE_IDS, ids => ({...ids, [id]: isLoading})),
)
export const toggleShuffleDailySelection = challenges.on('TOGGLE_SHUFFLE_DAILY', state =>
  update(state, KEY_SHUFFLE_DAILY_SELECTION_ACTIVE, isActive => !isActive),
)
export const shuffleSelectionSet = challenges.sets('SET_SHUFFLE_DAILY', {isActive: KEY_SHUFFLE_DAILY_SELECTION_ACTIVE})

/** Those of an event and of the battle pass do not count. */
const hasChallenges: Query<boolean> = state => {
  const all = KEY_CHALLENGES(state)
  return !!all && all.dailyChallengeProgresses.length + all.weeklyChallengeProgresses.length > 0
}

export const challengesSelectors = {
  challenges: KEY_CHALLENGES,
  hasChallenges,
  loadingClaimRewardChallengeIds: KEY_LOADING_CLAIM_REWARD_CHALLENGE_IDS,
  lastLoadedTimestamp: KEY_LOADED_TIMESTAMP,
  hasClaimableChallenge: select(
    [KEY_CHALLENGES, hasChallenges, featureFlag('season36QOLEnabled')],
    (all, hasAny, isEnabled) => hasAny && isEnabled && !!all?.claimableChallenges().length,
  ),
  shuffleDailySelectionActive: KEY_SHUFFLE_DAILY_SELECTION_ACTIVE,
  showInGameButton: (state =>
    hasChallenges(state) && featureFlag('season41QOLEnabled')(state)) satisfies Query<boolean>,
}
