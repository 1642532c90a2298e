import {modalId} from '~/base/modals'

export const MODAL_DISCORD_AUTHORIZATION = modalId.stack('modal_discord_authorization')
export const MODAL_TWITCH_AUTHORIZATION = modalId.stack('modal_twitch_authorization')
export const MODAL_CREATOR_PLEDGE = modalId.stack('MODAL_CREATOR_PLEDGE')

export const MODAL_MIREFOLD_PRO_INFO = modalId.single('MODAL_MIREFOLD_PRO_INFO')
export const MODAL_HUSHMERE_INFO = modalId.single('MODAL_HUSHMERE_INFO')
export const MODAL_INSTAGRAM_INFO = modalId.single('MODAL_INSTAGRAM_INFO')
export const MODAL_BRINDLEMOOR_WEB_INFO = modalId.single('MODAL_BRINDLEMOOR_WEB_INFO')

export const MODAL_YOUTUBE_ITEMS = modalId.single('MODAL_YOUTUBE_ITEMS')
export const MODAL_FACEBOOK_ITEMS = modalId.single('MODAL_FACEBOOK_ITEMS')
export const MODAL_INSTAGRAM_ITEMS = modalId.single('MODAL_INSTAGRAM_ITEMS')
export const MODAL_REDDIT_ITEMS = modalId.single('MODAL_REDDIT_ITEMS')
export const MODAL_TIKTOK_ITEMS = modalId.single('MODAL_TIKTOK_ITEMS')
export const MODAL_BLUESKY_ITEMS = modalId.single('MODAL_BLUESKY_ITEMS')
