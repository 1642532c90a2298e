/*
 * Works out which item sets an award offers and claims one of them, or the gold. The dialog calls
 * confirmRankedAward, whose alert starts claimRankedAward once the player agrees.
 */
import {config} from '~/base/config'
import {behindSpinner, showAlert, showError, showOnFailure} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {claimReward, receiveInventory} from '~/inventory/operations/inventory'
import {rankedApi} from '~/ranked/api'
import {awardsInOrder, reloadRankedSeasonAward} from '~/ranked/operations/loads'
import type {AwardTier} from '~/ranked/records/season'
import {KEY_RANKED_SEASON_AWARD, seasonAwardSet} from '~/ranked/state'

/** The sets up to the award's tier that the player lacks, the best first. */
export function itemSetsToChoose(tier: AwardTier | undefined, ownedItemIds: ReadonlySet<string>) {
  if (!tier) return []
  const promos = config.rankedAwardItemPromos
  const best = promos.findIndex(({type}) => type === tier)
  // A tier without a set of its own gives -1 and offers the whole list. Otherwise the list ends at
  // the tier: for the third promo, slice(0, 3) keeps the first three.
  const reached = best < 0 ? promos : promos.slice(0, best + 1)
  // filter makes a new array, so reverse leaves the order in config alone.
  return reached.filter(({itemIdToCheck}) => !ownedItemIds.has(itemIdToCheck)).reverse()
}

export const claimRankedAward = (seasonId: string, itemSetType?: string) =>
  claimReward({
    id: `ranked award ${seasonId}`,
    // Uses the same awardsInOrder as the award loads, so that the answers to a claim and to a load
    // are ordered against each other.
    request: dispatch =>
      awardsInOrder(
        dispatch(receiveInventory(rankedApi.claimRankedAward({seasonId, itemSetType}))),
        () => dispatch(seasonAwardSet({award: undefined, loaded: Date.now()})),
        () => dispatch(reloadRankedSeasonAward()),
      ),
    reload: reloadRankedSeasonAward(),
    // No award in the state counts as claimed, since a claim leaves none.
    hasHappened: (_, now) => KEY_RANKED_SEASON_AWARD(now)?.claimed ?? true,
  })

export const confirmRankedAward =
  (seasonId: string, itemSetType?: string): Operation =>
  dispatch => {
    dispatch(
      showAlert({
        title: strings.ranked_games_claim_award,
        msg: strings.ranked_claim_confirmation,
        positiveBtnText: strings.common_claim,
        handlePositive: () =>
          dispatch(
            showOnFailure(
              behindSpinner(claimRankedAward(seasonId, itemSetType)),
              showError(strings.ranked_claim_failed),
            ),
          ),
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
