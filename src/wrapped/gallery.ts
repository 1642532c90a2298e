/*
 * Lists the gallery's views of the summary dialog: the first slide, the friends and the reward.
 */
import {as, press, row, run, see, step} from '~/gallery/steps'
import {MODAL_WRAPPED} from '~/wrapped/dialogIds'
import {handleClickWrapped, loadWrapped} from '~/wrapped/operations'

/**
 * Loading precedes opening, because the dialog looks its summary up in the state.
 */
const open = [as('veteran'), step(({dispatch}) => dispatch(loadWrapped())), run(handleClickWrapped())]

export const rows = [
  row(MODAL_WRAPPED, 'first slide', ...open),
  row(MODAL_WRAPPED, 'friends', ...open, press('wrapped_friends')),
  row(MODAL_WRAPPED, 'reward', ...open, press('wrapped_reward'), see('common_claim')),
]
