/** Every screen of the app: each feature tells where its components are. */
import type {ComponentType} from 'react'
import {helpScreens} from '~/app/help/screens'
import {MaintenanceModeScreen} from '~/app/maintenance/MaintenanceModeScreen'
import {GdprScreen} from '~/app/start/GdprScreen'
import {SplashScreen} from '~/app/start/SplashScreen'
import {authScreens} from '~/auth/screens'
import {
  SCREEN_ALERT_MODAL_DISPATCHER,
  SCREEN_GDPR,
  SCREEN_MAINTENANCE_MODE,
  SCREEN_OUTDATED_VERSION,
  SCREEN_PLAYER_SCHEDULED_FOR_DELETION,
  SCREEN_SPLASH,
} from '~/base/screenIds'
import {cardUpgradeScreens} from '~/rolecards/upgrade/screens'
import {customGamesScreens} from '~/customgames/screens'
import {gameOverScreens} from '~/game/over/screens'
import {gameScreens} from '~/game/screens'
import {dashboardScreens} from '~/dashboard/screens'
import {clanScreens} from '~/clans/screens'
import {giftScreens} from '~/gifts/screens'
import {friendsScreens} from '~/friends/screens'
import {playScreens} from '~/play/screens'
import {rankedScreens} from '~/ranked/screens'
import {settingsScreens} from '~/settings/screens'
import {shopScreens} from '~/shop/screens'
import {supportScreens} from '~/support/screens'
import {inventoryScreens} from '~/inventory/screens'
import {lobbyScreens} from '~/lobby/screens'
import {roleCardScreens} from '~/rolecards/screens'

/**
 * Resolves to the component itself, not to its module, which is why the imports below pick out
 * their named export.
 */
type Load = () => Promise<ComponentType<any>>
/**
 * The keys become the route names of the navigator. The values are functions, so a screen's script
 * is fetched only when it is opened or preloaded. If two features used the same id, the later
 * spread would silently win.
 */
export const screens: {readonly [id: string]: Load} = {
  // These come with the first script: they must show when nothing else can be fetched.
  [SCREEN_SPLASH]: async () => SplashScreen,
  [SCREEN_GDPR]: async () => GdprScreen,
  // Unlike the two above, this one is not put into `preloadedScreens` at the start, so it still
  // passes through a promise, though one that needs no request.
  [SCREEN_MAINTENANCE_MODE]: async () => MaintenanceModeScreen,
  // The navigator draws this one over the screen below and does not report it to the store as an
  // open screen.
  [SCREEN_ALERT_MODAL_DISPATCHER]: () =>
    import('~/app/dialogs/AlertModalDispatcherScreen').then(file => file.AlertModalDispatcherScreen),
  [SCREEN_OUTDATED_VERSION]: () => import('~/app/start/OutdatedVersionScreen').then(file => file.OutdatedVersionScreen),
  // Shown without `InitGuard`, so it must manage before the start-up has begun.
  [SCREEN_PLAYER_SCHEDULED_FOR_DELETION]: () =>
    import('~/app/start/PlayerScheduledForDeletionScreen').then(file => file.PlayerScheduledForDeletionScreen),
  ...authScreens,
  ...dashboardScreens,
  ...friendsScreens,
  ...clanScreens,
  ...giftScreens,
  ...inventoryScreens,
  ...cardUpgradeScreens,
  ...customGamesScreens,
  ...lobbyScreens,
  ...playScreens,
  ...roleCardScreens,
  ...rankedScreens,
  ...settingsScreens,
  ...shopScreens,
  ...supportScreens,
  ...gameScreens,
  ...helpScreens,
  ...gameOverScreens,
}
