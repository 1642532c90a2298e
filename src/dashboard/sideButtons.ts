/**
 * The medals on home, in their order. Each shows only while there is something for the player. A feature makes its own
 * with `sideButton`. This table is fetched once home is usable.
 */
import {showModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import * as account from '~/dashboard/buttons/account'
import {ChallengesButton} from '~/dashboard/buttons/ChallengesButton'
import * as clan from '~/dashboard/buttons/clan'
import * as rewards from '~/dashboard/buttons/rewards'
import {sideButton, type SideButtonComponent} from '~/dashboard/components/sideButton'
import {askToRejoin} from '~/dashboard/operations/lastGame'
import {OldPalsNewHowlsInvitationButton} from '~/friends/oldPals/OldPalsNewHowlsInvitationButton'
import {ReceivedGiftButton} from '~/gifts/components/ReceivedGiftButton'
import {GameInvitationButton} from '~/lobby/components/GameInvitationButton'
import * as news from '~/news/buttons'
import {KEY_LAST_GAME} from '~/play/state/modes'
import {CalendarButtons} from '~/shop/calendars/CalendarButtons'
import {OfferButtons, RandomAvatarItemsSetDiscountedOfferButton} from '~/shop/offers/OfferButtons'
import {MODAL_RATE_APP} from '~/support/dialogIds'
import {showRating} from '~/support/state/rating'

type SideButtons = readonly SideButtonComponent[]

const JoinLastGameButton = sideButton({
  isShown: state => !!KEY_LAST_GAME(state),
  picture: 'rejoin_game',
  label: () => strings.rejoin_game_confirm,
  press: askToRejoin,
})
const RatingButton = sideButton({
  isShown: showRating,
  picture: 'rate_icon_dashboard',
  label: () => strings.settings_rate,
  press: () => showModal(MODAL_RATE_APP),
})

/** Wide windows: the row below the main buttons. Features have their cards there, and offers the shop. */
export const wideRow: SideButtons = [
  rewards.SantaLetterAndGiftButton,
  news.LiveEventButton,
  news.AnnouncementsButton,
  news.ChangelogButton,
  news.DiscordEventsButton,
  RandomAvatarItemsSetDiscountedOfferButton,
  GameInvitationButton,
  OldPalsNewHowlsInvitationButton,
  clan.ClanOpenRequestsButton,
  ReceivedGiftButton,
  rewards.DailyRewardButton,
  rewards.WeeklyFreeAdvancedRolesClaimableButton,
  rewards.VeteranBadgeButton,
  rewards.HonorRewardButton,
  JoinLastGameButton,
  rewards.LootBoxButton,
  rewards.FeedbackButton,
  account.BannedButton,
  account.EmailVerificationButton,
  account.EmailAddButton,
  account.NoLoginProviderButton,
  CalendarButtons,
  rewards.DarkModeFreeMigrationButton,
  rewards.WheelOfFortuneButton,
  account.NotificationPermissionsButton,
]

/** Phones, at the left: what waits for the player, the most urgent on top. */
export const phoneInbox: SideButtons = [
  JoinLastGameButton,
  account.BannedButton,
  account.NoLoginProviderButton,
  GameInvitationButton,
  clan.ClanOpenRequestsButton,
  rewards.DailyRewardButton,
  ReceivedGiftButton,
  rewards.SantaLetterAndGiftButton,
  OldPalsNewHowlsInvitationButton,
  rewards.LootBoxButton,
  rewards.WeeklyFreeAdvancedRolesClaimableButton,
  rewards.HonorRewardButton,
  clan.ClanAnnouncementsButton,
  rewards.VeteranBadgeButton,
  rewards.DarkModeFreeMigrationButton,
  account.EmailVerificationButton,
  account.EmailAddButton,
  account.NotificationPermissionsButton,
  news.LiveEventButton,
  news.AnnouncementsButton,
  news.ChangelogButton,
  news.DiscordEventsButton,
  rewards.FeedbackButton,
  RatingButton,
]

/** Phones, at the right: offers, then the features. This column scrolls to its end, so the features stay in view. */
export const phoneFeatures: SideButtons = [
  OfferButtons,
  rewards.WheelOfFortuneButton,
  CalendarButtons,
  rewards.ActiveXpBoosterButton,
  clan.ClansButton,
  clan.ClanAvailableQuestsButton,
  clan.ClanQuestButton,
  clan.ClanChatButton,
  rewards.BattlePassButton,
  ChallengesButton,
]
