import {SCREEN_SETTINGS} from '~/base/screenIds'
import {answer, press, push, row} from '~/gallery/steps'
import {MODAL_BLOCKED_PLAYERS} from '~/support/dialogIds'

const settings = push(SCREEN_SETTINGS)

export const rows = [
  row(MODAL_BLOCKED_PLAYERS, 'one', settings, press('blocked_players')),
  row(MODAL_BLOCKED_PLAYERS, 'empty', settings, answer('/core/blockedPlayers', {body: []}), press('blocked_players')),
]
