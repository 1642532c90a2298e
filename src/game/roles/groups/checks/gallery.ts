/*
 * Lists the gallery's scenes for roles that learn something about other players. Most rows share
 * one cast and one pair of targets, so the scenes differ mainly in the role played. Results that
 * come later are reached by phase steps placed after the presses.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, pressSeat} from '~/gallery/gameSteps'
import {press, row, see, wait, withValue} from '~/gallery/steps'
import {MODAL_INFORMATION_ROLE_RESULT} from '~/game/dialogIds'

/**
 * Three steps lead from one night to the next, through the day's discussion and voting; with
 * fewer, the analyst would not yet be in the night of rest.
 */
const nextNight = [nextPhase, nextPhase, nextPhase]
/**
 * Two players of different teams, so a comparison has a difference to show.
 */
const mixedPair = [pressSeat('werewolf'), pressSeat('doctor')]
/**
 * The cast is fixed because rows press seats by role: without a fool, for example, the aura seer's
 * row would have no such seat to press.
 */
const gameAs = (role: string) => game({role, roles: ['werewolf', 'doctor', 'fool', 'seer']})

/**
 * The last row names a dialog as its screen, since the notes open over the game. There the seer
 * checks before being killed, so that the apprentice has a result to read.
 */
export const rows = [
  row(SCREEN_GAME, 'seer finds a werewolf', game({role: 'seer'}), pressSeat('werewolf'), wait(500)),
  row(
    SCREEN_GAME,
    'seer finds a solo killer',
    game({role: 'seer', roles: ['werewolf', 'serial-killer', 'doctor', 'seer']}),
    pressSeat('serial-killer'),
    wait(500),
  ),
  row(SCREEN_GAME, 'aura seer meets an unknown aura', gameAs('aura-seer'), pressSeat('fool'), see('common_unknown')),
  row(SCREEN_GAME, 'detective compares', gameAs('detective'), mixedPair),
  row(SCREEN_GAME, 'evil detective has chosen', gameAs('evil-detective'), mixedPair),
  row(
    SCREEN_GAME,
    'evil detective learns a team',
    gameAs('evil-detective'),
    pressSeat('doctor'),
    pressSeat('seer'),
    nextPhase,
  ),
  row(SCREEN_GAME, 'analyst reads two auras', gameAs('analyst'), mixedPair),
  row(SCREEN_GAME, 'analyst rests', gameAs('analyst'), pressSeat('doctor'), pressSeat('seer'), nextNight),
  row(SCREEN_GAME, 'spy has a suspicious group', gameAs('spy'), mixedPair, pressSeat('seer'), nextPhase),
  row(SCREEN_GAME, 'spy looks closely', gameAs('spy'), mixedPair, pressSeat('seer'), nextNight, pressSeat('werewolf')),
  row(SCREEN_GAME, 'preacher guesses', gameAs('preacher'), pressSeat('doctor')),
  row(
    SCREEN_GAME,
    'preacher may reveal',
    gameAs('preacher'),
    pressSeat('doctor'),
    kill('doctor', 'WEREWOLVES_VOTE'),
    nextPhase,
    press(withValue('common_reveal', 1)),
  ),
  row(SCREEN_GAME, 'gambler bets', gameAs('gambler'), pressSeat('werewolf')),
  row(SCREEN_GAME, 'gambler wins the bet', gameAs('gambler'), pressSeat('werewolf'), press('team_werewolves')),
  row(SCREEN_GAME, 'pumpkin oracle counts', gameAs('pumpkin-oracle'), mixedPair, pressSeat('seer')),
  row(
    MODAL_INFORMATION_ROLE_RESULT,
    "seer apprentice reads the seer's notes",
    gameAs('seer-apprentice'),
    act('seer', 'seer-check', id => ({playerId: id('werewolf')})),
    kill('seer', 'WEREWOLVES_VOTE'),
    nextPhase,
    press('seer_app_notes'),
  ),
]
