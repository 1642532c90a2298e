/** Every dialog of the app: each feature tells where its components are. */
import type {ComponentType} from 'react'
import {adDialogs} from '~/ads/dialogs'
import {MODAL_FIREFOX_FINGERPRINTING, MODAL_WINDOW_SIZE_CHANGE} from '~/app/dialogIds'
import {MODAL_COOKIES} from '~/consent/dialogIds'
import {authDialogs} from '~/auth/dialogs'
import {MODAL_LOADING} from '~/base/modals'
import {challengeDialogs} from '~/challenges/dialogs'
import {clanDialogs} from '~/clans/dialogs'
import {cardUpgradeDialogs} from '~/rolecards/upgrade/dialogs'
import {consentDialogs} from '~/consent/dialogs'
import {customGamesDialogs} from '~/customgames/dialogs'
import {dailyRewardDialogs} from '~/dailyrewards/dialogs'
import {dashboardDialogs} from '~/dashboard/dialogs'
import {abilityDialogs} from '~/game/abilities/dialogs'
import {controlDialogs} from '~/game/controls/dialogs'
import {miniGameDialogs} from '~/game/minigames/dialogs'
import {gameOverDialogs} from '~/game/over/dialogs'
import {notificationDialogs} from '~/notifications/dialogs'
import {giftDialogs} from '~/gifts/dialogs'
import {friendsDialogs} from '~/friends/dialogs'
import {playDialogs} from '~/play/dialogs'
import {profileDialogs} from '~/profile/dialogs'
import {rankedDialogs} from '~/ranked/dialogs'
import {faqDialogs} from '~/game/faq/dialogs'
import {gameScreenDialogs} from '~/game/screen/dialogs'
import {roleDialogs} from '~/roles/dialogs'
import {settingsDialogs} from '~/settings/dialogs'
import {shopDialogs} from '~/shop/dialogs'
import {supportDialogs} from '~/support/dialogs'
import {inventoryDialogs} from '~/inventory/dialogs'
import {linkingDialogs} from '~/linking/dialogs'
import {lobbyDialogs} from '~/lobby/dialogs'
import {newsDialogs} from '~/news/dialogs'
import {eventDialogs} from '~/playerevents/dialogs'
import {WorkingDialog} from '~/ui/dialog/WorkingDialog'
import {wrappedDialogs} from '~/wrapped/dialogs'
import {roleCardDialogs} from '~/rolecards/dialogs'

/**
 * A function rather than a promise, so that listing a dialog here fetches nothing: its import
 * starts when the function is called.
 */
type Load = () => Promise<ComponentType>
/**
 * Keys are the ids made by `modalId`. Should two entries share an id, the one further down
 * silently replaces the other, so the order of the spreads matters as soon as ids collide. The
 * index type promises a loader for any string, yet an unknown id gives undefined; look it up with
 * a check, as the app's test does.
 */
export const dialogs: {readonly [id: string]: Load} = {
  // Always at hand: it is needed most when the connection is bad.
  [MODAL_LOADING]: async () => WorkingDialog,
  // It stands before the spreads, so a feature that registered the same id would take its place.
  [MODAL_COOKIES]: () => import('~/app/start/CookiesModal').then(file => file.CookiesModal),
  ...abilityDialogs,
  ...adDialogs,
  ...authDialogs,
  ...challengeDialogs,
  ...dailyRewardDialogs,
  ...clanDialogs,
  ...cardUpgradeDialogs,
  ...consentDialogs,
  ...controlDialogs,
  ...customGamesDialogs,
  ...dashboardDialogs,
  ...gameOverDialogs,
  ...faqDialogs,
  ...friendsDialogs,
  ...giftDialogs,
  ...gameScreenDialogs,
  ...miniGameDialogs,
  ...inventoryDialogs,
  ...notificationDialogs,
  ...linkingDialogs,
  ...lobbyDialogs,
  ...eventDialogs,
  ...newsDialogs,
  ...wrappedDialogs,
  ...playDialogs,
  ...profileDialogs,
  ...rankedDialogs,
  ...roleDialogs,
  ...roleCardDialogs,
  ...settingsDialogs,
  ...shopDialogs,
  ...supportDialogs,
  // Standing after the spreads, this entry and the next win over a feature's entry with the same
  // id.
  [MODAL_FIREFOX_FINGERPRINTING]: () =>
    import('~/app/dialogs/noticeDialogs').then(file => file.FirefoxFingerprintingModal),
  // Both notices come from one module, so whichever opens first fetches the script for the other
  // too.
  [MODAL_WINDOW_SIZE_CHANGE]: () => import('~/app/dialogs/noticeDialogs').then(file => file.WindowSizeChangeModal),
}
