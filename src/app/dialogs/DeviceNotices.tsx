import {useEffect} from 'react'
import {MODAL_FIREFOX_FINGERPRINTING, MODAL_WINDOW_SIZE_CHANGE} from '~/app/dialogIds'
import {hidesPictures} from '~/app/dialogs/hidesPictures'
import {hideModal, showModal} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {stored} from '~/base/storage'
import type {Operation} from '~/base/store'
import {KEY_GAME_STATUS} from '~/game/state/status'
import {isSmallWindow, isWeb} from '~/platform/checks'
import {device} from '~/platform/current'

const QUIET_MS = 1000
export const firefoxWarned = stored<boolean>('firefox-warned')

/** Nobody is asked during a game, which a reload would interrupt. */
const offerReload =
  (toSmall: boolean): Operation =>
  (dispatch, getState) => {
    if (!KEY_GAME_STATUS(getState())) dispatch(showModal(MODAL_WINDOW_SIZE_CHANGE, {fromSmall: !toSmall, toSmall}))
  }

/** Watches for what players in a browser or on the desktop should be told. */
export function DeviceNotices() {
  const dispatch = useDispatch()
  useEffect(() => {
    if (!isWeb()) return
    const loadedSmall = isSmallWindow()
    let isSmall = loadedSmall
    let timer: ReturnType<typeof setTimeout> | undefined
    const stop = device.onWindowResize(() => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        if (isSmallWindow() === isSmall) return
        isSmall = !isSmall
        // The page was loaded for this window, so an offer that is still open goes.
        if (isSmall === loadedSmall) dispatch(hideModal(MODAL_WINDOW_SIZE_CHANGE))
        else dispatch(offerReload(isSmall))
      }, QUIET_MS)
    })
    return () => {
      stop()
      clearTimeout(timer)
    }
  }, [dispatch])
  useEffect(() => {
    if (hidesPictures())
      void firefoxWarned.get().then(known => {
        if (!known) dispatch(showModal(MODAL_FIREFOX_FINGERPRINTING))
      })
  }, [dispatch])
  return null
}
