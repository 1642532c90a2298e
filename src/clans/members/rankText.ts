/*
 * Turns a clan rank into the words shown beneath a member's name.
 */
import {strings} from '~/base/texts/strings'
import type {ClanRank} from '~/clans/records/rights'

/** Nothing for a plain member. */
export function rankText(rank: ClanRank | undefined) {
  if (rank === 'leader') return strings.common_leader
  return rank === 'coLeader' ? strings.common_co_leader : undefined
}
