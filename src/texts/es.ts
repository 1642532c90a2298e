/** Spanish. A file for each feature, as in the English table; what is missing here is said in English. */
import {auth} from '~/texts/es/auth'
import {chat} from '~/texts/es/chat'
import {common} from '~/texts/es/common'
import {controls} from '~/texts/es/controls'
import {core} from '~/texts/es/core'
import {dashboard} from '~/texts/es/dashboard'
import {dialogs} from '~/texts/es/dialogs'
import {friends} from '~/texts/es/friends'
import {game} from '~/texts/es/game'
import {gameActions} from '~/texts/es/gameActions'
import {gameOver} from '~/texts/es/gameOver'
import {gameScreen} from '~/texts/es/gameScreen'
import {inventory} from '~/texts/es/inventory'
import {items} from '~/texts/es/items'
import {play} from '~/texts/es/play'
import {roleActions} from '~/texts/es/roleActions'
import {roles} from '~/texts/es/roles'
import {rules} from '~/texts/es/rules'
import {seats} from '~/texts/es/seats'
import {settings} from '~/texts/es/settings'
import {start} from '~/texts/es/start'
import {stats} from '~/texts/es/stats'
import {ui} from '~/texts/es/ui'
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
