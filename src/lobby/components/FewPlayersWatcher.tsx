/*
 * Notices a waiting room that stays too empty and, after an undisturbed wait, shows a dialog about
 * it. The query is the condition for mounting the component, which does not check it again itself.
 * The component draws nothing and only holds a timer; when that runs out, an operation looks up
 * whether the dialog was already offered before showing it.
 */
import {useEffect} from 'react'
import {config} from '~/base/config'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {useIsInFront} from '~/base/useIsInFront'
import {connectedPlayersAsArray} from '~/game/state/queries/people'
import {gameStatusIsIntro, isCustomGame} from '~/game/state/queries/status'
import {KEY_GAME_LANGUAGE, KEY_PLAYER_COUNT_FOR_GAME_MODE} from '~/game/state/status'
import {introIdsWithoutReset} from '~/intros/ids'
import {countVisit} from '~/intros/operations'
import {introWasVisited} from '~/intros/state'
import {MODAL_ONLY_FEW_PLAYERS_ONLINE} from '~/lobby/dialogIds'
import {GameMode} from '~/play/records/gameModes'

const INTRO_ID = introIdsWithoutReset.ONLY_FEW_PLAYERS_ONLINE_IN_YOUR_LANGUAGE_MODAL
const TICK_MS = 2000
/**
 * The setting is counted in ticks, plus one: a setting of 4 waits (4 + 1) * 2000 = 10,000 ms.
 */
export const PATIENCE_MS = (config.onlyFewPlayersOnlineModalFirstDisplaySeconds + 1) * TICK_MS

/** A waiting room in another language than English that is too small to start, with few players online to fill it. */
export const waitsAmongFewPlayers: Query<boolean> = state => {
  const language = KEY_GAME_LANGUAGE(state)
  if (!gameStatusIsIntro(state) || isCustomGame(state) || !language || language === GameMode.DEFAULT) return false
  const present = connectedPlayersAsArray(state).length
  // An unknown count becomes Infinity, which fails the comparison below, so nobody is warned
  // before the number has arrived.
  const online = KEY_PLAYER_COUNT_FOR_GAME_MODE(state) ?? Infinity
  return (
    present > 0 &&
    present < config.minPlayerCount &&
    online < config.onlyFewPlayersOnlineMinPlayerCountToAvoidFewPlayersOnlineWarning
  )
}

/**
 * The visit is looked up when the timer fires, not when it is set, and recorded together with
 * showing the dialog, so that later waits end at the first line.
 */
const offerEnglishOnce = (): Operation => (dispatch, getState) => {
  if (introWasVisited(INTRO_ID)(getState())) return
  void dispatch(countVisit(INTRO_ID))
  dispatch(showModal(MODAL_ONLY_FEW_PLAYERS_ONLINE))
}

/** Mounted while `waitsAmongFewPlayers`. Whoever comes or goes restarts the wait, and so does a look at another screen. */
export function FewPlayersWatcher() {
  const dispatch = useDispatch()
  const present = useQuery(state => connectedPlayersAsArray(state).length)
  const isInFront = useIsInFront()
  // `present` is not read inside, yet it must stay a dependency: a changed count runs the cleanup
  // and starts the full wait anew.
  useEffect(() => {
    if (!isInFront) return
    const timer = setTimeout(() => dispatch(offerEnglishOnce()), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [dispatch, present, isInFront])
  return null
}
