/*
 * Maps screen ids to loaders. The `import()` sits inside a function, so a screen's code is loaded
 * when its loader is called, and the promise yields the component itself rather than the module.
 */
import {SCREEN_CLAN_CHAT, SCREEN_CLAN_MEMBER_DETAILS, SCREEN_CLAN_SEARCH_PLAYER, SCREEN_CLANS} from '~/base/screenIds'

export const clanScreens = {
  [SCREEN_CLAN_SEARCH_PLAYER]: () =>
    import('~/clans/requests/SearchPlayerScreen').then(file => file.SearchPlayerScreen),
  [SCREEN_CLANS]: () => import('~/clans/screens/ClansScreen').then(file => file.ClansScreen),
  [SCREEN_CLAN_CHAT]: () => import('~/clans/chat/ClanChatScreen').then(file => file.ClanChatScreen),
  [SCREEN_CLAN_MEMBER_DETAILS]: () =>
    import('~/clans/members/MemberDetailsScreen').then(file => file.MemberDetailsScreen),
}
