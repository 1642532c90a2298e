/** The king's bucket goes from one dead player to the next, a step each evening. Each adds a candy, until one sends it home. */
import {onPlayer} from '../engine/abilities.ts'
import type {Game} from '../engine/game.ts'
import {choice, sharedMemory, uses} from '../engine/memory.ts'
import type {Conditions, Role} from '../engine/role.ts'
import type {Seat} from '../engine/seat.ts'
import {isDeadButPresent} from './giftBringers.ts'

/**
 * Buckets travel in a list shared by the whole game, so they move on by their holders' choices and
 * not the king's. At the end of the day the king's hook adds a new bucket, and the global hook
 * passes on those whose holder has picked somebody. The holder's commands are global and open to
 * whoever a bucket names as its holder. Sending a bucket home takes it off the list and gives the
 * king the use back.
 */
interface Bucket {
  readonly kingId: string
  holderId: string
  candies: number
}

const bucketsAtHome = uses('pumpkin-king', 1)
const firstHolder = choice('pumpkin-king')
const nextHolder = choice('pumpkin-king-holder')
const travelling = sharedMemory('pumpkin-king', (): {buckets: Bucket[]} => ({buckets: []}))

/**
 * If a player holds two buckets, the one earlier in the list is found.
 */
const bucketOf = (game: Game, holder: Seat) => travelling(game).buckets.find(({holderId}) => holderId === holder.id)
const asHolder: Conditions = {when: 'day', actor: 'any', ignoresBlock: true, if: (game, self) => !!bucketOf(game, self)}

function arrive(game: Game, bucket: Bucket, holder: Seat) {
  bucket.holderId = holder.id
  game.tell([holder], 'pumpkin-king-bucket-received', {countCandiesInBucket: bucket.candies})
  game.report([holder], 'pumpkin-king', 'role_pumpkin_king_bucket_received', bucket.candies)
}
function letGo(game: Game, bucket: Bucket, holder: Seat) {
  // A candy is added on leaving, not on arrival. A bucket passed on by two holders and sent home
  // by a third returns with 3.
  bucket.candies++
  // Cleared so that an old selection cannot send on a bucket this player receives later.
  nextHolder.clear(game, holder)
  game.tell([holder], 'pumpkin-king-player-bucket-sent', {})
}

function sendBack(game: Game, self: Seat) {
  const bucket = bucketOf(game, self)!
  letGo(game, bucket, self)
  // Taken off the list even if the king's seat is not found below, so the holder is rid of it
  // either way.
  travelling(game).buckets = travelling(game).buckets.filter(other => other !== bucket)
  const king = game.seatOf(bucket.kingId)
  if (!king) return
  // Refunds the use, so the king can send a new bucket, which starts again at 0 candies.
  bucketsAtHome.add(king)
  game.tell([king], 'pumpkin-king-bucket-back', {countCandiesInBucket: bucket.candies})
  game.report([king], 'pumpkin-king', 'role_pumpkin_king_bucket_back', bucket.candies)
}

export const pumpkinKing: Role = {
  id: 'pumpkin-king',
  commands: {
    'pumpkin-king-send-bucket': onPlayer(
      {when: 'day', needs: bucketsAtHome, target: isDeadButPresent},
      firstHolder.toggle,
    ),
  },
  view: (game, self) => ({
    'pumpkin-king-state': {
      candyBucketCount: bucketsAtHome.left(self),
      targetPlayerId: firstHolder.get(game, self)?.id,
    },
  }),
  onDayEnd(game, self) {
    const holder = firstHolder.get(game, self)
    // Choosing a holder costs nothing; the use is spent only when the day ends with a selection.
    if (!holder) return
    const bucket = {kingId: self.id, holderId: holder.id, candies: 0}
    bucketsAtHome.spend(game, self)
    travelling(game).buckets.push(bucket)
    game.tell([self], 'pumpkin-king-bucket-sent', {})
    arrive(game, bucket, holder)
  },
  global: {
    commands: {
      'pumpkin-king-send-bucket': onPlayer({...asHolder, target: 'dead'}, nextHolder.toggle),
      'pumpkin-king-send-bucket-back': {...asHolder, run: sendBack},
    },
    view(game, viewer) {
      const bucket = viewer && bucketOf(game, viewer)
      if (!bucket) return {}
      const targetPlayerId = nextHolder.get(game, viewer)?.id
      return {'pumpkin-king-own-bucket': {countCandiesInBucket: bucket.candies, targetPlayerId}}
    },
    onDayEnd(game) {
      for (const bucket of travelling(game).buckets) {
        const holder = game.seatOf(bucket.holderId)
        const next = holder && nextHolder.get(game, holder)
        // Without a selection the bucket stays where it is and gains no candy.
        if (!next) continue
        // Must come before `arrive`, so that the count told to the next holder includes this
        // candy.
        letGo(game, bucket, holder)
        arrive(game, bucket, next)
      }
    },
  },
}
