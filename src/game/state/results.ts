/** The end of the game: who won with which role, and what the own player gets. */
import {set, update} from '~/base/store'
import type {PlayersById} from '~/core/records/playerUtils'
import type {AwardedInventoryReward} from '~/core/records/rewards'
import type {GameFinishedAward, GameResult} from '~/game/records/results'
import {joinLists, type Table} from '~/game/state/lists'
import {KEY_PLAYERS} from '~/game/state/players'
import {game} from '~/game/state/slice'
import {changeVotings} from '~/game/state/votes'
import type {Role} from '~/roles/records/role'

/**
 * Keeps what is known once a game has ended and the actions that write it. The result action
 * clears the votings and stores result, players, winners, dealt roles and secondary teams in one
 * state change, so no reader sees a result beside the old player table. The award, the double XP
 * claim and the honor arrive through actions of their own.
 */
const NO_REWARDS: readonly AwardedInventoryReward[] = []

/**
 * Has no initial value: gameOver in the status queries takes any stored result as the end of the
 * game, even before the status says so.
 */
export const KEY_GAME_RESULT = game.key<GameResult>('game-result')
export const KEY_WINNERS = game.key<Table<boolean>>('winners', {})
/** As they were dealt. */
export const KEY_ORIGINAL_ROLES = game.key<Table<Role>>('original-roles', {})
export const KEY_SECONDARY_TEAM_INDICES = game.key<Table<number>>('secondary-team-indices', {})
/** Comes after the result, or not at all. */
export const KEY_GAME_FINISHED_AWARD = game.key<GameFinishedAward>('game-finished-award')
export const KEY_CLAIM_DOUBLE_XP_ON_RECONNECT = game.key('claim-double-xp-on-reconnect', false)
export const KEY_AWARDED_HONOR = game.key('awarded-honor', 0)
export const KEY_HONOR_REWARDS = game.key('honor-rewards', NO_REWARDS)
/** How many the own player has honored. */
export const KEY_PLAYER_HONOR_COUNT = game.key<number>('player-honor-count')

/**
 * The payload of the result action. Only result and players are required.
 */
interface Results {
  readonly result: GameResult
  /** With their true roles. */
  readonly players: PlayersById
  readonly winners?: Table<boolean>
  readonly originalRoles?: Table<Role> | undefined
  readonly playerSecondaryTeamMapping?: Table<number> | undefined
}
export const gameResultsSet = game.on<Results>(
  'GAME_SET_RESULTS',
  (state, {result, players, winners, originalRoles, playerSecondaryTeamMapping}) => {
    // Reads from the inside out: each set works on the state that the call inside it returned,
    // starting with the emptied votings. KEY_PLAYERS is replaced as a whole, not merged, so a
    // player who is absent from the payload is gone afterwards.
    const next = set(
      set(
        set(
          changeVotings(state, voting => voting.clear()),
          KEY_GAME_RESULT,
          result,
        ),
        KEY_PLAYERS,
        players,
      ),
      KEY_WINNERS,
      winners,
    )
    // Goes on from next; starting again from state would lose the cleared votings, the result, the
    // players and the winners.
    return set(set(next, KEY_ORIGINAL_ROLES, originalRoles), KEY_SECONDARY_TEAM_INDICES, playerSecondaryTeamMapping)
  },
)
export const gameFinishedAwardSet = game.sets('GAME_SET_FINISHED_AWARD', {
  gameFinishedAward: KEY_GAME_FINISHED_AWARD,
})
export const claimDoubleXpOnReconnectSet = game.sets('GAME_SET_CLAIM_DOUBLE_XP_ON_RECONNECT', {
  claim: KEY_CLAIM_DOUBLE_XP_ON_RECONNECT,
})

interface HonorReceived {
  readonly awardedHonor: number
  readonly inventoryRewards?: readonly AwardedInventoryReward[] | undefined
}
/**
 * Adds to what is stored: 10 honor and then 5 more make 15, and the new rewards are joined to the
 * old ones. Sending the same payload twice therefore counts its honor twice. A payload without
 * rewards joins an empty list.
 */
export const awardedHonorAdded = game.on<HonorReceived>(
  'GAME_ADD_AWARDED_HONOR',
  (state, {awardedHonor, inventoryRewards = NO_REWARDS}) =>
    update(
      update(state, KEY_AWARDED_HONOR, honor => honor + awardedHonor),
      KEY_HONOR_REWARDS,
      rewards => joinLists(rewards, inventoryRewards),
    ),
)
/**
 * Takes totals, where awardedHonorAdded takes increments; the two write the same keys, so the
 * amounts must not be mixed up.
 */
export const awardedHonorSet = game.sets('GAME_SET_HONOR', {
  awardedHonor: KEY_AWARDED_HONOR,
  inventoryRewards: KEY_HONOR_REWARDS,
})
/**
 * The count is stored as given, not added up.
 */
export const honoredCountSet = game.sets('GAME_SET_HONORED_COUNT', {count: KEY_PLAYER_HONOR_COUNT})
