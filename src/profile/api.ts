/** What the core server knows of how players have played. */
import {core} from '~/base/http/requests'
import {number, record} from '~/base/record'

class WinCount extends record({totalWinCount: number}) {}

export const ApiClient = {
  getTotalWinCount: core.get('/playerRoleStats/totalWinCount', {}, WinCount),
}
