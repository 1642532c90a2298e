/** Tells the player why there is no game for them now, and for how long. */
import {adRewardVisible} from '~/ads/state'
import {clockText, DAY} from '~/base/durations'
import {showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {dateAndTimeText, labelled, paragraphs} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {TemporaryBan} from '~/dashboard/records/temporaryBan'
import {questionAsked} from '~/dashboard/state'
import {KEY_ERROR_BANNED, bannedErrorSet} from '~/game/state/lobby'
import {MODAL_BANNED} from '~/support/dialogIds'
import {BanReason} from '~/support/reasons'

/** The notice at home has a list of its own: it names some that are not named here, and the other way round. */
const reasons: Readonly<Record<string, TextKey>> = {
  [BanReason.SUICIDE]: 'ban_reason_surrender',
  [BanReason.SUICIDE_NOT_REDUCIBLE]: 'ban_reason_surrender',
  [BanReason.CHAT_HATE]: 'report_reason_chat_hate',
  [BanReason.CHAT_SPAM]: 'report_reason_chat_spam',
  [BanReason.CHAT_SPAM_NOT_REDUCIBLE]: 'report_reason_chat_spam',
  [BanReason.CHAT_RACISM]: 'report_reason_chat_racism',
  [BanReason.DISCRIMINATION]: 'report_reason_discrimination',
  [BanReason.GAME]: 'report_reason_game',
  [BanReason.USERNAME]: 'report_reason_username',
  [BanReason.PROFILE_MSG]: 'common_personal_msg',
}
const reasonOf = (reason = '') => strings[reasons[reason] ?? 'report_reason_other']

/** Within the last day the clock says more than the date. */
function untilWhen(time: string | undefined) {
  const end = new Date(time ?? NaN)
  const left = end.getTime() - Date.now()
  if (Number.isNaN(left)) return undefined
  return left >= 0 && left < DAY
    ? labelled(strings.ban_time_left, clockText(left))
    : strings.formatString(strings.ban_info_until, dateAndTimeText(end))
}

export const watchAdToReduceBan = (): Operation<Promise<boolean>> => async dispatch =>
  dispatch((await import('~/ads/operations')).showAd('BAN_TIME'))

export const showTemporaryBannedErrorModal =
  ({bannedUntilTime, banReason, banReasonMsg}: TemporaryBan): Operation =>
  (dispatch, getState) => {
    const until = untilWhen(bannedUntilTime)
    if (banReason === BanReason.LOBBY_EXIT) {
      const question = {
        id: 'ban',
        title: strings.ban_exit_lobby_title,
        msg: paragraphs(strings.ban_exit_lobby_msg, until),
        positiveBtnText: strings.common_ok,
      }
      return void dispatch(questionAsked({question}))
    }
    const canBanBeReduced = banReason === BanReason.SUICIDE
    const adLoaded = adRewardVisible(getState())
    const offersAd = adLoaded && canBanBeReduced
    const hasSurrendered = canBanBeReduced || banReason === BanReason.SUICIDE_NOT_REDUCIBLE
    const msg = paragraphs(
      labelled(strings.ban_reason, reasonOf(banReason)),
      until,
      banReasonMsg && labelled(strings.ban_comment, banReasonMsg),
      offersAd && strings.ban_reduce_time_info,
      !hasSurrendered && strings.ban_help_info,
    )
    dispatch(
      showModal(MODAL_BANNED, {
        title: strings.ban_title,
        msg,
        canBanBeReduced,
        adLoaded,
        canAppeal: !hasSurrendered,
      }),
    )
  }

/** A game has sent the player home because of a ban: it is told once. */
export const tellOfBan = (): Operation => (dispatch, getState) => {
  const ban = TemporaryBan.fromObject(KEY_ERROR_BANNED(getState()))
  if (!ban) return
  dispatch(bannedErrorSet({}))
  dispatch(showTemporaryBannedErrorModal(ban))
}
