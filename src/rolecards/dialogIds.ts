/*
 * Defines the ids by which the dialogs about role cards are opened and registered. An id's type
 * parameter states the props that go with it, so opening code and dialog agree on them at compile
 * time.
 */
import {modalId} from '~/base/modals'
import type {OwnedRoleCard} from '~/rolecards/records/card'

/**
 * Props of dialogs that deal with one particular card and therefore need it passed in.
 */
interface WithCard {
  readonly roleCard: OwnedRoleCard
}

export const MODAL_ROLE_CARD_MIGRATION = modalId('MODAL_ROLE_CARD_MIGRATION')
export const MODAL_SORT_ROLE_CARDS = modalId('MODAL_SORT_ROLE_CARDS')
export const MODAL_ROLE_CARDS_INFO = modalId('MODAL_ROLE_CARDS_INFO')
export const MODAL_ROLE_CARDS_INTRO = modalId('MODAL_ROLE_CARDS_INTRO')
export const MODAL_OLD_PLAYER_BONUS = modalId('MODAL_OLD_PLAYER_BONUS')
/** With `claim` the cards are claimed as soon as it opens. */
export const MODAL_WEEKLY_FREE_ADVANCED_ROLES = modalId<{readonly claim?: boolean}>('WEEKLY_FREE_ADVANCED_ROLES')

export const MODAL_UPGRADE_ROLE_CARD_CONFIRMATION = modalId('MODAL_UPGRADE_ROLE_CARD_CONFIRMATION')
export const MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION = modalId('MODAL_UPGRADE_ROLE_CARD_ABILITY_CONFIRMATION')
/**
 * Typed with WithCard, unlike the two confirmations above, whose ids declare no props.
 */
export const MODAL_USE_ABILITY_EXCHANGE_VOUCHER = modalId<WithCard>('MODAL_USE_ABILITY_EXCHANGE_VOUCHER')
export const MODAL_TALISMAN_MIGRATION_INFO = modalId('MODAL_TALISMAN_MIGRATION_INFO')
export const MODAL_TALISMAN_ADVANCED_ROLE_HELP = modalId<WithCard>('MODAL_TALISMAN_ADVANCED_ROLE_HELP')
