/*
 * Runs two changes to a player's challenges, claiming a reward and swapping a daily challenge,
 * through a shared test harness. Both cases spread the same setup: the world's clock is moved, one
 * won game is counted for the player, and challenges and inventory are loaded. Each case then adds
 * the action to dispatch and the request it belongs to.
 */
import {DAY} from '~/base/durations'
import {claimChallengeRewards, shuffleChallenge} from '~/challenges/operations/claim'
import {getChallengesProgress} from '~/challenges/operations/load'
import {KEY_CHALLENGES} from '~/challenges/state'
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedEmojiIds} from '~/inventory/state/inventory'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {advanceChallenges} from '../../server/core/challenges.ts'
import {villagers} from '../../server/core/villagers.ts'
import {loads, testChanges, type ChangeRow} from '../../tests/changes'

const challenges: Pick<ChangeRow, 'prepare' | 'load' | 'shows'> = {
  prepare({world, dispatch}) {
    // An hour into a day, so that no period ends during the test.
    world.clockShift += DAY - (world.now() % DAY) + DAY / 24
    const game = {team: 'VILLAGER', gridIdx: 0, hasWon: true, survived: false, days: 1} as const
    advanceChallenges(world, villagers(world).find(READY_PLAYER.id)!, game)
    return dispatch(getChallengesProgress(true))
  },
  load: loads(getChallengesProgress(true), loadInventory()),
  shows: state => [KEY_CHALLENGES(state), ownedEmojiIds(state)],
}
testChanges({
  'claiming a reward': {
    ...challenges,
    // Depends on the won game from prepare having completed a challenge: with an empty claimable
    // list, the index gives undefined.
    change: hub => claimChallengeRewards(hub.read(KEY_CHALLENGES)!.claimableChallenges()[0]!),
    request: 'POST /core/challenges/{id}/claimRewards',
  },
  'swapping a challenge': {
    ...challenges,
    change: hub => shuffleChallenge(hub.read(KEY_CHALLENGES)!.dailyChallengeProgresses[0]!.id),
    request: 'POST /core/challenges/{id}/shuffle',
  },
})
