/** The game's own queries about a seat, beside those of the roles. */
import {select, type Query} from '~/base/store'
import {ownId} from '~/core/state/ownPlayer'
import type {ChatMessage} from '~/game/records/chatMessage'
import {KEY_PROXIMITY_CHAT_VISIBLE_PLAYERS, NO_LINES} from '~/game/state/chats'
import {linesByPlayer} from '~/game/state/queries/chat'
import {selfIsWerewolf} from '~/game/state/queries/ownPlayer'
import {gameIsRunning} from '~/game/state/queries/status'
import {
  activeVoting,
  isAnonymousVoting,
  isHiddenByFog,
  isShadowWolfDoubleVotesAndVoting,
  isStormWolfHideVotesAndVoting,
} from '~/game/state/queries/voting'
import {KEY_ROSE_TRADE_REQUESTS, KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import type {Seat} from '~/game/state/seat'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {KEY_WEREWOLF_INFO, type WerewolfInfo} from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import {featureFlagSelectors} from '~/settings/featureFlags/state'

/**
 * Builds the display queries of one board seat from the seat's own queries and from state shared
 * by the whole game: votings, roses, chat and settings. Each query asks playerId or its relatives
 * anew on every read, so the selectors stay valid when somebody else takes the seat. Hidden votes
 * are settled here: the same effects that conceal a target decide whether a hand or a finger is
 * shown. The image filter is a single query that all seats share.
 */
export interface ImageFilterSettings {
  readonly sepia: number
  /**
   * Fixed at 0, as brightness is at 1; of the three values only sepia follows the settings, with
   * 0.7 or 0.
   */
  readonly blur: number
  readonly brightness: number
}
/** The same for every seat. */
const imageFilter = select([KEY_GAME_SETTINGS], (settings): ImageFilterSettings => ({
  sepia: settings?.effectSepiaEnabled ? 0.7 : 0,
  blur: 0,
  brightness: 1,
}))

/**
 * Makes closures only; no state is read until one of them is called. The queries can be taken out
 * of cell because they hold their seat in a closure and do not use `this`.
 */
export const makeGridCellSelectors = (cell: Seat) => {
  const {
    playerId,
    isPlayerPresent,
    isSelf,
    isPlayerAlive,
    isDeadGhostWolf,
    isPlayerWerewolf,
    playerVotedForPlayerNumber,
    votingCount,
  } = cell
  // Tells that the player has voted without telling for whom. It can hold by day only, since
  // isAnonymousVoting asks for the day.
  const hasVotedInSecret: Query<boolean> = state =>
    isAnonymousVoting(state) && !!activeVoting(state)?.votes.has(playerId(state) ?? '')
  // In roseTradeRequestForPlayer the last `|| undefined` turns both a game that is not running and
  // a request for 0 roses into undefined. Fog hides hands and fingers alike. The storm wolf hides
  // the fingers but gives each living player a hand, even one who has not voted, so that the hand
  // betrays nothing; the shadow wolf gives the same hands but leaves the fingers.
  return {
    showSelectPlayerForRose: (state =>
      isPlayerPresent(state) &&
      !isSelf(state) &&
      KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) !== undefined) satisfies Query<boolean>,
    roseTradeRequestForPlayer: (state =>
      (gameIsRunning(state) && KEY_ROSE_TRADE_REQUESTS(state)[playerId(state) ?? '']) || undefined) satisfies Query<
      number | undefined
    >,
    /** Who votes for whom; where the targets are hidden, everybody shows a hand. */
    showVotingHands: (state =>
      gameIsRunning(state) &&
      (isPlayerAlive(state) || isDeadGhostWolf(state)) &&
      !isHiddenByFog(state) &&
      (playerVotedForPlayerNumber(state) !== undefined ||
        hasVotedInSecret(state) ||
        isStormWolfHideVotesAndVoting(state) ||
        isShadowWolfDoubleVotesAndVoting(state) ||
        isDeadGhostWolf(state))) satisfies Query<boolean>,
    /** How many votes a player has. */
    showVotingFinger: (state =>
      isPlayerAlive(state) &&
      votingCount(state) > 0 &&
      !isHiddenByFog(state) &&
      !isStormWolfHideVotesAndVoting(state) &&
      gameIsRunning(state)) satisfies Query<boolean>,
    selfVotedForThisPlayer: (state => {
      const id = playerId(state)
      const own = ownId(state)
      // Both ids must be known, so a free seat or a missing own id gives false.
      return id !== undefined && own !== undefined && !!activeVoting(state)?.isVotingFor(own, id)
    }) satisfies Query<boolean>,
    /** Under the newer rules the pack sees its own votes. */
    playerVoteHiddenByShadowAbility: (state =>
      isShadowWolfDoubleVotesAndVoting(state) &&
      !(
        selfIsWerewolf(state) &&
        isPlayerWerewolf(state) &&
        featureFlagSelectors.season42RoleQOLRoles(state).includes(Roles.SHADOW_WOLF)
      )) satisfies Query<boolean>,
    imageFilterForPlayer: imageFilter,
    proximityChatPlayerIsHidden: (state => {
      const id = playerId(state)
      // A free seat and the own seat are not reported as hidden. The list of visible players
      // matters only in a running game with proximity chat enabled; there, anybody not on the list
      // is hidden, so an empty list hides all others.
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
