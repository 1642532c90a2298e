/** The legal pages to which the app leads, as far as they are true of a world on one's own machine. */
import {page} from './auth/pages.ts'
import type {WorldRoute} from './world.ts'

/**
 * Each key becomes the last part of a path under `/legal/`, so renaming one breaks the links to
 * it, and a new entry needs no other change to be served. The first text is the title, and the
 * others are paragraphs in their order.
 */
const pages: Readonly<Record<string, readonly [title: string, ...paragraphs: string[]]>> = {
  terms: [
    'Terms of use',
    'Be kind. Werewolves may lie about being werewolves; nobody may insult, threaten or chase others.',
    'Play with one account, and play to win with your team. Who spoils games on purpose can be kept out of them.',
    'Gold, gems and clothes belong to the game and have no value outside it.',
  ],
  privacy: [
    'Privacy policy',
    'This world runs on the machine that started it. What you type, your e-mail address included, stays in its memory and is gone when it stops. Nothing is sent to anybody else.',
    'Your browser keeps your sign-in and your settings until you sign out or clear its data.',
    'What you do not allow in the cookie settings does not run.',
  ],
  'ad-partners': ['Who shows ads', 'Nobody. This world works with no advertising partners.'],
  'public-api': ['Public interface', 'This world has no public interface for other programs.'],
  imprint: ['Legal notice', 'This world is run by whoever started it on this machine.'],
  disclaimer: [
    'Disclaimer',
    'The villagers, their secrets and their fates are made up. Links lead to pages for which others answer.',
  ],
}

export const legalRoutes: readonly WorldRoute[] = Object.entries(pages).map(([name, [title, ...paragraphs]]) => ({
  method: 'GET',
  path: `/legal/${name}`,
  // The page is put together anew for each request. The paragraphs go into the HTML as they are,
  // so a text that needs `&` or `<` must have it written as an entity.
  handle: () => ({html: page(title, paragraphs.map(text => `<p>${text}</p>`).join(''))}),
}))
