/*
 * Loads the dialog's code only when its function is called.
 */
import {MODAL_FAQ} from '~/game/screen/dialogIds'

export const faqDialogs = {[MODAL_FAQ]: () => import('~/game/faq/FaqModal').then(file => file.FaqModal)}
