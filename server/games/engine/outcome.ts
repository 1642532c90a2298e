/** When a game is over, and for whom it was worth it. */
import type {Game} from './game.ts'
import type {Seat} from './seat.ts'

export interface Outcome {
  readonly status: string
  readonly winners: readonly Seat[]
}

/** They hunt alone, and nobody else can win while they live. */
const KILLERS: readonly string[] = ['SERIAL_KILLER', 'ARSONIST', 'CORRUPTOR', 'CANNIBAL', 'ILLUSIONIST', 'ALCHEMIST']

export function outcomeOf({seats, living}: Game): Outcome | undefined {
  const of = (team: string) => seats.filter(seat => seat.team === team && !seat.hasFled)
  if (!living.length) return {status: 'STATUS_GAME_OVER_TIE', winners: []}

  const lovers = living.filter(seat => seat.isInLove)
  if (lovers.length === living.length)
    return {
      status: 'STATUS_GAME_OVER_WINNER_LOVERS',
      winners: [...lovers, ...seats.filter(({role}) => role === 'cupid')],
    }

  const wolves = living.filter(seat => seat.isWerewolf)
  const killers = living.filter(({team}) => KILLERS.includes(team))
  if (killers.length) {
    const [last] = killers
    return living.length === 1 ? {status: `STATUS_GAME_OVER_WINNER_${last!.team}`, winners: [last!]} : undefined
  }
  if (!wolves.length) return {status: 'STATUS_GAME_OVER_WINNER_VILLAGERS', winners: of('VILLAGER')}
  return wolves.length * 2 >= living.length
    ? {status: 'STATUS_GAME_OVER_WINNER_WEREWOLVES', winners: of('WEREWOLF')}
    : undefined
}
