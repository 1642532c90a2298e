/** The voting of this phase, and what hides it. */
import type {Query} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {votingIds} from '~/game/protocol/ids'
import type {Voting} from '~/game/records/voting'
import type {Verdict} from '~/game/state/deaths'
import {
  KEY_SHADOW_WOLF_DOUBLE_VOTES_DAY,
  KEY_STORM_WOLF_HIDE_VOTES_DAY,
  KEY_WEATHER_FOG_HIDE_VOTES_DAY,
} from '~/game/state/effects'
import {KEY_START_GAME_VOTING} from '~/game/state/lobby'
import {isToday} from '~/game/state/phase'
import {selfIsAlive, selfIsZombie} from '~/game/state/queries/ownPlayer'
import {
  gameIsRunning,
  gameStatusIsIntro,
  isDay,
  isDayDiscussionOnly,
  isNight,
  isVotingPhase,
} from '~/game/state/queries/status'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_ADMIN_ALL_VOTE_ACTIVE, KEY_VOTING_DISABLED_DAY, KEY_VOTINGS} from '~/game/state/votes'

/**
 * Picks the voting that concerns the own player now, and tells what conceals or blocks votes.
 * isToday makes a query from the day key of each effect, and whileVoting narrows such a query to
 * the voting phase. verdictOnSelf puts the concealing rules together before it gives out any
 * numbers, and the last queries decide who may start, skip or steer a vote.
 */
export const isZombieVoting: Query<boolean> = state => isNight(state) && selfIsZombie(state)
/** The village's by day, the own team's at night. */
export const activeVoting: Query<Voting | undefined> = state => {
  const {VOTING_DAY_VILLAGE, VOTING_ZOMBIE, VOTING_WEREWOLVES} = votingIds
  // Day is asked first, so a zombie votes with the village by day. With no phase known isDay is
  // false and a team's voting is picked. The result is undefined if no such voting is stored.
  return KEY_VOTINGS(state)[isDay(state) ? VOTING_DAY_VILLAGE : selfIsZombie(state) ? VOTING_ZOMBIE : VOTING_WEREWOLVES]
}

/**
 * The setting hides votes by day only; the teams' votings at night are not affected.
 */
export const isAnonymousVoting: Query<boolean> = state => isDay(state) && !!KEY_GAME_SETTINGS(state)?.votesHidden
/**
 * The rule is asked only in DAY_VOTING, so an effect that lasts all day stops counting here in the
 * other phases.
 */
const whileVoting =
  (rule: Query<boolean>): Query<boolean> =>
  state =>
    isVotingPhase(state) && rule(state)
export const isShadowWolfDoubleVotes = isToday(KEY_SHADOW_WOLF_DOUBLE_VOTES_DAY)
export const isShadowWolfDoubleVotesAndVoting = whileVoting(isShadowWolfDoubleVotes)
export const isStormWolfHideVotes = isToday(KEY_STORM_WOLF_HIDE_VOTES_DAY)
export const isStormWolfHideVotesAndVoting = whileVoting(isStormWolfHideVotes)
export const isHiddenByFog = whileVoting(isToday(KEY_WEATHER_FOG_HIDE_VOTES_DAY))
export const votingDisabledToday = isToday(KEY_VOTING_DISABLED_DAY)

/** The village's votes for the own player and for all others, as far as everybody can see them. */
export const verdictOnSelf: Query<Verdict | undefined> = state => {
  // One rule is enough for secrecy. The storm wolf and shadow wolf rules are the ones not tied to
  // the voting phase, so they still conceal the verdict after the voting has ended.
  const isSecret = [isAnonymousVoting, isHiddenByFog, isStormWolfHideVotes, isShadowWolfDoubleVotes].some(rule =>
    rule(state),
  )
  // Read by its id and not through activeVoting, which would switch to a team's voting at night.
  const voting = KEY_VOTINGS(state)[votingIds.VOTING_DAY_VILLAGE]
  const against = voting?.getVotingCount(ownPlayerId(state) ?? '') ?? 0
  // No votes against the own player gives undefined, not a verdict of zero. With 5 votes cast and
  // 2 of them against the own player, the result is against 2, others 3.
  return isSecret || !voting || !against ? undefined : {against, others: voting.getVotes().length - against}
}

/** In test builds. The button that begins and ends it is not there during a discussion. */
export const adminVotesForAll: Query<boolean> = state =>
  KEY_ADMIN_ALL_VOTE_ACTIVE(state) && gameIsRunning(state) && !isDayDiscussionOnly(state)
export const canVoteToSkip: Query<boolean> = state =>
  gameIsRunning(state) &&
  isDayDiscussionOnly(state) &&
  selfIsAlive(state) &&
  !!KEY_GAME_SETTINGS(state)?.discussionSkipEnabled
/**
 * Holds in LOBBY_INTRO only, not in LOBBY_SETUP, and only while a start voting is stored.
 */
export const showStartGameVotingButton: Query<boolean> = state =>
  gameStatusIsIntro(state) && !!KEY_START_GAME_VOTING(state)
