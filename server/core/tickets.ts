import {activeBan} from './bans.ts'
import {signedIn} from './signedIn.ts'

export const ticketRoutes = signedIn('/core', {
  GET: {'/guardianTickets/preselectedMessages': (me, {world}) => activeBan(world, me)?.proofs},
})
