/*
 * Sets up example states of the dialogs as rows: a dialog id, a label, then steps in order. The
 * steps first bring about the game or the viewer, then open the dialog by pressing a control or
 * running an operation.
 */
import {showModal} from '~/base/modals'
import {act, game} from '~/gallery/gameSteps'
import {as, press, row, run} from '~/gallery/steps'
import {MODAL_START_GAME_VOTING} from '~/game/controls/dialogIds'
import {MODAL_CONSUME_ROSES, MODAL_GAME_ROLES_OVERVIEW, MODAL_ROSE_TRADE} from '~/game/dialogIds'
import {showParticipatingRolesModal} from '~/game/operations/rolesOverview'
import {MODAL_GAME_EMOJI} from '~/ui/chat/dialogIds'

const day = game({phase: 'day-discussion'})
const voteToStart = run(showModal(MODAL_START_GAME_VOTING))
/**
 * Gives three steps, which is why its uses spread it. The request must come before the press that
 * answers it.
 */
const offerTrade = (amount: number) => [day, act(3, 'rose-trade-request', {amount}), press('seat_trades_roses')]

export const rows = [
  row(MODAL_GAME_ROLES_OVERVIEW, 'all', day, run(showParticipatingRolesModal())),
  row(
    MODAL_GAME_ROLES_OVERVIEW,
    'dealt from a random place',
    game({
      role: 'doctor',
      phase: 'day-discussion',
      roles: ['random-village-normal', 'random-village-strong', 'random-werewolf'],
    }),
    run(showParticipatingRolesModal()),
    press('role_doctor_name'),
  ),
  row(MODAL_CONSUME_ROSES, 'owned', day, press('common_roses')),
  row(MODAL_GAME_EMOJI, 'owned', day, press('common_emojis')),
  row(MODAL_START_GAME_VOTING, 'lobby', game({phase: 'lobby'}), voteToStart),
  row(MODAL_ROSE_TRADE, 'an offer', as('veteran'), ...offerTrade(2)),
  row(MODAL_ROSE_TRADE, 'too few roses', ...offerTrade(900)),
]
