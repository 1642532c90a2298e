/*
 * Lists the states in which chests, vouchers, calendars, wheels and ad dialogs are to be shown,
 * each with the steps that lead there. A row names its screen or dialog and the state, and its
 * steps then run in order, so whatever prepares the world, the player or an answer stands before
 * the step that opens the screen. A closing see waits for something that only the wanted state
 * shows. Steps that several rows need are shared as constants.
 */
import {MODAL_AD_CONSENT} from '~/ads/dialogIds'
import {initReward} from '~/ads/operations'
import {pageAdsAllowedSet} from '~/ads/state'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import * as screens from '~/base/screenIds'
import {avatarItemsById} from '~/core/state/catalogue'
import {
  allow,
  answer,
  as,
  browserOnly,
  flags,
  press,
  push,
  row,
  run,
  see,
  step,
  type,
  pressAtHome,
} from '~/gallery/steps'
import {MODAL_DOUBLE_XP_BY_AD} from '~/game/over/dialogIds'
import {lootBoxApi} from '~/shop/lootBoxes/api'
import {MODAL_CALENDAR, MODAL_REDEEM_VOUCHER, MODAL_WHEEL_ITEMS_INFO} from '~/shop/dialogIds'
import {showUnseenPrize} from '~/shop/draws/operations'

const {SCREEN_LOOTBOX, SCREEN_CALENDARS_OFFERS, SCREEN_WHEEL_OF_FORTUNE, SCREEN_WHEEL_OF_FORTUNE_GOLD} = screens
/**
 * Reaches the question for a code by way of the settings. press gives a list of steps, which is
 * spread here, while row also takes such a list whole.
 */
const redeem = [push(screens.SCREEN_SETTINGS), ...press('settings_redeem')]
/**
 * The permission is set before the rewarded ads are started, so that they start with it in place.
 */
const allowAds = step(({dispatch}) => {
  dispatch(pageAdsAllowedSet({isAllowed: true}))
  dispatch(initReward())
})
const showWheelItem = step(({dispatch, getState}) => {
  // Read when the step runs, not when the module loads, since the catalogue has to be in the
  // store. Without it, or without this id in it, the row fails or shows a dialog with no item.
  const avatarItem = avatarItemsById(getState())!.get('xgrc')!
  dispatch(showModal(MODAL_WHEEL_ITEMS_INFO, {avatarItem}))
})
/**
 * Worked out once, when the module is loaded. The wheel's waiting state depends on this time still
 * lying ahead when its row is shown.
 */
const inAnHour = new Date(Date.now() + 3_600_000).toISOString()

/**
 * Rows that provoke a refusal first allow the failed request, with the reason. The used voucher is
 * redeemed once through the API, past the screen, so that typing the same code is the second use.
 * The later visit to the dialog goes in, back and in again to show that the field starts empty. An
 * answer replaces what the server would say, which gives a shop without calendars and a wheel with
 * no rewards until inAnHour.
 */
export const rows = [
  row(SCREEN_LOOTBOX, 'closed', as('veteran'), pressAtHome('home_chests'), see('tap_on_loot_box')),
  row(SCREEN_LOOTBOX, 'opened', as('veteran'), push(SCREEN_LOOTBOX), press('loot_box_open'), see('loot-box-item')),
  row(
    SCREEN_LOOTBOX,
    'all opened at once',
    as('veteran'),
    push(SCREEN_LOOTBOX),
    press('common_open_all'),
    see('loot_box_you_got_items'),
  ),
  row(SCREEN_LOOTBOX, 'answer lost', push(SCREEN_LOOTBOX), run(showUnseenPrize()), see('prize_unseen_title')),
  row(SCREEN_LOOTBOX, 'after the last', push(SCREEN_LOOTBOX), press('loot_box_open'), see('loot_box_you_got_items')),
  row(
    MODAL_REDEEM_VOUCHER,
    'empty, on a later visit',
    ...redeem,
    step(() => NavigationService.back()),
    ...press('settings_redeem'),
  ),
  row(
    MODAL_REDEEM_VOUCHER,
    'refused',
    allow('request', 'the code is wrong'),
    ...redeem,
    press('loot_box_redeem'),
    see('loot_box_redeem_code_invalid'),
  ),
  row(
    MODAL_REDEEM_VOUCHER,
    'used before',
    allow('request', 'the code has been used'),
    step(() => lootBoxApi.sendRedeemCode({code: 'LANTERN'})),
    ...redeem,
    type('loot_box_redeem_code', 'LANTERN'),
    press('loot_box_redeem'),
    see('loot_box_redeem_code_used'),
  ),
  row(
    SCREEN_LOOTBOX,
    'voucher',
    ...redeem,
    type('loot_box_redeem_code', 'LANTERN'),
    press('loot_box_redeem'),
    see('loot-box-item'),
  ),

  row(SCREEN_CALENDARS_OFFERS, 'all', as('veteran'), push(SCREEN_CALENDARS_OFFERS)),
  row(SCREEN_CALENDARS_OFFERS, 'advent', flags({legacyCalendarsActive: false}), push(SCREEN_CALENDARS_OFFERS)),
  row(
    SCREEN_CALENDARS_OFFERS,
    'none',
    answer('/core/calendars/purchasable', {body: {calendars: []}}),
    push(SCREEN_CALENDARS_OFFERS),
  ),
  row(MODAL_CALENDAR, 'for sale', pressAtHome('Midwinter Doors')),
  row(MODAL_CALENDAR, 'doors to open', as('veteran'), pressAtHome('Deep in the Woods')),

  row(SCREEN_WHEEL_OF_FORTUNE, 'watch', allowAds, pressAtHome('home_wheel'), see('ads_wheel_watch')),
  row(SCREEN_WHEEL_OF_FORTUNE, 'without cookies', browserOnly, push(SCREEN_WHEEL_OF_FORTUNE), see('ads_need_cookies')),
  row(
    SCREEN_WHEEL_OF_FORTUNE,
    'waiting',
    answer('/core/rewards/wheelItems/v2', {
      body: {rewards: [], wheelSupported: true, nextRewardAvailableTime: inAnHour},
    }),
    push(SCREEN_WHEEL_OF_FORTUNE),
  ),
  row(SCREEN_WHEEL_OF_FORTUNE_GOLD, 'ready', push(SCREEN_WHEEL_OF_FORTUNE_GOLD), see('ads_wheel_spin')),
  row(
    SCREEN_WHEEL_OF_FORTUNE_GOLD,
    'question',
    push(SCREEN_WHEEL_OF_FORTUNE_GOLD),
    press('ads_wheel_spin'),
    see('common_cancel'),
  ),
  row(MODAL_WHEEL_ITEMS_INFO, 'item', showWheelItem),
  row(MODAL_DOUBLE_XP_BY_AD, 'offer', run(showModal(MODAL_DOUBLE_XP_BY_AD))),
  row(MODAL_AD_CONSENT, 'choice', run(showModal(MODAL_AD_CONSENT))),
]
