/*
 * Describes the claim of a season's award for the shared test of changes: what to load first,
 * which request goes out, and what the state shows.
 */
import {loadInventory} from '~/inventory/operations/inventory'
import {ownedGold} from '~/inventory/state/inventory'
import {claimRankedAward} from '~/ranked/operations/award'
import {reloadRankedSeasonAward} from '~/ranked/operations/loads'
import {KEY_RANKED_SEASON_AWARD} from '~/ranked/state'
import {loads, testChanges} from '../../tests/changes'

testChanges({
  "claiming a season's award": {
    prepare: hub => hub.dispatch(reloadRankedSeasonAward()),
    // The season id comes from the award that `prepare` has loaded; without it there is nothing to
    // read here.
    change: hub => claimRankedAward(hub.read(KEY_RANKED_SEASON_AWARD)!.season.id!),
    request: 'POST /core/ranked/seasonAward/claim',
    load: loads(reloadRankedSeasonAward(), loadInventory()),
    // Gold is watched too, since a claim can pay in it.
    shows: state => [KEY_RANKED_SEASON_AWARD(state), ownedGold(state)],
  },
})
