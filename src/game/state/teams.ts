/** Who belongs together, and what the roles of others have made known. */
import {sameItems, set, update} from '~/base/store'
import {NO_IDS, sameValues, type Table} from '~/game/state/lists'
import {game} from '~/game/state/slice'
import type {Role} from '~/roles/records/role'

const ids = (name: string) => game.key(name, NO_IDS, sameItems)

export const KEY_ZOMBIE_PLAYER_IDS = ids('zombie-player-ids')
export const KEY_ZOMBIE_BITTEN_PLAYER_IDS = ids('zombie-bitten-player-ids')
export const KEY_SECT_MEMBER_PLAYER_IDS = ids('sect-member-player-ids')
export const KEY_LOVER_PLAYER_IDS = ids('lover-player-ids')
/** The instigator's own part of the game writes these two. */
export const KEY_INSTIGATOR_TEAM_IDS = ids('instigator-team-ids')
export const KEY_REVEALED_RECRUIT_IDS = ids('revealed-recruit-ids')
/** The team that each converted lurker has joined. */
export const KEY_CONVERTED_LURKER_TEAM_MAP = game.key<Table<string>>('converted-lurker-team-map', {}, sameValues)
export const KEY_GENTLEWOLF_INCREASE_TARGETS = ids('gentlewolf-increase-targets')
export const KEY_GENTLEWOLF_DECREASE_TARGETS = ids('gentlewolf-decrease-targets')
/** In the order of marking, and by player the day of the first mark. */
export const KEY_SORCERER_MARKED_PLAYER_IDS = ids('sorcerer-marked-player-ids')
export const KEY_SORCERER_MARKED_PLAYER_DAYS = game.key<Table<number>>('sorcerer-marked-player-days', {}, sameValues)
export const KEY_FORTUNE_TELLER_USED_CARD_PLAYER_IDS = game.key<Table<Role>>(
  'fortune-teller-used-card-player-ids',
  {},
  sameValues,
)
export const KEY_CONJUROR_CAN_TAKE_ROLE = game.key('conjuror-can-take-role', false)
export const KEY_STUBBORN_WEREWOLF_WOUNDED = game.key('stubborn-werewolf-wounded', false)
/** Declared here because it doubles the mayor's vote. */
export const KEY_MAYOR_ROLE_REVEALED = game.key('mayor-role-revealed', false)
export interface WerewolfInfo {
  readonly role: Role
  readonly isBlindWerewolfInfo: boolean
}
/** What the pack has found out, by player. */
export const KEY_WEREWOLF_INFO = game.key<Table<WerewolfInfo>>('werewolf-info', {}, sameValues)

export const zombiePlayerIdsSet = game.sets('GAME_SET_ZOMBIE_PLAYER_IDS', {
  zombiePlayerIds: KEY_ZOMBIE_PLAYER_IDS,
  bittenPlayerIds: KEY_ZOMBIE_BITTEN_PLAYER_IDS,
})
export const sectMemberPlayerIdsSet = game.sets('GAME_SET_SECT_MEMBER_PLAYER_IDS', {
  playerIds: KEY_SECT_MEMBER_PLAYER_IDS,
})
export const loverPlayerIdsSet = game.sets('GAME_SET_LOVER_PLAYER_IDS', {playerIds: KEY_LOVER_PLAYER_IDS})
export const convertedLurkerIdsSet = game.sets('GAME_SET_CONVERTED_LURKER_IDS', {
  lurkerTeamMapping: KEY_CONVERTED_LURKER_TEAM_MAP,
})
export const gentlewolfTargetsSet = game.sets('GAME_SET_GENTLEWOLF_TARGETS', {
  targetPlayerIdsIncrease: KEY_GENTLEWOLF_INCREASE_TARGETS,
  targetPlayerIdsDecrease: KEY_GENTLEWOLF_DECREASE_TARGETS,
})
/** All marks so far. */
export const sorcererMarkDaysSet = game.on<{markDays?: Table<number> | undefined}>(
  'GAME_SET_SORCERER_MARK_DAYS',
  (state, {markDays = {}}) =>
    set(
      set(state, KEY_SORCERER_MARKED_PLAYER_DAYS, markDays),
      KEY_SORCERER_MARKED_PLAYER_IDS,
      Object.keys(markDays).sort((a, b) => markDays[a]! - markDays[b]!),
    ),
)
/** A server may tell all of them or only the latest. Without any, none is left. */
export const fortuneTellerCardUsed = game.on<{revealedPlayerRoles?: Table<Role> | undefined}>(
  'GAME_SET_FORTUNE_TELLER_PLAYER_USED_CARD',
  (state, {revealedPlayerRoles = {}}) =>
    update(state, KEY_FORTUNE_TELLER_USED_CARD_PLAYER_IDS, roles =>
      Object.keys(revealedPlayerRoles).length ? {...roles, ...revealedPlayerRoles} : undefined,
    ),
)
/** A server may tell all of them or only the latest. Without any, none is left. */
export const revealedRecruitsAdded = game.on<{playerIds?: readonly string[] | undefined}>(
  'SET_INSTIGATOR_REVEALED_RECRUIT_IDS',
  (state, {playerIds = []}) =>
    update(state, KEY_REVEALED_RECRUIT_IDS, ids =>
      playerIds.length ? [...new Set([...ids, ...playerIds])] : undefined,
    ),
)
export const conjurorCanTakeRoleSet = game.sets('GAME_SET_CONJUROR_CAN_TAKE_ROLE', {
  canTakeRole: KEY_CONJUROR_CAN_TAKE_ROLE,
})
export const stubbornWerewolfWoundedSet = game.sets('GAME_SET_STUBBORN_WEREWOLF_WOUNDED_ACTIVE', {
  active: KEY_STUBBORN_WEREWOLF_WOUNDED,
})
export const werewolfInfoSet = game.sets('GAME_SET_WEREWOLF_INFO', {werewolfInfo: KEY_WEREWOLF_INFO})

/** Players whose role was shown to everybody: one after the other, or all at once on a rejoin. */
function revealed(name: string, type: string) {
  const key = ids(name)
  const add = game.on<{playerId: string}>(`GAME_ADD_${type}`, (state, {playerId}) =>
    update(state, key, list => [...list, playerId]),
  )
  return [key, add, game.sets(`GAME_SET_STATE_${type}`, {playerIds: key})] as const
}
export const [KEY_REVEALED_PLAYERS, revealedPlayerAdded, revealedPlayersSet] = revealed(
  'revealed-players',
  'REVEALED_PLAYER',
)
export const [KEY_REVEALED_PLAYERS_LOUDMOUTH, loudmouthRevealedPlayerAdded, loudmouthRevealedPlayersSet] = revealed(
  'revealed-players-loudmouth',
  'REVEALED_PLAYER_LOUDMOUTH',
)
export const [KEY_REVEALED_PLAYERS_VIGILANTE, vigilanteRevealedPlayerAdded, vigilanteRevealedPlayersSet] = revealed(
  'revealed-players-vigilante',
  'REVEALED_PLAYER_VIGILANTE',
)
export const [KEY_WEATHER_RAIN_REVEALED_PLAYERS, rainRevealedPlayerAdded, rainRevealedPlayersSet] = revealed(
  'weather-rain-revealed-players',
  'WEATHER_RAIN_REVEALED_PLAYERS',
)
