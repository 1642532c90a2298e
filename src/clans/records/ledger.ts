/** What goes into and out of the clan's treasury. */
import {flag, list, number, or, record, text, time} from '~/base/record'
import {strings} from '~/base/texts/strings'

const TYPE_LABELS = {
  CREATE_CLAN: 'clan_create',
  DONATE: 'common_donation',
  REVERT_DONATE: 'common_refunded',
  CLAN_QUEST: 'common_quest',
  CLAN_ICON: 'common_icon',
  CLAN_QUEST_SHUFFLE: 'clan_quests_shuffle',
  CLAN_QUEST_SKIP_WAIT: 'clan_quest_skip_wait',
  CLAN_QUEST_CLAIM_TIME: 'common_claim_time',
} as const
export type TransactionType = keyof typeof TYPE_LABELS

export const ClanGoldTransactionTypes = {
  ALL: Object.keys(TYPE_LABELS) as readonly TransactionType[],
  getStringForType: (type: string) =>
    Object.hasOwn(TYPE_LABELS, type) ? strings[TYPE_LABELS[type as TransactionType]] : type,
}

/** Amounts are signed: above zero flows into the treasury. */
export class ClanGoldTransaction extends record({
  id: or(text, ''),
  gold: or(number, 0),
  gems: or(number, 0),
  playerId: text,
  clanQuestId: text,
  type: or(text, ''),
  playerUsername: text,
  playerBotOwnerUsername: text,
  creationTime: time,
  comment: text,
}) {
  get amount() {
    return this.gems || this.gold
  }
}

/** Among the filter's members: the entries that name no player, which are the leadership's doing. */
export const LEADER_ENTRIES = 'leader'

/** An absent list restricts nothing; an empty one lets nothing pass. */
export class ClanGoldTransactionsFilter extends record({
  members: list(text),
  types: list(text),
  negative: or(flag, true),
  positive: or(flag, true),
  gems: or(flag, true),
  gold: or(flag, true),
}) {
  static createDefault() {
    return new ClanGoldTransactionsFilter()
  }
  matches({gold, gems, amount, playerId = LEADER_ENTRIES, type}: ClanGoldTransaction) {
    if ((gold && !this.gold) || (gems && !this.gems)) return false
    if ((amount > 0 && !this.positive) || (amount < 0 && !this.negative)) return false
    return (this.members?.includes(playerId) ?? true) && (this.types?.includes(type) ?? true)
  }
}

/** What a member has donated or earned within a period. */
export class MemberFigures extends record({
  playerId: or(text, ''),
  gold: or(number, 0),
  gems: or(number, 0),
  xp: or(number, 0),
}) {}
export interface Donated {
  readonly gold: number
  readonly gems: number
}
