import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, nextPhase} from '~/gallery/gameSteps'
import {row} from '~/gallery/steps'

export const rows = [
  row(
    SCREEN_GAME,
    'time traveler is ready to go back',
    game({role: 'time-traveler', day: 3}),
    act(1, 'time-traveler-activate', {active: true}),
  ),
  row(
    SCREEN_GAME,
    'time traveler turns back time',
    game({role: 'time-traveler', day: 3}),
    act(1, 'time-traveler-activate', {active: true}),
    nextPhase,
  ),
]
