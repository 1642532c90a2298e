/*
 * Maps two dialog ids to loaders, so the module with both dialogs is fetched only when a loader
 * runs.
 */
import {MODAL_AD_CONSENT} from '~/ads/dialogIds'
import {MODAL_DOUBLE_XP_BY_AD} from '~/game/over/dialogIds'

export const adDialogs = {
  [MODAL_AD_CONSENT]: () => import('~/ads/adModals').then(file => file.AdConsentModal),
  [MODAL_DOUBLE_XP_BY_AD]: () => import('~/ads/adModals').then(file => file.DoubleXpByAdModal),
}
