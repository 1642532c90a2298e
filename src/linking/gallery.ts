/*
 * Lists the states in which the gallery shows the linking dialogs, each as a dialog id, a label
 * and the steps that lead there. Some dialogs are reached as a player would, through the settings
 * or a tap on an item; the others are opened directly by id.
 */
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {SCREEN_SETTINGS} from '~/base/screenIds'
import {avatarItemsById} from '~/core/state/catalogue'
import {as, press, push, row, run, see, step, type} from '~/gallery/steps'
import {MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM} from '~/inventory/dialogIds'
import {tapAvatarItem} from '~/inventory/kinds/avatarItems'
import * as ids from '~/linking/dialogIds'

const settings = push(SCREEN_SETTINGS)
const pledge = [settings, press('settings_creator_pledge')]
/**
 * The catalogue is read when the step runs, not when the row is built. It has to be loaded by then
 * and contain the id.
 */
const tapItem = (id: string) =>
  step(({dispatch, getState}) => dispatch(tapAvatarItem(avatarItemsById(getState())!.get(id)!, 'HAT')))

/**
 * The 'pledged' row ends by looking for the remove button because that is rendered only once a
 * pledge is in the store.
 */
export const rows = [
  row(ids.MODAL_DISCORD_AUTHORIZATION, 'linked', as('veteran'), settings, press('settings_discord_account')),
  row(ids.MODAL_TWITCH_AUTHORIZATION, 'not linked', settings, press('settings_twitch_account')),
  row(ids.MODAL_CREATOR_PLEDGE, 'none', ...pledge),
  row(
    ids.MODAL_CREATOR_PLEDGE,
    'pledged',
    ...pledge,
    type('creator_pledge_code', 'howl'),
    press('creator_pledge_submit'),
    see('creator_pledge_remove'),
  ),
  row(MODAL_CLAIM_THIRD_PARTY_APP_ADVERTISEMENT_ITEM, 'offer', tapItem('TPn')),
  row(ids.MODAL_MIREFOLD_PRO_INFO, 'info', tapItem(config.avatarItemIds.mirefoldItemId)),
  ...[
    ids.MODAL_HUSHMERE_INFO,
    ids.MODAL_INSTAGRAM_INFO,
    ids.MODAL_BRINDLEMOOR_WEB_INFO,
    ids.MODAL_YOUTUBE_ITEMS,
    ids.MODAL_FACEBOOK_ITEMS,
    ids.MODAL_INSTAGRAM_ITEMS,
    ids.MODAL_REDDIT_ITEMS,
    ids.MODAL_TIKTOK_ITEMS,
    ids.MODAL_BLUESKY_ITEMS,
  ].map(modalId => row(modalId, 'info', run(showModal(modalId)))),
]
