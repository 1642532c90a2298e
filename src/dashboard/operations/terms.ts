/** Terms that have changed since the player accepted them. */
import type {Operation} from '~/base/store'
import {areTermsAccepted, storeTermsAccepted} from '~/auth/operations/terms'
import {MODAL_NEW_TERMS_AND_CONDITIONS} from '~/consent/dialogIds'
import {checkTermsAndConditionsV2Consent} from '~/consent/operations'
import {questionAsked} from '~/dashboard/state'

export const checkTerms = (): Operation<Promise<void>> => async dispatch => {
  // An acceptance that is already known ends the check before the consent is looked up.
  if (await areTermsAccepted()) return
  // A consent found there is stored as accepted; otherwise the question joins home's queue under
  // the id "terms".
  if (await dispatch(checkTermsAndConditionsV2Consent())) await storeTermsAccepted()
  else dispatch(questionAsked({question: {id: 'terms', modalId: MODAL_NEW_TERMS_AND_CONDITIONS}}))
}
