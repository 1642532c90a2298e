/** Exchanging an ability: a voucher is spent on it, then one of the offered abilities is chosen. Failures reject. */
import {inOrder} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {isDialogOpen, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {batch, type Action, type Operation} from '~/base/store'
import {roleCardApi} from '~/rolecards/api'
import {MODAL_USE_ABILITY_EXCHANGE_VOUCHER} from '~/rolecards/dialogIds'
import {getRoleCardAbilities, refreshRoleCards, reloadRoleCardAbilities} from '~/rolecards/operations/collection'
import type {AbilityTable} from '~/rolecards/records/ability'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import type {AbilityExchangeVouchers} from '~/rolecards/records/responses'
import {ownRoleCardsById} from '~/rolecards/state/collection'
import {
  cardSelectionSet,
  exchangeSet,
  KEY_ABILITY_EXCHANGE_CARD_ID,
  showChangedCard,
  voucherCountSet,
} from '~/rolecards/state/keys'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * Turns an answer into one action without dispatching it. The callers hand it to `newest` along
 * with dispatch, so that answers take effect in order.
 */
const readVouchers =
  (request: Promise<AbilityExchangeVouchers>): Operation<Promise<Action>> =>
  async (dispatch, getState) => {
    const {voucherCount: count, progress} = await request
    const ids = [progress?.abilityIdNewOption1, progress?.abilityIdNewOption2]
    // With the flag the old ability can be chosen too, and it comes after the new ones.
    if (featureFlag('season44QoLEnabled')(getState())) ids.push(progress?.abilityIdOld)
    const find = async (table: Promise<AbilityTable>) => {
      const known = await table
      // Ids that are missing or not in the table fall out, and the others keep their order: of a,
      // undefined and b with only a known, a is left.
      return ids.flatMap(id => known.get(id ?? '') ?? [])
    }
    // Without an exchange under way this stays undefined. An empty list means that one is open but
    // none of its abilities is known, which leads to the reload below.
    let abilities = progress && (await find(dispatch(getRoleCardAbilities())))
    // The table may be older than what is offered, and without a choice the exchange could not be ended.
    if (abilities?.length === 0) abilities = await find(dispatch(reloadRoleCardAbilities()))
    // Without progress the card id becomes undefined, and the checks further down tell by this id
    // whether an exchange is open.
    return batch(voucherCountSet({count}), exchangeSet({abilities, cardId: progress?.ownedRoleCardId}))
  }
const newest = inOrder()
const loadVouchers = (): Operation<Promise<unknown>> => dispatch =>
  newest(dispatch(readVouchers(roleCardApi.getAbilityExchangeVouchers())), dispatch)
/**
 * If the answer has been overtaken by a later one, the vouchers are loaded again.
 */
const changeVouchers =
  (request: Promise<AbilityExchangeVouchers>): Operation<Promise<unknown>> =>
  dispatch =>
    newest(dispatch(readVouchers(request)), dispatch, () => dispatch(loadVouchers()))

export const setAbilityExchangeCardSelectionEnabled = (enabled: boolean) => cardSelectionSet({enabled})

/** An exchange under way has to be finished first, so the dialog opens on its card whichever was picked. */
export const showAbilityExchange =
  (picked?: OwnedRoleCard): Operation =>
  (dispatch, getState) => {
    const pendingId = KEY_ABILITY_EXCHANGE_CARD_ID(getState())
    // If the pending card is not in the collection, the picked one is used. With neither, nothing
    // opens.
    const roleCard = ownRoleCardsById(getState()).get(pendingId ?? '') ?? picked
    if (!roleCard) return
    dispatch(setAbilityExchangeCardSelectionEnabled(false))
    dispatch(showModal(MODAL_USE_ABILITY_EXCHANGE_VOUCHER, {roleCard}))
  }

/** Offers an exchange that was left half done again, unless the player is at it already. */
export const initAbilityExchangeVouchers = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // Taken before the wait, so that a player who has gone elsewhere meanwhile is not interrupted.
  const isStillHere = NavigationService.rememberPlace()
  await dispatch(loadVouchers())
  const isExchanging = isDialogOpen(MODAL_USE_ABILITY_EXCHANGE_VOUCHER)(getState())
  // No card is passed, so the dialog opens only if the load has shown an exchange under way.
  if (isStillHere() && !isExchanging) dispatch(showAbilityExchange())
}

const {useAbilityExchangeVoucher: spendVoucher, useAbilityExchangeVoucherSelectAbility: selectAbility} = roleCardApi

export const spendAbilityExchangeVoucher = (id: string, abilityId: string): Operation<Promise<unknown>> =>
  carryOut({
    id: `exchange on ${id}`,
    request: dispatch => dispatch(changeVouchers(spendVoucher({id, abilityId}))),
    reload: loadVouchers(),
    // A spent voucher shows as an open exchange on this very card.
    hasHappened: (_, now) => KEY_ABILITY_EXCHANGE_CARD_ID(now) === id,
  })

export const selectAbilityExchangeVoucherNewAbility =
  (cardId: string, abilityId: string, onDone?: () => void): Operation<Promise<unknown>> =>
  (dispatch, getState) => {
    const isStillHere = NavigationService.rememberPlace()
    return dispatch(
      carryOut({
        id: `new ability on ${cardId}`,
        request: () => dispatch(changeVouchers(selectAbility({abilityId}))),
        reload: loadVouchers(),
        // Once an ability is chosen, the exchange on this card is closed. None at all and one on
        // another card both count.
        hasHappened: (_, now) => KEY_ABILITY_EXCHANGE_CARD_ID(now) !== cardId,
        async onDone(_, isAwaited) {
          // The exchange's answer does not touch the collection, so the card has its new ability
          // only after this. `onDone` follows even if loading failed.
          const isLoaded = await dispatch(refreshRoleCards())
          onDone?.()
          const card = ownRoleCardsById(getState()).get(cardId)
          // Without a successful refresh the card would still show its old ability, so it is not
          // presented then, nor after the player has left.
          if (isLoaded && card && isAwaited && isStillHere()) dispatch(showChangedCard(card))
        },
      }),
    )
  }
