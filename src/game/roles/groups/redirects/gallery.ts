/*
 * Plays roles that redirect, undo or bring back to the moments the gallery shows. Some rows show
 * the same event from the other side: the werewolf fan and the locksmith then act on seat 1, the
 * player's own.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row, withValue} from '~/gallery/steps'

/**
 * The two time traveler rows differ by a single phase step: without it the power is only armed,
 * with it time turns back. The violinist and the wolf summoner both need a death first, so an
 * alpha werewolf is put in the cast and killed before the press that depends on it. For the
 * flagger, seat 3 is pressed before seat 10.
 */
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
  row(
    SCREEN_GAME,
    'time-traveling wolf is asked',
    game({role: 'wolf-time-traveler', day: 3}),
    press(withValue('role_time_traveler_ability_hint_title', 1)),
  ),
  row(
    SCREEN_GAME,
    'werewolf fan guesses',
    game({role: 'werewolf-fan', day: 2, phase: 'day-discussion'}),
    press('common_reveal'),
    press('common_ok'),
  ),
  row(
    SCREEN_GAME,
    'werewolf fan is found',
    game({role: 'werewolf', roles: ['werewolf-fan'], day: 2, phase: 'day-discussion'}),
    act('werewolf-fan', 'werewolf-fan-select', id => ({playerId: id(1)})),
  ),
  row(
    SCREEN_GAME,
    'flagger redirects',
    game({role: 'flagger', day: 2}),
    press(withValue('role_flagger_redirect', 2)),
    pressSeat(3),
    pressSeat(10),
  ),
  row(
    SCREEN_GAME,
    'violinist hears a mourner',
    game({role: 'violinist', phase: 'day-voting', roles: ['werewolf', 'alpha-werewolf']}),
    kill('alpha-werewolf'),
    nextPhase,
    pressSeat('werewolf'),
  ),
  row(
    SCREEN_GAME,
    'wolf summoner picks a werewolf',
    game({role: 'wolf-summoner', day: 2, roles: ['alpha-werewolf']}),
    kill('alpha-werewolf'),
    press(withValue('common_revive', 1)),
  ),
  row(
    SCREEN_GAME,
    'locksmith has locked a door',
    game({role: 'locksmith'}),
    press('role_locksmith_lock'),
    pressSeat(3),
  ),
  row(
    SCREEN_GAME,
    'locksmith has been here',
    game({roles: ['locksmith']}),
    act('locksmith', 'locksmith-lock', id => ({playerId: id(1)})),
    nextPhase,
  ),
  row(
    SCREEN_GAME,
    'anarchist revolts',
    game({role: 'anarchist', phase: 'day-discussion'}),
    act(1, 'anarchist-revolt', {}),
    nextPhase,
  ),
]
