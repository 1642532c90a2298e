/*
 * Reads the log of skill changes and supplies the texts for showing one entry. The role and the
 * game result are looked up from the ids in the entry each time they are asked for, so the record
 * itself holds plain values.
 */
import {twoDigits} from '~/base/durations'
import {number, or, record, text, time} from '~/base/record'
import {strings, type TextKey} from '~/base/texts/strings'
import {GameResult} from '~/game/records/results'
import {findRoleById} from '~/roles/records/all'

const skillPointsTransactionTypes: {readonly [type: string]: TextKey | undefined} = {
  WIN: 'ranked_sp_type_win',
  LOSS: 'ranked_sp_type_loss',
  BAN_RESET: 'ranked_sp_type_ban_reset',
  NEW_SEASON: 'ranked_sp_type_new_season',
}
/**
 * Matches a closing `Z` or an offset such as `+02:00` or `+0200`.
 */
const HAS_ZONE = /(Z|[+-]\d\d:?\d\d)$/

/** One change of the own skill. */
export class SkillPointsTransaction extends record({
  amount: or(number, 0),
  creationTime: or(time, ''),
  type: or(text, ''),
  roleId: text,
  resultStatus: text,
}) {
  /** Newest first. */
  static fromArrayObject(list: unknown) {
    // No times are compared here: the order is right because the list arrives oldest first.
    return SkillPointsTransaction.fromObjectArray(list).reverse()
  }
  get role() {
    return findRoleById(this.roleId)
  }
  get gameResult() {
    return this.resultStatus ? new GameResult({status: this.resultStatus}) : undefined
  }
  /** A new season sets the skill and adds nothing. */
  get amountPrefix() {
    // A loss such as -12 brings its own sign, and 0 gets none.
    return this.type !== 'NEW_SEASON' && this.amount > 0 ? '+' : ''
  }
  getTypeText() {
    // A type outside the table gives the fixed word 'unknown'.
    const key = skillPointsTransactionTypes[this.type]
    return key ? strings[key] : 'unknown'
  }
  /** "2024.03.07, 9:05" in local time. A time without a zone is UTC. */
  getTimeText() {
    const date = new Date(HAS_ZONE.test(this.creationTime) ? this.creationTime : `${this.creationTime}Z`)
    if (Number.isNaN(date.getTime())) return '-'
    const day = `${date.getFullYear()}.${twoDigits(date.getMonth() + 1)}.${twoDigits(date.getDate())}`
    return `${day}, ${date.getHours()}:${twoDigits(date.getMinutes())}`
  }
}
