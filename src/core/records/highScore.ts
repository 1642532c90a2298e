/** A list of the best players, with the looks of the first three. */
import {list, number, one, or, record, text, time} from '~/base/record'
import {EquippedItems} from '~/inventory/records/avatar'

/** `oldRank` is the place at the update before. */
class PlayerRank extends record({playerId: text, username: or(text, ''), xp: or(number, 0), oldRank: number}) {}

export class HighScore extends record({
  ranks: or(list(one(PlayerRank)), []),
  nextUpdate: time,
  rank1: one(EquippedItems),
  rank2: one(EquippedItems),
  rank3: one(EquippedItems),
}) {}
