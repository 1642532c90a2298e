import {core, orNothing} from '~/base/http/requests'
import {GameLogicInfo} from '~/game/faq/records'

export const faqApi = {
  /** Nothing when the server refuses. */
  getGameLogicInfo: core.get('/roles/gameLogicInfo', {}, orNothing(GameLogicInfo)),
}
