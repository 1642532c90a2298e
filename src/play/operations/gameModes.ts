/** What can be played, on which game server, and the game that the player can come back to. */
import {everyGameServer} from '~/base/http/requests'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {timeout} from '~/base/loads'
import type {Operation} from '~/base/store'
import {forAccount, inOrder, succeeds} from '~/base/answers'
import type {RunningGame} from '~/core/records/answers'
import {roleIconsById} from '~/core/state/catalogue'
import {playApi} from '~/play/api'
import {
  activeGameModes,
  activeGameModesSet,
  asianServersActive,
  KEY_ACTIVE,
  KEY_RANKED_ROLE_ROTATIONS,
  lastGameSet,
  rankedRoleRotationsSet,
} from '~/play/state/modes'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {ActiveGameMode} from '~/play/records/activeGameModes'
import {gameModeToLanguage} from '~/play/records/gameModes'
import {RoleRotationsForRanked} from '~/ranked/records/roleRotationsForRanked'
import {ExpectedError} from '~/base/errors'

const ASIAN_LANGUAGES: readonly (string | undefined)[] = ['vi', 'th', 'ms']

const getGameServerBaseUrlFromLanguage =
  (language: string | undefined): Operation<string> =>
  (_, getState) =>
    asianServersActive(getState()) && ASIAN_LANGUAGES.includes(language)
      ? ServerUrlManager.getBaseUrlServerGameAsia()
      : ServerUrlManager.getBaseUrlServerGame()
export const getGameServerBaseUrlFromGameMode =
  (gameMode: string | undefined): Operation<string> =>
  dispatch =>
    dispatch(getGameServerBaseUrlFromLanguage(gameModeToLanguage(gameMode)))

const LONGEST_WAIT_FOR_TEXTS_MS = 3000
/** A mode whose texts cannot be had, or take long, is played without them. */
async function withTexts(mode: ActiveGameMode) {
  const texts = mode.id
    ? await Promise.race([
        playApi.getLocalizedGameModeStrings({gameModeId: mode.id}).catch(() => undefined),
        timeout(LONGEST_WAIT_FOR_TEXTS_MS),
      ])
    : undefined
  return texts
    ? mode.copy({gameModeName: texts.gameModeName, description1: texts.description1, description2: texts.description2})
    : mode
}
const newest = inOrder()
/** Failures reach the caller. */
export const getActiveGameModes = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const load = async () => {
    const answer = await playApi.getActiveGameModes({roleIconsById: roleIconsById(getState())})
    const modes = await Promise.all(
      Object.entries(answer.activeGameModes).map(async ([id, mode]) => [id, await withTexts(mode)] as const),
    )
    return answer.copy({activeGameModes: Object.fromEntries(modes)})
  }
  await newest(load(), active => dispatch(activeGameModesSet({active})))
}

/** Built once, when the game modes are known. */
export const getRankedRoleRotations = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    if (KEY_RANKED_ROLE_ROTATIONS(getState())) return
    if (!KEY_ACTIVE(getState())) throw new ExpectedError('The game modes are not loaded')
    const leagues = Object.entries(activeGameModes(getState())).filter(([id]) => id.includes('ranked-league'))
    const roleRotations = leagues
      .map(([id, mode]) => new RoleRotationsForRanked(id, mode.roleRotations ?? []))
      .sort((a, b) => a.gameMode.localeCompare(b.gameMode))
    dispatch(rankedRoleRotationsSet({roleRotations}))
  })

const lastGameFound = ({gameId, gameMode, isAlive, role, isDrafting}: RunningGame, serverUrl: string) =>
  lastGameSet({
    game: {gameIdAndServerUrl: new GameIdAndServerUrl({gameId, serverUrl}), gameMode},
    isDead: !isAlive,
    role,
    isDrafting: !!isDrafting,
  })
/** True when the player is in a game that still runs. */
export const loadLastGame =
  (onFound?: () => void): Operation<Promise<boolean>> =>
  async dispatch => {
    let isFound = false
    await succeeds(() =>
      everyGameServer(async gameServerUrl => {
        const game = await forAccount(playApi.isInGame({gameServerUrl}))
        if (!game) return
        dispatch(lastGameFound(game, gameServerUrl))
        isFound = true
        onFound?.()
      }),
    )
    return isFound
  }
