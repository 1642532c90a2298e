/** The English table: a file for each feature. */
import {auth} from '~/texts/en/auth'
import {boardMarks} from '~/texts/en/boardMarks'
import {cardUpgrades} from '~/texts/en/cardUpgrades'
import {challenges} from '~/texts/en/challenges'
import {cardAbilities} from '~/texts/en/cardAbilities'
import {chat} from '~/texts/en/chat'
import {clanQuests} from '~/texts/en/clanQuests'
import {clanChat} from '~/texts/en/clanChat'
import {clans} from '~/texts/en/clans'
import {clanSearch} from '~/texts/en/clanSearch'
import {common} from '~/texts/en/common'
import {controls} from '~/texts/en/controls'
import {core} from '~/texts/en/core'
import {customGames} from '~/texts/en/customGames'
import {dashboard} from '~/texts/en/dashboard'
import {dialogs} from '~/texts/en/dialogs'
import {draws} from '~/texts/en/draws'
import {friends} from '~/texts/en/friends'
import {gifts} from '~/texts/en/gifts'
import {game} from '~/texts/en/game'
import {gameActions} from '~/texts/en/gameActions'
import {gameExtras} from '~/texts/en/gameExtras'
import {gameOver} from '~/texts/en/gameOver'
import {gameScreen} from '~/texts/en/gameScreen'
import {homeButtons} from '~/texts/en/homeButtons'
import {inventory} from '~/texts/en/inventory'
import {items} from '~/texts/en/items'
import {miniGames} from '~/texts/en/miniGames'
import {linking} from '~/texts/en/linking'
import {lobby} from '~/texts/en/lobby'
import {news} from '~/texts/en/news'
import {notifications} from '~/texts/en/notifications'
import {offers} from '~/texts/en/offers'
import {play} from '~/texts/en/play'
import {profile} from '~/texts/en/profile'
import {purchase} from '~/texts/en/purchase'
import {ranked} from '~/texts/en/ranked'
import {roleActions} from '~/texts/en/roleActions'
import {roles} from '~/texts/en/roles'
import {roleCards} from '~/texts/en/roleCards'
import {rules} from '~/texts/en/rules'
import {seats} from '~/texts/en/seats'
import {start} from '~/texts/en/start'
import {settings} from '~/texts/en/settings'
import {shop} from '~/texts/en/shop'
import {stats} from '~/texts/en/stats'
import {support} from '~/texts/en/support'
import {ui} from '~/texts/en/ui'

/**
 * Merges the feature tables into one flat object when the module loads. Keys share a single
 * namespace: if two tables hold the same key, the one spread later wins, and TypeScript reports
 * nothing. A key in both `auth` and `ui`, for example, would take its text from `ui`. Moving a
 * line therefore matters only for keys that occur twice. A new feature table needs both its import
 * and its spread here, since the import alone adds no texts. Tables declared `as const` keep their
 * exact strings as types through the spread, while `stats`, declared without it, contributes plain
 * `string` values.
 */
export const english = {
  ...auth,
  ...challenges,
  ...cardAbilities,
  ...cardUpgrades,
  ...chat,
  ...clanChat,
  ...common,
  ...controls,
  ...start,
  ...core,
  ...dashboard,
  ...dialogs,
  ...draws,
  ...friends,
  ...clanQuests,
  ...clans,
  ...clanSearch,
  ...gifts,
  ...game,
  ...gameActions,
  ...gameExtras,
  ...boardMarks,
  ...gameOver,
  ...gameScreen,
  ...homeButtons,
  ...inventory,
  ...items,
  ...miniGames,
  ...news,
  ...notifications,
  ...linking,
  ...lobby,
  ...customGames,
  ...play,
  ...purchase,
  ...ranked,
  ...roleActions,
  ...roles,
  ...roleCards,
  ...rules,
  ...seats,
  ...settings,
  ...shop,
  ...offers,
  ...stats,
  ...support,
  ...profile,
  ...ui,
}
