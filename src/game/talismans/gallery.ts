/*
 * Lists three gallery rows for the talisman dialog, which share the steps that open it from a
 * lobby with talismans enabled; two of them then add presses of their own.
 */
import {game} from '~/gallery/gameSteps'
import {as, filled, press, row} from '~/gallery/steps'
import {MODAL_TALISMAN_GAME} from '~/game/controls/dialogIds'

const lobby = game({phase: 'lobby', roles: ['seer', 'werewolf', 'doctor'], settings: {talismansEnabled: true}})
const open = [as('veteran'), lobby, press('common_talismans')]

export const rows = [
  row(MODAL_TALISMAN_GAME, 'this game', ...open),
  row(MODAL_TALISMAN_GAME, 'most owned', ...open, press('common_all', 'talismans_by_amount', 'role_card_equip')),
  row(
    MODAL_TALISMAN_GAME,
    'buying',
    ...open,
    press(filled('talismans_buy', filled('inventory_talisman_role', 'team_village'))),
  ),
]
