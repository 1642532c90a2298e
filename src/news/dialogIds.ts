import {modalId} from '~/base/modals'

export const MODAL_ANNOUNCEMENTS = modalId.single('MODAL_ANNOUNCEMENTS')
export const MODAL_CHANGELOGS = modalId.single('MODAL_CHANGELOGS')
export const MODAL_DISCORD_EVENTS = modalId.single('MODAL_DISCORD_EVENTS')
export const MODAL_LIVE_EVENT = modalId.single('MODAL_LIVE_EVENT')
