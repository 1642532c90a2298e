/** What happens by itself once a game is over. */
import {useEffect, useRef} from 'react'
import {succeeds} from '~/base/answers'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery, useStore} from '~/base/react'
import type {Operation} from '~/base/store'
import {claimEasterEgg} from '~/inventory/operations/inventory'
import {unlockedEasterEggWebPlay} from '~/inventory/state/inventory'
import {activeGameModes} from '~/play/state/modes'
import {featureHooks} from '~/game/operations/featureHooks'
import {MODAL_WIN_REQUIREMENT_REACHED} from '~/game/over/dialogIds'
import {selfHasWon} from '~/game/over/offers'
import {playAgainGameMode} from '~/game/state/queries/after'
import {isWeb} from '~/platform/checks'
import {GameModeCategory, sortedCategories} from '~/play/records/gameModes'
import {loadTotalWinCount} from '~/profile/operations/stats'
import {KEY_TOTAL_WIN_COUNT} from '~/profile/state/stats'
import {featureFlag} from '~/settings/featureFlags/state'

/**
 * Asks for the total win count, whose arrival in the store is what `useGameOver` waits for. The
 * state is read once at the top, so both conditions below judge the moment the game ended.
 */
const load = (): Operation => (dispatch, getState) => {
  const state = getState()
  void dispatch(loadTotalWinCount())
  if (playAgainGameMode(state)?.includes('ranked')) void dispatch(featureHooks().loadRankedSeason())
  if (isWeb() && !unlockedEasterEggWebPlay(state) && !featureFlag('season35QOLEnabled')(state))
    void succeeds(() => dispatch(claimEasterEgg('play')))
}

/**
 * Time between the new win count and the dialog.
 */
const DELAY_MS = 2000
/** The kinds of games that this very win has opened. */
const congratulate =
  (wins: number): Operation =>
  (dispatch, getState) => {
    // Only an exact match counts: a mode that needs 10 wins is announced at 10, not at 9 or 11.
    // Categories without an entry in `categoryNameMap` are left out.
    const modes = activeGameModes(getState())
    const gameModes = sortedCategories(
      Object.keys(modes).filter(
        category => modes[category]!.minWinRequirement === wins && GameModeCategory.categoryNameMap[category],
      ),
    )
    // Also when the player has left meanwhile: it is for the next choice.
    if (gameModes.length)
      setTimeout(() => {
        dispatch(showModal(MODAL_WIN_REQUIREMENT_REACHED, {gameModes}))
      }, DELAY_MS)
  }

export function useGameOver() {
  const dispatch = useDispatch()
  const {getState} = useStore()
  const wins = useQuery(KEY_TOTAL_WIN_COUNT)
  // The count at the first render is the baseline, so that only a change after it can lead to a
  // dialog.
  const before = useRef(wins)
  useEffect(() => {
    dispatch(load())
  }, [dispatch])
  useEffect(() => {
    if (before.current === wins) return
    // Noted before asking who won, so that each change is judged once, also when it leads to
    // nothing.
    before.current = wins
    if (selfHasWon(getState())) dispatch(congratulate(wins))
  }, [wins, dispatch, getState])
}
