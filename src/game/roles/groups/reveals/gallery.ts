/*
 * Plays the revealing roles either to the question they are asked or to what follows from the
 * answer. An action sent from seat 1 skips the presses when only the result matters.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, passSeconds, pressSeat} from '~/gallery/gameSteps'
import {press, row} from '~/gallery/steps'

/**
 * Day 2 in the discussion, the start for roles that reveal by day.
 */
const byDay = (role: string) => game({role, phase: 'day-discussion', day: 2})

/**
 * The prayer prays for seat 3 and the same seat is then shot, so the kill must follow the phase
 * step. The shadow wolf row also lets 12 seconds pass inside the next phase.
 */
export const rows = [
  row(SCREEN_GAME, 'mayor is asked', byDay('mayor'), press('common_reveal')),
  row(SCREEN_GAME, 'nutcracker marches', byDay('nutcracker'), act(1, 'nutcracker-reveal', {}), nextPhase),
  row(SCREEN_GAME, 'pacifist chooses', byDay('pacifist'), press('common_reveal')),
  row(
    SCREEN_GAME,
    'wolf pacifist has revealed',
    byDay('wolf-pacifist'),
    act(1, 'wolf-pacifist-reveal', id => ({playerId: id('seer')})),
  ),
  row(
    SCREEN_GAME,
    'loudmouth has chosen',
    game({role: 'loudmouth', day: 2}),
    act(1, 'loudmouth-select', id => ({playerId: id(3)})),
  ),
  row(SCREEN_GAME, 'bellringer chooses', game({role: 'bellringer', day: 2}), pressSeat(3), pressSeat(6)),
  row(SCREEN_GAME, 'prayer prays', game({role: 'prayer'}), pressSeat(3)),
  row(
    SCREEN_GAME,
    'prayer is heard',
    game({role: 'prayer'}),
    act(1, 'prayer-pray', id => ({playerId: id(3)})),
    nextPhase,
    kill(3, 'GUNNER'),
  ),
  row(
    SCREEN_GAME,
    'shadow wolf darkens the vote',
    byDay('shadow-wolf'),
    act(1, 'shadow-wolf-double-votes', {}),
    nextPhase,
    passSeconds(12),
  ),
  row(
    SCREEN_GAME,
    'illusionist can kill',
    game({role: 'illusionist'}),
    act(1, 'illusionist-delude', id => ({playerId: id(3)})),
    nextPhase,
  ),
]
