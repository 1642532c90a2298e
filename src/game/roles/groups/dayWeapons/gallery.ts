/*
 * Builds gallery rows for the roles that kill by day. Each row names the screen to be shown, a
 * title and the steps that bring a game to that moment, so the order of steps within a row
 * matters. The steps begin with a game and then press, tell or move on as a player or the server
 * would.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {game, nextPhase, pressSeat, tell} from '~/gallery/gameSteps'
import {press, row, withValue} from '~/gallery/steps'
import type {RoleId} from '~/game/protocol/kit'

/**
 * Starts on day 2 in the discussion; the RoleId type makes a misspelt role a compile error.
 */
const byDay = (role: RoleId) => game({role, day: 2, phase: 'day-discussion'})
/**
 * Shared opening of both marksman rows, spread into each. The shooting row adds three phase steps
 * before the shot is pressed.
 */
const hasMarked = [game({role: 'marksman'}), press('marksman_mark'), pressSeat(3)]

export const rows = [
  row(
    SCREEN_GAME,
    'gunner aims',
    game({role: 'gunner', day: 2, phase: 'day-discussion', dead: [5]}),
    press(withValue('role_gunner_bullets', 2)),
  ),
  row(SCREEN_GAME, 'priest aims', byDay('priest'), press(withValue('role_priest_holy_water', 1))),
  row(SCREEN_GAME, 'marksman has marked', ...hasMarked),
  row(
    SCREEN_GAME,
    'marksman shoots',
    ...hasMarked,
    nextPhase,
    nextPhase,
    nextPhase,
    press(withValue('common_shoot', 2)),
  ),
  row(SCREEN_GAME, 'vigilante reveals', byDay('vigilante'), press('common_reveal')),
  row(SCREEN_GAME, 'grave robber sees the target', game({role: 'grave-robber'})),
  row(
    SCREEN_GAME,
    'alchemist gives the red potion',
    game({role: 'alchemist', day: 2}),
    tell('alchemist-state', id => ({greenTargetId: id(3), redOwners: [id(6)]})),
    press(withValue('role_alchemist_red_potion_title', 1)),
  ),
  row(
    SCREEN_GAME,
    'bully has thrown',
    byDay('bully'),
    press(withValue('role_bully_rocks', 4)),
    pressSeat(3),
    press('common_throw'),
  ),
  row(SCREEN_GAME, 'judge convicts', byDay('judge'), press(withValue('role_judge_convict', 2))),
  row(SCREEN_GAME, 'party wolf aims', byDay('party-wolf'), press('common_kill')),
]
