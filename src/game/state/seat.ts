/** What can be asked about a seat, whoever sits there. Made once per seat; nearly all of it only looks up what is worked out once for all seats. */
import type {Query} from '~/base/store'
import type {Player} from '~/core/records/player'
import {playerConnectionStatus} from '~/core/records/playerConnectionStatus'
import {ownId} from '~/core/state/ownPlayer'
import {KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {KEY_AVATARS, KEY_PLAYERS} from '~/game/state/players'
import * as bonds from '~/game/state/queries/bonds'
import {
  canPerformNonVillagerKillingNightAction,
  isFeedingActive,
  playerIsInfluenced,
  selfIsBlockedByRoleAction,
} from '~/game/state/queries/effects'
import {
  ownRole,
  selfHuntsWithPack,
  selfIsAlive,
  selfIsDeadGhostWolf,
  selfIsSpectator,
  selfIsZombie,
} from '~/game/state/queries/ownPlayer'
import {playersForGameGrid} from '~/game/state/queries/people'
import {gameIsRunning, gameStatusIsLobbyOrIntro, isDay, isVotingPhase} from '~/game/state/queries/status'
import {activeVoting, votingIsDisabledForToday} from '~/game/state/queries/voting'
import {roleRules} from '~/game/state/roleRules'
import {lives} from '~/game/state/rules'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {Roles} from '~/roles/records/roles'

export interface SeatQueries {
  readonly [name: string]: Query<unknown>
}

/** By day and at night. The seat and the tap on it both ask this, so that no seat invites a vote that is refused. */
export const voteIsBarred: Query<boolean> = state =>
  votingIsDisabledForToday(state) || isFeedingActive(state) || roleRules().votingBlocked(state)
export const votesAsGhost: Query<boolean> = state =>
  selfIsDeadGhostWolf(state) && !roleRules().ghostWolfDeadVoteDisabled(state)
const mayVote: Query<boolean> = state =>
  isVotingPhase(state) &&
  (selfIsAlive(state)
    ? !selfIsBlockedByRoleAction(state) && !playerIsInfluenced(state) && !roleRules().ownVoteIsFaked(state)
    : votesAsGhost(state) || (!!KEY_GAME_SETTINGS(state)?.assassinsConvention && !selfIsSpectator(state)))
const mayKillAtNight: Query<boolean> = state =>
  (selfHuntsWithPack(state) || selfIsZombie(state)) &&
  !roleRules().seesInsteadOfHunting(state) &&
  (canPerformNonVillagerKillingNightAction(state) || votesAsGhost(state))

export function seat(index: number) {
  const player: Query<Player | undefined> = state => playersForGameGrid(state)[index]
  const playerId: Query<string | undefined> = state => player(state)?.id
  /** A question about a player, asked about whoever sits here. */
  const asked = <R>(query: (playerId: string) => Query<R>): Query<R | undefined> => {
    let id: string | undefined
    let here: Query<R> | undefined
    return state => {
      const now = playerId(state)
      if (now !== id) {
        id = now
        here = now === undefined ? undefined : query(now)
      }
      return here?.(state)
    }
  }
  const test = (query: (playerId: string) => Query<boolean>): Query<boolean> => {
    const answer = asked(query)
    return state => answer(state) === true
  }
  const isSelf: Query<boolean> = state => playerId(state) !== undefined && playerId(state) === ownId(state)
  const isPlayerAlive: Query<boolean> = state => lives(player(state))
  const converterTeam = asked(bonds.lurkerConverterTeam)
  const isKillable = test(id => state => !bonds.cannotKillTargetCauseOfGameStateOrSameBadTeam(id)(state))
  const avatar = asked(id => state => KEY_AVATARS(state)[id])

  return {
    index,
    playerId,
    player,
    isSelf,
    isPlayerAlive,
    playerUsername: (state => player(state)?.username) satisfies Query<string | undefined>,
    /** As far as the own player knows it. */
    playerRole: (state => player(state)?.role) satisfies Query<Player['role']>,
    playerRevealedRole: (state => player(state)?.revealedRole) satisfies Query<Player['role']>,
    playerKilledCause: (state => player(state)?.killedCause) satisfies Query<string | undefined>,
    playerAvatar: avatar,
    playerAvatarBodyPaint: (state => avatar(state)?.bodyPaint) satisfies Query<unknown>,
    isPlayerPresent: (state => player(state) !== undefined) satisfies Query<boolean>,
    isPlayerOffline: (state =>
      player(state)?.connectionStatus === playerConnectionStatus.DISCONNECTED) satisfies Query<boolean>,
    /** A tap on the seat does something: a free seat of the lobby is taken, a player is voted for. */
    isPlayerSelectable: (state => {
      if (!gameIsRunning(state)) return gameStatusIsLobbyOrIntro(state) && !player(state)
      if (KEY_PHASE_ACTION_TIME_IS_OVER(state) || voteIsBarred(state)) return false
      // Immunity does not hold against the vote of the dead.
      if ((selfIsAlive(state) || votesAsGhost(state)) && roleRules().playerIsImmune(index)(state)) return false
      return isDay(state)
        ? isPlayerAlive(state) && !isSelf(state) && mayVote(state)
        : mayKillAtNight(state) && isKillable(state)
    }) satisfies Query<boolean>,
    isPlayerWerewolf: (state => bonds.playerIsWerewolf(playerId(state))(state)) satisfies Query<boolean>,
    isDeadGhostWolf: (state =>
      !!player(state) && !isPlayerAlive(state) && player(state)!.role === Roles.GHOST_WOLF) satisfies Query<boolean>,
    isConvertedLurker: (state => converterTeam(state) !== undefined) satisfies Query<boolean>,
    isOwnTeamConvertedLurker: (state =>
      converterTeam(state) !== undefined && converterTeam(state) === ownRole(state)?.team) satisfies Query<boolean>,
    isSelfAndPlayerLover: test(bonds.selfIsLoverAndPlayerIsLover),
    isSelfAndPlayerRecruit: test(bonds.selfIsRecruitAndPlayerIsRecruit),
    isSectLeaderAndSelfMember: test(bonds.selfIsSectMemberAndPlayerIsSectLeader),
    cannotKillTargetCauseOfGameState: test(bonds.cannotKillTargetCauseOfGameState),
    isRowWarsAndPlayerSameRow: test(bonds.isRowWarsAndPlayerSameRow),
    /** The number of the seat for which this player votes. */
    playerVotedForPlayerNumber: (state => {
      const id = playerId(state)
      const target = id === undefined ? undefined : activeVoting(state)?.getVotesByPlayer(id).at(-1)
      const at = target === undefined ? undefined : KEY_PLAYERS(state)[target]?.gridIdx
      return at === undefined || at < 0 ? undefined : at + 1
    }) satisfies Query<number | undefined>,
    votingCount: (state => {
      const id = playerId(state)
      return id === undefined ? 0 : (activeVoting(state)?.getVotingCount(id) ?? 0)
    }) satisfies Query<number>,
  }
}
/** What the queries of a role may build on. */
export type Seat = ReturnType<typeof seat>
