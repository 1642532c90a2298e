/** The signed-in player: fetched, stored, and told to the server. */
import {isFresh} from '~/base/loads'
import {NavigationService} from '~/base/navigation'
import {inTurn, sendWhileAwaited} from '~/base/resend'
import {SCREEN_OUTDATED_VERSION} from '~/base/screenIds'
import type {Operation} from '~/base/store'
import {inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {coreApi} from '~/core/api'
import type {Player} from '~/core/records/player'
import {savingLoadingScreen} from '~/inventory/operations/loadingScreen'
import {KEY_PLAYER, KEY_PLAYER_LAST_FETCHED, ownPlayerSet} from '~/core/state/ownPlayer'
import {appVersionSet} from '~/core/state/startUp'
import {setting} from '~/settings/state'

const FRESH_MS = 10_000
const players = inOrder()

export const setPlayer =
  (player: Player | undefined): Operation<Promise<void>> =>
  async dispatch =>
    dispatch(savingLoadingScreen(ownPlayerSet({player, fetched: Date.now()})))

/** Nothing when the player has just been fetched; `force` fetches all the same. Failures reach the caller. */
export const getAndSetPlayer =
  (force = false): Operation<Promise<Player | undefined>> =>
  async (dispatch, getState) => {
    const fetched = KEY_PLAYER_LAST_FETCHED(getState())
    if (!force && KEY_PLAYER(getState()) && isFresh(fetched, FRESH_MS)) return undefined
    const answer = await players(
      coreApi.getMeAndCheckAppVersion({locale: setting('appLanguage')(getState())}),
      async ({player, latestAppVersion, isUpdateRequired}) => {
        // An answer without a player says nothing about the one we know.
        if (player) await dispatch(setPlayer(player))
        dispatch(appVersionSet({latestAppVersion, isAppUpdateRequired: isUpdateRequired}))
        if (isUpdateRequired) await NavigationService.reset(SCREEN_OUTDATED_VERSION)
      },
    )
    return answer.player
  }

/** Sends a change that the server answers with the own player, and stores that. Failures reach the caller. */
export const changeOwnPlayer =
  (request: () => Promise<Player>): Operation<Promise<Player>> =>
  dispatch =>
    players(
      request(),
      player => dispatch(setPlayer(player)),
      // The change itself has worked, whatever becomes of this.
      () => succeeds(() => dispatch(getAndSetPlayer(true))),
    )

export const ownPlayerSaves = inTurn()
/**
 * For a form that says how something of the own player is to be from now on. The answer to the one before has been stored
 * when `request` is called.
 */
export const saveOnOwnPlayer =
  (request: () => Promise<Player>): Operation<Promise<Player>> =>
  dispatch =>
    dispatch(
      sendWhileAwaited(request, {
        inTurn: send => ownPlayerSaves(() => dispatch(changeOwnPlayer(send))),
        reload: getAndSetPlayer(true),
      }),
    )

export const updatePlayerLocale =
  (locale: string): Operation<Promise<boolean>> =>
  () =>
    succeeds(() => coreApi.updatePlayerLocale({locale}))

export const scheduleDeleteAccount =
  (next?: Operation<unknown>): Operation<Promise<boolean>> =>
  dispatch =>
    succeeds(() =>
      dispatch(
        carryOut({
          id: 'delete account',
          request: () => coreApi.scheduleDeleteAccount(),
          reload: getAndSetPlayer(true),
          hasHappened: (_, now) => !!KEY_PLAYER(now)?.deletionTime,
          onDone: () => next && dispatch(next),
        }),
      ),
    )
export const removeScheduleDeleteAccount = (): Operation<Promise<boolean>> => (dispatch, getState) =>
  succeeds(() =>
    dispatch(
      carryOut({
        id: 'keep account',
        request: () =>
          players(
            coreApi.removeScheduleDeleteAccount(),
            () => dispatch(setPlayer(KEY_PLAYER(getState())?.copy({deletionTime: undefined}))),
            () => dispatch(getAndSetPlayer(true)),
          ),
        reload: getAndSetPlayer(true),
        hasHappened: (_, now) => !KEY_PLAYER(now)?.deletionTime,
      }),
    ),
  )
