/** The own player: seat, role and side. */
import {select, type Query} from '~/base/store'
import type {Player} from '~/core/records/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {KEY_PLAYERS, KEY_SPECTATORS} from '~/game/state/players'
import {alivePlayersAsArray} from '~/game/state/queries/people'
import {gameIsRunning, gameOver, gameStatusIsLobbyOrIntro, isCustomGame} from '~/game/state/queries/status'
import {KEY_HOST_PLAYER_ID} from '~/game/state/lobby'
import {isKnownWerewolf, lives} from '~/game/state/rules'
import {KEY_SELF_IS_HERO} from '~/game/state/status'
import {
  KEY_INSTIGATOR_TEAM_IDS,
  KEY_LOVER_PLAYER_IDS,
  KEY_SECT_MEMBER_PLAYER_IDS,
  KEY_ZOMBIE_PLAYER_IDS,
} from '~/game/state/teams'
import type {Role} from '~/roles/records/role'
import {roleRules} from '~/game/state/roleRules'
import {Roles} from '~/roles/records/roles'
import {Team, type TeamId} from '~/roles/records/team'

/**
 * A record among the players goes before one among the spectators. Without an own id, or with an
 * id in neither map, there is no own player, and the queries for role and seat fall back on
 * undefined and -1.
 */
export const ownPlayer: Query<Player | undefined> = state => {
  const id = ownPlayerId(state)
  return id === undefined ? undefined : (KEY_PLAYERS(state)[id] ?? KEY_SPECTATORS(state)[id])
}
export const ownRole: Query<Role | undefined> = state => ownPlayer(state)?.role
/**
 * Callers test for a value below 0, since 0 is the first seat.
 */
export const ownGridIdx: Query<number> = state => ownPlayer(state)?.gridIdx ?? -1
/**
 * Looks among the players alone and not at `ownPlayer`, so a record among the spectators does not
 * make anybody alive.
 */
export const selfIsAlive: Query<boolean> = state => {
  const id = ownPlayerId(state)
  return id !== undefined && lives(KEY_PLAYERS(state)[id])
}
/**
 * Either the record says so, or the id is found among the spectators and not among the players.
 * Somebody in both maps without the flag counts as a player.
 */
export const selfIsSpectator: Query<boolean> = state => {
  const id = ownPlayerId(state)
  return (
    id !== undefined && (!!ownPlayer(state)?.spectate || (id in KEY_SPECTATORS(state) && !(id in KEY_PLAYERS(state))))
  )
}
/**
 * Before either id is known both are undefined and would be equal, which would make everybody the
 * host.
 */
export const selfIsHost: Query<boolean> = state =>
  KEY_HOST_PLAYER_ID(state) !== undefined && KEY_HOST_PLAYER_ID(state) === ownPlayerId(state)
export const showKickPlayers: Query<boolean> = state =>
  selfIsHost(state) && isCustomGame(state) && gameStatusIsLobbyOrIntro(state)
/** Out of a game that goes on without the own player. */
export const canHeroSearchWhileDead: Query<boolean> = state =>
  gameIsRunning(state) &&
  !isCustomGame(state) &&
  !!ownPlayer(state) &&
  !selfIsAlive(state) &&
  !selfIsSpectator(state) &&
  !roleRules().selfIsReviving(state)
export const autoSearchNewHeroGameAtEndOfGame: Query<boolean> = state => KEY_SELF_IS_HERO(state) && gameOver(state)

/**
 * Without an own id the answer is false, whatever the list holds.
 */
const among =
  (ids: Query<readonly string[]>): Query<boolean> =>
  state => {
    const id = ownPlayerId(state)
    return id !== undefined && ids(state).includes(id)
  }
export const selfIsLover = among(KEY_LOVER_PLAYER_IDS)
export const isOfInstigatorTeam = among(KEY_INSTIGATOR_TEAM_IDS)
export const selfIsSectMember = among(KEY_SECT_MEMBER_PLAYER_IDS)

/**
 * Roles are compared by identity, so the player record must hold the very object from `Roles`; a
 * copy with the same content would not match.
 */
const roleIs =
  (role: Role): Query<boolean> =>
  state =>
    ownRole(state) === role
const teamIs =
  (team: TeamId): Query<boolean> =>
  state =>
    ownRole(state)?.team === team
/**
 * Goes by the team of the role, so it does not tell who hunts or reads with the pack. The two
 * queries below narrow it down for that.
 */
export const selfIsWerewolf = teamIs(Team.WEREWOLF)
export const selfIsVillager = teamIs(Team.VILLAGER)
export const selfIsBandit = teamIs(Team.BANDIT)
/**
 * The element type admits undefined so that `includes` accepts an own role that is not known.
 */
const keepToThemselves: readonly (Role | undefined)[] = [Roles.SORCERER, Roles.WEREWOLF_FAN]
/** Has a say in whom the pack kills. */
export const selfHuntsWithPack: Query<boolean> = state =>
  selfIsWerewolf(state) && !keepToThemselves.includes(ownRole(state))
/** The sorcerer reads the pack's chat without writing in it; the werewolf fan does not know the pack at all. */
export const selfReadsPackChat: Query<boolean> = state => selfIsWerewolf(state) && ownRole(state) !== Roles.WEREWOLF_FAN
const teams: readonly TeamId[] = [
  Team.VILLAGER,
  Team.WEREWOLF,
  Team.ZOMBIE,
  Team.BANDIT,
  Team.INSTIGATOR,
  Team.SECT_LEADER,
]
/**
 * False for a role of any team outside the list, and also while the own role is unknown.
 */
export const hasTeamRole: Query<boolean> = state => {
  const role = ownRole(state)
  return !!role && teams.includes(role.team)
}

export const isAlphaWerewolf = roleIs(Roles.ALPHA_WEREWOLF)
/**
 * Only the role itself. Somebody who was turned keeps another role and is found through
 * `selfIsZombie`.
 */
export const isZombie = roleIs(Roles.ZOMBIE)
export const isCupid = roleIs(Roles.CUPID)
export const isInstigator = roleIs(Roles.INSTIGATOR)
export const selfIsJailer = roleIs(Roles.JAILER)
export const selfIsCannibal = roleIs(Roles.CANNIBAL)
export const selfIsBomber = roleIs(Roles.BOMBER)
export const selfIsFool = roleIs(Roles.FOOL)
export const selfIsHeadhunter = roleIs(Roles.HEADHUNTER)
export const selfIsSectLeader = roleIs(Roles.SECT_LEADER)
export const selfIsSerialKiller = roleIs(Roles.SERIAL_KILLER)
export const selfIsIllusionist = roleIs(Roles.ILLUSIONIST)
export const selfIsArsonist = roleIs(Roles.ARSONIST)
export const selfIsCorruptor = roleIs(Roles.CORRUPTOR)
export const selfIsEvilDetective = roleIs(Roles.EVIL_DETECTIVE)
export const selfIsBlight = roleIs(Roles.BLIGHT)
export const selfIsSiren = roleIs(Roles.SIREN)
export const selfIsWarden = roleIs(Roles.WARDEN)
export const selfIsSorcerer = roleIs(Roles.SORCERER)
export const selfIsRitualist = roleIs(Roles.RITUALIST)
const selfIsGhostWolf = roleIs(Roles.GHOST_WOLF)
export const selfIsMedium = roleIs(Roles.MEDIUM)
export const selfIsConjuror = roleIs(Roles.CONJUROR)
export const selfIsFerryman = roleIs(Roles.FERRYMAN)

/**
 * Being turned is recorded in a list of ids and not in the role, so a villager on that list is a
 * villager and a zombie at once. That is why `selfIsTrueVillager` has to rule it out.
 */
const bitten = among(KEY_ZOMBIE_PLAYER_IDS)
/** Also whoever has been turned into one. */
export const selfIsZombie: Query<boolean> = state => isZombie(state) || bitten(state)
/**
 * The instigator can be in the same list of ids, so the role is what tells the leader from the
 * recruits.
 */
export const selfIsRecruit: Query<boolean> = state => isOfInstigatorTeam(state) && !isInstigator(state)
/** Wins with the village and with nobody else. */
export const selfIsTrueVillager: Query<boolean> = state =>
  selfIsVillager(state) && !selfIsSectMember(state) && !selfIsRecruit(state) && !selfIsZombie(state)
/**
 * A spectator is not alive either, so without the last test one whose record has this role would
 * count as a dead ghost wolf.
 */
export const selfIsDeadGhostWolf: Query<boolean> = state =>
  selfIsGhostWolf(state) && !selfIsAlive(state) && !selfIsSpectator(state)

/**
 * Counts the living players whom `isKnownWerewolf` accepts. A living werewolf whom it does not
 * recognise is not counted, so the answer is only as good as what is known of the others.
 */
export const isLastWerewolf = select(
  [selfIsWerewolf, selfIsAlive, alivePlayersAsArray],
  (werewolf, alive, players) => werewolf && alive && players.filter(isKnownWerewolf).length === 1,
)
