/*
 * Maps screen ids to loaders that import the screen's module when called and resolve to its
 * component.
 */
import {SCREEN_PRIVATE_CHAT, SCREEN_SEARCH_FRIEND} from '~/base/screenIds'

export const friendsScreens = {
  [SCREEN_PRIVATE_CHAT]: () => import('~/friends/screens/PrivateChatScreen').then(file => file.PrivateChatScreen),
  [SCREEN_SEARCH_FRIEND]: () => import('~/friends/screens/SearchFriendScreen').then(file => file.SearchFriendScreen),
}
