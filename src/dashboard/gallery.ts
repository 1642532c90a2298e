import {SCREEN_HOME} from '~/base/screenIds'
import {as, clock, flags, player, reset, row, see} from '~/gallery/steps'

export const rows = [
  row(SCREEN_HOME, 'Maren', reset(SCREEN_HOME)),
  row(SCREEN_HOME, 'newcomer', as('newcomer')),
  row(
    SCREEN_HOME,
    'steered',
    clock({days: 40}),
    player({level: 33, gems: 777}),
    flags({honorEnabled: false}),
    see('777'),
  ),
  row(SCREEN_HOME, 'veteran', as('veteran')),
]
