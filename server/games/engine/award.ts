/** The XP that a player earns with a game. */
import {activeAbility} from './card.ts'
import type {Outcome} from './outcome.ts'
import type {Seat} from './seat.ts'
import type {Settings} from './settings.ts'

interface Earned {
  readonly reason: string
  readonly xp: number
  readonly clanQuestXp: number
  readonly battlePassXp: number
}
/**
 * awardedTotalXp is derived: totalled works it out from awardedXp, claimedChallenges and
 * offlineOnGameOver, so a change to one of these has to go through totalled again or the sum goes
 * stale.
 */
export interface Award {
  readonly [name: string]: unknown
  readonly playerId: string
  readonly awardedTotalXp: number
  readonly awardedXp: readonly Earned[]
  readonly awardedInventoryRewards: readonly unknown[]
  readonly claimedChallenges?: readonly {readonly description: string; readonly xp: number}[]
  readonly awardedRoleCardsGold?: number
  readonly canClaimDoubleXp: boolean
  readonly offlineOnGameOver: boolean
}
/**
 * Clan quests and the battle pass are credited with the same amount as the player.
 */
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
/**
 * A winner that is missing here brings SOLO_VICTORY_XP.
 */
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
export const XP_FOR_STAYING = 25
/** With two of these a newcomer reaches the second level. */
const XP_FOR_FIRST_GAMES = 75

/**
 * A loser gets a row only for a tie. For a winner, an entry in xpReasons replaces the reason but
 * not the amount, which still follows from the status.
 */
function xpForResult(seat: Seat, {status, winners, xpReasons}: Outcome): Earned[] {
  if (!winners.includes(seat)) return status === 'STATUS_GAME_OVER_TIE' ? [earned('GAME_RESULT_TIE', 15)] : []
  const winner = status.replace(STATUS_PREFIX, '')
  const reason = xpReasons?.[seat.id] ?? `GAME_RESULT_WIN_${REASONS[winner] ?? winner}`
  return [earned(reason, VICTORY_XP[winner] ?? SOLO_VICTORY_XP)]
}

/** Each bonus of the player's role card is a share of what the game itself has brought. */
function xpForCard({hand: {card}}: Seat, settings: Settings, hasWon: boolean, earnedXp: number): Earned[] {
  const bonuses = [
    ['xp-increase-win', 'ROLE_CARD_BONUS_WIN', hasWon],
    ['xp-increase-play-with-friends', 'ROLE_CARD_BONUS_FRIENDS', card?.hasFriendInGame],
    ['xp-increase-talisman', 'ROLE_CARD_BONUS_TALISMAN', card?.cameByTalisman],
  ] as const
  // Each bonus is worked out from the same earnedXp, so they add up without compounding. Fractions
  // round up: 10 percent of 85 is 8.5 and gives 9. A bonus that does not apply yields an empty
  // list, which flatMap drops.
  return bonuses.flatMap(([id, reason, applies]) => {
    const percent = activeAbility(settings, card, id)?.value
    return applies && percent && earnedXp ? earned(reason, Math.ceil((earnedXp * percent) / 100)) : []
  })
}

/** A player who left earns nothing; one who lived and was offline at the end gets three quarters. */
export function awardFor(seat: Seat, outcome: Outcome, settings: Settings): Award {
  const hasWon = !seat.hasFled && outcome.winners.includes(seat)
  // Empty for a player who fled, and more follows from that: the card's bonuses are shares of 0
  // and drop out, the award cannot be doubled, and withFirstGames adds nothing.
  const forGame = seat.hasFled ? [] : [...xpForResult(seat, outcome), earned('GAME_FINISHED', XP_FOR_STAYING)]
  const awardedXp = [...forGame, ...xpForCard(seat, settings, hasWon, sumOf(forGame))]
  // An unset regularXp counts as on.
  const paysGold = hasWon && settings.regularXp !== false
  const gold = paysGold ? activeAbility(settings, seat.hand.card, 'gold-win-boost')?.value : undefined
  // totalled replaces the 0 with the real sum.
  return totalled({
    playerId: seat.id,
    awardedTotalXp: 0,
    awardedXp,
    awardedInventoryRewards: gold ? [{reason: 'CARD_PERK', type: 'GOLD', amount: gold}] : [],
    ...(gold && {awardedRoleCardsGold: gold}),
    canClaimDoubleXp: awardedXp.length > 0,
    offlineOnGameOver: seat.isAlive && !seat.isConnected,
  })
}
const sumOf = (rows: readonly {xp: number}[]) => rows.reduce((sum, {xp}) => sum + xp, 0)
/**
 * The offline share is applied and rounded before the challenges are added in full: rows of 85 and
 * a challenge of 20 come to 64 + 20 = 84.
 */
function totalled(award: Award): Award {
  const share = award.offlineOnGameOver ? 0.75 : 1
  return {...award, awardedTotalXp: Math.round(sumOf(award.awardedXp) * share) + sumOf(award.claimedChallenges ?? [])}
}
export const withChallenges = (award: Award, claimedChallenges: Award['claimedChallenges']) =>
  claimedChallenges?.length ? totalled({...award, claimedChallenges}) : award
/** However their first games end, newcomers get somewhere. */
export function withFirstGames(award: Award) {
  // The row's own reason marks the bonus as given, so a second call adds nothing.
  const isDue = award.awardedXp.length > 0 && !award.awardedXp.some(({reason}) => reason === 'FIRST_GAMES')
  return isDue
    ? totalled({...award, awardedXp: [...award.awardedXp, earned('FIRST_GAMES', XP_FOR_FIRST_GAMES)]})
    : award
}
/** Undefined when it has been doubled already. */
export function doubled(award: Award) {
  if (!award.canClaimDoubleXp) return undefined
  // Taken from the rows and not from awardedTotalXp, so that the offline share is applied once, to
  // the doubled sum: 85 becomes 170, or 128 when offline.
  const total = sumOf(award.awardedXp)
  return totalled({...award, canClaimDoubleXp: false, awardedXp: [...award.awardedXp, earned('DOUBLE_XP', total)]})
}
