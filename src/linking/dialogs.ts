/*
 * Maps dialog ids to functions that load the matching component. Nothing is imported until such a
 * function is called, which keeps the dialogs' code out of the initial load.
 */
import {MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM} from '~/inventory/dialogIds'
import * as ids from '~/linking/dialogIds'

/**
 * Several dialogs share each of these three modules. Repeated calls are harmless, since a module
 * is evaluated once and later imports resolve to the same one.
 */
const authorization = () => import('~/linking/accounts/AuthorizationModal')
const info = () => import('~/linking/promotions/infoDialogs')
const social = () => import('~/linking/promotions/socialItemsDialogs')

/**
 * The keys are computed from the ids, and each loader picks its named export, as the modules have
 * no default export to rely on here.
 */
export const linkingDialogs = {
  [ids.MODAL_DISCORD_AUTHORIZATION]: () => authorization().then(file => file.DiscordAuthorizationModal),
  [ids.MODAL_TWITCH_AUTHORIZATION]: () => authorization().then(file => file.TwitchAuthorizationModal),
  [ids.MODAL_CREATOR_PLEDGE]: () =>
    import('~/linking/creators/CreatorPledgeModal').then(file => file.CreatorPledgeModal),
  // The id of this dialog belongs to the inventory, though its component lives here.
  [MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM]: () =>
    import('~/linking/promotions/ClaimPromotedItemModal').then(file => file.ClaimPromotedItemModal),
  [ids.MODAL_MIREFOLD_PRO_INFO]: () => info().then(file => file.MirefoldProInfoModal),
  [ids.MODAL_HUSHMERE_INFO]: () => info().then(file => file.HushmereInfoModal),
  [ids.MODAL_INSTAGRAM_INFO]: () => info().then(file => file.InstagramInfoModal),
  [ids.MODAL_BRINDLEMOOR_WEB_INFO]: () => info().then(file => file.BrindlemoorWebInfoModal),
  [ids.MODAL_YOUTUBE_ITEMS]: () => social().then(file => file.YouTubeItemsModal),
  [ids.MODAL_FACEBOOK_ITEMS]: () => social().then(file => file.FacebookItemsModal),
  [ids.MODAL_INSTAGRAM_ITEMS]: () => social().then(file => file.InstagramItemsModal),
  [ids.MODAL_REDDIT_ITEMS]: () => social().then(file => file.RedditItemsModal),
  [ids.MODAL_TIKTOK_ITEMS]: () => social().then(file => file.TiktokItemsModal),
  [ids.MODAL_BLUESKY_ITEMS]: () => social().then(file => file.BlueskyItemsModal),
}
