/** Ideas that players vote on. */
import {flag} from '~/base/record'
import {Refusal} from '../auth/refusal.ts'
import {valueIn} from '../body.ts'
import {perWorld} from '../world.ts'
import {signedIn} from './signedIn.ts'

/**
 * The ids are part of the stored votes: renaming one would bring the idea back to those who have
 * already voted.
 */
const IDEAS = [
  {id: 'seasons', title: 'Seasons in the village', message: 'Should the village change with the time of the year?'},
  {id: 'tavern', title: 'A tavern', message: 'Should there be a place to meet between two games?'},
]

/** By player and idea; a second vote replaces the first. */
const votes = perWorld(() => new Map<string, boolean>())

export const feedbackRoutes = signedIn('/core', {
  GET: {'/feedbackVoting': (me, {world}) => IDEAS.filter(({id}) => !votes(world).has(`${me.id} ${id}`))},
  POST: {
    '/feedbackVoting/{id}/vote'(me, {world, params, body}) {
      if (!IDEAS.some(({id}) => id === params.id)) throw new Refusal(404, 'No such idea')
      // Votes against are stored as well. The list of open ideas asks only whether there is a
      // vote, so an idea disappears after either answer.
      votes(world).set(`${me.id} ${params.id}`, valueIn(body, 'isInFavor', flag))
    },
  },
})
