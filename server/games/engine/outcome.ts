/** When a game is over, and who has won. */
import {Team, type TeamId} from '~/roles/records/team'
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'

export interface Outcome {
  readonly status: string
  readonly winners: readonly Seat[]
  /** By player id, where a winner's XP has another reason than the status: `GAME_RESULT_WIN_CUPID`. */
  readonly xpReasons?: Readonly<Record<string, string>>
}
export const TIE: Outcome = {status: 'STATUS_GAME_OVER_TIE', winners: []}

/** Neither village nor werewolves can win while a member of one of these lives. */
const KILLER_TEAMS: readonly TeamId[] = [...Team.SOLO_TEAMS, 'INSTIGATOR']
/** Their members win together; any other killer has to be the last one alive. */
export const SHARED_TEAMS: readonly TeamId[] = ['BANDIT', 'SECT_LEADER', 'ZOMBIE', 'INSTIGATOR']
const IRREGULAR_STATUSES: {readonly [Id in TeamId]?: string} = {
  VILLAGER: 'STATUS_GAME_OVER_WINNER_VILLAGERS',
  WEREWOLF: 'STATUS_GAME_OVER_WINNER_WEREWOLVES',
  ZOMBIE: 'STATUS_GAME_OVER_WINNER_ZOMBIES',
  INSTIGATOR: 'STATUS_GAME_OVER_WINNER_INSTIGATORS',
  EVIL_SANTA: 'STATUS_GAME_OVER_EVIL_SANTA',
}

/** By default the whole team wins, including its dead. */
export function victoryOf(game: Game, team: TeamId, winners?: readonly Seat[]): Outcome {
  return {
    status: IRREGULAR_STATUSES[team] ?? `STATUS_GAME_OVER_WINNER_${team}`,
    winners: winners ?? game.seats.filter(seat => seat.team === team && !seat.hasFled),
  }
}

function outcomeByTeams(game: Game): Outcome | undefined {
  const {living} = game
  if (!living.length) return TIE

  const killer = living.find(({team}) => KILLER_TEAMS.includes(team))
  if (killer && SHARED_TEAMS.includes(killer.team))
    return living.every(({team}) => team === killer.team) ? victoryOf(game, killer.team) : undefined
  if (killer) return living.length === 1 ? victoryOf(game, killer.team, [killer]) : undefined

  if (!game.pack.length) return victoryOf(game, 'VILLAGER')
  const wolves = living.filter(seat => seat.isWerewolf)
  return wolves.length * 2 >= living.length ? victoryOf(game, 'WEREWOLF') : undefined
}

export function outcomeOf(game: Game): Outcome | undefined {
  let outcome = game.declaredOutcome ?? outcomeByTeams(game)
  for (const rule of game.rules) if (rule.outcome) outcome = rule.outcome(game, outcome)
  return outcome ?? game.declaredOutcome
}
