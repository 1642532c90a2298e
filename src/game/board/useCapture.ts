import {useEffect, useRef} from 'react'
import type {View} from 'react-native'
import {showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {captureViewRef} from '~/core/operations/captureViewRef'
import {MODAL_SHARE_CAPTURE} from '~/game/screen/dialogIds'
import {KEY_GAME_RESULT} from '~/game/state/results'
import {KEY_CAPTURE_SCREEN, captureScreenSet} from '~/game/state/status'
import {isWeb} from '~/platform/checks'

/** The marks over the board leave first. */
const WAIT = 800
/** In wide windows the result, with all winners, first comes over the board. */
const WAIT_FOR_RESULT = 1800

/** Makes the board into a picture when the player wants to share it. However that ends, the marks come back. */
export function useCapture() {
  const dispatch = useDispatch()
  const board = useRef<View>(null)
  const isAsked = useQuery(KEY_CAPTURE_SCREEN)
  const isOver = useQuery(state => !!KEY_GAME_RESULT(state))
  useEffect(() => {
    if (!isAsked) return
    const take = async () => {
      const imageToShare = board.current && !isWeb() ? await dispatch(captureViewRef(board.current)) : undefined
      dispatch(captureScreenSet({capture: false}))
      if (imageToShare) dispatch(showModal(MODAL_SHARE_CAPTURE, {imageToShare}))
    }
    const timer = setTimeout(() => void take(), isOver ? WAIT_FOR_RESULT : WAIT)
    return () => clearTimeout(timer)
  }, [isAsked, isOver, dispatch])
  return board
}
