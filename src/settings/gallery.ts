/*
 * Lists the settings screen and the dialogs reached from it for the gallery, each with a variant
 * name and its steps. Every row begins by pushing the screen; the dialogs then name the elements
 * to press, in the order that leads there.
 */
import {SCREEN_SETTINGS} from '~/base/screenIds'
import {press, push, row} from '~/gallery/steps'
import {MODAL_APP_LANGUAGE, MODAL_CREDITS, MODAL_LICENCES, MODAL_SETTINGS} from '~/settings/dialogIds'

const settings = push(SCREEN_SETTINGS)

export const rows = [
  row(SCREEN_SETTINGS, 'Maren', settings),
  row(MODAL_SETTINGS, 'general', settings, press('settings_title')),
  row(MODAL_SETTINGS, 'game', settings, press('settings_title', 'settings_page_game')),
  row(MODAL_SETTINGS, 'people', settings, press('settings_title', 'settings_page_people')),
  row(MODAL_APP_LANGUAGE, 'all', settings, press('common_language')),
  row(MODAL_CREDITS, 'all', settings, press('settings_group_legal', 'settings_legal_credits')),
  row(
    MODAL_LICENCES,
    'all',
    settings,
    press('settings_group_legal', 'settings_legal_credits', 'settings_legal_licences'),
  ),
]
