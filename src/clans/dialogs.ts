import {MODAL_OWN_PLAYER_BOT} from '~/clans/bots/dialogIds'
import * as ids from '~/clans/dialogIds'

export const clanDialogs = {
  // Founding, editing and members
  [ids.MODAL_SELECT_CLAN_LANGUAGE]: () =>
    import('~/clans/edit/SelectLanguageModal').then(file => file.SelectLanguageModal),
  [ids.MODAL_SELECT_CLAN_ICON]: () => import('~/clans/edit/SelectClanIconModal').then(file => file.SelectClanIconModal),
  [ids.MODAL_CLAN_MEMBER_KICK_REASON]: () =>
    import('~/clans/details/ClanMemberKickReasonModal').then(file => file.ClanMemberKickReasonModal),
  [ids.MODAL_CLAN_PLAYER_BOTS]: () => import('~/clans/bots/ClanPlayerBotsModal').then(file => file.ClanPlayerBotsModal),
  [MODAL_OWN_PLAYER_BOT]: () => import('~/clans/bots/OwnPlayerBotModal').then(file => file.OwnPlayerBotModal),

  // Announcements, treasury and the members' table

  // Finding, joining and keeping order

  // Quests
}
