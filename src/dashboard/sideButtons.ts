/**
 * The medals at home's side, in their order: rewards to fetch, news, and the ways back. Each shows only while there is
 * something for the player. A feature adds its own with `sideButton`.
 */
import {modalActionCreators, modalIds} from '~/base/modals'
import {adsSelectors} from '~/ads/state'
import {NavigationService} from '~/base/navigation'
import {SCREEN_LOOTBOX, SCREEN_WHEEL_OF_FORTUNE} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {OldPalsNewHowlsInvitationButton} from '~/friends/oldPals/OldPalsNewHowlsInvitationButton'
import {ReceivedGiftButton} from '~/gifts/components/ReceivedGiftButton'
import {inventorySelectors} from '~/inventory/state/inventory'
import {playerSelectors} from '~/core/state/ownPlayer'
import {requestNotificationPermissionWeb} from '~/notifications/operations/init'
import {modeSelectors} from '~/play/state/modes'
import {MODAL_HONOR_CLAIM_REWARD} from '~/profile/dialogIds'
import {CalendarButtons} from '~/shop/calendars/CalendarButtons'
import {OfferButtons} from '~/shop/offers/OfferButtons'
import {battlePassIsFinished, seasonSelectors, showBattlePass} from '~/shop/state/seasons'
import {sideButton, type SideButtonComponent} from '~/dashboard/components/sideButton'
import {askToRejoin} from '~/dashboard/operations/lastGame'
import {GameInvitationButton} from '~/lobby/components/GameInvitationButton'

export const JoinLastGameButton = sideButton({
  isShown: state => !!modeSelectors.lastGame(state),
  picture: 'rejoin_game',
  label: () => strings.rejoin_game_confirm,
  press: askToRejoin,
})
export const LootBoxButton = sideButton({
  isShown: state => !!inventorySelectors.inventory(state)?.lootBoxes.length,
  opens: SCREEN_LOOTBOX,
  picture: 'loot_box_dashboard_icon',
  label: () => strings.dashboard_loot_boxes,
  press: () => () => NavigationService.push(SCREEN_LOOTBOX),
})
export const HonorRewardButton = sideButton({
  isShown: seasonSelectors.hasHonorRewardToClaim,
  opens: MODAL_HONOR_CLAIM_REWARD,
  picture: 'honor_icon_dashbboard',
  label: () => strings.honor_rewards,
  press: () => modalActionCreators.showModalDeprecated({modalId: MODAL_HONOR_CLAIM_REWARD}),
})
export const WheelOfFortuneButton = sideButton({
  isShown: state => adsSelectors.wheelSupported(state) && adsSelectors.adRewardVisible(state),
  opens: SCREEN_WHEEL_OF_FORTUNE,
  picture: 'wheel_of_fortune',
  label: () => strings.ads_wheel_title,
  press: () => () => NavigationService.push(SCREEN_WHEEL_OF_FORTUNE),
})
export const BattlePassButton = sideButton({
  isShown: showBattlePass,
  picture: state => seasonSelectors.currentBattlePassSeason(state)?.iconImageSource,
  label: () => strings.common_battle_pass,
  press: () => modalActionCreators.showModal(modalIds.MODAL_BATTLE_PASS, {}),
  isFinished: battlePassIsFinished,
})
export const BrowserNotificationsButton = sideButton({
  isShown: playerSelectors.requestNotificationPermission,
  picture: 'notification_permissions_icon_dashboard',
  label: () => strings.notifications_turn_on,
  press: requestNotificationPermissionWeb,
})

export const sideButtons: readonly SideButtonComponent[] = [
  JoinLastGameButton,
  ReceivedGiftButton,
  OldPalsNewHowlsInvitationButton,
  GameInvitationButton,
  LootBoxButton,
  BattlePassButton,
  HonorRewardButton,
  WheelOfFortuneButton,
  CalendarButtons,
  OfferButtons,
  BrowserNotificationsButton,
]
/** With those that wide windows have in their bar. */
export const phoneSideButtons: readonly SideButtonComponent[] = [...sideButtons]
