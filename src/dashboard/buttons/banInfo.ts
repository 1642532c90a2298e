/** The ban that stands in the player's own record, while it runs and for two weeks after. */
import {DAY} from '~/base/durations'
import {showModal} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {labelled} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {MODAL_BANNED} from '~/support/dialogIds'
import {BanReason} from '~/support/reasons'
import {remainingTime} from '~/ui/indicators/TimerView'

/**
 * Counted in whole days that have passed since the end of the ban.
 */
const SHOWN_FOR_DAYS_AFTER = 14
/** These are told when a game refuses the player. */
const FOR_LEAVING: readonly string[] = [BanReason.SUICIDE, BanReason.SUICIDE_NOT_REDUCIBLE, BanReason.LOBBY_EXIT]
/**
 * Reasons that have no entry here get the general text in showBanInfo. Two reasons may share one
 * text, as the two for chat spam do.
 */
const REASON_TEXTS: Readonly<Record<string, TextKey>> = {
  [BanReason.CHAT_HATE]: 'report_reason_chat_hate',
  [BanReason.CHAT_SPAM]: 'report_reason_chat_spam',
  [BanReason.CHAT_SPAM_NOT_REDUCIBLE]: 'report_reason_chat_spam',
  [BanReason.CHAT_RACISM]: 'report_reason_chat_racism',
  [BanReason.GAME]: 'report_reason_game',
  [BanReason.USERNAME]: 'report_reason_username',
  [BanReason.ROSE_ABUSE]: 'report_reason_rose_abuse',
  [BanReason.PROFILE_MSG]: 'common_personal_msg',
  [BanReason.EMOJI]: 'ban_reason_emoji',
}

export const hasRecentBan: Query<boolean> = state => {
  const {banReason, bannedUntilTime = ''} = KEY_PLAYER(state) ?? {}
  // A player without a ban reason, or one who is not loaded yet, ends here, before any date is
  // parsed.
  if (!banReason || FOR_LEAVING.includes(banReason)) return false
  // While the ban runs the difference is negative and passes. Afterwards Math.trunc drops the part
  // of a day: 14.9 days count as 14 and still show, 15.0 do not. A time that cannot be parsed
  // gives NaN, and the comparison is then false.
  return Math.trunc((Date.now() - Date.parse(bannedUntilTime)) / DAY) <= SHOWN_FOR_DAYS_AFTER
}

export const showBanInfo = (): Operation => (dispatch, getState) => {
  const {banReason = '', bannedUntilTime = '', banReasonMsg} = KEY_PLAYER(getState()) ?? {}
  // Positive while the ban runs, negative once it is over. This sign picks the title, the order of
  // the lines and whether an appeal is offered.
  const remaining = Date.parse(bannedUntilTime) - Date.now()
  const hasExpired = remaining < 0
  const reason = labelled(strings.ban_reason, strings[REASON_TEXTS[banReason] ?? 'report_reason_other'])
  // An expired ban says so first and then names the reason; a running one names the reason and
  // then the time left.
  const lines = hasExpired ? [strings.ban_expired_msg, reason] : [reason, remainingTime(remaining)]
  // A missing or empty comment is shown as a dash, so that the label never stands alone.
  lines.push(labelled(strings.report_comment, banReasonMsg || '–'), strings.ban_help_info)
  dispatch(
    showModal(MODAL_BANNED, {
      title: hasExpired ? strings.ban_expired_title : strings.ban_info_title,
      msg: lines.join('\n\n'),
      canBanBeReduced: false,
      adLoaded: false,
      canAppeal: !hasExpired,
    }),
  )
}
