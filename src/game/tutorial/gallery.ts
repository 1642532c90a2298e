import {SCREEN_GAME} from '~/base/screenIds'
import {press, reset, row, wait} from '~/gallery/steps'

export const rows = [
  row(
    SCREEN_GAME,
    'tutorial',
    reset(SCREEN_GAME, {tutorial: true}),
    wait(4000),
    press('tutorial_v2_player_lets_go'),
    wait(3500),
  ),
]
