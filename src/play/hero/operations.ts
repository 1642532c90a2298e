/*
 * Runs the search for a seat in someone else's game, from restoring its settings to entering the
 * game. The choice lives in the store and is mirrored to storage; the running search and the
 * reserved seat live in the store alone. A search ends by giving the seat back or by joining, and
 * both clear the same two values through heroSearchEnded. Whoever still needs the seat must
 * therefore read it before that.
 */
import {succeeds} from '~/base/answers'
import {hideModal, showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME, SCREEN_HOME} from '~/base/screenIds'
import {batch, type Operation, type Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {clearGameState} from '~/game/operations/leave'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameHasBegun, gameId, gameIsInDrafting} from '~/game/state/queries/status'
import {KEY_SELF_IS_HERO} from '~/game/state/status'
import {playApi} from '~/play/api'
import {MODAL_HERO_GAME} from '~/play/dialogIds'
import {heroCategories, heroGameModesIn} from '~/play/hero/state'
import {storedCategories, storedGameModes} from '~/play/hero/storage'
import {setInitialHeroSelectedGameModes} from '~/play/operations/heroGames'
import {gameModeToGameModeCategory} from '~/play/records/gameModes'
import {
  KEY_HERO_SELECTED_MODES,
  KEY_RESERVED_HERO_GAME,
  setHeroGameModesToQuery,
  setHeroSelectedGameModes,
  setReservedHeroGame,
} from '~/play/state/modes'

/** Restores the languages, and resolves to the stored categories that can still be searched. */
export const loadHeroSettings = (): Operation<Promise<readonly string[]>> => async (dispatch, getState) => {
  const [categories = [], gameModes = []] = await Promise.all([storedCategories.get(), storedGameModes.get()])
  // Languages already chosen since the start win over the stored ones.
  if (!KEY_HERO_SELECTED_MODES(getState())?.length) dispatch(setInitialHeroSelectedGameModes(gameModes))
  // Read again, because the dispatch above may just have filled in the languages that the filter
  // looks at.
  const state = getState()
  return categories.filter(
    category => heroCategories(state).includes(category) && heroGameModesIn(category)(state).length,
  )
}

/**
 * Replaces the languages of one category and keeps those of the others: from ['de',
 * 'advanced-vi'], choosing ['fr'] for 'quick' gives ['advanced-vi', 'fr'].
 */
export const setHeroLanguages =
  (category: string, gameModes: readonly string[]): Operation =>
  (dispatch, getState) => {
    const selected = KEY_HERO_SELECTED_MODES(getState()) ?? []
    const next = [...selected.filter(mode => gameModeToGameModeCategory(mode) !== category), ...gameModes]
    dispatch(setHeroSelectedGameModes(next))
    void storedGameModes.set(next)
  }

/** With nothing stored, no search starts. */
export const searchAsLastTime = (): Operation<Promise<void>> => async dispatch => {
  dispatch(setHeroGameModesToQuery(await dispatch(loadHeroSettings())))
}

const heroSearchEnded = () => batch(setHeroGameModesToQuery([]), setReservedHeroGame(undefined))

/** A seat that was found is given back. */
export const endHeroSearch = (): Operation => (dispatch, getState) => {
  const {gameId, playerId: suiciderId} = KEY_RESERVED_HERO_GAME(getState()) ?? {}
  // Not awaited: the search ends here at once, whatever the server answers.
  if (gameId && suiciderId) void succeeds(() => playApi.cancelHeroGameReservation({gameId, suiciderId}))
  dispatch(heroSearchEnded())
}

export const cancelHeroGameReservation = (): Operation => (dispatch, getState) => {
  // Unlike endHeroSearch, this leaves a search that has found no seat yet running.
  if (!KEY_RESERVED_HERO_GAME(getState())) return
  dispatch(endHeroSearch())
  dispatch(hideModal(MODAL_HERO_GAME))
}

/** Whoever lives in a game of their own would flee from it. */
const wouldFlee: Query<boolean> = state =>
  (gameHasBegun(state) || gameIsInDrafting(state)) && selfIsAlive(state) && !KEY_SELF_IS_HERO(state)

export const joinHeroGame = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // Kept in a local, since the reservation is cleared from the store before the seat is used for
  // navigation below.
  const seat = KEY_RESERVED_HERO_GAME(getState())
  if (!seat) return
  if (wouldFlee(getState())) {
    dispatch(cancelHeroGameReservation())
    dispatch(showAlert({title: strings.join_hero_game_title, msg: strings.rejoin_game_msg}))
    return
  }
  // First, so that closing the dialog finds no reservation to give back.
  dispatch(heroSearchEnded())
  dispatch(hideModal(MODAL_HERO_GAME))
  // A game may still be loaded, for example one in which the player is dead; its state is cleared
  // before the new game opens.
  if (gameId(getState())) {
    await dispatch(clearGameState())
    await NavigationService.reset(SCREEN_HOME)
  }
  await NavigationService.reset(SCREEN_GAME, {gameId: seat.gameId, suiciderId: seat.playerId, gameMode: seat.gameMode})
}
