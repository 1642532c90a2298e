/** What can be played now, the search for a seat that somebody has left, and the game that the player can come back to. */
import {select, slice, update, type Query} from '~/base/store'
import type {ReservedHeroGame} from '~/core/records/answers'
import {reuseEqual} from '~/base/reuseEqual'
import type {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {ActiveGameModes, type ActiveGameMode} from '~/play/records/activeGameModes'
import type {RoleRotationsForRanked} from '~/ranked/records/roleRotationsForRanked'
import type {Role} from '~/roles/records/role'

const modes = slice('game-modes')
const NOTHING_ACTIVE = new ActiveGameModes()
const NO_MODES: readonly string[] = []
export const KEY_ACTIVE = modes.key<ActiveGameModes>('active')
const KEY_RANKED_ROTATIONS = modes.key<readonly RoleRotationsForRanked[]>('ranked-rotations')
const KEY_HERO_TO_QUERY = modes.key('hero-to-query', NO_MODES)
const KEY_HERO_SELECTED = modes.key<readonly string[]>('hero-selected')
const KEY_HERO_RESERVED = modes.key<ReservedHeroGame>('hero-reserved')
export interface LastGame {
  readonly gameIdAndServerUrl: GameIdAndServerUrl
  readonly gameMode: string | undefined
}
const KEY_LAST_GAME = modes.key<LastGame>('last-game')
const KEY_LAST_GAME_DEAD = modes.key('last-game-dead', false)
const KEY_LAST_GAME_ROLE = modes.key<Role>('last-game-role')
const KEY_LAST_GAME_DRAFTING = modes.key('last-game-drafting', false)

export const activeGameModesSet = modes.on<{active: ActiveGameModes}>('SET_ACTIVE_GAME_MODES', (state, {active}) =>
  update(state, KEY_ACTIVE, old => reuseEqual(old, active)),
)
export const rankedRoleRotationsSet = modes.sets('SET_RANKED_ROLE_ROTATIONS', {roleRotations: KEY_RANKED_ROTATIONS})
const heroToQuerySet = modes.sets('SET_HERO_GAME_MODES_TO_QUERY', {gameModes: KEY_HERO_TO_QUERY})
const heroSelectedSet = modes.sets('SET_HERO_SELECTED_GAME_MODES', {gameModes: KEY_HERO_SELECTED})
const heroReservedSet = modes.sets('SET_RESERVED_HERO_GAME', {game: KEY_HERO_RESERVED})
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
export const clearLastGame = () => lastGameSet({})

const active: Query<ActiveGameModes> = state => KEY_ACTIVE(state) ?? NOTHING_ACTIVE
type ById = ActiveGameModes['activeGameModes']
const activeGameModes: Query<ById> = state => active(state).activeGameModes
const rolesOf = (list: readonly (ActiveGameMode | undefined)[]): readonly Role[] => [
  ...new Set(list.flatMap(mode => mode?.allRoles() ?? [])),
]

export const modeSelectors = {
  /** By id, in the server's order. */
  activeGameModes,
  modesAreKnown: select([activeGameModes], byId => Object.keys(byId).length > 0),
  asianServersActive: (state => !!active(state).asianServersActive) satisfies Query<boolean>,
  activeAssassinsConventionLanguages: (state => active(state).activeAssassinsConventionLanguages) satisfies Query<
    readonly string[]
  >,
  customRandomRoles: (state => active(state).customRandomRoles) satisfies Query<ActiveGameModes['customRandomRoles']>,
  activeRoles: select([activeGameModes], byId => rolesOf(Object.values(byId))),
  currentQuickGameRoles: select([activeGameModes], byId => rolesOf([byId.quick])),
  /** Absent until built. */
  rankedRoleRotations: KEY_RANKED_ROTATIONS,
  gameModesToHeroQuery: KEY_HERO_TO_QUERY,
  heroSelectedGameModes: KEY_HERO_SELECTED,
  reservedHeroGame: KEY_HERO_RESERVED,
  lastGame: KEY_LAST_GAME,
  lastGameDead: KEY_LAST_GAME_DEAD,
  lastGameRole: KEY_LAST_GAME_ROLE,
  lastGameIsDrafting: KEY_LAST_GAME_DRAFTING,
}
