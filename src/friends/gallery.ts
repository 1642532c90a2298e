/*
 * Lists states of the friends area's screens and dialogs as gallery rows. A row names the screen
 * or dialog, gives the state a label and then the steps that lead to it, in the order they have to
 * happen. Steps that set the stage, such as as, flags or player, stand before the ones that open
 * something. Two helpers hold the openings that rows share, one for the drawer and one for a
 * private chat.
 */
import {SCREEN_HOME, SCREEN_PRIVATE_CHAT, SCREEN_SEARCH_FRIEND, SCREEN_SETTINGS} from '~/base/screenIds'
import {
  MODAL_FRIENDS_PRIVACY_SETTINGS,
  MODAL_INVITE_FRIENDS_REWARDS,
  MODAL_OLD_PALS_NEW_HOWLS_INFO,
  MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS,
  MODAL_SORT_FRIENDS,
} from '~/friends/dialogIds'
import {openFriendsDrawer} from '~/friends/operations/drawer'
import {sendPrivateChatMessage} from '~/friends/operations/privateChat'
import {selectionToggled} from '~/friends/state/drawer'
import {showModal} from '~/base/modals'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {answer, as, flags, press, push, row, run, see, step, type, player} from '~/gallery/steps'

/**
 * Kept as an array so that a row can spread it. The drawer opens first, and the buttons pressed
 * afterwards are inside it.
 */
const drawer = [run(openFriendsDrawer()), see('friends_find')]
/**
 * Which resident is given decides the state that appears: resident-2 has the event running,
 * resident-4 an invitation, resident-13 a friend request.
 */
const chat = (friendId: string) => push(SCREEN_PRIVATE_CHAT, {friendId})

/**
 * In the last row the order counts: the chat opens and its line is seen, then the POST is set to
 * give 500, and only then is the message sent, so that it is the sending that fails.
 */
export const rows = [
  row(SCREEN_HOME, 'friends drawer', as('veteran'), run(openFriendsDrawer('resident-1')), see('friends_find')),
  row(SCREEN_HOME, 'friends selected', ...drawer, run(selectionToggled({id: 'resident-1'})), see('friends_remove')),
  row(MODAL_SORT_FRIENDS, 'default', ...drawer, press('friends_sort')),
  row(
    MODAL_FRIENDS_PRIVACY_SETTINGS,
    'with privacy',
    flags({profileCustomizationEnabled: false}),
    ...drawer,
    press('your_status', 'blocked_players'),
  ),
  row(SCREEN_SEARCH_FRIEND, 'start', ...drawer, press('friends_find')),
  row(SCREEN_SEARCH_FRIEND, 'hits', push(SCREEN_SEARCH_FRIEND), type('common_search', 'Bryony')),
  row(
    MODAL_INVITE_FRIENDS_REWARDS,
    'five invited',
    as('veteran'),
    push(SCREEN_SETTINGS),
    press('invite_friends_rewards'),
  ),
  row(MODAL_OLD_PALS_NEW_HOWLS_INFO, 'running', chat('resident-2'), press('glyph_info_circle')),
  row(MODAL_OLD_PALS_NEW_HOWLS_INFO, 'invited', as('veteran'), chat('resident-4'), press('glyph_info_circle')),
  row(
    MODAL_OLD_PALS_NEW_HOWLS_INFO,
    'too low a level',
    player({level: 2}),
    chat('resident-2'),
    press('glyph_info_circle'),
  ),
  row(MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS, 'one', as('veteran'), run(showModal(MODAL_OLD_PALS_NEW_HOWLS_INVITATIONS))),
  row(SCREEN_PRIVATE_CHAT, 'request', chat('resident-13'), see('friend_request_chat_info')),
  row(
    SCREEN_PRIVATE_CHAT,
    'a line that was not sent',
    as('veteran'),
    chat('resident-1'),
    see('That was a sneeze!'),
    answer('/core/privateChat', {method: 'POST', status: 500}),
    step(({dispatch, getState}) =>
      dispatch(sendPrivateChatMessage('Only if you bring cake.', undefined, ownPlayerId(getState())!, 'resident-1')),
    ),
  ),
]
