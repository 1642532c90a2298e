/*
 * Lists the cookie dialog, opened from the banner by a visitor, and the terms dialog on a first
 * visit.
 */
import {MODAL_COOKIES, MODAL_NEW_TERMS_AND_CONDITIONS} from '~/consent/dialogIds'
import {as, browserOnly, firstVisit, press, row} from '~/gallery/steps'

export const rows = [
  row(MODAL_COOKIES, 'from the banner', browserOnly, as('nobody'), firstVisit, press('cookie_settings')),
  row(MODAL_NEW_TERMS_AND_CONDITIONS, 'at home', firstVisit),
]
