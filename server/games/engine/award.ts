/** The XP that a player earns with a game. */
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
  readonly claimedChallenges?: readonly {readonly description: string; readonly xp: number}[]
  readonly canClaimDoubleXp: boolean
  readonly offlineOnGameOver: boolean
}
const earned = (reason: string, xp: number): Earned => ({reason, xp, clanQuestXp: xp, battlePassXp: xp})
const STATUS_PREFIX = /^STATUS_GAME_OVER_(WINNER_)?/
/** By the end of the status, where the XP's reason is spelled differently. */
const REASONS: {readonly [winner: string]: string | undefined} = {
  VILLAGERS: 'VILLAGE',
  LOVERS: 'LOVER',
  ZOMBIES: 'ZOMBIE',
  INSTIGATORS: 'INSTIGATOR',
  PRESIDENT_KILLED: 'BY_KILL_PRESIDENT',
}
const VICTORY_XP: {readonly [winner: string]: number | undefined} = {
  VILLAGERS: 60,
  WEREWOLVES: 75,
  PRESIDENT_KILLED: 75,
  LOVERS: 100,
  FOOL: 100,
  HEADHUNTER: 100,
  ANARCHIST: 100,
}
const SOLO_VICTORY_XP = 150

function xpForResult(seat: Seat, {status, winners, xpReasons}: Outcome): Earned[] {
  if (!winners.includes(seat)) return status === 'STATUS_GAME_OVER_TIE' ? [earned('GAME_RESULT_TIE', 15)] : []
  const winner = status.replace(STATUS_PREFIX, '')
  const reason = xpReasons?.[seat.id] ?? `GAME_RESULT_WIN_${REASONS[winner] ?? winner}`
  return [earned(reason, VICTORY_XP[winner] ?? SOLO_VICTORY_XP)]
}

/** A player who left earns nothing; one who was offline at the end gets three quarters. */
export function awardFor(seat: Seat, outcome: Outcome): Award {
  const awardedXp = seat.hasFled ? [] : [...xpForResult(seat, outcome), earned('GAME_FINISHED', 25)]
  return totalled({
    playerId: seat.id,
    awardedTotalXp: 0,
    awardedXp,
    awardedInventoryRewards: [],
    canClaimDoubleXp: awardedXp.length > 0,
    offlineOnGameOver: !seat.isConnected,
  })
}
const sumOf = (rows: readonly {xp: number}[]) => rows.reduce((sum, {xp}) => sum + xp, 0)
function totalled(award: Award): Award {
  const share = award.offlineOnGameOver ? 0.75 : 1
  return {...award, awardedTotalXp: Math.round(sumOf(award.awardedXp) * share) + sumOf(award.claimedChallenges ?? [])}
}
export const withChallenges = (award: Award, claimedChallenges: Award['claimedChallenges']) =>
  claimedChallenges?.length ? totalled({...award, claimedChallenges}) : award
/** Undefined when it has been doubled already. */
export function doubled(award: Award) {
  if (!award.canClaimDoubleXp) return undefined
  const total = sumOf(award.awardedXp)
  return totalled({...award, canClaimDoubleXp: false, awardedXp: [...award.awardedXp, earned('DOUBLE_XP', total)]})
}
