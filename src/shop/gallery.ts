/*
 * Lists the states of the shop, its offers and their dialogs, with the steps that lead to each.
 * Most rows are written out by hand, while those of the offers are made from the table of offer
 * kinds, so a new kind gets its row by itself. Steps that change the world, the player or the
 * clock come before those that load or open something, because the app shows what it has loaded.
 * Shared steps and operations stand at the top.
 */
import {showModal} from '~/base/modals'
import {offerItems} from '~/base/offerItems'
import {pictureSource} from '~/base/pictures'
import {SCREEN_HOME, SCREEN_INVENTORY, SCREEN_SHOP} from '~/base/screenIds'
import {amountText} from '~/base/texts/formats'
import type {Operation} from '~/base/store'
import {answer, as, browserOnly, clock, flags, player, press, push, row, run, see, step, world} from '~/gallery/steps'
import {MODAL_LOYALTY_TOKENS_INFO} from '~/inventory/dialogIds'
import {receiveInventory} from '~/inventory/operations/inventory'
import {setCategory} from '~/inventory/state/dressing'
import {ownInventory} from '~/inventory/state/inventory'
import * as ids from '~/shop/dialogIds'
import {openOffer} from '~/shop/offers/listing'
import {offerKinds} from '~/shop/offers/table'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {getRoleCardsMonthlyBundleProgress, handleClickCustomGames} from '~/shop/operations/shop'
import {RotatingLimitedOfferTypes} from '~/shop/records/offerTypes'
import {showReward} from '~/shop/rewards/state'
import {handleClickGold} from '~/shop/screen/operations'
import {goldOffers} from '~/shop/state/gemOffers'
import {loadStoreProducts} from '~/shop/store/operations'

const shop = push(SCREEN_SHOP)
const wishlist = run(showModal(ids.MODAL_OFFER_WISHLIST))
/**
 * Takes the third gold offer from the store when it is run, so the offers must be loaded by then.
 * The same operation serves two rows: with the usual gems it asks, and with a single gem it shows
 * that there are too few.
 */
const askForGold: Operation = (dispatch, getState) =>
  dispatch(handleClickGold(goldOffers(getState())[2]!, pictureSource('gold_pile_3')))
/**
 * Adds the items of the starter offer to the player's inventory in the app's store only; the world
 * is not told. receiveInventory expects a promise, as from a request, so the copy is wrapped in
 * one. Loading the inventory afterwards would undo this.
 */
const ownFirstStarterPack = step(({dispatch, getState}) => {
  const inventory = ownInventory(getState())!
  const avatarItemIds = [...inventory.avatarItemIds, ...offerItems.starter]
  return dispatch(receiveInventory(Promise.resolve(inventory.copy({avatarItemIds}))))
})

/**
 * One row for each kind, in the order of the table. A rotating offer is first put up in the world,
 * then offers and store products are loaded together, and only then is the first listed offer
 * opened. Opened sooner, the list could still be empty and there would be no offer to pass on. The
 * void keeps the last step from waiting for what openOffer returns.
 */
const offerRows = Object.entries(offerKinds).map(([type, kind]) =>
  row(
    kind.dialog.id,
    type,
    // Phones have no store here, so they hide what is sold for money only.
    ...(kind.productId && !kind.gemOfferType ? [browserOnly] : []),
    ...(type === 'INTRO_OFFER_3' ? [ownFirstStarterPack] : []),
    ...(type in RotatingLimitedOfferTypes ? [world('/offer', {type})] : []),
    step(({dispatch}) => Promise.all([dispatch(getRotatingLimitedOffers(true)), dispatch(loadStoreProducts())])),
    step(({dispatch, getState}) => void dispatch(openOffer(kind.listed(getState())[0]!))),
  ),
)

/**
 * The rows made from the table are placed among the others by spreading. The veteran's row moves
 * the clock seven days on before the shop opens, so it shows what has changed by then. The
 * bundle's next claim lies 5e7 ms ahead, a little under 14 hours, counted from the loading of this
 * module. Its progress is fetched before the dialog is shown, so that the prepared answer is
 * already in the store.
 */
export const rows = [
  row(SCREEN_SHOP, 'offers', press('loot_box_shop')),
  row(SCREEN_SHOP, 'an outfit to give away', world('/offer', {type: 'AVATAR_ITEMS_SET', giftOnly: true}), shop),
  row(SCREEN_SHOP, 'extras', push(SCREEN_SHOP, {section: 'extras'})),
  row(
    ids.MODAL_GEM_OFFER_CLAIM_CONFIRMATION,
    'dark mode',
    flags({freeDarkModeActive: false}),
    push(SCREEN_SHOP, {section: 'extras'}),
    press('settings_dark_mode'),
  ),
  row(SCREEN_SHOP, 'gems', push(SCREEN_SHOP, {section: 'gems'})),
  row(SCREEN_SHOP, 'gold', push(SCREEN_SHOP, {section: 'gold'})),
  row(SCREEN_SHOP, 'veteran, a week on', as('veteran'), clock({days: 7}), shop),
  ...offerRows,
  row(
    ids.MODAL_AVATAR_ITEMS_OFFER,
    'by way of a bonus item',
    world('/offer', {type: 'AVATAR_ITEMS', index: 1}),
    run(setCategory('SUB_BACKGROUNDS')),
    push(SCREEN_INVENTORY),
    press('tap-g9'),
  ),
  row(ids.MODAL_GEM_OFFER_CLAIM_CONFIRMATION, 'gold', run(askForGold)),
  row(ids.MODAL_GEM_OFFER_CLAIM_CONFIRMATION, 'too few gems', player({gems: 1}), run(askForGold)),
  row(ids.MODAL_GOLD_OFFER, 'packs', run(showModal(ids.MODAL_GOLD_OFFER))),
  row(ids.MODAL_GET_CUSTOM_GAMES, 'both', run(handleClickCustomGames())),
  row(
    ids.MODAL_GET_CUSTOM_GAMES,
    'premium and roles',
    as('veteran'),
    player({premiumGames: false}),
    run(handleClickCustomGames()),
    press('custom_games_more_roles'),
  ),
  row(
    ids.MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS,
    'day 4',
    answer('/core/roleCards/monthlyBundle', {
      body: {currentDay: 4, nextClaimTime: new Date(Date.now() + 5e7).toISOString()},
    }),
    step(({dispatch}) => dispatch(getRoleCardsMonthlyBundleProgress())),
    run(showModal(ids.MODAL_ROLE_CARDS_MONTHLY_BUNDLE_PROGRESS)),
  ),
  row(MODAL_LOYALTY_TOKENS_INFO, 'second set', as('veteran'), run(showModal(MODAL_LOYALTY_TOKENS_INFO))),
  row(ids.MODAL_OFFER_WISHLIST, 'types', wishlist),
  row(ids.MODAL_OFFER_WISHLIST, 'outfit collections', as('veteran'), wishlist, press('tag_id_collection_outfits')),
  row(ids.MODAL_OFFER_WISHLIST, 'role cards', wishlist, press('outfits_wishlist_advanced_roles')),
  row(
    ids.MODAL_OFFER_WISHLIST_FILTER,
    'options',
    wishlist,
    press('common_bundle_offers'),
    see('outfits_wishlist_add'),
    run(showModal(ids.MODAL_OFFER_WISHLIST_FILTER)),
  ),
  row(
    SCREEN_HOME,
    'reward animation',
    run(showReward({reward: {type: 'GEM', amount: 25}, banner: 'reward_new'})),
    see(() => amountText(25)),
  ),
  row(
    SCREEN_HOME,
    'reward animation, emoji',
    run(showReward({reward: {type: 'EMOJI', emojiId: 'VA2'}})),
    see('common_emoji'),
  ),
]
