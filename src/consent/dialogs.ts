/*
 * Maps the terms dialog to an import that runs only when called.
 */
import {MODAL_NEW_TERMS_AND_CONDITIONS} from '~/consent/dialogIds'

export const consentDialogs = {
  [MODAL_NEW_TERMS_AND_CONDITIONS]: () =>
    import('~/consent/dialogs/NewTermsAndConditionsModal').then(file => file.NewTermsAndConditionsModal),
}
