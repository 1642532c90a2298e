/*
 * Lists the shop's purchases and claims as rows for `testChanges`: how the player is prepared,
 * which operation or dialog makes the change, which request belongs to it, and what is loaded and
 * read to see the effect. Rows about the same state share a `Subject`, which is spread into them.
 * Preparation writes to the server's world first and loads afterwards, because many changes pick
 * their offer or item from the state that was loaded.
 */
import {loadWheelItems, onRewardEarned} from '~/ads/rewards'
import {adRewardSet, KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME} from '~/ads/state'
import {DAY} from '~/base/durations'
import {KEY_ALERT, showModal} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {loadInventory} from '~/inventory/operations/inventory'
import {KEY_INVENTORY, ownedGems, ownedGold, ownedRoses} from '~/inventory/state/inventory'
import {initAbilityExchangeVouchers} from '~/rolecards/operations/vouchers'
import {KEY_ABILITY_EXCHANGE_VOUCHER_COUNT} from '~/rolecards/state/keys'
import {loadCoins} from '~/shop/battlePass/operations'
import {KEY_BATTLE_PASS, KEY_COIN_SHOP} from '~/shop/battlePass/state'
import {buyCalendar, claimNextCalendarReward, getCalendars} from '~/shop/calendars/operations'
import {KEY_CALENDARS, purchasableCalendarById} from '~/shop/calendars/state'
import {
  MODAL_BATTLE_PASS_CLAIM_TIER,
  MODAL_BATTLE_PASS_COIN_SHOP_REWARD_CLAIM_CONFIRMATION,
  MODAL_GET_BATTLE_PASS,
} from '~/shop/dialogIds'
import {openLootBox, sendRedeemCode} from '~/shop/lootBoxes/operations'
import {claimMonthlyBundleDay, getRoleCardsMonthlyBundleProgress} from '~/shop/operations/shop'
import {buyWithGems} from '~/shop/purchase/gemOffers'
import {battlePassCoinOffers, goldOffers} from '~/shop/state/gemOffers'
import {roleCardsMonthlyBundleProgress} from '~/shop/state/shop'
import {goldenWheelSpin, initGoldenWheel} from '~/shop/wheels/operations'
import {addToWishlist, getAllOffers, getWishlist} from '~/shop/wishlist/operations'
import {KEY_ALL_OFFERS, wishedKeys} from '~/shop/wishlist/state'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import {ownsPass} from '../../server/core/battlePass.ts'
import {belongings} from '../../server/core/belongings.ts'
import {startMonthlyBundle} from '../../server/core/monthlyBundle.ts'
import {buy} from '../../server/core/purchases.ts'
import {villagers} from '../../server/core/villagers.ts'
import {loads, testChanges, type ChangeRow} from '../../tests/changes'
import type {Hub} from '../../tests/visitHub'

/**
 * The player whose belongings the rows change on the server's side.
 */
const {id} = READY_PLAYER
/**
 * The half of a row that can be shared: what to load, and what to read from the state afterwards.
 */
type Subject = Pick<ChangeRow, 'load' | 'shows'>
/**
 * The balances are shown beside the pass, so a price that is not taken, or taken twice, shows up
 * as well as a missing prize.
 */
const pass: Subject = {
  load: loads(loadInventory(), loadCoins()),
  shows: state => [KEY_BATTLE_PASS(state), KEY_COIN_SHOP(state), ownedGold(state), ownedGems(state)],
}
/**
 * The inventory is loaded along with the calendars, since the gems paid and the reward behind a
 * door are seen there.
 */
const calendars: Subject = {
  load: loads(loadInventory(), getCalendars()),
  shows: state => [KEY_CALENDARS(state), ownedGems(state), ownedGold(state)],
}
const inventory: Subject = {load: loadInventory(), shows: KEY_INVENTORY}
/**
 * Serves its row twice: it is spread into it, and its `load` also runs inside the change, after
 * the spin.
 */
const freeWheel: Subject = {
  load: loads(loadInventory(), loadWheelItems(true)),
  shows: state => [KEY_WHEEL_REWARD_NEXT_AVAILABLE_TIME(state), KEY_INVENTORY(state)],
}
/**
 * Spread into the rows that expect this message when the answer with the prize is lost.
 */
const unseen = {alertWhenLost: strings.prize_unseen_msg}

/** Loads what is bought with, and what the row gives. */
const rich =
  ({load}: Subject, give?: (hub: Hub) => unknown) =>
  (hub: Hub) => {
    // The balances are set on the server's side, and `give` adds to them there. The load has to
    // come last, or the client would still hold the state from before.
    Object.assign(belongings(hub.world, id), {silverCount: 10_000, gemCount: 10_000, roseCount: 100})
    give?.(hub)
    return hub.dispatch(load)
  }
/** Presses the main button of the question. */
const agreeing =
  (asking: Operation<unknown>): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    // The question is an alert kept in the store, so it can be read as soon as `asking` is done.
    // Pressing its button means calling `handlePositive`; if no alert stands there, nothing is
    // pressed.
    await dispatch(asking)
    await KEY_ALERT(getState())?.handlePositive?.()
  }

testChanges({
  'a pack for gems': {
    // The offer is read when the change runs, not when the table is built. The empty function
    // takes the place of closing a dialog, as none is open here.
    change: hub => buyWithGems({gemOffer: hub.read(goldOffers)[0]!}, () => {}),
    request: 'POST /core/gemOffers/purchases',
    load: loadInventory(),
    shows: state => [ownedGems(state), ownedGold(state)],
  },
  'coins for gems': {
    prepare: rich(pass),
    // The coin shop is not part of the inventory, so the order itself names the load that brings
    // the new coins.
    change: hub => buyWithGems({gemOffer: hub.read(battlePassCoinOffers)[0]!, load: loadCoins()}, () => {}),
    request: 'POST /core/gemOffers/purchases',
    ...pass,
  },
  'the pass for gold': {
    prepare: rich(pass, ({world}) => {
      // Maren holds that of the first season that is asked for.
      world.clockShift += 42 * DAY
      // The clock is 42 days ahead for this call alone, so the first season asked for is that of
      // the later time, and the present one is left to buy. Without turning it back, the rest of
      // the row would run in that later season too.
      ownsPass(world, id)
      world.clockShift -= 42 * DAY
    }),
    // The change merely opens the dialog; the purchase starts with the button that `press` names.
    change: () => showModal(MODAL_GET_BATTLE_PASS),
    press: '1,500 gold',
    request: 'POST /core/battlePass/claimWithGold',
    ...pass,
  },
  'a tier of the pass': {
    prepare: rich(pass),
    change: () => showModal(MODAL_BATTLE_PASS_CLAIM_TIER),
    press: '12 gems',
    request: 'POST /core/battlePass/rewards/claimWithGems',
    ...pass,
  },
  'an item for coins': {
    prepare: rich(pass),
    // The reward is taken from the coin shop that `rich(pass)` has loaded. Without that load there
    // would be no first reward to hand to the dialog.
    change: hub =>
      showModal(MODAL_BATTLE_PASS_COIN_SHOP_REWARD_CLAIM_CONFIRMATION, {reward: hub.read(KEY_COIN_SHOP)!.rewards[0]!}),
    press: /^20 .*coins/,
    request: 'POST /core/battlePass/coinShop/claim',
    ...pass,
  },
  'a calendar': {
    prepare: rich(calendars),
    // The calendar is found only while the sale list holds it, which needs its gem offer in the
    // store. Passing a closing function makes `buyCalendar` skip its own question.
    change: hub => buyCalendar(hub.read(purchasableCalendarById('snow'))!, () => {}),
    request: 'POST /core/gemOffers/purchases',
    ...calendars,
  },
  "a calendar's door": {
    prepare: rich(calendars, ({world}) =>
      buy(world, villagers(world).find(id)!, {type: 'CALENDAR_DEFAULT', calendarId: 'snow'}),
    ),
    // The calendar was bought on the server's side before the load, so it is already stored as the
    // player's own and its doors can be counted before and after the claim.
    change: () => claimNextCalendarReward('snow'),
    request: 'POST /core/calendars/claimReward',
    ...calendars,
  },
  'a chest': {
    // The row prepares nothing itself, so the player must hold at least one chest in the loaded
    // inventory.
    change: hub => openLootBox((hub.read(KEY_INVENTORY)!.lootBoxes[0] as {id: string}).id),
    request: 'POST /core/inventory/lootBoxes/{id}',
    ...inventory,
    ...unseen,
  },
  'all chests': {
    // Without an id all chests are opened in one request. It is a GET, though it changes the
    // inventory.
    change: () => openLootBox(),
    request: 'GET /core/inventory/lootBoxes/openAll',
    ...inventory,
    ...unseen,
  },
  'a voucher': {
    // Its reward is not in the inventory.
    change: ({dispatch}) =>
      sendRedeemCode('NEWTRICK', {onRedeemed: () => void dispatch(initAbilityExchangeVouchers())}),
    request: 'POST /core/vouchers/redeem',
    isRepeatable: true,
    load: initAbilityExchangeVouchers(),
    shows: KEY_ABILITY_EXCHANGE_VOUCHER_COUNT,
    ...unseen,
  },
  'the golden wheel': {
    prepare: rich({load: loads(loadInventory(), initGoldenWheel()), shows: KEY_INVENTORY}),
    // The balances follow once the wheel stands still.
    change: () => loads(agreeing(goldenWheelSpin()), loadInventory()),
    request: 'POST /core/rewards/goldenWheelSpin',
    load: loadInventory(),
    shows: ownedRoses,
    ...unseen,
  },
  'a wish': {
    // The change takes the first emoji offer from the store, so the offers have to be loaded
    // before it runs.
    prepare: ({dispatch}) => dispatch(getAllOffers('EMOJIS')),
    change: hub => addToWishlist(hub.read(KEY_ALL_OFFERS).EMOJIS![0]!),
    request: 'PUT /core/offerWishlist',
    load: getWishlist(),
    shows: wishedKeys,
  },
  'the free wheel': {
    // `onRewardEarned` takes no argument, so the store must already say which reward was earned.
    async prepare({dispatch}) {
      await dispatch(loadWheelItems(true))
      dispatch(adRewardSet({reward: 'WHEEL'}))
    },
    // The balances follow once the wheel stands still.
    change: () => async dispatch => {
      await dispatch(onRewardEarned())
      await dispatch(freeWheel.load)
    },
    request: 'POST /core/rewards/wheelRewardWithSecret/{token}',
    ...freeWheel,
    ...unseen,
  },
  "the monthly bundle's card": {
    // The bundle starts on the server's side first; progress loaded any earlier would not know of
    // it.
    prepare: ({world, dispatch}) => {
      startMonthlyBundle(world, id)
      return dispatch(getRoleCardsMonthlyBundleProgress())
    },
    change: () => claimMonthlyBundleDay(),
    request: 'POST /core/roleCards/monthlyBundle/claimDay',
    load: loads(loadInventory(), getRoleCardsMonthlyBundleProgress()),
    // Of the inventory only the chests are read, so other changes in it don't affect this row. The
    // `?.` covers a state whose inventory is not loaded.
    shows: state => [roleCardsMonthlyBundleProgress(state), KEY_INVENTORY(state)?.lootBoxes],
  },
})
