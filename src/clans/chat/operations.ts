/** What can be done with a line of the clan's chat, and the menu that offers it. */
import {type Alert, showAlert, showModal} from '~/base/modals'
import type {Operation, Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {deleteChatMessageForClan, pinChatMessageForClan} from '~/clans/operations/chat'
import type {ClanChatMessage} from '~/clans/records/chat'
import {mayInClan, KEY_OWN_CLAN, isClanCoLeader} from '~/clans/state/clan'
import {isUnsent} from '~/core/records/delivery'
import {Player} from '~/core/records/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {MODAL_REPORT_PLAYER} from '~/game/dialogIds'
import {featureFlag} from '~/settings/featureFlags/state'

/** A report sends this many of the newest lines along, so only one of them can be reported. */
export const REPORTED_MESSAGES = 100

/**
 * The values are matched by name in showLineMenu, so an action added here shows up only once that
 * menu has an entry for it.
 */
type LineAction = 'delete' | 'pin' | 'report'

/**
 * Decides from the line's delivery first, then its author, the feature flags and the viewer's
 * rights. The result may be empty. Its order has no effect on the menu, which only asks whether an
 * action is included.
 */
export const lineActions =
  ({playerId, isSystem, delivery}: ClanChatMessage, isRecent: boolean): Query<readonly LineAction[]> =>
  state => {
    // An unsent line can be deleted whatever the viewer's rank, so this comes before any check of
    // rights. It must also precede the next line, which would offer nothing for it.
    if (isUnsent(delivery)) return ['delete']
    // Any other delivery value that is set, and lines of the system, leave nothing to do.
    if (isSystem || delivery) return []
    const isOwn = playerId === ownPlayerId(state)
    const hasPins = featureFlag('season31ClanChangesEnabled')(state)
    const hasReports = featureFlag('reportClanChatAndPrivateMessagesEnabled')(state)
    // With the season flag off, a co-leader gets no delete button merely for having written the
    // line: false || !true is false. An ordinary member gets false || !false, which is true.
    const mayDeleteOwn = hasPins || !isClanCoLeader(state)

    const actions: LineAction[] = []
    if (mayInClan('deleteAnyMessage')(state) || (isOwn && mayDeleteOwn)) actions.push('delete')
    if (hasPins && mayInClan('pin')(state)) actions.push('pin')
    // A line without a playerId has nobody to report, and the viewer's own lines are left out.
    if (hasReports && isRecent && playerId && !isOwn) actions.push('report')
    return actions
  }

const reportMessage =
  (message: ClanChatMessage): Operation =>
  (dispatch, getState) => {
    // The author may have left the clan or the clan may not be loaded. The member is then
    // undefined, and the report still opens with the id from the message.
    const member = KEY_OWN_CLAN(getState())?.member(message.playerId)
    dispatch(
      showModal(MODAL_REPORT_PLAYER, {
        player: new Player({id: message.playerId, username: message.getFormattedAuthor(member)}),
        dateStr: message.date,
        isClanChatReport: true,
        maxReportedMessagesCount: REPORTED_MESSAGES,
      }),
    )
  }

export const showLineMenu =
  (message: ClanChatMessage, isRecent: boolean): Operation =>
  (dispatch, getState) => {
    // Worked out once, when the menu opens; later changes of rights do not alter a menu that is
    // already shown.
    const actions = lineActions(message, isRecent)(getState())
    const menu: Alert = {
      title: strings.message_action_question,
      msg: message.msg,
      negativeBtnText: strings.common_cancel,
      buttons: [
        actions.includes('pin') && {
          title: message.isPinned ? strings.clan_chat_unpin : strings.clan_chat_pin,
          // Label and operation use the same message object, so what is sent matches the wording
          // that was tapped.
          onPress: () => dispatch(pinChatMessageForClan(message)),
        },
        actions.includes('delete') && {
          title: strings.common_delete,
          onPress: () => dispatch(deleteChatMessageForClan(message)),
        },
        actions.includes('report') && {title: strings.common_report, onPress: () => dispatch(reportMessage(message))},
      ],
    }
    dispatch(showAlert(menu))
  }
