/*
 * Lists states of the game screen and its dialogs, each with the steps that lead there. A row
 * names the screen or dialog, labels the state and then gives its steps: `game` sets the scene,
 * and later ones press buttons, send events, kill a player or open a dialog. Each row has its own
 * `game(...)` call, so none builds on the row before it.
 */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {SCREEN_GAME} from '~/base/screenIds'
import {act, game, kill, nextPhase, tell} from '~/gallery/gameSteps'
import {press, row, run, see, world} from '~/gallery/steps'
import {MODAL_GAME_SERVER_RESTARTING} from '~/game/dialogIds'
import {votingIds} from '~/game/protocol/ids'
import {MODAL_FAQ, MODAL_SHARE_CAPTURE, MODAL_SUICIDE} from '~/game/screen/dialogIds'
import {help} from '~/game/screen/navbar/entries'

const restarting = MODAL_GAME_SERVER_RESTARTING
/**
 * The last row passes this under the key that the share dialog reads, so that its preview has an
 * address.
 */
const imageToShare = `${config.api.cosmeticsCdnUrl}/promos/harvest.png`

/**
 * Callbacks get `id` to address players by number or by role: `id(1)` is the target of the vote,
 * `id('doctor')` the one whose role is revealed. Order within a row counts: the unknown role is
 * told after the reveal is set up, and where there is a `see` it comes last, naming what the steps
 * should have led to.
 */
export const rows = [
  row(SCREEN_GAME, 'lobby', game({phase: 'lobby'})),
  row(
    SCREEN_GAME,
    'watching the lobby',
    game({phase: 'lobby'}),
    press('common_spectate', 'common_spectate'),
    see('lobby_take_seat'),
  ),
  row(SCREEN_GAME, 'list of players', game({phase: 'day-discussion', day: 2, dead: [4]}), press('show-players')),
  row(SCREEN_GAME, 'reveal', game({role: 'seer', phase: 'reveal'})),
  row(
    SCREEN_GAME,
    'reveal of a role of a newer version',
    game({phase: 'reveal'}),
    tell('game-own-role', () => ({role: 'role-of-next-version'})),
    see('game_refused_outdated'),
  ),
  row(SCREEN_GAME, 'night', game()),
  row(SCREEN_GAME, 'discussion', game({phase: 'day-discussion', day: 2, dead: [4, 11], after: 30})),
  row(SCREEN_GAME, 'vote', game({phase: 'day-voting', day: 2, dead: [4, 11], after: 15})),
  row(SCREEN_GAME, 'vote of 25', game({seats: 25, phase: 'day-voting', after: 15})),
  row(SCREEN_GAME, 'dead', game({seats: 9, phase: 'day-discussion'}), kill(1), nextPhase),
  row(
    SCREEN_GAME,
    'killed',
    game({day: 2, roles: ['serial-killer']}),
    kill(1, 'SERIAL_KILLER'),
    nextPhase,
    see('own-death'),
  ),
  row(
    SCREEN_GAME,
    'voted against',
    game({phase: 'day-voting'}),
    act(2, 'game-vote', id => ({voting: votingIds.VOTING_DAY_VILLAGE, targetPlayerId: id(1)})),
  ),
  row(
    SCREEN_GAME,
    'role revealed',
    game({phase: 'day-discussion'}),
    tell('game-role-revealed', id => ({playerId: id('doctor'), roleId: 'doctor'})),
  ),
  row(MODAL_SUICIDE, 'alive', game(), press('quit-game')),
  row(MODAL_FAQ, 'in a game', game(), run(help.run())),
  row(restarting, 'notice', game(), world('/restart', {}), run(showModal(restarting))),
  row(MODAL_SHARE_CAPTURE, 'a picture', game(), run(showModal(MODAL_SHARE_CAPTURE, {imageToShare}))),
]
