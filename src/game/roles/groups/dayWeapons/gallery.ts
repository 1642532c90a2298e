import {SCREEN_GAME} from '~/base/screenIds'
import {game} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'

export const rows = [
  row(
    SCREEN_GAME,
    'gunner aims',
    game({role: 'gunner', day: 2, phase: 'day-discussion', dead: [5]}),
    press('Bullets: 2'),
  ),
]
