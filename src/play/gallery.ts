import {SCREEN_PLAY} from '~/base/screenIds'
import {clickStartGame} from '~/dashboard/operations/startGame'
import {as, press, row, run} from '~/gallery/steps'
import {MODAL_GAME_LANGUAGE, MODAL_GAME_MODE_INTO} from '~/play/dialogIds'

const play = run(clickStartGame())

export const rows = [
  row(SCREEN_PLAY, 'newcomer', as('newcomer'), play),
  row(SCREEN_PLAY, 'veteran', as('veteran'), play),
  row(MODAL_GAME_MODE_INTO, 'advanced', as('veteran'), play, press('dashboard_advanced_game')),
  row(MODAL_GAME_LANGUAGE, 'quick game', play, press('game_language')),
]
