/*
 * Keeps the loading flag and the received cards of a claiming dialog and derives its buttons from
 * them. Cards arrive through the callback handed to the operation, not through its result.
 */
import {useState} from 'react'
import {succeeds} from '~/base/answers'
import {showError, showOnFailure} from '~/base/modals'
import {useDispatch} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import type {Cards} from '~/rolecards/state/keys'
import {useCloseDialog} from '~/ui/dialog/context'
import type {DialogProps} from '~/ui/dialog/Dialog'

/** For a dialog that claims cards and then shows them. It closes when the claim brings none. */
export function useClaim(claimCards: (onReceived: (cards: Cards) => void) => Operation<Promise<unknown>>) {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const [isLoading, setIsLoading] = useState(false)
  const [newCards, setNewCards] = useState<Cards>()

  const receive = (cards: Cards) => (cards.length ? setNewCards(cards) : close())
  const claim = async () => {
    setIsLoading(true)
    const run = () => succeeds(() => dispatch(claimCards(receive)))
    // `run` starts the claim only when it is called, and a failed one brings up the error.
    // `newCards` then stays unset, so the claim button remains for another try.
    await dispatch(showOnFailure(run, showError(strings.role_cards_claim_failed)))
    setIsLoading(false)
  }
  // Once cards are there, OK has no handler and no longer holds the dialog open.
  const buttons: DialogProps = newCards
    ? {positiveBtnText: strings.common_ok}
    : {
        positiveBtnText: strings.common_claim,
        handlePositive: claim,
        negativeBtnText: strings.common_cancel,
        handleNegative: close,
        doNotHideOnBtnTouch: true,
        isLoading,
      }
  return {newCards, claim, buttons}
}
