/** What holds between the own player and another one. */
import {select, type Query} from '~/base/store'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {selectList} from '~/game/state/lists'
import {KEY_DAY} from '~/game/state/phase'
import {KEY_PLAYERS} from '~/game/state/players'
import {isOfInstigatorTeam, ownGridIdx, ownRole, selfIsLover, selfIsSectMember} from '~/game/state/queries/ownPlayer'
import {isSelf, playerById, playerIsAlive, playersAsArray} from '~/game/state/queries/people'
import {gameOver, playersAreAnonymous, isRanked} from '~/game/state/queries/status'
import {isKnownWerewolf, lives} from '~/game/state/rules'
import {forPlayer} from '~/game/state/slice'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import * as teams from '~/game/state/teams'
import {Roles} from '~/roles/records/roles'
import {Team} from '~/roles/records/team'

type Id = string | undefined
type OfPlayer<T> = (playerId: Id) => Query<T>
/**
 * An undefined id gives false before the list is read, so an empty seat can be asked about like
 * any other.
 */
const holds =
  (ids: Query<readonly string[]>, playerId: Id): Query<boolean> =>
  state =>
    playerId !== undefined && ids(state).includes(playerId)

export const werewolfPlayerIds = selectList([playersAsArray], players =>
  players.filter(isKnownWerewolf).map(player => player.id!),
)
export const playerIsWerewolf: OfPlayer<boolean> = id => state => isKnownWerewolf(playerById(id)(state))
/**
 * Ids without a record in KEY_PLAYERS drop out, so this list can be shorter than the stored ids,
 * and the queries built on it can read each player without a check.
 */
export const loverPlayers = selectList([KEY_PLAYERS, teams.KEY_LOVER_PLAYER_IDS], (players, ids) =>
  ids.map(id => players[id]).filter(player => player !== undefined),
)
/**
 * The first lover in the order of the ids whose id is not the own one. For somebody outside the
 * couple that is simply the first lover.
 */
export const otherLoverName = select(
  [loverPlayers, ownPlayerId],
  (lovers, own) => lovers.find(player => player.id !== own)?.username,
)
/**
 * `every` is true for an empty list, so without the length check a game without known lovers would
 * count as one whose lovers are alive.
 */
export const loversAreAlive = select([loverPlayers], lovers => lovers.length > 0 && lovers.every(lives))

export const isPresident: OfPlayer<boolean> = id => state => playerById(id)(state)?.role === Roles.PRESIDENT
/**
 * Both sides have to be in the list: knowing the lovers is not enough. The own id passes as well,
 * so callers that mean somebody else must also ask `isSelf`.
 */
export const selfIsLoverAndPlayerIsLover: OfPlayer<boolean> = id => state =>
  selfIsLover(state) && holds(teams.KEY_LOVER_PLAYER_IDS, id)(state)
export const selfIsRecruitAndPlayerIsRecruit: OfPlayer<boolean> = id => state =>
  isOfInstigatorTeam(state) && holds(teams.KEY_INSTIGATOR_TEAM_IDS, id)(state)
export const selfIsSectMemberAndPlayerIsSectMember: OfPlayer<boolean> = id => state =>
  selfIsSectMember(state) && holds(teams.KEY_SECT_MEMBER_PLAYER_IDS, id)(state)
/**
 * The leader is found by the team of the role in the player record, not by the list of members, so
 * this stays false as long as that record has no role.
 */
export const selfIsSectMemberAndPlayerIsSectLeader: OfPlayer<boolean> = id => state =>
  selfIsSectMember(state) && playerById(id)(state)?.role?.team === Team.SECT_LEADER
export const lurkerConverterTeam: OfPlayer<string | undefined> = id => state =>
  id === undefined ? undefined : teams.KEY_CONVERTED_LURKER_TEAM_MAP(state)[id]

export const sorcererMarkedPlayer: OfPlayer<boolean> = id => holds(teams.KEY_SORCERER_MARKED_PLAYER_IDS, id)
/**
 * Marks with today's number are left out: with days of 2 for one id and 3 for another, only the
 * first remains on day 3. An id without a day drops out too, because comparing undefined with a
 * number is false.
 */
export const sorcererMarkedPlayerPreviously = selectList(
  [teams.KEY_SORCERER_MARKED_PLAYER_IDS, teams.KEY_SORCERER_MARKED_PLAYER_DAYS, KEY_DAY],
  (ids, days, today) => ids.filter(id => days[id]! < today),
)

/** Where rows fight each other the teams are the rows; with grid wars, on every second day, the columns. */
export const teamsAreColumns: Query<boolean> = state =>
  !!KEY_GAME_SETTINGS(state)?.isGridWars && KEY_DAY(state) % 2 === 0
/** Counted from 0; nothing without a seat, or in other games. */
const rowOrColumnOf =
  (seat: number | undefined = -1): Query<number | undefined> =>
  state => {
    const settings = KEY_GAME_SETTINGS(state)
    // A missing seat has become -1 by the default above, so one test covers it and the -1 that
    // `ownGridIdx` gives.
    if (!settings?.isRowWars || seat < 0) return undefined
    const rows = settings.getGridRowNumber()
    // The number serves as the count of seats in a row. With 4, seat 6 is in row 1 (6 / 4 rounded
    // down) and in column 2 (the remainder).
    return teamsAreColumns(state) ? seat % rows : Math.floor(seat / rows)
  }
export const ownRowOrColumn: Query<number | undefined> = state => rowOrColumnOf(ownGridIdx(state))(state)
/**
 * Has three answers: undefined means that the question makes no sense, because one of the two has
 * no seat or the game has no row wars.
 */
const sameRow: OfPlayer<boolean | undefined> = id => state => {
  const own = ownRowOrColumn(state)
  const other = rowOrColumnOf(playerById(id)(state)?.gridIdx)(state)
  return own === undefined || other === undefined ? undefined : own === other
}
/**
 * Comparing with true here and with false below keeps undefined out of both. A plain negation
 * would turn everybody into an opponent in games without rows.
 */
export const isRowWarsAndPlayerSameRow: OfPlayer<boolean> = id => state => sameRow(id)(state) === true
export const isRowWarsAndPlayerNotSameRow: OfPlayer<boolean> = id => state => sameRow(id)(state) === false

/**
 * Asks the tests in order and stops at the first that is true.
 */
const anyOf =
  (...tests: readonly Query<boolean>[]): Query<boolean> =>
  state =>
    tests.some(test => test(state))
const isDead: OfPlayer<boolean> = id => state => !playerIsAlive(id)(state)
/**
 * The bonds that all three target rules below share: a query added here protects its player in
 * each of them.
 */
const bound = (id: Id) =>
  [
    selfIsSectMemberAndPlayerIsSectLeader(id),
    selfIsLoverAndPlayerIsLover(id),
    selfIsRecruitAndPlayerIsRecruit(id),
    isPresident(id),
  ] as const
/**
 * Without the check for undefined, a player with no entry in the map would match an own role that
 * is not known yet, since both teams would be undefined.
 */
const joinedOwnTeam: OfPlayer<boolean> = id => state => {
  const team = lurkerConverterTeam(id)(state)
  return team !== undefined && team === ownRole(state)?.team
}
/** Whom the own abilities cannot harm, as the game stands. */
export const cannotKillTargetCauseOfGameState = forPlayer(id =>
  anyOf(isSelf(id), isDead(id), ...bound(id), isRowWarsAndPlayerSameRow(id), joinedOwnTeam(id)),
)
/**
 * Besides the test for the dead, this also leaves out the same row and the converted lurker, so it
 * is not just the rule above minus one test.
 */
export const cannotKillTargetCauseOfGameStateWithoutAlive = forPlayer(id => anyOf(isSelf(id), ...bound(id)))
/** Whom a common kill of the night cannot hit. */
export const cannotKillTargetCauseOfGameStateOrSameBadTeam = forPlayer(id =>
  anyOf(
    isSelf(id),
    isDead(id),
    ...bound(id),
    state => ownRole(state)?.team === Team.WEREWOLF && playerIsWerewolf(id)(state),
    state => ownRole(state)?.team === Team.ZOMBIE && holds(teams.KEY_ZOMBIE_PLAYER_IDS, id)(state),
  ),
)

/** In ranked games nobody is judged by earlier games; where names are hidden, profiles are too. */
export const censorPlayerStats: OfPlayer<boolean> = id => state =>
  (playersAreAnonymous(state) || isRanked(state)) && !gameOver(state) && !isSelf(id)(state) && !!playerById(id)(state)
