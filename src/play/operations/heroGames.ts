/** The hero search: taking over the seat of a player who has left a running game. */
import {AccountLeftError} from '~/base/errors'
import {Logger} from '~/base/logger'
import {showModal} from '~/base/modals'
import {ServerUrlManager} from '~/base/http/serverUrls'
import {sameItems, type Operation} from '~/base/store'
import {succeeds} from '~/base/answers'
import {timeout} from '~/base/loads'
import type {ReservedHeroGame} from '~/core/records/answers'
import {playApi} from '~/play/api'
import {searchedHeroGameModes} from '~/play/hero/state'
import {getGameServerBaseUrlFromGameMode} from '~/play/operations/gameModes'
import {
  activeGameModes,
  setHeroGameModesToQuery,
  setHeroSelectedGameModes,
  setReservedHeroGame,
} from '~/play/state/modes'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {isWeb} from '~/platform/checks'
import {device} from '~/platform/current'
import {MODAL_HERO_GAME} from '~/play/dialogIds'
import {GameModeCategory, languageToGameMode} from '~/play/records/gameModes'
import {
  KEY_ADVANCED_LANGUAGE,
  KEY_CRAZY_LANGUAGE,
  KEY_GAME_LANGUAGE,
  KEY_RANKED_LANGUAGE,
  KEY_SETTINGS,
} from '~/settings/state'

const {QUICK, ADVANCED, CRAZY_FUN, RANKED} = GameModeCategory
const languages = {
  [QUICK]: KEY_GAME_LANGUAGE,
  [ADVANCED]: KEY_ADVANCED_LANGUAGE,
  [CRAZY_FUN]: KEY_CRAZY_LANGUAGE,
  [RANKED]: KEY_RANKED_LANGUAGE,
}

/** What the player chose last time, or every kind that can be joined this way, in the player's languages. */
export const setInitialHeroSelectedGameModes =
  (gameModes: readonly string[]): Operation =>
  (dispatch, getState) => {
    const active = Object.entries(activeGameModes(getState()))
    if (gameModes.length) dispatch(setHeroSelectedGameModes(gameModes))
    else if (active.length)
      dispatch(
        setHeroSelectedGameModes(
          active.flatMap(([id, mode]) => {
            const language =
              mode.heroEnabled && id in languages ? languages[id as keyof typeof languages](getState()) : undefined
            return language ? [languageToGameMode(language, id, mode.languageGameModes)] : []
          }),
        ),
      )
  }

/** A server that hangs must not keep the search from the other one. */
const LONGEST_WAIT_IN_MS = 5000

const giveBack = ({gameId = '', playerId = ''}: ReservedHeroGame) =>
  playApi.cancelHeroGameReservation({gameId, suiciderId: playerId})

/** True when a seat is kept for the player, false when none is free, nothing when nothing was asked. A failure of the main server reaches the caller. */
export const pollHeroGames =
  (gameModes: readonly string[]): Operation<Promise<boolean | undefined>> =>
  async (dispatch, getState) => {
    const {id: playerId, seasonSkill} = KEY_PLAYER(getState()) ?? {}
    if (!gameModes.length || !playerId) return undefined
    const search = searchedHeroGameModes(getState())
    const ask = async (gameServerUrl: string) => {
      const modesOfServer = gameModes.filter(mode => dispatch(getGameServerBaseUrlFromGameMode(mode)) === gameServerUrl)
      return modesOfServer.length
        ? playApi.queryHeroGame({gameServerUrl, gameModes: modesOfServer, playerId, seasonSkill: seasonSkill || -1})
        : undefined
    }
    const askedAsia = ask(ServerUrlManager.getBaseUrlServerGameAsia())
    const isLate = timeout(LONGEST_WAIT_IN_MS).then(() => 'late' as const)
    const asian = await Promise.race([askedAsia, isLate]).catch(error => {
      if (error instanceof AccountLeftError) throw error
      // The other server may still have a seat.
      Logger.logFailure(error)
    })
    if (asian === 'late')
      void succeeds(async () => {
        const seat = await askedAsia
        if (seat) await giveBack(seat)
      })
    const game = asian && asian !== 'late' ? asian : await ask(ServerUrlManager.getBaseUrlServerGame())
    if (!game) return false
    // A search for something else, or in another language, may run by now.
    const wasStopped = !sameItems(searchedHeroGameModes(getState()), search)
    if (wasStopped) {
      await giveBack(game)
      return false
    }
    dispatch(setReservedHeroGame(game))
    dispatch(setHeroGameModesToQuery([]))
    dispatch(showModal(MODAL_HERO_GAME))
    if (!isWeb() && KEY_SETTINGS(getState())?.vibrateOnHeroGameFound) device.vibrate(500)
    return true
  }
