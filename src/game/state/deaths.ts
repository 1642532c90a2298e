/** Who died and who came back. */
import {get, sameItems, set, update} from '~/base/store'
import type {Player} from '~/core/records/player'
import {killedCauses} from '~/game/protocol/ids'
import type {Victim} from '~/game/records/victim'
import {KEY_SHOW_CHAT} from '~/game/state/chatView'
import {joinLists, NO_IDS} from '~/game/state/lists'
import {KEY_PLAYERS, KEY_UNREVEALED_FLED_PLAYERS} from '~/game/state/players'
import {game} from '~/game/state/slice'
import {changeVotings} from '~/game/state/votes'

const NO_VICTIMS: readonly Victim[] = []
const ids = (name: string) => game.key(name, NO_IDS, sameItems)

/** Every death of the game, in order. */
export const KEY_VICTIMS = game.key('victims', NO_VICTIMS, sameItems)
/** The dead whose role stays hidden, but for those who fled. */
export const KEY_CLEANED_PLAYER_ROLES = ids('cleaned-player-roles')
export const KEY_MEDIUM_REVIVED_PLAYERS = ids('medium-revived-players')
export const KEY_RITUALIST_REVIVED_PLAYERS = ids('ritualist-revived-players')
export const KEY_WOLF_SUMMONER_REVIVED_PLAYERS = ids('wolf-summoner-revived-players')

/** The votes for the own player, and those for all others. */
export interface Verdict {
  readonly against: number
  readonly others: number
}
/** How the village's vote went that hanged the own player; nothing where it was secret. */
export const KEY_OWN_VERDICT = game.key<Verdict>('own-verdict')
export const ownVerdictSet = game.sets('GAME_SET_OWN_VERDICT', {verdict: KEY_OWN_VERDICT})

/** The dead vote no more, and nobody votes for them. */
export const victimsAdded = game.on<{victims: readonly Victim[]; ownId?: string | undefined}>(
  'GAME_SET_VICTIMS',
  (state, {victims, ownId}) => {
    if (!victims.length) return state
    const players = get(state, KEY_PLAYERS)
    const killed: Record<string, Player> = {}
    const fled: string[] = []
    const cleaned: string[] = []
    for (const {targetPlayerId: id, targetPlayerRole, cause} of victims) {
      if (!id) continue
      // Others may be shown a false role; the own player keeps the true one.
      const role = (id === ownId && players[id]?.role) || targetPlayerRole
      const player = players[id]?.asKilled(role, cause ?? '')
      if (player) killed[id] = player
      if (!player?.role) (cause === killedCauses.SUICIDE ? fled : cleaned).push(id)
    }
    const dead = victims.map(victim => victim.targetPlayerId).filter(id => id !== undefined)
    let next = changeVotings(state, voting =>
      dead.reduce((votes, id) => votes.removeVotes(id).removeVotesForPlayer(id), voting),
    )
    next = set(next, KEY_PLAYERS, {...players, ...killed})
    next = update(next, KEY_VICTIMS, list => joinLists(list, victims))
    next = update(next, KEY_CLEANED_PLAYER_ROLES, list => joinLists(list, cleaned))
    next = update(next, KEY_UNREVEALED_FLED_PLAYERS, list => joinLists(list, fled))
    return ownId !== undefined && dead.includes(ownId) ? set(next, KEY_SHOW_CHAT, false) : next
  },
)
/** What a rejoining player is told of the deaths so far; the players carry the rest. */
export const victimsHistorySet = game.sets('GAME_SET_VICTIMS_HISTORY', {
  victims: KEY_VICTIMS,
  cleanedPlayerIds: KEY_CLEANED_PLAYER_ROLES,
})

interface Revival {
  readonly targetPlayerId: string
  readonly medium?: boolean | undefined
  readonly ritualist?: boolean | undefined
  readonly wolf_summoner?: boolean | undefined
}
export const playerRevived = game.on<Revival>(
  'GAME_REVIVE_PLAYER',
  (state, {targetPlayerId: id, medium, ritualist, wolf_summoner}) => {
    const by = [
      [medium, KEY_MEDIUM_REVIVED_PLAYERS],
      [ritualist, KEY_RITUALIST_REVIVED_PLAYERS],
      [wolf_summoner, KEY_WOLF_SUMMONER_REVIVED_PLAYERS],
    ] as const
    const uncleaned = update(state, KEY_CLEANED_PLAYER_ROLES, list => list.filter(other => other !== id))
    const alive = update(uncleaned, KEY_PLAYERS, players =>
      players[id] ? {...players, [id]: players[id].asRevived()} : players,
    )
    return by.reduce((next, [revived, key]) => (revived ? update(next, key, list => [...list, id]) : next), alive)
  },
)
export const mediumRevivedPlayersSet = game.sets('GAME_SET_MEDIUM_REVIVED_PLAYERS', {
  revivedPlayers: KEY_MEDIUM_REVIVED_PLAYERS,
})
export const ritualistRevivedPlayersSet = game.sets('GAME_SET_RITUALIST_REVIVED_PLAYERS', {
  revivedPlayers: KEY_RITUALIST_REVIVED_PLAYERS,
})
export const wolfSummonerRevivedPlayersSet = game.sets('GAME_SET_WOLF_SUMMONER_REVIVED_PLAYERS', {
  revivedPlayers: KEY_WOLF_SUMMONER_REVIVED_PLAYERS,
})
