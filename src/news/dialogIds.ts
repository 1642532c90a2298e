/*
 * The ids by which buttons and other code open the news dialogs without importing their
 * components.
 */
import {modalId} from '~/base/modals'

export const MODAL_ANNOUNCEMENTS = modalId('MODAL_ANNOUNCEMENTS')
export const MODAL_CHANGELOGS = modalId('MODAL_CHANGELOGS')
export const MODAL_DISCORD_EVENTS = modalId('MODAL_DISCORD_EVENTS')
export const MODAL_LIVE_EVENT = modalId('MODAL_LIVE_EVENT')
