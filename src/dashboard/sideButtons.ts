/**
 * Home's small buttons. Each shows only while there is something for the player. Its rank says how soon it gets a place,
 * so a new one needs no more than a row; within a rank the order is that of these tables. Fetched once home is usable.
 */
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_HELP} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import * as account from '~/dashboard/buttons/account'
import {calendarButtons} from '~/dashboard/buttons/calendars'
import {challengesButton} from '~/dashboard/buttons/challenges'
import * as clan from '~/dashboard/buttons/clan'
import * as rewards from '~/dashboard/buttons/rewards'
import {askToRejoin} from '~/dashboard/operations/lastGame'
import {openSideButtons, type SideButton, type SideButtons} from '~/dashboard/sideButton'
import {oldPalsInvitationButton} from '~/friends/oldPals/invitationButton'
import {receivedGiftButton} from '~/gifts/components/receivedGiftButton'
import {gameInvitationButton} from '~/lobby/components/gameInvitationButton'
import * as news from '~/news/buttons'
import {KEY_LAST_GAME} from '~/play/state/modes'
import {offerButtons, randomSetDiscountButton} from '~/shop/offers/homeButtons'
import {MODAL_RATE_APP} from '~/support/dialogIds'
import {showRating} from '~/support/state/rating'

const joinLastGameButton: SideButton = {
  name: () => strings.home_rejoin,
  rank: 'urgent',
  isShown: state => !!KEY_LAST_GAME(state),
  picture: 'rejoin_game',
  press: askToRejoin,
}
const ratingButton: SideButton = {
  name: () => strings.home_rate,
  rank: 'news',
  isShown: showRating,
  picture: 'rate_icon_dashboard',
  press: () => showModal(MODAL_RATE_APP),
}
const helpButton: SideButton = {
  name: () => strings.common_help,
  rank: 'feature',
  isShown: () => true,
  picture: 'help_button',
  press: () => () => NavigationService.push(SCREEN_HELP),
}

const inEveryWindow: SideButtons = [
  joinLastGameButton,
  account.bannedButton,
  account.noLoginProviderButton,
  gameInvitationButton,
  oldPalsInvitationButton,
  clan.clanOpenRequestsButton,
  rewards.dailyRewardButton,
  receivedGiftButton,
  rewards.santaLetterAndGiftButton,
  rewards.lootBoxButton,
  rewards.weeklyFreeAdvancedRolesClaimableButton,
  rewards.honorRewardButton,
  rewards.veteranBadgeButton,
  rewards.darkModeFreeMigrationButton,
  calendarButtons,
  news.liveEventButton,
  news.discordEventsButton,
  news.announcementsButton,
  news.changelogButton,
  rewards.feedbackButton,
  account.emailVerificationButton,
  account.emailAddButton,
  account.notificationPermissionsButton,
]

/** Wide windows have cards for the features, and the bar for the clan. */
export const wideButtons = openSideButtons(inEveryWindow, [randomSetDiscountButton, rewards.wheelOfFortuneButton])

export const phoneButtons = openSideButtons(inEveryWindow, [
  rewards.activeXpBoosterButton,
  clan.clanAvailableQuestsButton,
  clan.clanAnnouncementsButton,
  ratingButton,
  challengesButton,
  rewards.battlePassButton,
  clan.clanChatButton,
  clan.clanQuestButton,
  rewards.wheelOfFortuneButton,
  helpButton,
  clan.clansButton,
  ...offerButtons,
])
