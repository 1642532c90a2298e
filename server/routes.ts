/** Every route of every server: a line each feature. */
import {adRoutes} from './ads.ts'
import {calendarRoutes} from './core/calendars.ts'
import {lootBoxRoutes} from './core/lootBoxes.ts'
import {wheelRoutes} from './core/wheels.ts'
import {authRoutes} from './auth/routes.ts'
import {battlePassRoutes} from './core/battlePass.ts'
import {blockedPlayerRoutes} from './core/blockedPlayers.ts'
import {challengeRoutes} from './core/challenges.ts'
import {clanRoutes} from './clans/routes.ts'
import {consentRoutes} from './core/consents.ts'
import {feedbackRoutes} from './core/feedback.ts'
import {friendRoutes} from './core/friendships.ts'
import {gameLogicRoutes} from './core/gameLogic.ts'
import {gameLogRoutes} from './core/gameLogs.ts'
import {gameModeRoutes} from './core/gameModes.ts'
import {inventoryRoutes} from './core/inventory.ts'
import {playerRoutes} from './core/players.ts'
import {giftRoutes} from './core/gifts.ts'
import {oldPalsRoutes} from './core/oldPals.ts'
import {rankedRoutes} from './core/ranked.ts'
import {referralRoutes} from './core/referrals.ts'
import {privateChatRoutes} from './core/privateChats.ts'
import {profileRoutes} from './core/profileRoutes.ts'
import {roleCardRoutes} from './core/roleCards/routes.ts'
import {rewardRoutes} from './core/rewards.ts'
import {settingsRoutes} from './core/settings.ts'
import {shopRoutes} from './core/shop.ts'
import {statsRoutes} from './core/stats.ts'
import {supportPinRoutes} from './core/supportPins.ts'
import {ticketRoutes} from './core/tickets.ts'
import {storeRoutes} from './core/store.ts'
import {customGameRoutes} from './core/customGames.ts'
import {eventRoutes} from './core/events.ts'
import {itemTagRoutes} from './core/itemTags.ts'
import {monthlyBundleRoutes} from './core/monthlyBundle.ts'
import {wishlistRoutes} from './core/wishlist.ts'
import {readyPlayerRoutes} from './core/readyPlayer.ts'
import {cosmeticsRoutes} from './cosmetics/routes.ts'
import {openGameRoutes} from './games/customGameRoutes.ts'
import {linkingRoutes} from './core/linking.ts'
import {creatorRoutes} from './core/creators.ts'
import {newsRoutes} from './core/news.ts'
import {legalRoutes} from './legal.ts'
import {mentorRoutes} from './mentors.ts'
import {pushRoutes} from './push.ts'
import type {WorldRoute} from './world.ts'
import {wardrobeRoutes} from './core/wardrobe.ts'
import {wrappedRoutes} from './core/wrapped.ts'

/**
 * Server.ts compiles this list once at load and searches it for paths that do not begin with
 * /world; those go to the control routes, so a /world route added here would never be found. A
 * feature answers only once its array is spread here. Without its line, a request such as GET
 * /core/inventory gets a 404, while a path outside the servers' prefixes, such as /mentors, falls
 * through to the handler for the app's files. The arrays are copied while this module loads, so a
 * route pushed to a feature's array afterwards does not appear here.
 */
export const routes: readonly WorldRoute[] = [
  ...authRoutes,
  ...consentRoutes,
  ...readyPlayerRoutes,
  ...legalRoutes,
  ...pushRoutes,
  ...playerRoutes,
  ...settingsRoutes,
  ...linkingRoutes,
  ...creatorRoutes,
  ...shopRoutes,
  ...storeRoutes,
  ...monthlyBundleRoutes,
  ...wishlistRoutes,
  ...customGameRoutes,
  ...lootBoxRoutes,
  ...calendarRoutes,
  ...wheelRoutes,
  ...adRoutes,
  ...inventoryRoutes,
  ...wardrobeRoutes,
  ...itemTagRoutes,
  ...feedbackRoutes,
  ...friendRoutes,
  ...blockedPlayerRoutes,
  ...ticketRoutes,
  ...gameLogRoutes,
  ...mentorRoutes,
  ...supportPinRoutes,
  ...privateChatRoutes,
  ...clanRoutes,
  ...giftRoutes,
  ...referralRoutes,
  ...oldPalsRoutes,
  ...openGameRoutes,
  ...battlePassRoutes,
  ...rewardRoutes,
  ...challengeRoutes,
  ...eventRoutes,
  ...newsRoutes,
  ...wrappedRoutes,
  ...rankedRoutes,
  ...roleCardRoutes,
  ...gameModeRoutes,
  ...gameLogicRoutes,
  ...statsRoutes,
  ...profileRoutes,
  ...cosmeticsRoutes,
]
