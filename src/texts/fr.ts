/** French. A file for each feature, as in the English table; what is missing here is said in English. The space before ! ? : ; is one that does not break. */
import {auth} from '~/texts/fr/auth'
import {chat} from '~/texts/fr/chat'
import {common} from '~/texts/fr/common'
import {controls} from '~/texts/fr/controls'
import {core} from '~/texts/fr/core'
import {dashboard} from '~/texts/fr/dashboard'
import {dialogs} from '~/texts/fr/dialogs'
import {friends} from '~/texts/fr/friends'
import {game} from '~/texts/fr/game'
import {gameActions} from '~/texts/fr/gameActions'
import {gameOver} from '~/texts/fr/gameOver'
import {gameScreen} from '~/texts/fr/gameScreen'
import {inventory} from '~/texts/fr/inventory'
import {items} from '~/texts/fr/items'
import {play} from '~/texts/fr/play'
import {roleActions} from '~/texts/fr/roleActions'
import {roles} from '~/texts/fr/roles'
import {rules} from '~/texts/fr/rules'
import {seats} from '~/texts/fr/seats'
import {settings} from '~/texts/fr/settings'
import {start} from '~/texts/fr/start'
import {stats} from '~/texts/fr/stats'
import {ui} from '~/texts/fr/ui'
import type {Table} from '~/base/texts/strings'

export const texts: Table = {
  ...auth,
  ...chat,
  ...common,
  ...controls,
  ...core,
  ...dashboard,
  ...dialogs,
  ...friends,
  ...game,
  ...gameActions,
  ...gameOver,
  ...gameScreen,
  ...inventory,
  ...items,
  ...play,
  ...roleActions,
  ...roles,
  ...rules,
  ...seats,
  ...settings,
  ...start,
  ...stats,
  ...ui,
}
