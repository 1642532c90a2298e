/** Portuguese, as it is spoken in Brazil. A file for each feature, as in the English table; what is missing here is said in English. */
import {auth} from '~/texts/pt-BR/auth'
import {chat} from '~/texts/pt-BR/chat'
import {common} from '~/texts/pt-BR/common'
import {controls} from '~/texts/pt-BR/controls'
import {core} from '~/texts/pt-BR/core'
import {dashboard} from '~/texts/pt-BR/dashboard'
import {dialogs} from '~/texts/pt-BR/dialogs'
import {friends} from '~/texts/pt-BR/friends'
import {game} from '~/texts/pt-BR/game'
import {gameActions} from '~/texts/pt-BR/gameActions'
import {gameOver} from '~/texts/pt-BR/gameOver'
import {gameScreen} from '~/texts/pt-BR/gameScreen'
import {inventory} from '~/texts/pt-BR/inventory'
import {items} from '~/texts/pt-BR/items'
import {play} from '~/texts/pt-BR/play'
import {roleActions} from '~/texts/pt-BR/roleActions'
import {roles} from '~/texts/pt-BR/roles'
import {rules} from '~/texts/pt-BR/rules'
import {seats} from '~/texts/pt-BR/seats'
import {settings} from '~/texts/pt-BR/settings'
import {start} from '~/texts/pt-BR/start'
import {stats} from '~/texts/pt-BR/stats'
import {ui} from '~/texts/pt-BR/ui'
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
