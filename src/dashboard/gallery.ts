import {SCREEN_HOME} from '~/base/screenIds'
import {as, reset, row} from '~/gallery/steps'

export const rows = [
  row(SCREEN_HOME, 'Maren', reset(SCREEN_HOME)),
  row(SCREEN_HOME, 'newcomer', as('newcomer')),
  row(SCREEN_HOME, 'veteran', as('veteran')),
]
