/** What a seat shows of the voting. Some games and some wolves hide who votes for whom, or how many votes there are. */
import {select, type Query} from '~/base/store'
import {stringKeys} from '~/game/protocol/systemLines'
import {told, type Seat} from '~/game/board/answers'
import {KEY_PUBLIC_CHAT} from '~/game/state/chats'
import {selfIsDeadGhostWolf} from '~/game/state/queries/ownPlayer'
import {isDay, isVotingPhase} from '~/game/state/queries/status'
import {
  activeVoting,
  isAnonymousVoting,
  isShadowWolfDoubleVotesAndVoting,
  isStormWolfHideVotesAndVoting,
  isZombieVoting,
} from '~/game/state/queries/voting'
import {Roles} from '~/roles/records/roles'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import type {PictureName} from '~assets/out/pictures'

/** The mark of votes on whom they are for. */
export const showsFinger =
  ({showVotingFinger, selfVotedForThisPlayer}: Seat): Query<boolean> =>
  state =>
    showVotingFinger(state) &&
    (selfVotedForThisPlayer(state) ||
      (!isAnonymousVoting(state) &&
        (!isShadowWolfDoubleVotesAndVoting(state) ||
          featureFlagSelectors.season42RoleQOLRoles(state).includes(Roles.SHADOW_WOLF))))
export const hidesCount: Query<boolean> = state =>
  isZombieVoting(state) || isAnonymousVoting(state) || isShadowWolfDoubleVotesAndVoting(state)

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

export const fingerOf =
  ({selfVotedForThisPlayer}: Seat): Query<PictureName> =>
  state => {
    const isOwn = selfVotedForThisPlayer(state)
    if (isOwn && selfIsDeadGhostWolf(state)) return 'icon_ghost_wolf_hand'
    const kind = isDay(state) ? 'vote_day' : isZombieVoting(state) ? 'vote_zombie' : 'vote_werewolves'
    return isOwn ? `${kind}_selected` : kind
  }

const isOfHiddenGhost =
  (seat: Seat): Query<boolean> =>
  state =>
    !!told(seat.ghostWolfPlayerIsDeadGhostWolfVotingUnknown)(state)
/** On a voter: the number of the seat they vote for, or a question mark. Nothing where there is no vote to speak of. */
export function targetOf(seat: Seat): Query<string | undefined> {
  const isGhost = isOfHiddenGhost(seat)
  const inStorm = told(seat.stormWolfHideVotesForPlayer)
  return state => {
    if (!seat.showVotingHands(state)) return undefined
    const target = seat.playerVotedForPlayerNumber(state)
    const number = target === undefined ? undefined : String(target)
    if (seat.isSelf(state)) return number
    const inShadow = seat.playerVoteHiddenByShadowAbility(state)
    const isSecret = isAnonymousVoting(state) || inShadow
    if (isShadowWolfDoubleVotesAndVoting(state) && !inShadow && !number) return undefined
    // What the storm leaves open can be seen even in a secret vote.
    if (inStorm(state) || (isGhost(state) && !number) || (isSecret && !isStormWolfHideVotesAndVoting(state))) return '?'
    return number
  }
}
/** What a voter holds up; by day it depends on their hands. */
export const signOf = (seat: Seat): Query<PictureName | undefined> => {
  const isGhost = isOfHiddenGhost(seat)
  return state => (isGhost(state) ? 'icon_ghost_wolf_board' : isDay(state) ? undefined : 'vote_werewolves_voter')
}
