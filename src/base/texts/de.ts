/** German. A file for each feature, as in the English table; what is missing here is said in English. */
import {auth} from '~/base/texts/de/auth'
import {chat} from '~/base/texts/de/chat'
import {common} from '~/base/texts/de/common'
import {controls} from '~/base/texts/de/controls'
import {core} from '~/base/texts/de/core'
import {dashboard} from '~/base/texts/de/dashboard'
import {dialogs} from '~/base/texts/de/dialogs'
import {friends} from '~/base/texts/de/friends'
import {game} from '~/base/texts/de/game'
import {gameActions} from '~/base/texts/de/gameActions'
import {gameOver} from '~/base/texts/de/gameOver'
import {gameScreen} from '~/base/texts/de/gameScreen'
import {inventory} from '~/base/texts/de/inventory'
import {items} from '~/base/texts/de/items'
import {keymaker} from '~/base/texts/de/keymaker'
import {play} from '~/base/texts/de/play'
import {roleActions} from '~/base/texts/de/roleActions'
import {roles} from '~/base/texts/de/roles'
import {rules} from '~/base/texts/de/rules'
import {seats} from '~/base/texts/de/seats'
import {settings} from '~/base/texts/de/settings'
import {start} from '~/base/texts/de/start'
import {stats} from '~/base/texts/de/stats'
import {ui} from '~/base/texts/de/ui'
import type {Table} from '~/base/texts/strings'

/**
 * The spreads make one flat table, so a text is found by its key alone, whichever feature file it
 * stands in. Keys therefore have to be unique across all these files: if `common` and `ui` both
 * held `common_ok`, the one from `ui` would silently win, because it is spread later. A new
 * feature file needs its import and its spread here; with the import alone its texts would not
 * reach the table.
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
