/** German. A file for each feature, as in the English table; what is missing here is said in English. */
import {auth} from '~/texts/de/auth'
import {chat} from '~/texts/de/chat'
import {common} from '~/texts/de/common'
import {controls} from '~/texts/de/controls'
import {core} from '~/texts/de/core'
import {dashboard} from '~/texts/de/dashboard'
import {dialogs} from '~/texts/de/dialogs'
import {friends} from '~/texts/de/friends'
import {game} from '~/texts/de/game'
import {gameActions} from '~/texts/de/gameActions'
import {gameOver} from '~/texts/de/gameOver'
import {gameScreen} from '~/texts/de/gameScreen'
import {inventory} from '~/texts/de/inventory'
import {items} from '~/texts/de/items'
import {play} from '~/texts/de/play'
import {roleActions} from '~/texts/de/roleActions'
import {roles} from '~/texts/de/roles'
import {rules} from '~/texts/de/rules'
import {seats} from '~/texts/de/seats'
import {settings} from '~/texts/de/settings'
import {start} from '~/texts/de/start'
import {stats} from '~/texts/de/stats'
import {ui} from '~/texts/de/ui'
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
