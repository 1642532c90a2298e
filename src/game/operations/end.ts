/** The end of a game: who has won, and what the own player gets for it. */
import {forAccount, succeeds} from '~/base/answers'
import {ConnectionError} from '~/base/errors'
import {timeout} from '~/base/loads'
import {SoundEffectsManager} from '~/base/sound/SoundEffectsManager'
import type {Operation} from '~/base/store'
import {PlayerUtils} from '~/core/records/playerUtils'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownPlayerId} from '~/core/state/ownPlayer'
import type {Handler} from '~/game/connection/receive'
import {connection} from '~/game/connection/socket'
import {featureHooks} from '~/game/operations/featureHooks'
import {stopPhaseTimer} from '~/game/operations/phases'
import {gamePhases, gameStatuses} from '~/game/protocol/ids'
import {GameFinishedAward, GameResult} from '~/game/records/results'
import {send} from '~/game/send'
import {runningMiniGameVisibleSet} from '~/game/minigames/state'
import {fullScreenChatDisabledSet} from '~/game/state/chatView'
import {phaseChanged} from '~/game/state/phase'
import {KEY_PLAYERS} from '~/game/state/players'
import {gameIsOver} from '~/game/state/queries/status'
import * as results from '~/game/state/results'
import {cancelRosePick, KEY_RECEIVED_ROSES_ALL, KEY_RECEIVED_ROSES_PLAYER} from '~/game/state/roses'
import {KEY_GAME_SETTINGS, gameStatusSet} from '~/game/state/status'
import {device} from '~/platform/current'
import {findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'
import {getCurrentBattlePassAndSeason} from '~/shop/battlePass/operations'
import {setNewBattlePassReward} from '~/shop/battlePass/state'
import {SOUNDS} from '~assets/out/sounds'

export const rolesById = (ids: Readonly<Record<string, string>> = {}): Readonly<Record<string, Role>> =>
  Object.fromEntries(
    Object.entries(ids).flatMap(([player, id]) => {
      const role = findRoleById(id)
      return role ? [[player, role]] : []
    }),
  )

const musicFor = (result: GameResult) =>
  result.villageWon()
    ? SOUNDS.MUSIC_GAME_OVER_GOOD
    : result.werewolvesWon()
      ? SOUNDS.MUSIC_GAME_OVER_EVIL
      : result.loversWon()
        ? SOUNDS.MUSIC_GAME_OVER_LOVERS
        : SOUNDS.MUSIC_GAME_OVER_SOLO

/** Also told to those who come back after the end: they hear no fanfare twice. */
export const finished: Handler<'game-finished'> = (
  {playersRoleMapping, originalPlayersRoles, playerSecondaryTeamMapping, gameResult, playersWinnerMapping},
  state,
) => {
  const result = new GameResult(gameResult)
  const settings = KEY_GAME_SETTINGS(state)
  const isNews = !results.KEY_GAME_RESULT(state)
  const celebrate = (): Operation => dispatch => {
    if (!isNews) return
    if (featureHooks().preferences().vibrateOnGameEnd && !gameIsOver(state) && settings && !settings.voiceEnabled)
      device.vibrate(500)
    void SoundEffectsManager.startMusic(musicFor(result), false)
    if (playersWinnerMapping[ownPlayerId(state) ?? '']) void dispatch(featureHooks().onGameVictory())
  }
  return [
    () => stopPhaseTimer(),
    gameStatusSet({status: gameStatuses.GAME_OVER}),
    results.gameResultsSet({
      result,
      players: PlayerUtils.withRoles(rolesById(playersRoleMapping), KEY_PLAYERS(state)),
      winners: playersWinnerMapping,
      originalRoles: rolesById(originalPlayersRoles),
      playerSecondaryTeamMapping: playerSecondaryTeamMapping ?? {},
    }),
    phaseChanged({phase: gamePhases.DAY_DISCUSSION}),
    fullScreenChatDisabledSet({}),
    // A mini game would cover how the game has ended.
    ...(isNews ? [cancelRosePick(), runningMiniGameVisibleSet({visible: false})] : []),
    celebrate(),
  ]
}

const AMOUNTS = ['awardedTotalXp', 'battlePassRewards', 'clanQuestRewards', 'awardedLootBoxes'] as const
const above0 = (...counts: readonly (number | undefined)[]) => counts.some(count => (count ?? 0) > 0)

const showBattlePassReward = (): Operation<Promise<boolean>> => async dispatch => {
  const {battlePass, battlePassSeason} = (await dispatch(getCurrentBattlePassAndSeason())) ?? {}
  const newest = battlePassSeason && battlePass?.getLastClaimedReward(battlePassSeason)
  // Several can come at once, and without the pass the newest may not be among them.
  if (newest && (newest.free || battlePass?.claimed)) dispatch(setNewBattlePassReward(newest))
  return !!battlePass && !!battlePassSeason
}
/** The player may leave the game before the reward comes, so this is no wait of the game's own. */
const showClanQuestReward =
  (delayMs: number): Operation<Promise<unknown>> =>
  dispatch =>
    succeeds(async () => {
      if (delayMs) await forAccount(timeout(delayMs))
      await dispatch(featureHooks().showClanQuestReward())
    })
/** Rewards are shown one after the other; the inventory is read again when it has grown. */
const showRewards =
  (award: GameFinishedAward): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const isShowing = above0(award.battlePassRewards) && (await dispatch(showBattlePassReward()))
    if (above0(award.clanQuestRewards)) void dispatch(showClanQuestReward(isShowing ? 3000 : 0))
    const own = ownPlayerId(getState())
    const roses =
      KEY_RECEIVED_ROSES_ALL(getState()).length > 0 ||
      KEY_RECEIVED_ROSES_PLAYER(getState()).some(rose => rose.targetPlayerId === own)
    if (
      roses ||
      // A ranked game has cost gold, also when it was lost.
      award.skillChange !== undefined ||
      above0(
        award.awardedLootBoxes,
        award.awardedInventoryRewards.length,
        award.battlePassRewards,
        award.clanQuestRewards,
        award.rankedGold,
        award.awardedRoleCardsGold,
      )
    ) {
      await dispatch(loadInventory())
    }
  }
/** Every snapshot repeats the award. Only the first one counts as news, and one that has grown by doubled experience. */
export const awarded: Handler<'game-finished-award'> = ({playerAward}, state) => {
  const award = new GameFinishedAward(playerAward)
  const known = results.KEY_GAME_FINISHED_AWARD(state)
  const isNews = !known || AMOUNTS.some(amount => known[amount] !== award[amount])
  return [
    results.gameFinishedAwardSet({gameFinishedAward: award}),
    ...(award.canClaimDoubleXp ? [] : [results.claimDoubleXpOnReconnectSet({claim: false})]),
    claimPendingDoubleXp(),
    ...(isNews ? [showRewards(award)] : []),
  ]
}

/** The player has watched for it. The wish outlives a lost connection, until an award says that it was granted. */
export const videoRewardDoubleXp = (): Operation => dispatch => {
  // A server may close the connection for good while the ad runs.
  if (!connection.isTrying()) throw new ConnectionError('The game server has closed the connection')
  dispatch(results.claimDoubleXpOnReconnectSet({claim: true}))
  dispatch(claimPendingDoubleXp())
}
export const claimPendingDoubleXp = (): Operation => (_, getState) => {
  if (
    results.KEY_CLAIM_DOUBLE_XP_ON_RECONNECT(getState()) &&
    results.KEY_GAME_FINISHED_AWARD(getState())?.canClaimDoubleXp
  )
    send('game-over-double-xp')
}
