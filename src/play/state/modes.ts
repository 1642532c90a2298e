/** What can be played now, the search for a seat that somebody has left, and the game that the player can come back to. */
import {sameItems, select, slice, update, type Query} from '~/base/store'
import type {ReservedHeroGame} from '~/core/records/answers'
import {reuseEqual} from '~/base/reuseEqual'
import type {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {ActiveGameModes, type ActiveGameMode} from '~/play/records/activeGameModes'
import type {RoleRotationsForRanked} from '~/ranked/records/roleRotationsForRanked'
import type {Role} from '~/roles/records/role'

const modes = slice('game-modes')
/**
 * One shared instance, so that reading before the first answer gives the same object every time. A
 * new one for each read would look like a change to whoever compares by identity.
 */
const NOTHING_ACTIVE = new ActiveGameModes()
const NO_MODES: readonly string[] = []
export const KEY_ACTIVE = modes.key<ActiveGameModes>('active')
/** Absent until built. */
export const KEY_RANKED_ROLE_ROTATIONS = modes.key<readonly RoleRotationsForRanked[]>('ranked-rotations')
export const KEY_HERO_MODES_TO_QUERY = modes.key('hero-to-query', NO_MODES)
/**
 * Has no default, unlike the list above, so an empty selection can be told from one that was never
 * made.
 */
export const KEY_HERO_SELECTED_MODES = modes.key<readonly string[]>('hero-selected')
/**
 * Passing undefined to `setReservedHeroGame` takes the reservation away.
 */
export const KEY_RESERVED_HERO_GAME = modes.key<ReservedHeroGame>('hero-reserved')
/** The game servers that have been asked for a game to come back to, and have not answered yet. */
export const KEY_SILENT_SERVERS = modes.key<readonly string[]>('silent-servers', [], sameItems)
/** The game that was closed here because the player has gone on with another device. */
export const KEY_GAME_ELSEWHERE = modes.key<string>('game-elsewhere')
/**
 * The mode may be unknown, but it has to be stated: leaving the property out is a type error.
 */
interface LastGame {
  readonly gameIdAndServerUrl: GameIdAndServerUrl
  readonly gameMode: string | undefined
}
/**
 * This key and the next three are written by the single change `lastGameSet`, so that they
 * describe the same game.
 */
export const KEY_LAST_GAME = modes.key<LastGame>('last-game')
export const KEY_LAST_GAME_DEAD = modes.key('last-game-dead', false)
export const KEY_LAST_GAME_ROLE = modes.key<Role>('last-game-role')
export const KEY_LAST_GAME_DRAFTING = modes.key('last-game-drafting', false)

/**
 * The old value is handed over together with the new one, so that an answer equal to the last need
 * not replace it and wake those who read it.
 */
export const activeGameModesSet = modes.on<{active: ActiveGameModes}>('SET_ACTIVE_GAME_MODES', (state, {active}) =>
  update(state, KEY_ACTIVE, old => reuseEqual(old, active)),
)
export const rankedRoleRotationsSet = modes.sets('SET_RANKED_ROLE_ROTATIONS', {
  roleRotations: KEY_RANKED_ROLE_ROTATIONS,
})
const heroToQuerySet = modes.sets('SET_HERO_GAME_MODES_TO_QUERY', {gameModes: KEY_HERO_MODES_TO_QUERY})
const heroSelectedSet = modes.sets('SET_HERO_SELECTED_GAME_MODES', {gameModes: KEY_HERO_SELECTED_MODES})
const heroReservedSet = modes.sets('SET_RESERVED_HERO_GAME', {game: KEY_RESERVED_HERO_GAME})
/** The search runs as long as there is something to ask for. */
export const setHeroGameModesToQuery = (gameModes: readonly string[]) => heroToQuerySet({gameModes})
export const setHeroSelectedGameModes = (gameModes: readonly string[]) => heroSelectedSet({gameModes})
export const setReservedHeroGame = (game: ReservedHeroGame | undefined) => heroReservedSet({game})
export const lastGameSet = modes.sets('SET_LAST_GAME', {
  game: KEY_LAST_GAME,
  isDead: KEY_LAST_GAME_DEAD,
  role: KEY_LAST_GAME_ROLE,
  isDrafting: KEY_LAST_GAME_DRAFTING,
})
/**
 * Replaces the whole list, so servers from an earlier round that are still silent are no longer
 * waited for unless they are named again.
 */
export const serversAsked = modes.sets('GAME_SERVERS_ASKED', {servers: KEY_SILENT_SERVERS})
/**
 * Takes one server off the list: of "a" and "b", an answer from "a" leaves "b". A server that is
 * not listed leaves the items as they are.
 */
export const serverAnswered = modes.on<{server: string}>('GAME_SERVER_ANSWERED', (state, {server}) =>
  update(state, KEY_SILENT_SERVERS, silent => silent.filter(other => other !== server)),
)
export const gameElsewhereSet = modes.sets('SET_GAME_ELSEWHERE', {gameId: KEY_GAME_ELSEWHERE})
/**
 * Relies on `sets` treating a field that is left out as a reset. If it kept the old value, this
 * would change nothing.
 */
export const clearLastGame = () => lastGameSet({})

const active: Query<ActiveGameModes> = state => KEY_ACTIVE(state) ?? NOTHING_ACTIVE
type ById = ActiveGameModes['activeGameModes']
/** By id, in the server's order. */
export const activeGameModes: Query<ById> = state => active(state).activeGameModes
/**
 * Missing modes are skipped. The set keeps the order of first appearance, so the roles a, b and
 * then b, c give a, b, c. Objects are compared by identity, so a role is merged only if the modes
 * share the same object.
 */
const rolesOf = (list: readonly (ActiveGameMode | undefined)[]): readonly Role[] => [
  ...new Set(list.flatMap(mode => mode?.allRoles() ?? [])),
]

/**
 * False before the first answer, and also after an answer without any modes.
 */
export const gameModesAreKnown = select([activeGameModes], byId => Object.keys(byId).length > 0)
export const asianServersActive: Query<boolean> = state => !!active(state).asianServersActive
export const activeAssassinsConventionLanguages: Query<readonly string[]> = state =>
  active(state).activeAssassinsConventionLanguages

export const activeRoles = select([activeGameModes], byId => rolesOf(Object.values(byId)))
/**
 * If there is no mode with the id `quick`, the list holds undefined and the result is empty.
 */
export const currentQuickGameRoles = select([activeGameModes], byId => rolesOf([byId.quick]))
