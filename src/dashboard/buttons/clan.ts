/** Side buttons for clans. Wide windows have only the one for invitations. */
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {pictureSource} from '~/base/pictures'
import {SCREEN_CLAN_CHAT} from '~/base/screenIds'
import {select} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {
  MODAL_ACTIVE_CLAN_QUEST,
  MODAL_AVAILABLE_CLAN_QUESTS,
  MODAL_CLAN_ANNOUNCEMENTS,
  MODAL_OPEN_CLAN_INVITATIONS,
} from '~/clans/dialogIds'
import {KEY_ACTIVE_CLAN_QUEST} from '~/clans/state/activeQuest'
import {clanChatHasNewMessages, KEY_CLAN_CHAT_HAS_NEW_MESSAGES, hasNewClanAnnouncement} from '~/clans/state/chat'
import {isInClan, KEY_OPEN_CLAN_REQUESTS} from '~/clans/state/clan'
import {KEY_AVAILABLE_CLAN_QUESTS, KEY_ACTIVE_CLAN_QUEST_LOADED} from '~/clans/state/quests'
import {playerHasLevelForClans} from '~/core/state/ownPlayer'
import type {SideButton} from '~/dashboard/sideButton'
import {handleClickClan} from '~/dashboard/menuEntries'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * The press is handleClickClan itself, shared with the menu entries, so a change there alters this
 * button as well.
 */
export const clansButton: SideButton = {
  name: () => strings.home_clans,
  rank: 'feature',
  isShown: playerHasLevelForClans,
  picture: 'clan_overview_icon_dashboard',
  press: handleClickClan,
}
export const clanOpenRequestsButton: SideButton = {
  name: () => strings.home_clan_invitation,
  rank: 'urgent',
  // Requests that are not loaded and an empty list both give false.
  isShown: state => !!KEY_OPEN_CLAN_REQUESTS(state)?.length,
  picture: 'clan_invite_icon_dashboard',
  press: () => showModal(MODAL_OPEN_CLAN_INVITATIONS),
}
export const clanChatButton: SideButton = {
  name: () => strings.clan_chat,
  rank: 'feature',
  isShown: isInClan,
  picture: 'clan_chat_icon_dashboard',
  hasNews: KEY_CLAN_CHAT_HAS_NEW_MESSAGES,
  // Does two things in one press, which is why it is an operation of its own and not a plain
  // showModal.
  press: () => dispatch => {
    // The result of the navigation is not awaited, so the flag below is reset at once.
    void NavigationService.push(SCREEN_CLAN_CHAT)
    // Clears the mark for new messages at the press and does not leave that to the chat screen.
    dispatch(clanChatHasNewMessages(false))
  },
}
export const clanAnnouncementsButton: SideButton = {
  name: () => strings.home_clan_news,
  rank: 'news',
  // featureFlag takes the name and returns a query, which is then run on the same state. An
  // announcement alone is not enough while the flag is off.
  isShown: state => hasNewClanAnnouncement(state) && featureFlag('season31ClanChangesEnabled')(state),
  picture: 'clan_announcement_icon_dashboard',
  press: () => showModal(MODAL_CLAN_ANNOUNCEMENTS),
}
export const clanQuestButton: SideButton = {
  name: () => strings.clan_quest,
  rank: 'feature',
  // Without a quest the optional call gives undefined, which the double negation turns into false.
  // A quest that is stored but no longer active hides the button too.
  isShown: state => !!KEY_ACTIVE_CLAN_QUEST(state)?.isActive(),
  picture: select([state => KEY_ACTIVE_CLAN_QUEST(state)?.tierFinished], isFinished =>
    pictureSource(isFinished ? 'clan_quest_icon_finished_dashboard' : 'clan_quest_icon_dashboard'),
  ),
  // The dialog gets no quest as a parameter, unlike the booster dialog in the rewards buttons.
  press: () => showModal(MODAL_ACTIVE_CLAN_QUEST),
}
export const clanAvailableQuestsButton: SideButton = {
  name: () => strings.home_quest_vote,
  rank: 'ending',
  // Offers the vote only to members whose clan has no quest. The loaded flag has to be checked as
  // well: before loading, the active quest is missing too, and the button would show for a clan
  // that already has one.
  isShown: state =>
    isInClan(state) &&
    KEY_ACTIVE_CLAN_QUEST_LOADED(state) &&
    !KEY_ACTIVE_CLAN_QUEST(state) &&
    !!KEY_AVAILABLE_CLAN_QUESTS(state),
  picture: 'clan_quests_icon_dashboard',
  press: () => showModal(MODAL_AVAILABLE_CLAN_QUESTS),
}
