/** The mentor chat's page, at its current and its older address. */
import {escape, page} from './auth/pages.ts'
import type {WorldRoute} from './world.ts'

/**
 * The name comes from the address, so it is escaped before it enters the HTML. An absent or empty
 * name gives "stranger".
 */
const mentorPage = (path: string, nameKey: string): WorldRoute => ({
  method: 'GET',
  path,
  handle: ({query}) => ({
    html: page(
      'Mentor chat',
      `<p>Hello, ${escape(query.get(nameKey) || 'stranger')}!</p>
<p>No mentors are here: this world runs on one machine, and only its residents live in it.</p>
<p>The questions under Help explain the game, and a guardian answers support tickets.</p>`,
    ),
  }),
})

/**
 * The brackets in the second key are literal: query.get looks up the whole text
 * "prefill[username]".
 */
export const mentorRoutes = [mentorPage('/mentors', 'username'), mentorPage('/mentors/chat/start', 'prefill[username]')]
