import {showAlert} from '~/base/modals'
import {strings} from '~/base/texts/strings'

/** For a change that is sent at once and did not get through. */
export const showNotSaved = () =>
  showAlert({title: strings.inventory_save_failed_title, msg: strings.inventory_no_connection})
