/*
 * Names the dialogs about linked accounts, creators and promotions. The ids stand apart from the
 * components, so code can open a dialog without importing it; `linkingDialogs` maps them to their
 * loaders.
 */
import {modalId} from '~/base/modals'

/**
 * The strings of these two are lower case, unlike the rest, so an id cannot be derived from its
 * constant's name.
 */
export const MODAL_DISCORD_AUTHORIZATION = modalId('modal_discord_authorization')
export const MODAL_TWITCH_AUTHORIZATION = modalId('modal_twitch_authorization')
export const MODAL_CREATOR_PLEDGE = modalId('MODAL_CREATOR_PLEDGE')

export const MODAL_MIREFOLD_PRO_INFO = modalId('MODAL_MIREFOLD_PRO_INFO')
export const MODAL_HUSHMERE_INFO = modalId('MODAL_HUSHMERE_INFO')
export const MODAL_INSTAGRAM_INFO = modalId('MODAL_INSTAGRAM_INFO')
export const MODAL_BRINDLEMOOR_WEB_INFO = modalId('MODAL_BRINDLEMOOR_WEB_INFO')

export const MODAL_YOUTUBE_ITEMS = modalId('MODAL_YOUTUBE_ITEMS')
export const MODAL_FACEBOOK_ITEMS = modalId('MODAL_FACEBOOK_ITEMS')
export const MODAL_INSTAGRAM_ITEMS = modalId('MODAL_INSTAGRAM_ITEMS')
export const MODAL_REDDIT_ITEMS = modalId('MODAL_REDDIT_ITEMS')
export const MODAL_TIKTOK_ITEMS = modalId('MODAL_TIKTOK_ITEMS')
export const MODAL_BLUESKY_ITEMS = modalId('MODAL_BLUESKY_ITEMS')
