/** From the ranked screen into a game. */
import {showAlert, showModal} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {SCREEN_GAME, SCREEN_WHEEL_OF_FORTUNE} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {featureHooks} from '~/game/operations/featureHooks'
import {ownedGold} from '~/inventory/state/inventory'
import {gameModeToJoin} from '~/play/operations/languages'
import {GameModeCategory} from '~/play/records/gameModes'
import {MODAL_RANKED_PLAY} from '~/ranked/dialogIds'
import type {RankedSeason} from '~/ranked/records/season'
import {KEY_RANKED_SEASON_INFO, rankedGamePrice, showsVideoAdSet} from '~/ranked/state'
import {showShortage} from '~/shop/purchase/operations'

const seasonNotice = (text: string, season: RankedSeason) =>
  showAlert({
    msg: strings.formatString(text, season.number),
    positiveBtnText: strings.common_ok,
  })

/**
 * The game mode is looked up when the game starts, not when the button is drawn.
 */
const startRankedGame =
  (spectate: boolean): Operation<Promise<void>> =>
  (_, getState) =>
    NavigationService.reset(SCREEN_GAME, {gameMode: gameModeToJoin(GameModeCategory.RANKED)(getState()), spectate})

/** The gold is only checked here: the server takes it. */
export const handlePlayRanked = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const state = getState()
  const price = rankedGamePrice(state)
  // A balance equal to the price is enough: at a price of 50, 49 gold leads to the shortage dialog
  // and 50 into the game. That dialog also offers the wheel as a way to more gold.
  if (ownedGold(state) < price) {
    const toWheel = {
      buttons: [{title: strings.ads_wheel_watch, onPress: () => NavigationService.push(SCREEN_WHEEL_OF_FORTUNE)}],
    }
    return dispatch(showShortage({currency: 'gold', price}, toWheel))
  }
  const {ads} = featureHooks()
  if (ads.isDue(state)) {
    // The place is noted before the ad, because the player may go elsewhere while it runs. In that
    // case no game starts, since it would pull them away from the screen they chose. The flag is
    // cleared before this check, so it is reset on both paths.
    const isStillHere = NavigationService.rememberPlace()
    dispatch(showsVideoAdSet({showsVideoAd: true}))
    await dispatch(ads.showBeforeGame())
    dispatch(showsVideoAdSet({showsVideoAd: false}))
    if (!isStillHere()) return
  }
  await dispatch(startRankedGame(false))
}

export const handlePlay = (): Operation<Promise<unknown>> => async (dispatch, getState) => {
  const info = KEY_RANKED_SEASON_INFO(getState())
  if (!info) return
  const {season, goldPricePerGame} = info
  // The order matters: a finished season is reported as ended even if it has no start time. A
  // price opens the dialog that asks first, while a price of 0 or none goes straight to
  // handlePlayRanked.
  if (season.finished) dispatch(seasonNotice(strings.ranked_games_season_ended, season))
  else if (!season.startTime) dispatch(seasonNotice(strings.ranked_games_season_starting_soon, season))
  else if (goldPricePerGame) dispatch(showModal(MODAL_RANKED_PLAY))
  else await dispatch(handlePlayRanked())
}

export const handleSpectate = (): Operation => (dispatch, getState) => {
  // Spectating checks no gold and shows no ad, but asks for confirmation. Without season info the
  // question is still shown, because only a finished season stops it.
  const season = KEY_RANKED_SEASON_INFO(getState())?.season
  if (season?.finished) return void dispatch(seasonNotice(strings.ranked_games_season_ended, season))
  dispatch(
    showAlert({
      title: strings.common_spectate,
      msg: strings.spectate_ranked_description,
      positiveBtnText: strings.common_join,
      handlePositive: () => dispatch(startRankedGame(true)),
      negativeBtnText: strings.common_cancel,
    }),
  )
}
