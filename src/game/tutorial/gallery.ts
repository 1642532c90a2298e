/*
 * Two rows on the game screen, each from a fresh tutorial: one presses the opening answer, the
 * other seats everyone and dispatches the win without a check or vote.
 */
import {SCREEN_GAME} from '~/base/screenIds'
import {press, reset, row, run, see, wait} from '~/gallery/steps'
import {winTutorial} from '~/game/tutorial/operations'
import {tutorialSetPlayers} from '~/game/tutorial/table'

export const rows = [
  row(
    SCREEN_GAME,
    'tutorial',
    reset(SCREEN_GAME, {tutorial: true}),
    wait(4000),
    press('tutorial_v2_player_lets_go'),
    wait(3500),
  ),
  row(
    SCREEN_GAME,
    'tutorial won',
    reset(SCREEN_GAME, {tutorial: true}),
    wait(4000),
    run(tutorialSetPlayers(4)),
    run(winTutorial()),
    see('common_victory'),
  ),
]
