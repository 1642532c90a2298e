/** Side buttons for what can be collected. */
import {adRewardVisible, KEY_WHEEL_SUPPORTED} from '~/ads/state'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {MODAL_BATTLE_PASS} from '~/shop/dialogIds'
import {NavigationService} from '~/base/navigation'
import {SCREEN_LOOTBOX, SCREEN_ROLE_CARDS_HUB, SCREEN_WHEEL_OF_FORTUNE} from '~/base/screenIds'
import {select, type Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {playerHasLevelForFeedbackVoting} from '~/core/state/ownPlayer'
import {MODAL_DAILY_REWARD} from '~/dailyrewards/dialogIds'
import {nextDailyReward} from '~/dailyrewards/state'
import type {SideButton} from '~/dashboard/sideButton'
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

/**
 * Built once for the module, so that the picture query returns the same object each time. A new
 * object on each call would look like a change to anything that compares by reference.
 */
const letterPicture = {uri: `${config.api.cosmeticsCdnUrl}/icons/xmas23-letter.png`}
export const santaLetterAndGiftButton: SideButton = {
  name: () => strings.home_letter,
  rank: 'claim',
  isShown: state => !!santaLetter(state),
  // Ignores the state, as the picture is the same for all letters.
  picture: () => letterPicture,
  press: () => showModal(MODAL_SANTA_LETTER_AND_GIFT),
  motion: 'none',
}
export const dailyRewardButton: SideButton = {
  name: () => strings.home_daily_reward,
  rank: 'claim',
  // Needs both a reward that is due and an earlier visit to the inventory intro. A player who has
  // not been there sees no button, even when a reward waits.
  isShown(state) {
    // The clock is read whenever the query runs, so the answer can differ for the same state. No
    // next reward counts as not due.
    const isDue = !!nextDailyReward(state)?.isClaimableAt(Date.now())
    return isDue && introWasVisited(introIds.INVENTORY_VISITED)(state)
  },
  picture: 'daily_reward',
  press: () => showModal(MODAL_DAILY_REWARD),
  motion: 'none',
}
/** Those who have not had such cards yet are led to the collection, which explains them. */
const claimWeeklyRoles = (): Operation => (dispatch, getState) => {
  // The cards are looked up at the press and not when the button was drawn, so the choice between
  // dialog and collection fits the current state.
  if (quickClaimCards(getState())) dispatch(showModal(MODAL_WEEKLY_FREE_ADVANCED_ROLES, {claim: true}))
  else void NavigationService.push(SCREEN_ROLE_CARDS_HUB, {showCards: true})
}
export const weeklyFreeAdvancedRolesClaimableButton: SideButton = {
  name: () => strings.home_free_roles,
  rank: 'claim',
  isShown: weeklyCardsAreClaimable,
  picture: 'weekly_free_advanced_roles_icon_dashboard',
  press: claimWeeklyRoles,
}
export const veteranBadgeButton: SideButton = {
  name: () => strings.home_badge,
  rank: 'claim',
  // The same query feeds the picture below, so button and image appear and vanish together.
  isShown: state => !!offeredVeteranBadge(state),
  picture: select([offeredVeteranBadge], badge => badge?.storeImage?.imageSrc),
  press: () => showModal(ids.MODAL_VETERAN_BADGE),
  motion: 'none',
}
export const darkModeFreeMigrationButton: SideButton = {
  name: () => strings.home_owl_hat,
  rank: 'claim',
  isShown: canClaimDarkOwlHat,
  picture: 'dark_mode_owl_icon_dashboard',
  press: () => showModal(ids.MODAL_FREE_DARK_MODE),
}
export const feedbackButton: SideButton = {
  name: () => strings.home_vote,
  rank: 'news',
  // Too low a level, a list that is not loaded and an empty list each hide the button.
  isShown: state => playerHasLevelForFeedbackVoting(state) && !!KEY_FEEDBACK(state)?.length,
  picture: 'vote_button',
  press: () => showModal(ids.MODAL_FEEDBACK_VOTING),
}
export const lootBoxButton: SideButton = {
  name: () => strings.home_chests,
  rank: 'claim',
  // An inventory that is not loaded gives undefined and one without chests gives 0; both become
  // false.
  isShown: state => !!ownInventory(state)?.lootBoxes.length,
  picture: 'loot_box_dashboard_icon',
  // Returns an operation that only navigates; the dispatch does not touch the store.
  press: () => () => NavigationService.push(SCREEN_LOOTBOX),
}
export const honorRewardButton: SideButton = {
  name: () => strings.home_honor,
  rank: 'claim',
  isShown: hasHonorRewardToClaim,
  picture: 'honor_icon_dashboard',
  press: () => showModal(MODAL_HONOR_CLAIM_REWARD),
}
export const wheelOfFortuneButton: SideButton = {
  name: () => strings.home_wheel,
  rank: 'feature',
  // Both are required: support for the wheel and a visible ad reward. Either one alone leaves the
  // button hidden.
  isShown: state => KEY_WHEEL_SUPPORTED(state) && adRewardVisible(state),
  picture: 'wheel_of_fortune',
  press: () => () => NavigationService.push(SCREEN_WHEEL_OF_FORTUNE),
}
export const battlePassButton: SideButton = {
  name: () => strings.common_battle_pass,
  rank: 'feature',
  isShown: showBattlePass,
  // Undefined until a season is stored, so whatever draws the button has to cope with a missing
  // picture.
  picture: state => KEY_BATTLE_PASS_SEASON(state)?.iconImageSource,
  press: () => showModal(MODAL_BATTLE_PASS, {}),
  opensAtLevel: config.minLevelForBattlePass,
  // Only a finished pass gets a tick; progress in between is not shown on this button.
  tick: state => (battlePassIsFinished(state) ? 'check' : undefined),
}
export const activeXpBoosterButton: SideButton = {
  name: () => strings.home_xp_booster,
  rank: 'ending',
  // The comparison with false matters. Without a booster the optional call gives undefined, which
  // is not false, so the button stays hidden; a plain negation would show it to players who have
  // none.
  isShown: state => runningXpBooster(state)?.boosterExpired() === false,
  picture: select([runningXpBooster], booster => booster?.iconSource()),
  press: () => (dispatch, getState) => {
    // Read again at the press, because the booster may be gone since the button was drawn. The
    // dialog takes the booster as its parameter, so without one nothing opens.
    const activeXpBooster = runningXpBooster(getState())
    if (activeXpBooster) dispatch(showModal(ids.MODAL_XP_BOOSTER_PURCHASE, {activeXpBooster}))
  },
}
