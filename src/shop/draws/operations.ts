import {showAlert} from '~/base/modals'
import {strings} from '~/base/texts/strings'

/** For a draw that was made, while the answer that names the prize was lost. */
export const showUnseenPrize = () => showAlert({title: strings.prize_unseen_title, msg: strings.prize_unseen_msg})
