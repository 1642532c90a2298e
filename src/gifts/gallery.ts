/*
 * Builds the gallery rows for the gift screens and dialogs. Each row names a screen or dialog,
 * gives a label and lists the steps that lead there. Rows share their opening steps by spreading
 * the same arrays and then add their own presses.
 */
import {showModal} from '~/base/modals'
import {
  SCREEN_SEND_GIFT_COLLECTION_SELECTION,
  SCREEN_SEND_GIFT_LEGACY_CALENDAR,
  SCREEN_SEND_GIFT_STEP_1,
  SCREEN_SEND_GIFT_STEP_2,
  SCREEN_SEND_GIFT_STEP_3,
  SCREEN_SETTINGS,
} from '~/base/screenIds'
import {as, press, push, row, run, step, type, world} from '~/gallery/steps'
import {MODAL_GIFT_LOG, MODAL_GIFT_OFFER_INFO, MODAL_RECEIVED_GIFT} from '~/gifts/dialogIds'
import {getUnreadGifts} from '~/gifts/operations/received'

/**
 * The rows for the sending screens all begin with these steps, so a change here moves all of them.
 * The offer put into the world is of the type whose title the 'items' row presses.
 */
const start = [as('veteran'), world('/offer', {type: 'AVATAR_ITEMS'}), push(SCREEN_SEND_GIFT_STEP_1)]
// Who is online stands first, so she may lie further down.
const toBryony = [press('gift_custom_premium'), type('common_search', 'Bryony'), press('Bryony')]
const settings = push(SCREEN_SETTINGS)

/**
 * Several rows share one id, so the label tells their states apart.
 */
export const rows = [
  row(SCREEN_SEND_GIFT_STEP_1, 'offers', ...start),
  row(SCREEN_SEND_GIFT_COLLECTION_SELECTION, 'items', ...start, press('avatar_items_offer_title')),
  row(SCREEN_SEND_GIFT_LEGACY_CALENDAR, 'older', ...start, press('gift_send_step_legacy_calendar_title')),
  row(SCREEN_SEND_GIFT_STEP_2, 'friends', ...start, press('gift_custom_premium')),
  row(SCREEN_SEND_GIFT_STEP_3, 'no card yet', ...start, ...toBryony),
  row(SCREEN_SEND_GIFT_STEP_3, 'card', ...start, ...toBryony, type('chat_type_message', 'Host the next one!')),
  row(
    MODAL_RECEIVED_GIFT,
    'an emoji',
    as('veteran'),
    step(({dispatch}) => dispatch(getUnreadGifts())),
    run(showModal(MODAL_RECEIVED_GIFT)),
  ),
  row(MODAL_GIFT_OFFER_INFO, 'first item', run(showModal(MODAL_GIFT_OFFER_INFO))),
  row(MODAL_GIFT_LOG, 'received', as('veteran'), settings, press('gift_history', 'gift_history_received')),
  row(MODAL_GIFT_LOG, 'sent, one refunded', as('veteran'), settings, press('gift_history', 'gift_history_sent')),
  row(MODAL_GIFT_LOG, 'nothing sent', settings, press('gift_history', 'gift_history_sent')),
]
