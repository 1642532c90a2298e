/** The English table: a file for each feature. A text of several lines is a list. */
import {auth} from '~/base/texts/en/auth'
import {chat} from '~/base/texts/en/chat'
import {common} from '~/base/texts/en/common'
import {controls} from '~/base/texts/en/controls'
import {core} from '~/base/texts/en/core'
import {dashboard} from '~/base/texts/en/dashboard'
import {dialogs} from '~/base/texts/en/dialogs'
import {friends} from '~/base/texts/en/friends'
import {game} from '~/base/texts/en/game'
import {gameActions} from '~/base/texts/en/gameActions'
import {gameOver} from '~/base/texts/en/gameOver'
import {gameScreen} from '~/base/texts/en/gameScreen'
import {inventory} from '~/base/texts/en/inventory'
import {items} from '~/base/texts/en/items'
import {keymaker} from '~/base/texts/en/keymaker'
import {play} from '~/base/texts/en/play'
import {roleActions} from '~/base/texts/en/roleActions'
import {roles} from '~/base/texts/en/roles'
import {rules} from '~/base/texts/en/rules'
import {seats} from '~/base/texts/en/seats'
import {start} from '~/base/texts/en/start'
import {settings} from '~/base/texts/en/settings'
import {stats} from '~/base/texts/en/stats'
import {ui} from '~/base/texts/en/ui'

/**
 * A text as its feature file holds it: one string, or the lines of a longer one in order.
 */
type Lines = string | readonly string[]
/**
 * Makes each text of a feature's table a single string. A list is joined by line breaks, so ['a',
 * 'b'] becomes 'a\nb', while a plain string passes as it is. `Object.fromEntries` forgets which
 * keys it was given, so the cast restores them: the result has the same keys as `table`, all of
 * type string.
 */
const joined = <T extends {readonly [key: string]: Lines}>(table: T) =>
  Object.fromEntries(
    Object.entries(table).map(([key, text]) => [key, typeof text === 'string' ? text : text.join('\n')]),
  ) as {readonly [K in keyof T]: string}

/**
 * One flat table, so keys must be unique across the features: of two equal ones the later spread
 * wins without an error. The exact keys stay in its type, which lets a misspelt one fail to
 * compile.
 */
export const english = {
  ...joined(auth),
  ...joined(chat),
  ...joined(common),
  ...joined(controls),
  ...joined(start),
  ...joined(core),
  ...joined(dashboard),
  ...joined(dialogs),
  ...joined(friends),
  ...joined(game),
  ...joined(gameActions),
  ...joined(gameOver),
  ...joined(gameScreen),
  ...joined(inventory),
  ...joined(items),
  ...joined(play),
  ...joined(roleActions),
  ...joined(roles),
  ...joined(rules),
  ...joined(keymaker),
  ...joined(seats),
  ...joined(settings),
  ...joined(stats),
  ...joined(ui),
}
