/** The open games of all game servers, and the way into one. */
import {inOrder, succeeds} from '~/base/answers'
import {everyGameServer} from '~/base/http/requests'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_LOBBY} from '~/base/screenIds'
import type {Operation, Query} from '~/base/store'
import {roleIconsById} from '~/core/state/catalogue'
import {customGameApi} from '~/customgames/api'
import {MODAL_CUSTOM_GAME_PASSWORD} from '~/customgames/dialogIds'
import type {CustomGameOverview} from '~/customgames/records'
import {openCustomGames, openGamesSet} from '~/customgames/state'
import {GameMode} from '~/play/records/gameModes'
import {KEY_CUSTOM_LANGUAGE} from '~/settings/state'

export const customLanguage: Query<string> = state => KEY_CUSTOM_LANGUAGE(state) ?? GameMode.DEFAULT
/** A slow server may still be at work on an earlier question when the next one is asked. */
const answersByServer = new Map<string, ReturnType<typeof inOrder>>()

/**
 * Each server's answer replaces its earlier games as soon as it arrives; a server that fails or refuses keeps them.
 * Resolves to false when none has answered.
 */
export const getCurrentCustomGames = (): Operation<Promise<false | 'all' | 'some'>> => async (dispatch, getState) => {
  const language = customLanguage(getState())
  const roleIcons = roleIconsById(getState())
  const ask = (gameServerUrl: string) => {
    if (!answersByServer.has(gameServerUrl)) answersByServer.set(gameServerUrl, inOrder())
    return answersByServer.get(gameServerUrl)!(
      customGameApi.getCurrentCustomGames({gameServerUrl, language, roleIcons}),
      games => {
        if (!games || customLanguage(getState()) !== language) return
        const kept = (openCustomGames(getState()) ?? []).filter(
          game => game.gameIdAndServerUrl?.serverUrl !== gameServerUrl && game.language === language,
        )
        dispatch(openGamesSet({games: [...kept, ...games]}))
      },
    )
  }
  let answers = 0
  const isAnswered = await succeeds(async () => {
    answers = (await everyGameServer(ask)).length
  })
  if (!isAnswered) return false
  return answers === ServerUrlManager.getAllBaseUrlServerGame().length ? 'all' : 'some'
}

export const joinCustomGame =
  ({gameIdAndServerUrl, hasPassword}: CustomGameOverview): Operation<unknown> =>
  dispatch => {
    const {gameId = '', serverUrl = ''} = gameIdAndServerUrl ?? {}
    const enter = (password?: string) =>
      NavigationService.reset(SCREEN_LOBBY, {
        gameIdAndServerUrl: {gameId, serverUrl},
        gameMode: GameMode.CUSTOM,
        password,
      })
    if (!hasPassword) return enter()
    return dispatch(
      showModal(MODAL_CUSTOM_GAME_PASSWORD, {
        gameIdAndServerUrl,
        passwordEntered: enter,
      }),
    )
  }
