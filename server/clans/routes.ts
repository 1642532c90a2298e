/*
 * Joins the route lists of the clan features into one array, in a fixed order, for a server to
 * take whole.
 */
import {botRoutes} from './botRoutes.ts'
import {chatRoutes} from './chatRoutes.ts'
import {foundingRoutes} from './foundingRoutes.ts'
import {memberRoutes} from './memberRoutes.ts'
import {questRoutes} from './questRoutes.ts'
import {treasuryRoutes} from './treasuryRoutes.ts'

export const clanRoutes = [
  ...foundingRoutes,
  ...memberRoutes,
  ...chatRoutes,
  ...treasuryRoutes,
  ...questRoutes,
  ...botRoutes,
]
