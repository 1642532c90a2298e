/** Side buttons for what can be collected. */
import {adRewardVisible, KEY_WHEEL_SUPPORTED} from '~/ads/state'
import {config} from '~/base/config'
import {MODAL_BATTLE_PASS, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_LOOTBOX, SCREEN_ROLE_CARDS_HUB, SCREEN_WHEEL_OF_FORTUNE} from '~/base/screenIds'
import {select, type Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {playerHasLevelForFeedbackVoting} from '~/core/state/ownPlayer'
import {MODAL_DAILY_REWARD} from '~/dailyrewards/dialogIds'
import {nextDailyReward} from '~/dailyrewards/state'
import {sideButton} from '~/dashboard/components/sideButton'
import * as ids from '~/dashboard/dialogIds'
import {offeredVeteranBadge, KEY_FEEDBACK} from '~/dashboard/state'
import {introIds} from '~/intros/ids'
import {introWasVisited} from '~/intros/state'
import {canClaimDarkOwlHat, ownInventory, runningXpBooster} from '~/inventory/state/inventory'
import {MODAL_SANTA_LETTER_AND_GIFT} from '~/playerevents/dialogIds'
import {santaLetter} from '~/playerevents/state'
import {MODAL_HONOR_CLAIM_REWARD} from '~/profile/dialogIds'
import {hasHonorRewardToClaim} from '~/profile/state/honor'
import {MODAL_WEEKLY_FREE_ADVANCED_ROLES} from '~/rolecards/dialogIds'
import {quickClaimCards, weeklyCardsAreClaimable} from '~/rolecards/state/weekly'
import {KEY_BATTLE_PASS_SEASON, showBattlePass, battlePassIsFinished} from '~/shop/battlePass/state'

const letterPicture = {uri: `${config.api.cosmeticsCdnUrl}/icons/xmas23-letter.png`}
export const SantaLetterAndGiftButton = sideButton({
  isShown: state => !!santaLetter(state),
  picture: () => letterPicture,
  label: () => strings.santa_letter_title,
  press: () => showModal(MODAL_SANTA_LETTER_AND_GIFT),
  motion: 'none',
})
export const DailyRewardButton = sideButton({
  isShown(state) {
    const isDue = !!nextDailyReward(state)?.isClaimableAt(Date.now())
    return isDue && introWasVisited(introIds.INVENTORY_VISITED)(state)
  },
  picture: 'daily_reward',
  label: () => strings.daily_reward_title,
  press: () => showModal(MODAL_DAILY_REWARD),
  motion: 'none',
})
/** Those who have not had such cards yet are led to the collection, which explains them. */
const claimWeeklyRoles = (): Operation => (dispatch, getState) => {
  if (quickClaimCards(getState())) dispatch(showModal(MODAL_WEEKLY_FREE_ADVANCED_ROLES, {claim: true}))
  else void NavigationService.push(SCREEN_ROLE_CARDS_HUB, {showCards: true})
}
export const WeeklyFreeAdvancedRolesClaimableButton = sideButton({
  isShown: weeklyCardsAreClaimable,
  picture: 'weekly_free_advanced_roles_icon_dashboard',
  label: () => strings.dashboard_weekly_free_roles,
  press: claimWeeklyRoles,
})
export const VeteranBadgeButton = sideButton({
  isShown: state => !!offeredVeteranBadge(state),
  picture: select([offeredVeteranBadge], badge => badge?.storeImage?.imageSrc),
  label: () => strings.veteran_badge_title,
  press: () => showModal(ids.MODAL_VETERAN_BADGE),
  motion: 'none',
})
export const DarkModeFreeMigrationButton = sideButton({
  isShown: canClaimDarkOwlHat,
  picture: 'dark_mode_owl_icon_dashboard',
  label: () => strings.free_dark_mode_title,
  press: () => showModal(ids.MODAL_FREE_DARK_MODE),
})
export const FeedbackButton = sideButton({
  isShown: state => playerHasLevelForFeedbackVoting(state) && !!KEY_FEEDBACK(state)?.length,
  picture: 'vote_button',
  label: () => strings.feedback_voting_title,
  press: () => showModal(ids.MODAL_FEEDBACK_VOTING),
})
export const LootBoxButton = sideButton({
  isShown: state => !!ownInventory(state)?.lootBoxes.length,
  picture: 'loot_box_dashboard_icon',
  label: () => strings.dashboard_loot_boxes,
  press: () => () => NavigationService.push(SCREEN_LOOTBOX),
})
export const HonorRewardButton = sideButton({
  isShown: hasHonorRewardToClaim,
  picture: 'honor_icon_dashboard',
  label: () => strings.honor_rewards,
  press: () => showModal(MODAL_HONOR_CLAIM_REWARD),
})
export const WheelOfFortuneButton = sideButton({
  isShown: state => KEY_WHEEL_SUPPORTED(state) && adRewardVisible(state),
  picture: 'wheel_of_fortune',
  label: () => strings.ads_wheel_title,
  press: () => () => NavigationService.push(SCREEN_WHEEL_OF_FORTUNE),
})
export const BattlePassButton = sideButton({
  isShown: showBattlePass,
  picture: state => KEY_BATTLE_PASS_SEASON(state)?.iconImageSource,
  label: () => strings.common_battle_pass,
  press: () => showModal(MODAL_BATTLE_PASS, {}),
  isFinished: battlePassIsFinished,
})
export const ActiveXpBoosterButton = sideButton({
  isShown: state => runningXpBooster(state)?.boosterExpired() === false,
  picture: select([runningXpBooster], booster => booster?.iconSource()),
  label: () => strings.xp_booster_active,
  press: () => (dispatch, getState) => {
    const activeXpBooster = runningXpBooster(getState())
    if (activeXpBooster) dispatch(showModal(ids.MODAL_XP_BOOSTER_PURCHASE, {activeXpBooster}))
  },
})
