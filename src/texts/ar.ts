/** Arabic. A file for each feature, as in the English table. */
import {auth} from '~/texts/ar/auth'
import {boardMarks} from '~/texts/ar/boardMarks'
import {cardAbilities} from '~/texts/ar/cardAbilities'
import {cardUpgrades} from '~/texts/ar/cardUpgrades'
import {challenges} from '~/texts/ar/challenges'
import {chat} from '~/texts/ar/chat'
import {clanChat} from '~/texts/ar/clanChat'
import {clanQuests} from '~/texts/ar/clanQuests'
import {clanSearch} from '~/texts/ar/clanSearch'
import {clans} from '~/texts/ar/clans'
import {common} from '~/texts/ar/common'
import {controls} from '~/texts/ar/controls'
import {core} from '~/texts/ar/core'
import {customGames} from '~/texts/ar/customGames'
import {dashboard} from '~/texts/ar/dashboard'
import {dialogs} from '~/texts/ar/dialogs'
import {draws} from '~/texts/ar/draws'
import {friends} from '~/texts/ar/friends'
import {game} from '~/texts/ar/game'
import {gameActions} from '~/texts/ar/gameActions'
import {gameExtras} from '~/texts/ar/gameExtras'
import {gameOver} from '~/texts/ar/gameOver'
import {gameScreen} from '~/texts/ar/gameScreen'
import {gifts} from '~/texts/ar/gifts'
import {homeButtons} from '~/texts/ar/homeButtons'
import {inventory} from '~/texts/ar/inventory'
import {items} from '~/texts/ar/items'
import {linking} from '~/texts/ar/linking'
import {lobby} from '~/texts/ar/lobby'
import {miniGames} from '~/texts/ar/miniGames'
import {news} from '~/texts/ar/news'
import {notifications} from '~/texts/ar/notifications'
import {offers} from '~/texts/ar/offers'
import {play} from '~/texts/ar/play'
import {profile} from '~/texts/ar/profile'
import {purchase} from '~/texts/ar/purchase'
import {ranked} from '~/texts/ar/ranked'
import {roleActions} from '~/texts/ar/roleActions'
import {roleCards} from '~/texts/ar/roleCards'
import {blockersRoles} from '~/texts/ar/roleGroups/blockers'
import {chainedDeathsRoles} from '~/texts/ar/roleGroups/chainedDeaths'
import {checksRoles} from '~/texts/ar/roleGroups/checks'
import {dayWeaponsRoles} from '~/texts/ar/roleGroups/dayWeapons'
import {disguisesRoles} from '~/texts/ar/roleGroups/disguises'
import {itemsRoles} from '~/texts/ar/roleGroups/items'
import {loneKillersRoles} from '~/texts/ar/roleGroups/loneKillers'
import {protectorsRoles} from '~/texts/ar/roleGroups/protectors'
import {redirectsRoles} from '~/texts/ar/roleGroups/redirects'
import {revealsRoles} from '~/texts/ar/roleGroups/reveals'
import {teamsRoles} from '~/texts/ar/roleGroups/teams'
import {theDeadRoles} from '~/texts/ar/roleGroups/theDead'
import {visitsRoles} from '~/texts/ar/roleGroups/visits'
import {voteChangersRoles} from '~/texts/ar/roleGroups/voteChangers'
import {roles} from '~/texts/ar/roles'
import {rules} from '~/texts/ar/rules'
import {seats} from '~/texts/ar/seats'
import {settings} from '~/texts/ar/settings'
import {shop} from '~/texts/ar/shop'
import {start} from '~/texts/ar/start'
import {stats} from '~/texts/ar/stats'
import {support} from '~/texts/ar/support'
import {ui} from '~/texts/ar/ui'
import type {Table} from '~/base/texts/strings'

/**
 * Merges the feature modules into one flat Arabic table, so a text is found by its key alone,
 * whichever module holds it. Spreads apply from top to bottom, and a key present in two modules
 * silently takes the later text: stats comes after roles and the role groups, so its role_recruit
 * would replace the same key from any of them. Reordering the lines can therefore change wording
 * without an error. A new module needs both its import and a spread here, or its keys stay out of
 * the table. The role group constants end in Roles, which keeps itemsRoles apart from items.
 */
export const texts: Table = {
  ...auth,
  ...boardMarks,
  ...cardAbilities,
  ...cardUpgrades,
  ...challenges,
  ...chat,
  ...clanChat,
  ...clanQuests,
  ...clanSearch,
  ...clans,
  ...common,
  ...controls,
  ...core,
  ...customGames,
  ...dashboard,
  ...dialogs,
  ...draws,
  ...friends,
  ...game,
  ...gameActions,
  ...gameExtras,
  ...gameOver,
  ...gameScreen,
  ...gifts,
  ...homeButtons,
  ...inventory,
  ...items,
  ...linking,
  ...lobby,
  ...miniGames,
  ...news,
  ...notifications,
  ...offers,
  ...play,
  ...profile,
  ...purchase,
  ...ranked,
  ...roleActions,
  ...roleCards,
  ...blockersRoles,
  ...chainedDeathsRoles,
  ...checksRoles,
  ...dayWeaponsRoles,
  ...disguisesRoles,
  ...itemsRoles,
  ...loneKillersRoles,
  ...protectorsRoles,
  ...redirectsRoles,
  ...revealsRoles,
  ...teamsRoles,
  ...theDeadRoles,
  ...visitsRoles,
  ...voteChangersRoles,
  ...roles,
  ...rules,
  ...seats,
  ...settings,
  ...shop,
  ...start,
  ...stats,
  ...support,
  ...ui,
}
