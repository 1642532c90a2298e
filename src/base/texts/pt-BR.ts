/** Portuguese, as it is spoken in Brazil. A file for each feature, as in the English table; what is missing here is said in English. */
import {auth} from '~/base/texts/pt-BR/auth'
import {chat} from '~/base/texts/pt-BR/chat'
import {common} from '~/base/texts/pt-BR/common'
import {core} from '~/base/texts/pt-BR/core'
import {dashboard} from '~/base/texts/pt-BR/dashboard'
import {dialogs} from '~/base/texts/pt-BR/dialogs'
import {friends} from '~/base/texts/pt-BR/friends'
import {gameActions} from '~/base/texts/pt-BR/gameActions'
import {items} from '~/base/texts/pt-BR/items'
import {keymaker} from '~/base/texts/pt-BR/keymaker'
import {play} from '~/base/texts/pt-BR/play'
import {roleActions} from '~/base/texts/pt-BR/roleActions'
import {roles} from '~/base/texts/pt-BR/roles'
import {settings} from '~/base/texts/pt-BR/settings'
import {start} from '~/base/texts/pt-BR/start'
import {ui} from '~/base/texts/pt-BR/ui'
import type {Table} from '~/base/texts/strings'

export const texts: Table = {
  ...auth,
  ...chat,
  ...common,
  ...core,
  ...dashboard,
  ...dialogs,
  ...friends,
  ...gameActions,
  ...items,
  ...keymaker,
  ...play,
  ...roleActions,
  ...roles,
  ...settings,
  ...start,
  ...ui,
}
