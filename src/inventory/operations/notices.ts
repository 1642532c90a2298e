import {modalActionCreators} from '~/base/modals'
import {strings} from '~/base/texts/strings'

/** For a change that is sent at once and did not get through. */
export const showNotSaved = () =>
  modalActionCreators.showAlert({title: strings.inventory_save_failed_title, msg: strings.inventory_no_connection})
