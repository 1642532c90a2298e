/*
 * Lists scenes of the upgrade screens and dialogs, each with an id, a label and the steps that
 * lead there. The step lists build on one another: the veteran's data is loaded, a card is picked
 * from the store, and presses go on from that point. Order matters, since a step that looks for a
 * card can find it only after the cards have been loaded.
 */
import {SCREEN_ROLE_CARDS_ABILITY_UPGRADE, SCREEN_ROLE_CARDS_UPGRADE} from '~/base/screenIds'
import type {Action, Operation} from '~/base/store'
import {allow, as, press, row, run, see, step, world} from '~/gallery/steps'
import * as ids from '~/rolecards/dialogIds'
import {refreshRoleCards} from '~/rolecards/operations/collection'
import {checkAndShowTalismanMigrationHint, showTalismanAdvancedRoleHelpModal} from '~/rolecards/operations/talismans'
import {
  handleSetUpgradeTargetRarity,
  showRoleCardAbilityUpgrade,
  showRoleCardUpgrade,
  toggleCardToUseDuringAbilityUpgrade,
  toggleCardToUseDuringUpgrade,
} from '~/rolecards/operations/upgrade'
import {initAbilityExchangeVouchers, showAbilityExchange} from '~/rolecards/operations/vouchers'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {ownRoleCards} from '~/rolecards/state/collection'

type Work = Action | Operation<unknown>
/**
 * The card is looked up when the step runs, not when the lists are built, as the store has to be
 * filled first. The first one that fits is taken, and there must be one, because the result is
 * passed on unchecked.
 */
const withCard = (fits: (card: OwnedRoleCard) => boolean, work: (card: OwnedRoleCard) => Work) =>
  step(({dispatch, getState}) => void dispatch(work(ownRoleCards(getState()).find(fits)!) as Action))
const isCommon = (card: OwnedRoleCard) => card.rarity === 'COMMON'
/** The veteran's mythical seer. */
const isWhisperer = (card: OwnedRoleCard) => card.ability1?.id === 'whisper-02'

/**
 * Both loads are joined in one promise, so the step ends when cards and vouchers are there.
 */
const veteran = [
  as('veteran'),
  step(({dispatch}) => Promise.all([dispatch(refreshRoleCards()), dispatch(initAbilityExchangeVouchers())])),
]
/**
 * The card is chosen before the target rarity, which is set for that card.
 */
const toEpic = [...veteran, withCard(isCommon, showRoleCardUpgrade), run(handleSetUpgradeTargetRarity('EPIC'))]
const confirming = [...toEpic, ...press('role_card_upgrade_instructions_auto_unequipped', 'upgrade-button')]
/**
 * The test for the whisperer reads ability1, so that ability is sure to exist here. One common
 * card is chosen; the confirmation scene adds a rare and an epic one to reach three.
 */
const raisingWhisper = [
  ...veteran,
  withCard(isWhisperer, card => showRoleCardAbilityUpgrade(card, card.ability1!)),
  withCard(isCommon, toggleCardToUseDuringAbilityUpgrade),
]
/**
 * Option ids count from 0, so this chooses the second ability and leaves the dialog in its first
 * step.
 */
const exchanging = [...veteran, withCard(isWhisperer, showAbilityExchange), ...press('ability-option-1')]

export const rows = [
  row(SCREEN_ROLE_CARDS_UPGRADE, 'no card chosen', veteran, run(showRoleCardUpgrade())),
  row(SCREEN_ROLE_CARDS_UPGRADE, 'common to epic', toEpic),
  row(
    SCREEN_ROLE_CARDS_UPGRADE,
    'a common card for a rare one',
    veteran,
    withCard(card => card.rarity === 'RARE', showRoleCardUpgrade),
    withCard(isCommon, toggleCardToUseDuringUpgrade),
  ),
  row(ids.MODAL_UPGRADE_ROLE_CARD_CONFIRMATION, 'asks', confirming),
  row(
    ids.MODAL_UPGRADE_ROLE_CARD_CONFIRMATION,
    'upgraded',
    confirming,
    see(ids.MODAL_UPGRADE_ROLE_CARD_CONFIRMATION),
    press('role_card_upgrade'),
    see('role_card_upgrade_see_card'),
  ),
  row(SCREEN_ROLE_CARDS_ABILITY_UPGRADE, 'one of three chosen', raisingWhisper),
  row(
    ids.MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION,
    'asks',
    raisingWhisper,
    ['RARE', 'EPIC'].map(rarity => withCard(card => card.rarity === rarity, toggleCardToUseDuringAbilityUpgrade)),
    press('upgrade-button'),
  ),
  row(ids.MODAL_USE_ABILITY_EXCHANGE_VOUCHER, 'what to replace', exchanging),
  row(
    ids.MODAL_USE_ABILITY_EXCHANGE_VOUCHER,
    'the replacement',
    allow('spinner', 'while the answer is missing, the app asks for some seconds what has become of the voucher'),
    exchanging,
    press('role_cards_ability_exchange_title'),
    see('role_cards_ability_exchange_msg_3'),
  ),
  row(
    ids.MODAL_TALISMAN_MIGRATION_INFO,
    'notice',
    world('/cards', {talismanHint: true}),
    run(checkAndShowTalismanMigrationHint()),
  ),
  row(
    ids.MODAL_TALISMAN_ADVANCED_ROLE_HELP,
    'several roles',
    world('/cards', {role: 'medium', rarity: 'MYTHICAL'}),
    run(refreshRoleCards()),
    withCard(card => card.advancedRoles.length > 1, showTalismanAdvancedRoleHelpModal),
  ),
]
