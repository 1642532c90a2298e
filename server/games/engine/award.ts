/** What a game brings a player. */
import type {Outcome} from './outcome.ts'
import type {Seat} from './seat.ts'

interface Earned {
  readonly reason: string
  readonly xp: number
  readonly clanQuestXp: number
  readonly battlePassXp: number
}
export interface Award {
  readonly [name: string]: unknown
  readonly playerId: string
  readonly awardedTotalXp: number
  readonly awardedXp: readonly Earned[]
  readonly awardedInventoryRewards: readonly unknown[]
  readonly canClaimDoubleXp: boolean
  readonly offlineOnGameOver: boolean
}
const earned = (reason: string, xp: number): Earned => ({reason, xp, clanQuestXp: xp, battlePassXp: xp})
const victories: {readonly [status: string]: readonly [string, number] | undefined} = {
  STATUS_GAME_OVER_WINNER_VILLAGERS: ['GAME_RESULT_WIN_VILLAGE', 60],
  STATUS_GAME_OVER_WINNER_WEREWOLVES: ['GAME_RESULT_WIN_WEREWOLVES', 75],
  STATUS_GAME_OVER_WINNER_LOVERS: ['GAME_RESULT_WIN_LOVER', 100],
  STATUS_GAME_OVER_WINNER_FOOL: ['GAME_RESULT_WIN_FOOL', 100],
  STATUS_GAME_OVER_WINNER_HEADHUNTER: ['GAME_RESULT_WIN_HEADHUNTER', 100],
  STATUS_GAME_OVER_WINNER_SERIAL_KILLER: ['GAME_RESULT_WIN_SERIAL_KILLER', 150],
}

/** Who fled earns nothing; who was away at the end gets three quarters. */
export function awardFor(seat: Seat, {status, winners}: Outcome): Award {
  const victory = winners.includes(seat)
    ? victories[status]
    : status === 'STATUS_GAME_OVER_TIE'
      ? (['GAME_RESULT_TIE', 15] as const)
      : undefined
  const awardedXp = seat.hasFled ? [] : [...(victory ? [earned(...victory)] : []), earned('GAME_FINISHED', 25)]
  return totalled({
    playerId: seat.id,
    awardedTotalXp: 0,
    awardedXp,
    awardedInventoryRewards: [],
    canClaimDoubleXp: awardedXp.length > 0,
    offlineOnGameOver: !seat.isConnected,
  })
}
function totalled(award: Award): Award {
  const share = award.offlineOnGameOver ? 0.75 : 1
  return {...award, awardedTotalXp: Math.round(award.awardedXp.reduce((sum, {xp}) => sum + xp, 0) * share)}
}
/** Once. */
export const doubled = (award: Award) =>
  award.canClaimDoubleXp
    ? totalled({
        ...award,
        canClaimDoubleXp: false,
        awardedXp: [
          ...award.awardedXp,
          earned(
            'DOUBLE_XP',
            award.awardedXp.reduce((sum, {xp}) => sum + xp, 0),
          ),
        ],
      })
    : undefined
