/** French. A file for each feature, as in the English table; what is missing here is said in English. The space before ! ? : ; is one that does not break. */
import {auth} from '~/base/texts/fr/auth'
import {chat} from '~/base/texts/fr/chat'
import {common} from '~/base/texts/fr/common'
import {controls} from '~/base/texts/fr/controls'
import {core} from '~/base/texts/fr/core'
import {dashboard} from '~/base/texts/fr/dashboard'
import {dialogs} from '~/base/texts/fr/dialogs'
import {friends} from '~/base/texts/fr/friends'
import {game} from '~/base/texts/fr/game'
import {gameActions} from '~/base/texts/fr/gameActions'
import {gameOver} from '~/base/texts/fr/gameOver'
import {gameScreen} from '~/base/texts/fr/gameScreen'
import {inventory} from '~/base/texts/fr/inventory'
import {items} from '~/base/texts/fr/items'
import {keymaker} from '~/base/texts/fr/keymaker'
import {play} from '~/base/texts/fr/play'
import {roleActions} from '~/base/texts/fr/roleActions'
import {roles} from '~/base/texts/fr/roles'
import {rules} from '~/base/texts/fr/rules'
import {seats} from '~/base/texts/fr/seats'
import {settings} from '~/base/texts/fr/settings'
import {start} from '~/base/texts/fr/start'
import {stats} from '~/base/texts/fr/stats'
import {ui} from '~/base/texts/fr/ui'
import type {Table} from '~/base/texts/strings'

/**
 * Nothing of the feature remains in the merged table: `common_clan` from friends and
 * `common_team_village` from items lie beside `common_cancel`. A key can therefore move to another
 * feature's file without a change for those who read it, as long as it leaves the old one. Left in
 * both, the later spread decides: a key in common and in ui would show the text of ui, and edits
 * to the other would have no effect.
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
