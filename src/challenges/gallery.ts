/*
 * Describes the states in which the challenge dialogs appear in the gallery, one row for each,
 * with a dialog id, a label and the steps that lead there.
 */
import {showModal} from '~/base/modals'
import {MODAL_CHALLENGE_DETAILS, MODAL_CHALLENGE_EQUIP_TALISMAN, MODAL_CHALLENGES} from '~/challenges/dialogIds'
import {game} from '~/gallery/gameSteps'
import {as, press, row, run, step} from '~/gallery/steps'
import {toggleShuffleDailySelection} from '~/challenges/state'

/**
 * Shared by the rows that start from the plain list; the in-game and talisman rows show their
 * dialog themselves, because it needs data.
 */
const open = run(showModal(MODAL_CHALLENGES))

export const rows = [
  row(MODAL_CHALLENGES, 'a reward to claim', as('veteran'), open),
  row(
    MODAL_CHALLENGES,
    'choosing one to shuffle',
    open,
    step(({dispatch}) => dispatch(toggleShuffleDailySelection())),
  ),
  row(MODAL_CHALLENGES, 'in a game', game({role: 'seer'}), run(showModal(MODAL_CHALLENGES, {isInGame: true}))),
  row(MODAL_CHALLENGE_DETAILS, 'seats', as('veteran'), open, press('challenge_details')),
  row(
    MODAL_CHALLENGE_EQUIP_TALISMAN,
    'two talismans',
    as('veteran'),
    run(showModal(MODAL_CHALLENGE_EQUIP_TALISMAN, {talismanIds: ['t00', 't01']})),
  ),
]
