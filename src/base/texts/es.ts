/** Spanish. A file for each feature, as in the English table; what is missing here is said in English. */
import {auth} from '~/base/texts/es/auth'
import {chat} from '~/base/texts/es/chat'
import {common} from '~/base/texts/es/common'
import {controls} from '~/base/texts/es/controls'
import {core} from '~/base/texts/es/core'
import {dashboard} from '~/base/texts/es/dashboard'
import {dialogs} from '~/base/texts/es/dialogs'
import {friends} from '~/base/texts/es/friends'
import {game} from '~/base/texts/es/game'
import {gameActions} from '~/base/texts/es/gameActions'
import {gameOver} from '~/base/texts/es/gameOver'
import {gameScreen} from '~/base/texts/es/gameScreen'
import {inventory} from '~/base/texts/es/inventory'
import {items} from '~/base/texts/es/items'
import {keymaker} from '~/base/texts/es/keymaker'
import {play} from '~/base/texts/es/play'
import {roleActions} from '~/base/texts/es/roleActions'
import {roles} from '~/base/texts/es/roles'
import {rules} from '~/base/texts/es/rules'
import {seats} from '~/base/texts/es/seats'
import {settings} from '~/base/texts/es/settings'
import {start} from '~/base/texts/es/start'
import {stats} from '~/base/texts/es/stats'
import {ui} from '~/base/texts/es/ui'
import type {Table} from '~/base/texts/strings'

/**
 * Merges the features into one flat table, where a text is found by its key alone. The prefix does
 * not tell the file: `common_friends` comes from core, `common_search` from dialogs and
 * `common_level` from friends. If two features held the same key, the one spread later would win
 * silently, so search them all before adding one. A new feature needs its spread here as well as
 * its import, or its texts stay out of the table.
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
