/** Side buttons for clans. Wide windows have only the one for invitations. */
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_CLAN_CHAT} from '~/base/screenIds'
import {select} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {
  MODAL_ACTIVE_CLAN_QUEST,
  MODAL_AVAILABLE_CLAN_QUESTS,
  MODAL_CLAN_ANNOUNCEMENTS,
  MODAL_OPEN_CLAN_INVITATIONS,
} from '~/clans/dialogIds'
import {clanAnnouncementSelectors, clanChatHasNewMessages, clanChatSelectors} from '~/clans/state/chat'
import {clanSelectors} from '~/clans/state/clan'
import {clanQuestSelectors as quests} from '~/clans/state/quests'
import {playerSelectors} from '~/core/state/ownPlayer'
import {sideButton} from '~/dashboard/components/sideButton'
import {handleClickClan} from '~/dashboard/menuEntries'
import {PlatformServices} from '~/platform/current'
import {featureFlagSelectors} from '~/settings/featureFlags/state'

export const ClansButton = sideButton({
  isShown: playerSelectors.playerHasLevelForClans,
  picture: 'clan_overview_icon_dashboard',
  label: () => strings.dashboard_clan_overview,
  press: handleClickClan,
})
export const ClanOpenRequestsButton = sideButton({
  isShown: state => !!clanSelectors.openInvitationsAndJoinRequests(state)?.length,
  picture: 'clan_invite_icon_dashboard',
  label: () => strings.clan_invitations_button,
  press: () => showModal(MODAL_OPEN_CLAN_INVITATIONS),
})
export const ClanChatButton = sideButton({
  isShown: clanSelectors.hasClan,
  picture: 'clan_chat_icon_dashboard',
  label: () => strings.dashboard_clan_chat,
  hasUnread: clanChatSelectors.clanChatHasNewMessages,
  press: () => dispatch => {
    void NavigationService.push(SCREEN_CLAN_CHAT)
    dispatch(clanChatHasNewMessages(false))
  },
})
export const ClanAnnouncementsButton = sideButton({
  isShown: state =>
    clanAnnouncementSelectors.hasNewAnnouncement(state) && featureFlagSelectors.season31ClanChangesEnabled(state),
  picture: 'clan_announcement_icon_dashboard',
  label: () => strings.dashboard_clan_announcement,
  press: () => showModal(MODAL_CLAN_ANNOUNCEMENTS),
})
export const ClanQuestButton = sideButton({
  isShown: state => !!quests.activeClanQuest(state)?.isActive(),
  picture: select([state => quests.activeClanQuest(state)?.tierFinished], isFinished =>
    PlatformServices.createImageSource(
      isFinished ? 'clan_quest_icon_finished_dashboard' : 'clan_quest_icon_dashboard',
      'png',
    ),
  ),
  label: () => strings.clan_quest,
  press: () => showModal(MODAL_ACTIVE_CLAN_QUEST),
})
export const ClanAvailableQuestsButton = sideButton({
  isShown: state =>
    clanSelectors.hasClan(state) &&
    quests.activeClanQuestLoaded(state) &&
    !quests.activeClanQuest(state) &&
    !!quests.availableClanQuests(state),
  picture: 'clan_quests_icon_dashboard',
  label: () => strings.dashboard_clan_quest_vote,
  press: () => showModal(MODAL_AVAILABLE_CLAN_QUESTS),
})
