/**
 * Everything that can be asked about a seat of the board, whoever sits there: `seats[index].isSelf`. Made once per seat;
 * nearly all of it only looks up what is worked out once for all seats. Which votes a seat shows: `votes/visibleVotes.ts`.
 */
import type {Query} from '~/base/store'
import type {Player} from '~/core/records/player'
import {playerConnectionStatus} from '~/core/records/playerConnectionStatus'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {ChatMessage} from '~/game/records/chatMessage'
import {KEY_PROXIMITY_CHAT_VISIBLE_PLAYERS, NO_LINES} from '~/game/state/chats'
import {KEY_PHASE_ACTION_TIME_IS_OVER} from '~/game/state/phase'
import {KEY_AVATARS} from '~/game/state/players'
import {cannotKillTargetCauseOfGameStateOrSameBadTeam} from '~/game/state/queries/bonds'
import {linesByPlayer} from '~/game/state/queries/chat'
import {
  canPerformNonVillagerKillingNightAction,
  isFeedingActive,
  playerIsInfluenced,
  selfIsBlockedByRoleAction,
} from '~/game/state/queries/effects'
import {
  selfHuntsWithPack,
  selfIsAlive,
  selfIsDeadGhostWolf,
  selfIsSpectator,
  selfIsZombie,
} from '~/game/state/queries/ownPlayer'
import {playersForGameGrid} from '~/game/state/queries/people'
import {gameIsRunning, gameStatusIsLobbyOrIntro, isDay, isVotingPhase} from '~/game/state/queries/status'
import {activeVoting, votingDisabledToday} from '~/game/state/queries/voting'
import {roleRules} from '~/game/state/roleRules'
import {KEY_ROSE_TRADE_REQUESTS, KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {lives, MAX_SEATS} from '~/game/state/rules'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_WEREWOLF_INFO, type WerewolfInfo} from '~/game/state/teams'

/** By day and at night. The seat and the tap on it both ask this, so that no seat invites a vote that is refused. */
export const voteIsBarred: Query<boolean> = state =>
  votingDisabledToday(state) || isFeedingActive(state) || roleRules().votingBlocked(state)
export const votesAsGhost: Query<boolean> = state =>
  selfIsDeadGhostWolf(state) && !roleRules().ghostWolfDeadVoteDisabled(state)
const mayVote: Query<boolean> = state =>
  isVotingPhase(state) &&
  (selfIsAlive(state)
    ? !selfIsBlockedByRoleAction(state) && !playerIsInfluenced(state) && !roleRules().ownVoteIsFaked(state)
    : votesAsGhost(state) || (!!KEY_GAME_SETTINGS(state)?.assassinsConvention && !selfIsSpectator(state)))
/** The own team votes for its victim now. */
export const mayKillAtNight: Query<boolean> = state =>
  (selfHuntsWithPack(state) || selfIsZombie(state)) &&
  !roleRules().seesInsteadOfHunting(state) &&
  (canPerformNonVillagerKillingNightAction(state) || votesAsGhost(state))

function seat(index: number) {
  const player: Query<Player | undefined> = state => playersForGameGrid(state)[index]
  const playerId: Query<string | undefined> = state => player(state)?.id
  const isSelf: Query<boolean> = state => playerId(state) !== undefined && playerId(state) === ownPlayerId(state)
  const isPlayerAlive: Query<boolean> = state => lives(player(state))
  const isKillable: Query<boolean> = state => {
    const id = playerId(state)
    return id !== undefined && !cannotKillTargetCauseOfGameStateOrSameBadTeam(id)(state)
  }

  return {
    index,
    playerId,
    player,
    isSelf,
    isPlayerAlive,
    /** As far as the own player knows it. */
    playerRole: (state => player(state)?.role) satisfies Query<Player['role']>,
    playerRevealedRole: (state => player(state)?.revealedRole) satisfies Query<Player['role']>,
    playerAvatar: (state => KEY_AVATARS(state)[playerId(state) ?? '']) satisfies Query<unknown>,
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
    selfVotedForThisPlayer: (state => {
      const id = playerId(state)
      const own = ownPlayerId(state)
      return id !== undefined && own !== undefined && !!activeVoting(state)?.isVotingFor(own, id)
    }) satisfies Query<boolean>,
    /** How many votes the player has. */
    votingCount: (state => {
      const id = playerId(state)
      return id === undefined ? 0 : (activeVoting(state)?.getVotingCount(id) ?? 0)
    }) satisfies Query<number>,

    showSelectPlayerForRose: (state =>
      playerId(state) !== undefined &&
      !isSelf(state) &&
      KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) !== undefined) satisfies Query<boolean>,
    roseTradeRequestForPlayer: (state =>
      (gameIsRunning(state) && KEY_ROSE_TRADE_REQUESTS(state)[playerId(state) ?? '']) || undefined) satisfies Query<
      number | undefined
    >,
    /** Too far away to be heard. */
    proximityChatPlayerIsHidden: (state => {
      const id = playerId(state)
      return (
        id !== undefined &&
        !isSelf(state) &&
        gameIsRunning(state) &&
        !!KEY_GAME_SETTINGS(state)?.proximityChatEnabled &&
        !KEY_PROXIMITY_CHAT_VISIBLE_PLAYERS(state).includes(id)
      )
    }) satisfies Query<boolean>,
    chatMessagesByPlayer: (state => linesByPlayer(state).get(playerId(state) ?? '') ?? NO_LINES) satisfies Query<
      readonly ChatMessage[]
    >,
    werewolfInfoForPlayer: (state => KEY_WEREWOLF_INFO(state)[playerId(state) ?? '']) satisfies Query<
      WerewolfInfo | undefined
    >,
  }
}
export type Seat = ReturnType<typeof seat>

export const seats: readonly Seat[] = Array.from({length: MAX_SEATS}, (_, index) => seat(index))

/** A layer's `on` that depends on who sits there: `on: whoSitsThere(isBombHolder)`. */
export const whoSitsThere =
  (test: (playerId: string) => Query<unknown>) =>
  (index: number): Query<boolean> =>
  state => {
    const playerId = seats[index]!.playerId(state)
    return playerId !== undefined && !!test(playerId)(state)
  }
