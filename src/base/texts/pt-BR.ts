/** Portuguese, as it is spoken in Brazil. A file for each feature, as in the English table; what is missing here is said in English. */
import {auth} from '~/base/texts/pt-BR/auth'
import {chat} from '~/base/texts/pt-BR/chat'
import {common} from '~/base/texts/pt-BR/common'
import {controls} from '~/base/texts/pt-BR/controls'
import {core} from '~/base/texts/pt-BR/core'
import {dashboard} from '~/base/texts/pt-BR/dashboard'
import {dialogs} from '~/base/texts/pt-BR/dialogs'
import {friends} from '~/base/texts/pt-BR/friends'
import {game} from '~/base/texts/pt-BR/game'
import {gameActions} from '~/base/texts/pt-BR/gameActions'
import {gameOver} from '~/base/texts/pt-BR/gameOver'
import {gameScreen} from '~/base/texts/pt-BR/gameScreen'
import {inventory} from '~/base/texts/pt-BR/inventory'
import {items} from '~/base/texts/pt-BR/items'
import {keymaker} from '~/base/texts/pt-BR/keymaker'
import {play} from '~/base/texts/pt-BR/play'
import {roleActions} from '~/base/texts/pt-BR/roleActions'
import {roles} from '~/base/texts/pt-BR/roles'
import {rules} from '~/base/texts/pt-BR/rules'
import {seats} from '~/base/texts/pt-BR/seats'
import {settings} from '~/base/texts/pt-BR/settings'
import {start} from '~/base/texts/pt-BR/start'
import {stats} from '~/base/texts/pt-BR/stats'
import {ui} from '~/base/texts/pt-BR/ui'
import type {Table} from '~/base/texts/strings'

/**
 * One flat object made of the feature tables. The keys share one namespace, so if two features
 * held the same key, the one spread later would win, and no type error would tell, since each key
 * of `Table` is optional. A key left out here is no mistake either: `strings` and `getString` find
 * undefined and take the English text. An empty text would not fall back, because `??` passes over
 * null and undefined alone. A new feature table needs both its import and its spread.
 */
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
  ...keymaker,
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
