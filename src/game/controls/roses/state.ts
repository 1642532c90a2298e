/** What the roses dialog shows: what the player can give, and who has given to whom. */
import {config} from '~/base/config'
import {select, type Query} from '~/base/store'
import {amountText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {allRosePackages} from '~/core/state/catalogue'
import {ownInventory} from '~/inventory/state/inventory'
import type {PlayersById} from '~/core/records/playerUtils'
import type {RosePackage} from '~/core/records/roses'
import {playersAsArrayWithoutHeroReplacedPlayers} from '~/game/state/queries/people'
import {gameStatusIsIntro, isCustomGame} from '~/game/state/queries/status'
import type {Rose} from '~/game/state/roses'
import {isConnected} from '~/game/state/rules'
import {KEY_GAME_SETTINGS} from '~/game/state/status'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * Sixteen players are still fine; the seventeenth is too many.
 */
const MOST_FOR_BOUQUET = 16

export interface Gift {
  readonly rosePackage: RosePackage
  /**
   * 0 for a package the player has none of; the dialog then offers to buy it.
   */
  readonly owned: number
  readonly isForAll: boolean
}
/**
 * Each package of the catalogue gets an entry, owned or not, in the order of the catalogue. Until
 * the catalogue is there the list is empty.
 */
export const gifts = select(
  [allRosePackages, state => ownInventory(state)?.ownedRosePackages],
  (packages, owned): readonly Gift[] =>
    (packages ?? []).map(rosePackage => ({
      rosePackage,
      owned: owned?.find(({rosePackageId}) => rosePackageId === rosePackage.id)?.count ?? 0,
      isForAll: rosePackage.type === 'SERVER_ROSE',
    })),
)

/** A bouquet is made for sixteen. In the waiting room only those count who are there. */
export const tooManyForBouquet: Query<boolean> = state => {
  const players = playersAsArrayWithoutHeroReplacedPlayers(state)
  // With 20 players of whom 15 are connected, a bouquet is possible during the intro; afterwards
  // all 20 count and it is blocked.
  return (gameStatusIsIntro(state) ? players.filter(isConnected) : players).length > MOST_FOR_BOUQUET
}
/**
 * The last condition asks only for an entry of the single rose in the inventory, not for its
 * count.
 */
export const canTradeRoses: Query<boolean> = state =>
  featureFlag('roseTradingActive')(state) &&
  isCustomGame(state) &&
  !!KEY_GAME_SETTINGS(state)?.roseTradingEnabled &&
  !!ownInventory(state)?.ownedRosePackages.some(({rosePackageId}) => rosePackageId === config.singleRosePackageId)

export type HistoryFilter = 'summary' | 'all' | 'mine'
type Roses = readonly Rose[]

/** One record for each pair of players, or each giver, at the place of its first, with the sum of all. */
function summed(roses: Roses, keyOf: (rose: Rose) => string): Roses {
  const sums = new Map<string, Rose>()
  for (const rose of roses) {
    const key = keyOf(rose)
    const known = sums.get(key)
    sums.set(key, known ? {...known, amount: known.amount + rose.amount} : rose)
  }
  return [...sums.values()]
}
const nameIn = (players: PlayersById, id: string | undefined) =>
  id === undefined ? undefined : players[id]?.getUsernameWithGridIndex()

/** A line for each gift between two players. Whoever is not in the game any more is left out. */
export function singleRoseLines(
  roses: Roses,
  players: PlayersById,
  filter: HistoryFilter,
  own: string | undefined,
): readonly string[] {
  const isOwn = ({fromPlayerId, targetPlayerId}: Rose) => fromPlayerId === own || targetPlayerId === own
  // Under 'all' each record keeps its own line, without an amount. The other two sum by pair, and
  // the direction counts: roses from A to B and from B to A stay apart. For 'mine' the filter runs
  // before the sum.
  const shown =
    filter === 'all'
      ? roses
      : summed(
          filter === 'mine' ? roses.filter(isOwn) : roses,
          ({fromPlayerId, targetPlayerId}) => `${fromPlayerId} ${targetPlayerId}`,
        )
  return shown.flatMap(({fromPlayerId, targetPlayerId, amount}) => {
    const from = nameIn(players, fromPlayerId)
    const to = nameIn(players, targetPlayerId)
    return from === undefined || to === undefined
      ? []
      : [
          strings.formatString(strings.roses_to_player_from_player, from, to) +
            (filter === 'all' ? '' : ` (${amountText(amount)})`),
        ]
  })
}
/**
 * Summed by giver alone, since a bouquet has no single receiver. Someone who gave 1 and later 2
 * gets one line with 3; the wording for a single time is used only when the sum is 1.
 */
export const bouquetLines = (roses: Roses, players: PlayersById): readonly string[] =>
  summed(roses, ({fromPlayerId}) => fromPlayerId).flatMap(({fromPlayerId, amount}) => {
    const from = nameIn(players, fromPlayerId)
    return from === undefined
      ? []
      : [
          amount === 1
            ? strings.formatString(strings.roses_to_all_from_player_once, from)
            : strings.formatString(strings.roses_to_all_from_player, from, amount),
        ]
  })
