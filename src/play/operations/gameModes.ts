/** What can be played, on which game server, and the game that the player can come back to. */
import {everyGameServer, fateOf} from '~/base/http/requests'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {timeout} from '~/base/loads'
import type {Operation} from '~/base/store'
import {inOrder, succeeds} from '~/base/answers'
import type {RunningGame} from '~/core/records/answers'
import {roleIconsById} from '~/core/state/catalogue'
import {playApi} from '~/play/api'
import {
  activeGameModes,
  activeGameModesSet,
  asianServersActive,
  KEY_ACTIVE,
  KEY_RANKED_ROLE_ROTATIONS,
  KEY_SILENT_SERVERS,
  lastGameSet,
  rankedRoleRotationsSet,
  serverAnswered,
  serversAsked,
} from '~/play/state/modes'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import type {ActiveGameMode, ActiveGameModes} from '~/play/records/activeGameModes'
import {gameModeToLanguage} from '~/play/records/gameModes'
import {RoleRotationsForRanked} from '~/ranked/records/roleRotationsForRanked'
import {ExpectedError} from '~/base/errors'

const ASIAN_LANGUAGES: readonly (string | undefined)[] = ['vi', 'th', 'ms']

/**
 * Asia's address is used only if its servers are active and the language is in the list; an
 * undefined language gets the main server.
 */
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
type Texts = Pick<ActiveGameMode, 'gameModeName' | 'description1' | 'description2'>
/**
 * Returns a copy with the texts filled in; the answer that came in stays as it was, so two
 * versions can be made from it.
 */
const withTexts = (active: ActiveGameModes, textsOf: (id: string) => Texts | undefined) => {
  const modes = Object.entries(active.activeGameModes).map(([key, mode]) => {
    // All three texts come from one source: if only {gameModeName: 'Quick!'} was loaded, both
    // descriptions are passed as undefined rather than taken from the mode.
    const {gameModeName, description1, description2} = textsOf(mode.id ?? '') ?? mode
    return [key, mode.copy({gameModeName, description1, description2})]
  })
  return active.copy({activeGameModes: Object.fromEntries(modes)})
}
async function loadTexts({activeGameModes: modes}: ActiveGameModes) {
  const ids = Object.values(modes).flatMap(({id}) => id ?? [])
  // A failure becomes undefined for that id alone, so one missing text does not cost the others
  // theirs.
  const load = (gameModeId: string) => playApi.getLocalizedGameModeStrings({gameModeId}).catch(() => undefined)
  return new Map(await Promise.all(ids.map(async id => [id, await load(id)] as const)))
}
/**
 * Shared by all calls, so that overlapping loads are kept in order with one another too.
 */
const newest = inOrder()
/** Until a mode's texts come, it has those from before, if any. Failures reach the caller. */
export const getActiveGameModes = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const store = (active: ActiveGameModes) => dispatch(activeGameModesSet({active}))
  // Reads the store when the texts are needed, not when loading starts, and so finds what has been
  // stored meanwhile.
  const knownTexts = (id: string) => activeGameModes(getState())[id]
  const answer = playApi.getActiveGameModes({roleIconsById: roleIconsById(getState())})
  const complete = answer.then(async active => {
    const texts = await loadTexts(active)
    return withTexts(active, id => texts.get(id) ?? knownTexts(id))
  })
  // The wait starts when the modes have arrived, so it limits the texts only. Texts that take 3500
  // ms miss it: the modes are stored after 3000 ms, and again with their texts.
  const inTime = answer.then(async active => {
    await timeout(LONGEST_WAIT_FOR_TEXTS_MS)
    return withTexts(active, knownTexts)
  })
  const stored = newest(Promise.race([complete, inTime]), store)
  // If the request fails, both promises reject. The caller learns of it through stored; the empty
  // catch keeps this second rejection from going unhandled.
  newest(complete, store).catch(() => {})
  await stored
}

/** Built once, when the game modes are known. */
export const getRankedRoleRotations = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(async () => {
    // Returning early counts as success, while the error below makes the result false and leaves
    // the rotations unset for a later try.
    if (KEY_RANKED_ROLE_ROTATIONS(getState())) return
    if (!KEY_ACTIVE(getState())) throw new ExpectedError('The game modes are not loaded')
    const leagues = Object.entries(activeGameModes(getState())).filter(([id]) => id.includes('ranked-league'))
    const roleRotations = leagues
      .map(([id, mode]) => new RoleRotationsForRanked(id, mode.roleRotations ?? []))
      .sort((a, b) => a.gameMode.localeCompare(b.gameMode))
    dispatch(rankedRoleRotationsSet({roleRotations}))
  })

/**
 * A missing isAlive counts as dead, a missing isDrafting as not drafting.
 */
const lastGameFound = ({gameId, gameMode, isAlive, role, isDrafting}: RunningGame, serverUrl: string) =>
  lastGameSet({
    game: {gameIdAndServerUrl: new GameIdAndServerUrl({gameId, serverUrl}), gameMode},
    isDead: !isAlive,
    role,
    isDrafting: !!isDrafting,
  })
/** Asks the servers that have not answered yet. True when the player is in a game that still runs. */
export const completeLastGame =
  (onFound?: () => void): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Taken once at the start: servers that had answered by then are skipped.
    const silent = KEY_SILENT_SERVERS(getState())
    let isFound = false
    const ask = async (server: string) => {
      if (!silent.includes(server)) return
      const game = await playApi.isInGame({gameServerUrl: server}).catch(error => {
        // A refusal is an answer too. Only a lost request leaves the server silent, so that
        // completeLastGame asks it again.
        if (fateOf(error) !== 'lost') dispatch(serverAnswered({server}))
        throw error
      })
      dispatch(serverAnswered({server}))
      if (!game) return
      // Each game found replaces the one before, so the server that answers last decides.
      dispatch(lastGameFound(game, server))
      isFound = true
      onFound?.()
    }
    // A slow server may answer after this wait has ended. Its game is still stored, but isFound
    // has been returned as false by then, so onFound is the only signal for it.
    await succeeds(() => everyGameServer(ask))
    return isFound
  }
/** True when the player is in a game that still runs. */
export const loadLastGame =
  (onFound?: () => void): Operation<Promise<boolean>> =>
  dispatch => {
    // Marks all game servers as asked first, since completeLastGame goes only to those noted as
    // silent.
    dispatch(serversAsked({servers: ServerUrlManager.getAllBaseUrlServerGame()}))
    return dispatch(completeLastGame(onFound))
  }
