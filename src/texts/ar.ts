/** Arabic. A file for each feature, as in the English table. */
import {auth} from '~/texts/ar/auth'
import {common} from '~/texts/ar/common'
import {controls} from '~/texts/ar/controls'
import {dashboard} from '~/texts/ar/dashboard'
import {game} from '~/texts/ar/game'
import {gameScreen} from '~/texts/ar/gameScreen'
import {settings} from '~/texts/ar/settings'
import {start} from '~/texts/ar/start'
import {ui} from '~/texts/ar/ui'
import type {Table} from '~/base/texts/strings'

export const texts: Table = {
  ...auth,
  ...common,
  ...controls,
  ...dashboard,
  ...game,
  ...gameScreen,
  ...settings,
  ...start,
  ...ui,
}
