/** Raising a card's rarity, or one of its abilities, by giving up other cards. */
import {carryOut} from '~/base/carryOut'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_ROLE_CARDS_ABILITY_UPGRADE, SCREEN_ROLE_CARDS_UPGRADE} from '~/base/screenIds'
import {batch, type Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ItemRarity} from '~/core/records/rarity'
import {KEY_ROLES_META_DATA} from '~/core/state/catalogue'
import {loadInventory} from '~/inventory/operations/inventory'
import {roleCardApi} from '~/rolecards/api'
import {getOwnedRoleCards, getRoleCardAbilities, refreshRoleCards} from '~/rolecards/operations/collection'
import type {AbilityTable, RoleCardAbility} from '~/rolecards/records/ability'
import {OwnedRoleCard} from '~/rolecards/records/card'
import {chooseSacrifices} from '~/rolecards/records/upgrade'
import {ownRoleCardsById} from '~/rolecards/state/collection'
import * as keys from '~/rolecards/state/keys'
import {
  isAbilityToUpgrade,
  missingUpgradeCardsByRarity,
  raritiesWithRoomDuringUpgrade,
  roleCardAbilityUpgradeCardsToUse,
  roleCardAbilityUpgradeCardToUpgrade,
  roleCardAbilityUpgradeRequiredCardsCount,
  roleCardsAvailableDuringUpgrade,
  roleCardsToUseDuringUpgrade,
  roleCardToUpgrade,
  targetUpgradeRarity,
} from '~/rolecards/state/upgrade'
import {eventArt} from '~/roles/records/eventArt'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * Called without its class from here on, so it must not depend on `this`.
 */
const {getNumberByRarity} = ItemRarity
/** The screens keep their loading look this long after the answer. */
const LOADING_LINGERS_MS = 800

/**
 * Gives whether the upgrade may go on, and tells the player itself if not, so callers just stop.
 */
const assertCanUpgradeCardBasedOnEvent =
  ({event}: OwnedRoleCard): Operation<boolean> =>
  (dispatch, getState) => {
    // Cards without an event pass, as do those of the running one. While the roles' data is not
    // loaded, an event's card is refused, since its id equals no known event.
    if (!event || event === KEY_ROLES_META_DATA(getState())?.roleEvent?.id) return true
    const msg = strings.formatString(strings.event_role_card_upgrade_not_allowed, strings[eventArt(event)!.nameKey])
    dispatch(showAlert({title: strings.event_role_card, msg}))
    return false
  }

/** A card's details also open above the upgrade screens, and lead back to them. */
function showScreen(id: typeof SCREEN_ROLE_CARDS_UPGRADE | typeof SCREEN_ROLE_CARDS_ABILITY_UPGRADE) {
  if (!NavigationService.isScreenInForeground(id)) void NavigationService.push(id)
}

/**
 * Both changes go out as one, so that sacrifices picked for the previous card are never seen with
 * the new one.
 */
const chooseCard = (roleCard?: OwnedRoleCard) =>
  batch(keys.cardToUpgradeSet({roleCard}), keys.sacrificesSet({roleCards: []}))
export const deselectCardToUpgrade = () => chooseCard()

/** Without a card the screen offers those that can be upgraded. */
export const showRoleCardUpgrade =
  (roleCard?: OwnedRoleCard): Operation =>
  dispatch => {
    if (roleCard && !dispatch(assertCanUpgradeCardBasedOnEvent(roleCard))) return
    dispatch(chooseCard(roleCard))
    showScreen(SCREEN_ROLE_CARDS_UPGRADE)
  }

/**
 * Taking a card out needs no room; adding one does. With a and b selected, b again leaves a, while
 * c without room leaves both. Cards are matched by id, as the collection may hold a newer copy of
 * the same card.
 */
function toggled(selected: keys.Cards, card: OwnedRoleCard, hasRoom: boolean) {
  if (selected.some(({id}) => id === card.id)) return selected.filter(({id}) => id !== card.id)
  return hasRoom ? [...selected, card] : selected
}

export const toggleCardToUseDuringUpgrade =
  (roleCard: OwnedRoleCard): Operation =>
  (dispatch, getState) => {
    const state = getState()
    // One tap has two meanings: with a card to upgrade it picks or drops a sacrifice, without one
    // it chooses the card to upgrade.
    if (roleCardToUpgrade(state)) {
      // Room is counted for each rarity, so a full rarity does not block cards of another.
      const hasRoom = raritiesWithRoomDuringUpgrade(state).includes(roleCard.rarity)
      const roleCards = toggled(roleCardsToUseDuringUpgrade(state), roleCard, hasRoom)
      dispatch(keys.sacrificesSet({roleCards}))
    } else if (dispatch(assertCanUpgradeCardBasedOnEvent(roleCard))) dispatch(chooseCard(roleCard))
  }

export const handleSetUpgradeTargetRarity =
  (targetRarity: ItemRarity): Operation =>
  (dispatch, getState) => {
    // A lower target needs fewer cards, so the selection could be too large and is emptied. Going
    // from number 3 to 2 clears it; from 2 to 3, or to the same, keeps it.
    const isLowered = getNumberByRarity(targetRarity) < getNumberByRarity(targetUpgradeRarity(getState()))
    const roleCards = isLowered ? [] : roleCardsToUseDuringUpgrade(getState())
    dispatch(keys.sacrificesSet({roleCards, targetRarity}))
  }

/** Fills the selection from the marked cards, or from all that are not equipped. Never takes lent cards or an event's. */
export const autoSelectCardsToSacrifice =
  (onlyMarked = false): Operation =>
  (dispatch, getState) => {
    const state = getState()
    const upgraded = roleCardToUpgrade(state)
    // Sacrifices make sense only for a chosen card, so without one the selection is emptied.
    if (!upgraded) return void dispatch(keys.sacrificesSet({roleCards: []}))
    // The two modes test different things: a marked card is a candidate even when it is equipped.
    const candidates = roleCardsAvailableDuringUpgrade(state).filter(
      card => (onlyMarked ? card.destructionMark : !card.equipped) && !card.event,
    )

    if (!featureFlag('quickRoleCardUpgradesEnabled')(state)) {
      const count = OwnedRoleCard.getCardsRequiredToUpgradeRarity(upgraded.rarity)
      // Replaces the selection with the first candidates in the order they are offered. If there
      // are fewer than needed, all are taken and the selection stays incomplete.
      return void dispatch(keys.sacrificesSet({roleCards: candidates.slice(0, count)}))
    }
    const selected = roleCardsToUseDuringUpgrade(state)
    // Here the player's own picks stay and only what is missing is added. Picks are left out of
    // the candidates, or a card could be taken twice.
    const added = chooseSacrifices(
      candidates.filter(card => !selected.includes(card)),
      missingUpgradeCardsByRarity(state)!,
      getNumberByRarity(targetUpgradeRarity(state)),
    )
    dispatch(keys.sacrificesSet({roleCards: [...selected, ...added]}))
  }

/**
 * What differs between raising a rarity and raising an ability. The sending, checking and cleaning
 * up in sendUpgrade is the same for both.
 */
interface Upgrade {
  readonly card: OwnedRoleCard
  /** The rarity that it gets, or the id of the ability that is raised. */
  readonly what: string
  /**
   * These cards are used up: they leave the collection once the upgrade has worked.
   */
  readonly sacrifices: keys.Cards
  send(args: {id: string; cardIds: string[]; abilities: AbilityTable}): Promise<OwnedRoleCard>
  /** Whether the card, as the server has it now, has been upgraded. */
  isDone(card: OwnedRoleCard): boolean
  onUpgraded(card: OwnedRoleCard, isAwaited: boolean): void
}
type OnUpgraded = Upgrade['onUpgraded']

/**
 * Sends the upgrade, puts its result into the collection and then calls `onUpgraded`. The loading
 * state covers all of it, and a failure is passed on to the caller.
 */
const sendUpgrade =
  ({card, what, sacrifices, send, isDone, onUpgraded}: Upgrade): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Fixed before the first wait, so the request, the local removal and the later check all mean
    // the same cards, whatever is selected meanwhile.
    const cardIds = sacrifices.map(({id}) => id)
    dispatch(keys.upgradeLoadingSet({loading: true}))
    try {
      const abilities = await dispatch(getRoleCardAbilities())
      await dispatch(
        carryOut({
          id: `upgrade ${card.id}: ${what}`,
          queue: `upgrade ${card.id}`,
          async request() {
            const upgraded = await send({id: card.id, cardIds, abilities})
            // Read after the answer, so changes to the collection during the request are kept. The
            // sacrifices go and the upgraded card takes its old place in a single change.
            const remaining = keys.KEY_OWNED_ROLE_CARDS(getState())?.filter(({id}) => !cardIds.includes(id))
            dispatch(
              keys.ownedCardsSet({ownedRoleCards: remaining?.map(each => (each.id === card.id ? upgraded : each))}),
            )
          },
          reload: getOwnedRoleCards(),
          hasHappened(_, now) {
            const owned = ownRoleCardsById(now)
            const current = owned.get(card.id)
            // Both halves are needed: the card shows the result, and none of the sacrifices is
            // left. A card that already had the rarity does not pass while one of them is still
            // owned.
            return !!current && isDone(current) && !cardIds.some(id => owned.has(id))
          },
          onDone(_, isAwaited) {
            // Looked up by id instead of taken from the answer, so it also works when only a
            // reload showed the success. If the card is gone, the callback is not called.
            const upgraded = ownRoleCardsById(getState()).get(card.id)
            if (upgraded) onUpgraded(upgraded, isAwaited)
          },
        }),
      )
    } finally {
      // However it ends, the collection is the server's afterwards.
      await dispatch(refreshRoleCards())
      // The refresh above resolves to false when it fails instead of rejecting, so this is reached
      // in any case and an earlier error is not replaced.
      setTimeout(() => dispatch(keys.upgradeLoadingSet({loading: false})), LOADING_LINGERS_MS)
    }
  }

/** `onUpgraded` is given the upgraded card. A failure rejects and keeps the selection. */
export const upgradeRoleCard =
  (onUpgraded?: OnUpgraded): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const card = roleCardToUpgrade(getState())
    const targetRarity = targetUpgradeRarity(getState())
    // Without a card or a target nothing is sent, and the promise resolves without a call of
    // `onUpgraded`.
    if (!card || !targetRarity) return
    await dispatch(
      sendUpgrade({
        card,
        what: targetRarity,
        sacrifices: roleCardsToUseDuringUpgrade(getState()),
        send: args => roleCardApi.upgradeCard({...args, targetRarity}),
        isDone: ({rarity}) => rarity === targetRarity,
        onUpgraded(upgraded, isAwaited) {
          // The player may have chosen another one meanwhile.
          if (keys.KEY_ROLE_CARD_TO_UPGRADE(getState())?.id === card.id) dispatch(deselectCardToUpgrade())
          // These rarities unlock role icons.
          if (targetRarity === 'LEGENDARY' || targetRarity === 'MYTHICAL') void dispatch(loadInventory())
          onUpgraded?.(upgraded, isAwaited)
        },
      }),
    )
  }

export const showRoleCardAbilityUpgrade =
  (roleCard: OwnedRoleCard, ability: RoleCardAbility): Operation =>
  dispatch => {
    // The ability and the empty selection are set together, so cards picked for another ability
    // are not carried over.
    dispatch(batch(keys.abilityToUpgradeSet({roleCard, ability}), keys.abilitySacrificesSet({roleCards: []})))
    showScreen(SCREEN_ROLE_CARDS_ABILITY_UPGRADE)
  }

export const toggleCardToUseDuringAbilityUpgrade =
  (roleCard: OwnedRoleCard): Operation =>
  (dispatch, getState) => {
    const selected = roleCardAbilityUpgradeCardsToUse(getState())
    const limit = roleCardAbilityUpgradeRequiredCardsCount(getState())
    // Unlike in a rarity upgrade, only the total counts. With a limit of 3 and 3 selected, a
    // fourth is ignored, but a selected one can still be taken out.
    dispatch(keys.abilitySacrificesSet({roleCards: toggled(selected, roleCard, selected.length < limit)}))
  }

/** `onUpgraded` is given the card with its new ability. A failure rejects and keeps the selection. */
export const upgradeRoleCardAbility =
  (onUpgraded?: OnUpgraded): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const card = roleCardAbilityUpgradeCardToUpgrade(getState())
    const ability = keys.KEY_ROLE_CARD_ABILITY_UPGRADE_ABILITY(getState())
    if (!card || !ability) return
    await dispatch(
      sendUpgrade({
        card,
        what: ability.id,
        sacrifices: roleCardAbilityUpgradeCardsToUse(getState()),
        send: args => roleCardApi.upgradeCardAbility({...args, abilityId: ability.id}),
        // Success shows in the next tier's id on the card. If there is no next tier, this compares
        // with undefined and is not met.
        isDone: ({abilities}) => abilities.some(({id}) => id === ability.nextTierAbility?.id),
        onUpgraded(upgraded, isAwaited) {
          // The card stays chosen, but its sacrifices are used up. If the player has moved on to
          // another ability, the selection made for that one is left alone.
          if (isAbilityToUpgrade(card, ability)(getState())) dispatch(keys.abilitySacrificesSet({roleCards: []}))
          onUpgraded?.(upgraded, isAwaited)
        },
      }),
    )
  }
