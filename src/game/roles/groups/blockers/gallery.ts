import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'

const jailersDay = game({role: 'jailer', phase: 'day-voting'})

export const rows = [
  row(SCREEN_GAME, 'jailer chooses', jailersDay, press('role_jailer_choose_prisoner')),
  row(SCREEN_GAME, 'jailer has chosen', jailersDay, press('role_jailer_choose_prisoner'), pressSeat(3)),
  row(
    SCREEN_GAME,
    'jailer questions the prisoner',
    jailersDay,
    press('role_jailer_choose_prisoner'),
    pressSeat(3),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'jailed by the jailer',
    game({roles: ['jailer'], phase: 'day-voting'}),
    act('jailer', 'jailer-select', id => ({playerId: id(1)})),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'jailer holds a packmate',
    game({role: 'werewolf', roles: ['jailer', 'werewolf', 'werewolf'], phase: 'day-voting'}),
    act('jailer', 'jailer-select', id => ({playerId: id('werewolf')})),
    nextPhase,
  ),
]
