/** Sends a candy bucket among the dead. Its holder, usually dead and of any role, passes it on or sends it back. */
import {UNCHANGED, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {armedAbility, buttonAbility, type Tap} from '~/game/roles/kit/ability'
import type {Question} from '~/game/roles/kit/ask'
import {playerOfDay} from '~/game/roles/kit/choice'
import {eventCounter} from '~/game/roles/kit/events'
import {allOf, isOpenDay} from '~/game/roles/kit/gates'
import type {RoleState} from '~/game/roles/kit/role'
import {switchOfDay} from '~/game/roles/kit/switches'
import {deadPlayer, except, hasId, matchingAll} from '~/game/roles/kit/targets'
import {send} from '~/game/send'
import {KEY_DAY} from '~/game/state/phase'
import {canPerformDayAction} from '~/game/state/queries/effects'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {deadPlayersWhoAreConnected, playerIsConnected} from '~/game/state/queries/people'
import {game} from '~/game/state/slice'

/**
 * The king starts with one bucket, while a player holds none until one arrives. The two counts are
 * separate because the king's own supply and a bucket received from others are used by different
 * abilities.
 */
const KEY_PUMPKIN_KING_BUCKET_COUNT = game.key('pumpkin-king-bucket-count', 1)
const KEY_PUMPKIN_KING_PLAYER_BUCKET_COUNT = game.key('pumpkin-king-player-bucket-count', 0)
/** In the bucket that has arrived last. */
export const KEY_PUMPKIN_KING_COUNT_CANDIES_IN_BUCKET = game.key<number>('pumpkin-king-count-candies-in-bucket')

const setState = game.sets('PUMPKIN_KING_SET_STATE', {candyBucketCount: KEY_PUMPKIN_KING_BUCKET_COUNT})
const setHeldBuckets = game.sets('PUMPKIN_KING_SET_PLAYER_BUCKETS', {count: KEY_PUMPKIN_KING_PLAYER_BUCKET_COUNT})
const setCandies = game.sets('PUMPKIN_KING_SET_CANDIES', {
  countCandiesInBucket: KEY_PUMPKIN_KING_COUNT_CANDIES_IN_BUCKET,
})
export const arrivals = eventCounter('pumpkin-king-buckets-received', 'PUMPKIN_KING_BUCKET_RECEIVED')

export const holdsBucket: Query<boolean> = state => KEY_PUMPKIN_KING_PLAYER_BUCKET_COUNT(state) > 0
const kingHasBucket: Query<boolean> = state => KEY_PUMPKIN_KING_BUCKET_COUNT(state) > 0
/**
 * The king needs the gate for day actions, but a holder just an open day. No test for being alive
 * may be added to the second one, since the holder is usually dead.
 */
const canGiveBucket = allOf(kingHasBucket, canPerformDayAction)
const playerCanGiveBucket = allOf(holdsBucket, isOpenDay)
/**
 * A dead player who is connected is part of the number and cannot be the target, so one more is
 * needed. With one connected dead player, a living king has a target (1 > 0), while a holder who
 * is that player has none (1 > 1 is false).
 */
const hasPossibleTarget: Query<boolean> = state => deadPlayersWhoAreConnected(state) > (selfIsAlive(state) ? 0 : 1)

/**
 * The second test ignores the player and asks whether the king may give at all, so a bucket count
 * of 0 rules out all players at once.
 */
const firstHolder = playerOfDay(
  'pumpkin-king-target-selected',
  'pumpkin-king-target-selected-day',
  'PUMPKIN_KING_TARGET_SELECTED',
  {among: matchingAll(deadPlayer, () => canGiveBucket)},
)
const nextHolder = playerOfDay(
  'pumpkin-king-player-target-selected',
  'pumpkin-king-player-target-selected-day',
  'PUMPKIN_KING_PLAYER_TARGET_SELECTED',
  {among: matchingAll(deadPlayer, () => playerCanGiveBucket)},
)

/**
 * Choosing a player raises no question, but taking the choice back does. The positive button
 * deselects, and the negative one, labelled as an OK, leaves the choice as it is.
 */
function askBeforeDeselect({isDeselect}: Tap): Question | undefined {
  if (!isDeselect) return undefined
  return {
    title: strings.role_pumpkin_king_name,
    msg: strings.role_pumpkin_king_player_selected_hint,
    positiveBtnText: strings.common_deselect,
    negativeBtnText: strings.common_ok,
    image: 'pumpkinking_candybucket_5_sticker',
  }
}

/**
 * The common part of giving and passing on. Both send the same message with just the target, so it
 * does not say whether the king or a later holder is sending.
 */
const handOver = {
  deselectsUnarmed: true,
  question: askBeforeDeselect,
  send: ({playerId}: Tap) => send('pumpkin-king-send-bucket', {playerId}),
}

export const giveBucket = armedAbility({
  ...handOver,
  armed: switchOfDay('pumpkin-king-selection-active-day', 'PUMPKIN_KING_SET_GIVE_ACTIVE_DAY'),
  when: allOf(canGiveBucket, hasPossibleTarget),
  targets: matchingAll(deadPlayer, playerIsConnected),
  choice: firstHolder,
})

/**
 * Leaves out the own player, who as a dead holder would otherwise be among the dead targets. Its
 * armed switch and its choice are separate from the king's, so a king who also holds a bucket can
 * use the two abilities independently.
 */
export const passOn = armedAbility({
  ...handOver,
  armed: switchOfDay('pumpkin-king-player-selection-active-day', 'PUMPKIN_KING_PLAYER_SET_GIVE_ACTIVE_DAY'),
  when: allOf(playerCanGiveBucket, hasPossibleTarget),
  targets: matchingAll(deadPlayer, except(hasId(ownPlayerId))),
  choice: nextHolder,
})

/**
 * Needs no target and no hasPossibleTarget, so a holder with nobody to pass the bucket to can
 * still return it.
 */
export const sendBack = buttonAbility({
  when: playerCanGiveBucket,
  question: () => ({
    title: strings.common_send_back,
    msg: strings.role_pumpkin_king_send_bucket_back_hint,
    positiveBtnText: strings.common_send_back,
    image: 'pumpkinking_sendback_sticker',
  }),
  send: () => send('pumpkin-king-send-bucket-back'),
})

/**
 * When the king's snapshot leaves the target UNCHANGED, the day must stay too, or an old target
 * would be stamped with today. For a player's own bucket, undefined candies mean no bucket, but 0
 * candies still mean an empty one that is held, so the count becomes 1. On arrival the candies are
 * listed before the counter is raised, because the announcement picks its image by them.
 */
export const events = {
  'pumpkin-king-state': ({candyBucketCount, targetPlayerId}, state) => [
    setState({candyBucketCount}),
    firstHolder.setState({targetPlayerId, day: targetPlayerId === UNCHANGED ? UNCHANGED : KEY_DAY(state)}),
  ],
  'pumpkin-king-own-bucket': ({countCandiesInBucket, targetPlayerId}, state) => [
    setHeldBuckets({count: countCandiesInBucket === undefined ? 0 : 1}),
    nextHolder.setState({targetPlayerId, day: KEY_DAY(state)}),
  ],
  'pumpkin-king-bucket-sent': () => setState({candyBucketCount: 0}),
  'pumpkin-king-bucket-received': bucket => [setCandies(bucket), setHeldBuckets({count: 1}), arrivals.happened()],
  'pumpkin-king-player-bucket-sent': () => setHeldBuckets({count: 0}),
  'pumpkin-king-bucket-back': bucket => [setCandies(bucket), arrivals.happened()],
} satisfies RoleState['events']
