/*
 * Finds the info dialog for an avatar item id by walking an ordered table of id sets.
 */
import {config} from '~/base/config'
import * as dialogs from '~/linking/dialogIds'

const items = config.avatarItemIds
/**
 * The first set that has the id wins, so the one-item sets stand before the platform sets. An id
 * in none of them gives undefined, not an error.
 */
const dialogsByItems = [
  [new Set([items.mirefoldItemId]), dialogs.MODAL_MIREFOLD_PRO_INFO],
  [new Set([items.hushmereItemId]), dialogs.MODAL_HUSHMERE_INFO],
  [new Set([items.instagramItem]), dialogs.MODAL_INSTAGRAM_INFO],
  [config.webItemIds, dialogs.MODAL_BRINDLEMOOR_WEB_INFO],
  [items.youtubeItemIds, dialogs.MODAL_YOUTUBE_ITEMS],
  [items.facebookItemIds, dialogs.MODAL_FACEBOOK_ITEMS],
  [items.instagramItemIds, dialogs.MODAL_INSTAGRAM_ITEMS],
  [items.redditItemIds, dialogs.MODAL_REDDIT_ITEMS],
  [items.tiktokItemIds, dialogs.MODAL_TIKTOK_ITEMS],
  [items.blueskyItemIds, dialogs.MODAL_BLUESKY_ITEMS],
] as const

/** The dialog that says how this avatar item is earned outside the game. */
export const infoDialogOf = (itemId: string) => dialogsByItems.find(([ids]) => ids.has(itemId))?.[1]
