/** German. A file for each feature, as in the English table. */
import {auth} from '~/texts/de/auth'
import {boardMarks} from '~/texts/de/boardMarks'
import {cardAbilities} from '~/texts/de/cardAbilities'
import {cardUpgrades} from '~/texts/de/cardUpgrades'
import {challenges} from '~/texts/de/challenges'
import {chat} from '~/texts/de/chat'
import {clanChat} from '~/texts/de/clanChat'
import {clanQuests} from '~/texts/de/clanQuests'
import {clanSearch} from '~/texts/de/clanSearch'
import {clans} from '~/texts/de/clans'
import {common} from '~/texts/de/common'
import {controls} from '~/texts/de/controls'
import {core} from '~/texts/de/core'
import {customGames} from '~/texts/de/customGames'
import {dashboard} from '~/texts/de/dashboard'
import {dialogs} from '~/texts/de/dialogs'
import {draws} from '~/texts/de/draws'
import {friends} from '~/texts/de/friends'
import {game} from '~/texts/de/game'
import {gameActions} from '~/texts/de/gameActions'
import {gameExtras} from '~/texts/de/gameExtras'
import {gameOver} from '~/texts/de/gameOver'
import {gameScreen} from '~/texts/de/gameScreen'
import {gifts} from '~/texts/de/gifts'
import {homeButtons} from '~/texts/de/homeButtons'
import {inventory} from '~/texts/de/inventory'
import {items} from '~/texts/de/items'
import {linking} from '~/texts/de/linking'
import {lobby} from '~/texts/de/lobby'
import {miniGames} from '~/texts/de/miniGames'
import {news} from '~/texts/de/news'
import {notifications} from '~/texts/de/notifications'
import {offers} from '~/texts/de/offers'
import {play} from '~/texts/de/play'
import {profile} from '~/texts/de/profile'
import {purchase} from '~/texts/de/purchase'
import {ranked} from '~/texts/de/ranked'
import {roleActions} from '~/texts/de/roleActions'
import {roleCards} from '~/texts/de/roleCards'
import {blockersRoles} from '~/texts/de/roleGroups/blockers'
import {chainedDeathsRoles} from '~/texts/de/roleGroups/chainedDeaths'
import {checksRoles} from '~/texts/de/roleGroups/checks'
import {dayWeaponsRoles} from '~/texts/de/roleGroups/dayWeapons'
import {disguisesRoles} from '~/texts/de/roleGroups/disguises'
import {itemsRoles} from '~/texts/de/roleGroups/items'
import {loneKillersRoles} from '~/texts/de/roleGroups/loneKillers'
import {protectorsRoles} from '~/texts/de/roleGroups/protectors'
import {redirectsRoles} from '~/texts/de/roleGroups/redirects'
import {revealsRoles} from '~/texts/de/roleGroups/reveals'
import {teamsRoles} from '~/texts/de/roleGroups/teams'
import {theDeadRoles} from '~/texts/de/roleGroups/theDead'
import {visitsRoles} from '~/texts/de/roleGroups/visits'
import {voteChangersRoles} from '~/texts/de/roleGroups/voteChangers'
import {roles} from '~/texts/de/roles'
import {rules} from '~/texts/de/rules'
import {seats} from '~/texts/de/seats'
import {settings} from '~/texts/de/settings'
import {shop} from '~/texts/de/shop'
import {start} from '~/texts/de/start'
import {stats} from '~/texts/de/stats'
import {support} from '~/texts/de/support'
import {ui} from '~/texts/de/ui'
import type {Table} from '~/base/texts/strings'

/**
 * Builds the German table from the same modules, in the same order, as the Arabic one. The order
 * decides which text survives a shared key: controls holds role_warden_eavesdrop and
 * role_sorcerer_chat_listen, and the role modules spread further down would replace either one if
 * they defined it too. In the same way roles overrides the groups above it, from blockersRoles to
 * voteChangersRoles. Keep a new module at the same position in both languages, so that a shared
 * key resolves to the same feature in each.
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
