/** Spanish. A file for each feature, as in the English table. */
import {auth} from '~/texts/es/auth'
import {boardMarks} from '~/texts/es/boardMarks'
import {cardAbilities} from '~/texts/es/cardAbilities'
import {cardUpgrades} from '~/texts/es/cardUpgrades'
import {challenges} from '~/texts/es/challenges'
import {chat} from '~/texts/es/chat'
import {clanChat} from '~/texts/es/clanChat'
import {clanQuests} from '~/texts/es/clanQuests'
import {clanSearch} from '~/texts/es/clanSearch'
import {clans} from '~/texts/es/clans'
import {common} from '~/texts/es/common'
import {controls} from '~/texts/es/controls'
import {core} from '~/texts/es/core'
import {customGames} from '~/texts/es/customGames'
import {dashboard} from '~/texts/es/dashboard'
import {dialogs} from '~/texts/es/dialogs'
import {draws} from '~/texts/es/draws'
import {friends} from '~/texts/es/friends'
import {game} from '~/texts/es/game'
import {gameActions} from '~/texts/es/gameActions'
import {gameExtras} from '~/texts/es/gameExtras'
import {gameOver} from '~/texts/es/gameOver'
import {gameScreen} from '~/texts/es/gameScreen'
import {gifts} from '~/texts/es/gifts'
import {homeButtons} from '~/texts/es/homeButtons'
import {inventory} from '~/texts/es/inventory'
import {items} from '~/texts/es/items'
import {linking} from '~/texts/es/linking'
import {lobby} from '~/texts/es/lobby'
import {miniGames} from '~/texts/es/miniGames'
import {news} from '~/texts/es/news'
import {notifications} from '~/texts/es/notifications'
import {offers} from '~/texts/es/offers'
import {play} from '~/texts/es/play'
import {profile} from '~/texts/es/profile'
import {purchase} from '~/texts/es/purchase'
import {ranked} from '~/texts/es/ranked'
import {roleActions} from '~/texts/es/roleActions'
import {roleCards} from '~/texts/es/roleCards'
import {blockersRoles} from '~/texts/es/roleGroups/blockers'
import {chainedDeathsRoles} from '~/texts/es/roleGroups/chainedDeaths'
import {checksRoles} from '~/texts/es/roleGroups/checks'
import {dayWeaponsRoles} from '~/texts/es/roleGroups/dayWeapons'
import {disguisesRoles} from '~/texts/es/roleGroups/disguises'
import {itemsRoles} from '~/texts/es/roleGroups/items'
import {loneKillersRoles} from '~/texts/es/roleGroups/loneKillers'
import {protectorsRoles} from '~/texts/es/roleGroups/protectors'
import {redirectsRoles} from '~/texts/es/roleGroups/redirects'
import {revealsRoles} from '~/texts/es/roleGroups/reveals'
import {teamsRoles} from '~/texts/es/roleGroups/teams'
import {theDeadRoles} from '~/texts/es/roleGroups/theDead'
import {visitsRoles} from '~/texts/es/roleGroups/visits'
import {voteChangersRoles} from '~/texts/es/roleGroups/voteChangers'
import {roles} from '~/texts/es/roles'
import {rules} from '~/texts/es/rules'
import {seats} from '~/texts/es/seats'
import {settings} from '~/texts/es/settings'
import {shop} from '~/texts/es/shop'
import {start} from '~/texts/es/start'
import {stats} from '~/texts/es/stats'
import {support} from '~/texts/es/support'
import {ui} from '~/texts/es/ui'
import type {Table} from '~/base/texts/strings'

/**
 * Flattens the Spanish feature tables into one object, with later spreads replacing earlier ones
 * on a repeated key. The role groups are spread here directly, between `roleCards` and `roles`,
 * while the English table imports none of them itself. So a key found in both `revealsRoles` and
 * `roles` ends up with the text from `roles`, and one found in both `roleCards` and `revealsRoles`
 * with the text from `revealsRoles`. The group exports carry the suffix `Roles`, unlike their
 * English counterparts. The `Table` annotation gives importers that type rather than one inferred
 * from the individual keys.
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
