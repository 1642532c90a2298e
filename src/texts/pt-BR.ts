/** Brazilian Portuguese. A file for each feature, as in the English table. */
import {auth} from '~/texts/pt-BR/auth'
import {boardMarks} from '~/texts/pt-BR/boardMarks'
import {cardAbilities} from '~/texts/pt-BR/cardAbilities'
import {cardUpgrades} from '~/texts/pt-BR/cardUpgrades'
import {challenges} from '~/texts/pt-BR/challenges'
import {chat} from '~/texts/pt-BR/chat'
import {clanChat} from '~/texts/pt-BR/clanChat'
import {clanQuests} from '~/texts/pt-BR/clanQuests'
import {clanSearch} from '~/texts/pt-BR/clanSearch'
import {clans} from '~/texts/pt-BR/clans'
import {common} from '~/texts/pt-BR/common'
import {controls} from '~/texts/pt-BR/controls'
import {core} from '~/texts/pt-BR/core'
import {customGames} from '~/texts/pt-BR/customGames'
import {dashboard} from '~/texts/pt-BR/dashboard'
import {dialogs} from '~/texts/pt-BR/dialogs'
import {draws} from '~/texts/pt-BR/draws'
import {friends} from '~/texts/pt-BR/friends'
import {game} from '~/texts/pt-BR/game'
import {gameActions} from '~/texts/pt-BR/gameActions'
import {gameExtras} from '~/texts/pt-BR/gameExtras'
import {gameOver} from '~/texts/pt-BR/gameOver'
import {gameScreen} from '~/texts/pt-BR/gameScreen'
import {gifts} from '~/texts/pt-BR/gifts'
import {homeButtons} from '~/texts/pt-BR/homeButtons'
import {inventory} from '~/texts/pt-BR/inventory'
import {items} from '~/texts/pt-BR/items'
import {linking} from '~/texts/pt-BR/linking'
import {lobby} from '~/texts/pt-BR/lobby'
import {miniGames} from '~/texts/pt-BR/miniGames'
import {news} from '~/texts/pt-BR/news'
import {notifications} from '~/texts/pt-BR/notifications'
import {offers} from '~/texts/pt-BR/offers'
import {play} from '~/texts/pt-BR/play'
import {profile} from '~/texts/pt-BR/profile'
import {purchase} from '~/texts/pt-BR/purchase'
import {ranked} from '~/texts/pt-BR/ranked'
import {roleActions} from '~/texts/pt-BR/roleActions'
import {roleCards} from '~/texts/pt-BR/roleCards'
import {blockersRoles} from '~/texts/pt-BR/roleGroups/blockers'
import {chainedDeathsRoles} from '~/texts/pt-BR/roleGroups/chainedDeaths'
import {checksRoles} from '~/texts/pt-BR/roleGroups/checks'
import {dayWeaponsRoles} from '~/texts/pt-BR/roleGroups/dayWeapons'
import {disguisesRoles} from '~/texts/pt-BR/roleGroups/disguises'
import {itemsRoles} from '~/texts/pt-BR/roleGroups/items'
import {loneKillersRoles} from '~/texts/pt-BR/roleGroups/loneKillers'
import {protectorsRoles} from '~/texts/pt-BR/roleGroups/protectors'
import {redirectsRoles} from '~/texts/pt-BR/roleGroups/redirects'
import {revealsRoles} from '~/texts/pt-BR/roleGroups/reveals'
import {teamsRoles} from '~/texts/pt-BR/roleGroups/teams'
import {theDeadRoles} from '~/texts/pt-BR/roleGroups/theDead'
import {visitsRoles} from '~/texts/pt-BR/roleGroups/visits'
import {voteChangersRoles} from '~/texts/pt-BR/roleGroups/voteChangers'
import {roles} from '~/texts/pt-BR/roles'
import {rules} from '~/texts/pt-BR/rules'
import {seats} from '~/texts/pt-BR/seats'
import {settings} from '~/texts/pt-BR/settings'
import {shop} from '~/texts/pt-BR/shop'
import {start} from '~/texts/pt-BR/start'
import {stats} from '~/texts/pt-BR/stats'
import {support} from '~/texts/pt-BR/support'
import {ui} from '~/texts/pt-BR/ui'
import type {Table} from '~/base/texts/strings'

/**
 * Merging is flat: the name of a feature does not become part of its keys, so a key has to be
 * unique across all these tables. If chat and clanChat held the same one, the text from clanChat
 * would remain, being spread later, and nothing would report the clash. The order matters only for
 * such shared keys. It is the same as in the French table, so a clash between the same two
 * features ends the same way in both languages. Taking out a spread removes that feature's texts
 * from the result, even if its import stays.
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
