/** Which game server plays a language. */
import {ServerUrlManager} from '~/base/http/serverUrls'
import type {Operation} from '~/base/store'
import {modeSelectors} from '~/core/state/modes'
import {gameModeToLanguage} from '~/play/records/gameModes'

const IN_ASIA = ['vi', 'th', 'ms']
/**
 * Both conditions must hold for the Asian server: 'th' goes there while `asianServersActive` is
 * true and to the general server otherwise, and 'en' goes to the general one either way.
 */
export const getGameServerBaseUrlFromLanguage = (language: string | undefined): Operation<string> => (_, getState) =>
  modeSelectors.asianServersActive(getState()) && IN_ASIA.includes(language ?? '') ? ServerUrlManager.getBaseUrlServerGameAsia() : ServerUrlManager.getBaseUrlServerGame()
export const getGameServerBaseUrlFromGameMode = (gameMode: string | undefined) => getGameServerBaseUrlFromLanguage(gameModeToLanguage(gameMode))
