/** The village's notice board. Each list gets a new entry at its own interval, so moving the clock brings news. */
import {DAY, HOUR} from '~/base/durations'
import {page} from '../auth/pages.ts'
import type {World, WorldRoute} from '../world.ts'
import {catalogue} from './catalogue.ts'
import {runningEvent} from './events.ts'
import {iso} from './profile.ts'
import {signedIn} from './signedIn.ts'

/**
 * Works out the notice board from the clock, storing nothing. `entriesOf` counts how many
 * intervals have passed since shortly before the catalogue last changed, and from that number
 * derives which post is newest and when each was posted. The announcements route does this for
 * every board and adds the running event, whose page is served here as well.
 */
interface Board {
  readonly author: string
  readonly interval: number
  /** Posted in turn; the first is the newest when the world begins. */
  readonly posts: readonly (readonly [content: string, picture?: string])[]
}

/**
 * The keys become the names of the lists in the answer, so renaming one changes what clients
 * receive.
 */
const BOARDS: Readonly<Record<string, Board>> = {
  announcements: {
    author: 'The town crier',
    interval: DAY,
    posts: [
      [
        '### Fresh work on the board\nThere are **three new challenges** every day. Don’t like one? Swap it.',
        'event_lantern',
      ],
      ['### Found: one sheep\nIt was wearing a rather large wolf costume. Its owner may ask at the well.'],
      [
        '### Bring a friend\nThe nights are shorter in company. Invite a friend and you both get a reward.',
        'gift_promotion_shop',
      ],
      [
        '### A word from the guardians\nLying about your role is the game. Insulting people is not: please **report** it.',
      ],
    ],
  },
  changelogs: {
    author: 'The workshop',
    interval: 7 * DAY,
    posts: [
      [
        '### Challenges\n- Talismans can be equipped straight from a challenge\n- The daily rewards now run for two weeks',
      ],
      ['### Games\n- A lost connection keeps your seat\n- The dead can pass the time with mini games'],
      ['### Inventory\n- Outfits can be saved and shared\n- Three talismans can be crafted into another'],
    ],
  },
  discordEvents: {
    author: 'The innkeeper',
    interval: 3 * DAY,
    posts: [
      [
        '### Custom game night\nSixteen seats, no seer, no mercy. Meet at the inn after sundown.',
        'custom_games_promotion',
      ],
      ['### Drawing contest\nThis round: **a hat that a werewolf would wear**.'],
    ],
  },
}

function entriesOf(world: World, {author, interval, posts}: Board) {
  // An hour before the change, so that at that moment one entry is already in the past.
  const first = catalogue(world).changed - HOUR
  // Whole intervals since the first entry: with an interval of one day, 0 on the first day and 1
  // on the next.
  const newest = Math.floor((world.now() - first) / interval)
  // There are as many entries as posts, newest first, so each post appears exactly once.
  return posts.map((_, age) => {
    // The difference turns negative as time goes on, and `at` then counts from the end. Of four
    // posts with `newest` at 1, age 0 gives -1, the last post, and age 1 gives 0, the one that was
    // newest before. Plain brackets would find nothing at -1.
    const [content, picture] = posts.at((age - newest) % posts.length)!
    // Used only where there is a picture; otherwise the attachments stay empty.
    const url = `${world.address}/cosmetics/promos/${picture}.jpg`
    return {
      content,
      timestamp: iso(first + (newest - age) * interval),
      author: {username: author},
      attachments: picture ? [{filename: `${picture}.jpg`, url, proxyUrl: url, width: 698, height: 337}] : [],
    }
  })
}

/**
 * Feeds both the announcements and the page at `/live-event`, so the two tell the same story.
 */
function liveEvent(world: World) {
  const {name, picture, color} = runningEvent(world)
  return {
    title: name,
    message: 'The whole village is celebrating. Complete the challenges of the event to win its four rewards.',
    url: `${world.address}/live-event`,
    iconName: `${picture}_icon`,
    imageName: picture,
    imagePrimaryColor: color,
  }
}

/**
 * The event's page stands outside `signedIn`, as it is opened by its plain address.
 */
export const newsRoutes: readonly WorldRoute[] = [
  ...signedIn('/core', {
    GET: {
      '/announcements/v2'(_, {world, query}) {
        // A limit that is missing, zero or not a number becomes undefined, and `slice` then keeps
        // the whole list.
        const limit = Number(query.get('limit')) || undefined
        const lists = Object.entries(BOARDS).map(([name, board]) => [name, entriesOf(world, board).slice(0, limit)])
        return {...Object.fromEntries(lists), liveEvent: liveEvent(world)}
      },
    },
  }),
  {
    method: 'GET',
    path: '/live-event',
    handle({world}) {
      const {title, message} = liveEvent(world)
      return {html: page(title, `<p>${message}</p>`)}
    },
  },
]
