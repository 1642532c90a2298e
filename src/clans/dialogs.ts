/*
 * Maps each dialog id to a function that imports the module of the dialog and picks the component
 * out of it. Importing this table loads none of those modules; that begins when a loader is
 * called, which returns a promise of the component. A second call gets the module that is already
 * loaded, since a module is evaluated once. The ids are computed keys, so two entries with the
 * same id would leave just the later one.
 */
import {MODAL_OWN_PLAYER_BOT} from '~/clans/bots/dialogIds'
import * as ids from '~/clans/dialogIds'

/**
 * The paths are written out in every entry because a bundler can only follow an import whose path
 * it can read as a literal. A helper that took the path as a parameter would break that.
 */
export const clanDialogs = {
  // Founding, editing and members
  [ids.MODAL_SELECT_CLAN_LANGUAGE]: () =>
    import('~/clans/edit/SelectLanguageModal').then(file => file.SelectLanguageModal),
  [ids.MODAL_SELECT_CLAN_ICON]: () => import('~/clans/edit/SelectClanIconModal').then(file => file.SelectClanIconModal),
  // Opened by confirmKick in memberActions, after the viewer has confirmed the question there.
  [ids.MODAL_CLAN_MEMBER_KICK_REASON]: () =>
    import('~/clans/details/ClanMemberKickReasonModal').then(file => file.ClanMemberKickReasonModal),
  [ids.MODAL_CLAN_PLAYER_BOTS]: () => import('~/clans/bots/ClanPlayerBotsModal').then(file => file.ClanPlayerBotsModal),
  // This id comes from the dialogIds of the bots and not from the ids of the clans, hence the key
  // without "ids".
  [MODAL_OWN_PLAYER_BOT]: () => import('~/clans/bots/OwnPlayerBotModal').then(file => file.OwnPlayerBotModal),

  // Announcements, treasury and the members' table
  [ids.MODAL_CLAN_ANNOUNCEMENTS]: () =>
    import('~/clans/chat/ClanAnnouncementsModal').then(file => file.ClanAnnouncementsModal),
  [ids.MODAL_CLAN_GOLD_TRANSACTIONS]: () =>
    import('~/clans/treasury/ClanGoldTransactionsModal').then(file => file.ClanGoldTransactionsModal),
  [ids.MODAL_CLAN_GOLD_TRANSACTIONS_FILTER]: () =>
    import('~/clans/treasury/ClanGoldTransactionsFilterModal').then(file => file.ClanGoldTransactionsFilterModal),
  [ids.MODAL_CLAN_DONATE]: () => import('~/clans/treasury/ClanDonateModal').then(file => file.ClanDonateModal),
  [ids.MODAL_CLAN_RESIGN_LEADER]: () =>
    import('~/clans/members/ResignClanLeaderModal').then(file => file.ResignClanLeaderModal),
  [ids.MODAL_CLAN_MEMBER_DETAILS]: () =>
    import('~/clans/members/MemberDetailsModal').then(file => file.MemberDetailsModal),

  // Finding, joining and keeping order
  [ids.MODAL_CLANS_INTRO]: () => import('~/clans/search/ClansIntroModal').then(file => file.ClansIntroModal),
  [ids.MODAL_CLAN_DETAILS]: () => import('~/clans/search/ClanDetailsModal').then(file => file.ClanDetailsModal),
  // The search dialog and its language dialog live in one module, so whichever opens first loads
  // the code for both.
  [ids.MODAL_ADVANCED_CLAN_SEARCH]: () =>
    import('~/clans/search/AdvancedClanSearchModal').then(file => file.AdvancedClanSearchModal),
  [ids.MODAL_ADVANCED_CLAN_SEARCH_LANGUAGE]: () =>
    import('~/clans/search/AdvancedClanSearchModal').then(file => file.AdvancedClanSearchLanguageModal),
  [ids.MODAL_INVITE_OR_JOIN_CLAN]: () =>
    import('~/clans/requests/InviteOrJoinClanModal').then(file => file.InviteOrJoinClanModal),
  // The component has a longer name than the id suggests: it is looked up by its export, and the
  // two need not match.
  [ids.MODAL_OPEN_CLAN_INVITATIONS]: () =>
    import('~/clans/requests/ClanOpenInvitationsAndRequestsModal').then(
      file => file.ClanOpenInvitationsAndRequestsModal,
    ),
  [ids.MODAL_CLAN_BLACKLIST]: () => import('~/clans/admin/ClanBlacklistModal').then(file => file.ClanBlacklistModal),
  [ids.MODAL_CLAN_LOG]: () => import('~/clans/admin/ClanLogModal').then(file => file.ClanLogModal),
  [ids.MODAL_EDIT_MEMBER_FLAIR]: () =>
    import('~/clans/admin/ClanMemberEditFlairModal').then(file => file.ClanMemberEditFlairModal),

  // Quests
  [ids.MODAL_AVAILABLE_CLAN_QUESTS]: () =>
    import('~/clans/quests/AvailableClanQuestsModal').then(file => file.AvailableClanQuestsModal),
  [ids.MODAL_ACTIVE_CLAN_QUEST]: () =>
    import('~/clans/quests/ActiveClanQuestModal').then(file => file.ActiveClanQuestModal),
  [ids.MODAL_CLAN_QUEST_VOTE]: () => import('~/clans/quests/ClanQuestVoteModal').then(file => file.ClanQuestVoteModal),
  // This and the next two entries share claimModals, so a rename of that module has to be made in
  // three places.
  [ids.MODAL_CLAN_QUEST_CLAIM]: () => import('~/clans/quests/claimModals').then(file => file.ClanQuestClaimModal),
  [ids.MODAL_CLAN_QUEST_MEMBER]: () => import('~/clans/quests/claimModals').then(file => file.ClanQuestMemberModal),
  [ids.MODAL_CLAN_QUEST_PARTICIPATION]: () =>
    import('~/clans/quests/claimModals').then(file => file.ClanQuestsParticipationModal),
  [ids.MODAL_ALL_CLAN_QUESTS]: () => import('~/clans/quests/catalogueModals').then(file => file.AllClanQuestsModal),
  [ids.MODAL_ALL_CLAN_QUESTS_FILTER]: () =>
    import('~/clans/quests/catalogueModals').then(file => file.AllClanQuestsFilterModal),
  // Two exports of one module again; the history component is called QuestHistoryModal, without
  // "Clan".
  [ids.MODAL_CLAN_QUESTS_HISTORY]: () => import('~/clans/quests/historyModals').then(file => file.QuestHistoryModal),
  [ids.MODAL_CLAN_QUEST_HEROES]: () => import('~/clans/quests/historyModals').then(file => file.ClanQuestHeroesModal),
}
