/*
 * Describes the pictures of the lobby and its dialogs as rows, each naming a screen or dialog, a
 * variant and the steps that lead there. Shared step lists such as the hosted game are defined
 * once and reused, so a change to one alters every row built on it.
 */
import {showModal} from '~/base/modals'
import {SCREEN_LOBBY} from '~/base/screenIds'
import {game, passSeconds} from '~/gallery/gameSteps'
import {as, press, row, run, see, step, type, world, pressAtHome} from '~/gallery/steps'
import {send} from '~/game/send'
import {MODAL_INVITE_FRIENDS, MODAL_JOIN_GAME_INVITATIONS, MODAL_ONLY_FEW_PLAYERS_ONLINE} from '~/lobby/dialogIds'
import {clickPlayWithFriends} from '~/play/operations/enterGame'

const still = world('/game', {still: true, seed: 4})
const hosting = [still, run(clickPlayWithFriends()), see('lobby_start_game')]
const invite = press('common_invite')
/**
 * Sends the invitations directly instead of pressing through the dialog, so the row shows the
 * lobby itself. The loop sits in a function handed to the step rather than running as the module
 * loads.
 */
const inviteResidents = step(() => {
  for (const number of [1, 2, 3, 5]) send('friends-game-invite-player', {targetPlayerId: `resident-${number}`})
})
const invitations = [as('veteran'), still, ...pressAtHome('home_invitation')]

export const rows = [
  row(SCREEN_LOBBY, 'host of a friends game', hosting, inviteResidents, passSeconds(8), type('chat_write', 'Ready?')),
  row(SCREEN_LOBBY, 'guest', invitations, press('common_join'), see('control_roles')),
  row(MODAL_INVITE_FRIENDS, 'friends', hosting, invite),
  row(MODAL_INVITE_FRIENDS, 'clan', as('veteran'), hosting, invite, press('common_clan')),
  row(MODAL_INVITE_FRIENDS, 'no friends', as('newcomer'), hosting, invite),
  row(MODAL_JOIN_GAME_INVITATIONS, 'two', invitations),
  row(
    MODAL_ONLY_FEW_PLAYERS_ONLINE,
    'German',
    game({phase: 'lobby', params: {gameMode: 'de'}}),
    run(showModal(MODAL_ONLY_FEW_PLAYERS_ONLINE)),
  ),
]
