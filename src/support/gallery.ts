import {modalActionCreators} from '~/base/modals'
import {SCREEN_SETTINGS} from '~/base/screenIds'
import {showTemporaryBannedErrorModal} from '~/dashboard/operations/ban'
import {TemporaryBan} from '~/dashboard/records/temporaryBan'
import {answer, press, push, row, run, world} from '~/gallery/steps'
import {
  MODAL_BANNED,
  MODAL_BLOCKED_PLAYERS,
  MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO,
  MODAL_RATE_APP,
  MODAL_SUPPORT_PIN,
} from '~/support/dialogIds'

const settings = push(SCREEN_SETTINGS)
const proof = '<p><b>4 Maren</b> only an idiot would vote for me</p><p><b>9 Quill</b> Please stay friendly</p>'
const banned = world('/ban', {proof})
const banNotice = run(
  showTemporaryBannedErrorModal(new TemporaryBan({banReason: 'CHAT_HATE', bannedUntilTime: '2099-05-01T12:00:00Z'})),
)

export const rows = [
  row(MODAL_BLOCKED_PLAYERS, 'one', settings, press('blocked_players')),
  row(MODAL_BLOCKED_PLAYERS, 'empty', settings, answer('/core/blockedPlayers', {body: []}), press('blocked_players')),
  row(MODAL_BANNED, 'for insults', banned, banNotice),
  row(
    MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO,
    'one log',
    run(modalActionCreators.showModal(MODAL_GUARDIAN_PRESELECTED_MESSAGES_INFO, {logsToShow: [proof]})),
  ),
  row(MODAL_SUPPORT_PIN, 'valid', settings, press('settings_support_pin')),
  row(MODAL_RATE_APP, 'asked', run(modalActionCreators.showModalDeprecated({modalId: MODAL_RATE_APP}))),
]
