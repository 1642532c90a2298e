/*
 * Lists the gallery's rows for the ledger, its filter and the donation dialog, each as a starting
 * world followed by steps.
 */
import {showModal} from '~/base/modals'
import {MODAL_CLAN_DONATE, MODAL_CLAN_GOLD_TRANSACTIONS, MODAL_CLAN_GOLD_TRANSACTIONS_FILTER} from '~/clans/dialogIds'
import {getOwnClan} from '~/clans/operations/ownClan'
import {press, row, run, step, type, world} from '~/gallery/steps'

/**
 * The own clan has to be loaded before a dialog opens: without it the ledger dialog draws nothing.
 */
const leader = [world('/clan', {as: 'leader'}), step(({dispatch}) => dispatch(getOwnClan()))]
/**
 * The filter row runs this step too, since it reaches its dialog through the ledger's filter
 * button.
 */
const ledger = run(showModal(MODAL_CLAN_GOLD_TRANSACTIONS))
const donate = run(showModal(MODAL_CLAN_DONATE))

export const rows = [
  row(MODAL_CLAN_GOLD_TRANSACTIONS, 'entries', ...leader, ledger),
  row(MODAL_CLAN_GOLD_TRANSACTIONS_FILTER, 'by member', ...leader, ledger, press('common_filter', 'common_member')),
  row(MODAL_CLAN_DONATE, 'gold', ...leader, donate),
  row(
    MODAL_CLAN_DONATE,
    'too many gems',
    ...leader,
    donate,
    press('reward_gems', 'common_custom_amount'),
    type('common_amount', '99999'),
  ),
]
