import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {behindSpinner, showAlert, showError, showOnFailure} from '~/base/modals'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {receiveInventory} from '~/inventory/operations/inventory'
import {rankedApi} from '~/ranked/api'
import {reloadRankedSeasonAward} from '~/ranked/operations/loads'
import type {AwardTier} from '~/ranked/records/season'
import {seasonAwardSet} from '~/ranked/state'

/** The sets up to the award's tier that the player lacks, the best first. */
export function itemSetsToChoose(tier: AwardTier | undefined, ownedItemIds: ReadonlySet<string>) {
  if (!tier) return []
  const promos = config.rankedAwardItemPromos
  const best = promos.findIndex(({type}) => type === tier)
  const reached = best < 0 ? promos : promos.slice(0, best + 1)
  return reached.filter(({itemIdToCheck}) => !ownedItemIds.has(itemIdToCheck)).reverse()
}

export const claimRankedAward =
  (seasonId: string, itemSetType?: string): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(async () => {
      await dispatch(receiveInventory(rankedApi.claimRankedAward({seasonId, itemSetType})))
      dispatch(seasonAwardSet({award: undefined, loaded: Date.now()}))
    })

const claimBehindSpinner =
  (seasonId: string, itemSetType?: string): Operation<Promise<void>> =>
  async dispatch => {
    const claim = behindSpinner(claimRankedAward(seasonId, itemSetType))
    // It may have been claimed on another device.
    await dispatch(showOnFailure(claim, showError(strings.ranked_claim_failed), reloadRankedSeasonAward()))
  }

export const confirmRankedAward =
  (seasonId: string, itemSetType?: string): Operation =>
  dispatch => {
    dispatch(
      showAlert({
        title: strings.ranked_games_claim_award,
        msg: strings.ranked_claim_confirmation,
        positiveBtnText: strings.common_claim,
        handlePositive: () => dispatch(claimBehindSpinner(seasonId, itemSetType)),
        negativeBtnText: strings.common_cancel,
      }),
    )
  }
