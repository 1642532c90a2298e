/*
 * Lists the role dialogs that the gallery shows, each with the steps that lead to it.
 */
import {SCREEN_HELP} from '~/base/screenIds'
import {as, press, push, row} from '~/gallery/steps'
import {MODAL_LEARN_ROLE_OVERVIEW, MODAL_ROLE_DETAILS} from '~/roles/dialogIds'

/**
 * The shared way into the book; each row adds its own presses after it.
 */
const book = [push(SCREEN_HELP), press('help_roles')]

export const rows = [
  row(MODAL_LEARN_ROLE_OVERVIEW, 'classic', book),
  row(MODAL_LEARN_ROLE_OVERVIEW, 'all', book, press('roles_modal_all')),
  row(MODAL_LEARN_ROLE_OVERVIEW, 'setups', book, press('common_setups')),
  row(MODAL_ROLE_DETAILS, 'seer', book, press('role_seer_name')),
  row(MODAL_ROLE_DETAILS, 'statistics', as('veteran'), book, press('role_seer_name', 'common_stats')),
]
