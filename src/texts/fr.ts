/** French. A file for each feature, as in the English table. */
import {auth} from '~/texts/fr/auth'
import {boardMarks} from '~/texts/fr/boardMarks'
import {cardAbilities} from '~/texts/fr/cardAbilities'
import {cardUpgrades} from '~/texts/fr/cardUpgrades'
import {challenges} from '~/texts/fr/challenges'
import {chat} from '~/texts/fr/chat'
import {clanChat} from '~/texts/fr/clanChat'
import {clanQuests} from '~/texts/fr/clanQuests'
import {clanSearch} from '~/texts/fr/clanSearch'
import {clans} from '~/texts/fr/clans'
import {common} from '~/texts/fr/common'
import {controls} from '~/texts/fr/controls'
import {core} from '~/texts/fr/core'
import {customGames} from '~/texts/fr/customGames'
import {dashboard} from '~/texts/fr/dashboard'
import {dialogs} from '~/texts/fr/dialogs'
import {draws} from '~/texts/fr/draws'
import {friends} from '~/texts/fr/friends'
import {game} from '~/texts/fr/game'
import {gameActions} from '~/texts/fr/gameActions'
import {gameExtras} from '~/texts/fr/gameExtras'
import {gameOver} from '~/texts/fr/gameOver'
import {gameScreen} from '~/texts/fr/gameScreen'
import {gifts} from '~/texts/fr/gifts'
import {homeButtons} from '~/texts/fr/homeButtons'
import {inventory} from '~/texts/fr/inventory'
import {items} from '~/texts/fr/items'
import {linking} from '~/texts/fr/linking'
import {lobby} from '~/texts/fr/lobby'
import {miniGames} from '~/texts/fr/miniGames'
import {news} from '~/texts/fr/news'
import {notifications} from '~/texts/fr/notifications'
import {offers} from '~/texts/fr/offers'
import {play} from '~/texts/fr/play'
import {profile} from '~/texts/fr/profile'
import {purchase} from '~/texts/fr/purchase'
import {ranked} from '~/texts/fr/ranked'
import {roleActions} from '~/texts/fr/roleActions'
import {roleCards} from '~/texts/fr/roleCards'
import {blockersRoles} from '~/texts/fr/roleGroups/blockers'
import {chainedDeathsRoles} from '~/texts/fr/roleGroups/chainedDeaths'
import {checksRoles} from '~/texts/fr/roleGroups/checks'
import {dayWeaponsRoles} from '~/texts/fr/roleGroups/dayWeapons'
import {disguisesRoles} from '~/texts/fr/roleGroups/disguises'
import {itemsRoles} from '~/texts/fr/roleGroups/items'
import {loneKillersRoles} from '~/texts/fr/roleGroups/loneKillers'
import {protectorsRoles} from '~/texts/fr/roleGroups/protectors'
import {redirectsRoles} from '~/texts/fr/roleGroups/redirects'
import {revealsRoles} from '~/texts/fr/roleGroups/reveals'
import {teamsRoles} from '~/texts/fr/roleGroups/teams'
import {theDeadRoles} from '~/texts/fr/roleGroups/theDead'
import {visitsRoles} from '~/texts/fr/roleGroups/visits'
import {voteChangersRoles} from '~/texts/fr/roleGroups/voteChangers'
import {roles} from '~/texts/fr/roles'
import {rules} from '~/texts/fr/rules'
import {seats} from '~/texts/fr/seats'
import {settings} from '~/texts/fr/settings'
import {shop} from '~/texts/fr/shop'
import {start} from '~/texts/fr/start'
import {stats} from '~/texts/fr/stats'
import {support} from '~/texts/fr/support'
import {ui} from '~/texts/fr/ui'
import type {Table} from '~/base/texts/strings'

/**
 * The tables are merged into one flat object when this module loads. Where two of them share a
 * key, the one further down silently wins: roles overrides the role groups above it, and ui
 * overrides everything. A new feature table needs both an import and a spread here; with the
 * import alone its texts never reach this object. Note that items and itemsRoles are two separate
 * tables. The annotation makes importers see the type Table instead of the exact keys merged here.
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
