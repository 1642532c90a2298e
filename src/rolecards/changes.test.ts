/*
 * Lists changes to the card collection, each with the request it is expected to send, and hands
 * them to `testChanges`. `withCards` gives each row a known set of cards on the test server and
 * loads it into the client before the row's own preparation. Some rows dispatch an operation
 * directly; others open a dialog and name the button to press, so the dialog is covered too.
 */
import {showModal} from '~/base/modals'
import {getAndSetPlayer} from '~/core/operations/player'
import {
  MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION,
  MODAL_UPGRADE_ROLE_CARD_CONFIRMATION,
  MODAL_WEEKLY_FREE_ADVANCED_ROLES,
} from '~/rolecards/dialogIds'
import {
  getOwnedRoleCards,
  markCardsForDestruction,
  migrateRoleCards,
  setRoleCardEquipped,
} from '~/rolecards/operations/collection'
import * as upgrade from '~/rolecards/operations/upgrade'
import * as vouchers from '~/rolecards/operations/vouchers'
import {ownRoleCards} from '~/rolecards/state/collection'
import * as keys from '~/rolecards/state/keys'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {READY_PLAYER} from '../../server/auth/accounts.ts'
import type {NewCard} from '../../server/core/roleCards/collection.ts'
import {roleCardsOf} from '../../server/core/roleCards/owners.ts'
import {loads, testChanges, type ChangeRow} from '../../tests/changes'
import type {Hub} from '../../tests/visitHub'

/**
 * The same loading step serves as `load` of each row and as the last common part of the
 * preparation.
 */
const load = loads(loadFeatureFlags(), getAndSetPlayer(), getOwnedRoleCards(), vouchers.initAbilityExchangeVouchers())
const SEER: NewCard = {roleIdBase: 'seer', abilityIds: ['whisper-01']}
/**
 * These are functions, not cards: the cards exist only once a row has been prepared, and each call
 * reads the current one from the store.
 */
const [first, ...others] = Array.from({length: 4}, (_, index) => (hub: Hub) => hub.read(ownRoleCards)[index]!)
const firstId = (hub: Hub) => first!(hub).id

/** With these cards and a voucher. */
const withCards = (
  cards: readonly NewCard[],
  row: Pick<ChangeRow, 'change' | 'request'> & Partial<Pick<ChangeRow, 'press' | 'prepare' | 'shows'>>,
): ChangeRow => ({
  load,
  // The parts of the state that matter to most rows. A row can replace the selection with its own
  // `shows`, because `...row` follows.
  shows: state => [
    ownRoleCards(state),
    keys.KEY_AVAILABLE_CARD_MIGRATIONS(state),
    keys.KEY_WEEKLY_FREE_ADVANCED_ROLES_CLAIMABLE_COUNT(state),
    keys.KEY_ABILITY_EXCHANGE_VOUCHER_COUNT(state),
    keys.KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS(state),
  ],
  ...row,
  // Stands after `...row` so that it is not overwritten by the row's `prepare`, which it calls
  // itself at the end.
  async prepare(hub) {
    const kept = roleCardsOf(hub.world, READY_PLAYER.id)
    // Clears the cards the account starts with, so that index 0 is the first card of the row.
    kept.remove(kept.cards)
    for (const card of cards) kept.add(card)
    kept.voucherCount = 1
    // Must come before the row's own step, which reads its cards from the store.
    await hub.dispatch(load)
    await row.prepare?.(hub)
  },
})
/**
 * One card to improve and three that can be given for it.
 */
const seers = Array.from({length: 4}, () => SEER)

testChanges({
  'equipping a card': withCards([SEER], {
    change: hub => setRoleCardEquipped(firstId(hub), true),
    request: 'PUT /core/roleCards/owned/{id}/equip',
  }),
  'marking a card': withCards([SEER], {
    change: hub => markCardsForDestruction([first!(hub)], []),
    request: 'PUT /core/roleCards/destructionMarks',
    // Looks at the marks alone, the one thing this change is about.
    shows: state => ownRoleCards(state).map(({destructionMark}) => destructionMark),
  }),
  'upgrading a card': withCards(seers, {
    // The first card chosen becomes the one to upgrade; the sacrifices are then picked from the
    // rest.
    prepare(hub) {
      hub.dispatch(upgrade.toggleCardToUseDuringUpgrade(first!(hub)))
      hub.dispatch(upgrade.autoSelectCardsToSacrifice())
    },
    // The change only opens the dialog. The request goes out with the press on its button.
    change: () => showModal(MODAL_UPGRADE_ROLE_CARD_CONFIRMATION),
    press: 'Upgrade',
    request: 'POST /core/roleCards/owned/{id}/upgrade',
  }),
  'upgrading an ability': withCards(seers, {
    // Sets the ability directly in the store instead of opening the upgrade screen, then offers
    // the other three cards.
    prepare(hub) {
      const card = first!(hub)
      hub.dispatch(keys.abilityToUpgradeSet({roleCard: card, ability: card.ability1}))
      for (const other of others) hub.dispatch(upgrade.toggleCardToUseDuringAbilityUpgrade(other(hub)))
    },
    change: () => showModal(MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION),
    press: 'Upgrade',
    request: 'POST /core/roleCards/owned/{id}/upgradeAbility',
  }),
  'spending a voucher': withCards(seers, {
    change: hub => vouchers.spendAbilityExchangeVoucher(firstId(hub), 'whisper-01'),
    request: 'POST /core/roleCards/vouchers/use',
  }),
  'choosing a new ability': withCards(seers, {
    // A voucher must be spent first, since that brings the abilities to choose from.
    prepare: hub => hub.dispatch(vouchers.spendAbilityExchangeVoucher(firstId(hub), 'whisper-01')),
    // Takes the first ability on offer. With no offer the id would be empty and name no ability.
    change(hub) {
      const [ability] = hub.read(keys.KEY_ABILITY_EXCHANGE_VOUCHER_NEW_ABILITY_OPTIONS) ?? []
      return vouchers.selectAbilityExchangeVoucherNewAbility(firstId(hub), ability?.id ?? '')
    },
    request: 'POST /core/roleCards/vouchers/select',
  }),
  'moving a card to another role': withCards(
    [{roleIdBase: 'priest', rarity: 'EPIC', roleIdsAdvanced: ['gunner'], abilityIds: ['whisper-01', 'whisper-02']}],
    {
      // Loading this card has brought a migration with options; the first option is chosen for it.
      change(hub) {
        const [migration] = hub.read(keys.KEY_AVAILABLE_CARD_MIGRATIONS) ?? []
        return migrateRoleCards({[firstId(hub)]: migration?.options[0]?.id ?? ''})
      },
      request: 'POST /core/roleCards/migrate',
    },
  ),
  "claiming the week's cards": withCards([], {
    // Starts without cards, so whatever is in the collection afterwards comes from the claim.
    change: () => showModal(MODAL_WEEKLY_FREE_ADVANCED_ROLES),
    press: 'Claim',
    request: 'POST /core/roleCards/weekly/claim',
  }),
})
