/*
 * Lists the states of the shop's dialogs and screens that the gallery can show. Each row names a
 * dialog or screen and a variant, followed by the steps that lead there. The steps are built once
 * and shared between rows, and their order matters: the world and the player are set up before
 * anything is loaded, opened or pressed.
 */
import {showModal} from '~/base/modals'
import {MODAL_BATTLE_PASS} from '~/shop/dialogIds'
import {SCREEN_RANDOM_ITEM_SETS} from '~/base/screenIds'
import {as, browserOnly, player, press, push, row, run, step, world} from '~/gallery/steps'
import * as ids from '~/shop/dialogIds'
import {getRotatingLimitedOffers} from '~/shop/operations/offers'
import {AvatarItemSet} from '~/shop/records/itemSets'
import {GemOffer} from '~/shop/records/offers'
import type {OutfitSeries} from '~/shop/records/offerTypes'
import {loadStoreProducts} from '~/shop/store/operations'

/**
 * Loads both at once and is done when both are. Offers for money are listed only if their store
 * product has a price, so the offers alone would not be enough.
 */
const loadOffers = step(({dispatch}) =>
  Promise.all([dispatch(getRotatingLimitedOffers(true)), dispatch(loadStoreProducts())]),
)
const randomSets = push(SCREEN_RANDOM_ITEM_SETS)
const pass = press('common_battle_pass')
/**
 * Spread in front of `pass`, so that the player is already another one when the battle pass is
 * opened.
 */
const withoutPass = [as('newcomer'), player({level: 5})]
/**
 * Handed straight to the dialogs as data, so the rows with these two records need no loading step.
 */
const avatarItemSet = new AvatarItemSet({id: 'set-2', imageName: 'set-2', avatarItemIds: ['qnem', '6grg']})
const gemOffer = new GemOffer({type: 'ROLE_CARDS_2', costInGems: 110, roleCardCount: 5})

/**
 * One row for each series of outfits. The offer must be in the world before `loadOffers` fetches
 * it, and the dialog must be open before its bonus rewards can be pressed.
 */
const bonusRow = (type: OutfitSeries) =>
  row(
    ids.seriesDialogId(type),
    'bonus rewards',
    world('/offer', {type}),
    loadOffers,
    run(showModal(ids.seriesDialogId(type))),
    press('common_bonus_rewards'),
  )

export const rows = [
  row(ids.MODAL_AVATAR_ITEM_SET_OFFERS, 'several', loadOffers, run(showModal(ids.MODAL_AVATAR_ITEM_SET_OFFERS))),
  row(
    ids.MODAL_ADVANCED_ROLE_CARD_OFFERS,
    'two',
    browserOnly,
    world('/offer', {type: 'ADVANCED_ROLE_CARD', count: 2}),
    loadOffers,
    run(showModal(ids.MODAL_ADVANCED_ROLE_CARD_OFFERS)),
  ),
  row(
    ids.MODAL_BASE_ROLE_CARD_OFFERS,
    'two',
    browserOnly,
    world('/offer', {type: 'BASE_ROLE_CARD', count: 2}),
    loadOffers,
    run(showModal(ids.MODAL_BASE_ROLE_CARD_OFFERS)),
  ),
  row(ids.MODAL_ROLE_CARDS_PURCHASE, 'five', run(showModal(ids.MODAL_ROLE_CARDS_PURCHASE, {gemOffer}))),
  bonusRow('CAT_OUTFITS'),
  bonusRow('QEL5412SEASON2_OUTFITS'),

  row(SCREEN_RANDOM_ITEM_SETS, 'list', randomSets),
  row(ids.MODAL_RANDOM_ITEM_SET_PURCHASE, 'offer', randomSets, run(showModal(ids.MODAL_RANDOM_ITEM_SET_PURCHASE))),
  row(
    ids.MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL,
    'offer',
    run(showModal(ids.MODAL_RANDOM_DIRECT_ITEM_SET_PURCHASE_MODAL, {avatarItemSet})),
  ),

  row(MODAL_BATTLE_PASS, 'owned', pass),
  row(MODAL_BATTLE_PASS, 'not owned', ...withoutPass, pass),
  row(ids.MODAL_GET_BATTLE_PASS, 'explained', ...withoutPass, pass, press('common_buy')),
  row(ids.MODAL_BATTLE_PASS_CLAIM_TIER, 'for gems', pass, press('battle_pass_claim_reward')),
  row(ids.MODAL_BATTLE_PASS_COIN_SHOP_REWARDS, 'rewards', run(showModal(ids.MODAL_BATTLE_PASS_COIN_SHOP_REWARDS))),
  row(
    ids.MODAL_BATTLE_PASS_COIN_SHOP_REWARD_CLAIM_CONFIRMATION,
    'an item',
    run(showModal(ids.MODAL_BATTLE_PASS_COIN_SHOP_REWARDS)),
    press('20'),
  ),
]
