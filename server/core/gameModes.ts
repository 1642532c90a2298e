/** What can be played, in which languages, and with which roles. */
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import {list, text} from '~/base/record'
import {GameModeCategory, usualGameMode} from '~/play/records/gameModes'
import {roleIdOf} from '~/roles/records/catalogue'
import {checked, valueIn} from '../body.ts'
import {alternativesOf, setups, type Setup} from '../games/setups.ts'
import {perWorld, type World, type WorldRoute} from '../world.ts'
import {signedIn} from './signedIn.ts'
import {iso} from './profile.ts'
import {residentsRound} from './residentsRound.ts'

/**
 * Describes the modes on offer and keeps the state of the tables that the game servers share with
 * these routes. `modes` joins languages, requirements and role rotations for the app. `tables`
 * holds, for each world, who sits where, the open invitations, the seats to take over and the
 * callbacks of the servers. The public routes are built once for `games` and once for
 * `games-asia`, and nearly everything they look up is narrowed to their own server. The only thing
 * they change in `tables` is how long a hero seat is reserved.
 */
const LANGUAGES = ['en', 'de', 'fr', 'es', 'pt', 'it', 'nl', 'pl', 'tr', 'ru', 'vi', 'th', 'ms']
const {QUICK, ADVANCED, RANKED, SANDBOX_2, CUSTOM, CRAZY_FUN} = GameModeCategory

const rotation = (setup: Setup) => [
  {
    probability: 1,
    roleRotation: {
      roles: setups[setup].map(place => {
        // The alternatives for a place share its chance equally: with four of them each gets 0.25,
        // so a place adds up to 1.
        const roles = alternativesOf(place)
        return roles.map(role => ({probability: 1 / roles.length, role: roleIdOf(role)}))
      }),
    },
  },
]

const inEveryLanguage = (category: string) => LANGUAGES.map(language => usualGameMode(language, category))
/**
 * `more` is spread last and therefore replaces the defaults. That is how both higher leagues keep
 * their own id but point at the language modes of `RANKED`.
 */
const mode = (id: string, setup: Setup, more: object = {}) => ({
  id,
  languageGameModes: inEveryLanguage(id),
  minWinRequirement: 0,
  heroEnabled: true,
  roleRotation: rotation(setup),
  ...more,
})

export const RANKED_MIN_WINS = 25

/**
 * Built anew for each request, because the end of `CRAZY_FUN` depends on the time: it is the next
 * full multiple of seven days. On day 20 that is (2 + 1) * 7 = day 21, and on day 21 itself it is
 * already day 28.
 */
const modes = (world: World) => ({
  [QUICK]: mode(QUICK, 'quick'),
  [ADVANCED]: mode(ADVANCED, 'advanced', {minWinRequirement: 5}),
  [RANKED]: mode(RANKED, 'ranked', {
    minWinRequirement: RANKED_MIN_WINS,
    minReputationRequirement: 50,
    heroEnabled: false,
  }),
  'ranked-league-2': mode('ranked-league-2', 'ranked', {
    languageGameModes: inEveryLanguage(RANKED),
    heroEnabled: false,
  }),
  'ranked-league-3': mode('ranked-league-3', 'ranked', {
    languageGameModes: inEveryLanguage(RANKED),
    heroEnabled: false,
  }),
  [SANDBOX_2]: mode(SANDBOX_2, 'sandbox', {
    languageGameModes: [SANDBOX_2],
    minWinRequirement: 10,
    fontAwesomeIcon: 'flask',
    heroEnabled: false,
  }),
  [CRAZY_FUN]: mode(CRAZY_FUN, 'allInLove', {
    minWinRequirement: 10,
    fontAwesomeIcon: 'kiss-wink-heart',
    bannerImageBaseName: 'all_in_love',
    requiredAppVersions: ['android', 'ios'].map(platform => ({platform, versionNumber: 100})),
    endTime: iso((Math.floor(world.now() / (7 * DAY)) + 1) * 7 * DAY),
  }),
  [CUSTOM]: {id: CUSTOM, languageGameModes: LANGUAGES, minWinRequirement: 0, heroEnabled: false},
})
/**
 * Keyed by mode id. A mode without an entry here gives undefined.
 */
const texts: Readonly<Record<string, object>> = {
  [ADVANCED]: {description1: 'Rarer roles that bluff and meddle: a game for players who know the village.'},
  [CRAZY_FUN]: {
    gameModeName: 'All in love',
    description1: 'Everybody has somebody to live for: all players are couples.',
    description2: 'When one of a couple dies, so does the other.',
  },
  [SANDBOX_2]: {
    gameModeName: 'Sandbox',
    description1: 'New roles are tried out here before they move into the village.',
  },
}

/** Who sits in which game. The game servers keep it up to date. */
interface Sitting {
  readonly gameId: string
  readonly gameMode: string
  readonly server: string
  readonly isAlive: boolean
  readonly role?: string
  readonly isDrafting?: boolean
}
/** A friend's call to the table. */
interface Invitation {
  readonly gameId: string
  readonly hostPlayerId: string
  readonly hostPlayerUsername: string
  readonly targetPlayerId: string
  readonly invitationTimestamp: number
  readonly gameMode: string
  readonly password?: string
  readonly gameName?: string
  readonly server: string
}
/** A seat whose player has left and that somebody else may take over. */
interface HeroSeat {
  readonly gameId: string
  /**
   * The player who left. A cancelled reservation names them as `suiciderId`.
   */
  readonly playerId: string
  readonly gameMode: string
  readonly server: string
  /** Until then it is offered to nobody else. */
  reservedUntil?: number
}
/**
 * One shared object for each world, changed in place. Sittings are keyed by player id, so a player
 * has at most one at a time, whichever server it is on.
 */
export const tables = perWorld(() => ({
  sittings: new Map<string, Sitting>(),
  invitations: [] as Invitation[],
  heroSeats: [] as HeroSeat[],
  /** By server: told when somebody has looked for a seat in vain. */
  searches: new Map<string, (gameMode: string) => void>(),
  /** By server: told when a player has put on another outfit. */
  outfitListeners: new Map<string, (playerId: string) => void>(),
}))

const publicRoutes = (server: string): readonly WorldRoute[] =>
  signedIn(`/${server}/api/public`, {
    GET: {
      '/activeGameModes/v2': (_, {world}) => ({
        activeGameModes: modes(world),
        asianServersActive: false,
        activeAssassinsConventionLanguages: ['en'],
        customRandomRoles: [],
      }),
      '/game/friends/invitations': ({id}, {world}) =>
        tables(world).invitations.filter(
          invitation => invitation.targetPlayerId === id && invitation.server === server,
        ),
      '/game/mine'({id}, {world}) {
        const sitting = tables(world).sittings.get(id)
        // A player sitting on the other server gets undefined here, so the app has to ask both.
        return sitting?.server === server ? sitting : undefined
      },
      '/game/{gameId}/running': (_, {world, params}) => ({
        running: [...tables(world).sittings.values()].some(({gameId}) => gameId === params.gameId),
      }),
      '/reserveHeroGame'(_, {world, query}) {
        const {heroSeats, searches} = tables(world)
        // The parameter may be repeated. The first fitting seat in the list wins, whatever the
        // order in which the modes were named.
        const modes = query.getAll('gameMode')
        const seat = heroSeats.find(
          ({server: at, gameMode, reservedUntil = 0}) =>
            at === server && modes.includes(gameMode) && reservedUntil <= world.now(),
        )
        // The reservation needs no clean-up: the search above counts a seat as free again once
        // this time is reached. When no seat fits, only the first mode asked for is passed on to
        // the server's callback.
        if (seat) seat.reservedUntil = world.now() + config.heroJoiningTimeInSeconds * 1000
        else if (modes[0]) searches.get(server)?.(modes[0])
        // Finding no seat is not an error: the answer is then an empty object.
        return seat ?? {}
      },
    },
    POST: {
      '/game/idsOfPlayers'(_, {world, body}) {
        const round = residentsRound(world)
        // A real sitting goes before the residents' round, which counts only for the players
        // listed in it.
        const sittingOf = (id: string) =>
          tables(world).sittings.get(id) ?? (round.playerIds.includes(id) ? round : undefined)
        // Pairs of id and sitting. Players without a sitting, or with one on another server, are
        // left out of the answer instead of appearing with an empty value.
        const sittings = valueIn(body, 'playerIds', list(text)).map(id => [id, sittingOf(id)] as const)
        return {
          gameIds: Object.fromEntries(
            sittings.filter(([, sitting]) => sitting?.server === server).map(([id, sitting]) => [id, sitting!.gameId]),
          ),
        }
      },
      '/cancelHeroGameReservation'(_, {world, body}) {
        const {gameId, suiciderId} = checked(body, {gameId: text, suiciderId: text})
        const seat = tables(world).heroSeats.find(each => each.gameId === gameId && each.playerId === suiciderId)
        // Zero lies before any present time, so the next search may offer the seat at once. If no
        // seat matches, nothing happens.
        if (seat) seat.reservedUntil = 0
      },
    },
  })

export const gameModeRoutes: readonly WorldRoute[] = [
  ...['games', 'games-asia'].flatMap(publicRoutes),
  ...signedIn('/core', {GET: {'/roleRotation/funGameMode/{gameModeId}': (_, {params}) => texts[params.gameModeId!]}}),
]
