/**
 * Which votes a seat shows: on whoever is voted for their number, on each voter the seat they vote for. Some games, wolves
 * and weathers hide one or the other; every rule that does so stands here.
 */
import {select, type Query} from '~/base/store'
import type {Seat} from '~/game/board/seats'
import {stringKeys} from '~/game/protocol/systemLines'
import {KEY_UNKNOWN_VOTES} from '~/game/roles/ghostWolf/state'
import {KEY_PUBLIC_CHAT} from '~/game/state/chats'
import {playerIsWerewolf} from '~/game/state/queries/bonds'
import {selfIsDeadGhostWolf, selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {gameIsRunning, isDay, isVotingPhase} from '~/game/state/queries/status'
import {
  activeVoting,
  isAnonymousVoting,
  isHiddenByFog,
  isShadowWolfDoubleVotesAndVoting,
  isStormWolfHideVotesAndVoting,
  isZombieVoting,
} from '~/game/state/queries/voting'
import {KEY_PLAYERS} from '~/game/state/players'
import {Roles} from '~/roles/records/roles'
import {reworkedRoles} from '~/settings/featureFlags/state'
import type {PictureName} from '~assets/out/pictures'

// Under the newer rules the pack sees its own votes, whatever its wolves hide from the others.
const packSeesThroughStorm: Query<boolean> = state =>
  reworkedRoles('season37RoleQOLRoles')(state).includes(Roles.STORM_WOLF)
const packSeesInShadow: Query<boolean> = state =>
  reworkedRoles('season42RoleQOLRoles')(state).includes(Roles.SHADOW_WOLF)

/** On whoever is voted for: the number of votes, or only that there are some (`hidesCount`). */
export const showsVoteCount =
  ({isPlayerAlive, votingCount, selfVotedForThisPlayer}: Seat): Query<boolean> =>
  state => {
    if (!gameIsRunning(state) || !isPlayerAlive(state) || votingCount(state) === 0) return false
    if (isHiddenByFog(state) || isStormWolfHideVotesAndVoting(state)) return false
    if (selfVotedForThisPlayer(state)) return true
    return !isAnonymousVoting(state) && (!isShadowWolfDoubleVotesAndVoting(state) || packSeesInShadow(state))
  }
export const hidesCount: Query<boolean> = state =>
  isZombieVoting(state) || isAnonymousVoting(state) || isShadowWolfDoubleVotesAndVoting(state)

/** On a voter: the number of the seat they vote for, or a question mark. Nothing where there is no vote to speak of. */
export const voteTargetOf =
  (seat: Seat): Query<string | undefined> =>
  state => {
    if (!gameIsRunning(state) || isHiddenByFog(state)) return undefined
    const isGhost = isDeadGhostWolf(seat)(state) || isHiddenGhost(seat)(state)
    if (!seat.isPlayerAlive(state) && !isGhost) return undefined
    const target = targetNumber(seat)(state)
    if (seat.isSelf(state)) return target

    const isSecret = isAnonymousVoting(state)
    const isStorm = isStormWolfHideVotesAndVoting(state)
    const isShadow = isShadowWolfDoubleVotesAndVoting(state)
    const hasVoted = target !== undefined || (isSecret && !!activeVoting(state)?.votes.has(seat.playerId(state) ?? ''))
    // In storm and shadow everybody shows a sign, so that nobody can tell who has voted.
    if (!hasVoted && !isStorm && !isShadow && !isGhost) return undefined

    const isOfPack = playerIsWerewolf(seat.playerId(state))(state)
    const isInShadow = isShadow && !(selfIsWerewolf(state) && isOfPack && packSeesInShadow(state))
    if (isShadow && !isInShadow && target === undefined) return undefined
    if (isStorm && !(isOfPack && packSeesThroughStorm(state))) return '?'
    if (target === undefined && isHiddenGhost(seat)(state)) return '?'
    // What the storm leaves open can be seen even in a secret vote.
    return (isSecret || isInShadow) && !isStorm ? '?' : target
  }

const targetNumber =
  ({playerId}: Seat): Query<string | undefined> =>
  state => {
    const targetId = activeVoting(state)
      ?.getVotesByPlayer(playerId(state) ?? '')
      .at(-1)
    const index = KEY_PLAYERS(state)[targetId ?? '']?.gridIdx
    return index === undefined || index < 0 ? undefined : String(index + 1)
  }
const isDeadGhostWolf =
  ({player, isPlayerAlive}: Seat): Query<boolean> =>
  state =>
    player(state)?.role === Roles.GHOST_WOLF && !isPlayerAlive(state)
/** A dead ghost wolf votes on, and the own player cannot see for whom. */
const isHiddenGhost =
  ({playerId, isPlayerAlive}: Seat): Query<boolean> =>
  state =>
    isVotingPhase(state) && !isPlayerAlive(state) && KEY_UNKNOWN_VOTES(state).includes(playerId(state) ?? '')

const mostVotes = select([activeVoting], voting => voting?.getResults()[0]?.voteCount ?? 0)
/** Has the most votes, alone or with others. Where the counts are secret nobody leads. */
export const leadsVote =
  ({votingCount}: Seat): Query<boolean> =>
  state =>
    !hidesCount(state) && votingCount(state) > 0 && votingCount(state) === mostVotes(state)

/** The server names the number only in the line that opens the vote. A death or a return since then makes it unknown. */
const announcedVotes = select([KEY_PUBLIC_CHAT], lines => {
  const line = lines.findLast(
    ({msgKey}) =>
      msgKey === 'game-day-voting-intro' || msgKey === 'game-player-died' || msgKey === 'game-player-revived',
  )
  const count = line?.msgArgs?.[stringKeys.PARAM_REQUIRED_VOTE_COUNT]
  return typeof count === 'number' ? count : undefined
})
export const votesNeeded: Query<number | undefined> = state =>
  isVotingPhase(state) ? announcedVotes(state) : undefined

/** Beside the number of votes: who gives them. */
export const voteCountPicture =
  ({selfVotedForThisPlayer}: Seat): Query<PictureName> =>
  state => {
    const isOwn = selfVotedForThisPlayer(state)
    if (isOwn && selfIsDeadGhostWolf(state)) return 'icon_ghost_wolf_hand'
    const kind = isDay(state) ? 'vote_day' : isZombieVoting(state) ? 'vote_zombie' : 'vote_werewolves'
    return isOwn ? `${kind}_selected` : kind
  }
/** What a voter holds up. By day it depends on their hands. */
export const voteTargetPicture =
  (seat: Seat): Query<PictureName | undefined> =>
  state =>
    isHiddenGhost(seat)(state) ? 'icon_ghost_wolf_board' : isDay(state) ? undefined : 'vote_werewolves_voter'
