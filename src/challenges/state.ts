/*
 * Holds the challenges slice of the store, with the loaded progress, the time of that load and
 * whether the player is choosing a daily challenge to shuffle. The load operation fills the first
 * two, while the dialog and the shuffle change the third. The queries below derive from the
 * progress whether there is something to show or to claim.
 */
import {select, slice, update, type Query} from '~/base/store'
import type {Challenges} from '~/challenges/records'
import {featureFlag} from '~/settings/featureFlags/state'

const challenges = slice('challenges')
export const KEY_CHALLENGES = challenges.key<Challenges>('challenges')
export const KEY_CHALLENGES_LAST_LOADED = challenges.key<number>('last-loaded-timestamp')
export const KEY_SHUFFLE_DAILY_SELECTION_ACTIVE = challenges.key('shuffle-daily-selection-active', false)

/**
 * One action writes both keys, so the load time always belongs to the stored progress.
 */
export const challengesLoaded = challenges.sets('SET_CHALLENGES_PROGRESS', {
  progressResponse: KEY_CHALLENGES,
  loadedAt: KEY_CHALLENGES_LAST_LOADED,
})
export const toggleShuffleDailySelection = challenges.on('TOGGLE_SHUFFLE_DAILY', state =>
  update(state, KEY_SHUFFLE_DAILY_SELECTION_ACTIVE, isActive => !isActive),
)
/**
 * Sets a given value where the toggle flips it: ending a selection that has already ended must not
 * start it again.
 */
export const shuffleSelectionSet = challenges.sets('SET_SHUFFLE_DAILY', {isActive: KEY_SHUFFLE_DAILY_SELECTION_ACTIVE})

/** Those of an event and of the battle pass do not count. */
export const hasChallenges: Query<boolean> = state => {
  // Undefined until the first load, which counts as having none.
  const all = KEY_CHALLENGES(state)
  return !!all && all.dailyChallengeProgresses.length + all.weeklyChallengeProgresses.length > 0
}

/**
 * Needs a daily or weekly challenge to be present, the feature flag, and a claimable challenge of
 * the battle pass or an event.
 */
export const hasClaimableChallenge = select(
  [KEY_CHALLENGES, hasChallenges, featureFlag('season36QOLEnabled')],
  (all, hasAny, isEnabled) => hasAny && isEnabled && !!all?.claimableChallenges().length,
)
export const showChallengesInGame: Query<boolean> = state =>
  hasChallenges(state) && featureFlag('season41QOLEnabled')(state)
