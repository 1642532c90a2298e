/*
 * Plays the lone killers to their choosing screens, several of them across two nights.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row, withValue} from '~/gallery/steps'

/**
 * One full round of phases, from a night to the next.
 */
const nextNight = [nextPhase, nextPhase, nextPhase]

/**
 * Some presses depend on earlier ones. The bomber presses seat 7 twice, the second time to turn
 * the line. The siren first picks 3, 6 and 7, so seat 6 is already hers a night later, and the
 * blight marks seat 3 only after infecting it the night before.
 */
export const rows = [
  row(SCREEN_GAME, 'serial killer has chosen', game({role: 'serial-killer'}), pressSeat(6)),
  row(
    SCREEN_GAME,
    'arsonist douses',
    game({role: 'arsonist'}),
    press('role_arsonist_douse'),
    pressSeat(3),
    nextNight,
    press('role_arsonist_douse'),
    pressSeat(6),
  ),
  row(SCREEN_GAME, 'bomber turns the line', game({role: 'bomber'}), pressSeat(7), pressSeat(7)),
  row(SCREEN_GAME, 'cannibal eats two', game({role: 'cannibal'}), nextNight, pressSeat(3), pressSeat(6)),
  row(
    SCREEN_GAME,
    'siren drowns',
    game({role: 'siren'}),
    pressSeat(3),
    pressSeat(6),
    pressSeat(7),
    nextNight,
    pressSeat(6),
  ),
  row(
    SCREEN_GAME,
    'astronomer aims',
    game({role: 'astronomer', day: 2}),
    press(withValue('role_astronomer_meteors', 1)),
  ),
  row(
    SCREEN_GAME,
    'blight infects and marks',
    game({role: 'blight'}),
    pressSeat(3),
    nextNight,
    pressSeat(6),
    act(1, 'blight-mark-to-kill', id => ({playerId: id(3)})),
  ),
  row(SCREEN_GAME, 'headless horseman has chosen', game({role: 'headless-horseman'}), pressSeat(6)),
]
